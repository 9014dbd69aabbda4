/*
 * Drives a workbench page that offers posters, share sheets, a photo strip and a payment, each
 * behind a button. The poster tests follow one path: open the poster, save it, choose where to
 * share, and compare the imitation of WeChat with the record that the page shows as shared. Others
 * check what closes a layer, which answers are dropped and when the server is told of a payment.
 * The last one replaces the browser's own share function.
 */
import type { App } from './support/app'
import { expect, test } from './test'

const MEMBER = '13800000002'

const open = async (app: App, as?: string) => {
  await app.start({ as })
  await app.open('/workbench/sharing')
}

const poster = (app: App) => app.top.getByRole('dialog', { name: '海报' })
const shared = (app: App) => app.top.getByTestId('shared')
/**
 * Looked up in the whole page, not in app.top like the other two.
 */
const weChat = (app: App) => app.page.getByRole('dialog', { name: '模拟微信' })

test('a points poster is saved and shared, and leaves no share record behind', async ({ app, page }) => {
  await open(app, MEMBER)
  await app.tap('晋级测试')
  await expect(poster(app)).toContainText(/[\d.]+分\s*第\d+名\s*十\d+积分/)
  await app.tap('保存并分享')

  // Set up before the tap, since the download may start before the tap returns.
  const download = page.waitForEvent('download')
  await app.tap('下载')
  expect((await download).suggestedFilename()).toMatch(/\.jpg$/)

  await app.tap('微信')
  // The two buttons differ in the link: 晋级测试 gives userPlayerIndex 2, and 挑战赛 further down gives
  // 1.
  await expect(weChat(app)).toContainText('/pages_D/vivew/youthPage/index?activeIndex=2&userPlayerIndex=2')
  await expect(shared(app)).toHaveText(/"type":"1","coverImg":"http.+\.jpg"/)
  await app.tap('发送')
  await expect(weChat(app)).toBeHidden()

  // A click in the corner lies beside the picture and closes the poster. The share record has to
  // go with it, or the next share could start from old data.
  await poster(app).click({ position: { x: 5, y: 5 } })
  await expect(poster(app)).toBeHidden()
  await expect(shared(app)).toBeEmpty()

  await app.tap('挑战赛')
  await app.tap('保存并分享')
  await app.tap('微信')
  await expect(weChat(app)).toContainText('activeIndex=2&userPlayerIndex=1')
})

test('a poster says that it is loading, and a double tap leaves it open', async ({ app, page }) => {
  // The clock has to be replaced before the page loads, so that the page's timers run on it.
  await page.clock.install()
  await open(app, MEMBER)
  await app.fault({ path: '/koru/mobile/qxRank/queryUserRankBySignNoNew', kind: 'delay', ms: 1500 })
  // The page's time stands still from here, so the tap and the click after it fall on the same
  // instant, like a very quick double tap. The second one must not close the poster that the first
  // has opened.
  await page.clock.pauseAt(Date.now() + 60_000)
  await app.tap('晋级测试')
  await expect(poster(app)).toHaveText('加载中...')
  // Sends the event straight to the element, without the checks and the waiting of a normal click.
  await poster(app).dispatchEvent('click')
  await page.clock.resume()
  await expect(poster(app)).toContainText('林一诺')
})

test('a result that arrives after the poster has closed is dropped', async ({ app, page }) => {
  await open(app, MEMBER)
  const path = '/koru/mobile/qxRank/queryUserRankBySignNoNew'
  await app.fault({ path, kind: 'delay', ms: 300 })
  await app.tap('晋级测试')
  await page.goBack()
  await expect(poster(app)).toBeHidden()
  // Waits twice as long as the answer is delayed, because a result that is dropped leaves no sign
  // of its arrival.
  await page.waitForTimeout(600)
  await expect(shared(app)).toBeEmpty()
})

test('a refused or missing cover is told, shares nothing and can be asked for again', async ({ app, page }) => {
  const path = '/koru/mobile/koruRank/getRankImgUrl'
  await open(app)
  // All three ranks are at or above 1000 and must read 999+, with 1000 as the edge. The totals
  // below are cut, not rounded: 15,670 becomes 1.5万, though 1.567 would round to 1.6, and
  // 123,456,789 becomes 1.2亿.
  const crowded = { siteRank: 1024, provinceRank: 1000, countryRank: 98_321 }
  const data = {
    ...crowded,
    signNo: 'S5102P800021',
    provinceTotalPeopleNums: 15_670,
    countryTotalPeopleNums: 123_456_789,
  }
  await app.answer('/koru/mobile/koruRank/queryPlayerRankBySignNo', data)
  await app.tap('前三名之外')
  await expect(poster(app)).toContainText(/999\+本场排名999\+共1.5万人全省排名999\+共1.2亿人全国排名/)
  await app.tap('保存并分享')
  // The first answer is refused with a message, which is shown. The second has code 200 but no
  // picture and no message, so the page must notice the gap itself and use its own text. The tap
  // after the loop meets no fault and has to work.
  for (const fault of [{ msg: '海报生成中' }, { code: 200, data: '', msg: '' }]) {
    await app.fault({ path, kind: 'refuse', ...fault })
    await app.tap('朋友圈')
    await expect(page.getByText(fault.msg || '海报生成失败')).toBeVisible()
    await expect(weChat(app)).toBeHidden()
  }
  await app.tap('朋友圈')
  await expect(weChat(app)).toContainText('球员排行榜')
})

