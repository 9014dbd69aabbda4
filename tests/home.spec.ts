/*
 * Starts the home page under different conditions and checks what stands there: with and without a
 * location or a network, with modules held back, and with a catalogue that has gaps. Later groups
 * deal with outside pages in a frame and with scanned codes. For the codes, `scan` takes a picture
 * through the app's own buttons, and the tables `opened` and `refused` pair a code with the page
 * or message it should lead to. Listeners and routes are set before the step that causes the
 * request, since they see nothing that has already passed.
 */
import type { Page } from '@playwright/test'
import { parseQueryString } from '@/common/lib/query'
import type { CatalogEntry } from '@/records/catalog'
import type { App } from './support/app'
import { pullDown } from './support/scroll'
import { expect, test } from './test'

const MEMBER = '13800000002'
const HOME = '/pages/index/index'
/**
 * The button's spoken name begins with 选择城市 whatever city is chosen, while its text is the city
 * alone. Tests can therefore find it by the one and compare the other.
 */
const city = (app: App) => app.top.getByRole('button', { name: /^选择城市/ })

test('a visitor who refuses the location sees the whole country and is not asked again', async ({ app, page }) => {
  await app.start()
  await app.top.getByRole('button', { name: '去开启' }).click()
  await page.getByRole('button', { name: '去使用' }).click()
  await expect(app.top.getByText('开启定位权限')).toHaveCount(0)
  await expect(city(app)).toHaveText('全国')
  // Only a fresh start shows whether the refusal was remembered. The prompt's absence is checked
  // after 证书查询 is there, as it would also be missing from an empty page.
  await page.reload()
  await expect(app.top.getByText('证书查询')).toBeVisible()
  await expect(app.top.getByText('开启定位权限')).toHaveCount(0)
  await app.top.getByRole('button', { name: '消息' }).click()
  await expect(page.getByText('暂未登录，请先进行登录！')).toBeVisible()
})

test('modules and icons follow the city, found or chosen by hand', async ({ app, page, context }) => {
  await context.grantPermissions(['geolocation'])
  await context.setGeolocation({ latitude: 30.27, longitude: 120.15 })
  await app.start()
  await expect(city(app)).toHaveText('杭州市')

  // Starts waiting before the city is changed and is awaited only after the choice. Begun later,
  // it could miss the request and run into its time limit.
  const followed = page.waitForRequest(
    (request) =>
      request.url().endsWith('/koru/mobile/ththGoodsInfo/list') && request.postDataJSON().cityCode === '310100',
  )
  await city(app).click()
  await page.getByPlaceholder('输入搜索名称').fill('上海')
  await page.getByRole('button', { name: '上海市' }).click()
  await followed
  await expect(city(app)).toHaveText('上海市')

  await app.top.getByRole('button', { name: '青训赛事', exact: true }).click()
  const query = { columnName: 'qYouth', appletCityCode: '310100', regText: '上海市' }
  await app.isAt('/pages_D/vivew/youthPage/index', expect.objectContaining(query))
})

test('the first screen stands before any module has arrived', async ({ app, page }) => {
  // The function given to a Promise runs at once, so `release` is the real one before the route
  // below can need it. The empty function only gives the variable a value until then.
  let release = () => {}
  const held = new Promise<void>((resolve) => (release = resolve))
  await page.route('**/home-*.js', async (route) => {
    await held
    await route.continue()
  })
  await app.start()
  await expect(app.top.getByText('证书查询')).toBeVisible()
  await expect(app.top.locator('.banner').first()).toBeVisible()
  // Shows that the modules really are held back. Without this check the test would pass even if
  // the route matched no script.
  await expect(app.top.getByRole('heading', { name: '3x3赛事' })).toHaveCount(0)
  release()
  await expect(app.top.getByRole('heading', { name: '3x3赛事' })).toBeVisible()
})

