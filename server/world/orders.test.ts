/*
 * Follows orders through payment, expiry and refund, using a small order book whose hooks note
 * each call in the ticket's `events`. Payments are reported over HTTP to the test server, while
 * orders, coupons and refund applications are handled by direct calls. The tests share one buyer
 * and the server's state, so each places its own orders and makes the coupons it needs.
 */
import { afterEach, expect, test, vi } from 'vitest'
import { doChores } from '../core/upkeep'
import { testServer } from '../testing'
import { decide, nextStep } from './applications'
import { fromNow } from './calendar'
import { giveCoupon, usableCoupons } from './coupons'
import { orderBook, ownOrder, refundOrder, startPayment, type Order } from './orders'
import { personFor } from './people'
import { applyForRefund, refundFields, refunds } from './refunds'

const { app } = await testServer()
// One test moves the clock, which would otherwise stay ahead for the tests after it.
afterEach(() => void vi.useRealTimers())

/** What has happened to it, and until when it can be given back. */
interface Ticket {
  events: string[]
  until: string
}

const book = orderBook<Ticket>({
  family: 'signup',
  window: 'invalidSeconds',
  describe: () => ({ category: '0' }),
  paid: ({ item }) => item.events.push('paid'),
  ended: ({ item }) => item.events.push('ended'),
  refunded: ({ item }) => item.events.push('refunded'),
  refundUntil: ({ item }) => item.until,
})

const buyer = personFor('13911110001')
const purchase = { bussType: '1', goodsId: 'G1', userId: 'P1' }
/**
 * Gives the coupon's number rather than the coupon, since a buyer names it by number.
 */
const coupon = (more = {}, owner = buyer) =>
  giveCoupon(owner, { couponName: '券', bussType: '1', discountAmt: 19.9, ...more }).couponDistriNo
const buy = (couponDistriNo = '', until = fromNow(1, '00:00:00')) =>
  book.place({
    buyer,
    item: { events: [], until },
    title: '票',
    merchNo: '',
    price: 120.1,
    coupon: { ...purchase, couponDistriNo },
  })

/**
 * The address holds the random key under which an unpaid order waits, so it has to be read before
 * the order is paid or ends.
 */
const noticeFor = (order: Order): string => JSON.parse(startPayment(order).payInfo).notifyUrl
const report = async (notice: string) => (await (await app.request(notice, { method: 'POST' })).json()).code

test('an order is paid once, at the price that the server works out', async () => {
  const order = buy(coupon())
  const notice = noticeFor(order)
  // The order's number is not its key, so knowing it doesn't get the order paid.
  expect(await report(`/gateway/pay/notify/${order.orderId}`)).toBe(400)
  // The first report removes the key, so the second finds no order and the `paid` hook runs just
  // once.
  expect([await report(notice), await report(notice)]).toEqual([200, 400])
  // 120.1 less the coupon's 19.9.
  expect(order).toMatchObject({ payAmt: 100.2, item: { events: ['paid'] } })
  expect(startPayment(order).status).toBe('1')
  expect(() => ownOrder(personFor('13911110002'), order.orderId)).toThrow('订单不存在')
})

test('a coupon larger than the price pays the order, and no more', () => {
  // The discount is cut to the price, min(120.1, 500) = 120.1. That leaves 0 to pay, so `place`
  // marks the order paid without any report.
  expect(buy(coupon({ discountAmt: 500 }))).toMatchObject({ state: 'paid', discountAmt: 120.1, payAmt: 0 })
})

// Each row spoils one condition of an otherwise good coupon. The last one is held by another order
// that is still unpaid.
test.each([
  ["someone else's", () => coupon({}, personFor('13911110002'))],
  ['of another business', () => coupon({ bussType: '8' })],
  ['for other goods', () => coupon({ goodsId: 'G2' })],
  ['for another player', () => coupon({ userId: 'P2' })],
  ['run out', () => coupon({ validEndTime: fromNow(-1, '23:59:59') })],
  ['in use', () => buy(coupon()).coupon!.couponDistriNo],
])('a coupon that is %s is refused', (_, make) => {
  // Made outside the `expect`, so that an error in making the coupon can't pass for the refusal.
  const number = make()
  expect(() => buy(number)).toThrow('优惠券不可用')
})

test('an order that runs out frees its place and its coupon, and can be paid no more', async () => {
  const order = buy(coupon())
  const notice = noticeFor(order)
  // Only `Date` is faked; real timers keep running for the request that is awaited below.
  vi.useFakeTimers({ toFake: ['Date'], now: Date.now() + 14 * 60_000 })
  doChores()
  expect(order.state).toBe('unpaid')
  // Now 15 minutes and 1 second after the start, past the time allowed for paying.
  vi.setSystemTime(Date.now() + 61_000)
  // No chores are run by hand here: the call itself first ends overdue orders, so the report comes
  // too late for its key.
  expect(await report(notice)).toBe(400)
  expect(order.item.events).toEqual(['ended'])
  // The buyer may hold coupons from other tests, so this looks for the very one that was freed.
  expect(usableCoupons(buyer, purchase)).toContain(order.coupon)
  expect(startPayment(order).status).toBe('2')
})

test('a refund is withdrawn, rejected and at last granted', async () => {
  const reason = { refundAuditInfo: '有事', refundAuditImg: '[]' }
  const director = personFor('13800000005')
  const order = buy()
  const late = buy('', fromNow(-1, '00:00:00'))
  expect(() => applyForRefund(order, reason)).toThrow('不能退款')
  // Both are paid, so that `late` is refused for its deadline alone and not for being unpaid.
  for (const each of [order, late]) await report(noticeFor(each))
  expect(() => applyForRefund(late, reason)).toThrow('截止')

  const status = () => refundFields(order).refundStatus
  const first = applyForRefund(order, reason)
  // The codes met here: "3" under review, "0" nothing pending after a withdrawal, "2" rejected,
  // "1" refunded.
  expect(status()).toBe('3')
  expect(() => applyForRefund(order, reason)).toThrow('正在审核')
  refunds.revoke(buyer, first.applyNo)
  expect(status()).toBe('0')
  decide(director, applyForRefund(order, reason), { auditStatus: '4', auditInfo: '已开赛' })
  expect(refundFields(order)).toMatchObject({ refundStatus: '2', koruRefundApplyList: [{ auditInfo: '已开赛' }] })
  // Neither a withdrawal nor a rejection bars another application; only one under review does.
  decide(director, applyForRefund(order, reason), { auditStatus: '2' })
  expect([status(), order.item.events]).toEqual(['1', ['paid', 'refunded']])
})

test('an application waits no longer once its order has been paid back by other means', async () => {
  const order = buy()
  await report(noticeFor(order))
  const application = applyForRefund(order, { refundAuditInfo: '有事', refundAuditImg: '[]' })
  // Pays back without a decision, and the callback set through `whenRefundedUnasked` is told of
  // it. The waiting application must then be closed, or the director could still decide on money
  // already returned.
  refundOrder(order)
  expect(nextStep(application)).toBeUndefined()
  expect(() => decide(personFor('13800000005'), application, { auditStatus: '2' })).toThrow('已处理')
  expect([refundFields(order).refundStatus, order.item.events]).toEqual(['1', ['paid', 'refunded']])
})
