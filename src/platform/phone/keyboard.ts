import { platform } from './system'

/** For a form's `@touchmove.passive`: Android's keyboard has no key that puts it away. A field can still be scrolled. */
export function hideKeyboard({ target }: TouchEvent): void {
  const field = document.activeElement
  if (platform === 'android' && field instanceof HTMLElement && field !== target) field.blur()
}

/** In pixels. No bar of a browser is as high. */
const LOWEST_KEYBOARD = 120

/** Safari lays its keyboard over the page, where other browsers shrink it: here the app shrinks to what is still seen. */
export function makeRoomForKeyboard(): void {
  const seen = window.visualViewport
  if (!seen) return
  const { style } = document.body
  const fit = () => {
    // Whoever has zoomed in sees a part of the page anyway.
    if (seen.scale > 1.01) return
    const isCovered = document.documentElement.clientHeight - seen.height > LOWEST_KEYBOARD
    const wasCovered = style.height !== ''
    style.height = isCovered ? `${seen.height}px` : ''
    style.top = isCovered ? `${seen.offsetTop}px` : ''
    const field = document.activeElement
    if (isCovered && !wasCovered && field?.closest('.page-scroller')) field.scrollIntoView({ block: 'nearest' })
  }
  seen.addEventListener('resize', fit)
  seen.addEventListener('scroll', fit)
}
