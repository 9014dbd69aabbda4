import { $getDictName } from '@/common/lib/dict'
import { $H, common, type RequestOptions } from '@/common/lib/request'
import { useList } from '@/composables/list'
import { onLoad, onPullDownRefresh } from '@/platform/pages'
import type { GroupQuery } from '@/records/schedules'
import type { Plan, Twin } from './twins'

/** The group of an event whose results, entrants or schedule are on screen. */
export interface ShownGroup {
  twin: Twin
  queryParams: GroupQuery
  /** Players have entered alone. */
  isIndividual: boolean
  plan: (options: RequestOptions) => Promise<Plan>
}

export const scheduleGroupDict = (pool: string): string => $getDictName('scheduleGroup', pool, common.orgCode)

/** A list that is loaded when its component appears, and again when the page is pulled down. */
export function useOwnList<Row>(...how: Parameters<typeof useList<Row>>) {
  const list = useList(...how)
  onLoad(list.reload)
  onPullDownRefresh(list.reload)
  return list
}

/** One of a group's lists that come page by page. */
export const useGroupList = <Row>(
  { twin, queryParams }: ShownGroup,
  path: string,
  more = {},
  pageSize = twin.pageSize,
) => useOwnList<Row>((page, options) => $H.post(path, { ...queryParams, ...page, ...more }, options), { pageSize })

/** The answer of a list that there is no need to ask for. */
export const nothing = { code: 200, msg: '', data: [] }
