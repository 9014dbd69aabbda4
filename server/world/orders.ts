import { randomBytes } from 'node:crypto'
import type { ActivityOrder } from '@/records/activities'
import type { CourseOrder } from '@/records/courses'
import type {
  OrderState,
  OrderStatus,
  PaymentRequest,
  PayStatus,
  RefundState,
  Order as SignupOrder,
} from '@/records/orders'
import { ensureSettings } from '../../build/settings'
import { calc } from '../../src/common/lib/numbers'
import { pick } from '../../src/common/lib/pick'
import { refuse, told } from '../core/envelope'
import { needs } from '../core/forms'
import { latestFirst } from '../core/lists'
import { beforeEachCall } from '../core/upkeep'
import { hoursAgo, later, momentOf, timeText } from './calendar'
import { freeCoupon, takeCoupon, type Coupon, type Purchase } from './coupons'
import { timeLimit } from './params'
import type { Person } from './people'

const { VITE_WECHAT_APPID: appid } = ensureSettings()

/** What the ledger itself says in an order's record. */
type Shared = keyof OrderState | keyof RefundState | 'orderId' | 'orgCode'

/** What a subject adds to it, by the family whose calls read and pay the order. */
interface Descriptions {
  /** `koruOrderInfo` */
  signup: Omit<SignupOrder, Shared | 'goodsAttrOrders'> & Pick<CourseOrder, 'goodsAttrOrders'>
  /** `activOrderInfo` */
  activity: Omit<ActivityOrder, Exclude<Shared, 'refundStatus'>>
  /** Its records share nothing with the others': see `shop-records.ts`. */
  shop: object
}

type Family = keyof Descriptions
export type SignupDescription = Descriptions['signup']

export interface Order<Item = unknown> {
  orderId: string
  buyer: Person
  /** What was bought, as its subject keeps it. */
  item: Item
  title: string
  /** The site that sells; empty for the organisation. */
  merchNo: string
  /** "ended": cancelled, or not paid in time. */
  state: 'unpaid' | 'paid' | 'ended' | 'refunded'
  orderAmt: number
  discountAmt: number
  canpayAmt: number
  /** 0 until it is paid. */
  payAmt: number
  coupon?: Coupon
  addTime: string
  lastPayTime: string
  refundTime?: string
  rules: Rules<Item>
}

/** What a subject says of its orders. */
type Rules<Item> = Conduct<Item> & { [Name in Family]: Description<Item, Name> }[Family]

interface Description<Item, Name extends Family> {
  family: Name
  describe(order: Order<Item>): Descriptions[Name]
}

interface Conduct<Item> {
  /** The parameter that holds the time allowed for paying. */
  window: string
  paid?(order: Order<Item>): void
  ended?(order: Order<Item>): void
  refunded?(order: Order<Item>): void
  /** The last moment to apply for a refund; without one there is no refund. */
  refundUntil?(order: Order<Item>): string | undefined
}

interface Sale<Item> extends Pick<Order<Item>, 'buyer' | 'item' | 'title' | 'merchNo'> {
  /** From the subject's own records, never from the call. */
  price: number
  /** The coupon that the buyer named, if any, and what it has to be good for. */
  coupon?: Purchase & { couponDistriNo: string | null | undefined }
  /** The most that a coupon takes off, where that is less than the price. */
  discountable?: number
}

/** Of every subject, the latest placed first. */
export const orders: Order[] = []

/** By the key with which the payment service reports on them, which nobody else can guess. */
const unpaid = new Map<Order, string>()
/** Phones remember for a while which numbers they have paid, also when the server starts anew. */
let lastNumber = Date.now()

const awaitPayment = (order: Order) => unpaid.set(order, randomBytes(16).toString('hex'))

function markPaid(order: Order, at = timeText()) {
  unpaid.delete(order)
  Object.assign(order, { state: 'paid', payAmt: order.canpayAmt, lastPayTime: at } satisfies Partial<Order>)
  order.rules.paid?.(order)
}

/** Ends an order that isn't paid, and frees its place and its coupon. False when it was too late for that. */
export function endOrder(order: Order): boolean {
  if (!unpaid.delete(order)) return false
  order.state = 'ended'
  if (order.coupon) freeCoupon(order.coupon)
  order.rules.ended?.(order)
  return true
}

/** The answer to a buyer who cancels. An order that ran out a moment ago is gone as they wish. */
export const cancelOrder = (order: Order) =>
  endOrder(order) || order.state === 'ended' || told('订单已支付，无法取消', false)

/** Another price for an unpaid order. A payment that was begun at the old one no longer counts. */
export function reprice(order: Order, price: number) {
  Object.assign(order, { orderAmt: price, canpayAmt: calc(price, order.discountAmt, '-') } satisfies Partial<Order>)
  awaitPayment(order)
}

/** Gives the money back, as a granted application asks. */
export function payBack(order: Order, at = timeText()) {
  if (order.state !== 'paid') refuse('该订单不能退款')
  order.state = 'refunded'
  order.refundTime = at
  order.rules.refunded?.(order)
}

