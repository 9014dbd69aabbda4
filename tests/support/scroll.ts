/*
 * Scrolls the page in front and plays a pull-down on it with made-up touch events.
 */
import type { App } from './app'

export const scroller = (app: App) => app.top.locator('.page-scroller')

export const scrollToEnd = (app: App) => scroller(app).evaluate((box) => box.scrollTo(0, box.scrollHeight))

export async function pullDown(app: App) {
  await scroller(app).evaluate((box) => box.scrollTo(0, 0))
  // The finger keeps to x 200; going from y 200 to 400 pulls 200 pixels down.
  const at = (clientY: number) => ({ touches: [{ identifier: 0, clientX: 200, clientY }] })
  await scroller(app).dispatchEvent('touchstart', at(200))
  await scroller(app).dispatchEvent('touchmove', at(400))
  await scroller(app).dispatchEvent('touchend')
}