test.describe('without network', () => {
  test.use({ expectedError: /ERR_FAILED/ })

  test('a start can be repaired on the spot', async ({ app, page }) => {
    // Cuts off the calls to the server while the app's own files still load, so the page can stand
    // and offer 重新加载. The route is removed before that button is tapped.
    await page.route('**/gateway/**', (route) => route.abort())
    await app.start()
    const again = app.top.getByRole('button', { name: '重新加载' })
    await expect(again).toBeVisible()
    await page.unroute('**/gateway/**')
    await again.click()
    await expect(app.top.getByText('证书查询')).toBeVisible()
    await expect(app.top.getByRole('navigation')).toHaveText('首页社区商城课程我的')
    await expect(app.top.locator('.top-logo')).toBeVisible()
    // These values are stored at some time after the repair, not by the moment the page shows, so
    // each is polled for up to 15 seconds.
    for (const key of ['paramTimeData', 'obtainCityList', 'textList'])
      await expect.poll(() => app.stored(key), { message: key, timeout: 15_000 }).not.toBeNull()
  })
})

test('a catalogue with gaps and numbers for codes shows what it has', async ({ app, page }) => {
  await page.route('**/queryMerchCatalog', async (route) => {
    const reply = await (await route.fetch()).json()
    // An entry without name or picture that still claims a place on the home page. It is put first
    // in the list, and the navigation below must read as it does without it.
    const gap = { id: 0, catalogName: null, catalogUrl: null, displayHomePage: 1, displayContentHomePage: 1 }
    const data = reply.data.map((entry: CatalogEntry) => ({
      ...entry,
      urlType: Number(entry.urlType),
      displayHomePage: Number(entry.displayHomePage),
      displayContentHomePage: Number(entry.displayContentHomePage),
    }))
    await route.fulfill({ json: { ...reply, data: [gap, ...data] } })
  })
  await app.start()
  await expect(app.top.getByRole('heading', { name: '3x3赛事' })).toBeVisible()
  await expect(app.top.getByRole('navigation')).toHaveText('首页社区商城课程我的')
  await app.top.getByRole('button', { name: '青训赛事', exact: true }).click()
  await app.isAt('/pages_D/vivew/youthPage/index')
  // Lets the last requests finish, so that an error they cause still falls within this test.
  await page.waitForLoadState('networkidle')
})

test('news and reviews name no city while none is known, courses none until it has changed', async ({ app, page }) => {
  // Keeps only the latest city per list, under the list's name taken from the address. The
  // expected arrays have three equal values, so the order in which the lists ask doesn't matter,
  // but each of the three must have asked.
  const cities = new Map<string, unknown>()
  page.on('request', (request) => {
    const list = /(conInfo|koruWonderfulReview|classCourse)\/list$/.exec(request.url())?.[1]
    if (list) cities.set(list, request.postDataJSON().appletCityCode ?? 'none')
  })
  const asked = () => expect.poll(() => [...cities.values()], { timeout: 15_000 })
  await app.start()
  await asked().toEqual(['none', 'none', 'none'])
  await city(app).click()
  await page.getByPlaceholder('输入搜索名称').fill('上海')
  await page.getByRole('button', { name: '上海市' }).click()
  await asked().toEqual(['310100', '310100', '310100'])
})

test.describe('outside pages', () => {
  test.use({ expectedError: /sandboxed/ })

  test('can neither touch the app nor lead away from it', async ({ app, page }) => {
    await app.start({ as: MEMBER })
    // The outside page tries two things: to send the whole window elsewhere, and to read the app's
    // token. Its title is the only way for it to report, and 'kept out' is set only when the
    // second attempt throws.
    const script =
      "try { top.location = 'about:blank' } catch {}; try { document.title = parent.localStorage.Token } catch { document.title = 'kept out' }"
    await page.route('**/files/content/notice.html', (route) =>
      route.fulfill({ contentType: 'text/html', body: `<h1>Hello</h1><script>${script}</script>` }),
    )
    await app.open('/pages/index/aherf', { str: 'zx', url: `${app.address}/files/content/notice.html` })
    await expect(app.top.frameLocator('iframe').getByText('Hello')).toBeVisible()
    // The main page is the first in the list of frames, so the second is the outside page.
    expect(await page.frames()[1]!.title()).toBe('kept out')
    await app.open('/pages/index/aherf', { str: 'javascript:alert(1)' })
    await expect(app.top.locator('iframe')).toHaveCount(0)
  })
})

