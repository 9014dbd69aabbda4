import { watch } from 'vue'
import { $getDictName } from '@/common/lib/dict'
import { $H, common, type RequestOptions } from '@/common/lib/request'
import { useList } from '@/composables/list'
import { onLoad, onPullDownRefresh, usePage } from '@/platform/pages'
import type { GroupQuery } from '@/records/schedules'
import type { Plan, ScheduleTwin } from './twins'

/** The group of an event whose results, entrants or schedule are on screen. */
export interface ShownGroup {
  twin: ScheduleTwin
  queryParams: GroupQuery
  /** Players have entered alone. */
  isIndividual: boolean
  /** And are shown as players, as only youth games do. */
  ofPlayers: boolean
  plan: (options: RequestOptions) => Promise<Plan>
}

export const scheduleGroupDict = (pool: string): string => $getDictName('scheduleGroup', pool, common.orgCode)

/** A list that is loaded when its component appears, and again when the page is pulled down. */
export function useTabList<Row>(...how: Parameters<typeof useList<Row>>) {
  const list = useList(...how)
  onLoad(list.reload)
  onPullDownRefresh(list.reload)
  return list
}

/** In pixels. */
const NEAR_END = 50

/** One of a group's lists that come page by page. */
export function useGroupList<Row>(
  { twin, queryParams }: ShownGroup,
  path: string,
  more = {},
  pageSize = twin.pageSize,
) {
  const list = useTabList<Row>((page, options) => $H.post(path, { ...queryParams, ...page, ...more }, options), {
    pageSize,
  })

  // Below a head that has kept its place, a short list leaves nothing to scroll.
  const page = usePage()
  function fillSheet() {
    const { scroller } = page
    if (scroller?.clientHeight && scroller.scrollHeight - scroller.clientHeight - scroller.scrollTop < NEAR_END)
      void list.next()
  }
  watch(() => list.rows, fillSheet, { flush: 'post' })
  return list
}

/** The answer of a list that there is no need to ask for. */
export const nothing = { code: 200, msg: '', data: [] }
