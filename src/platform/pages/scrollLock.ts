import { onScopeDispose, watch } from 'vue'
import { usePage } from './hooks'

/** Holds the page still while a sheet over it is open. */
export function useScrollLock(isOpen: () => boolean): void {
  const page = usePage()
  let locked = false
  const lock = (value: boolean) => {
    if (value === locked) return
    locked = value
    page.scrollLocks += value ? 1 : -1
  }
  watch(isOpen, lock, { immediate: true })
  onScopeDispose(() => lock(false))
}
