import { randomInt } from 'node:crypto'
import { refuse } from './envelope'
import { terminal } from './terminal'
import { fullNumber } from '../world/people'

const lifetime = 5 * 60_000
const tries = 5

const codes = new Map<string, { code: string; until: number; triesLeft: number }>()

/** Sends a code to a number: here it is printed, and shown on the developer page. */
export function sendCode(phone: string) {
  const number = fullNumber(phone)
  const wellFormed = number.startsWith('+86') ? /^\+861[3-9]\d{9}$/ : /^\+\d{6,18}$/
  if (!wellFormed.test(number)) refuse('请输入正确的手机号')
  const code = String(randomInt(1_000_000)).padStart(6, '0')
  codes.set(number, { code, until: Date.now() + lifetime, triesLeft: tries })
  terminal.note(`短信验证码 ${number}：${code}`)
}

/** Takes the code of a number. It serves once; a wrong or late one is refused. */
export function takeCode(phone: string, code: string | undefined) {
  const number = fullNumber(phone)
  const sent = codes.get(number)
  if (!sent || sent.until < Date.now()) refuse('验证码已失效，请重新获取')
  if (sent.code !== code) {
    if (--sent.triesLeft === 0) codes.delete(number)
    refuse('验证码错误')
  }
  codes.delete(number)
}

/** For the developer page and tests. */
export const codeOf = (phone: string) => codes.get(fullNumber(phone))?.code
export const sentCodes = () => [...codes].map(([phone, { code }]) => ({ phone, code })).reverse()
