/*
 * Tries the pickers for country, school, site, region and date from one host page, whose cells
 * show what each choice handed back. Country, school and site are chosen on pages of their own, so
 * those tests also check the return to the host; region and date open over it. The helpers find a
 * cell by its test id or exact title and read the text in it.
 */
import type { App } from './support/app'
import { pick } from './support/forms'
import { expect, test } from './test'

const host = '/workbench/pickers'
const value = (app: App, id: string) => app.top.getByTestId(id).locator('.van-cell__value')
const field = (app: App, title: string) =>
  app.top.locator('.van-cell', { has: app.page.getByText(title, { exact: true }) })
/**
 * The same text can also stand in a closed sheet or a covered page, so hidden matches are dropped;
 * a click on several matches would throw.
 */
const tap = (app: App, text: string) => app.page.getByText(text, { exact: true }).locator('visible=true').click()

const open = async (app: App, stored = {}) => {
  await app.start({ stored })
  await app.open(host)
}

test('the country picker writes into the form that opened it', async ({ app, page }) => {
  await open(app)
  await tap(app, '国家或地区')
  await page.getByPlaceholder('输入搜索名称').fill('塞尔')
  await tap(app, '塞尔维亚 (SRB)')
  await app.isAt(host)
  // One choice arrives in four places, each with its own part of the country: name and number, a
  // flag, the letter code, and the name alone.
  await expect(value(app, 'form')).toHaveText('塞尔维亚 688')
  await expect(value(app, 'part')).toHaveText('true')
  await expect(value(app, 'handed')).toHaveText('SRB')
  await expect(value(app, 'dynamic')).toHaveText('塞尔维亚')

  await tap(app, '国家或地区')
  // The search also takes the first letters of the pinyin: zg for zhong guo.
  await page.getByPlaceholder('输入搜索名称').fill('zg')
  await tap(app, '中国 (CHN)')
  await expect(value(app, 'part')).toHaveText('false')

  await tap(app, '国家或地区')
  await app.top.getByRole('button', { name: '返回' }).click()
  await app.isAt(host)
  // Leaving without a choice must keep the earlier one.
  await expect(value(app, 'form')).toHaveText('中国 156')
})

test('a choice reaches the form below also right after a reload', async ({ app }) => {
  await open(app)
  await tap(app, '国家或地区')
  await app.isAt('/pages/vivew/commNew/commCoutry')
  await app.page.reload()
  // After a reload the covered host is not set up until it is reached, so the choice has to be
  // kept for it until then.
  await tap(app, '阿尔巴尼亚 (ALB)')
  await app.isAt(host)
  await expect(value(app, 'handed')).toHaveText('ALB')
})

test('a country list that fails leaves a way back', async ({ app }) => {
  await open(app)
  await app.fault({ path: '/koru/dictCountry/all', kind: 'refuse', msg: '国家列表维护中', times: 1 })
  await tap(app, '国家或地区')
  await expect(app.page.getByText('国家列表维护中')).toBeVisible()
  await app.top.getByRole('button', { name: '返回' }).click()
  await app.isAt(host)
})

test('the school picker narrows by region and type, and searches the whole country by name', async ({ app, page }) => {
  const place = { province: '浙江省', city: '杭州市', adcode: '330106', citycode: '330100', matchCitycode: '330100' }
  await open(app, { addressComponent: place })
  await tap(app, '就读学校')
  const schools = app.top.locator('.card .van-cell')
  await expect(schools.first()).toHaveText('杭州市上城区实验小学浙江省 杭州市 上城区')
  await tap(app, '全部')
  await tap(app, '下城区')
  await tap(app, '确定')
  await expect(schools).toHaveCount(5)

  // The district chosen above is in Hangzhou, the school in Chengdu: a search by name must not be
  // bound by the filter.
  await page.getByPlaceholder('请输入就读学校名称').fill('成都体育')
  await app.top.getByRole('button', { name: '搜索' }).click()
  await tap(app, '成都体育学院')
  await app.isAt(host)
  await expect(value(app, 'dynamic')).toHaveText('{"schoolName":"成都体育学院","schoolNo":"5101000"}')
})

