/*
 * Pins the wording of an activity's places, with 50 as the most that count as scarce, and of its
 * days.
 */
import { expect, test } from 'vitest'
import { activityDays, placesText } from './texts'

// 60 - 10 = 50 is still told, 61 - 10 = 51 no longer. Above 20 taken, the sales are told instead.
test.each([
  [-1, 25, '已售 25'],
  [30, 20, ''],
  [30, 10, '剩余20'],
  [60, 10, '剩余50'],
  [61, 10, ''],
  [10, 10, '名额已满'],
  [10, 11, '名额已满'],
  [-1, 3, ''],
  [30, undefined, '剩余30'],
  [undefined, 3, ''],
])('of %s places, %s taken read %j', (stock, salesNum, text) => {
  expect(placesText({ stock, salesNum }, 50)).toBe(text)
})

test.each([
  ['2024-05-01', '2024-05-01', '2024年5月1日'],
  ['2024-05-01', '2024-05-03', '2024年5月1日至5月3日'],
  ['2024-12-30', '2025-01-02', '2024年12月30日至2025年1月2日'],
])('from %s to %s', (start, end, text) => {
  expect(activityDays({ useStartTime: `${start} 09:00:00`, useEndTime: `${end} 17:00:00` }, '至')).toBe(text)
})
