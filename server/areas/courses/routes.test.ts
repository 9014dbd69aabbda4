/*
 * Follows a course purchase and the review of comments through the server. In the first test each
 * step builds on the one before, from coupon to order, refusal, cancellation and second order, so
 * their sequence matters. The table at the end relies on the sample comments, of which 9001 is
 * decided and 9026 still waits.
 */
import { expect, test } from 'vitest'
import type { CourseOrder } from '@/records/courses'
import { unconfirmedPaths } from '../../../src/config/unconfirmedPaths'
import { testServer } from '../../testing'

const { get, post } = await testServer()

test('a course is ordered once, at its own price less the coupon, and again after a cancellation', async () => {
  const as = { phone: '13800000003' }
  const [coupon] = (
    await post<{ couponDistriNo: string }[]>(
      '/koru/mobile/koruCouponDistriList/getCoupons',
      { bussType: '6', goodsId: 'K202', consumeAmt: 129 },
      as,
    )
  ).data
  // A false price of 1 is sent along on purpose: the amounts below show that the catalogue's price
  // counts.
  const order = (courseNo: string) =>
    post<CourseOrder>(unconfirmedPaths.createCourseOrder, { courseNo, ...coupon, presentPrice: 1 }, as)

  const { data: first } = await order('K202')
  // The coupon takes off 30: 129 − 30 = 99.
  expect(first).toMatchObject({ orderAmt: 129, canpayAmt: 99 })
  expect((await order('K202')).code).toBe(701)
  // K204 is among this buyer's paid sample orders.
  expect((await order('K204')).msg).toBe('您已购买该课程')

  await get(`/koru/mobile/koruOrderInfo/cancel/${first.orderId}`, {}, as)
  const cancelled = await post<CourseOrder[]>('/koru/mobile/classOrderInfo/list', { orderStatus: '0,1' }, as)
  expect(cancelled.data.map(({ orderId }) => orderId)).toEqual([first.orderId])
  // Paying 99 again shows that the cancellation also released the coupon.
  expect((await order('K202')).data.canpayAmt).toBe(99)
})

// The first two accounts fail on their role, before the comment is looked at; the last two may
// review, but break a rule of `decideComment`.
test.each([
  ['13800000002', { id: '9026', artificialStatus: '1' }, '您没有权限'],
  ['13800000004', { id: '9026', artificialStatus: '1' }, '您没有权限'],
  ['13800000005', { id: '9026', artificialStatus: '2', auditInfo: ' ' }, '请输入审核说明'],
  ['13800000005', { id: '9001', artificialStatus: '1' }, '该评论已确认，请勿重复操作'],
])('%s is refused the decision %o', async (phone, decision, msg) => {
  expect(await post('/koru/mobile/classComment/audit', decision, { phone })).toMatchObject({ msg })
})
