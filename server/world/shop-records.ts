/*
 * Turns placed orders into the records that the shop's pages receive. `saleRecord` holds what an
 * order and a merchant's part have in common, and works on whichever parts it is given.
 * `partRecord` calls it with one part, `shopOrderRecord` with all of them, and then lists each
 * part's own record. Nothing here changes an order.
 */
import type { RefundStatus } from '@/records/orders'
import type { LogisticsStatus, MerchantPart, ShopOrder, ShopOrderLine } from '@/records/shopOrders'
import { shippingText } from '../../src/components/shop/rules'
import type { Merchant } from './goods'
import { orderStatusOf, payStatusOf } from './orders'
import { amountOf, awaitingReview, deliveriesOf, isReceived, totalsOf } from './shop-orders'
import type { Delivery, OrderedLine, Part, PlacedOrder } from './shop-orders'

/** "48小时内" and "2天内" are 48. */
const hoursToShip = ({ sendTime }: Merchant) => parseInt(sendTime) * (sendTime.includes('天') ? 24 : 1)

/**
 * The order of the checks matters: with one parcel received and another on its way, `isReceived`
 * fails and the part counts as '2'. A part without parcels gets -1.
 */
export const logisticsStatusOf = (part: Part): LogisticsStatus =>
  isReceived(part) ? '3' : part.parcels.length ? '2' : -1

/**
 * The price is the one kept when the line was ordered, while names and picture are read from the
 * goods and spec.
 */
export function lineRecord({ orderId, buyer }: PlacedOrder, line: OrderedLine): ShopOrderLine {
  const { goodsId, goodsName, merchant } = line.goods
  const { attrId, attrName, thumbnail } = line.spec
  return {
    goodsId,
    goodsName,
    attrId,
    attrName,
    thumbUrl: thumbnail,
    shopGoodsInfo: { goodsId },
    orderNo: orderId,
    orgCode: buyer.orgCode,
    merchNo: merchant.merchNo,
    merchName: merchant.shopMerchName,
    goodsPrice: line.price,
    goodsNumber: line.quantity,
    distribution: shippingText(merchant),
  }
}

/**
 * The first part with a refund speaks for all the parts passed in; '0' means that none has one.
 */
const refundStatusOf = (parts: Part[]): RefundStatus => parts.find(({ refund }) => refund)?.refund?.status ?? '0'

function saleRecord(order: PlacedOrder, parts: Part[]) {
  // Totals cover just the given parts: goods of 89, freight of 6 and a discount of 3.59 make a
  // `canpayAmt` of 91.41.
  const { goodsAmt, freightAmt, discountAmt, payAmt } = totalsOf(parts)
  return {
    ...order.item.receiver,
    orderAmt: goodsAmt,
    freightAmt,
    discountAmt,
    canpayAmt: payAmt,
    orderNo: order.orderId,
    orgCode: order.buyer.orgCode,
    payStatus: payStatusOf(order),
    refundStatus: refundStatusOf(parts),
    createdTime: order.addTime,
    shopOrderGoodsAttr: parts.flatMap(({ lines }) => lines.map((line) => lineRecord(order, line))),
  }
}

export function partRecord({ orderNoMerch, order, part }: Delivery): MerchantPart {
  const { merchant, remark, refund } = part
  const { buyer, lastPayTime } = order
  // `payAmt` stays 0 until the order is paid, though `canpayAmt` already shows the sum due. A
  // refunded freight of 0 is left undefined, and `refundAmount` already has the coupon's share
  // taken off.
  return {
    ...saleRecord(order, [part]),
    orderNoMerch,
    remark,
    lastPayTime,
    merchName: merchant.shopMerchName,
    logoUrl: merchant.logoUrl,
    logisticsStatus: logisticsStatusOf(part),
    showCommentButton: awaitingReview(part).length ? 1 : 0,
    goodsNum: totalsOf([part]).pieces,
    payAmt: lastPayTime ? amountOf(part) : 0,
    lastPayBank: lastPayTime && 'WECHAT',
    sendTimes: hoursToShip(merchant),
    bankRefundTime: refund?.at,
    refundAmount: refund?.goodsAmt,
    refundFreightAmt: refund?.freightAmt || undefined,
    koruUserRegister: { name: buyer.name, nickname: buyer.nickname },
  }
}

/**
 * The amounts here are sums over all merchants; the parts below carry their own, under the order's
 * number with -1, -2 and so on.
 */
export const shopOrderRecord = (order: PlacedOrder): ShopOrder => ({
  ...saleRecord(order, order.item.parts),
  orderStatus: orderStatusOf(order),
  goodsNumberTotal: totalsOf(order.item.parts).pieces,
  shopOrderInfoMerchList: deliveriesOf(order).map(partRecord),
})
