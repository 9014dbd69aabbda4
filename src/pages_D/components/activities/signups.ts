import { isCode } from '@/common/lib/codes'
import { $H, common, type RequestOptions } from '@/common/lib/request'
import { rowsOf } from '@/common/lib/rows'
import { readDate, serverNow } from '@/common/lib/time'
import type { StatusLabel } from '@/components/events/texts'
import { CONFIRMING } from '@/components/orders/justPaid'
import { applyText } from '@/components/orders/refund'
import { hasRefund, isConfirming, isPaid, isUnpaid } from '@/components/orders/states'
import type { PageOfList } from '@/composables/list'
import type { ActivityOrder, ActivitySignup, ActivitySignupQuery } from '@/records/activities'
import { readAnswers } from '../dynamicForm/fields'

/** What the list of sign-ups offers to the page of one of them. */
export interface SignupListHost {
  turnItem: (signup: ActivitySignup) => void
}

/** The user's own, the newest first. An empty `merchNo` stands for all merchants. */
export function querySignups(page: PageOfList, options: RequestOptions, merchNo: string) {
  const query: ActivitySignupQuery = { orgCode: common.orgCode, ...page, merchNo }
  return $H.post<ActivitySignup[]>('/activity/mobile/activReserveSignupInfo/list', query, options)
}

type OrderPart = Pick<ActivityOrder, 'orderId' | 'payStatus' | 'refundStatus'> | null | undefined
type State = Pick<ActivitySignup, 'status'> & { activOrderInfo?: OrderPart }

export const isUnpaidSignup = ({ status, activOrderInfo: order }: State): boolean =>
  isCode(status, 0) && isUnpaid(order ?? {})

export const holdsPlace = ({ status, activOrderInfo: order }: State): boolean =>
  isCode(status, 1) && (!order || (isPaid(order) && !hasRefund(order)))

const refundLabel = (order: OrderPart): StatusLabel[] =>
  order && isPaid(order) && hasRefund(order) ? [{ text: applyText(order) }] : []

/** What each status reads as; one that failed also tells what became of its money. */
const labels: Record<ActivitySignup['status'], (signup: State) => StatusLabel[]> = {
  0(signup) {
    const { activOrderInfo: order } = signup
    if (isUnpaidSignup(signup)) return [{ text: '待支付' }]
    return isConfirming(order ?? {}) ? [{ text: CONFIRMING }] : refundLabel(order)
  },
  1(signup) {
    if (holdsPlace(signup)) return [{ text: '报名成功' }]
    const { activOrderInfo: order } = signup
    return isCode(order?.refundStatus, 3) ? [{ text: '报名取消中', quiet: true }] : refundLabel(order)
  },
  2: () => [{ text: '报名取消', quiet: true }],
  3: ({ activOrderInfo }) => [...refundLabel(activOrderInfo), { text: '报名失败', quiet: true }],
}

// The server may know more than the app.
const byStatus: Partial<Record<string, (signup: State) => StatusLabel[]>> = labels

export const stateLabels = (signup: State): StatusLabel[] =>
  byStatus[signup.status]?.(signup) ?? refundLabel(signup.activOrderInfo)

/** When the booked day is over, or else when one can no longer sign up. */
export const cancelDeadline = ({ reserveDate, activReserveInfo }: ActivitySignup) =>
  reserveDate ? `${reserveDate} 23:59:59` : activReserveInfo?.buyEndTime

export const canCancel = (signup: ActivitySignup): boolean =>
  holdsPlace(signup) && (!signup.activReserveInfo || serverNow() <= readDate(cancelDeadline(signup)).getTime())

const answersIn = (signupAllFormInfo: string | null | undefined) =>
  JSON.stringify(readAnswers(signupAllFormInfo).map(({ compKey, value }) => [compKey, value]))

/** The answer to a sign-up with this form, made `since` then: its order, or null where nothing is to be paid. */
export async function findSignup(since: string, activityNo: string, form: string) {
  const signups = await rowsOf(querySignups({ pageNum: 1, pageSize: 10 }, { silent: true }, ''))
  const made = signups.find(
    (signup) =>
      signup.activityNo === activityNo &&
      (isCode(signup.status, 0) || holdsPlace(signup)) &&
      (signup.createdTime ?? '') >= since &&
      answersIn(signup.signupAllFormInfo) === answersIn(form),
  )
  if (isCode(made?.status, 1)) return null
  // Without its order, an unpaid one would pass for one that costs nothing.
  return made?.activOrderInfo ? { orderId: made.activOrderInfo.orderId } : undefined
}
