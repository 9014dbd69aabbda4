/*
 * Checks the time helpers on a fake clock that starts at noon in China on 20 June 2025 before each
 * test and is given back after it. Tests that need another moment move the clock themselves. No
 * server clock is set here, so the server's present is the fake one too.
 */
import { afterEach, beforeEach, describe, expect, it, vi } from 'vitest'
import {
  $timeDifference,
  ageOf,
  commentTimeHandle,
  convertSeconds,
  daysAhead,
  getDiffDay,
  parseTime,
  readDate,
  secondToTimeStr,
} from './time'

const { timeago, Difference } = $timeDifference

beforeEach(() => void vi.useFakeTimers({ now: readDate('2025-06-20 12:00:00') }))
afterEach(() => void vi.useRealTimers())

// Ages are in minutes, and a negative one lies ahead of now. The edges differ: a full minute ahead
// already gives nothing, while exactly 90 days still counts as months.
describe('timeago', () => {
  const minute = 1
  const hour = 60
  const day = 1440
  it.each([
    [-1 * minute, ''],
    [-0.1 * minute, '刚刚'],
    [0.5 * minute, '刚刚'],
    [1 * minute, ' 1分钟前'],
    [59.5 * minute, ' 59分钟前'],
    [1 * hour, ' 1小时前'],
    [24 * hour, ' 1天前'],
    [6.5 * day, ' 6天前'],
    [7 * day, ' 1周前'],
    [29 * day, ' 4周前'],
    [30 * day, ' 1月前'],
    [90 * day, ' 3月前'],
    [100 * day, '2025/03/12'],
  ])('%s minutes ago: %s', (minutes, text) => {
    expect(timeago(Date.now() - minutes * 60_000)).toBe(text)
  })
})

// The change of day goes before the age: 23:50 seen at 00:20 is only half an hour old, yet shows
// its whole date.
it.each([
  ['2025-10-20 10:30:00', '2025-10-20 10:30:05', '刚刚'],
  ['2025-10-20 10:30:00', '2025-10-20 10:29:30', '30秒前'],
  ['2025-10-20 10:30:00', '2025-10-20 09:31:00', '59分钟前'],
  ['2025-10-20 10:30:00', '2025-10-20 09:29:00', '09:29'],
  ['2025-10-20 00:20:00', '2025-10-19 23:50:00', '2025-10-19 23:50:00'],
])('at %s, a message of %s came %s', (now, time, text) => {
  vi.setSystemTime(readDate(now))
  expect(commentTimeHandle(time)).toBe(text)
})

// Days below zero borrow the length of the month before today's. On 1 January, 31 December gives 1
// - 31 = -30 days and one month; borrowing December's 31 leaves one day and no month.
it.each([
  ['2025-06-20', '2025-06-20 08:00:00', '今天'],
  ['2025-06-20', '2025-06-13 23:59:59', '7天前'],
  ['2025-06-20', '2025-06-11', '1周前'],
  ['2025-06-30', '2025-06-08', '2周前'],
  ['2025-06-30', '2025-06-01', '3周前'],
  ['2025-04-02', '2025-03-01', '1月前'],
  ['2025-03-01', '2025-01-31', '1月前'],
  ['2025-01-01', '2024-12-31', '1天前'],
  ['2025-06-20', '2024-06-21', '11月前'],
  ['2025-06-20', '2023-06-20', '2年前'],
  ['2025-06-20', '2025-06-21', ''],
])('on %s, %s is %s', (today, date, text) => {
  vi.setSystemTime(readDate(`${today} 12:00:00`))
  expect(Difference(date)).toBe(text)
})

it('reads moments, dates and the date texts of the server alike', () => {
  // 23:08:09 UTC on the 4th is 07:08:09 on the 5th in China, which every form below must give.
  const date = new Date('2025-01-04T23:08:09Z')
  const seconds = date.getTime() / 1000
  for (const time of [
    date,
    seconds,
    String(seconds),
    seconds * 1000,
    '2025-01-05 07:08:09',
    '2025/1/5 7:08:09',
    '2025-01-05T07:08:09',
    '2025-01-05T00:08:09+01:00',
  ]) {
    expect(parseTime(time)).toBe('2025-01-05 07:08:09')
  }
  // A repeated letter counts as one, so {yyyy} reads like {y}.
  expect(parseTime('2025-01-05', '{yyyy}年{m}月{d}日 周{a}')).toBe('2025年01月05日 周日')
  expect(parseTime('2025-01-05', '{M}月{D}日')).toBe('1月5日')
  expect([parseTime(), parseTime(''), parseTime('待定')]).toEqual(['', '', ''])
})

// The birthday itself completes the year: the day before gives 24 - 1 = 23.
it.each([
  ['2000-07-01T00:00:00', '2024-06-30', 23],
  ['2000-07-01', '2024-07-01', 24],
  [null, '2024-07-01', null],
])('born %s, on %s one is %s', (born, today, age) => {
  expect(ageOf(born, today)).toBe(age)
})

// Calendar days count, not spans of 24 hours: from noon, midnight is twelve hours off and already
// tomorrow.
it.each([
  ['2025-06-20 08:00:00', 0],
  ['2025-06-20 23:59:59', 0],
  ['2025-06-21 00:00:00', 1],
  ['2025-06-19 23:00:00', -1],
])('%s is %s days from today', (time, days) => {
  expect(daysAhead(time)).toBe(days)
})

it("counts the days of members' cards by the phone's own calendar", () => {
  // Eight in the evening of the 19th in New York, where these tests run.
  vi.setSystemTime(readDate('2025-06-20 08:00:00'))
  // Midnight in New York is noon in China in June, so the phone's 19th runs from noon to noon
  // here.
  expect(['2025-06-19 11:59:59', '2025-06-19 12:00:00', '2025-06-20 12:00:00'].map(getDiffDay)).toEqual([-1, 0, 1])
})

it.each([
  [0, ''],
  [59, '00:59'],
  [61.7, '01:01'],
  [3600, '01:00:00'],
  [360_005, '100:00:05'],
])('a video of %s seconds shows %s', (seconds, text) => {
  expect(secondToTimeStr(seconds)).toBe(text)
})

// Rounding to tenths comes before the split, so 59.96 becomes 600 tenths and carries into the
// minute. Minutes run past sixty, as there are no hours.
it.each([
  [5, '00:05'],
  [59.96, '01:00'],
  [75.5, '01:15.5'],
  [3725.1, '62:05.1'],
])('a stopwatch at %s shows %s', (seconds, text) => {
  expect(convertSeconds(seconds)).toBe(text)
})
