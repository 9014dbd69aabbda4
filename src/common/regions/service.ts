import { $H } from '@/common/lib/request'

export interface ServedRegion {
  code: string
  name: string
  shortName: string
}

/**
 * One level of the server's regions: "1" the provinces, "2" the cities of a province, or of all with an empty
 * `parentCode`, "3" the districts of a city.
 */
export const getChildCodeNameMap = (level: '1' | '2' | '3', parentCode?: string): Promise<ServedRegion[]> =>
  $H.load('post', '/system/mobile/administrativeRegion/getChildCodeNameMap', { level, parentCode })
