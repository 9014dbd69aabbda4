import { computed, reactive, ref } from 'vue'
import type { RequestOptions } from '@/common/lib/request'
import { onLoad, usePage, type Query } from '@/platform/pages'
import { ToldFailure } from '@/platform/ui/told'
import { useLatest } from './latest'
import { onRetry } from './retry'

/**
 * What a page shows as a whole, asked for when the page opens:
 * `const coach = useLoaded(({ id }, options) => $H.load<Coach>('get', '/koru/mobile/coach/detail', { id }, options))`
 * Until `coach.data` is there, `<ListFooter :list="coach" />` says how it stands, and asks again after a failure.
 * A form gives back what is `shown` while its record is as it was, so that reading it again takes away nothing typed.
 */
export function useLoaded<Data>(ask: (query: Query, options: RequestOptions, shown?: Data) => Promise<Data>) {
  const { query } = usePage()
  const data = ref<Data>()
  const loading = ref(false)
  const failed = ref(false)
  const answered = ref(false)
  const isBare = computed(() => (data.value ?? null) === null)
  const isEmpty = computed(() => answered.value && isBare.value && !failed.value)
  const latest = useLatest()

  /** Asks anew, and drops an answer that is still under way. What is shown stays until the new one comes. */
  async function reload(): Promise<void> {
    const signal = latest()
    loading.value = true
    failed.value = false
    try {
      const answer = await ask(query, { signal }, data.value)
      if (signal.aborted) return
      data.value = answer
      answered.value = true
    } catch (error) {
      if (!signal.aborted) failed.value = true
      if (!(error instanceof ToldFailure)) throw error
    } finally {
      if (!signal.aborted) loading.value = false
    }
  }
  onLoad(reload)
  onRetry(() => failed.value && reload())

  const next = async () => {
    if (!loading.value) await reload()
  }

  return reactive({
    data,
    loading,
    failed,
    finished: false,
    isEmpty,
    isBare,
    reload,
    next,
  })
}
