import type { DeliveryAddress } from '@/records/addresses'
import type { RefundStatus } from '@/records/orders'
import type { Receiver, ShipmentForm } from '@/records/shopOrders'
import { businesses } from '../../src/common/lib/businesses'
import { calc } from '../../src/common/lib/numbers'
import { unitPrice } from '../../src/components/shop/rules'
import { refuse } from '../core/envelope'
import { latestFirst, sumOf } from '../core/lists'
import { receiverAt } from './addresses'
import { timeText } from './calendar'
import { usableCoupons, type Coupon } from './coupons'
import { checkStock, countSale, freightOf, giveBackStock, takeStock, type GoodsLine, type Merchant } from './goods'
import { orderBook, reprice, type Order } from './orders'
import type { Person } from './people'
import { isOrganisationStaff, worksFor } from './staff'

export interface OrderedLine extends GoodsLine {
  /** Of one piece, when it was ordered. */
  price: number
  /** Set when the buyer has written its review. */
  reviewed: boolean
}

export interface Parcel extends ShipmentForm {
  id: string
  sentAt: string
  /** Empty while it is on its way. */
  receivedAt: string
}

/** What one merchant delivers of an order. */
export interface Part {
  merchant: Merchant
  lines: OrderedLine[]
  remark: string
  goodsAmt: number
  freightAmt: number
  /** Its share of what the coupon takes off. */
  discountAmt: number
  parcels: Parcel[]
  refund?: { status: Exclude<RefundStatus, '0'>; goodsAmt: number; freightAmt: number; at: string }
}

export type PlacedOrder = Order<{ receiver: Receiver; parts: Part[] }>

/** A part with the order that it belongs to. */
export interface Delivery {
  orderNoMerch: string
  order: PlacedOrder
  part: Part
}

/** What a buyer asks for at the checkout. */
interface Wish {
  buyer: Person
  lines: readonly GoodsLine[]
  /** Without one there is no freight yet. */
  address?: DeliveryAddress
  couponDistriNo?: string | null
  /** By merchant number. */
  remarks?: Partial<Record<string, string>>
}

export const lineAmount = ({ price, quantity }: OrderedLine) => calc(price, quantity, '*')

const priceOf = (parts: readonly Part[]) => sumOf(parts, (part) => calc(part.goodsAmt, part.freightAmt, '+'))

export const amountOf = (part: Part) => calc(priceOf([part]), part.discountAmt, '-')

export const linesOf = ({ item }: PlacedOrder) => item.parts.flatMap(({ lines }) => lines)

const purchaseOf = ({ goods }: GoodsLine) => ({
  bussType: businesses.shop,
  subBussType: goods.category,
  goodsId: goods.goodsId,
})

/** The coupons that are good for any of these lines, the largest first. */
export const couponsFor = (buyer: Person, lines: readonly GoodsLine[]): Coupon[] =>
  [...new Set(lines.flatMap((line) => usableCoupons(buyer, purchaseOf(line))))].sort(
    (one, other) => other.discountAmt - one.discountAmt,
  )

/** A coupon comes off the goods that it is good for, never off freight, and is shared by their worth. */
function shareCoupon(buyer: Person, parts: Part[], couponDistriNo: string) {
  const lines = parts.flatMap((part) => part.lines)
  const coupon =
    couponsFor(buyer, lines).find((each) => each.couponDistriNo === couponDistriNo) ?? refuse('优惠券不可用')
  const covered = lines.filter((line) => couponsFor(buyer, [line]).includes(coupon))
  let worth = sumOf(covered, lineAmount)
  let left = Math.min(coupon.discountAmt, worth)
  for (const part of parts) {
    const own = sumOf(part.lines, (line) => (covered.includes(line) ? lineAmount(line) : 0))
    part.discountAmt = own && Math.round((left * own * 100) / worth) / 100
    left = calc(left, part.discountAmt, '-')
    worth = calc(worth, own, '-')
  }
  return { ...purchaseOf(covered[0]!), couponDistriNo }
}

/** What a wish would cost, merchant by merchant. It refuses what can't be had, and changes nothing. */
export function quote({ buyer, lines, address, couponDistriNo, remarks }: Wish) {
  if (!lines.length) refuse('请选择商品')
  checkStock(lines)
  const ordered = lines.map((line) => ({ ...line, price: unitPrice(line.spec), reviewed: false }))
  const parts = [...new Set(lines.map(({ goods }) => goods.merchant))].map((merchant): Part => {
    const own = ordered.filter(({ goods }) => goods.merchant === merchant)
    const goodsAmt = sumOf(own, lineAmount)
    return {
      merchant,
      goodsAmt,
      lines: own,
      discountAmt: 0,
      parcels: [],
      remark: remarks?.[merchant.merchNo] ?? '',
      freightAmt: freightOf(merchant, goodsAmt, address?.provinceName),
    }
  })
  const coupon = couponDistriNo ? shareCoupon(buyer, parts, couponDistriNo) : undefined
  return { parts, coupon, ...totalsOf(parts) }
}

