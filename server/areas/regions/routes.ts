/*
 * Answers with the regions of one level, 1 to 3, below a given parent, each with a short name. The
 * rows come from the region table, a tree linked by subList.
 */
import { loadRegionTable, type RegionRow } from '../../../src/common/regions'
import { area } from '../../core/area'
import { needs, present } from '../../core/forms'

const withoutAbroad = (rows: RegionRow[]) => rows.filter(({ code }) => !code.startsWith('99'))

/**
 * The lookbehind keeps at least two characters: 北京市 becomes 北京, but 吴县 stays whole. The long
 * endings are needed so that 广西壮族自治区 becomes 广西 and not 广西壮族.
 */
const shortName = (name: string) =>
  name.replace(/(?<=.{2})(省|市|壮族自治区|回族自治区|维吾尔自治区|自治区|地区|区|县)$/, '')

export default area(({ post }) => {
  post<{ level: string; parentCode: string }>(
    ['/system/mobile/administrativeRegion/getChildCodeNameMap', '/system/administrativeRegion/getChildCodeNameMap'],
    async ({ body }) => {
      const { level, parentCode } = body
      needs(body, { level: ['1', '2', '3'], parentCode: level === '1' ? '' : present })
      const provinces = withoutAbroad(await loadRegionTable())
      // An empty parentCode takes the children of all the rows; otherwise only those of the
      // matching row. A row without a subList adds nothing.
      const below = (rows: RegionRow[]) =>
        rows.filter(({ code }) => !parentCode || code === parentCode).flatMap(({ subList = [] }) => subList)
      const rows =
        level === '1'
          ? provinces
          : level === '2'
            ? below(provinces)
            : below(provinces.flatMap(({ subList = [] }) => subList))
      return rows.map(({ code, name }) => ({ code, name, shortName: shortName(name) }))
    },
  )
})
