import { onScopeDispose } from 'vue'
import { usePage } from '@/platform/pages'

const retriesByPage = new WeakMap<object, Set<() => unknown>>()

function useRetries() {
  const page = usePage()
  const retries = retriesByPage.get(page) ?? new Set()
  retriesByPage.set(page, retries)
  return retries
}

/** A page offers one retry, however many of its calls have failed: `run` follows a tap on it. */
export function onRetry(run: () => unknown): void {
  const retries = useRetries()
  retries.add(run)
  onScopeDispose(() => retries.delete(run))
}

export function useRetry(): () => void {
  const retries = useRetries()
  return () => retries.forEach((run) => run())
}
