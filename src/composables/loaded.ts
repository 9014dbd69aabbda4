import { reactive, ref, shallowRef } from 'vue'
import { onLoad } from '@/platform/pages'

/**
 * What a page shows as a whole: asked for when the page opens. Until `data` is there, `<ListFooter :list="…" />` says
 * how it stands, and asks again after a failure.
 */
export function useLoaded<Data>(ask: () => Promise<Data>) {
  const data = shallowRef<Data>()
  const loading = ref(false)
  const failed = ref(false)

  async function next(): Promise<void> {
    if (loading.value) return
    loading.value = true
    failed.value = true
    try {
      data.value = await ask()
      failed.value = false
    } finally {
      loading.value = false
    }
  }
  onLoad(next)

  return reactive({ data, loading, failed, finished: false, isEmpty: false, next })
}
