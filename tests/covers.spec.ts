/*
 * Browser tests that popups and masks over a page go away together with that page, whether it is
 * left by going back, by a pushed message or by a login that ends. Each test starts as the same
 * member on the bench page, opens a cover by tapping its label and then counts the visible
 * overlays.
 */
import type { App } from './support/app'
import { expect, test } from './test'

const MEMBER = '13800000002'
const BENCH = '/workbench/covers'

/**
 * Searches the whole page and not just app.top, so a cover left over from a page already gone is
 * still counted.
 */
const overlays = ({ page }: App) => page.locator('.van-overlay:visible')

test.beforeEach(async ({ app }) => {
  await app.start({ as: MEMBER })
  await app.open(BENCH)
})

test('a mask outlasts a shorter one, but not its page', async ({ app, page }) => {
  await app.tap('masks')
  await expect(app.top.getByTestId('said')).toHaveText('shorter done')
  await app.says('较长')
  await expect(overlays(app)).toHaveCount(1)
  await page.goBack()
  await app.isAt('/pages/index/index')
  await expect(overlays(app)).toHaveCount(0)
})

for (const cover of ['picker', 'actions', 'confirm', 'alert']) {
  test(`a message opens its page with no ${cover} over it`, async ({ app, page }) => {
    await app.tap(cover)
    await expect(overlays(app)).toHaveCount(1)
    await app.push({ url: 'workbench/session', extrasMap: {} })
    await app.isAt('/workbench/session')
    await expect(overlays(app)).toHaveCount(0)
    await page.goBack()
    await app.isAt(BENCH)
    await expect(app.top.getByTestId('said')).toBeEmpty()
  })
}

test('a question ends with the login', async ({ app, page }) => {
  // The home tab's own calls would notice it first.
  await page.waitForLoadState('networkidle')
  await app.desk('POST', 'end-login', { phone: MEMBER })
  await app.tap('confirm and call')
  await app.isAt('/pages/index/index')
  await expect(page.getByText('确定删除吗？')).toBeHidden()
  await expect(overlays(app)).toHaveCount(0)
})
