import { ref } from 'vue'
import { runHooks, type Page } from './page'

const REFRESH_AT = 64
const FARTHEST = 96
/** A finger that has gone this far sideways isn't pulling. */
const SIDEWAYS = 10

/** Whether all that could scroll under the finger stands at its top: a list inside the page is scrolled first. */
function isAtTop(target: EventTarget | null): boolean {
  for (let box = target instanceof Element ? target : null; box; box = box.parentElement)
    if (box.scrollTop > 0) return false
  return true
}

/** Pulling a page down from its top. Only the mark moves, so bars and buttons that are fixed stay in place. */
export function usePullDown(page: Page) {
  const pulled = ref(0)
  const refreshing = ref(false)
  let from: { x: number; y: number } | undefined

  const start = ({ touches, target }: TouchEvent) => {
    const ready = !refreshing.value && touches.length === 1 && !page.scrollLocks && isAtTop(target)
    from = ready ? { x: touches[0]!.clientX, y: touches[0]!.clientY } : undefined
  }

  const move = ({ touches, defaultPrevented }: TouchEvent) => {
    if (!from) return
    const down = touches[0]!.clientY - from.y
    const across = Math.abs(touches[0]!.clientX - from.x)
    // An iPhone's scroller bounces while it is pulled, and stands below 0.
    const scrolled = (page.scroller?.scrollTop ?? 0) > 0
    const isPull = !defaultPrevented && !scrolled && (pulled.value > 0 || across < Math.max(SIDEWAYS, down))
    if (!isPull) from = undefined
    pulled.value = isPull && down > 0 ? Math.min(FARTHEST, down * 0.5) : 0
  }

  const end = async () => {
    from = undefined
    if (pulled.value < REFRESH_AT) {
      pulled.value = 0
      return
    }
    refreshing.value = true
    pulled.value = REFRESH_AT
    await runHooks(page, 'pullDownRefresh')
    refreshing.value = false
    pulled.value = 0
  }

  return { pulled, refreshing, start, move, end }
}
