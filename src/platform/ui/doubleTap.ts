import type { Page } from '../pages/page'
import { topPage } from '../pages/stack'

/**
 * The second half of a double tap must do nothing, whether it lands beside the sheet that the first one opens or on the
 * one that the first one has sent away.
 */
export function keepFreshSheets(): void {
  document.addEventListener(
    'click',
    (event) => {
      const moving = '.van-overlay.van-fade-enter-active, .van-popup[class*="-leave-active"]'
      if (event.target instanceof Element && event.target.closest(moving)) event.stopPropagation()
    },
    { capture: true },
  )
}

/** Nor may it land on the page that the first half has opened, or gone back to. */
export function keepFreshPages(): void {
  let tapped: Page | undefined
  document.addEventListener(
    'click',
    (event) => {
      if (event.detail < 2) tapped = topPage()
      else if (tapped !== topPage()) {
        event.stopPropagation()
        event.preventDefault()
      }
    },
    { capture: true },
  )
}
