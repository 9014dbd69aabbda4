import { test as base, expect } from '@playwright/test'
import { App } from './support/app'
import { startServer, type LocalServer } from './support/server'
import { startWebKit, type WebKit } from './support/webkit'

export { expect }

/**
 * People need half a second to leave a page and come back to it; a test would still meet the guard against a double
 * tap. So the guard's clock moves on by that much with each change of page. Runs in the browser.
 */
function takeTimeBetweenPages() {
  const now = performance.now.bind(performance)
  let ahead = 0
  let tapped: Element | null = null
  performance.now = () => now() + ahead
  addEventListener('popstate', () => (ahead += 500))
  addEventListener(
    'pointerdown',
    ({ target }) => {
      const page = target instanceof Element ? target.closest('.page-view') : null
      if (!page || page === tapped) return
      tapped = page
      ahead += 500
    },
    { capture: true },
  )
}

/**
 * Every test has a phone of its own, but shares its worker's server, and what that has kept, with the tests before it. It
 * fails on an error in the console and on a call that the server can't use.
 */
export const test = base.extend<
  { app: App; expectedError: RegExp; saveData: boolean },
  { server: LocalServer; webkit: WebKit }
>({
  server: [
    async ({}, use) => {
      const server = await startServer()
      await use(server)
      server.stop()
    },
    { scope: 'worker' },
  ],
  webkit: [
    async ({}, use) => {
      const webkit = await startWebKit()
      await use(webkit)
      await webkit.stop()
    },
    { scope: 'worker', timeout: 60_000 },
  ],
  expectedError: [/^$/, { option: true }],
  // Otherwise every test would fetch some hundred files ahead.
  saveData: [true, { option: true }],
  app: async ({ page, server, expectedError, saveData }, use) => {
    await page.addInitScript(
      (saveData) => Object.defineProperty(navigator, 'connection', { value: { saveData } }),
      saveData,
    )
    await page.addInitScript(takeTimeBetweenPages)
    const errors: string[] = []
    page.on('pageerror', (error) => errors.push(error.stack ?? error.message))
    page.on('console', (message) => {
      if (message.type() === 'error' || message.type() === 'warning')
        errors.push(`${message.text()} ${message.location().url}`)
    })
    const app = new App(page, server.address)
    await app.desk('DELETE', 'faults')
    await app.desk('DELETE', 'problems')
    await app.sendNulls(false)
    await use(app)
    const unexpected = errors.filter((error) => !expectedError.test(error))
    expect(unexpected, 'errors in the console').toEqual([])
    expect(await app.desk('GET', 'problems'), 'calls that the server could not use').toEqual([])
  },
})
