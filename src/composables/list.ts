import { computed, nextTick, reactive, ref, type Ref } from 'vue'
import { isOk, RequestFailed, type RequestOptions } from '@/common/lib/request'
import { rowsOf } from '@/common/lib/rows'
import { drawn, onReachBottom, onShow, scrollPageTo, usePage } from '@/platform/pages'
import { toast } from '@/platform/ui'
import type { Envelope } from '@/records/envelope'
import { useLatest } from './latest'

export interface PageOfList {
  pageNum: number
  pageSize: number
}

/** How a list stands, as `ListFooter` tells it. */
export interface ListState {
  loading: boolean
  failed: boolean
  finished: boolean
  isEmpty: boolean
  /** Nothing has come yet, so its place on the page is bare. */
  isBare: boolean
  next: () => unknown
}

interface ListOptions<Row> {
  pageSize?: number
  /** Shows one page at a time, chosen by its number, in place of an endless list. */
  numbered?: boolean
  /** Scrolling loads nothing: further pages come by `next()` alone. */
  onDemand?: boolean
  /** For a call whose `totalCount` can't be relied on: only an empty page ends the list. */
  untilEmpty?: boolean
  /**
   * The field that tells rows apart, where rows come and go while the list is read: none shows twice, and none is skipped
   * as long as the count tells that some have gone.
   */
  key?: keyof Row
  /** For rows that are costly to draw: an empty list is filled with so many to a frame. */
  screenful?: number
}

/**
 * Any list that the server gives page by page:
 * `const list = useList<Site>((page, options) => $H.post('/koru/mobile/site/list', { ...filters, ...page }, options))`
 * and on the page `list.rows`, then `<ListFooter :list />`.
 * Nothing is loaded before `reload()`. A new query drops the answer to the old one, and a page that failed is
 * asked for again by the next scroll or a tap on the `ListFooter`.
 */
