import { computed, shallowRef } from 'vue'
import { businesses } from '@/common/lib/businesses'
import { isCode } from '@/common/lib/codes'
import { pick } from '@/common/lib/pick'
import { $H, common, earlierEntry, isOk, type RequestOptions } from '@/common/lib/request'
import { applyCoupon } from '@/components/orders/coupon'
import { usePayment } from '@/components/orders/payment'
import { useLoaded } from '@/composables/loaded'
import { pagesBelow, replacePage, usePage, type Page, type Query } from '@/platform/pages'
import { readStored } from '@/platform/phone/storage'
import { toast } from '@/platform/ui'
import type { EntryKeys, EntryOrder, PayInfo, SignupRecord } from '@/records/games'
import type { Amount, CouponQuery, UsableCoupon } from '@/records/orders'
import { findCreated, findJoined } from './lost'
import { competitionEntries, youthEntries, type EntryTwin } from './twins'

/** One of the three ways from a confirmation page to a result page. */
export interface Way extends EntryTwin {
  confirmPage: string
  resultPage: string
  createPath: string
  findMade: typeof findCreated
  /** What is sent of an entry, but for its coupon, which an earlier try may have used. */
  bodyOf: (payInfo: PayInfo) => object
  unpaidEntry: (query: Query, options: RequestOptions) => Promise<SignupRecord | null>
  texts?: Record<'paid' | 'free' | 'failed', string>
}

const orderKeys = ['attrId', 'goodsId', 'merchNo', 'idPhotoUrl', 'teamWhiteNo'] as const
export const playerKeys = [
  'name',
  'nameSpell',
  'sex',
  'countryCode',
  'countryName',
  'idCard',
  'birthday',
  'idPhotoUrl',
] as const

const youthWay = {
  ...youthEntries,
  bodyOf: (payInfo: PayInfo) => ({
    ...pick(payInfo, ...orderKeys, 'goodsCategory', 'teamSignNo', 'assLeaderName', 'assLeaderPhoneNumber'),
    ...pick(payInfo, 'userId', 'userName', ...playerKeys),
    teamLogo: payInfo.teamLogo || payInfo.idPhotoUrl,
    teamName: payInfo.teamName || payInfo.name,
  }),
  unpaidEntry: ({ teamSignNo: orderNo, userId }: Query, options: RequestOptions) =>
    $H.load<SignupRecord>('post', '/koru/mobile/qxSignupInfo/querySignDetailByOrderNo', { orderNo, userId }, options),
}

export const ways: Record<'adult' | 'youth' | 'join', Way> = {
  adult: {
    ...competitionEntries,
    confirmPage: '/pages_D/vivew/competition/payConfirm',
    resultPage: '/pages_D/vivew/competition/payResult',
    createPath: competitionEntries.paths.create,
    findMade: findCreated,
    bodyOf(payInfo) {
      const user = readStored('userData')
      return {
        ...pick(payInfo, ...orderKeys, 'teamName', 'teamLogo', 'height', 'weight', 'clothingSize', 'clothsNumber'),
        userId: user?.ththUserRegMemberList?.[0]?.userId ?? user?.userId,
      }
    },
    unpaidEntry: ({ teamSignNo = '' }, options) =>
      $H.load(
        'get',
        `/koru/mobile/ththTeamSignupInfo/querySignDetailByOrderNo/${encodeURIComponent(teamSignNo)}`,
        {},
        options,
      ),
  },
  youth: {
    ...youthWay,
    confirmPage: '/pages_D/vivew/youthGame/competition/payConfirm',
    resultPage: '/pages_D/vivew/youthGame/competition/payResult',
    createPath: youthEntries.paths.create,
    findMade: findCreated,
  },
  join: {
    ...youthWay,
    confirmPage: '/pages_D/vivew/youthGame/teamSuccess/teampayConfirm',
    resultPage: '/pages_D/vivew/youthGame/teamSuccess/teamSuccess',
    createPath: youthEntries.paths.joinTeam,
    findMade: findJoined,
    texts: { paid: '入队成功', free: '入队成功', failed: '入队失败，请稍后重试!' },
  },
}

/** An entry that the server has, with its order where something is left to pay. */
interface Due extends Partial<EntryKeys> {
  orgCode: string
  orderId?: string
  canpayAmt: Amount
  /** The server has said that it needs no payment, whatever else its answer lacks. */
  complete?: boolean
}

declare module '@/platform/pages/types' {
  interface PageEvents {
    /** From a confirmation page to itself, so that it still knows after a reload which order it has made. */
    entryMade: Due
  }
}

/** What the answer leaves out is taken from what the page knows, but never the team's number. */
export function dueOf(order: EntryOrder | null, known: Omit<Partial<EntryKeys>, 'teamSignNo'>): Due {
  const entry = order?.qxSignupInfo ?? order?.ththTeamSignupInfo
  return {
    teamSignNo: entry?.teamSignNo,
    goodsId: entry?.goodsId ?? known.goodsId,
    attrId: entry?.attrId ?? known.attrId,
    goodsType: entry?.goodsType ?? known.goodsType,
    goodsCategory: entry?.goodsCategory ?? known.goodsCategory,
    feeModel: entry?.feeModel ?? known.feeModel,
    orgCode: order?.orgCode ?? entry?.orgCode ?? common.orgCode,
    orderId: order?.orderId ?? undefined,
    canpayAmt: order?.canpayAmt ?? 0,
  }
}

/** The event's page, which stays open below the payment. */
export interface EntryHost {
  closeSheet: () => void
}

