import { isCode } from '@/common/lib/codes'
import type { OrderState, RefundState } from '@/records/orders'
import { isJustPaid } from './justPaid'

/** What a record says of its order's payment. It names the order in one of two ways. */
export interface Payment extends Partial<Pick<OrderState, 'orderStatus' | 'payStatus'>> {
  orderId?: string | null
  orderNo?: string | null
}

const isOpen = ({ payStatus }: Payment) => isCode(payStatus, 0, 1, 3)

/** The user has paid it on this phone, which the server has yet to hear: neither a payment nor a cancellation is due. */
export const isConfirming = (order: Payment): boolean =>
  isOpen(order) && !isCode(order.orderStatus, 0, 1) && isJustPaid(order.orderId || order.orderNo)

export const isUnpaid = (order: Payment): boolean => isOpen(order) && !isConfirming(order)

export const isPaid = ({ payStatus }: Payment): boolean => isCode(payStatus, 2)

/** One is under way, or has been decided. */
export const hasRefund = ({ refundStatus }: Pick<RefundState, 'refundStatus'>): boolean => !isCode(refundStatus || 0, 0)
