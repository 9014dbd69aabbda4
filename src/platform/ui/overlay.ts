import { h, render, type Component } from 'vue'
import { drawn } from '../pages/hooks'
import { endWithFront, topPage } from '../pages/stack'
import { tellMissingCode } from './missingCode'
import { ToldFailure } from './told'

/** Screen readers stay on the page below until the focus moves to the sheet that has opened. */
export async function focusSheet(): Promise<void> {
  await drawn()
  const sheets = [...document.querySelectorAll<HTMLElement>('[role=dialog]')]
  const sheet = sheets.filter(({ offsetHeight }) => offsetHeight).at(-1)
  if (!sheet?.contains(document.activeElement)) sheet?.focus({ preventScroll: true })
}

const open = new Set<Component>()

/**
 * Shows a component over the app until it emits `answer`, and removes it once it emits `closed`. The back key closes
 * it in place of the page, and it goes when the page is left. A second tap opens no second one.
 */
export async function showOver<Answer = void>(component: Component, props: object): Promise<Answer | undefined> {
  if (open.has(component)) return undefined
  open.add(component)
  const { backPress } = topPage().hooks
  const place = document.createElement('div')

  return new Promise((resolve) => {
    const draw = (show: boolean) =>
      render(h(component, { ...props, show, onAnswer: close, onClosed: () => render(null, place) }), place)

    const byBack = { owner: null, run: () => (close(), true) }
    const untie = endWithFront(close)

    function close(answer?: Answer) {
      if (!backPress.delete(byBack)) return
      untie()
      open.delete(component)
      draw(false)
      resolve(answer)
    }

    backPress.add(byBack)
    // Popups notice that they open only when they were closed before.
    draw(false)
    draw(true)
    void focusSheet()
  })
}

/** The same for a component whose code comes when it is first needed. */
export async function fetchOver<Answer = void>(
  load: () => Promise<{ default: Component }>,
  props: object,
): Promise<Answer | undefined> {
  const page = topPage()
  const { default: component } = await load().catch(() => {
    void tellMissingCode()
    throw new ToldFailure('The code for this is missing.')
  })
  return page === topPage() ? showOver(component, props) : undefined
}
