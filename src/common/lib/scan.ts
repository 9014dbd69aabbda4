/*
 * Turns the text of a scanned code into an action in the app. The scan starts once the user is
 * signed in and `explainCamera` has agreed; its text is then split into known keys, the
 * recommender is stored, and the merchant is checked. A code for another home merchant switches
 * the store and relaunches the app, and the rest go through the `openers` table by `qrCodeType`.
 * Several openers ask the server first and navigate after an accepted reply, while others open
 * their page directly.
 */
import { businesses } from './businesses'
import { navigateTo, reLaunch, type QueryInput } from '@/platform/pages'
import { scanCode } from '@/platform/phone/scanner'
import { readStored, store as keep } from '@/platform/phone/storage'
import { alert, toast, withLoading } from '@/platform/ui'
import type { TeamInvitation } from '@/records/home'
import { useStore } from '@/store'
import { explainCamera } from './explainCamera'
import { pick } from './pick'
import { getUrlParamValue, parseParam, type CodeParams } from './query'
import { $H, common, isOk } from './request'
import { isSignedIn } from './session'

declare module '@/platform/pages/types' {
  // Merged into the page module's own interface, so that the `emit` in `invite` is checked against
  // the invitation's type.
  interface PageEvents {
    /** To an event's page, from the code of a team that looks for players. */
    addTeam: TeamInvitation
  }
}

/**
 * `as const` keeps the literal names, from which `Code` is derived: a key added here is both read
 * from the text and known to the types.
 */
const codeKeys = [
  'qrCodeType',
  'recommendUserId',
  'chnMerchNo',
  'id',
  'userId',
  'orgCode',
  'teamSignNo',
  'attrId',
  'goodsId',
  'businessCategory',
  'businessNo',
] as const
type Code = Partial<Record<(typeof codeKeys)[number], string>>

const readCode = (text: string): Code => Object.fromEntries(codeKeys.map((key) => [key, getUrlParamValue(key, text)]))

/** A key without text says nothing, and the first of equal keys counts. */
const textIn = (value: CodeParams[string] | undefined) => [value].flat().find((each) => typeof each === 'string')

const activityPage = '/pages_A/vivew/activity/activityDetitel'
const competitionPage = '/pages_D/vivew/competition/eventDetails'
const youthGamePage = '/pages_D/vivew/youthGame/competition/eventDetails'

/** What a poster advertises, by `businessCategory`. */
const posterPages: Partial<Record<number, (businessNo?: string) => [route: string, query: QueryInput]>> = {
  // Tests and trainings share one page, told apart by `category`: a training with `businessNo` "7"
  // gives `{ id: '7', category: 1 }`.
  [businesses.test]: (id) => [activityPage, { id, category: 0 }],
  [businesses.competition]: (goodsId) => [competitionPage, { goodsId }],
  [businesses.training]: (id) => [activityPage, { id, category: 1 }],
  [businesses.shop]: (id) => ['/pages_C/vivew/shopping/shoppinGoods', { id }],
  [businesses.course]: (courseNo) => ['/pages_D/vivew/onlineCourses/courseInfo/index', { courseNo }],
  [businesses.activity]: (id) => ['/pages_D/vivew/activityManage/activityDetitel', { id }],
}

/**
 * A refusal with HTTP status 200 comes back as a reply, so callers check `isOk` themselves. When
 * no answer comes, the call rejects and their remaining steps don't run.
 */
const ask = <Data>(path: string, body: object) => withLoading(() => $H.post<Data>(path, body))

async function openSiteApplication({ chnMerchNo }: Code) {
  const reply = await ask('/koru/mobile/koruChnMerchApply/checkChnMerchStatus', { recChnMerchNo: chnMerchNo })
  if (!isOk(reply)) return alert(reply.msg)
  // The flag is compared as text, which is how `takeUp` stores it through `withTexts`. A missing
  // record stops here too.
  if (readStored('userData')?.isPerfect !== '1') return toast('您还未完善个人信息，请完善后再进行操作!')
  await navigateTo('/pages_A/vivew/site/addSite', { chnMerchNo })
}

