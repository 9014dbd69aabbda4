import { readonly, ref, watch } from 'vue'
import { drawn } from '@/platform/pages'

/**
 * True from the frame after the page's content has come on the screen: for what stands below the first screen, or
 * opens by a tap, and would only keep the user waiting.
 * `const isDrawn = useFirstScreen(() => goods.value)`, and in the template `<Reviews v-if="isDrawn" />`.
 */
export function useFirstScreen(content: () => unknown) {
  const isDrawn = ref(false)
  async function release(isThere: boolean) {
    if (!isThere) return
    await drawn()
    isDrawn.value = true
  }
  watch(() => Boolean(content()), release, { immediate: true, flush: 'post' })
  return readonly(isDrawn)
}
