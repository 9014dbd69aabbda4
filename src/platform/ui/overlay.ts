import { h, render, type Component } from 'vue'
import { topPage } from '../pages/stack'
import { toast } from '.'
import { ToldFailure } from './told'

const open = new Set<Component>()

/**
 * Shows a component over the app until it emits `answer`, and removes it once it emits `closed`. The back key closes
 * it in place of the page, and it never outlives the page. A second tap opens no second one.
 */
export async function showOver<Answer = void>(component: Component, props: object): Promise<Answer | undefined> {
  if (open.has(component)) return undefined
  open.add(component)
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
      open.delete(component)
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

/** The same for a component whose code comes when it is first needed. */
export async function fetchOver<Answer = void>(
  load: () => Promise<{ default: Component }>,
  props: object,
): Promise<Answer | undefined> {
  const { default: component } = await load().catch(() => {
    toast('网络异常,请重试')
    throw new ToldFailure('The code for this is missing.')
  })
  return showOver(component, props)
}
