import { nextTick, onScopeDispose, watch, type Ref } from 'vue'
import { isInFront, usePage } from '@/platform/pages'
import { focusSheet } from '@/platform/ui/overlay'

/**
 * While something is open over the page, the back key closes it in place of the page. It also closes when another
 * page comes to the front or the login ends, unless it `stays`: for what is drawn inside its page and can wait there.
 */
export function useBackCloses(open: Readonly<Ref<boolean>>, close: () => void, { stays = false } = {}): void {
  const page = usePage()
  const { backPress, leave } = page.hooks
  const hook = { owner: null, run: () => (close(), true) }

  function hold() {
    backPress.add(hook)
    void focusSheet()
    if (stays) return
    leave.add(hook)
    // A late answer may open it on a page that is covered by now.
    void nextTick(() => leave.has(hook) && !isInFront(page) && close())
  }

  function release() {
    backPress.delete(hook)
    leave.delete(hook)
  }

  watch(open, (isOpen) => (isOpen ? hold() : release()), { immediate: true, flush: 'sync' })
  onScopeDispose(release)
}
