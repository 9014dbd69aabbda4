/*
 * Serves the home page's banners, the articles behind catalogue entries, and the check whether a
 * poster's subject is still offered. The first two look up prepared content by merchant or
 * catalogue id. The third picks a test from `advertised` by business category and runs it on the
 * number from the poster.
 */
import type { BannerQuery, CatalogArticle } from '@/records/home'
import { businesses } from '../../../src/common/lib/businesses'
import { area } from '../../core/area'
import { refuse } from '../../core/envelope'
import { needs, present, textOf } from '../../core/forms'
import { courses } from '../courses/data'
import { competitions } from '../../world/games'
import { goodsById } from '../../world/goods'
import { activities } from '../../world/activities'
import { orgCode } from '../../world/sample-people'
import { testsAndTrainings } from '../../world/tests'
import { bannersOf, catalogArticles } from './data'

/** What posters advertise, by `businessCategory`. */
const advertised: Partial<Record<string, (businessNo?: string) => boolean>> = {
  // Tests and trainings share one list, so the category has to match as well: the id of a training
  // isn't accepted as a test.
  [businesses.test]: (no) => testsAndTrainings.some(({ id, category }) => id === no && category === '0'),
  [businesses.competition]: (no) => competitions.some(({ goodsId }) => goodsId === no),
  [businesses.training]: (no) => testsAndTrainings.some(({ id, category }) => id === no && category === '1'),
  // Being known isn't enough here: goods taken off sale give false, and so does an unknown number.
  [businesses.shop]: (no) => goodsById(no)?.onSale ?? false,
  [businesses.course]: (no) => courses.some(({ courseNo }) => courseNo === no),
  [businesses.activity]: (no) => activities.some(({ activityNo }) => activityNo === no),
}

export default area(({ post }) => {
  post<BannerQuery>('/context/mobile/doBusiness', ({ body }) => {
    needs(body, { orgCode, imgType: 'headImg', channelType: 2, merchNo: present })
    return bannersOf(body.merchNo)
  })

  post('/mobile/conEassyList', ({ body }): CatalogArticle[] => {
    needs(body, { orgCode })
    const contentInfo = catalogArticles[textOf(body.catalogId)]
    // An unknown catalogue id gets an empty list, not a refusal.
    return contentInfo ? [{ contentInfo }] : []
  })

  // An unknown category gives undefined and a failed check gives false. `||` refuses both, where
  // `??` would let false through as an answer.
  post<{ businessCategory: string; businessNo: string }>(
    '/activity/mobile/poster/checkGoodsStatus',
    ({ body }) => advertised[body.businessCategory ?? '']?.(body.businessNo) || refuse('该活动已下架'),
  )
})
