/*
 * Checks the arithmetic on decimals and the texts made from figures. The tables hold values where
 * plain floating point, a rounding instead of a cut, or a blank would show the wrong thing.
 * Results are compared with `toBe`, so 999 and "999" are different answers.
 */
import { expect, it } from 'vitest'
import {
  amountText,
  calc,
  formatResult,
  formattingNumbers,
  moneyText,
  rankText,
  simplifyNumber,
  thousands,
} from './numbers'

// Digits are counted on the operands as written: 1e-7 has seven, so the sum is fixed to seven
// places.
it.each([
  [0.1, '+', 0.2, 0.3],
  [5, '+', 0.25, 5.25],
  [0.3, '-', 0.1, 0.2],
  ['19.90', '*', 3, 59.7],
  [0.15, '*', 0.2, 0.03],
  [1.5, '/', 0.25, 6],
  [0.3, '/', 0.1, 3],
  [1e-7, '+', 1, 1.0000001],
])('%s %s %s is %s', (a, operation, b, result) => {
  expect(calc(a, b, operation)).toBe(result)
})

it('names the operations it knows when asked for another', () => {
  expect(calc(1, 2, '%')).toMatch(/^暂不支持的计算类型/)
})

// 8.2 * 100 is 819.9999999999999 in binary. Without `calc` the cut would make it 8.19.
it.each([
  [simplifyNumber, 999, 999],
  [simplifyNumber, 1000, '1千'],
  [simplifyNumber, 19_999, '1.9万'],
  [simplifyNumber, '暂无', '暂无'],
  [formattingNumbers, 9999, 9999],
  [formattingNumbers, 10_050, '1.0万'],
  [formattingNumbers, 99_999, '9.9万'],
  [formattingNumbers, 123_456_789, '1.2亿'],
  [formattingNumbers, 1e12, '1万亿'],
  [thousands, '1234567.8', '1,234,567'],
  [thousands, 0, '0'],
  [thousands, '', '-'],
  [formatResult, 8.2, 8.2],
  [formatResult, '12.349', 12.34],
  [formatResult, null, 0],
  [rankText, '999', '999'],
  [rankText, 1000, '999+'],
  [rankText, null, '-'],
  [moneyText, '12.00', '12'],
  [moneyText, 12.5, '12.50'],
  [moneyText, undefined, ''],
  [amountText, 5, '5.00'],
  [amountText, 1.005, '1.01'],
  [amountText, '无', '0.00'],
])('%o shows %s as %s', (write: (value: never) => unknown, value, text) => {
  expect(write(value as never)).toBe(text)
})

it('puts the suffix behind shortened numbers only', () => {
  expect([simplifyNumber(15_000, '+'), simplifyNumber(15, '+')]).toEqual(['1.5万+', 15])
})
