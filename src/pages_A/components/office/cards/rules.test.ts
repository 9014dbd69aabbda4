/*
 * Checks the expiry countdown and the same-day rule for revocations at the edges of a day, with
 * zone and clock fixed so that the rows hold on any machine.
 */
import { afterAll, expect, test, vi } from 'vitest'
import { expiryLine, isRevocable } from './rules'

vi.mock('@/common/lib/request', () => ({}))
vi.mock('@/common/lib/dict', () => ({}))

vi.stubEnv('TZ', 'Asia/Shanghai')
vi.setSystemTime('2025-03-08T15:00')
afterAll(() => void vi.useRealTimers())

// Calendar days count, not hours: at 15:00 on the 8th, the last second of the 15th is still 7 days
// off, and one second later the plain date is shown.
test.each([
  ['2025-03-07 23:59:59', { text: '2025/03/07' }],
  ['2025-03-08 00:00:00', { text: '不足一天过期', urgent: true }],
  ['2025-03-09', { text: '1天后过期', urgent: true }],
  ['2025-03-15 23:59:59', { text: '7天后过期', urgent: true }],
  ['2025-03-16 00:00:00', { text: '2025/03/16' }],
  [null, { text: '长期有效' }],
])('a card that ends %s', (expireTime, line) => {
  expect(expiryLine({ expireTime })).toEqual(line)
})

test.each([
  ['3', '2025-03-08 00:00:00', true],
  [2, '2025-03-08 23:59:59', true],
  ['3', '2025-03-07 23:59:59', false],
  ['3', '', false],
  [0, '2025-03-08 10:00:00', false],
  ['0', '2025-03-08 10:00:00', false],
])('a transaction of type %j at "%s" can be revoked: %s', (tradeType, tradeTime, revocable) => {
  expect(isRevocable({ tradeType, tradeTime })).toBe(revocable)
})
