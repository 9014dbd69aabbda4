/*
 * Drives the ranking, event and search pages for adult and youth players in a browser, and checks
 * both what is drawn and what was asked of the server. A test starts the app at a route, works its
 * filters, tabs and search fields, and then reads rows, cards or recorded request bodies.
 * Recorders, stubs and faults are set up before the step that triggers the request, since a
 * request that has already left would be missed. Where a list must lack something, a check that it
 * has loaded comes first if an empty list could pass by accident.
 */
import { getNowDay } from '@/common/lib/time'
import type { Envelope } from '@/records/envelope'
import type { EventTimes, TestResult } from '@/records/events'
import type { App } from './support/app'
import { pick, sentTo } from './support/forms'
import { pullDown, scroller, scrollToEnd } from './support/scroll'
import { expect, test } from './test'

const adult = '/pages_D/vivew/ththList'
const youth = '/pages_D/vivew/youthPage'
const points = '/koru/mobile/koruUserMemberIntegral'

/**
 * A locator is searched anew at each use, so one kept in a constant follows the list as filters
 * redraw it.
 */
const rows = (app: App) => app.top.locator('.rank-row')
const cards = (app: App) => app.top.locator('.event-card')

/** Picks a year for a list of events, and gives the years that this time of theirs then falls in. */
async function yearsFor(app: App, time: keyof EventTimes, label: string, ...names: string[]) {
  // Listening begins before the pick, so a quick answer is not missed. The first matching answer
  // is taken, whichever request it belongs to, so callers must let earlier list requests finish.
  // The pattern accepts addresses ending in GoodsInfo/newList and GoodsInfo/list.
  const answer = app.page.waitForResponse(/GoodsInfo\/(newL|l)ist$/)
  await pick(app, label, ...names)
  const { data }: Envelope<EventTimes[]> = await (await answer).json()
  // Dates of 2024-03-01 and 2024-11-20 both shrink to "2024", and the set keeps one. An empty list
  // gives an empty array, so a filter that finds nothing cannot pass as the right year.
  return [...new Set(data.map((event) => event[time].slice(0, 4)))]
}

test('from a ranking row to the profile, an event and one game', async ({ app }) => {
  await app.start({ at: `${adult}/ththList` })
  await app.tab('排行榜')
  await pick(app, '全国', '广东省')
  const row = rows(app).filter({ hasText: '欧阳杰' })
  const woman = rows(app).filter({ hasText: '朱可欣' })
  // The filter is tried both ways: each sex hides the other's row, so a filter that does nothing
  // fails at one of the checks.
  await pick(app, '性别', '女')
  await expect(row).toHaveCount(0)
  await expect(woman).toHaveCount(1)
  await pick(app, '女', '男')
  await expect(woman).toHaveCount(0)
  await row.scrollIntoViewIfNeeded()
  // Place and total are read from the row before it is opened, so the profile is compared with
  // what the list showed and not with fixed numbers.
  const place = await row.locator('.place').textContent()
  const total = await row.locator('b').textContent()
  // Two clicks in quick succession must still end on the profile of this player.
  await row.dblclick()

  await app.isAt(`${adult}/playerProfile`, { registerUserId: '800008' })
  await app.shows(`积分${total}`)
  await app.shows(`全省排名：广东省第${place}名`)
  await app.tab('赛事信息')
  await app.top.getByText('滨江公开赛（上海站）').click()
  await app.isAt('/pages_D/vivew/competition/eventDetails')
  await app.top.getByText('赛程安排及比赛结果').click()
  await app.tab('公开组')
  await app.tab('赛程表')
  // The team may play several matches, and a click on a locator with more than one hit throws,
  // hence the first.
  await app.top.locator('.match', { hasText: '星火飞鹰' }).first().click()
  await app.isAt('/pages_D/vivew/eventDetails/eventDetails')
  await expect(app.top.getByText('欧阳杰')).toBeVisible()
})

