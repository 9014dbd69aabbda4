import type { Maybe } from '@/records/envelope'

type Numeric = number | string

/** Nothing was sent; 0 is a figure. */
export const isBlank = (value: Maybe<Numeric>) => value === undefined || value === null || value === ''

function decimals(value: Numeric) {
  const [, digits = '', exponent = '0'] = /(?:\.(\d*))?(?:e-(\d+))?$/.exec(String(value)) ?? []
  return digits.length + Number(exponent)
}

/** Arithmetic on decimals without binary residue: 0.1 + 0.2 is 0.3. */
export function calc(a: Numeric, b: Numeric, operation: '+' | '-' | '*' | '/'): number
export function calc(a: Numeric, b: Numeric, operation: string): number | string
export function calc(a: Numeric, b: Numeric, operation: string) {
  const x = Number(a)
  const y = Number(b)
  const ofX = decimals(a)
  const ofY = decimals(b)
  const most = Math.max(ofX, ofY)
  switch (operation) {
    case '+':
      return Number((x + y).toFixed(most))
    case '-':
      return Number((x - y).toFixed(most))
    case '*':
      return Number((x * y).toFixed(ofX + ofY))
    case '/':
      return Math.round(x * 10 ** most) / Math.round(y * 10 ** most)
    default:
      return '暂不支持的计算类型，现已支持的有加法、减法、乘法、除法'
  }
}

/** 15000 is "1.5万": cut after one decimal, never rounded up. Small numbers stay as they are, without the suffix. */
export function simplifyNumber<Value extends Maybe<Numeric>>(value: Value, suffix = ''): Value | string {
  const size = Math.abs(Number(value))
  if (size >= 10_000) return `${Math.floor(Number(value) / 1000) / 10}万${suffix}`
  if (size >= 1000) return `${Math.floor(Number(value) / 100) / 10}千${suffix}`
  return value
}

/** The text of large totals, with a unit for each four digits and cut after one decimal. */
export function formattingNumbers<Value extends Maybe<Numeric>>(value: Value): Value | string {
  const units = [
    [1e12, '万亿'],
    [1e8, '亿'],
    [1e4, '万'],
  ] as const
  const unit = units.find(([size]) => Number(value) >= size)
  return unit ? String(Number(value) / unit[0]).replace(/(\.\d)\d+$/, '$1') + unit[1] : value
}

/** Points: whole, with "," every three digits. The first `toLocaleString` would take a phone a tenth of a second. */
export const thousands = (value: Maybe<Numeric>): string =>
  isBlank(value) ? '-' : String(Math.trunc(Number(value))).replace(/\B(?=(\d{3})+$)/g, ',')

/** A score: cut after two decimals, never rounded up. Without one it is 0. */
export const formatResult = (value: Maybe<Numeric>): number => Math.floor(calc(Number(value) || 0, 100, '*')) / 100

/** A place in a ranking. */
export const rankText = (place: Maybe<Numeric>): string =>
  isBlank(place) ? '-' : Number(place) >= 1000 ? '999+' : String(place)

/** Always two decimals, halves up. */
export const amountText = (amount: Maybe<Numeric>): string =>
  ((Math.round(calc(amount ?? 0, 100, '*')) || 0) / 100).toFixed(2)

/** A price: two decimals only when it has a fraction. */
export const moneyText = (amount: Maybe<Numeric>): string =>
  isBlank(amount) ? '' : Number.isInteger(Number(amount)) ? String(Number(amount)) : amountText(amount)
