import { isCode } from '@/common/lib/codes'
import { CONFIRMING } from '@/components/orders/justPaid'
import { hasRefund, isConfirming, isPaid, isUnpaid, type Payment } from '@/components/orders/states'
import type { MerchantPart, ShopOrder } from '@/records/shopOrders'

/** What shop orders and course orders say alike. */
export type OrderStates = Payment & Pick<ShopOrder, 'refundStatus'>

/** The filter for all that has not been paid. */
export const UNPAID = '0,1,3'

export const awaitsPayment = (order: OrderStates) => isCode(order.orderStatus, 2) && isUnpaid(order)

export const awaitsShipping = ({ logisticsStatus }: MerchantPart) => isCode(logisticsStatus, -1)

export const mayBeReviewed = (part: MerchantPart) =>
  isCode(part.logisticsStatus, 3) && isCode(part.showCommentButton, 1)

const refundTexts: Partial<Record<string, string>> = { 1: '退款成功', 2: '部分退款', 3: '退款中' }

/** All that holds for an order that no longer awaits its payment. */
export const stateTexts = (order: OrderStates, withRefunds: boolean): string[] =>
  [
    isConfirming(order) && CONFIRMING,
    isPaid(order) && !hasRefund(order) && '已支付',
    isCode(order.orderStatus, 0, 1) && '已取消',
    isPaid(order) && withRefunds && refundTexts[String(order.refundStatus)],
  ].filter((text) => typeof text === 'string')
