import type { RankedTestQuery, TestOrTrainingQuery, TestRankingQuery } from '@/records/events'
import { area } from '../../core/area'
import { paged, refuse } from '../../core/envelope'
import { inCity, select } from '../../world/calendar'
import { testsAndTrainings } from '../../world/tests'
import { rankedTests, ranking } from '../../world/results'

export default area(({ post }) => {
  post<TestOrTrainingQuery>('/koru/mobile/koruGoodsInfo/queryGoodsInfoListOfMobile', ({ body }) => {
    const asked = testsAndTrainings.filter(
      ({ category, identityType }) =>
        category === body.category && (!body.identityType || identityType === body.identityType),
    )
    return paged(select(asked, inCity(body)), body)
  })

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
