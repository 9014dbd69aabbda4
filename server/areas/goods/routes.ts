import type { ActivityQuery, RankedTestQuery, TestOrTrainingQuery, TestRankingQuery } from '@/records/events'
import { area } from '../../core/area'
import { paged, refuse } from '../../core/envelope'
import { select } from '../games/calendar'
import { activities, testsAndTrainings } from './data'
import { rankedTests, ranking } from './rankings'

/** The home tab names its city apart from the region that a page filters by. */
const inCity = <Query extends { cityCode?: string; appletCityCode?: string }>(query: Query) => ({
  ...query,
  cityCode: query.cityCode || query.appletCityCode,
})

export default area(({ post }) => {
  post<TestOrTrainingQuery>('/koru/mobile/koruGoodsInfo/queryGoodsInfoListOfMobile', ({ body }) => {
    const asked = testsAndTrainings.filter(
      ({ category, identityType }) =>
        category === body.category && (!body.identityType || identityType === body.identityType),
    )
    return paged(select(asked, inCity(body)), body)
  })

  post<ActivityQuery>('/activity/mobile/activReserveInfo/getReserveInfoListPageData', ({ body }) =>
    paged(
      select(activities, inCity(body)).map((activity) => ({ ...activity, status: 1 })),
      body,
    ),
  )

  post<RankedTestQuery>('/koru/mobile/koruGoodsInfo/queryHomePageGoodsInfo', ({ body }) =>
    paged(select(rankedTests, body), body),
  )

  post<{ goodsId: string }>('/koru/mobile/koruGoodsInfo/queryGoodsAttrInfo', ({ body }) => {
    const test = rankedTests.find(({ goodsId }) => goodsId === body.goodsId) ?? refuse('晋级测试不存在')
    const { choiceIdentityLevel, choiceIdentityLevelName, identityLevelListName } = test
    return { choiceIdentityLevel, choiceIdentityLevelName, identityLevelListName }
  })

  post<TestRankingQuery>('/koru/mobile/koruSignupInfo/newRankingList', ({ body }) =>
    paged(ranking(body.identityLevel ?? '', body), body),
  )
})