test('the site picker shows the answer to the last filter only, and hands a site back', async ({ app, page }) => {
  await open(app)
  const list = '/koru/mobile/koruExamMerchApply/list'
  await tap(app, '归属站点')
  await expect(app.top.locator('.row-card')).toHaveCount(20)

  await pick(app, '请选择省', '浙江省')
  await pick(app, '请选择市', '杭州市')
  // Delays the answer for 天津市, so that the one to the later search by name overtakes it.
  await app.fault({ path: list, kind: 'delay', ms: 1500, times: 1 })
  await pick(app, '浙江省', '天津市')
  await expect(app.top.getByRole('button', { name: '请选择市' })).toBeVisible()
  await page.getByPlaceholder('请输入站点名称').fill('杭州')
  await page.getByPlaceholder('请输入站点名称').fill('西湖')
  await page.keyboard.press('Enter')
  await expect(app.top.locator('.row-card')).toHaveText(['西湖之江训练基地浙江省 杭州市 西湖区 之江路148号'])
  // A search by name also resets the province, so the button is back to its first text.
  await expect(app.top.getByRole('button', { name: '请选择省' })).toBeVisible()
  // 1600 ms outlast the delay of 1500, so the late answer has come by now and must not have
  // replaced the single card.
  await page.waitForTimeout(1600)
  await expect(app.top.locator('.row-card')).toHaveCount(1)

  await tap(app, '西湖之江训练基地')
  await app.isAt(host)
  await expect(value(app, 'handed')).toHaveText('西湖之江训练基地')
})

test('a picker asks again for regions that did not come', async ({ app }) => {
  await open(app)
  const path = '/system/mobile/administrativeRegion/getChildCodeNameMap'
  await app.fault({ path, kind: 'refuse', msg: '地区维护中' })
  await tap(app, '归属站点')
  await expect(app.page.getByText('地区维护中')).toBeVisible()
  // The regions were refused when the page opened; opening the filter must ask for them again
  // instead of showing an empty list.
  await tap(app, '请选择省')
  await expect(app.page.getByText('天津市', { exact: true })).toBeVisible()
})

test('a region is chosen column by column, also where a city has no districts', async ({ app }) => {
  await open(app)
  await tap(app, '所在地区')
  await tap(app, '湖北省')
  // Left while it spins, a wheel must not go on at the next opening.
  const finger = await app.page.context().newCDPSession(app.page)
  // The finger goes up from 780 to 580, which sets the wheel spinning. The last entry has no
  // height and so gives no touch points, as the end of a touch requires.
  for (const [type, ...heights] of [['touchStart', 780], ['touchMove', 700], ['touchMove', 580], ['touchEnd']] as const)
    await finger.send('Input.dispatchTouchEvent', { type, touchPoints: heights.map((y) => ({ x: 60, y })) })
  await tap(app, '取消')
  await tap(app, '所在地区')
  await tap(app, '确定')
  // The cancelled spin has left no trace. This city has no districts, so its own name fills the
  // third place.
  await expect(field(app, '所在地区')).toContainText('山东省 莱芜市 莱芜市')
  await tap(app, '所在地区')
  await tap(app, '湖北省')
  await tap(app, '黄石市')
  await tap(app, '西塞山区')
  await tap(app, '确定')
  await expect(field(app, '所在地区')).toContainText('湖北省 黄石市 西塞山区')
  await tap(app, '省市筛选')
  await tap(app, '确定')
  await expect(field(app, '省市筛选')).toContainText('全部')
})

test('a short month ends on its last day; the back key keeps the date, and “取消” takes it back', async ({
  app,
  page,
}) => {
  await open(app)
  // An answer that is still under way would set the app's clock back to today.
  await page.waitForLoadState('networkidle')
  // The server refuses signatures of another day, and the home tab below may still be asking.
  await page.route('**/gateway/**', () => {})
  // A clock that stood still would make Vue pass over taps on all that is drawn from now on.
  await page.clock.setSystemTime('2028-01-31T10:00:00+08:00')
  await tap(app, 'yyyy-MM-dd')
  // From 31 January to February the day has to move to the last one there is: 29, as 2028 is a
  // leap year.
  await tap(app, '02月')
  await tap(app, '确定')
  await expect(field(app, 'yyyy-MM-dd')).toContainText('2028-02-29')
  await tap(app, 'yyyy-MM-dd')
  await page.goBack()
  await app.isAt(host)
  // The sheet must be gone before the next tap, which would otherwise meet it while it closes.
  await expect(page.getByText('确定').locator('visible=true')).toHaveCount(0)
  await expect(field(app, 'yyyy-MM-dd')).toContainText('2028-02-29')
  await tap(app, 'yyyy-MM-dd')
  await tap(app, '取消')
  await expect(field(app, 'yyyy-MM-dd')).not.toContainText('2028')
})
