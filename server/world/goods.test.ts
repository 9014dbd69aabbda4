/*
 * Checks all-or-nothing stock taking, the refusal of bad quantities and the freight tiers against
 * the shared sample goods, whose stock the first test changes and then restores.
 */
import { expect, test } from 'vitest'
import { available } from '../../src/components/shop/rules'
import { freightOf, giveBackStock, lineOf, merchantOf, takeStock } from './goods'

test('an order takes all its lines or none, and gives them back', () => {
  const plenty = lineOf('SG1001', 'SG1001-1', 3)
  const last = lineOf('SG1027', 'SG1027-2', 1)
  const left = () => [available(plenty.spec), available(last.spec)]
  const [before = 0] = left()
  // One piece is left, so naming its line twice asks for two and is refused.
  expect(() => takeStock([plenty, last, last])).toThrow('库存不足')
  expect(() => takeStock([plenty, lineOf('SG1301', 'SG1301-1', 1)])).toThrow('已下架')
  expect(left()).toEqual([before, 1])
  takeStock([plenty, last])
  expect(left()).toEqual([before - 3, 0])
  giveBackStock([plenty, last])
  expect(left()).toEqual([before, 1])
})

test.each([0, -1, 1.5, 'many', undefined])('%s is no quantity', (count) => {
  expect(() => lineOf('SG1001', 'SG1001-1', count)).toThrow('请选择购买数量')
})

// At 298.9 the province decides between 6 and 10. At 299 sending is free, except to remote
// provinces, which are matched before the free limit.
test.each([
  ['北京市', 298.9, 6],
  ['广东省', 298.9, 10],
  ['广东省', 299, 0],
  ['新疆维吾尔自治区', 299, 20],
])('to %s, goods for %d cost %d to send', (province, amount, freight) => {
  expect(freightOf(merchantOf('M0001')!, amount, province)).toBe(freight)
})
