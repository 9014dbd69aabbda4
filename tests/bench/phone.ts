import { chromium, type CDPSession, type Page } from '@playwright/test'
import { App } from '../support/app'
import { browserOptions, phone } from '../support/browser'

/** What browsers' developer tools call "Fast 4G". */
const fast4G = { offline: false, latency: 165, downloadThroughput: 1_012_500, uploadThroughput: 168_750 }

export interface Phone {
  app: App
  page: Page
  devtools: CDPSession
}

/** Lends a browser with an empty cache. A slow one has a quarter of the processor, 4G, and pages that slide. */
export async function onPhone<Result>(
  address: string,
  use: (phone: Phone) => Promise<Result>,
  { slow = true } = {},
): Promise<Result> {
  const browser = await chromium.launch(browserOptions)
  try {
    const page = await browser.newPage({ ...phone, reducedMotion: slow ? 'no-preference' : 'reduce' })
    const devtools = await page.context().newCDPSession(page)
    // tsx wraps named functions in a helper of its own, which the page doesn't have.
    await page.addInitScript('globalThis.__name = (named) => named')
    if (slow) {
      await page.addInitScript(() => performance.setResourceTimingBufferSize(5000))
      await devtools.send('Network.enable')
      await devtools.send('Network.emulateNetworkConditions', fast4G)
      await devtools.send('Emulation.setCPUThrottlingRate', { rate: 4 })
    }
    return await use({ app: new App(page, address), page, devtools })
  } finally {
    await browser.close()
  }
}

/** Until nothing has come over the network for so long. */
export async function untilQuiet(page: Page, ms: number): Promise<void> {
  const count = () => page.evaluate(() => performance.getEntriesByType('resource').length)
  for (let before = -1, now; (now = await count()) !== before; before = now) await page.waitForTimeout(ms)
}

/** Longer than any rest that the app takes between the packages that it fetches ahead. */
export const untilFetchedAhead = (page: Page) => untilQuiet(page, 2000)
