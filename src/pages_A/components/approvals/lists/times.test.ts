/*
 * Checks the wording of times and date ranges, mostly at the edges where one wording gives way to
 * the next.
 */
import { afterEach, expect, test, vi } from 'vitest'
import { sumo_time, timeFilter } from './times'

// Without this the fixed clock would leak into later tests.
afterEach(vi.useRealTimers)

// Wednesday is 2 days after Monday: the 20th gives 2 + 5 = 7 and the 12th 2 - 3 = -1, both outside
// 0 to 6, hence full dates.
test.each([
  ['15 10:30', '30分钟后'],
  ['15 10:31', '今天 10:31'],
  ['16 09:00', '明天 09:00'],
  ['16 11:00', '明天 11:00'],
  ['17 09:00', '周五'],
  ['19 23:00', '周日'],
  ['20 09:00', '2024/05/20 09:00'],
  ['15 09:55', '刚刚'],
  ['15 09:54', '6分钟前'],
  ['15 09:30', '30分钟前'],
  ['15 09:29', '今天'],
  ['14 12:00', '昨天'],
  ['14 09:00', '昨天'],
  ['13 11:00', '周一'],
  ['12 23:59', '2024/05/12 23:59'],
])('on Wednesday the 15th at ten, %s is %s', (time, text) => {
  vi.setSystemTime('2024-05-15T10:00:00+08:00')
  expect(sumo_time(`2024-05-${time}:00`)).toBe(text)
})

test('a date range names one day once, and needs both ends', () => {
  expect(timeFilter('2024-05-01 09:00:00', '2024-05-01 17:00:00')).toBe('2024/05/01')
  expect(timeFilter('2024-05-01', '2024-05-03')).toBe('2024/05/01~2024/05/03')
  expect(timeFilter('2024-05-01', null)).toBe('')
})
