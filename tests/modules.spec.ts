/*
 * Checks the workbench page of modules: where titles and entries lead, how they follow the chosen
 * city, and how missed, late or empty answers, the ranking and likes are handled. Every test goes
 * through open, which stores a Beijing address and can log a member in, and most then reach into
 * one section through module. Locators are looked up anew at each use, so one such as games or
 * like keeps working after the city, or even the page on top, has changed.
 */
import type { Locator } from '@playwright/test'
import type { App } from './support/app'
import { expect, test } from './test'

/**
 * adcode and citycode differ, so a link that hands on 110105 instead of 110100 fails the queries
 * expected below.
 */
const beijing = { province: '北京市', city: '北京市', adcode: '110105', citycode: '110100', matchCitycode: '110100' }

const open = async (app: App, as?: string) => {
  await app.start({ as, stored: { addressComponent: beijing } })
  await app.open('/workbench/modules')
}

/**
 * The title has to match exactly because 晋级测试 is also the beginning of 晋级测试排行榜, and level 2 keeps
 * the level 3 headings of entries out.
 */
const module = (app: App, title: string): Locator =>
  app.top.locator('section', { has: app.page.getByRole('heading', { name: title, exact: true, level: 2 }) })

const chooseCity = (app: App, name: string) => app.top.getByRole('button', { name, exact: true }).click()

const city = { citycode: '110100', regText: '北京市' }
const appletCity = { appletCityCode: '110100', regText: '北京市' }
const any = expect.any(String)

/** Where a module's title leads, and its first entry. */
const ways: [title: string, whole: [string, object], one: [string, object]][] = [
  [
    '3x3赛事',
    ['/pages_D/vivew/ththList/ththList', { ...city, catalogTitleName: '3x3赛事' }],
    ['/pages_D/vivew/competition/eventDetails', { goodsId: any }],
  ],
  [
    '青训赛事',
    ['/pages_D/vivew/youthPage/index', { ...city, catalogTitleName: '青训赛事' }],
    ['/pages_D/vivew/youthGame/competition/eventDetails', { goodsId: any }],
  ],
  [
    '活动报名',
    ['/pages_D/vivew/activityManage/activityList', { appletCityCode: '110100' }],
    ['/pages_D/vivew/activityManage/activityDetitel', { id: any }],
  ],
  [
    '晋级测试',
    [
      '/pages_D/vivew/youthPage/index',
      { activeIndex: '1', category: '0', identityType: '1', ...appletCity, catalogTitleName: '晋级测试' },
    ],
    ['/pages_A/vivew/activity/activityDetitel', { id: any, category: '0' }],
  ],
  [
    '教练员培训',
    [
      '/pages_A/vivew/activity/activityList',
      { category: '1', identityType: '', ...appletCity, catalogTitleName: '教练员培训' },
    ],
    ['/pages_A/vivew/activity/activityDetitel', { id: any, category: '1' }],
  ],
  [
    '线上课程',
    ['/pages_A/vivew/onlineCourses/onlineCoursesList', {}],
    ['/pages_D/vivew/onlineCourses/courseInfo/index', { courseNo: any }],
  ],
  [
    '往期课程',
    ['/pages_A/vivew/onlineCourses/onlineCoursesListPast', {}],
    ['/pages_A/vivew/onlineCourses/onlineCoursesDetails', { id: any }],
  ],
  [
    '精彩回顾',
    ['/pages_A/vivew/flashBack/flashBackIndex', appletCity],
    ['/pages_A/vivew/flashBack/flashBackDetails', { orderId: any }],
  ],
  [
    '资讯',
    ['/pages_C/vivew/informationList/informationList', { name: '资讯' }],
    ['/pages_C/vivew/information/information', { id: any }],
  ],
]