test('recommends goods by a poster, once the user has signed in', async ({ app, page }) => {
  await open(app)
  await app.tap('分享')
  await expect(page.getByText('您还未登录，是否去登录？')).toBeVisible()

  // Starts afresh as a member, since the first half only shows that a visitor is asked to log in.
  await open(app, MEMBER)
  await app.tap('分享')
  await page.getByText('生成海报').click()
  const download = page.waitForEvent('download')
  await app.tap('保存海报')
  await download
  // A click on the picture itself must leave the poster open, unlike one beside it.
  await poster(app).getByRole('img').click()
  await expect(poster(app)).toBeVisible()
})

test('the back key closes a question or a sheet in place of the page', async ({ app, page }) => {
  await open(app)
  for (const [button, text] of [
    ['分享', '您还未登录，是否去登录？'],
    ['仅聊天', '微信'],
  ] as const) {
    await app.tap(button)
    // Restricted to the popup and to the exact text, so that the same words elsewhere on the page
    // do not count.
    const shown = page.locator('.van-popup').getByText(text, { exact: true })
    await expect(shown).toBeVisible()
    await page.goBack()
    await expect(shown).toBeHidden()
    await app.isAt('/workbench/sharing')
  }
})

test('the highlight strip needs three photos', async ({ app, page }) => {
  await open(app)
  const strips = app.top.getByRole('region', { name: '精彩瞬间' })
  await expect(strips).toHaveCount(2)
  await expect(strips.first().getByRole('img')).toHaveCount(3)
  await expect(strips.last().getByRole('img')).toHaveCount(10)
  await strips.first().getByRole('button', { name: '点击查看更多' }).click()
  await app.isAt('/pages_A/vivew/flashBack/flashBackDetails')
  await page.goBack()
})

test('a payment counts once the server has heard of it', async ({ app, page }) => {
  await open(app)
  const notices: string[] = []
  // Answers the notice itself and notes its method, so the test can tell when it was sent and how
  // often.
  await page.route('**/paid', (route) => {
    notices.push(route.request().method())
    return route.fulfill({ json: { code: 200 } })
  })
  // The entries come in the order written, with the successful payment last. The check at the top
  // of each pass therefore shows that neither the cancelled nor the failed one has sent a notice.
  for (const [choice, result] of Object.entries({ 取消支付: 'cancelled', 支付失败: 'failed', 支付成功: 'paid' })) {
    expect(notices).toEqual([])
    await app.tap('支付')
    await app.tap(choice)
    await expect(app.top.getByTestId('answer')).toHaveText(result)
  }
  expect(notices).toEqual(['POST'])
})

test("a phone's own share menu gets the page's card, also when the tap lies too far back", async ({ app, page }) => {
  // Runs before the page's own scripts, so the page finds this share function from the start. push
  // returns the new length, which is 1 on the first call: that call is recorded and then rejected,
  // as browsers do without a recent tap. Later calls succeed.
  await page.addInitScript(() => {
    const sent: ShareData[] = []
    const share = async (data: ShareData) => {
      if (sent.push(data) === 1) throw new DOMException('', 'NotAllowedError')
    }
    Object.assign(navigator, { share, sent })
  })
  await open(app)
  const address = `${app.address}/pages_D/vivew/competition/eventDetails?goodsId=T1001`
  await expect(page.locator('link[rel=canonical]')).toHaveAttribute('href', address)
  await app.tap('分享页面')
  // This tap comes after the rejected attempt and gives the browser a new user action to share
  // from.
  await page.getByRole('button', { name: '分享', exact: true }).last().click()
  // Two equal entries are expected, because the rejected call was recorded as well. Polling allows
  // for the second call coming a little after the click.
  await expect
    .poll(() => page.evaluate(() => (navigator as Navigator & { sent: ShareData[] }).sent))
    .toEqual([1, 2].map(() => ({ title: '北京城市联赛', url: address })))
})
