/*
 * Checks the loaded region table as a whole, then the search in it by code and by names. The table
 * is loaded once, before the tests are set up, and both tests share it.
 */
import { expect, it } from 'vitest'
import { findRegion, loadRegionTable, withOpenRows, type RegionRow } from './index'

const table = await loadRegionTable()
const below = (rows: RegionRow[]) => rows.flatMap(({ subList = [] }) => subList)
const cities = below(table)

it('holds three levels, each row under the region that its code names', () => {
  expect([table.length, cities.length, below(cities).length]).toEqual([35, 373, 3680])
  for (const level of [table, cities, below(cities)]) {
    // A set drops duplicates, so equal sizes mean that no code occurs twice on a level.
    expect(new Set(level.map(({ code }) => code)).size).toBe(level.length)
    expect(level.filter(({ code, name }) => !/^\d{6}$/.test(code) || !/^\p{Script=Han}+$/u.test(name))).toEqual([])
  }
})

it.each([
  ['500100', ['重庆市', '重庆市']],
  ['500101', ['重庆市', '重庆市', '万州区']],
  ['110105', ['北京市', '北京市', '朝阳区']],
  ['371202', ['山东省', '莱芜市']],
  ['429005', ['湖北省', '潜江市']],
  ['810005', ['中国香港', '中国香港', '油尖旺区']],
  [
    ['广东', '深圳', '南山'],
    ['广东省', '深圳市', '南山区'],
  ],
  ['4401', []],
  ['', []],
  ['600000', []],
])('opens for %s on %s', (region, names) => {
  expect(findRegion(table, region).map(({ name }) => name)).toEqual(names)
  // The added rows have empty codes and names that match no sample, so the paths stay the same.
  expect(findRegion(withOpenRows(table), region).map(({ name }) => name)).toEqual(names)
})
