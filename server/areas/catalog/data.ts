/*
 * Defines the sample catalogue: tabs by merchant, and the home page's icons and modules. Entries
 * are built once at load and shared; `inColour` returns recoloured copies. The `columnName` that
 * `column` writes into a route is what `placeOf` reads back to put the modules in order.
 */
import type { CatalogEntry } from '@/records/catalog'

/**
 * Ids follow the order in which entries are created: the five tabs take 1 to 5 and the home page
 * starts at 6. Moving an entry changes the ids after it.
 */
let lastId = 0
/**
 * `more` comes last, so it can replace any default, the icon built from `icon` included.
 */
const entry = (
  catalogName: string,
  icon: number,
  catalogUrl: string,
  more: Partial<CatalogEntry> = {},
): CatalogEntry => ({
  id: String(++lastId),
  catalogName,
  catalogTitleName: catalogName,
  catalogIcon: `/files/sample/icon/${icon}.png`,
  catalogUrl,
  urlType: '0',
  displayHomePage: '0',
  displayContentHomePage: '0',
  showSize: null,
  ...more,
})

const community = entry('社区', 2, '/pages/realTimeList/realTimeList')
const shop = entry('商城', 5, '/pages/shopping/shopping')
const courses = entry('课程', 3, '/pages/onlineCourses/onlineCoursesList')
/**
 * This icon lies under `tab/`, where `inColour` doesn't match, so it looks the same in every
 * theme.
 */
const competitions = entry('赛事', 1, '/pages_D/vivew/ththList/ththList', { catalogIcon: '/files/sample/tab/0.png' })
const rankings = entry('排行', 7, '/pages_A/vivew/playerRankingList/playerRankingIndex', {
  catalogIcon: '/files/sample/tab/1.png',
})

/** The tabs between home and mine, by home merchant; "" is the organisation itself. */
export const tabs: Partial<Record<string, readonly CatalogEntry[]>> = {
  '': [community, shop, courses],
  M1001: [community, competitions],
  M2001: [shop],
  M3001: [courses, competitions, rankings, community, shop],
}

/**
 * The two flags are independent: one marks an entry for the icons, the other for the modules, and
 * `both` sets the two.
 */
const inGrid = { displayHomePage: '1' } as const
const asModule = { displayContentHomePage: '1' } as const
const both = { ...inGrid, ...asModule }

/**
 * A route that already has a query, such as `activityList?category=0`, is continued with "&" and
 * any other starts one with "?".
 */
const column = (columnName: string, route: string) =>
  `${route}${route.includes('?') ? '&' : '?'}columnName=${columnName}&columnType=1`

/** What the home page offers: icons in this order, modules in the order of `moduleOrder`. */
export const homeEntries: readonly CatalogEntry[] = [
  entry('3x3赛事', 0, column('qyThree', 'pages_D/vivew/ththList/ththList'), both),
  entry('青训赛事', 1, column('qYouth', 'pages_D/vivew/youthPage/index'), both),
  entry('晋级测试', 13, column('jqtz', 'pages_A/vivew/activity/activityList?category=0'), both),
  entry('教练员培训', 16, column('pxrz', 'pages_A/vivew/activity/activityList?category=1'), both),
  entry('线上课程', 3, column('xskc', 'pages_A/vivew/onlineCourses/onlineCoursesList'), both),
  entry('活动报名', 9, column('activity_hd', 'pages_D/vivew/activityManage/activityList'), both),
  entry('球员报名', 5, column('reservation', 'pages_D/vivew/eventRegistration/index'), inGrid),
  entry('报名记录', 2, column('order', 'pages_A/vivew/order/orderList'), inGrid),
  entry('查找站点', 8, column('site', 'pages_A/vivew/authenticationSite/authenSiteList'), inGrid),
  entry('归属站点', 24, column('belong', 'pages_A/vivew/belongToSite/toSiteList'), inGrid),
  entry('证书查询', 6, column('certificate', 'pages_A/vivew/certificateInquires/certificateInquiresIndex'), inGrid),
  entry('教练员申请', 4, column('coachApply', 'pages_A/vivew/coach/coachInfoList'), inGrid),
  entry('我的名片', 0, column('top_card', 'pages/my/my'), asModule),
  entry('晋级测试排行榜', 7, column('qyphb', 'pages_A/vivew/playerRankingList/playerRankingIndex'), asModule),
  entry('往期课程', 3, column('xskcPast', 'pages_A/vivew/onlineCourses/onlineCoursesListPast'), asModule),
  entry('精彩回顾', 3, column('jchg', 'pages_A/vivew/flashBack/flashBackIndex'), asModule),
  entry('资讯', 2, column('zx', 'pages_C/vivew/informationList/informationList'), asModule),
]

/** The sample icons have their colour in the hundreds, by the place of the theme. */
export const inColour = (entries: readonly CatalogEntry[], colour: number): CatalogEntry[] =>
  entries.map((each) => ({
    ...each,
    catalogIcon: each.catalogIcon.replace(/(?<=icon\/)\d+/, (icon) => String(Number(icon) + 100 * colour)),
  }))

/**
 * Names must be spelt as in the `columnName` of the entries above; one that matches nothing here
 * goes to the end.
 */
const moduleOrder = [
  'top_card',
  'qyThree',
  'qYouth',
  'activity_hd',
  'jqtz',
  'qyphb',
  'pxrz',
  'xskc',
  'jchg',
  'xskcPast',
  'zx',
]

/**
 * Adding 1 turns the -1 of a missing name into 0, which falls through to the last place. So
 * `top_card` gets 1 and `reservation`, which isn't listed, gets 12.
 */
const placeOf = ({ catalogUrl }: CatalogEntry) =>
  moduleOrder.indexOf(/columnName=(\w+)/.exec(catalogUrl)?.[1] ?? '') + 1 || moduleOrder.length + 1

/**
 * Sorts a copy, because `homeEntries` must keep its own order for the icons. The sort is stable,
 * so unlisted entries stay in their order at the end.
 */
export const homeModules = [...homeEntries].sort((one, other) => placeOf(one) - placeOf(other))
