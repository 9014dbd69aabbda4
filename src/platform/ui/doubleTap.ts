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