let onUnaskedRefund: ((order: Order) => void) | undefined
export const whenRefundedUnasked = (run: (order: Order) => void) => void (onUnaskedRefund = run)

/** Gives the money back without anyone's decision: a team has failed, a deposit is due. */
export function refundOrder(order: Order, at?: string) {
  payBack(order, at)
  onUnaskedRefund?.(order)
}

beforeEachCall(() => {
  for (const order of unpaid.keys()) {
    if (Date.now() - momentOf(order.addTime) >= timeLimit(order.rules.window)) endOrder(order)
  }
})

/** The orders of one subject. */
export function orderBook<Item>(rules: Rules<Item>) {
  const all: Order<Item>[] = []

  function open(
    { price, discountable = price, coupon: wanted, ...sale }: Sale<Item>,
    addTime: string,
    orderId = `KO${++lastNumber}`,
  ) {
    const coupon =
      wanted?.couponDistriNo && price > 0 ? takeCoupon(sale.buyer, wanted.couponDistriNo, wanted) : undefined
    const discountAmt = Math.min(discountable, coupon?.discountAmt ?? 0)
    const order: Order<Item> = {
      ...sale,
      orderId,
      coupon,
      discountAmt,
      addTime,
      rules,
      state: 'unpaid',
      orderAmt: price,
      canpayAmt: calc(price, discountAmt, '-'),
      payAmt: 0,
      lastPayTime: '',
    }
    all.unshift(order)
    orders.unshift(order)
    awaitPayment(order)
    return order
  }

  return {
    all,

    /** It refuses a coupon that can't be used, so call it before you keep the item. With nothing to pay it is paid. */
    place(sale: Sale<Item>): Order<Item> {
      const order = open(sale, timeText())
      if (!order.canpayAmt) markPaid(order)
      return order
    },

    /** An order of the past; an unpaid one is as old as the server, and so is its number. Refunds: `sampleRefund`. */
    sample(
      sale: Sale<Item>,
      { state = 'paid', at, orderId }: { state?: 'unpaid' | 'paid' | 'ended'; at?: string; orderId?: string } = {},
    ): Order<Item> {
      const order = state === 'unpaid' ? open(sale, timeText()) : open(sale, at ?? hoursAgo(48), orderId)
      if (state === 'paid') markPaid(order, later(order.addTime, 80_000))
      if (state === 'ended') endOrder(order)
      return order
    },
  }
}

/** Someone's orders, the newest first. */
export const ordersOf = (person: Person, family: Family): Order[] =>
  orders.filter(({ buyer, rules }) => buyer === person && rules.family === family).sort(latestFirst('addTime'))

export const ownOrder = (person: Person, orderId: unknown): Order =>
  orders.find((order) => order.orderId === orderId && order.buyer === person) ?? refuse('订单不存在')

export const orderStatusOf = ({ state }: Order): OrderStatus => (state === 'ended' ? '0' : '2')

export const payStatusOf = ({ lastPayTime }: Order): PayStatus => (lastPayTime ? '2' : '0')

/** The order as its pages read it. */
export function orderRecord(order: Order) {
  return {
    ...pick(order, 'orderId', 'merchNo', 'orderAmt', 'discountAmt', 'canpayAmt', 'payAmt', 'addTime', 'lastPayTime'),
    orgCode: order.buyer.orgCode,
    orderStatus: orderStatusOf(order),
    payStatus: payStatusOf(order),
    ...order.rules.describe(order),
  }
}

/** The number of the sign-up or team that an order is for; courses and goods have none. */
function signNoOf(order: Order) {
  const record: Partial<SignupDescription> = order.rules.describe(order) as SignupDescription
  return record.signupInfo?.signNo ?? (record.ththTeamSignupInfo ?? record.qxSignupInfo)?.teamSignNo
}

/** The answer to a payment request. Whatever amount the request names, the order's own is collected. */
export function startPayment(order: Order) {
  if (order.state === 'paid') return { status: '1', payInfo: '', msg: '订单已支付' }
  const key = unpaid.get(order)
  if (!key) return { status: '2', payInfo: '', msg: order.state === 'ended' ? '订单已关闭，请重新下单' : '订单已退款' }
  const payInfo = JSON.stringify({ amount: order.canpayAmt, notifyUrl: `/gateway/pay/notify/${key}` })
  return { status: '0', payInfo, msg: '' }
}

/** The same, for a request as the app sends it. */
export function requestPayment(order: Order, request: Partial<PaymentRequest>) {
  needs(request, {
    appid,
    lastPayBank: 'WECHAT',
    scene: '05',
    orgCode: order.buyer.orgCode,
    openid: order.buyer.registerUserId,
    payAmt: order.canpayAmt,
    signNo: signNoOf(order),
  })
  return startPayment(order)
}

/** The payment service reports that it has collected the money. */
export function takePaymentNotice(key: string) {
  const [order] = [...unpaid].find(([, each]) => each === key) ?? refuse('订单已支付或已关闭')
  markPaid(order)
}
