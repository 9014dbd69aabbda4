/*
 * Tests the ranking boards and the growth reports. The board tests follow filters from the page
 * into the ranking queries and back into the rows, down to the 500th place. The report tests go
 * from the mine tab, a direct address or a message to the charts, and delay, empty or refuse
 * single answers on the way. A waiting request is registered before the action that sends it, and
 * a fault before the request it is meant for.
 */
import type { App } from './support/app'
import { pick, sent, sentTo } from './support/forms'
import { pullDown, scroller, scrollToEnd } from './support/scroll'
import { expect, test } from './test'

const boards = '/pages_A/vivew/playerRankingList/playerRankingIndex'
const choice = '/pages_A/vivew/playerRankingList/AllEventsDetails'
const report = '/pages_B/vivew/report/myreport'
const signups = '/koru/mobile/koruSignupInfo'
/**
 * Spread into start() by the report tests, which then add the page. The signNo ends in the userId,
 * so the two have to be changed together.
 */
const parent = { as: '13800000002', query: { userId: 'P800021', signNo: 'S5006P800021' } }

const rows = (app: App) => app.top.getByRole('listitem')
const chart = (app: App) => app.top.locator('figure svg')

/** Does something, and waits for the rows of the query that it sends. */
async function asks(app: App, call: string, act: () => Promise<unknown>, query: object) {
  // The home tab below asks for a ranking too, in pages of another size.
  const request = app.page.waitForRequest((each) => each.url().endsWith(call) && each.postDataJSON().pageSize === 50)
  await act()
  // Each query checked through here must start at page 1, so a changed filter may not carry on
  // from an old position.
  expect((await request).postDataJSON()).toMatchObject({ pageNum: 1, ...query })
  await rows(app).first().waitFor()
}

test('the board of tests follows province, test and level, keeps them across tabs, and a pull resets them', async ({
  app,
}) => {
  const ranks = (act: () => Promise<unknown>, query: object) => asks(app, '/newRankingList', act, query)
  // The depth of the board follows its scope: 200 places for the country, 100 for a province, 50
  // for a single test. Level '6' is U9, '8' is U11 and '9' is U12.
  const nationwide = { rank: '200', provinceCode: '', goodsId: '', identityLevel: '6' }
  await ranks(() => app.start({ at: boards }), nationwide)
  await ranks(() => pick(app, 'U9', 'U12'), { ...nationwide, identityLevel: '9' })
  // Choosing a province puts the level back from U12 to U9, hence '6' again and not '9'.
  await ranks(() => pick(app, '全国', '上海市'), { rank: '100', provinceCode: '310000', identityLevel: '6' })
  await expect(rows(app).first().getByAltText('第1名')).toBeVisible()

  await app.tap('选择晋级测试')
  await app.isAt(choice, { provinceCode: '310000', provinceName: '上海市' })
  await app.shows('浦东新区')
  await pick(app, '上海市', '北京市')
  await app.top.getByRole('searchbox').fill('U10')
  await app.tap('搜索')
  await app.shows('海淀区')
  // The new province and the search must both have replaced the list: no district of 上海市 is left,
  // nor a test for U4-U9.
  await expect(app.top).not.toContainText(/浦东新区|U4-U9/)
  const ofTest = { rank: '50', provinceCode: '110000', goodsId: expect.stringMatching(/^G/), identityLevel: '8' }
  await ranks(() => app.tap(/海淀区.*晋级测试/), ofTest)
  await app.shows(/北京市.*海淀区\d+月U10-U16晋级测试.*U11/)
  await expect(rows(app).first().getByAltText('第1名')).toBeVisible()

  // The province is shared between the tabs, while stage and test belong to one tab each.
  await asks(app, '/qxRankList', () => app.tab('挑战赛排行榜'), {
    rank: '100',
    provinceCode: '110000',
    attrStage: '34',
  })
  await asks(app, '/qxRankList', () => pick(app, '决赛', '小组赛'), { attrStage: '1' })
  // Coming back must repeat the full earlier query, with test and level, and not fall back to the
  // province.
  await ranks(() => app.tab('晋级测试排行榜'), ofTest)
  await ranks(() => pullDown(app), nationwide)
  await app.shows(/全国.*选择晋级测试.*U9/)
})

