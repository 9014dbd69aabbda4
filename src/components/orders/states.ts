import { isCode } from '@/common/lib/codes'
import type { OrderState, RefundState } from '@/records/orders'

type Payment = Partial<Pick<OrderState, 'payStatus'>>

export const isUnpaid = ({ payStatus }: Payment): boolean => isCode(payStatus, 0, 1, 3)

export const isPaid = ({ payStatus }: Payment): boolean => isCode(payStatus, 2)

/** One is under way, or has been decided. */
export const hasRefund = ({ refundStatus }: Pick<RefundState, 'refundStatus'>): boolean => !isCode(refundStatus || 0, 0)
