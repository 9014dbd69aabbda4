/*
 * Holds the route table against the files on disk and its own list of tabs, and tries the resolver
 * on relative and absolute links.
 */
import { existsSync } from 'node:fs'
import { expect, it } from 'vitest'
import { resolveRoute, routes, tabRoutes } from './routes'

it('knows the window settings of a page, and the tabs', () => {
  expect(routes.get('/pages_B/vivew/report1/report1')?.window).toEqual({
    navigationBarTitleText: '成长报告',
    navigationBarBackgroundColor: '#01AB96',
    navigationBarTextStyle: 'white',
  })
  // The flags come from `tabRoutes` itself, so this shows that each tab has an entry. Both sides
  // are sorted because the table has another order.
  expect(
    [...routes.values()]
      .filter(({ meta }) => meta.isTabBar)
      .map(({ path }) => path)
      .sort(),
  ).toEqual([...tabRoutes].sort())
})

// Paths start at the working directory, so run it from the project root. The list is exact: a page
// that gains its file must leave it.
it('has a file for every page but those that are not open', () => {
  expect([...routes.keys()].filter((route) => !existsSync(`src${route}.vue`)).sort()).toEqual([
    '/pages_A/vivew/learningMaterials/details',
    '/pages_A/vivew/learningMaterials/learningMaterialsList',
    '/pages_A/vivew/onlineCourses/serch/onlineResult',
    '/pages_A/vivew/onlineCourses/serch/onlineSerch',
    '/pages_C/vivew/informationSearch/informationSearch',
    '/pages_C/vivew/informationSearchResult/informationSearchResult',
    '/pages_C/vivew/myCategories/myCategories',
    '/pages_C/vivew/report/report',
    '/pages_C/vivew/search/search',
    '/pages_C/vivew/searchResult/searchResult',
    '/pages_D/vivew/onlineCourses/commentsPage/commentsPage',
  ])
})

// "..": the current page's folders end in "taskUnfinish", which is dropped before "taskFinish" is
// added.
it.each([
  ['./certificate', '/pages/my/my', '/pages/my/certificate'],
  ['../../pages_A/vivew/activity/activityList', '/pages/index/index', '/pages_A/vivew/activity/activityList'],
  [
    '../taskFinish/taskFinishlist',
    '/pages_A/vivew/taskManage/taskUnfinish/taskUnfinishlist',
    '/pages_A/vivew/taskManage/taskFinish/taskFinishlist',
  ],
  ['/pages/my/my', '/pages_C/vivew/cart/cart', '/pages/my/my'],
  ['pages/my/my', '/pages_C/vivew/cart/cart', '/pages/my/my'],
])('resolves %s on %s', (text, current, path) => {
  expect(resolveRoute(text, current).path).toBe(path)
})

// Were the query split with the path, "/b/../c" would fold to "/c".
it('keeps a web address in the query of a route whole', () => {
  expect(resolveRoute('/pages/index/aherf?str=https://a.cn/b/../c?id=1')).toEqual({
    path: '/pages/index/aherf',
    query: { str: 'https://a.cn/b/../c?id=1' },
  })
})
