import { watch, type ShallowRef, type WatchSource } from 'vue'
import { scrollPageTo, usePage } from '@/platform/pages'

/**
 * Another choice empties the list, and a page without height would drop its sticky head away from under the finger.
 * So `sheet`, which holds both, keeps the height that lets the head stay where it is.
 */
export function useSteadyHead(sheet: Readonly<ShallowRef<HTMLElement | null>>, choices: WatchSource[]) {
  const page = usePage()
  watch(choices, () => {
    const box = sheet.value
    const { scroller } = page
    if (!box || !scroller) return
    const top = box.getBoundingClientRect().top - scroller.getBoundingClientRect().top
    box.style.minHeight = `${scroller.clientHeight - Math.max(0, top)}px`
    if (top < 0) void scrollPageTo(page, box)
  })
}
