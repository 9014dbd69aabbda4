/*
 * Serves ranking records and player cards, the posters made from them, and posters that recommend
 * goods, courses or activities. Results have one call for the data and one for the picture, both
 * fed by `rankingRecord` or by `eventCardOf`, so the two agree; where the data call has nothing to
 * give, the picture call refuses. Result posters are drawn by `drawResultPoster`, recommendations
 * by `drawPoster`.
 */
import type {
  PointsCoverQuery,
  PointsQuery,
  PosterQuery,
  PosterSubject,
  RankingCoverQuery,
  RankingQuery,
  RewardQuery,
} from '@/records/poster'
import { businesses } from '../../../src/common/lib/businesses'
import { formattingNumbers, rankText, thousands } from '../../../src/common/lib/numbers'
import { pick } from '../../../src/common/lib/pick'
import { area } from '../../core/area'
import { refuse } from '../../core/envelope'
import { filled, needs } from '../../core/forms'
import { drawPoster } from '../../files/poster'
import { activities } from '../../world/activities'
import { goodsById } from '../../world/goods'
import { orgCode } from '../../world/sample-people'
import { eventCardOf, rankingRecord } from './data'
import { drawResultPoster } from './resultPoster'

/**
 * The keys also serve as the permitted `commType` of the reward call, so an entry added here
 * widens both calls.
 */
const subjects: Record<PosterSubject, string> = {
  [businesses.shop]: '好物推荐',
  [businesses.course]: '好课推荐',
  [businesses.activity]: '活动邀请',
}

/** Courses have no merchant. */
const sellerOf = (goodsId?: string) =>
  goodsById(goodsId)?.merchant.merchNo ?? activities.find(({ activityNo }) => activityNo === goodsId)?.merchNo

const scoreNames = { 1: '得分', 2: '最佳', 3: '场均' }
/**
 * A missing count and a count of 0 both leave the bare name, so no ranking claims to be among 0
 * people.
 */
const among = (name: string, count?: number | string) => (count ? `${name} 共${formattingNumbers(count)}人` : name)

export default area(({ post }) => {
  post<RankingQuery>('/koru/mobile/koruRank/queryPlayerRankBySignNo', ({ body }) => {
    needs(body, { orgCode })
    return rankingRecord(body.signNo)
  })

  post<RankingCoverQuery>('/koru/mobile/koruRank/getRankImgUrl', ({ body }) => {
    // The refusal ends the call, so the record is present for everything below.
    const result = rankingRecord(body.signNo) ?? refuse('成绩不存在')
    needs(body, { orgCode })
    // Score and place belong together: without a site rank the score is left empty, which also
    // gives the title its full width.
    return drawResultPoster({
      ...result,
      title: result.goodsShortName,
      subtitle: result.identityLevelName,
      name: result.realName,
      place: result.siteRank,
      score: result.siteRank ? `${result.score}分` : '',
      figures: [
        [rankText(result.siteRank), '本场排名'],
        [rankText(result.provinceRank), among('全省排名', result.provinceTotalPeopleNums)],
        [rankText(result.countryRank), among('全国排名', result.countryTotalPeopleNums)],
      ],
      code: { qrCodeType: 7, uniMerchNo: body.uniMerchNo },
    })
  })

  post<PointsQuery>('/koru/mobile/qxRank/queryUserRankBySignNoNew', ({ user, body }) => eventCardOf(user, body))

  post<PointsCoverQuery>('/koru/mobile/koruUserMember/getUserCardImage', ({ user, body }) => {
    // The lookup goes through the account's own players, so somebody else's player ends in the
    // same refusal as a missing result.
    const card = eventCardOf(user, body) ?? refuse('球员成绩不存在')
    // The score stands among the figures here, so the place beside the title stays empty. A
    // missing score shows as 0, whereas a missing rank or missing points show as '-'.
    return drawResultPoster({
      ...card,
      title: card.goodsName,
      subtitle: card.attrName,
      name: card.userName,
      place: card.rank,
      score: '',
      figures: [
        [String(card.score ?? 0), scoreNames[card.type]],
        [card.rank ? `第${card.rank}名` : '-', '排名'],
        [card.integral ? `+${thousands(card.integral)}` : '-', '积分'],
      ],
      code: { qrCodeType: 3 },
    })
  })

  // Recommending an activity earns nothing here.
  post<RewardQuery>('/activity/mobile/activRecommendRewardRule/queryRewardAmt', ({ body }) => {
    // The expected merchant is looked up from the goods, or failing that from the activities, so a
    // form can't pair an article with another seller.
    needs(body, { orgCode, commType: Object.keys(subjects), goodsId: filled, merchNo: sellerOf(body.goodsId) })
    return body.commType === businesses.activity ? null : { rewardAmt: 10 }
  })

  post<PosterQuery>('/activity/mobile/poster/createPoster', ({ user, body }) => {
    // The recommender must be the account itself, because its number goes into the code on the
    // poster.
    needs(body, { orgCode, businessNo: filled, recommendUserId: user.registerUserId })
    // A missing category and an unknown one are both refused. A `businessNo` that isn't found
    // among the goods is no error: the number itself becomes the subtitle.
    return drawPoster({
      title: (body.businessCategory && subjects[body.businessCategory]) || refuse('海报类型不存在'),
      subtitle: goodsById(body.businessNo)?.goodsShortName ?? `编号 ${body.businessNo}`,
      footer: `${user.nickname} 向你推荐`,
      background: 0,
      code: {
        qrCodeType: 5,
        ...pick(body, 'businessCategory', 'businessNo', 'uniMerchNo'),
        recommendUserId: user.registerUserId,
      },
    })
  })
})
