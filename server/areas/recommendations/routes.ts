/*
 * Serves the calls of people who recommend players or sites: events to recommend, what came of
 * them, and posters with a QR code. Sign-ups are traced by the account's registerUserId, which the
 * event poster puts in its code, and site applications by the recommender's merchNo, which the
 * site poster carries. Event posters are kept in the shared posters map, where the list of
 * recommended events finds their addresses again. The figures are counted from the shared sign-ups
 * and applications on each call, so a changed status shows at once.
 */
import type { PageQuery } from '@/records/envelope'
import type {
  PlayerFigures,
  RecommendableQuery,
  RecommendedEvent,
  RecommendedPlayer,
  SiteFigures,
} from '@/records/recommendations'
import { area } from '../../core/area'
import { paged, refuse } from '../../core/envelope'
import { fits, mentions } from '../../core/filters'
import { filled, needs, present } from '../../core/forms'
import { pick } from '../../../src/common/lib/pick'
import { drawPoster } from '../../files/poster'
import { select } from '../../world/calendar'
import type { Person } from '../../world/people'
import { recommenderRecord, recommenders } from '../../world/recommenders'
import { orgCode, RECOMMENDS_PLAYERS } from '../../world/sample-people'
import { goodsRow, signups } from '../../world/signups'
import { siteApplications } from '../../world/siteApplications'
import { testsAndTrainings } from '../../world/tests'
import { addSamples, posters } from './data'

// Runs once as the module loads and writes referrers into the shared sign-ups, so the lists have
// sample rows from the first call on.
addSamples()

/**
 * A function, not a constant, so that a test published or withdrawn meanwhile is judged by its
 * present publishStatus.
 */
const tests = () => testsAndTrainings.filter(({ category, publishStatus }) => category === '0' && publishStatus === '1')

/** The paid sign-ups that came by the user's codes, for one event or for all. */
const referredBy = ({ registerUserId }: Person, goodsId?: string) =>
  signups.filter(
    ({ referrerUserId, status, goods }) =>
      referrerUserId === registerUserId && status === '1' && fits(goodsId, goods.goodsId),
  )

/**
 * Writing and reading a poster have to use this same key, with goodsId and not id. A second poster
 * for the same account and event replaces the first address.
 */
const posterKey = ({ registerUserId }: Person, goodsId: string) => `${registerUserId} ${goodsId}`

/**
 * The applicant is compared as an object, so it has to be the very Person that the call hands in,
 * not a copy. Without an approved application the call ends here, and callers can use the result
 * unchecked.
 */
const approvedOf = (user: Person) =>
  recommenders().find(({ applicant }) => applicant === user) ?? refuse('您还不是推荐方，请先提交推荐方申请')

interface PosterQuery {
  goodsId: string
  uniMerchNo: string
}

const askerOf = (user: Person) => pick(user, 'orgCode', 'userId')

