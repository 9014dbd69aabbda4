import { useList } from '@/composables/list'
import { onReachBottom, scrollPageTo, usePage } from '@/platform/pages'
import { rpxToPx } from '@/platform/phone/system'

/** The room of a hub's search box, in rpx. */
export const SEARCH_HEIGHT = 104

/** The list of one tab of a hub. It grows only while that tab is shown. */
export function useHubList<Row>(
  fetchPage: Parameters<typeof useList<Row>>[0],
  pageSize: number,
  isShown: () => boolean,
  screenful?: number,
) {
  const page = usePage()
  const list = useList(fetchPage, { pageSize, onDemand: true, screenful })
  onReachBottom(() => isShown() && list.next())

  /** Starts anew, and leaves the filters where the user has just touched them. */
  async function initList() {
    const top = Math.min(page.scroller?.scrollTop ?? 0, rpxToPx(SEARCH_HEIGHT))
    // The list goes to the very top by itself.
    await Promise.all([list.restart(), top && scrollPageTo(page, top)])
  }

  return { list, initList }
}
