import { isCode } from '@/common/lib/codes'
import type { EntryKeys } from '@/records/games'
import type { RefundApply, RefundState } from '@/records/orders'
import { CONFIRMING } from './justPaid'
import { hasRefund, isConfirming, type Payment } from './states'

const stateTexts: Partial<Record<string, string>> = { 1: '退款成功', 2: '退款失败', 3: '退款中' }

/** How a paid order stands. */
export const applyText = (order: RefundState & Payment): string =>
  isConfirming(order) ? CONFIRMING : (stateTexts[String(order.refundStatus)] ?? '已支付')

/** The class that this text is drawn in. */
export const refundTone = ({ refundStatus }: RefundState) => (isCode(refundStatus, 2) ? 'urgent' : 'themed')

/** The application that the order's state speaks of. */
export const refundApply = (order: RefundState): RefundApply | undefined =>
  hasRefund(order) ? order.koruRefundApplyList?.[0] : undefined

/** Whether the refund of this entry takes a whole team out: players neither enter alone nor pay for themselves. */
export const endsTeam = (entry?: Partial<EntryKeys> | null): boolean =>
  Boolean(entry) && !isCode(entry?.goodsCategory, 1) && !isCode(entry?.feeModel, 2)

/** What the payer can do. "late" is the refund button, greyed. */
export function refundAction(order: RefundState): 'apply' | 'late' | 'withdraw' | undefined {
  const { refundStatus, refundButton, payAmt } = order
  if (isCode(refundStatus, 3)) return refundApply(order) && 'withdraw'
  if (!isCode(refundStatus, 0, 2) || !(Number(payAmt) > 0) || isCode(refundButton, 2)) return undefined
  return isCode(refundButton, 0) ? 'late' : 'apply'
}
