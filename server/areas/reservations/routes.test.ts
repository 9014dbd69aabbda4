/*
 * Posts sign-ups with a field or the reservation changed and compares the message of each answer,
 * then reads one stored sign-up as two users. The cases share one server, so the accepted sign-up
 * stays in its data for those after it.
 */
import { expect, test } from 'vitest'
import { testServer } from '../../testing'

const { get, post } = await testServer()
const base = '/koru/mobile/koruReservationStream'
const player = { custName: '高远', countryCode: '156', idCard: '110105200901010015', sex: '0' }

test.each<[string, object, string]>([
  ['7001', { idCard: '' }, '身份证号不能为空'],
  ['7001', { countryCode: '702', idCard: '' }, '证件号不能为空'],
  ['7001', { countryCode: '702' }, '出生日期不能为空'],
  ['7001', { countryCode: '702', birthday: '2009/01/01' }, '报名信息有误，请重新填写'],
  ['7001', { idCard: '110105200903110011' }, '该球员已报名，请勿重复报名'],
  // This one's first sign-up didn't pass the review.
  ['7001', { idCard: '110105200903100011' }, '提交成功'],
  ['7003', {}, '当前活动报名人数已满'],
  ['7004', {}, '报名未开始'],
  ['7005', {}, '报名已结束'],
])('a sign-up for %s with %j: %s', async (reId, changes, msg) => {
  expect((await post(`${base}/reSignUp`, { ...player, ...changes, reId }, { phone: '13800000003' })).msg).toBe(msg)
})

// For another user the lookup finds nothing, so the answer is the same refusal as for an unknown
// number.
test('a sign-up is shown only to the one who made it', async () => {
  const read = async (phone: string) => (await get(`${base}/getDetail/RS60001`, {}, { phone })).code
  expect([await read('13800000003'), await read('13800000002')]).toEqual([200, 400])
})