test('the competitions wait as they were left, and a pull brings back the city but keeps the filters', async ({
  app,
}) => {
  // Recording starts before the app does, so that the request of the first load is the first
  // entry.
  const sent = sentTo(app, '/ththGoodsInfo/newList')
  await app.start({ at: `${adult}/ththList`, query: { citycode: '440100', regText: '广州市' } })
  // Waiting for a matching card first keeps the next check from passing on a list that is still
  // empty.
  await expect(cards(app).filter({ hasText: '广州市' })).not.toHaveCount(0)
  await expect(cards(app).filter({ hasNotText: '广州市' })).toHaveCount(0)
  await pick(app, '广州市', '全国')
  await expect(cards(app)).toHaveCount(10)
  // The text is typed but not submitted. Scrolling for page 2 must not pick it up, which the empty
  // keywords of the third request confirm below.
  await app.top.getByPlaceholder('请输入赛事名称').fill('城市联赛')
  await scrollToEnd(app)
  await expect(cards(app)).toHaveCount(20)

  await app.tab('排行榜')
  await expect(rows(app)).toHaveCount(30)
  await scrollToEnd(app)
  await expect(rows(app)).toHaveCount(60)
  await app.tab('查询赛事')
  await expect(cards(app)).toHaveCount(20)
  // An array must match in length too, so these three requests are the whole traffic: Guangzhou,
  // the whole country, and its second page. Going to the rankings and back has asked for nothing
  // again.
  expect(sent).toMatchObject([{ cityCode: '440100' }, { cityCode: '' }, { pageNum: 2, keywords: '' }])

  // The list is scrolled down and the height of the filter bar noted, because a new choice must
  // not make the bar jump.
  await scroller(app).evaluate((box) => box.scrollTo(0, 600))
  const filter = await app.top.getByText('全部状态').boundingBox()
  // Choosing a level also puts the typed name to use, so the cards are now narrowed by both.
  await pick(app, '级别', 'L4')
  await expect(cards(app).filter({ hasNotText: '城市联赛' })).toHaveCount(0)
  // A precision of -1 allows a difference of less than 5 pixels, half of ten.
  expect((await app.top.getByText('全部状态').boundingBox())!.y).toBeCloseTo(filter!.y, -1)

  // The pull returns to the city given at the start, although the whole country was picked since,
  // while level and name stay and paging begins again at 1.
  await pullDown(app)
  await expect(cards(app)).toHaveText([/广州 城市联赛/])
  expect(sent.at(-1)).toMatchObject({ cityCode: '440100', goodsLevel: '4', keywords: '城市联赛', pageNum: 1 })
  // Emptying the field is enough to send a new request. It leaves a little later, hence the
  // polling.
  await app.top.getByPlaceholder('请输入赛事名称').clear()
  await expect.poll(() => sent.at(-1)).toMatchObject({ keywords: '' })
})

test("a city's list ends after 500 players, and its name moves into the bar", async ({ app, page }) => {
  // The stub fills every page and claims 1200 players, so the data never gives a reason to stop
  // and the end at 500 has to come from the page itself.
  await page.route(`**${points}/getRegisterUserIntegralRankList`, (route) => {
    // Ranks run on across pages: page 3 has 100 before it and holds ranks 101 to 150.
    const before = (route.request().postDataJSON().pageNum - 1) * 50
    const data = Array.from({ length: 50 }, (_, at) => ({ userRank: before + at + 1, userName: '球员' }))
    return route.fulfill({ json: { code: 200, data, totalCount: 1200 } })
  })
  await app.start({ at: `${adult}/ththList`, query: { activeIndex: '1', userPlayerIndex: '2' } })
  await rows(app).filter({ hasText: '广州市' }).click()
  await app.isAt(`${adult}/ranNokList`, { cityCode: '440100' })
  const bar = app.top.getByRole('heading', { level: 1 })
  await expect(bar).toHaveText('城市排行榜')
  // Ten rounds, from 50 rows to 500. The count is awaited before scrolling, or two scrolls could
  // fall into one load. The scroll after the tenth page must bring the closing line instead of
  // more rows.
  for (let count = 50; count <= 500; count += 50) {
    await expect(rows(app)).toHaveCount(count)
    await scrollToEnd(app)
  }
  await expect(app.top.getByText('—— 到底了 ——')).toBeVisible()
  // The same heading read "城市排行榜" before the scrolling; province and city have taken its place.
  await expect(bar).toHaveText('广东省·广州市')
})

