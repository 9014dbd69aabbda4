/*
 * Drives the cart, address and order routes through a test server and checks what a buyer may and
 * may not do. The tests share one world, so each takes its buyers from newBuyer, which gives every
 * one a phone number of their own. The form it prepares makes a valid order, and a test overrides
 * just the fields it is about.
 */
import { expect, test } from 'vitest'
import type { Cart } from '@/records/cart'
import type { Calculation } from '@/records/checkout'
import type { ShopOrder } from '@/records/shopOrders'
import { testServer } from '../../testing'
import { sampleAddress } from '../../world/addresses'
import { giveCoupon } from '../../world/coupons'
import { personFor } from '../../world/people'

const { get, post } = await testServer()
const ORDERS = '/shop/mobile/shopOrderInfo'
const wanted = { goodsId: 'SG1003', attrId: 'SG1003-1', goodsNumber: 1 }
const ball = { ...wanted, category: 'GC03', merchNo: 'M0001', price: 69.9, payAmt: 69.9 }

let buyers = 0
function newBuyer() {
  // The counter is raised before it is added, so the first buyer has 13966000001 and no two buyers
  // share a number, a cart or an order.
  const as = { phone: String(13_966_000_000 + ++buyers) }
  const person = personFor(as.phone)
  const receiveId = sampleAddress(person).id
  // The amount is the ball at 69.9 plus 6 of freight. It has to equal what the server works out,
  // so a change to the price or the freight rule breaks every test that creates an order.
  const form = { receiveId, orderInfo: JSON.stringify([ball]), payAmount: 75.9 }
  return { as, person, receiveId, create: (more = {}) => post<ShopOrder>(`${ORDERS}/create`, { ...form, ...more }, as) }
}

// Each case spoils one thing in a valid order and names part of the message expected. The coupon
// case also lowers the amount to 60.9, as if 15 had come off, so that the form agrees with itself
// and the coupon is what gets refused.
test.each([
  ['an amount that is not the price', { payAmount: 0.01 }, '订单金额已变化'],
  ['a negative quantity', { orderInfo: JSON.stringify([{ ...ball, goodsNumber: -1 }]) }, '请选择购买数量'],
  ['no lines', { orderInfo: 'null' }, '请选择商品'],
  ["another's address", { receiveId: '2' }, '收货地址不存在'],
  ["another's coupon", { couponDistriNo: 'CP20004', payAmount: 60.9 }, '优惠券不可用'],
])('an order with %s is refused', async (_case, more, msg) => {
  expect((await newBuyer().create(more)).msg).toContain(msg)
})

test('a cart line grows by adding, is bought once, and only its owner changes it', async () => {
  const { as, create } = newBuyer()
  const stranger = newBuyer().as
  const cart = async () => (await post<Cart>('/shop/mobile/shopCart/list', {}, as)).data
  // The saves run one after the other on the same goods and spec, so 1 and then 2 must end as a
  // single line of 3.
  for (const attrNum of [1, 2]) await post('/shop/mobile/shopCart/save', { ...ball, attrNum }, as)
  const id = (await cart()).list?.[0]?.cartList?.[0]?.id
  // The replies to the stranger are not looked at. The proof is the cart read afterwards, which
  // still holds one line with 3 pieces, not 9 and not none.
  await post('/shop/mobile/shopCart/updateNum', { id, attrNum: 9 }, stranger)
  await post('/shop/mobile/shopCart/del', { ids: id }, stranger)
  expect(await cart()).toMatchObject({ count: 1, list: [{ cartList: [{ attrNum: 3 }] }] })

  // The elements of the array are awaited in order, so the first order is finished before the
  // second starts. The second then names a cart line that is gone and gets 400.
  expect([(await create({ cartIds: id })).code, (await create({ cartIds: id })).code]).toEqual([200, 400])
  expect((await cart()).count).toBe(0)
})

test('a coupon comes off the goods, never off the freight', async () => {
  const { as, person, receiveId } = newBuyer()
  const { couponDistriNo } = giveCoupon(person, { couponName: '大额券', bussType: '5', discountAmt: 100 })
  const { data } = await post<Calculation>(`${ORDERS}/calculate`, { orderInfo: [ball], receiveId, couponDistriNo }, as)
  // The coupon is worth 100 but the goods only 69.9, so the discount stops at 69.9 and the 6 of
  // freight is still to pay.
  expect(data).toMatchObject({ orderAmount: 69.9, discountAmt: 69.9, freightAmt: 6, payAmount: 6 })
})

test("nobody reads, pays or redirects another's order, nor touches their addresses", async () => {
  const owner = newBuyer()
  const { orderNo } = (await owner.create()).data
  const { as, receiveId } = newBuyer()
  const address = { id: owner.receiveId, name: '某人', phone: '1', areaCode: '110105', fullAddress: '某处' }
  const replies = await Promise.all([
    get(`${ORDERS}/getWaitPayOrderDetail/${orderNo}`, {}, as),
    post(`${ORDERS}/payment`, { orderNo }, as),
    post(`${ORDERS}/updateFreight`, { orderNo, receiveId }, as),
    get(`/shop/mobile/shopUserAddress/detail/${address.id}`, {}, as),
    post('/shop/mobile/shopUserAddress/editAddress', address, as),
    get(`/shop/mobile/shopUserAddress/delete/${address.id}`, {}, as),
  ])
  // Another's order or address is answered as one that does not exist, so the reply does not give
  // away that the number is taken.
  for (const { msg } of replies) expect(msg).toContain('不存在')
})

test('an address in no known place, which would have no freight, is refused', async () => {
  const address = { name: '某人', phone: '1', provinceCode: '650000', areaCode: '659999', fullAddress: '某处' }
  expect((await post('/shop/mobile/shopUserAddress/addAddress', address, newBuyer().as)).msg).toBe('请选择收货地址')
})
