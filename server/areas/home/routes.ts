import type { BannerQuery, CatalogArticle } from '@/records/home'
import { area } from '../../core/area'
import { refuse } from '../../core/envelope'
import { courses } from '../courses/data'
import { competitions } from '../../world/games'
import { goodsById } from '../../world/goods'
import { activities } from '../../world/activities'
import { testsAndTrainings } from '../../world/tests'
import { bannersOf, catalogArticles } from './data'

/** What posters advertise, by `businessCategory`. */
const advertised: Partial<Record<string, (businessNo?: string) => boolean>> = {
  1: (no) => testsAndTrainings.some(({ id, category }) => id === no && category === '0'),
  3: (no) => competitions.some(({ goodsId }) => goodsId === no),
  4: (no) => testsAndTrainings.some(({ id, category }) => id === no && category === '1'),
  5: (no) => goodsById(no)?.onSale ?? false,
  6: (no) => courses.some(({ courseNo }) => courseNo === no),
  8: (no) => activities.some(({ activityNo }) => activityNo === no),
}

export default area(({ post }) => {
  post<BannerQuery>('/context/mobile/doBusiness', ({ body }) => bannersOf(body.merchNo))

  post<{ catalogId: string }>('/mobile/conEassyList', ({ body }): CatalogArticle[] => {
    const contentInfo = catalogArticles[body.catalogId ?? '']
    return contentInfo ? [{ contentInfo }] : []
  })

  post<{ businessCategory: string; businessNo: string }>(
    '/activity/mobile/poster/checkGoodsStatus',
    ({ body }) => advertised[body.businessCategory ?? '']?.(body.businessNo) || refuse('该活动已下架'),
  )
})
