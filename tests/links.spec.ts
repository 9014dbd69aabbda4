/*
 * Walks through the links of the home, mine, office and message pages and checks that what they
 * open has something to show. The start function returns two helpers that share one app and one
 * screen watcher; a walk with them ends on the page where it began, so that the next link can be
 * tapped there. Banners and messages are fetched from the server as well, to learn how many there
 * are and what to expect of them.
 */
import type { Locator } from '@playwright/test'
import type { Banner } from '@/records/home'
import type { UserMessage } from '@/records/message'
import type { App } from './support/app'
import { watchScreen } from './support/screen'
import { expect, test } from './test'

const HOME = '/pages/index/index'
const MINE = '/pages/my/my'
const MESSAGES = '/pages_A/vivew/message/list'
const COACH = '13800000003'

/** Links that rightly lead to a page without records, with what it says. */
const bare: Partial<Record<string, string>> = {
  会员卡充值说明: '暂未开通',
  [`${COACH} 我的比赛`]: '暂无数据，参赛后可在此查看',
  [`${COACH} 我的活动`]: '暂无数据',
}

// One test may follow many links, and each takes at least half a second by design.
test.describe.configure({ timeout: 180_000 })
test.use({ deviceScaleFactor: 1 })

/** Starts the app. Its ways to follow a link fail unless a page opens and has something to show; then they go back. */
async function start(app: App, as: string, at: string, homeMerchNo = '') {
  const { page } = app
  // The watcher is set up before the app starts, so that the first page is covered as well.
  const screen = await watchScreen(app)
  const inFront = async () => (await app.top.getAttribute('data-route'))!
  await app.start({ as, at, stored: { homeMerchNo } })

  const follow = (name: string, tap: () => Promise<void>) =>
    test.step(name, async () => {
      const from = await inFront()
      await tap()
      await expect(app.top).not.toHaveAttribute('data-route', from)
      // Any sooner, the next tap would count as a double tap.
      const pause = page.waitForTimeout(500)
      await app.top.locator('main').waitFor()
      await screen.check(await inFront(), [])
      // An empty notice, a toast or a dialog counts as a complaint, but a loading toast does not.
      // Reading the texts does not wait, so the page must have been drawn and checked before this.
      const complaints = page.locator('.page-view .empty, .van-toast:not(.van-toast--loading), .van-dialog')
      const said = await complaints.locator('visible=true').allInnerTexts()
      // The expected text is looked up by link name, then by account and name, as in "13800000003
      // 我的活动". Links found under neither must show no complaint.
      expect(said.join(), name).toBe(bare[name] ?? bare[`${as} ${name}`] ?? '')
      // The pause has been running beside the checks, so it costs extra time only when they were
      // quicker.
      await pause
      // A page at depth 0 is left by the home button and others by going back. A walk that meets
      // such a page must therefore have begun on the home tab, or the check of the route fails.
      const isTab = await page.evaluate(() => history.state.depth === 0)
      await (isTab ? app.tap('首页') : page.goBack())
      await app.isAt(from)
    })

  /** The first link of each name. */
  async function followAll(links: Locator) {
    await links.first().waitFor()
    // Names are read once, before the first tap. For the names A, B, A the positions followed are
    // 0 and 1. The list must keep its order when the page comes back, as links are found again by
    // position.
    const names = (await links.allInnerTexts()).map((text) => text.trim())
    for (const name of new Set(names)) await follow(name, () => links.nth(names.indexOf(name)).click())
  }

  return { follow, followAll }
}

for (const merchNo of ['', 'M1001', 'M2001', 'M3001']) {
  test(`the banners and tabs of ${merchNo || 'the organisation'}`, async ({ app }) => {
    const { follow, followAll } = await start(app, COACH, HOME, merchNo)
    const banners = await app.call<Banner[]>(COACH, 'POST', '/context/mobile/doBusiness', { merchNo })
    // The banners must have replaced what is shown while they load, or the positions below would
    // not fit.
    await expect(app.top.locator('.banner-awaited')).toHaveCount(0)
    // Position in the fetched list equals position in the carousel. The click is dispatched
    // directly because a slide out of view cannot be clicked in the usual way.
    for (const [at, { adUrl }] of banners.entries())
      await follow(adUrl, () => app.top.locator('.banners .van-swipe-item').nth(at).dispatchEvent('click'))
    // The home button is left out because it would not change the route, which follow insists on.
    await followAll(app.top.getByRole('navigation').getByRole('button').filter({ hasNotText: '首页' }))
  })
}

test('the icons, course categories and news of the home tab', async ({ app, page }) => {
  const { followAll } = await start(app, COACH, HOME)
  await followAll(app.top.locator('.icons button'))
  // Modules are drawn as they come into view.
  await page.setViewportSize({ width: 390, height: 6000 })
  await followAll(app.top.locator('.categories button'))
  await followAll(app.top.locator('.info-card h3'))
})

for (const as of ['13800000002', COACH]) {
  test(`the mine tab of ${as}`, async ({ app }) => {
    const { followAll } = await start(app, as, MINE)
    await app.shows('我的服务')
    await followAll(app.top.locator('.entry, .van-cell, .points, .player-points'))
  })
}

for (const as of [COACH, '13800000004', '13800000005']) {
  test(`the office of ${as}`, async ({ app }) => {
    const { followAll } = await start(app, as, '/pages_A/vivew/mobileoffice/mobileoffice')
    await followAll(app.top.locator('.office-entries button > span'))
  })
}

for (const as of ['13800000001', '13800000002', COACH, '13800000005', '13800000008', '13800000011']) {
  test(`the messages of ${as}`, async ({ app, page }) => {
    const { follow } = await start(app, as, MESSAGES)
    const messages = await app.call<UserMessage[]>(as, 'POST', '/koru/mobile/koruUserMessage/userMessageList', {})
    for (const [at, { messageTitle, redirectUrl, extrasInfo }] of messages.entries()) {
      // A message without address or extras has nothing to open. One that asks for a profile would
      // raise a dialog for the new member and count as a complaint.
      const onlyTells = !redirectUrl && extrasInfo === '{}'
      const asksForProfile = as === '13800000001' && extrasInfo.includes('isUserPerfect')
      // The learning materials are opened in documents.spec.ts, which waits for each to be drawn.
      if (onlyTells || asksForProfile || redirectUrl.includes('/appPdf')) continue
      await app.top.locator('.message').nth(at).click()
      await app.isAt('/pages_A/vivew/message/detail')
      // After follow the detail page is in front again, so one more step back is needed to reach
      // the list.
      await follow(messageTitle, () => app.top.locator('.detail-text').click())
      await page.goBack()
      await app.isAt(MESSAGES)
    }
  })
}
