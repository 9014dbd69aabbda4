import { ref } from 'vue'
import { runHooks, type Page } from './page'

const REFRESH_AT = 64
const FARTHEST = 96

/** Pulling a page down from its top. Only the mark moves, so bars and buttons that are fixed stay in place. */
export function usePullDown(page: Page) {
  const pulled = ref(0)
  const refreshing = ref(false)
  let startY: number | undefined

  const start = ({ touches }: TouchEvent) => {
    const ready = !refreshing.value && touches.length === 1 && !page.scrollLocks && page.scroller?.scrollTop === 0
    startY = ready ? touches[0]!.clientY : undefined
  }

  const move = ({ touches }: TouchEvent) => {
    if (startY === undefined) return
    const distance = touches[0]!.clientY - startY
    if (page.scroller?.scrollTop) startY = undefined
    pulled.value = startY === undefined || distance < 0 ? 0 : Math.min(FARTHEST, distance * 0.5)
  }

  const end = async () => {
    startY = undefined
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
