/*
 * Checks that the app comes up from the built server and from the sources. Both kinds share
 * `signInFromHome`, which opens the bare address with nothing stored, so it meets the consent
 * question that `app.start` would have answered beforehand. The other tests open a page directly
 * and look for a text or the route they end on.
 */
import { App } from './support/app'
import { startServer } from './support/server'
import { expect, test } from './test'

async function signInFromHome(app: App) {
  await app.page.goto(app.address)
  await app.page.getByRole('button', { name: '同意', exact: true }).click()
  await app.isAt('/pages/index/index')
  await app.tap('我的')
  await app.isAt('/pages/login/login-App')
}

test.describe('the production build', () => {
  test.use({ saveData: false })

  test('starts for a visitor', ({ app }) => signInFromHome(app))

  for (const [route, shows] of [
    ['/pages/my/my', '陈静'],
    ['/pages_A/vivew/address/addressList', '陈静'],
    ['/pages_C/vivew/cart/cart', '结算'],
    ['/pages_D/vivew/activityManage/myActivitiesList', '活动'],
  ] as const)
    test(`opens ${route}`, async ({ app }) => {
      await app.start({ as: '13800000002', at: route })
      await app.shows(shows)
    })

  test('a route without a page says so, and leads back', async ({ app }) => {
    await app.start({ at: '/pages_C/vivew/report/report' })
    await app.shows('暂未开放')
    await app.tap('返回')
    await app.isAt('/pages/index/index')
  })

  test('has the web pages, and not the workbench', async ({ app, page }) => {
    await page.goto(`${app.address}/hybrid/html/index1?businessCode=privacy_koru_002`)
    await expect(page.getByRole('article')).not.toBeEmpty()
    // Writes the consent to this origin's storage before the app loads, so that its question
    // doesn't stand in the way.
    await app.remember({})
    await page.goto(`${app.address}/workbench/index`)
    await app.isAt('/pages/index/index')
  })
})

test('npm start serves the sources', async ({ page }) => {
  // A first start prepares the libraries.
  test.setTimeout(120_000)
  const server = await startServer({ dev: true })
  try {
    await signInFromHome(new App(page, server.address))
  } finally {
    // Runs after a failure too, or the server's process would outlive the test.
    server.stop()
  }
})
