import { computed, nextTick, onScopeDispose, ref, shallowRef } from 'vue'
import { isOk, RequestFailed, type RequestOptions } from '@/common/lib/request'
import { onReachBottom, usePage } from '@/platform/pages'
import { toast } from '@/platform/ui'
import type { Envelope } from '@/records/envelope'

export interface PageOfList {
  pageNum: number
  pageSize: number
}

interface ListOptions {
  pageSize?: number
  /** Shows one page at a time, chosen by its number, in place of an endless list. */
  numbered?: boolean
}

/**
 * Any list that the server gives page by page:
 * `useList((page, options) => $H.post<Site[]>('/koru/mobile/site/list', { ...filters, ...page }, options))`
 * Nothing is loaded before `reload()`. A new query drops the answer to the old one, and a page that failed is
 * asked for again by the next scroll.
 */
export function useList<Row>(
  fetchPage: (page: PageOfList, options: RequestOptions) => Promise<Envelope<Row[]>>,
  { pageSize = 10, numbered = false }: ListOptions = {},
) {
  const rows = shallowRef<Row[]>([])
  const pageNum = ref(0)
  const totalCount = ref(0)
  const loading = ref(false)
  const page = usePage()

  const finished = computed(() => pageNum.value > 0 && Math.ceil(totalCount.value / pageSize) <= pageNum.value)
  const isEmpty = computed(() => finished.value && !rows.value.length)

  let running: AbortController | undefined
  onScopeDispose(() => running?.abort())

  async function load(number: number): Promise<void> {
    running?.abort()
    const { signal } = (running = new AbortController())
    loading.value = true
    try {
      const reply = await fetchPage({ pageNum: number, pageSize }, { signal })
      if (signal.aborted) return
      if (!isOk(reply)) return toast(reply.msg)
      const found = reply.data ?? []
      rows.value = numbered || number === 1 ? found : [...rows.value, ...found]
      totalCount.value = reply.totalCount ?? rows.value.length
      pageNum.value = number
    } catch (error) {
      if (!(error instanceof RequestFailed)) throw error
    } finally {
      if (!signal.aborted) loading.value = false
    }
    if (!numbered && !signal.aborted && pageNum.value === number) await fillScreen()
  }

  /** A short page can't be scrolled, so it would never ask for more. */
  async function fillScreen() {
    await nextTick()
    const { scroller } = page
    if (scroller?.clientHeight && scroller.scrollHeight <= scroller.clientHeight) await next()
  }

  const next = async () => {
    if (pageNum.value && !loading.value && !finished.value) await load(pageNum.value + 1)
  }

  if (!numbered) onReachBottom(next)

  return {
    rows,
    totalCount,
    pageNum,
    loading,
    finished,
    isEmpty,
    /** From the first page, after a new query or to refresh. */
    reload: () => load(1),
    next,
    /** Numbered lists only. */
    goTo: load,
  }
}
