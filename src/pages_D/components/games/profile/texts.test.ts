/*
 * Checks how a profile words its points: which expiry is shown and when it has passed, and how
 * youth points are split between main figures and columns.
 */
import { expect, test } from 'vitest'
import { pointsUntil, youthPointsOf } from './texts'

// The very second of expiry already counts as run out. In the last row the date is long past, but
// zero points drop it, so nothing has expired.
test.each([
  [120, '2024-07-01 12:00:00', '2024-07-01 12:00:00', true],
  [120, '2024-07-01 23:59:59', '2024-07-01 23:59:59', false],
  [120, null, null, false],
  ['0', '2023-01-01 00:00:00', null, false],
])('at noon of 1 July 2024, %s points until %s show %s and have run out: %s', (points, until, expiry, expired) => {
  expect(pointsUntil(points, until, Date.parse('2024-07-01T12:00:00+08:00'))).toEqual({ points, expiry, expired })
})

test('one kind of youth points stands alone with its places, several stand under their total', () => {
  const kind = (integralType: number | string) => ({ integralType, integral: 1234.9, userRank: 7, userProvinceRank: 2 })
  const shown = (provinceName: string | null, ...kinds: (number | string)[]) => {
    const { main, columns } = youthPointsOf({
      provinceName,
      userIntegralRankDetail: { integralTotal: 2469.8 },
      userIntegralTypeRankDetail: kinds.map(kind),
    })
    return [main, columns].map((figures) => figures.map((figure) => Object.values(figure).join(' ')).join(' | '))
  }
  expect(shown('四川省', 5)).toEqual(['挑战赛积分 1,234 | 全国排名 第7名 | 全省排名：四川省 第2名', ''])
  expect(shown(null, '3')).toEqual(['少年3X3积分 1,234 | 全国排名 第7名', ''])
  // Kind 9 has no name and gets no column, while the others keep the order in which they came.
  expect(shown(null, 4, 9, 3)).toEqual(['总积分 2,469', '晋级考试积分 1,234 第7名 | 少年3X3积分 1,234 第7名'])
})
