/*
 * Pins down the texts and times shown for events: day ranges, sign-up labels, the end of a
 * countdown and addresses. The rows concentrate on the edges, such as a missing date, a change of
 * year, midnight and a name that occurs twice.
 */
import { expect, it, vi } from 'vitest'
import { addressLine, dayRange, nearSignUpEnd, regionName, reTimeFun, signUpLabel } from './texts'

// In the fourth row both short forms are 05月03日 and collapse into one, while the full form still
// tells the years apart.
it.each([
  ['2024-05-03 09:00:00', '2024-05-03 17:00:00', '05月03日', '2024年5月3日'],
  ['2024-05-03 09:00:00', '2024-05-05 17:00:00', '05月03日-05月05日', '5月3日至5月5日'],
  ['2024-12-30 09:00:00', '2025-01-02 17:00:00', '12月30日-01月02日', '12月30日至2025年1月2日'],
  ['2024-05-03 09:00:00', '2025-05-03 17:00:00', '05月03日', '5月3日至2025年5月3日'],
  ['2024-05-03 09:00:00', null, '05月03日', '2024年5月3日'],
  [null, null, '', ''],
])('writes the days from %s to %s', (start, end, short, full) => {
  expect(dayRange(start, end)).toBe(short)
  expect(reTimeFun(start, end)).toBe(full)
})

// An end 30 hours away is over a day and rounds up to 2 days; 4.5 hours round up to 5. Four days
// are beyond the three-day limit, so no countdown.
it.each([
  ['2024-05-04 08:00:00', '2024-05-09 08:00:00', '报名未开始'],
  ['2024-05-01 08:00:00', '2024-05-07 08:00:00', '报名中'],
  ['', '', '报名中'],
  ['2024-05-01 08:00:00', '2024-05-04 14:00:00', '还剩2天结束'],
  ['2024-05-01 08:00:00', '2024-05-03 12:30:00', '还剩5小时结束'],
  ['2024-05-01 08:00:00', '2024-05-03 07:00:00', '报名已结束'],
])('tells at eight on 3 May whether one can sign up from %s to %s', (buyStartTime, buyEndTime, text) => {
  const times = { buyStartTime, buyEndTime, useStartTime: '', useEndTime: '' }
  expect(signUpLabel(times, Date.parse('2024-05-03T08:00:00+08:00')).text).toBe(text)
})

it.each([
  ['2024-05-10', Date.parse('2024-05-10T23:59:59+08:00')],
  ['2024-05-10 00:00:00', Date.parse('2024-05-10T23:59:59+08:00')],
  ['2024-05-10 18:00:00', Date.parse('2024-05-10T18:00:00+08:00')],
  ['2024-05-11 00:00:00', undefined],
  [null, undefined],
])('on 7 May, a sign-up that ends %s is counted down to %s', (buyEndTime, end) => {
  // `nearSignUpEnd` takes no `now`, unlike `signUpLabel`, so the clock itself is set.
  vi.setSystemTime('2024-05-07T08:00:00+08:00')
  expect(nearSignUpEnd(buyEndTime)).toBe(end)
  vi.useRealTimers()
})

// The third region would take 8 + 1 + 5 = 14 characters, over the limit of 12, so the city stands
// alone.
it.each([
  ['北京市', '北京市', '北京市朝阳区长安路1号', '北京市朝阳区长安路1号', '北京市'],
  ['广东省', '广州市', '广东省广州市体育西路', '广东省广州市朝阳区体育西路', '广东省 广州市'],
  ['新疆维吾尔自治区', '乌鲁木齐市', null, '新疆维吾尔自治区乌鲁木齐市朝阳区', '乌鲁木齐市'],
  [null, null, '长安路1号', '朝阳区长安路1号', ''],
])('names %s and %s once', (provinceName, cityName, street, line, region) => {
  const place = { provinceName, cityName, areaName: '朝阳区' }
  expect([addressLine(place, street), regionName(place)]).toEqual([line, region])
})
