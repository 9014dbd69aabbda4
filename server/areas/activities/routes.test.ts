/*
 * Signs people up, cancels and reads the results back through one test server with the sample
 * data. The tests share its state, so a buyer who must have no earlier sign-up comes from
 * `someone`, while `mother` brings the samples that a test starts from.
 */
import { afterEach, expect, test, vi } from 'vitest'
import type { ActivityDetail, ActivitySignup } from '@/records/activities'
import { readAnswers } from '../../../src/pages_D/components/dynamicForm/fields'
import { testServer } from '../../testing'

const { get, post } = await testServer()
const base = '/activity/mobile'
const mother = { phone: '13800000002' }

let lastPhone = 13_911_000_000
/**
 * Counts up before use, so the first is 13911000001 and no two calls give the same person.
 */
const someone = () => ({ phone: String(++lastPhone) })
type Caller = ReturnType<typeof someone>

const create = (as: Caller, activityNo: string, more = {}) =>
  post<{ orderId: string } | null>(`${base}/activOrderInfo/create`, { activityNo, ...more }, as)
const signupsOf = async (as: Caller) =>
  (await post<ActivitySignup[]>(`${base}/activReserveSignupInfo/list`, { pageSize: 50 }, as)).data
const signupOf = async (as: Caller, activityNo: string) =>
  (await signupsOf(as)).find((each) => each.activityNo === activityNo)!
const taken = async (activityNo: string) =>
  (await get<ActivityDetail>(`${base}/activReserveInfo/detail/${activityNo}`)).data.salesNum

afterEach(() => void vi.useRealTimers())

// Each row puts one value into the mother's valid answers. The last row writes back what was
// there, which shows that the rest of the form is accepted and that the other refusals come from
// the changed value. 启蒙班 is a real class, but not for the U12 of the sample; the kit stops one
// step short of a size.
test.each<[string, string, string, string]>([
  ['A3002', 'camper', '', '请输入学员姓名'],
  ['A3002', 'camper', '名'.repeat(21), '学员姓名无效，请重新填写'],
  ['A3002', 'height', '99', '请输入正确格式的身高(cm)'],
  ['A3002', 'class', '启蒙班', '班级无效，请重新填写'],
  ['A3002', 'kit', '成人-男款', '训练服无效，请重新填写'],
  ['A3002', 'goals', '运球,扣篮', '想提高的技术无效，请重新填写'],
  ['A3002', 'portrait', 'javascript:1', '学员证件照无效，请重新填写'],
  ['A3006', 'spec_reserveDate', '2999-01-01 09:00-10:00', '上课时间无效，请重新填写'],
  ['A3002', 'camper', '林一诺', '下单成功'],
])('%s with %s = %j: %s', async (activityNo, key, value, msg) => {
  const answers = readAnswers((await signupOf(mother, activityNo)).signupAllFormInfo)
  answers.find(({ compKey }) => compKey === key)!.value = value
  // A new person each time, so an earlier sign-up cannot be the reason for a refusal.
  expect((await create(someone(), activityNo, { signupAllFormInfo: JSON.stringify(answers) })).msg).toBe(msg)
})

// No answers are sent. A3001 is open and so gets as far as the form; the others are turned away
// before it is read.
test.each([
  ['A3001', '报名信息不完整，请重新填写'],
  ['A3004', '报名未开始'],
  ['A3005', '报名已结束'],
  ['A3008', '当前活动报名人数已满'],
  ['A3012', '报名已结束'],
])('%s takes no sign-up: %s', async (activityNo, msg) => {
  expect((await create(someone(), activityNo)).msg).toBe(msg)
})

test('an unpaid order holds one place, is its buyer’s alone, and frees the place when it is cancelled', async () => {
  const buyer = someone()
  const before = await taken('A3003')
  const { orderId } = (await create(buyer, 'A3003')).data!
  // The second try is refused with 701 and must not take another place, as the next line checks.
  expect((await create(buyer, 'A3003')).code).toBe(701)
  expect(await taken('A3003')).toBe(before + 1)

  const { signNo } = await signupOf(buyer, 'A3003')
  const cancel = `activOrderInfo/cancelOrder/${orderId}`
  // For anyone else the order and the sign-up do not exist, and the stranger's attempt to cancel
  // must leave the order for its buyer to cancel below.
  for (const path of [`activOrderInfo/detail/${orderId}`, cancel, `activReserveSignupInfo/detail/${signNo}`]) {
    expect((await get(`${base}/${path}`, {}, mother)).msg).toMatch('不存在')
  }
  await get(`${base}/${cancel}`, {}, buyer)
  expect(await taken('A3003')).toBe(before)
})

test('a coupon that covers the price leaves nothing to pay', async () => {
  const coupons = await post<{ couponDistriNo: string }[]>(
    '/koru/mobile/koruCouponDistriList/getCoupons',
    { bussType: '8' },
    mother,
  )
  // The coupon takes off 15 and nothing remains, so the reply has no order to pay and the sign-up
  // counts at once. The mother's older, refunded sign-up for A3009 does not get in the way.
  expect(await create(mother, 'A3009', { couponDistriNo: coupons.data[0]!.couponDistriNo })).toMatchObject({
    code: 200,
    data: null,
  })
  expect(await signupOf(mother, 'A3009')).toMatchObject({ status: '1', activOrderInfo: { discountAmt: 15, payAmt: 0 } })
})

test('a paid sign-up is cancelled once, and ends when the money is back; not after its deadline', async () => {
  const cancel = async (activityNo: string) =>
    (await get(`${base}/activOrderInfo/cancelSignUp/${(await signupOf(mother, activityNo)).signNo}`, {}, mother)).code
  // The calls run one after another: the first cancels, the second finds the refund under way, and
  // the third comes after the deadline.
  expect([await cancel('A3002'), await cancel('A3002'), await cancel('A3005')]).toEqual([200, 400, 400])
  expect(await signupOf(mother, 'A3002')).toMatchObject({ status: '1', activOrderInfo: { refundStatus: '3' } })
  // Moves the clock past the refund. Just `Date` is faked, so the timers that requests may rely on
  // keep running.
  vi.useFakeTimers({ toFake: ['Date'], now: Date.now() + 61_000 })
  expect(await signupOf(mother, 'A3002')).toMatchObject({ status: '2', activOrderInfo: { refundStatus: '1' } })
})