function openResult(page: Page, way: Way, due: Due, succeeded: boolean) {
  const { orgCode, goodsCategory, goodsType, feeModel } = due
  // An open sheet would offer the same entry again.
  if (succeeded) for (const below of pagesBelow<EntryHost>(page)) below.closeSheet?.()
  return replacePage(page, way.resultPage, {
    payStatus: succeeded ? 1 : 2,
    orgCode,
    ...(way.youth
      ? { commType: businesses.youthGame, commTypeSub: goodsType, goodsCategory }
      : { commType: businesses.competition }),
    ...(succeeded && pick(due, 'teamSignNo', 'goodsId', 'attrId')),
    ...(succeeded && way.youth && { feeModel }),
  })
}

/** Leads on from an entry made on the event's page. If the server asks for a fee there, its payment follows. */
export function leadOn(page: Page, way: Way, due: Due, userId?: string) {
  if (due.orderId) return replacePage(page, way.confirmPage, { teamSignNo: due.orderId, userId })
  return openResult(page, way, due, way === ways.join || Boolean(due.teamSignNo))
}

/**
 * Does that for an earlier entry whose answer was lost, and which a check would refuse now. False without one. `sent` is
 * what would go out otherwise.
 */
export async function resume(page: Page, way: Way, entry: PayInfo, sent = way.bodyOf(entry)): Promise<boolean> {
  // Another group or team, and another child of the user's, is another entry.
  const marks = pick(entry, 'attrId', 'teamSignNo', ...(way.youth ? (['userId'] as const) : []))
  const order = await earlierEntry<EntryOrder>(way.createPath, marks, sent)
  if (order) await leadOn(page, way, dueOf(order, entry), entry.userId)
  return Boolean(order)
}

/** The coupon that an entry can use now. */
async function getCoupon(way: Way, entry: PayInfo): Promise<Pick<PayInfo, 'couponDistriNo' | 'disPrice'>> {
  const isPlayers = way === ways.join || (way.youth && isCode(entry.goodsCategory, 1))
  const query: CouponQuery = {
    bussType: way.youth ? businesses.youthGame : businesses.competition,
    subBussType: entry.goodsType,
    goodsId: entry.goodsId,
    consumeAmt: entry.presentPrice,
    ...(isPlayers ? { userId: entry.userId } : { registerId: readStored('userData')?.registerUserId }),
  }
  const path = '/koru/mobile/koruCouponDistriList/getCoupons'
  // The reason why the entry was refused is still to be read.
  const coupons = await $H.load<UsableCoupon[] | null>('post', path, query, { silent: true })
  return { couponDistriNo: coupons?.[0]?.couponDistriNo ?? '', disPrice: coupons?.[0]?.discountAmt ?? '' }
}

/** The entry that the event's page has handed over, or the unpaid one whose order the query's `teamSignNo` names. */
export function useEntryPayment(way: Way) {
  const payInfo = shallowRef<PayInfo>()
  const page = usePage()
  page.opener.on('getPayInfo', (handed) => (payInfo.value = handed))
  let made: Due | undefined
  page.opener.on('entryMade', (due) => (made = due))
  const unpaid = useLoaded(async (query, options) => (query.teamSignNo ? way.unpaidEntry(query, options) : undefined))

  const info = computed(() => {
    if (unpaid.data) {
      const { userMemberInfo: member, ...entry } = unpaid.data
      const personal = playerKeys.map((key) => [key, String(entry[key] ?? '') || member?.[key]] as const)
      return {
        ...entry,
        ...Object.fromEntries(personal),
        userName: way.youth ? entry.teamLeaderUserName : entry.userName,
        canpayAmt: entry.canpayAmt ?? 0,
      }
    }
    if (!payInfo.value) return undefined
    const { thumbnail: goodsThumbnail, presentPrice: orderAmt, disPrice } = payInfo.value
    const { discount, payable } = applyCoupon(orderAmt, disPrice)
    return { ...payInfo.value, goodsThumbnail, orderAmt, discountAmt: discount, canpayAmt: payable }
  })

  async function payOrder(): Promise<Due | undefined> {
    const entry = payInfo.value
    if (!entry) return undefined
    const body = { ...way.bodyOf(entry), ...pick(entry, 'couponDistriNo'), orgCode: common.orgCode }
    const lookUp = (since: string) => way.findMade(way, { ...entry, ...body }, since)
    const reply = await $H.post<EntryOrder | null>(way.createPath, body, { lookUp })
    const due = dueOf(reply.data, entry)
    if (isOk(reply)) {
      page.opened.emit('entryMade', due)
      return due
    }
    // A 3x3 team is told by this code that it has nothing to pay.
    if (!way.youth && isCode(reply.code, 710)) return { ...due, orderId: undefined, complete: true }
    toast(reply.msg)
    // It may have been used elsewhere.
    if (entry.couponDistriNo) payInfo.value = { ...entry, ...(await getCoupon(way, entry)) }
    return undefined
  }

  const payment = usePayment<Due>({
    order() {
      if (!unpaid.data) return made
      const { orderNo, orgCode, canpayAmt } = unpaid.data
      const orderId = orderNo || page.query.teamSignNo
      return { ...unpaid.data, orderId, orgCode: orgCode || common.orgCode, canpayAmt: canpayAmt ?? 0 }
    },
    create: payOrder,
    withoutPayment: ({ orderId, teamSignNo, complete }) =>
      orderId ? undefined : teamSignNo || complete ? 'free' : 'failed',
    keys: ({ orderId, teamSignNo }) => ({ orderId, signNo: teamSignNo }),
    texts: way.texts,
    readAgain: unpaid.reload,
    done: (due, succeeded) => openResult(page, way, due, succeeded),
  })

  return { info, unpaid, ...payment }
}
