/*
 * Checks the shipping countdown on both sides of the deadline, and that missing hours or a missing
 * payment time give no result.
 */
import { expect, test } from 'vitest'
import { shippingDeadline } from './deadline'

const lastPayTime = '2026-05-01 10:00:00'

// Paid at 10:00 on 1 May, 48 hours end at 10:00 on 3 May; that exact moment already counts as
// late.
test.each([
  [48, '2026/05/02 10:00:00', '距发货还剩 24 时 00 分'],
  ['120', '2026/05/01 10:00:00', '距发货还剩 120 时 00 分'],
  [48, '2026/05/03 09:59:30', '距发货还剩 00 时 00 分'],
  [48, '2026/05/03 10:00:00', '发货已超时 00 时 00 分'],
  [48, '2026/05/03 11:05:00', '发货已超时 01 时 05 分'],
  [null, '2026/05/03 11:05:00', undefined],
])('with %s hours to ship, at %s: %s', (sendTimes, now, text) => {
  expect(shippingDeadline({ lastPayTime, sendTimes }, Date.parse(`${now} GMT+0800`))?.text).toBe(text)
})

test('without the time of payment there is no deadline', () => {
  expect(shippingDeadline({ lastPayTime: null, sendTimes: 48 }, Date.now())).toBeUndefined()
})