/** Reads a code from a picture. Any picture will do where the phone's own reader answers `text`. */
async function scan(app: App, page: Page, text?: string) {
  await page.evaluate((rawValue) => {
    // Stands in for the browser's own reader of codes and gives the same answer for whatever
    // picture it gets. It is installed only when there is a text, and then stays until the page is
    // loaded again.
    const detector = class {
      static getSupportedFormats = async () => ['qr_code']
      detect = async () => [{ rawValue }]
    }
    if (rawValue) Object.assign(globalThis, { BarcodeDetector: detector })
  }, text)
  await app.top.getByRole('button', { name: '扫一扫' }).click()
  // The wait begins before the tap that opens the chooser and is awaited after it, or the event
  // could be missed.
  const chooser = page.waitForEvent('filechooser')
  // The scanner of the code before may still be on its way out.
  await page.getByRole('button', { name: '相册' }).last().click()
  await (await chooser).setFiles('tests/fixtures/code.png')
}

test.describe('scanned codes', () => {
  test.beforeEach(({ context }) => context.grantPermissions(['camera']))

  const ofTest = '/pages_A/vivew/activity/activityDetitel'
  const ofGame = '/pages_D/vivew/competition/eventDetails'
  const poster = (category: number, no: string) => `qrCodeType=5&businessCategory=${category}&businessNo=${no}`
  // A code, the address it must lead to with its whole query, and something that only the loaded
  // page shows. A poster's category is not the page's: poster 4 opens a test page with category 1,
  // and poster 1 one with category 0. One code writes its type as 02, and the last has a `from`
  // with a ? and = of its own.
  const opened: [code: string, target: string, shows: string | RegExp][] = [
    ['qrCodeType=1&id=5001&userId=800003', `${ofTest}?id=5001&category=0&referrerUserId=800003`, 'U4-U9晋级测试'],
    ['qrCodeType=02&chnMerchNo=C1001', '/pages_A/vivew/site/addSite?chnMerchNo=C1001', '站点信息'],
    ['qrCodeType=3', '/pages_D/vivew/youthPage/index?activeIndex=2', /球员积分.+\d/],
    ['qrCodeType=4&orgCode=10000001&teamSignNo=TT2007&attrId=T10021&goodsId=T1002', ofGame, '街头之夜'],
    [poster(1, '5002'), `${ofTest}?id=5002&category=0`, 'U10-U16晋级测试'],
    [poster(3, 'T1001'), `${ofGame}?goodsId=T1001`, '城市联赛'],
    [poster(4, '5201'), `${ofTest}?id=5201&category=1`, '初级教练员培训班'],
    [poster(5, 'SG1002'), '/pages_C/vivew/shopping/shoppinGoods?id=SG1002', '少年实战篮球鞋'],
    [poster(6, 'K201'), '/pages_D/vivew/onlineCourses/courseInfo/index?courseNo=K201', '零基础篮球入门'],
    [poster(8, 'A3002'), '/pages_D/vivew/activityManage/activityDetitel?id=A3002', '少年控球训练营'],
    [
      'qrCodeType=6&orgCode=10000001&teamSignNo=QT2001&attrId=Q10035&goodsId=Q1003',
      '/pages_D/vivew/youthGame/competition/eventDetails',
      '少年3x3城市赛',
    ],
    [
      'qrCodeType=7&from=https://koru.example/?v=2',
      '/pages_A/vivew/playerRankingList/playerRankingIndex?type=1',
      /排名球员.+\d/,
    ],
  ]
  test('each kind opens its page', async ({ app, page }) => {
    // Triples the time limit, because all the codes are scanned one after another in a single
    // test.
    test.slow()
    await app.start({ as: MEMBER })
    for (const [code, target, shows] of opened) {
      await scan(app, page, `https://koru.example/app?${code}&recommendUserId=800003`)
      await app.isAt(target.split('?')[0]!, parseQueryString(target))
      await app.shows(shows)
      await page.goBack()
    }
    // The recommender was added to the codes in the loop above, and is kept apart from the pages
    // they open.
    expect(await app.stored('recommendUserId')).toBe('800003')
  })

  const refused = {
    'qrCodeType=2&chnMerchNo=C1': '该推荐方不存在或已停用',
    'qrCodeType=4&orgCode=10000009&goodsId=T1001': '该赛事不存在!',
    'qrCodeType=5&businessCategory=3&businessNo=gone': '该活动已下架',
    'qrCodeType=6&orgCode=10000009&teamSignNo=QT2001': '该赛事不存在!',
    'qrCodeType=6&orgCode=10000001&teamSignNo=gone': '该球队不存在或已停止招募',
    'qrCodeType=8&uniMerchNo=M9': '非当前APP码。',
  }
  test('what a code may not open is said', async ({ app, page }) => {
    await app.start({ as: MEMBER })
    for (const [code, message] of Object.entries(refused)) {
      await scan(app, page, `https://koru.example/app?${code}`)
      await expect(page.getByText(message)).toBeVisible()
      const understood = page.getByRole('button', { name: '确定' })
      // Some messages come with a button and others without. isVisible answers at once and doesn't
      // wait, so it is asked only after the message itself is there.
      if (await understood.isVisible()) await understood.click()
      await app.isAt(HOME)
    }
  })

  test('a foreign code opens nothing, and the phone without a reader of its own reads codes too', async ({
    app,
    page,
  }) => {
    await app.start({ as: MEMBER, stored: { recommendUserId: '800003' } })
    await scan(app, page, 'https://elsewhere.example/win')
    // The earlier recommender is cleared although the code opens nothing, so the test starts with
    // one stored.
    await expect.poll(() => app.stored('recommendUserId')).toBe('')
    await app.isAt(HOME)
    await page.reload()
    await scan(app, page)
    await app.isAt('/pages_A/vivew/player/addPlayer')
  })

  test("a merchant's code turns the app to its tabs and colours", async ({ app, page }) => {
    await app.start({ as: MEMBER })
    const tabs = app.top.getByRole('navigation')
    await expect(tabs).toHaveText('首页社区商城课程我的')
    const merchants = {
      M1001: ['首页社区赛事我的', '#2E6BC6'],
      M2001: ['首页商城我的', '#E8722C'],
      M3001: ['首页课程赛事排行我的', '#3A3F4B'],
    }
    // The merchants follow each other without a reset, so each has to replace the tabs and the
    // colour of the one before. The colour is searched for anywhere in the style of the root
    // element.
    for (const [merchNo, [places, colour]] of Object.entries(merchants)) {
      await scan(app, page, `https://koru.example/app?homeMerchNo=${merchNo}&qrCodeType=8`)
      await expect(tabs).toHaveText(places!)
      await expect(page.locator('html')).toHaveAttribute('style', new RegExp(colour!))
    }

    // What a busy server has left out comes with a pull.
    await app.fault({ path: '/context/mobile/queryMerchCatalog', kind: 'refuse', times: 3 })
    await app.fault({ path: '/system/mobile/sysThemeSettings/getThemeSettings', kind: 'refuse' })
    // The last merchant was M3001, so M1001 has to be fetched anew and meets both refusals. With
    // no catalogue only 首页 and 我的 are left, and the pull brings back its four tabs and its colour.
    await scan(app, page, 'https://koru.example/app?homeMerchNo=M1001&qrCodeType=8')
    await expect(tabs).toHaveText('首页我的')
    await pullDown(app)
    await expect(tabs).toHaveText(merchants.M1001[0]!)
    await expect(page.locator('html')).toHaveAttribute('style', new RegExp(merchants.M1001[1]!))
  })
})
