/*
 * Takes one member through a change of phone number, from the proof of the old one to the logins
 * afterwards. It is a single test because each step builds on the state left by the one before,
 * and the refused attempts stand where just one condition is still unmet. Codes are read straight
 * from the server with `codeOf`.
 */
import { afterEach, expect, test, vi } from 'vitest'
import type { UserRecord } from '@/records/account'
import { codeOf } from '../../core/sms'
import { testServer } from '../../testing'

const { get, post } = await testServer()

// The test moves the clock forward, and this gives the real time back.
afterEach(() => void vi.useRealTimers())

const OLD = '13912340001'
const NEW = '+85291234567'
const TAKEN = '13800000002'
const sendSms = (phoneNumbers: string) => post('/koru/mobile/userLogin/sendSms', { phoneNumbers })

/**
 * What it returns can be passed as the login of later calls.
 */
async function signIn(phone: string) {
  await sendSms(phone)
  const login = { loginStyle: '1', loginName: phone, verifyCode: codeOf(phone) }
  return { token: (await post<string>('/koru/mobile/userLogin/login', login)).data }
}

test('a number changes once its owner has proved the old and the new one', async () => {
  const owner = await signIn(OLD)
  const whoIs = async (login: { token: string }) =>
    (await get<UserRecord>('/koru/mobile/userLogin/getUserInfo', {}, login)).data
  const step = async (name: string, body: object) =>
    (await post(`/koru/mobile/koruUserMember/${name}`, body, owner)).code
  // Reads the code at the moment of the call, so it sends the latest one for that number.
  const change = (newMobileNo: string) => step('updateMember', { newMobileNo, verifyCode: codeOf(newMobileNo) })
  const { registerUserId } = await whoIs(owner)
  const card = { cardModelNo: 'CM101', userPhone: OLD, userName: '王小虎', chargeNum: '1' }
  // A card under the old number, issued before the change, to see later whether it moves along.
  await post('/et/mobile/etCardInfo/save', card, { phone: '13800000004' })

  await sendSms(NEW)
  // The code for the new number is right, but the old number hasn't been proved yet.
  expect(await change(NEW)).not.toBe(200)
  const { openid } = await whoIs(owner)
  const renew = () => post<string>('/koru/mobile/userLogin/login', { loginStyle: '2', openid })
  // The openid alone opens no login before the number has changed.
  expect((await renew()).code).not.toBe(200)
  await sendSms(OLD)
  expect(await step('verificationCode', { mobileNo: TAKEN, verifyCode: 'wrong' })).not.toBe(200)
  expect(await step('verificationCode', { mobileNo: OLD, verifyCode: codeOf(OLD) })).toBe(200)

  await sendSms(TAKEN)
  // Even with its right code, a number that belongs to another account is refused.
  expect(await change(TAKEN)).not.toBe(200)
  expect(await step('updateMember', { newMobileNo: NEW, verifyCode: 'wrong' })).not.toBe(200)
  // The code that came before the old number was proved has served.
  vi.setSystemTime(Date.now() + 60_000)
  // A minute has passed, well within the ten that the proof lasts. This call names the full number
  // for the login, and the next asks for the code with the local digits only, `91234567`. The code
  // is still found under the full number.
  expect(await step('checkPhoneNumber', { newMobileNo: NEW })).toBe(200)
  await post('/koru/mobile/userLogin/sendSms', { phoneNumbers: NEW.slice(4) }, owner)
  expect(await change(NEW)).toBe(200)
  // The phone asks again when it hasn't heard the answer.
  expect(await change(NEW)).toBe(200)
  // The same account answers under the new number, so the change didn't create a second one.
  expect(await whoIs(await signIn(NEW))).toMatchObject({ registerUserId, phoneNumber: NEW })
  expect((await post('/et/mobile/etCardInfo/list', {}, owner)).data).toMatchObject([{ userPhone: NEW }])
  // The first change used up the proof, so another number needs a new one.
  expect(await change('13912340009')).not.toBe(200)

  // The openid opens one login without another, now that the number has changed.
  expect(await whoIs({ token: (await renew()).data })).toMatchObject({ registerUserId })
  expect((await renew()).code).not.toBe(200)
})
