import type { Highlights, HighlightsQuery } from '@/records/highlights'
import { area } from '../../core/area'
import { needs } from '../../core/forms'
import { nthOf } from '../../core/lists'
import { statusOf } from '../../world/calendar'
import { gameById, isYouth } from '../../world/games'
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

/** "1" promotion test, "2" youth game, "3" 3x3 competition. One that waits for approval isn't among them yet. */
function categoryOf(goodsId: string) {
  const game = gameById(goodsId)
  if (game) return isYouth(game) ? '2' : '3'
  return goodsOf(goodsId) ? '1' : ['2', '3']
}

export default area(({ post }) => {
  post<HighlightsQuery>('/koru/mobile/koruResourceFile/wonderfulResourceFile', ({ body }) => {
    const category = categoryOf(String(body.goodsId))
    needs(body, { category, businessType: 1, fileType: '1', sortMode: 0 })
    const album = albumOf(String(body.goodsId))
    return album && { ...album, koruResourceFileList: album.koruResourceFileList.slice(0, Number(body.pageSize) || 10) }
  })
})