export const totalsOf = (parts: readonly Part[]) => ({
  pieces: sumOf(parts, ({ lines }) => sumOf(lines, ({ quantity }) => quantity)),
  goodsAmt: sumOf(parts, ({ goodsAmt }) => goodsAmt),
  freightAmt: sumOf(parts, ({ freightAmt }) => freightAmt),
  discountAmt: sumOf(parts, ({ discountAmt }) => discountAmt),
  payAmt: sumOf(parts, amountOf),
})

const book = orderBook<PlacedOrder['item']>({
  family: 'shop',
  window: 'shopInvalidSeconds',
  describe: () => ({}),
  paid: (order) => countSale(linesOf(order)),
  ended: (order) => giveBackStock(linesOf(order)),
  refunded(order) {
    giveBackStock(linesOf(order))
    for (const part of order.item.parts) {
      const goodsAmt = calc(part.goodsAmt, part.discountAmt, '-')
      part.refund = { status: '1', goodsAmt, freightAmt: part.freightAmt, at: timeText() }
    }
  },
})

/** Makes the order, which holds its stock and coupon until it is paid or ends. `past` makes it a sample. */
export function placeOrder(wish: Wish & { address: DeliveryAddress }, past?: Parameters<typeof book.sample>[1]) {
  const { parts, coupon, discountAmt } = quote(wish)
  takeStock(wish.lines)
  const sale = {
    buyer: wish.buyer,
    coupon,
    merchNo: '',
    price: priceOf(parts),
    discountable: discountAmt,
    item: { parts, receiver: receiverAt(wish.address) },
    title: wish.lines.map(({ goods }) => goods.goodsShortName).join('、'),
  }
  return past ? book.sample(sale, past) : book.place(sale)
}

/** Sends an unpaid order to another address, at that address's freight. */
export function changeAddress(order: PlacedOrder, address: DeliveryAddress) {
  if (order.state !== 'unpaid') refuse(order.state === 'ended' ? '订单已关闭' : '订单已支付，不能修改收货地址')
  const { item } = order
  item.receiver = receiverAt(address)
  for (const part of item.parts) part.freightAmt = freightOf(part.merchant, part.goodsAmt, address.provinceName)
  reprice(order, priceOf(item.parts))
}

/** Someone's orders, the newest first. */
export const shopOrdersOf = (buyer: Person): PlacedOrder[] =>
  book.all.filter((order) => order.buyer === buyer).sort(latestFirst('addTime'))

export const ownShopOrder = (buyer: Person, orderNo: unknown): PlacedOrder =>
  book.all.find((order) => order.orderId === orderNo && order.buyer === buyer) ?? refuse('订单不存在')

export const deliveriesOf = (order: PlacedOrder): Delivery[] =>
  order.item.parts.map((part, at) => ({ orderNoMerch: `${order.orderId}-${at + 1}`, order, part }))

/** The parts of all orders that have been paid, the newest first. */
export const deliveries = (): Delivery[] =>
  book.all
    .filter(({ lastPayTime }) => lastPayTime)
    .sort(latestFirst('addTime'))
    .flatMap(deliveriesOf)

/** A paid part of the buyer's own. */
export const ownDelivery = (buyer: Person, orderNoMerch: unknown): Delivery =>
  deliveries().find((each) => each.orderNoMerch === orderNoMerch && each.order.buyer === buyer) ?? refuse('订单不存在')

/** A site's staff sell for their site, the organisation's for its own shop. Being a site's member is not enough. */
export const sellsFor = (person: Person, merchant: Merchant) =>
  isOrganisationStaff(person) ? merchant.proprietary : worksFor(person, merchant.merchNo)

/** A paid part, for its buyer or its merchant. An order's number stands for the first that they may see. */
export const shownDelivery = (person: Person, number: unknown): Delivery =>
  deliveries().find(
    ({ orderNoMerch, order, part }) =>
      (orderNoMerch === number || order.orderId === number) &&
      (order.buyer === person || sellsFor(person, part.merchant)),
  ) ?? refuse('订单不存在')

export const isReceived = ({ parcels }: Part) => parcels.length > 0 && parcels.every(({ receivedAt }) => receivedAt)

/** The lines that the buyer may review now. */
export const awaitingReview = (part: Part): OrderedLine[] =>
  isReceived(part) && part.refund?.status !== '1' ? part.lines.filter(({ reviewed }) => !reviewed) : []