async function openPoster({ businessCategory, businessNo }: Code) {
  const reply = await ask('/activity/mobile/poster/checkGoodsStatus', { businessCategory, businessNo })
  if (!isOk(reply)) return alert(reply.msg)
  // A missing or unlisted category finds no entry, and nothing opens.
  const target = posterPages[Number(businessCategory)]?.(businessNo)
  if (target) await navigateTo(...target)
}

/**
 * Tells the user itself when the organisation differs, so callers merely stop.
 */
const isOurs = ({ orgCode }: Code) => {
  if (orgCode === common.orgCode) return true
  toast('该赛事不存在!')
  return false
}

async function invite(page: string, invitation: TeamInvitation) {
  // The event goes through what `navigateTo` resolves to, so it can't be sent before that.
  const opened = await navigateTo(page)
  opened.emit('addTeam', invitation)
}

const invitationOf = (code: Code): TeamInvitation => pick(code, 'teamSignNo', 'attrId', 'goodsId', 'qrCodeType')

async function joinYouthTeam(code: Code) {
  if (!isOurs(code)) return
  const invitation = invitationOf(code)
  const reply = await ask<TeamInvitation>('/koru/mobile/qxSignupInfo/scanCheck', invitation)
  if (!isOk(reply)) return alert('', { title: reply.msg })
  // The server's fields win over the scanned ones: with `goodsId` "5" in the code and "8" in the
  // reply, the page gets "8".
  await invite(youthGamePage, { ...invitation, ...reply.data })
}

/** By `qrCodeType`. */
const openers: Partial<Record<number, (code: Code) => unknown>> = {
  1: ({ id, userId }) => navigateTo(activityPage, { id, category: 0, referrerUserId: userId }),
  2: openSiteApplication,
  3: () => navigateTo('/pages_D/vivew/youthPage/index', { activeIndex: 2 }),
  // Gives false for another organisation's code, which the caller awaits and ignores.
  4: (code) => isOurs(code) && invite(competitionPage, invitationOf(code)),
  5: openPoster,
  6: joinYouthTeam,
  7: () => navigateTo('/pages_A/vivew/playerRankingList/playerRankingIndex', { type: 1 }),
  8: () => navigateTo('/pages_A/vivew/player/addPlayer'),
}

/** True when the app is built for the merchant that the code was made for. */
function isForThisApp(uniMerchNo: string | undefined) {
  const { uniMerch } = useStore()
  // In state 2 the numbers must be equal, so a code without one is refused; in other states a code
  // that names one is refused.
  return uniMerch.state === 2 ? uniMerchNo === uniMerch.uniMerchNo : !uniMerchNo
}

/** Does what a scanned code says: turns the app to another merchant, or opens the page that it names. */
async function scancodeMp(text: string): Promise<void> {
  const code = readCode(text)
  const { recommendUserId } = code
  // Every code replaces the recommender of the one before.
  keep('recommendUserId', recommendUserId === 'undefined' ? '' : (recommendUserId ?? ''))
  // The merchant is read from the query alone, which the text's last "?" opens.
  const query = parseParam(text)
  // Text without a query ends here silently, though the recommender has been replaced by then.
  if (!Object.keys(query).length) return
  if (!isForThisApp(textIn(query.uniMerchNo))) return alert('', { title: '非当前APP码。' })

  const homeMerchNo = textIn(query.homeMerchNo)
  const homeOrgCode = textIn(query.homeOrgCode)
  const store = useStore()
  if (store.uniMerch.state === 1 && (homeMerchNo || homeOrgCode)) {
    // A missing number counts as empty: a code with just `homeMerchNo` "M1" matches a store
    // holding "M1" and "". Nothing needs switching then, and no page opens.
    if (store.homeMerchNo === (homeMerchNo ?? '') && store.homeOrgCode === (homeOrgCode ?? '')) return
    void store.switchMerchant(homeMerchNo ?? '', homeOrgCode ?? '')
    return reLaunch('/pages/index/index')
  }
  // "4" becomes 4 and finds its opener; a missing type becomes NaN and finds none.
  await openers[Number(code.qrCodeType)]?.(code)
}

/** Reads a code with the phone's scanner and does what it says. */
export async function scancodeApp(): Promise<void> {
  if (!isSignedIn()) return toast('暂未登录，请先进行登录！')
  if (!(await explainCamera())) return
  const text = await scanCode()
  if (text) await scancodeMp(text)
}
