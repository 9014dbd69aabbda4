import { ref } from 'vue'
import { withLoading } from '@/platform/ui'
import { useBackCloses } from './backCloses'
import { useLatest } from './latest'

/** Runs uploads under the loading mask. The back key ends them in place of the page, and so does the end of the page. */
export function useTransfer() {
  const next = useLatest()
  const running = ref(false)
  useBackCloses(running, next, { stays: true })

  return async <Result>(work: (signal: AbortSignal) => Promise<Result>, message = '上传中...'): Promise<Result> => {
    running.value = true
    try {
      return await withLoading(() => work(next()), message)
    } finally {
      running.value = false
    }
  }
}