export default area(({ post }) => {
  post('/koru/mobile/koruGoodsInfo/queryGoodsInfoListOfHasRecommend', ({ user, body }) => {
    needs(body, askerOf(user))
    const own = referredBy(user)
    // The Set compares goods as objects and leaves one row per event. Three sign-ups, two of them
    // for the same event, give two rows with the sums 2 and 1. posterUrl stays undefined until the
    // user has asked for that event's poster.
    const events = [...new Set(own.map(({ goods }) => goods))].map((goods): RecommendedEvent => ({
      ...goodsRow(goods),
      recommendPlayerSum: own.filter((signup) => signup.goods === goods).length,
      posterUrl: posters.get(posterKey(user, goods.goodsId)),
    }))
    return paged(select(events, {}), body)
  })

  post<RecommendableQuery>('/koru/mobile/koruGoodsInfo/queryGoodsInfoListOfCanRecommend', ({ body }) => {
    const filters = { category: '0', provinceCode: present, cityCode: present, status: present, queryKeyWord: present }
    // With a goodsId the call looks up one event, and the list's filter fields aren't required;
    // spreading the empty goodsId test's false adds nothing.
    needs(body, { orgCode, ...(!body.goodsId && filters) })
    const found = tests().filter(
      (goods) =>
        fits(body.goodsId, goods.goodsId) &&
        fits(body.provinceCode, goods.provinceCode) &&
        mentions(body.queryKeyWord, goods.goodsShortName),
    )
    return paged(select(found.map(goodsRow), body), body)
  })

  post<{ goodsId: string }>('/koru/mobile/koruSignupInfo/queryRecommendPlayerSum', ({ user, body }): PlayerFigures => {
    needs(body, { ...askerOf(user), goodsId: present })
    const own = referredBy(user, body.goodsId)
    // The second figure is a part of the first: both need a paid sign-up, and success also needs
    // result 1. With five paid, of whom two passed, the answer is 5 and 2.
    return {
      recommendPlayerSum: own.length,
      recommendSuccessPlayerSum: own.filter(({ result }) => result === '1').length,
    }
  })

  post<PageQuery & { goodsId: string }>('/koru/mobile/koruSignupInfo/queryRecommendPlayerPage', ({ user, body }) => {
    needs(body, { ...askerOf(user), goodsId: filled })
    // A player who has no result yet is reported with 0.
    const rows = referredBy(user, body.goodsId).map(({ person, result }): RecommendedPlayer => ({
      userId: person.userId,
      realName: person.name,
      result: result ?? '0',
    }))
    return paged(rows, body)
  })

  post<PosterQuery>('/koru/mobile/koruRecommendQrCode/getRecommendImgUrl', async ({ user, body }) => {
    // The permission is checked before the event is looked up, so someone without it gets this
    // refusal whatever goodsId was sent.
    if (!user.permissions.includes(RECOMMENDS_PLAYERS)) refuse('暂无推荐球员权限请联系管理员')
    const test = tests().find(({ goodsId }) => goodsId === body.goodsId) ?? refuse('晋级测试不存在')
    needs(body, { ...askerOf(user), uniMerchNo: present })
    const poster = await drawPoster({
      title: test.goodsShortName,
      subtitle: `${test.useStartTime.slice(0, 10)} ${test.merchName}`,
      footer: `${user.name || user.nickname} 邀你扫码报名`,
      background: Number(test.id),
      // A sign-up knows its referrer by the account.
      code: { qrCodeType: 1, id: test.id, userId: user.registerUserId, uniMerchNo: body.uniMerchNo },
    })
    // Stored only after the drawing has succeeded, so a failed drawing leaves an earlier address
    // in place.
    posters.set(posterKey(user, test.goodsId), poster)
    return poster
  })

  const path = '/koru/mobile/koruChnMerchApply'

  post(`${path}/queryAdoptAuditChnInfo`, ({ user }) => recommenderRecord(approvedOf(user)))

  post(`${path}/queryChnRecommendExamSum`, ({ user, body }): SiteFigures => {
    const { merchNo } = approvedOf(user).form
    needs(body, { orgCode, merchNo })
    const own = siteApplications.all.filter(({ form }) => form.recChnMerchNo === merchNo)
    // An application counts as successful once its form holds a merchNo. Three applications, one
    // of them with a number, give 3 and 1.
    return { recommendExamSum: own.length, recommendSuccessExamSum: own.filter(({ form }) => form.merchNo).length }
  })

  post<{ merchNo: string }>(`${path}/getChnCommendImgUrl`, ({ user, body }) => {
    const { id, form } = approvedOf(user)
    const { merchNo, merchName } = form
    needs(body, { chnId: id, isRedo: '1', merchNo: present })
    // The code names the recommender by the number in the approved form, not by one from the
    // request; the merchNo in the body goes in separately as uniMerchNo. Unlike the event posters,
    // this one isn't kept in the posters map.
    return drawPoster({
      title: '加入KORU篮球',
      subtitle: '成为认证站点，承办晋级测试与赛事',
      footer: `${merchName} 邀你扫码申请`,
      background: 1,
      code: { qrCodeType: 2, chnMerchNo: merchNo, uniMerchNo: body.merchNo },
    })
  })
})