export function useList<Row>(
  fetchPage: (page: PageOfList, options: RequestOptions) => Promise<Envelope<Row[]>>,
  { pageSize = 10, numbered = false, onDemand = false, untilEmpty = false, key, screenful }: ListOptions<Row> = {},
) {
  const rows: Ref<Row[]> = ref([])
  const pageNum = ref(0)
  const totalCount = ref(0)
  const loading = ref(false)
  const failed = ref(false)
  const page = usePage()
  const endless = !numbered && !onDemand

  const lastLength = ref(0)
  const finished = computed(
    () =>
      pageNum.value > 0 &&
      (untilEmpty ? lastLength.value < pageSize : Math.ceil(totalCount.value / pageSize) <= pageNum.value),
  )
  const isEmpty = computed(() => finished.value && !loading.value && !failed.value && !rows.value.length)

  const isBare = computed(() => !rows.value.length)

  const latest = useLatest()
  /** The page that was last asked for. */
  let asked = 0

  /** Some pages as one answer, which is a refusal if there is one. */
  async function fetchPages(first: number, last: number, options: RequestOptions): Promise<Envelope<Row[]>> {
    const numbers = Array.from({ length: last - first + 1 }, (_, at) => first + at)
    const replies = await Promise.all(numbers.map((pageNum) => fetchPage({ pageNum, pageSize }, options)))
    const join = (all: Envelope<Row[]>, reply: Envelope<Row[]>) => ({
      ...reply,
      data: [...(all.data ?? []), ...(reply.data ?? [])],
    })
    return replies.find((reply) => !isOk(reply)) ?? replies.reduce(join)
  }

  async function load(number: number, last = number): Promise<void> {
    const signal = latest()
    let came = false
    asked = number
    loading.value = true
    failed.value = false
    try {
      const reply = await fetchPages(number, last, { signal })
      if (signal.aborted) return
      if (!isOk(reply)) return toast(reply.msg)
      const found = reply.data ?? []
      // What stood on the last page has gone.
      if (numbered && number > 1 && !found.length) return await load(number - 1)
      const appends = !numbered && number > 1
      const slipped = appends && key ? await slippedRows(number, reply.totalCount, signal) : []
      if (screenful && !appends && !rows.value.length) await drawBySteps(found, screenful, signal)
      if (signal.aborted) return
      const kept = appends ? rows.value : []
      rows.value = [...kept, ...unseen([...slipped, ...found], kept)]
      totalCount.value = reply.totalCount ?? rows.value.length
      lastLength.value = found.length
      pageNum.value = last
      came = true
    } catch (error) {
      if (!(error instanceof RequestFailed)) throw error
    } finally {
      if (!signal.aborted) {
        loading.value = false
        failed.value = !came
      }
    }
    if (came && endless) await fillScreen()
  }

  /** All but the last step, which `load` takes. */
  async function drawBySteps(found: Row[], step: number, signal: AbortSignal) {
    for (let count = step; count < found.length && !signal.aborted; count += step) {
      rows.value = found.slice(0, count)
      await drawn()
    }
  }

  /** Rows that have gone since the last page pull as many of the next one back into pages that were read already. */
  async function slippedRows(number: number, count: number | undefined, signal: AbortSignal): Promise<Row[]> {
    const gone = totalCount.value - (count ?? totalCount.value)
    if (gone <= 0) return []
    return rowsOf(fetchPages(Math.max(1, number - Math.ceil(gone / pageSize)), number - 1, { signal }))
  }

  function unseen(found: Row[], kept: Row[]): Row[] {
    if (!key) return found
    const seen = new Set(kept.map((row) => String(row[key])))
    return found.filter((row) => !seen.has(String(row[key])) && seen.add(String(row[key])))
  }

  /** A short page can't be scrolled, so it would never ask for more. */
  async function fillScreen() {
    await nextTick()
    const { scroller } = page
    if (scroller?.clientHeight && scroller.scrollHeight <= scroller.clientHeight) await next()
  }

  const next = async () => {
    if (!asked || loading.value) return
    // From the end of what is shown, a first page alone would ask for the next ones.
    if (failed.value) await (asked === 1 && !numbered ? refresh() : load(asked))
    // A short page reads as the end, but the server may only have left something out of it.
    else if (!finished.value || (untilEmpty && lastLength.value)) await load(pageNum.value + 1)
  }

  /** All that is shown, in its place: for after a change, also one that may not have happened. */
  const refresh = () => load(numbered ? pageNum.value || 1 : 1, pageNum.value || 1)

  /** From the first page. What is shown stays until the answer comes. */
  const reload = () => load(1)

  /** The same for another query: nothing of the old one stays, also when the new one can't be answered. */
  const restart = () => {
    rows.value = []
    totalCount.value = 0
    pageNum.value = numbered ? 1 : 0
    // Before the first call there is nothing to scroll, and laying out the page for it would hold that call back.
    if (asked) void scrollPageTo(page, 0)
    return reload()
  }

  /** Finds a row as the server has it now, as far as the list has been read. What is shown stays as it is. */
  async function lookFor(isIt: (row: Row) => boolean): Promise<Row | undefined> {
    for (let number = 1; number <= Math.max(1, pageNum.value); number++) {
      const found = (await rowsOf(fetchPage({ pageNum: number, pageSize }, { silent: true }))).find(isIt)
      if (found) return found
    }
    return undefined
  }

  /** Takes out rows that were deleted. What is left may be too short to be scrolled for more. */
  function drop(isGone: (row: Row) => boolean) {
    rows.value = rows.value.filter((row) => !isGone(row))
    if (endless) void fillScreen()
  }

  if (endless) onReachBottom(next)
  // Whoever has changed something on a page above without a network looks here for it. First comes what the page itself reads.
  onShow(async () => {
    await nextTick()
    if (failed.value) await next()
  })

  return reactive({
    rows,
    totalCount,
    pageNum,
    loading,
    /** The last page that was asked for didn't come. */
    failed,
    finished,
    isEmpty,
    isBare,
    reload,
    refresh,
    restart,
    next,
    lookFor,
    drop,
    /** Numbered lists only. */
    goTo: (number: number) => load(number),
  })
}