test('both searches keep one history, and further pages use the term that was searched', async ({ app, page }) => {
  // With the one added below, twelve terms are stored, more than the ten that the page shows.
  const older = Array.from({ length: 11 }, (_, at) => `球员${at}`)
  const field = app.top.getByPlaceholder('请输入球员姓名')
  const terms = app.top.locator('.terms button')
  await app.start({ stored: { playerSearchHistory: [...older, '王'] } })
  await app.open(`${youth}/index`, { activeIndex: '2' })
  // This field on the hub has a slightly different placeholder from the one on the search page.
  // Tapping it opens that page, with the cursor already in its field.
  await app.top.getByPlaceholder('请输入球员名称').click()
  await expect(terms).toHaveText(older.slice(0, 10))
  await expect(field).toBeFocused()
  await app.tap('搜索')
  await app.says('搜索内容不能为空')

  // The ampersand would cut the term short if it went into the address unescaped.
  await field.fill('林&诺')
  await field.press('Enter')
  await app.isAt(`${youth}/searchResult`, { inputValue: '林&诺' })
  await expect(app.top.getByText('暂无内容')).toBeVisible()
  await field.fill('王')
  await app.tap('搜索')
  await expect(rows(app)).toHaveCount(30)
  // A new term is typed but not searched, so the second page must still belong to the old one: all
  // the rows contain 王.
  await field.fill('李')
  await scrollToEnd(app)
  await expect(rows(app).nth(30)).toBeAttached()
  await expect(rows(app).filter({ hasNotText: '王' })).toHaveCount(0)

  // One step back reaches the search page with an empty field, although two terms were searched;
  // the second search has not stacked another result page on the first.
  await page.goBack()
  await expect(terms.first()).toHaveText('王')
  await expect(field).toHaveValue('')
  // The repeated term moves from the end to the front without leaving a double, and the store
  // keeps all 13 terms though fewer are shown.
  expect(await app.stored('playerSearchHistory')).toEqual(['王', '林&诺', ...older])

  // The adult search page works on the same stored list. Cancelling leaves it alone, and
  // confirming removes the stored entry altogether.
  await app.open(`${adult}/search`)
  await app.tap('清除历史记录')
  await app.tap('取消')
  await expect(terms.first()).toHaveText('王')
  await app.tap('清除历史记录')
  await app.tap('确定')
  await expect(app.top.getByText('暂无搜索历史')).toBeVisible()
  expect(await app.stored('playerSearchHistory')).toBeNull()
})

test('the youth ranking shown is the one of the filter shown, however late the answers come', async ({ app }) => {
  const results = sentTo(app, '/qxRankList')
  const byPoints = sentTo(app, '/getUserIntegralRankList')
  // The parameters come 1.5 seconds late, which gives the page time to ask for a ranking with an
  // unfinished filter.
  await app.fault({ path: '/system/mobile/param/getparameters', kind: 'delay', ms: 1500 })
  await app.start({ at: `${youth}/index`, query: { activeIndex: '2', userPlayerIndex: '1', rankIndex: '1' } })
  await expect(app.top.getByText('最佳成绩')).toBeVisible()
  await expect(app.top.getByRole('button', { name: '决赛' })).toBeVisible()
  // A single entry means that no request went out with another stage while the parameters were
  // awaited.
  expect(results).toMatchObject([{ attrStage: '34', pageSize: 50 }])

  // The group stage is asked for and left at once, with its answer still under way. Waiting 1600
  // ms outlasts the delay of 1500, so the late answer has had its chance to overwrite the newer
  // list.
  await app.fault({ path: '/koru/mobile/qxRank/qxRankList', kind: 'delay', ms: 1500 })
  await pick(app, '决赛', '小组赛')
  await app.tab('晋级测试排行榜')
  await app.page.waitForTimeout(1600)
  await expect(app.top.getByRole('button', { name: '得分排名' })).toBeVisible()
  // The same ranking is fetched directly for comparison. It must hold ten entries at least, since
  // the tenth is taken apart below.
  const best = await app.call<TestResult[]>(undefined, 'POST', '/koru/mobile/koruSignupInfo/newRankingList', {
    identityLevel: '6',
  })
  const { countryRank, realName, merchName, score } = best[9]!
  await expect(rows(app).nth(9)).toHaveText(`${countryRank}${realName}${merchName}${score}`)

  await pick(app, '得分排名', '积分排名')
  await app.tap('全部站点')
  await app.top.getByPlaceholder('请输入站点名称').fill('朝阳训练')
  await app.top.getByPlaceholder('请输入站点名称').press('Enter')
  await app.top.getByText('KORU朝阳训练中心').click()
  await expect(rows(app).first()).toContainText('林一诺')
  await expect(rows(app).filter({ hasNotText: 'KORU朝阳训练中心' })).toHaveCount(0)
  // Changing the ranking drops the chosen site, both on the button and in the request, where the
  // site number is empty again.
  await app.tab('少年3x3排行榜')
  await expect(app.top.getByRole('button', { name: '全部站点' })).toBeVisible()
  await expect.poll(() => byPoints.at(-1)).toMatchObject({ integralType: 3, merchNo: '' })

  await rows(app).filter({ hasText: '古丽米热' }).click()
  await expect(app.top.getByRole('heading', { level: 2 })).toHaveText('古丽米热·阿不都热合曼')
})

