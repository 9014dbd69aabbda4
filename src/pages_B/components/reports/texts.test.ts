/*
 * Pins how report ranks, test periods and percentages are worded, with most cases at the edges:
 * blank, malformed or just past a limit.
 */
import { expect, test } from 'vitest'
import { attrPeriodInfo, figuresOf, showLimt } from './texts'

// The site rank stays 1500 while the same number as a province or country rank is capped to 999+.
test.each([
  [999, '9999', '999/9999', '999/9999'],
  ['1500', '12345', '999+/1.2万', '999+/1.2万'],
  ['', null, '-/-', '/'],
])('place %o among %o', (place, total, province, country) => {
  const figures = figuresOf({
    score: 80,
    siteRank: 1500,
    provinceRank: place,
    countryRank: place,
    provinceTotalPeopleNums: total,
    countryTotalPeopleNums: total,
  })
  expect(figures.map(({ figure, among = '' }) => `${figure}${among}`)).toEqual(['80', '1500', province, country])
})

test('a period needs both of its ends', () => {
  const useStartTime = '2023-05-06 09:00:00'
  const whole = { goodsInfo: JSON.stringify({ useStartTime, useEndTime: '2023-05-06 17:30:00' }) }
  expect(attrPeriodInfo(whole)).toBe('2023/05/06-2023/05/06')
  expect(attrPeriodInfo(whole, { withTime: true })).toBe('2023/05/06 09:00-2023/05/06 17:30')
  // A missing end, broken JSON and null all give an empty text instead of throwing.
  for (const goodsInfo of [JSON.stringify({ useStartTime }), '{', null]) expect(attrPeriodInfo({ goodsInfo })).toBe('')
})

// 99.999 rounds to 100.00 first and only then loses its zeros.
test('percentages', () => {
  expect([45, 45.5, 33.333, 0, '99.999'].map(showLimt)).toEqual(['45', '45.50', '33.33', '0', '100'])
})
