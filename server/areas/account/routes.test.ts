/*
 * Drives the account routes through one test server: logins by SMS code, the life of a session,
 * and whose account a caller may see. Codes and sessions are also read or made directly through
 * the server's modules, so no real message is needed. State outlasts a test, so the SMS tests each
 * take phone numbers of their own.
 */
import { afterEach, expect, test, vi } from 'vitest'
import type { UserRecord } from '@/records/account'
import { endSessionsOf, openSession } from '../../core/sessions'
import { personFor } from '../../world/people'
import { codeOf } from '../../core/sms'
import { testServer } from '../../testing'

const { get, post } = await testServer()
afterEach(() => void vi.useRealTimers())

const sendSms = (phoneNumbers: unknown) => post('/koru/mobile/userLogin/sendSms', { phoneNumbers })
/**
 * Steps add up, since `Date.now()` already gives the moved time: later(1) and then later(10) is
 * eleven minutes on.
 */
const later = (minutes: number) => vi.setSystemTime(Date.now() + minutes * 60_000)
const smsLogin = (loginName: string, verifyCode?: string) =>
  post<string>('/koru/mobile/userLogin/login', { loginStyle: '1', loginName, verifyCode, openid: '' })
const userInfo = (token: string) => get<UserRecord>('/koru/mobile/userLogin/getUserInfo', {}, { token })

test('an unknown number gets an account at its first login, and the same one later', async () => {
  const ids = []
  // With or without +86 it is one person; the account keeps the bare number.
  for (const number of ['+8613912345678', '13912345678']) {
    await sendSms(number)
    const { data: token } = await smsLogin(number, codeOf(number))
    ids.push((await userInfo(token)).data)
  }
  expect(ids[0]).toMatchObject({ phoneNumber: '13912345678', isPerfect: '0' })
  expect(ids[1]?.registerUserId).toBe(ids[0]?.registerUserId)
})

test('an SMS code serves once, for its own number, for some minutes and a few tries', async () => {
  const phone = '+8613800000002'
  const other = '+8613800000003'
  await sendSms(phone)
  const code = codeOf(phone)
  // Neither the wrong number nor the empty code spends the code, which still works two lines on.
  expect((await smsLogin(other, code)).code).not.toBe(200)
  expect((await smsLogin(phone, '')).code).not.toBe(200)
  expect((await smsLogin(phone, code)).code).toBe(200)
  expect((await smsLogin(phone, code)).code).not.toBe(200)

  await sendSms(phone)
  // Five wrong tries use the code up, so even the right one fails afterwards.
  for (let n = 0; n < 5; n++) await smsLogin(phone, 'wrong')
  expect((await smsLogin(phone, codeOf(phone))).code).not.toBe(200)

  // Gets past the minute between two codes; the ten minutes below then outlast the new code.
  later(1)
  expect((await sendSms(phone)).code).toBe(200)
  later(10)
  expect((await smsLogin(phone, codeOf(phone))).code).not.toBe(200)
})

test('codes come a minute apart, five in an hour, and only to what is a number', async () => {
  const phone = '13912345600'
  for (let n = 0; n < 5; n++) {
    expect((await sendSms(phone)).code).toBe(200)
    // The prefix does not make it another number, so the wait applies.
    expect((await sendSms(`+86${phone}`)).code).toBe(400)
    later(1)
  }
  // The minute is over here, so this refusal comes from the limit of five in an hour.
  expect((await sendSms(phone)).code).toBe(400)
  later(60)
  expect((await sendSms(phone)).code).toBe(200)
  expect((await sendSms(13912345601)).code).toBe(400)
})

test('a visitor is asked to sign in, an ended login is told so, and neither hinders public calls', async () => {
  const person = personFor('13800000004')
  const token = openSession(person)
  endSessionsOf(person)
  // No token answers 401, while an ended or unknown one answers '100402'.
  expect((await userInfo('')).code).toBe(401)
  expect((await userInfo(token)).code).toBe('100402')
  expect((await userInfo('made up')).code).toBe('100402')
  expect((await post('/context/mobile/queryMerchCatalog', { catalogCategory: '2' }, { token })).code).toBe(200)
})

test("nobody gets another's community account", async () => {
  // The caller stays the same person, 800002; just the id asked for changes.
  const account = (registerUserId: string) =>
    post('/context/mobile/conEntUserAcc/getAccByRegisterUserId', { registerUserId }, { phone: '13800000002' })
  expect((await account('800002')).data).toMatchObject({ registerUserId: '800002' })
  expect((await account('800005')).data).toBeNull()
})
