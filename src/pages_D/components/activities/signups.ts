import { isCode } from '@/common/lib/codes'
import { $H, common, type RequestOptions } from '@/common/lib/request'
import { rowsOf } from '@/common/lib/rows'
import { readDate } from '@/common/lib/time'
import type { StatusLabel } from '@/components/events/texts'
import { CONFIRMING } from '@/components/orders/justPaid'
import { applyText } from '@/components/orders/refund'
import { hasRefund, isConfirming, isPaid, isUnpaid } from '@/components/orders/states'
import type { PageOfList } from '@/composables/list'
import type { ActivitySignup, ActivitySignupQuery } from '@/records/activities'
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

type State = Pick<ActivitySignup, 'status'> & {
  activOrderInfo?: Pick<NonNullable<ActivitySignup['activOrderInfo']>, 'orderId' | 'payStatus' | 'refundStatus'> | null
}

export const awaitsPayment = ({ status, activOrderInfo: order }: State): boolean =>
  isCode(status, 0) && isUnpaid(order ?? {})

export const holdsPlace = ({ status, activOrderInfo: order }: State): boolean =>
  isCode(status, 1) && (!order || (isPaid(order) && !hasRefund(order)))

/** How a sign-up stands; one that failed also tells what became of its money. */
export function stateLabels(signup: State): StatusLabel[] {
  const { status, activOrderInfo: order } = signup
  const labels: StatusLabel[] = []
  if (awaitsPayment(signup)) labels.push({ text: '待支付' })
  if (isCode(status, 0) && isConfirming(order ?? {})) labels.push({ text: CONFIRMING })
  if (holdsPlace(signup)) labels.push({ text: '报名成功' })
  if (isCode(status, 1) && isCode(order?.refundStatus, 3)) labels.push({ text: '报名取消中', quiet: true })
  if (order && isPaid(order) && hasRefund(order) && !isCode(status, 1, 2)) {
    labels.push({ text: applyText(order) })
  }
  if (isCode(status, 2)) labels.push({ text: '报名取消', quiet: true })
  if (isCode(status, 3)) labels.push({ text: '报名失败', quiet: true })
  return labels
}

/** Until the booked day is over, or else as long as one can sign up. */
export function canCancel(signup: ActivitySignup): boolean {
  const { reserveDate, activReserveInfo } = signup
  const deadline = reserveDate ? `${reserveDate} 23:59:59` : activReserveInfo?.buyEndTime
  return holdsPlace(signup) && (!activReserveInfo || Date.now() <= readDate(deadline).getTime())
}

const answersIn = (signupAllFormInfo: string | null | undefined) =>
  JSON.stringify(readAnswers(signupAllFormInfo).map(({ compKey, value }) => [compKey, value]))

/**
 * The answer to a sign-up that was made `since` then: its order, or null where nothing is to be paid. `form` tells it
 * from one with other answers, such as another day.
 */
export async function findSignup(since: string, activityNo: string, form?: string) {
  const signups = await rowsOf(querySignups({ pageNum: 1, pageSize: 10 }, { silent: true }, ''))
  const made = signups.find(
    (signup) =>
      signup.activityNo === activityNo &&
      isCode(signup.status, 0, 1) &&
      (signup.createdTime ?? '') >= since &&
      (form === undefined || answersIn(signup.signupAllFormInfo) === answersIn(form)),
  )
  if (isCode(made?.status, 1)) return null
  // Without its order, an unpaid one would pass for one that costs nothing.
  return made?.activOrderInfo ? { orderId: made.activOrderInfo.orderId } : undefined
}
