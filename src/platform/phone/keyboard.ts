import { platform } from './system'

/** For a form's `@touchmove.passive`: Android's keyboard has no key that puts it away. A field can still be scrolled. */
export function hideKeyboard({ target }: TouchEvent): void {
  const field = document.activeElement
  if (platform === 'android' && field instanceof HTMLElement && field !== target) field.blur()
}
