import { readdirSync } from 'node:fs'
import { expect, test } from './test'

/** What pages need to be opened with, where they need anything. */
const queries: Record<string, Record<string, string>> = {
  '/pages/index/aherf': { str: 'wz', id: '1' },
  '/pages_A/vivew/settingMage/settingMagesafeAgreement': { businessCode: 'privacy_koru_002' },
  '/pages_A/vivew/settingMage/settingMageuserAgreement': { businessCode: 'privacy_koru_001' },
}

const routes = readdirSync('src', { recursive: true, encoding: 'utf8' })
  .filter((file) => /^pages(_\w)?\/.*\.vue$/.test(file) && !file.includes('/components/'))
  .map((file) => `/${file.slice(0, -'.vue'.length)}`)
  .sort()

// Each page by itself: a fault in one must not hide the others.
for (const route of routes) {
  test(`opens ${route}`, async ({ app, page }) => {
    await app.start({ as: '13800000011' })
    await app.open(route, queries[route])
    await page.waitForLoadState('networkidle')
    await expect(app.top.locator('.page-scroller > *').first()).toBeAttached()
  })
}
