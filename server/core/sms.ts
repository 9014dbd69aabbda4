import { randomInt } from 'node:crypto'
import { refuse } from './envelope'
import { terminal } from './terminal'
import { fullNumber } from '../world/people'

const lifetime = 5 * 60_000
const tries = 5
const pause = 60_000
const hour = 60 * 60_000
const codesPerHour = 5

const codes = new Map<string, { code: string; until: number; triesLeft: number }>()
/** When a number got the codes that it hasn't used. Each brings new tries, so they are limited too. */
const unused = new Map<string, number[]>()

/** Bodies come from outside, and may hold anything in a number's place. */
const numberOf = (phone: unknown) => (typeof phone === 'string' ? fullNumber(phone) : refuse('请输入正确的手机号'))

function countSending(number: string) {
  const now = Date.now()
  const recent = (unused.get(number) ?? []).filter((time) => now - time < hour)
  if (recent.length >= codesPerHour) refuse('获取验证码次数过多，请一小时后再试')
  const wait = (recent.at(-1) ?? 0) + pause - now
  if (wait > 0) refuse(`验证码已发送，请${Math.ceil(wait / 1000)}秒后再试`)
  unused.set(number, [...recent, now])
}

/** By login: the number that its account is to get. The app asks for a code to it without its calling code. */
const next = new Map<string, string>()
export const expectNumber = (token: string, phone: string) => void next.set(token, fullNumber(phone))

/** Sends a code to a number: here it is printed, and shown on the developer page. */
export function sendCode(phone: string, token = '') {
  const expected = next.get(token)
  const number = phone && expected?.endsWith(phone) ? expected : numberOf(phone)
  const wellFormed = number.startsWith('+86') ? /^\+861[3-9]\d{9}$/ : /^\+\d{6,18}$/
  if (!wellFormed.test(number)) refuse('请输入正确的手机号')
  countSending(number)
  const code = String(randomInt(1_000_000)).padStart(6, '0')
  codes.set(number, { code, until: Date.now() + lifetime, triesLeft: tries })
  terminal.note(`短信验证码 ${number}：${code}`)
}

/** Takes the code of a number. It serves once; a wrong or late one is refused. */
export function takeCode(phone: string, code: string | undefined) {
  const number = numberOf(phone)
  const sent = codes.get(number)
  if (!sent || sent.until < Date.now()) refuse('验证码已失效，请重新获取')
  if (sent.code !== code) {
    if (--sent.triesLeft === 0) codes.delete(number)
    refuse('验证码错误')
  }
  codes.delete(number)
  unused.delete(number)
}

/** For the developer page and tests. */
export const codeOf = (phone: string) => codes.get(fullNumber(phone))?.code
export const sentCodes = () => [...codes].map(([phone, { code }]) => ({ phone, code })).reverse()
