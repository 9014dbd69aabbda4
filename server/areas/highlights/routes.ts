import type { Highlights, HighlightsQuery } from '@/records/highlights'
import { area } from '../../core/area'
import { nthOf } from '../../core/lists'
import { statusOf } from '../../world/calendar'
import { gameById } from '../../world/games'
import { goodsOf } from '../../world/tests'
import { filesOf, reviews } from '../news/data'

/** Once they have begun, some events have a full album, some a picture or two, some none. */
function albumOf(goodsId: string): Highlights | null {
  const event = gameById(goodsId) ?? goodsOf(goodsId)
  if (!event || !['8', '9'].includes(statusOf(event))) return null
  const number = Number(goodsId.replace(/\D/g, ''))
  const review = nthOf(reviews, number)
  const photos = filesOf(review)
    .filter(({ fileType }) => fileType === '1')
    .slice(0, number % 12)
  return photos.length ? { id: review.id, koruResourceFileList: photos } : null
}

export default area(({ post }) => {
  post<HighlightsQuery>('/koru/mobile/koruResourceFile/wonderfulResourceFile', ({ body }) => {
    const album = albumOf(String(body.goodsId))
    return album && { ...album, koruResourceFileList: album.koruResourceFileList.slice(0, Number(body.pageSize) || 10) }
  })
})
