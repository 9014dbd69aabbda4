import type {
  PointsCoverQuery,
  PointsQuery,
  PosterQuery,
  PosterSubject,
  RankingCoverQuery,
  RankingQuery,
  RewardQuery,
} from '@/records/poster'
import { area } from '../../core/area'
import { refuse } from '../../core/envelope'
import { drawPoster } from '../../files/poster'
import { eventCardOf, resultOf } from './data'

const subjects: Record<PosterSubject, string> = { 5: '好物推荐', 6: '好课推荐', 8: '活动邀请' }

export default area(({ post }) => {
  post<RankingQuery>('/koru/mobile/koruRank/queryPlayerRankBySignNo', ({ body }) => resultOf(body.signNo))

  post<RankingCoverQuery>('/koru/mobile/koruRank/getRankImgUrl', ({ body }) => {
    const result = resultOf(body.signNo) ?? refuse('成绩不存在')
    return drawPoster({
      title: result.goodsShortName,
      subtitle: result.identityLevelName,
      person: { photo: result.idPhotoUrl, name: result.realName },
      figures: [
        [String(result.score ?? '-'), '得分'],
        [String(result.siteRank ?? '-'), '本场排名'],
        [String(result.countryRank ?? '-'), '全国排名'],
      ],
      footer: result.merchName,
      background: 2,
      code: { qrCodeType: 7, uniMerchNo: body.uniMerchNo },
    })
  })

  post<PointsQuery>('/koru/mobile/qxRank/queryUserRankBySignNoNew', ({ user, body }) =>
    eventCardOf(user, body.userId, body.signNo),
  )

  post<PointsCoverQuery>('/koru/mobile/koruUserMember/getUserCardImage', ({ user, body }) => {
    const card = eventCardOf(user, body.userId, body.signNo) ?? refuse('球员成绩不存在')
    return drawPoster({
      title: card.goodsName,
      subtitle: card.attrName,
      person: { photo: card.idPhotoUrl, name: card.userName },
      figures: [
        [String(card.score ?? 0), '得分'],
        [String(card.rank ?? '-'), '排名'],
        [String(card.integral ?? '-'), '积分'],
      ],
      footer: card.merchName,
      background: 3,
      code: { qrCodeType: 3 },
    })
  })

  // Recommending an activity earns nothing here.
  post<RewardQuery>('/activity/mobile/activRecommendRewardRule/queryRewardAmt', ({ body }) =>
    body.commType === '8' ? null : { rewardAmt: 10 },
  )

  post<PosterQuery>('/activity/mobile/poster/createPoster', ({ user, body }) =>
    drawPoster({
      title: subjects[body.businessCategory ?? refuse('海报类型不存在')],
      subtitle: `编号 ${body.businessNo}`,
      footer: `${user.nickname} 向你推荐`,
      background: 0,
      code: {
        qrCodeType: 5,
        businessCategory: body.businessCategory,
        businessNo: body.businessNo,
        recommendUserId: user.registerUserId,
        uniMerchNo: body.uniMerchNo,
      },
    }),
  )
})
