import { expect, it } from 'vitest'
import { dayRange, reTimeFun, signUpLabel } from './texts'

it.each([
  ['2024-05-03 09:00:00', '2024-05-03 17:00:00', '05月03日', '2024年5月3日'],
  ['2024-05-03 09:00:00', '2024-05-05 17:00:00', '05月03日-05月05日', '5月3日至5月5日'],
  ['2024-12-30 09:00:00', '2025-01-02 17:00:00', '12月30日-01月02日', '12月30日至2025年1月2日'],
  ['2024-05-03 09:00:00', '2025-05-03 17:00:00', '05月03日', '5月3日至2025年5月3日'],
])('writes the days from %s to %s', (start, end, short, full) => {
  expect(dayRange(start, end)).toBe(short)
  expect(reTimeFun(start, end)).toBe(full)
})

it.each([
  ['2024-05-04 08:00:00', '2024-05-09 08:00:00', '报名未开始'],
  ['2024-05-01 08:00:00', '2024-05-07 08:00:00', '报名中'],
  ['2024-05-01 08:00:00', '2024-05-04 14:00:00', '还剩2天结束'],
  ['2024-05-01 08:00:00', '2024-05-03 12:30:00', '还剩5小时结束'],
  ['2024-05-01 08:00:00', '2024-05-03 07:00:00', '报名已结束'],
])('tells at eight on 3 May whether one can sign up from %s to %s', (buyStartTime, buyEndTime, text) => {
  const times = { buyStartTime, buyEndTime, useStartTime: '', useEndTime: '' }
  expect(signUpLabel(times, new Date(2024, 4, 3, 8).getTime()).text).toBe(text)
})
