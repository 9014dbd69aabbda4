/*
 * Checks shop orders from quote to payment: how a coupon is shared, how long stock and coupon are
 * held, and what a new address does to the price. The tests share one buyer, two addresses and the
 * live goods, so orders placed in one test still hold stock in the next. Counts are therefore
 * compared with a value read beforehand.
 */
import { afterEach, expect, test, vi } from 'vitest'
import { doChores } from '../core/upkeep'
import { keepAddress } from './addresses'
import { giveCoupon, type Coupon } from './coupons'
import { lineOf } from './goods'
import { startPayment, takePaymentNotice } from './orders'
import { personFor } from './people'
import { changeAddress, couponsFor, placeOrder, quote, type PlacedOrder } from './shop-orders'

// One test fakes the clock; the later ones need the real one back.
afterEach(() => void vi.useRealTimers())

const buyer = personFor('13922220001')
const address = keepAddress(buyer, { areaCode: '110105', fullAddress: '文化路1号' })
const farWest = keepAddress(buyer, { areaCode: '650102', fullAddress: '红山路2号' })

// ¥89 from the organisation, with ¥6 freight; ¥159 from a site, with ¥5.
const jersey = lineOf('SG1001', 'SG1001-1', 1)
const other = lineOf('SG1006', 'SG1006-1', 1)
const lines = [jersey, other]

const couponOf = (discountAmt: number, ties?: Partial<Coupon>) =>
  giveCoupon(buyer, { couponName: '商城券', bussType: '5', discountAmt, ...ties }).couponDistriNo

/**
 * The last piece of the notify URL is the key that `takePaymentNotice` expects.
 */
const paymentKey = (order: PlacedOrder): string => JSON.parse(startPayment(order).payInfo).notifyUrl.split('/').pop()

// Goods are worth 89 + 159 = 248 and freight is 11. A coupon of 10 gives the first part 10 * 89 /
// 248 = 3.59 and the second the remaining 6.41, so 249 is due. Larger coupons stop at the worth of
// the goods they cover.
test.each([
  ['is shared by what the parts are worth', 10, {}, [3.59, 6.41], 249],
  ['comes off the goods that it is tied to', 100, { goodsId: 'SG1001' }, [89, 0], 170],
  ['never pays for freight', 500, {}, [89, 159], 11],
])('a coupon %s', (_, worth, ties, shares, toPay) => {
  const wish = { buyer, lines, address, couponDistriNo: couponOf(worth, ties) }
  // A quote changes nothing, so the same wish can still be placed.
  expect(quote(wish).payAmt).toBe(toPay)
  const order = placeOrder(wish)
  expect(order.item.parts.map(({ discountAmt }) => discountAmt)).toEqual(shares)
  expect(order.canpayAmt).toBe(toPay)
})

test('an order holds the last piece and its coupon until its time runs out', () => {
  const last = [lineOf('SG1007', 'SG1007-2', 1)]
  const couponDistriNo = couponOf(5)
  const isFree = () => couponsFor(buyer, last).some((each) => each.couponDistriNo === couponDistriNo)
  placeOrder({ buyer, lines: last, address, couponDistriNo })
  expect(() => placeOrder({ buyer, lines: last, address })).toThrow('库存不足')
  expect(isFree()).toBe(false)

  vi.useFakeTimers({ now: Date.now() + 31 * 60_000 })
  // The order ends in this run, with the clock past its payment window; its `ended` hook gives the
  // stock back.
  doChores()
  expect(isFree()).toBe(true)
  expect(placeOrder({ buyer, lines: last, address }).state).toBe('unpaid')
})

test('a refused coupon takes no stock', () => {
  const sold = jersey.spec.saleNum
  const couponDistriNo = couponOf(5, { goodsId: 'SG1002' })
  // `placeOrder` quotes before it takes stock, so the refusal comes while `saleNum` is still
  // untouched.
  expect(() => placeOrder({ buyer, lines, address, couponDistriNo })).toThrow('优惠券不可用')
  expect(jersey.spec.saleNum).toBe(sold)
})

test('another address means its freight, and a payment begun before it no longer counts', () => {
  const order = placeOrder({ buyer, lines, address })
  const { buyers } = jersey.goods
  // This key must be made before the address changes, while the order still has its lower price.
  const cheaper = paymentKey(order)
  changeAddress(order, farWest)
  expect(() => takePaymentNotice(cheaper)).toThrow()

  takePaymentNotice(paymentKey(order))
  expect(order.payAmt).toBe(89 + 20 + 159 + 25)
  expect(jersey.goods.buyers).toBe(buyers + 1)
  expect(() => changeAddress(order, address)).toThrow('不能修改')
})
