/** The second half of a double tap lands beside the sheet that the first one opens, and must not close it again. */
export function keepFreshSheets(): void {
  document.addEventListener(
    'click',
    (event) => {
      if (event.target instanceof Element && event.target.matches('.van-overlay.van-fade-enter-active'))
        event.stopPropagation()
    },
    { capture: true },
  )
}