test('a change of tab in the youth hub keeps region and kind, and forgets name and state', async ({ app }) => {
  const games = sentTo(app, '/qxGoodsInfo/newList')
  await app.start({ at: `${youth}/index`, query: { appletCityCode: '110100', regText: '北京市', goodsTypeIndex: '2' } })
  await app.top.getByPlaceholder('请输入赛事名称').fill('控球')
  await pick(app, '全部状态', '报名中')
  // One pattern in an array stands for exactly one card, so name, state and region have all taken
  // effect.
  await expect(cards(app)).toHaveText([/北京 控球挑战赛/])

  await app.tab('晋级测试')
  await expect(cards(app).first()).toBeVisible()
  await expect(cards(app).filter({ hasNotText: /U\d+晋级测试.*北京市/ })).toHaveCount(0)
  await pick(app, '全部年份', '1990年')
  // The empty result for 1990 is awaited before the next year is picked, so that yearsFor does not
  // catch the answer to this pick.
  await expect(app.top.getByText('暂无内容')).toBeVisible()
  const year = getNowDay().slice(0, 4)
  // The tests are sorted into years by buyStartTime, unlike the youth games further down, which go
  // by useStartTime.
  expect(await yearsFor(app, 'buyStartTime', '1990', `${year}年`)).toEqual([year])

  await app.tab('青训赛事')
  await expect(cards(app)).toHaveCount(3)
  // The city and the kind from the start address are still sent, while name, state and year are
  // blank.
  expect(games.at(-1)).toMatchObject({ cityCode: '110100', goodsType: 1, keywords: '', status: '', goodsTime: '' })
  await pullDown(app)
  // Polling for exactly 4 fails as well if more requests went to this path since the start.
  await expect.poll(() => games.length).toBe(4)
  await cards(app).first().click()
  await app.isAt('/pages_D/vivew/youthGame/competition/eventDetails')
})

test('only a region with few youth games is followed by recommendations', async ({ app }) => {
  await app.start({
    at: '/pages_D/vivew/youthGame/ththList/ththList',
    query: { citycode: '510100', regText: '成都市' },
  })
  await expect(app.top.getByText('相关推荐')).toBeVisible()
  // The name takes effect with the next pick. It has one match in the whole country, and the
  // closing line must follow without recommendations being added.
  await app.top.getByPlaceholder('请输入赛事名称').fill('总决赛')
  await pick(app, '成都市', '全国')
  await expect(app.top.getByText('—— 到底了 ——')).toBeVisible()
  await expect(cards(app)).toHaveCount(1)

  await app.top.getByPlaceholder('请输入赛事名称').clear()
  // A second card shows that the answer to the emptied field has arrived. Otherwise yearsFor could
  // take that answer for its own.
  await expect(cards(app).nth(1)).toBeVisible()
  const lastYear = String(Number(getNowDay().slice(0, 4)) - 1)
  expect(await yearsFor(app, 'useStartTime', '全部年份', '年', `${lastYear}年`)).toEqual([lastYear])
})

test('a region without youth games is told as empty only when nothing can be recommended', async ({ app, page }) => {
  // The recommendations are held back until refuse is called, so the loading state can be looked
  // at for as long as needed. The promise runs its function at once, so refuse is already the real
  // one when the test goes on.
  let refuse = () => {}
  const refusal = new Promise<void>((resolve) => (refuse = resolve))
  await page.route('**/qxGoodsInfo/list', async (route) => {
    // The request for the region's own games goes through to the server; the one for
    // recommendations is held and then fails.
    if (!route.request().postDataJSON().recommend) return route.continue()
    await refusal
    await route.fulfill({ json: { code: 500, msg: '服务繁忙' } })
  })
  const asked = page.waitForRequest((request) => !!request.postData()?.includes('"recommend":1'))
  await app.start({ at: '/pages_D/vivew/youthGame/ththList/ththList', query: { citycode: '540100' } })
  // From here the recommendations are asked for but unanswered, so the page must say that it is
  // loading and not yet that it is empty.
  await asked
  await expect(app.top.getByText('—— 数据加载中，请稍后 ——')).toBeVisible()
  refuse()
  await expect(app.top.getByText('暂无数据')).toBeVisible()
})

