import { useTimers } from '@/platform/pages'
import { useSubmit } from './submit'

/** For "编辑". The button that sends takes its place, and waits while `busy`: a double tap would send what is unchanged. */
export function useUnlock(unlock: () => unknown) {
  const { pause } = useTimers()
  return useSubmit(async () => {
    unlock()
    await pause(400)
  })
}
