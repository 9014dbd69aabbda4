import { isCode } from '@/common/lib/codes'
import { readDate } from '@/common/lib/time'
import type { StatusLabel } from '@/components/events/texts'
import { applyText } from '@/components/orders/refund'
import { hasRefund, isPaid, isUnpaid } from '@/components/orders/states'
import type { ActivitySignup } from '@/records/activities'

/** What the list of sign-ups offers to the page of one of them. */
export interface SignupListHost {
  turnItem: (signup: ActivitySignup) => void
}

type State = Pick<ActivitySignup, 'status'> & {
  activOrderInfo?: Pick<NonNullable<ActivitySignup['activOrderInfo']>, 'payStatus' | 'refundStatus'> | null
}

export const awaitsPayment = ({ status, activOrderInfo: order }: State): boolean =>
  isCode(status, 0) && isUnpaid(order ?? {})

const holdsPlace = ({ status, activOrderInfo: order }: State): boolean =>
  isCode(status, 1) && (!order || (isPaid(order) && !hasRefund(order)))

/** How a sign-up stands; one that failed also tells what became of its money. */
export function stateLabels(signup: State): StatusLabel[] {
  const { status, activOrderInfo: order } = signup
  const labels: StatusLabel[] = []
  if (awaitsPayment(signup)) labels.push({ text: '待支付' })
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
