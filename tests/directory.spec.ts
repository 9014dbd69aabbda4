/*
 * Browser tests of the public site directory: finding a site by region and name, reading its page
 * and asking for the way there. No member is passed to start. Answers of the geocoding service and
 * of one list are replaced to see how the pages report a failure.
 */
import { expect, test } from './test'

const SITE = '/pages_A/vivew/authenticationSite/authenSiteDetitel'

test('a visitor finds a site by region and name, and the way there', async ({ app, page }) => {
  await app.start({ at: '/pages_A/vivew/authenticationSite/authenSiteList' })
  await expect(app.top.getByRole('article')).toHaveCount(10)
  await app.tap('全国')
  await page.getByRole('button', { name: '北京市' }).click()
  await app.tap('确定')
  await expect(app.top.getByRole('article').last()).toContainText('北京市 昌平区')

  await app.top.getByPlaceholder('请输入站点名称').fill('朝阳')
  await app.tap('搜索')
  await expect(app.top.getByText('相关推荐')).toBeVisible()
  await app.top.getByText('KORU朝阳训练中心').click()
  await app.isAt(SITE, { id: 'S1001' })

  await app.tap(/工人体育场北路8号/)
  await expect(page.locator('.van-dialog')).toContainText('经度 116.4477，纬度 39.9312')
  await app.tap('取消')
  await app.tap(/周立群/)
  await expect(page.locator('img[src*="certificate/1.jpg"]').first()).toBeVisible()
})

test.describe(() => {
  test.use({ expectedError: /500/ })

  for (const [reply, message] of [
    [{ json: { status: '1', geocodes: [] } }, '地址有误，导航失败'],
    [{ status: 500 }, '导航服务异常'],
  ] as const) {
    test(`way-finding says ${message}`, async ({ app, page }) => {
      // An answer without a match and a failing service have to be told apart, so each reply has
      // its own message.
      await page.route('**/v3/geocode/geo*', (route) => route.fulfill(reply))
      await app.start({ at: '/pages_A/vivew/activity/activityDetitel', query: { id: '5002', category: '0' } })
      await app.tap(/测试地点/)
      await app.says(message)
    })
  }
})

test('a test leads to its site, whose public pictures move, and a list that fails hides no other', async ({ app }) => {
  await app.start({ at: '/pages_A/vivew/activity/activityDetitel', query: { id: '5002', category: '0' } })
  // Set once the activity page is open, so that the refusal meets the site page opened next. Its
  // tests must still appear beside the message.
  await app.fault({ path: '/koru/mobile/qxGoodsInfo/list', kind: 'refuse', msg: '系统繁忙' })
  await app.tap(/承办机构/)
  await app.isAt(SITE, { id: 'S1002' })
  await app.says('系统繁忙')
  await expect(app.top.getByText('报名中的晋级测试')).toBeVisible()

  await expect(app.top.getByRole('button', { name: '图片6' })).toHaveCount(0)
  const first = app.top.getByRole('button', { name: '图片1' }).first()
  // The strip has moved once the left edge of the first picture lies more than 10 pixels outside
  // the view.
  await expect.poll(async () => (await first.boundingBox())?.x).toBeLessThan(-10)
})
