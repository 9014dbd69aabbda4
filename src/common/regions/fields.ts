import { pick } from '../lib/pick'
import type { RegionFields } from '@/records/places'
import type { RegionRow } from '.'

/** Where a record lies, and nothing else of it. */
export function regionFields(record: RegionFields): RegionFields {
  return pick(record, 'provinceCode', 'provinceName', 'cityCode', 'cityName', 'areaCode', 'areaName')
}

/** The same from the rows of province, city and district; empty for a row that is missing. */
export const fieldsOfRows = ([province, city, area]: (RegionRow | undefined)[]): RegionFields => ({
  provinceCode: province?.code ?? '',
  provinceName: province?.name ?? '',
  cityCode: city?.code ?? '',
  cityName: city?.name ?? '',
  areaCode: area?.code ?? '',
  areaName: area?.name ?? '',
})
