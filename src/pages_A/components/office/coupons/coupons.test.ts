/*
 * Checks a coupon's first and last second.
 */
import { expect, test } from 'vitest'
import { validityOf } from './coupons'

// 31 January plus a month is "31 February", so 2 March in a leap year and 3 March otherwise.
test.each([
  ['2025-03-15', 1, '2025-04-15'],
  ['2024-01-31', 1, '2024-03-02'],
  ['2025-01-31', 1, '2025-03-03'],
  ['2025-11-05', 12, '2026-11-05'],
])('a coupon of %s for %i months lasts through %s', (first, months, last) => {
  expect(validityOf(months, first)).toEqual({
    validBeginTime: `${first} 00:00:00`,
    validEndTime: `${last} 23:59:59`,
  })
})
