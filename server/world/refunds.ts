/*
 * Lets a buyer ask for an order's money back and tells the order's record how that stands.
 * applyForRefund checks the order and submits an application; its approval pays the order back
 * through payBack. Nothing about refunds is stored on the order here: refundFields works out
 * status and button from the order's state and its applications at each call. An order refunded by
 * another way settles the applications that still wait for it.
 */
import type { AuditStatus } from '@/records/audit'
import type { RefundButton, RefundStatus } from '@/records/orders'
import { refuse } from '../core/envelope'
import { applicationsFor, isWaiting, nameOf, settle, type Application } from './applications'
import { timeText } from './calendar'
import { payBack, whenRefundedUnasked, type Order } from './orders'
import { siteOf } from './sites'

interface Reason {
  refundAuditInfo: string
  /** JSON text of a list of `{ name, url }`. */
  refundAuditImg: string
}

/**
 * Holds the order itself, not its number: refundsOf compares by identity, so a copy of an order
 * would seem to have no applications.
 */
type Refund = Reason & { order: Order }

export const refunds = applicationsFor<Refund>('refund', {
  row: ({ applicant, form: { order, refundAuditInfo } }) => ({
    applyCate: `koru:apply:refund:${order.merchNo ? 'merch' : 'org'}:detail`,
    name: nameOf(applicant),
    goodsName: order.title,
    merchName: siteOf(order.merchNo)?.merchName,
    certName: applicant.orgName,
    refundInfo: refundAuditInfo,
  }),
  page: ({ form }) => ({ url: 'pages_A/vivew/order/orederDetitel', extras: { orderId: form.order.orderId } }),
  approved: ({ form }) => payBack(form.order),
  revocable: ['0', '1'],
})

/** The latest first; a withdrawn one no longer counts. */
const refundsOf = (order: Order) =>
  refunds.all.filter(({ form, auditStatus }) => form.order === order && auditStatus !== '5')

// Without this, an application would go on waiting after the money is back, and approving it would
// call payBack for the same order again.
whenRefundedUnasked((order) => {
  for (const application of refundsOf(order).filter(isWaiting)) settle(application, '订单已退款，无需审核。')
})

function refundButton(order: Order): RefundButton {
  // Falsy for an order that is not paid, cost nothing or has no deadline in its rules; all of
  // these give button "2".
  const until = order.state === 'paid' && order.payAmt > 0 && order.rules.refundUntil?.(order)
  // Compared as text, which is right only while both times have the same fixed-width form. The
  // deadline's own second still counts as in time.
  return !until ? '2' : timeText() <= until ? '1' : '0'
}

function refundStatus(order: Order, latest?: Application): RefundStatus {
  if (order.state === 'refunded') return '1'
  // "2" is left for a latest application that is decided while the order is not refunded, such as
  // a rejected one.
  return !latest ? '0' : isWaiting(latest) ? '3' : '2'
}

/** What an order's record says of refunds. */
export function refundFields(order: Order) {
  const applied = refundsOf(order)
  return {
    refundStatus: refundStatus(order, applied[0]),
    refundButton: refundButton(order),
    koruRefundApplyList: applied.map(
      ({ applyNo, applyTime, auditInfo, form: { refundAuditInfo, refundAuditImg } }) => ({
        applyNo,
        applyTime,
        auditInfo,
        refundAuditInfo,
        refundAuditImg,
        orderId: order.orderId,
        applyAmount: order.payAmt,
      }),
    ),
  }
}

export function applyForRefund(order: Order, reason: Reason) {
  // Only a waiting application blocks a new one; after a rejection or a withdrawal the buyer may
  // ask again until the deadline.
  if (refundsOf(order).some(isWaiting)) refuse('退款申请正在审核中')
  const button = refundButton(order)
  if (button !== '1') refuse(button === '0' ? '已过退款截止时间' : '该订单不能退款')
  return refunds.submit(order.buyer, { ...reason, order })
}

/** A refund of the past: "0" and "1" wait, "2" has been paid back, "3" and "4" were rejected. "KO1" gets "RF1". */
export function sampleRefund(order: Order, state: AuditStatus, refundAuditInfo = '时间与学校活动冲突，无法参加。') {
  const note = state === '3' || state === '4' ? '服装已发放，请联系站点退回后再申请。' : ''
  const refundAuditImg = JSON.stringify([{ name: '1.jpg', url: '/files/sample/certificate/9.jpg' }])
  if (state === '2') payBack(order, order.lastPayTime)
  // Derived from the order's number, so a second sample for the same order would get the same id.
  const id = order.orderId.replace('KO', 'RF')
  return refunds.sample({ applicant: order.buyer, form: { order, refundAuditInfo, refundAuditImg }, state, note, id })
}