test("the home tab's ranking goes on in the board, whose rows open their players", async ({ app }) => {
  await app.start({ as: parent.as })
  const heading = app.top.getByRole('heading', { name: '晋级测试排行榜' })
  // The ranking appears only once the page has been scrolled far enough, so scrolling is repeated
  // in steps until its heading shows.
  await expect(async () => {
    await scroller(app).evaluate((box) => box.scrollBy(0, 600))
    await expect(app.top.getByText('全省排名')).toBeVisible({ timeout: 500 })
  }).toPass()
  // The name is read before leaving, as the home tab is no longer on top afterwards.
  const name = await app.top.locator('.ranking li .ellipsis').first().innerText()
  await heading.click()
  await app.isAt(boards)
  await app.shows(/北京市.*区\d+月U\d+-U\d+晋级测试/)
  await expect(rows(app).first()).toContainText(name)
  await rows(app).first().click()
  await app.isAt('/pages_D/vivew/youthGame/scheduleResults/playerProfile')
  await app.shows(name)
})

test('the board of points reaches its 500th place, also past a page that fails', async ({ app, page }) => {
  test.slow()
  await app.start({ at: boards, query: { type: '2', provinceCode: '310000' } })
  await expect(rows(app)).toHaveCount(50)
  // The canonical address keeps the type and drops the province, so the boards of all provinces
  // count as one page.
  await expect(page.locator('link[rel=canonical]')).toHaveAttribute('href', /playerRankingIndex\?type=2$/)
  await app.fault({
    path: '/koru/mobile/koruUserMemberIntegral/getPlayerIntegralRank',
    kind: 'refuse',
    msg: '稍后再试',
  })
  await scrollToEnd(app)
  await app.top.getByText('加载失败，点此重试').click()
  // At 50 rows a page, 500 places take ten pages, nine of them loaded by scrolling. Each round
  // scrolls once and looks briefly for the end, and the interval of 0 starts the next round
  // without a pause.
  await expect(async () => {
    await scrollToEnd(app)
    await expect(app.top.getByRole('status')).toHaveText('—— 到底了 ——', { timeout: 300 })
  }).toPass({ intervals: [0] })
  await expect(rows(app)).toHaveCount(500)
  // Together with the count, this shows that the page retried after the failure was neither
  // skipped nor added twice.
  await expect(rows(app).last().locator('.place')).toHaveText('500')
  await expect(app.top.getByRole('tab', { selected: true })).toBeInViewport()
})

test('a board whose depth is refused can be tried again; results are cut to two decimals', async ({ app }) => {
  // The values come as a number, a string, a longer fraction and null. 7.129 must give 7.12, where
  // rounding would give 7.13, and null gives a dash instead of 0.00.
  const results = [7, '7.1', 7.129, null].map((optimalResult, at) => ({ signRank: at + 4, optimalResult }))
  await app.start({ at: boards, query: { type: '9' } })
  // The first board has to be finished before the fault is set, or its own requests could use it
  // up.
  await rows(app).first().waitFor()
  await app.fault({ path: '/system/mobile/param/selectSysParamAll', kind: 'refuse', msg: '稍后再试' })
  await app.answer('/koru/mobile/qxRank/qxRankList', results)
  await app.tab('挑战赛排行榜')
  await app.top.getByText('加载失败，点此重试').click()
  await expect(rows(app).locator('b')).toHaveText(['7.00', '7.10', '7.12', '-'])
})

