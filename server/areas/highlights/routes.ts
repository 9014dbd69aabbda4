import type { Highlights, HighlightsQuery } from '@/records/highlights'
import { area } from '../../core/area'
import { pick } from '../../core/lists'
import { statusOf } from '../../world/calendar'
import { gameById } from '../../world/games'
import { goodsOf } from '../../world/tests'
import { reviews } from '../news/data'

/** Once they have begun, some events have a full album, some a picture or two, some none. */
function albumOf(goodsId: string): Highlights | null {
  const event = gameById(goodsId) ?? goodsOf(goodsId)
  if (!event || !['8', '9'].includes(statusOf(event))) return null
  const number = Number(goodsId.replace(/\D/g, ''))
  const photos = Array.from({ length: number % 12 }, (_, at) => ({
    fileUrl: `/files/sample/${at % 3 ? 'still' : 'reel'}/${number + at}.jpg`,
  }))
  return photos.length ? { id: pick(reviews, number).id, koruResourceFileList: photos } : null
}

export default area(({ post }) => {
  post<HighlightsQuery>('/koru/mobile/koruResourceFile/wonderfulResourceFile', ({ body }) => {
    const album = albumOf(String(body.goodsId))
    return album && { ...album, koruResourceFileList: album.koruResourceFileList.slice(0, Number(body.pageSize) || 10) }
  })
})
