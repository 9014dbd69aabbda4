import { h, render, type Component } from 'vue'
import { topPage } from '../pages/stack'

/**
 * Shows a component over the app until it emits `answer`, and removes it once it emits `closed`. The back key closes
 * it in place of the page, and it never outlives the page.
 */
export function showOver<Answer = void>(component: Component, props: object): Promise<Answer | undefined> {
  const { backPress, unload } = topPage().hooks
  const place = document.createElement('div')

  return new Promise((resolve) => {
    const draw = (show: boolean) =>
      render(h(component, { ...props, show, onAnswer: close, onClosed: () => render(null, place) }), place)

    const byBack = { owner: null, run: () => (close(), true) }
    const byPage = { owner: null, run: () => close() }

    function close(answer?: Answer) {
      if (!backPress.delete(byBack)) return
      unload.delete(byPage)
      draw(false)
      resolve(answer)
    }

    backPress.add(byBack)
    unload.add(byPage)
    // Popups notice that they open only when they were closed before.
    draw(false)
    draw(true)
  })
}