test('every module leads to its list and to each of its entries', async ({ app, page }) => {
  // Nine modules with two ways each make eighteen trips there and back in one test, so the time
  // limit is tripled.
  test.slow()
  await open(app)
  const leadsTo = async (target: Locator, [path, query]: [string, object]) => {
    await target.click()
    await app.isAt(path, query)
    await page.goBack()
    await app.isAt('/workbench/modules')
  }
  for (const [title, whole, one] of ways) {
    await leadsTo(module(app, title).getByRole('heading', { level: 2 }), whole)
    await leadsTo(module(app, title).getByRole('heading', { level: 3 }).first(), one)
  }
})

test('modules follow the city, and those without anything there are gone', async ({ app }) => {
  await open(app)
  const games = module(app, '3x3赛事').getByRole('article')
  await expect(games).toHaveCount(6)
  await chooseCity(app, '武汉市')
  // A list of one pattern demands exactly one article, so the six games of Beijing must shrink to
  // a single one in Wuhan.
  await expect(games).toHaveText([/武汉/])

  await chooseCity(app, '拉萨市')
  // The list is compared whole and in order: only the three modules whose links carry no city may
  // remain.
  await expect(app.top.getByRole('heading', { level: 2 })).toHaveText(['线上课程', '往期课程', '资讯'])
  await chooseCity(app, '北京市')
  await expect(games).toHaveCount(6)
})

test('what the course modules have missed comes with a refresh', async ({ app, page }) => {
  // The route reads this flag on every call, so clearing it later lets the refresh through. Until
  // then the reply is an HTTP success whose body carries the code 500.
  let busy = true
  await page.route('**/queryMerchCatalog', (route) =>
    busy && route.request().postDataJSON().catalogCategory === '1'
      ? route.fulfill({ json: { code: 500, msg: '系统繁忙' } })
      : route.continue(),
  )
  await app.fault({ path: '/koru/mobile/koruCourseInfo/list', kind: 'refuse', msg: '稍后再试' })
  await open(app)
  await app.says('稍后再试')
  await expect(module(app, '线上课程').getByRole('article').first()).toBeVisible()
  busy = false
  await app.tap('刷新')
  await expect(module(app, '线上课程').getByRole('button', { name: '规则讲解' })).toBeVisible()
  await expect(module(app, '往期课程').getByRole('article').first()).toBeVisible()
})

test('a late answer for the city before is dropped', async ({ app }) => {
  await open(app)
  const games = module(app, '3x3赛事').getByRole('article')
  await expect(games.first()).toContainText('北京')
  // Set after the first games are shown, the delay falls on the Shanghai call, while Wuhan answers
  // at once. The 900 ms wait below outlasts the 600 ms delay, so the second check sees the page
  // after the late answer has come.
  await app.fault({ path: '/koru/mobile/ththGoodsInfo/list', kind: 'delay', ms: 600 })
  await chooseCity(app, '上海市')
  await chooseCity(app, '武汉市')
  await expect(games).toHaveText([/武汉/])
  await app.page.waitForTimeout(900)
  await expect(games).toHaveText([/武汉/])
})

test('a training type without trainings says so and can be left again', async ({ app }) => {
  await open(app)
  await chooseCity(app, '武汉市')
  const trainings = module(app, '教练员培训')
  await expect(trainings.getByRole('article')).toHaveCount(2)
  await trainings.getByRole('button', { name: '考官培训' }).click()
  await expect(trainings).toContainText('暂无数据')
  await trainings.getByRole('button', { name: '全部', exact: true }).click()
  await expect(trainings.getByRole('article')).toHaveCount(2)
})

test('the ranking follows test and level, and shows a player as a poster', async ({ app, page }) => {
  await open(app)
  const ranking = module(app, '晋级测试排行榜')
  const first = ranking.getByRole('listitem').first()
  const before = await first.textContent()
  const level = ranking.getByRole('button', { name: /^U\d+$/ }).first()
  const identityName = await level.textContent()
  await level.click()
  await expect(first).not.toHaveText(before!)

  await ranking.getByRole('heading').click()
  const query = { provinceCode: '110000', goodsId: any, identityLevel: any, identityName }
  // objectContaining allows further parameters and ties identityName to the level just pressed.
  await app.isAt('/pages_A/vivew/playerRankingList/playerRankingIndex', expect.objectContaining(query))
  await page.goBack()

  await first.click()
  await expect(app.top.getByRole('dialog')).toContainText('本场排名')
})

