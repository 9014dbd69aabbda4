import { onScopeDispose } from 'vue'

/** For answers that replace each other: every signal ends the one before, and all end with the component. */
export function useLatest(): () => AbortSignal {
  let running: AbortController | undefined
  onScopeDispose(() => running?.abort())
  return () => {
    running?.abort()
    running = new AbortController()
    return running.signal
  }
}
