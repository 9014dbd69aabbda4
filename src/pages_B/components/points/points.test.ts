/*
 * Checks the cells built from points entries, flattened to strings so that figure, label and note
 * are compared at once.
 */
import { expect, test } from 'vitest'
import type { KindPoints } from '@/records/points'
import { accountCells, playerCells, type Cell } from './points'

const read = (cells: Cell[]) => cells.map(({ figure, label, note }) => [figure, label, note].join(' ').trim())
/**
 * The fraction in 1500.9 proves that points are cut, not rounded, to 1,500.
 */
const entry = (integralType: number | string, integral: number | null = 1500.9): KindPoints => ({
  integralType,
  integral,
  userRank: 1205,
  userProvinceRank: null,
})

// Type 0 gets no cell of its own, yet counts as an entry: alone it still yields both rank cells.
test.each([
  [[], []],
  [[entry('0')], ['1205 全国排名', '- 全省排名 北京市']],
  [[entry(2)], ['1,500 教练员积分', '1205 全国排名', '- 全省排名 北京市']],
  [
    [entry(0), entry('1'), { integralType: 2 }],
    ['1,500 3X3积分 第1,205名', '- 教练员积分 第-名'],
  ],
])("an account's cells (%#)", (userRegisterRankDetail, cells) => {
  expect(read(accountCells({ userRegisterRankDetail, provinceName: '北京市' }))).toEqual(cells)
})

test("a player's cells are made up to three, and show a place only beside points", () => {
  expect(read(playerCells({ userIntegralTypeRankDetail: [entry(4, 0), entry('5', null)] }))).toEqual([
    '0 晋级测试积分 第1,205名',
    '- 挑战赛积分',
    '- 少年3X3积分',
  ])
})
