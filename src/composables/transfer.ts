import { onBackPress } from '@/platform/pages'
import { withLoading } from '@/platform/ui'
import { useLatest } from './latest'

/** Runs uploads under the loading mask. The back key ends them in place of the page, and so does the end of the page. */
export function useTransfer() {
  const next = useLatest()
  let running = false

  onBackPress(() => {
    if (running) next()
    return running
  })

  return async <Result>(work: (signal: AbortSignal) => Promise<Result>, message = '上传中...'): Promise<Result> => {
    running = true
    try {
      return await withLoading(() => work(next()), message)
    } finally {
      running = false
    }
  }
}
