import { $H, type RequestOptions } from '@/common/lib/request'

export interface ServedRegion {
  code: string
  name: string
  shortName: string
}

const service = '/system/mobile/administrativeRegion/getChildCodeNameMap'
/** The same service for the pickers of schools and campuses. */
export const schoolRegions = '/system/administrativeRegion/getChildCodeNameMap'

/**
 * One level of the server's regions: "1" the provinces, "2" the cities of a province, or of all with an empty
 * `parentCode`, "3" the districts of a city.
 */
export const getChildCodeNameMap = async (
  level: '1' | '2' | '3',
  parentCode?: string,
  { path = service, ...options }: RequestOptions & { path?: string } = {},
): Promise<ServedRegion[]> => (await $H.load<ServedRegion[] | null>('post', path, { level, parentCode }, options)) ?? []