test('from the mine tab to the latest report, through its charts, and on to an earlier one', async ({ app, page }) => {
  const fetched: string[] = []
  page.on('request', (request) => fetched.push(request.url()))
  await app.start({ as: parent.as })
  await app.tap('我的')
  const entry = app.top.getByText('成长报告').first()
  await entry.waitFor()
  // The chart library must not be fetched before a report is opened. The entry is awaited first,
  // so that the tab has had its chance to load things.
  expect(fetched.join()).not.toContain('echarts')
  await entry.click()
  // An empty signNo stands for the latest report; an earlier one is opened with its own number.
  await app.isAt(report, { userId: 'P800021', signNo: '' })
  await expect(chart(app)).toContainText(/立定跳远得分：\s\d+cm最高分：\s[\d.]+cm/)
  expect(fetched.join()).toContain('echarts')
  await app.tab('运球技术')
  await expect(chart(app)).toContainText([/绕桩运球/, /全场运球上篮/])

  await app.tap('历史报告')
  await expect(app.top.getByRole('article')).toHaveCount(3)
  await app.tap('查看报告')
  await app.isAt(report, { userId: 'P800021', signNo: 'S5104P800021' })
  await app.shows('88.4本场得分')
})

test('a late or refused group never shows under another tab, and the page scrolls again', async ({ app, page }) => {
  const path = `${signups}/getSingleScore`
  await app.start({ ...parent, at: report })
  await expect(chart(app)).toContainText('立定跳远')
  await app.fault({ path, kind: 'delay', ms: 1000 })
  // The tab is left only after its request has gone out. Otherwise the delay could fall on the
  // request of the next tab.
  await Promise.all([sent(app, path), app.tab('运球技术')])
  await expect(chart(app)).toHaveCount(0)
  await app.tab('传球与投篮')
  // Longer than the delay of 1000 ms, so the late answer has arrived by the time the chart is
  // checked.
  await page.waitForTimeout(1200)
  await expect(chart(app)).toContainText('一分钟投篮')
  await expect(app.top).not.toContainText('绕桩运球')

  await app.fault({ path, kind: 'refuse', msg: '稍后再试' })
  await app.tab('身体素质')
  await app.says('稍后再试')
  // A refused group must clear the chart of the tab before it, or those scores would stand under
  // the wrong heading.
  await expect(app.top).not.toContainText('一分钟投篮')
  await expect(scroller(app)).toHaveCSS('overflow-y', 'auto')
  await app.top.getByText('加载失败，点此重试').click()
  await expect(chart(app)).toContainText('立定跳远')
})

for (const call of ['list', 'signupDetail', 'getScodeModel', 'getSingleScore']) {
  test(`the report with analysis drops its mask when ${call} is null or refused`, async ({ app, page }) => {
    const path = `${signups}/${call}`
    await app.answer(path, null)
    await app.start({ ...parent, at: '/pages_B/vivew/report1/report1' })
    // Only two calls have a text of their own; getScodeModel and getSingleScore fall through to
    // 暂无数据. Without signupDetail the comparison is still shown.
    await app.shows({ list: '暂无成长报告', signupDetail: '超越全国' }[call] ?? '暂无数据')
    await expect(page.locator('.van-toast')).toBeHidden()

    await app.fault({ path, kind: 'refuse', msg: '稍后再试' })
    await page.reload()
    await app.says('稍后再试')
    await app.top.getByText('加载失败，点此重试').click()
    await app.shows(/本场得分.*绕桩运球：[\d.]+s\s*超越全国/)
    await expect(page.locator('.van-toast')).toBeHidden()
  })
}

test('a message opens the report with analysis, masked until its second group is there', async ({ app }) => {
  const groups = sentTo(app, '/getSingleScore')
  await app.start({ as: parent.as })
  // The delay leaves enough time to see the mask between the first group and the second.
  await app.fault({ path: `${signups}/getSingleScore`, kind: 'delay', ms: 1500 })
  await app.push({ url: 'pages_B/vivew/report1/report1?userId=P800021&signNo=S5006P800021', extrasMap: {} })
  await app.shows('本场得分')
  await app.says('加载中...')
  await app.shows('超越全国')
  // Exactly one request for a group, with the signNo taken from the address inside the message.
  expect(groups).toEqual([{ paramCode: 'dribbling', signNo: 'S5006P800021' }])
})
