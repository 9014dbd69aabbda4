/*
 * Tests signing up for tests and trainings through the routes: the refusals, how orders hold and
 * free places, referrers, free trainings and prices. The helpers build a body that is right by
 * default, and a case changes the field it is about. World data is shared between the tests, so
 * events, participants and cancelled orders are chosen so that one test does not block the next.
 */
import { expect, test } from 'vitest'
import type { Order } from '@/records/orders'
import type { GoodsDetail, SignupBody } from '@/records/tests'
import { testServer } from '../../testing'
import { takersOf } from '../../world/signups'
import { goodsOf } from '../../world/tests'

const { get, post } = await testServer()
const parent = { phone: '13800000002' }
const coach = { phone: '13800000003' }

const create = (body: object, as = parent) => post<{ orderId: string }>('/koru/mobile/koruOrderInfo/create', body, as)

/**
 * Ids follow one pattern: `forTest('5007', '8')` asks for goods G5007, level A5007-8 and slot
 * A5007-8-01. `more` is spread last and so wins over the defaults.
 */
const forTest = (id: string, level: string, more: Partial<SignupBody> = {}) => ({
  goodsId: `G${id}`,
  attrId: `A${id}-${level}`,
  attrTimeId: `A${id}-${level}-01`,
  userId: 'P800021',
  clothingSize: '150',
  ...more,
})
/**
 * A training goes by level without a slot, and its photo comes with the body; a test's photo is
 * taken from the player's stored data.
 */
const forTraining = (id: string, level: string, more: Partial<SignupBody> = {}) =>
  forTest(id, level, { attrTimeId: '', userId: 'U800003', clothingSize: 'L', idPhotoUrl: '/files/a.jpg', ...more })

// The rows follow the order of the checks loosely; a body must pass the earlier checks to reach
// its own message. The slot A5007-9-01 belongs to level 9, so it is no choice under level 8.
test.each([
  ['报名未开始', forTest('5001', '1'), parent],
  ['报名已结束', forTest('5005', '1'), parent],
  ['请选择级别', forTest('5007', '1'), parent],
  ['球员不存在', forTest('5007', '8', { userId: 'P800112' }), parent],
  ['林一诺已报名，请勿重复报名', forTest('5002', '8'), parent],
  ['该活动存在未完成的订单', forTest('5002', '8', { userId: 'P800022' }), parent],
  ['暂未完善成员信息', forTest('5007', '8', { userId: 'P800111' }), { phone: '13800000011' }],
  ['请选择时段', forTest('5007', '8', { attrTimeId: 'A5007-9-01' }), parent],
  ['当前时段无可用报名名额', forTest('5007', '7', { attrTimeId: 'A5007-7-00' }), parent],
  ['请选择衣服尺码', forTest('5007', '8', { clothingSize: '' }), parent],
  ['当前级别无可用报名名额', forTraining('5202', '23'), coach],
  ['请上传证件照', forTraining('5202', '22', { idPhotoUrl: '' }), coach],
  ['请上传签名照', forTraining('5204', '31'), coach],
])('the check and the order both say %s', async (msg, body, as) => {
  // The check stores nothing, so the order after it meets the same state and must say the same.
  expect((await post('/koru/mobile/koruSignupInfo/checkSignup', body, as)).msg).toBe(msg)
  expect((await create(body, as)).msg).toBe(msg)
})

test('an order holds its place until it is cancelled; one that is refused for its coupon takes none', async () => {
  // Reads the count through the public detail route, so it shows what a visitor would see.
  const taken = async () => (await get<GoodsDetail>('/koru/mobile/koruGoodsInfo/detail/5009')).data.saleNum
  const before = await taken()
  // The body is sound but for its coupon, which is refused after the other checks; the count below
  // proves that it took no place.
  expect((await create(forTest('5009', '2', { couponDistriNo: 'CP0' }))).msg).toBe('优惠券不可用')
  const { orderId } = (await create(forTest('5009', '2'))).data
  // The player is the same and only the level differs: an unpaid order blocks the whole event,
  // with a code of its own.
  expect((await create(forTest('5009', '3'))).code).toBe(701)
  expect(await taken()).toBe(before + 1)
  await get(`/koru/mobile/koruOrderInfo/cancel/${orderId}`, {}, parent)
  expect(await taken()).toBe(before)
  // This order stays open, so P800021 remains blocked for the event; the next test signs up
  // P800022.
  expect((await create(forTest('5009', '3'))).code).toBe(200)
})

test.each([
  ['800004', '孙晓雯'],
  ['800010', ''],
])('an order names the account %s as its referrer only if that may recommend', async (referrerUserId, name) => {
  const { orderId } = (await create(forTest('5009', '4', { userId: 'P800022', referrerUserId }))).data
  const order = await get<Order>(`/koru/mobile/koruOrderInfo/detail/${orderId}`, {}, parent)
  // Cancels before the expectation, so the second row can sign up the same player again even if
  // the first one fails.
  await get(`/koru/mobile/koruOrderInfo/cancel/${orderId}`, {}, parent)
  // An account that may not recommend does not stop the order; it is left out and the name is
  // empty.
  expect(order.data.signupInfo?.referrerUserName).toBe(name)
})

test("a free training holds at once, at its own site and not its participant's", async () => {
  // The body names the participant's site M1001, while the order must carry M1002, where the
  // training is held.
  const { orderId } = (await create(forTraining('5204', '31', { signPhoto: '/files/b.jpg', merchNo: 'M1001' }), coach))
    .data
  const order = await get<Order>(`/koru/mobile/koruOrderInfo/detail/${orderId}`, {}, coach)
  expect(order.data).toMatchObject({ payStatus: '2', merchNo: 'M1002', signupInfo: { clothingSize: 'L' } })
})

test('the last place goes to the first who asks, at the price of the level', async () => {
  // The prices of 1 are false on purpose; the order must ignore them and charge 120.
  const inMorning = (userId: string) => ({
    ...forTest('5021', '1', { attrTimeId: 'A5021-1-00', userId }),
    presentPrice: 1,
    orderAmt: 1,
    canpayAmt: 1,
  })
  const morning = goodsOf('5021')!.options[0]!.slots[0]!
  // Leaves exactly one place whatever is taken already: with 3 takers the stock becomes 4. This
  // changes the live slot that the server reads.
  morning.stock = takersOf(morning).length + 1
  // Both requests are under way together; the second must see the place taken by the first.
  const [first, second] = await Promise.all([create(inMorning('P800021')), create(inMorning('P800022'))])
  expect([first.code, second.msg]).toEqual([200, '当前时段无可用报名名额'])
  const order = await get<Order>(`/koru/mobile/koruOrderInfo/detail/${first.data.orderId}`, {}, parent)
  expect(order.data.canpayAmt).toBe(120)
})
