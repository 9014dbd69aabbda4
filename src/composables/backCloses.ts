import { onScopeDispose, watch, type Ref } from 'vue'
import { usePage } from '@/platform/pages'

/** While something is open over the page, the back key closes it in place of the page. */
export function useBackCloses(open: Readonly<Ref<boolean>>, close: () => void): void {
  const { backPress } = usePage().hooks
  const hook = { owner: null, run: () => (close(), true) }
  watch(open, (isOpen) => (isOpen ? backPress.add(hook) : backPress.delete(hook)), { immediate: true, flush: 'sync' })
  onScopeDispose(() => backPress.delete(hook))
}
