/*
 * Checks both the first and last hour of each part, where an off-by-one would show.
 */
import { expect, test } from 'vitest'
import { isTimeBucket } from './greeting'

test.each([
  [0, 5, '凌晨'],
  [6, 8, '早晨'],
  [9, 11, '上午'],
  [12, 13, '中午'],
  [14, 16, '下午'],
  [17, 19, '傍晚'],
  [20, 23, '晚上'],
])('from %i to %i it is %s', (first, last, part) => {
  expect([first, last].map(isTimeBucket)).toEqual([part, part])
})
