/*
 * Runs one test for each of three catalogues that the server may give for the tab bar, and checks
 * which buttons the bar then shows and which one is current. The catalogue stands between the
 * fixed 首页 and 我的. Three places fit at most: the third case gives four, and 排行榜, the last of them,
 * is left out.
 */
import { expect, test } from './test'

const place = (catalogName: string, catalogUrl: string) => ({
  catalogName,
  catalogUrl,
  catalogIcon: '/static/img/zw_2.png',
})
const community = place('社区', '/pages/realTimeList/realTimeList')
const shop = place('商城', '/pages/shopping/shopping')
const courses = place('课程', '/pages/onlineCourses/onlineCoursesList')
const ranking = place('排行榜', '/pages_A/vivew/playerRankingList/playerRankingIndex')

for (const { tabs, names } of [
  { tabs: [], names: ['首页', '我的'] },
  { tabs: [ranking, shop], names: ['首页', '排行榜', '商城', '我的'] },
  { tabs: [community, shop, courses, ranking], names: ['首页', '社区', '商城', '课程', '我的'] },
]) {
  test(`the tab bar offers ${names.join('、')}`, async ({ app, page }) => {
    // Must stand before the app starts, as the bar is read then. Other categories fall back to the
    // answer they would have had.
    await page.route('**/queryMerchCatalog', (route) =>
      route.request().postDataJSON().catalogCategory === '2'
        ? route.fulfill({ json: { code: 200, msg: '', data: tabs } })
        : route.fallback(),
    )
    await app.start({ as: '13800000002' })
    const place = (name: string) => app.top.getByRole('navigation').getByRole('button', { name })
    await expect(app.top.getByRole('navigation').getByRole('button')).toHaveText(names)

    // A page that is no tab opens over the tab, which stays the current one.
    if (tabs.includes(ranking) && names.includes(ranking.catalogName)) {
      // Runs for the second case alone: the third has 排行榜 in its catalogue but not in its bar.
      await place(ranking.catalogName).click()
      await app.isAt(ranking.catalogUrl)
      await page.goBack()
      await expect(place('首页')).toHaveAttribute('aria-current', 'page')
    }
    await place('我的').click()
    await app.isAt('/pages/my/my')
    await expect(place('我的')).toHaveAttribute('aria-current', 'page')
  })
}