test('a player of any country is found by the country or the name, and opens', async ({ app, page }) => {
  const asked: object[] = []
  page.on('request', (request) => {
    const { pathname, searchParams } = new URL(request.url())
    // The path must end in Player, so requests for a single player are not collected.
    if (pathname.endsWith('/v1/Player')) asked.push(Object.fromEntries(searchParams))
  })
  await app.start({ at: '/pages_D/vivew/youthGame/ththList/ththList' })
  await app.tab('3x3球员')
  await expect(rows(app)).toHaveCount(30)
  await scrollToEnd(app)
  await expect(rows(app)).toHaveCount(60)

  await pick(app, '全部性别', '女')
  await expect(rows(app).first().getByAltText('第1名')).toBeVisible()
  await expect(rows(app).first()).toContainText('Ruta')
  await app.top.getByText('国籍').click()
  await app.top.getByText('法国 (FRA)').click()
  // The first row is awaited before the absence of other countries is checked, as the old rows
  // stay valid hits until the list changes.
  await expect(rows(app).first()).toContainText('FRA')
  await expect(rows(app).filter({ hasNotText: 'FRA' })).toHaveCount(0)

  const box = app.top.getByPlaceholder('请输入球员的英文名或拼音')
  // The country chosen from the list is written into the search field. Typing a name over it later
  // removes the country from the request, as the last entry below shows.
  await expect(box).toHaveValue('法国 (FRA)')
  await pick(app, '女', '全部性别')
  await box.fill('Jie Ouyang')
  await box.press('Enter')
  await expect(rows(app)).toHaveCount(1)
  const common = { PageSize: '30', PageIndex: '1', SearchPhrase: '', NationalityIoc: '', Gender: '' }
  // The comparison is exact in order, number and parameters: six requests, with unset filters sent
  // as empty strings and every change of filter back on page 1.
  expect(asked).toEqual([
    common,
    { ...common, PageIndex: '2' },
    { ...common, Gender: 'Female' },
    { ...common, NationalityIoc: 'FRA', Gender: 'Female' },
    { ...common, NationalityIoc: 'FRA' },
    { ...common, SearchPhrase: 'Jie Ouyang' },
  ])
  await rows(app).click()
  await app.isAt('/pages_D/vivew/youthGame/ththList/playerProfile', { PlayerId: 'U800008', isKoru: 'true' })
  await app.shows('国籍排名：CHN')
})

test.describe('the outside player service', () => {
  // The browser logs this text when a request fails, which the first test here brings about on
  // purpose.
  test.use({ expectedError: /Failed to load resource/ })
  const profile = '/pages_D/vivew/youthGame/ththList/playerProfile'

  test('gets nothing of our login, is never named by a link, and is asked again after it failed', async ({
    app,
    page,
  }) => {
    const asked: string[] = []
    await page.route('**/v1/Player/**', (route) => {
      // Address and headers are both noted, since a login could travel in either.
      asked.push(JSON.stringify([route.request().url(), route.request().headers()]))
      // The first request breaks off and the third gets a 503; the second and fourth go through.
      // Profile and event tab thus each fail once and recover by a tap on the retry text.
      if (asked.length === 1) return route.abort()
      return asked.length === 3 ? route.fulfill({ status: 503, json: [] }) : route.continue()
    })
    // The last two parameters try to set the address and key of the service from the link. Neither
    // value may turn up in a request.
    const query = { PlayerId: 'U800008', isKoru: 'true', KoruUrl: 'https://elsewhere.example', KoruKey: 'planted' }
    await app.start({ as: '13800000008', at: profile, query })
    await app.top.getByText('加载失败，点此重试').click()
    await expect(app.top.getByText('JIE OUYANG')).toBeVisible()
    await app.tab('赛事信息')
    await app.top.getByText('加载失败，点此重试').click()
    await expect(app.top.getByText('星火飞鹰').first()).toBeVisible()
    await expect(app.top.getByText('—— 到底了 ——')).toBeAttached()
    // All the noted requests are searched without regard to case, for the values from the link as
    // well as for the names of login fields.
    expect(asked.join()).not.toMatch(/elsewhere|planted|token|signature|nonce/i)
  })

  test('answers where our server refuses its copy', async ({ app }) => {
    // With our own copy refused, the name in Latin letters must come from the outside service.
    await app.fault({ path: '/koru/mobile/ththUserRegMember/queryKoruThThUserInfo', kind: 'refuse' })
    await app.start({ at: profile, query: { PlayerId: 'U800008' } })
    await expect(app.top.getByText('JIE OUYANG')).toBeVisible()
  })
})