test('the ranking keeps five tests, however many come', async ({ app }) => {
  // Seven tests named 第1站 to 第7站 come in and five buttons must remain, although the levels are
  // answered with null.
  const data = [1, 2, 3, 4, 5, 6, 7].map((n) => ({ goodsId: `G${n}`, goodsShortName: `第${n}站` }))
  await app.answer('/koru/mobile/koruGoodsInfo/queryHomePageGoodsInfo', data, 9)
  await app.answer('/koru/mobile/koruGoodsInfo/queryGoodsAttrInfo', null, 9)
  await open(app)
  await expect(app.top.getByRole('button', { name: /^第\d站$/ })).toHaveCount(5)
})

test('a test whose levels fail to load shows no results of another, and can be chosen again', async ({ app }) => {
  await open(app)
  const ranking = module(app, '晋级测试排行榜')
  await expect(ranking.getByRole('listitem').first()).toBeVisible()
  await app.fault({ path: '/koru/mobile/koruGoodsInfo/queryGoodsAttrInfo', kind: 'refuse', msg: '稍后再试' })
  const other = ranking.getByRole('button', { name: /晋级测试$/, pressed: false }).first()
  // The name is kept as text because the locator asks for a test that is not pressed: after the
  // click it would find a different one.
  const name = (await other.textContent())!.trim()
  await other.click()
  await expect(ranking.getByRole('listitem')).toHaveCount(0)
  await ranking.getByRole('button', { name }).click()
  await expect(ranking.getByRole('listitem').first()).toBeVisible()
})

test('likes are counted for members only, and at once', async ({ app, page }) => {
  await open(app)
  const like = module(app, '资讯').getByRole('button', { name: '点赞' }).first()
  await like.click()
  await expect(page.getByRole('dialog')).toContainText('您还未登录，是否去登录？')

  await open(app, '13800000002')
  const count = Number(await like.textContent())
  await like.click()
  await expect(like).toHaveText(String(count + 1))
  // The reload shows that the like outlives the page. The next tap takes it back, so a count of 3
  // goes to 4 and returns to 3.
  await page.reload()
  await expect(like).toHaveAttribute('aria-pressed', 'true')
  await like.click()
  await expect(like).toHaveText(String(count))
})

test('a like reaches the page below, once, though the user has gone on before it was counted', async ({
  app,
  page,
}) => {
  await open(app, '13800000002')
  // An attribute is used instead of a role, because role lookups skip hidden elements and could
  // leave the page below uncounted.
  const likes = page.locator('[aria-label="点赞"]')
  // Six on this page, six on the home tab below it.
  await expect(likes).toHaveCount(12)
  const slowly = () => app.fault({ path: '/context/mobile/conInfo/calCount', kind: 'delay', ms: 800 })
  const counted = () => page.waitForResponse(/calCount/)
  const like = module(app, '资讯').getByRole('button', { name: '点赞' }).first()
  const count = Number(await like.textContent())

  await slowly()
  // The wait for the reply starts before the click, and the user leaves within its 800 ms. like
  // then finds the button on the home tab, where a count of 3 must have become 4; a change applied
  // twice would show as 5.
  let answer = counted()
  await like.click()
  await page.goBack()
  await answer
  await expect(like).toHaveText(String(count + 1))

  await slowly()
  answer = counted()
  // This tap on the home tab takes the like back, and another page covers it before the reply, so
  // the return must show the first count again.
  await like.click()
  await module(app, '资讯').getByRole('heading', { level: 2 }).click()
  await answer
  await page.goBack()
  await expect(like).toHaveText(String(count))
})
