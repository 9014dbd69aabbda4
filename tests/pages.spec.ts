/*
 * Checks the stack of open pages: the hooks that run as pages are opened, covered and closed, how
 * the stack keeps in step with the browser's history and address, and what is left when a page's
 * code cannot be loaded. Many tests use the trial page at `/workbench/layer`, whose buttons open
 * further pages over it. Its `said` element shows what the top page has received, and a stored
 * diary lists the hooks in the order they ran, so it can be read after a page has closed or the
 * app has reloaded.
 */
import type { App } from './support/app'
import { expect, test } from './test'

/**
 * Leaves the named pages stacked over the first: with 'second' and 'third', third is on top and
 * first at the bottom. It waits for `attached`, not for visible, because `said` may still be
 * empty.
 */
const open = async (app: App, ...names: string[]) => {
  await app.start()
  await app.open('/workbench/layer')
  await said(app).waitFor({ state: 'attached' })
  for (const name of names) await app.tap(`open ${name}`)
}

const said = (app: App) => app.top.getByTestId('said')
const diary = (app: App) => app.stored('layerDiary')

test('runs the hooks in their order, also when covered, uncovered and closed', async ({ app, page }) => {
  await open(app, 'second')
  await expect(said(app)).toHaveText('record 杭州 & 100% = 好')
  await page.goBack()
  await expect(said(app)).toHaveText('')
  // The covered page hides before the new one loads, and the closing page unloads before the one
  // below shows. Uncovering runs `show` alone, without another `load` or `ready`.
  expect(await diary(app)).toEqual([
    'first load',
    'first show',
    'first ready',
    'first hide',
    'second load',
    'second show',
    'second ready',
    'second hide',
    'second unload',
    'first show',
  ])
})

test('hides the page when the app closes, and keeps what it stores then', async ({ app, page }) => {
  await open(app)
  await page.goto('about:blank')
  await page.goto(app.address)
  // The last entry is written while the document is going away, so it is there only if storing
  // does not wait. The new start opens no trial page and adds nothing.
  expect(await diary(app)).toEqual(['first load', 'first show', 'first ready', 'first hide'])
})

test('a page hands its choice to the pages below', async ({ app, page }) => {
  await open(app, 'second', 'third')
  await app.tap('hand back')
  await page.goBack()
  // Second lies directly below third and gets the choice meant for it as well as the one for all.
  // First, two below, later shows the one for all and its own.
  await expect(said(app)).toContainText('choice of third; to all')
  await expect(app.top.getByTestId('form')).toHaveText('杭州')
  await expect(app.top.getByTestId('part')).toHaveText('renamed')
  await page.goBack()
  await expect(said(app)).toHaveText('to all; two below')
})

test('events wait until someone listens, and arrive after their sender has closed', async ({ app }) => {
  await open(app, 'second')
  await app.tap('listen')
  // First sent this before second listened, so it must have been kept until now.
  await expect(said(app)).toContainText('hello from first')
  await app.tap('leave with greeting')
  await expect(said(app)).toHaveText('farewell from second')
})

test('a page can refuse to be left by the back key, but not by code', async ({ app, page }) => {
  await open(app, 'second', 'third')
  await app.top.getByLabel('guarded').check()
  // The browser's back and the page's own 返回 button are both refused. The missing 'third hide'
  // shows that the page was not even covered for a moment.
  await page.goBack()
  await app.top.getByRole('button', { name: '返回' }).click()
  await app.shows('open third')
  expect(await diary(app)).not.toContain('third hide')
  // Leaving by code passes the guard, and closes third and second in one go.
  await app.tap('back two')
  await expect(said(app)).toHaveText('')
  expect(await diary(app)).toContain('second unload')
})

test('opens nothing for a route that is unknown or of the other kind', async ({ app }) => {
  await open(app)
  for (const name of ['unknown', 'push a tab', 'switch to no tab']) await app.tap(name)
  // The pattern is anchored at both ends, so it takes exactly these three refusals, in the order
  // of the taps.
  await expect(said(app)).toHaveText(/^refused: .*nowhere; refused: .*my\/my; refused: .*login-App$/)
})

test('the browser walks back through the pages, also after replacing, switching and a reload', async ({
  app,
  page,
}) => {
  await open(app, 'second')
  await app.tap('replace')
  await page.reload()
  await expect(page).toHaveURL(/\/workbench\/layer$/)
  await expect.poll(() => diary(app)).toContain('instead load')
  await app.tap('open third')
  // Third, the replacing page and first are three steps above the home tab. Had `replace` added an
  // entry instead of taking over second's, three steps would end on first.
  for (let steps = 0; steps < 3; steps++) await page.goBack()
  await app.isAt('/pages/index/index')
  await expect(page).toHaveURL(/\/pages\/index\/index$/)
})

test('a reload brings back every open page, and sets each up when it is reached', async ({ app, page }) => {
  await open(app, 'second', 'third')
  await page.reload()
  await expect.poll(() => diary(app)).toContain('third load')
  // Emptying the diary lets the checks below see just the hooks that run from here on.
  await page.evaluate(() => localStorage.removeItem('layerDiary'))
  await page.goBack()
  await expect(said(app)).toHaveText('record 杭州 & 100% = 好')
  await app.tap('listen')
  await expect(said(app)).toContainText('hello from first')
  // Second has its record and the waiting greeting again, yet first, still covered, has not been
  // set up. It loads when the next step back reaches it.
  expect(await diary(app)).not.toContain('first load')
  await app.top.getByRole('button', { name: '返回' }).click()
  await expect.poll(() => diary(app)).toContain('first load')
  await app.top.getByRole('button', { name: '返回' }).click()
  await app.isAt('/pages/index/index')
})

test('a switch closes the pages above the tabs', async ({ app, page }) => {
  await open(app, 'second')
  await app.tap('mine')
  await app.isAt('/pages/my/my')
  await expect(page).toHaveURL(/\/pages\/my\/my$/)
  // The two views left are the home tab and 我的. Both pages above are closed, the covered one too,
  // as its `unload` shows.
  await expect(page.locator('.page-view')).toHaveCount(2)
  expect(await diary(app)).toContain('first unload')
})

test('a page keeps its scroll position, tells of it, and of its end', async ({ app, page }) => {
  await open(app)
  await app.tap('scroll')
  // The heading carries the scroll position that the page was told of.
  await expect(app.top.getByRole('heading', { name: 'first 300' })).toBeVisible()
  // A real tap would scroll the button into view first.
  await app.top.getByRole('button', { name: 'open second' }).dispatchEvent('click')
  await expect(said(app)).toContainText('record')
  await page.goBack()
  const scroller = app.top.locator('.page-scroller')
  await expect.poll(() => scroller.evaluate((box) => box.scrollTop)).toBe(300)
  await scroller.evaluate((box) => box.scrollTo(0, box.scrollHeight))
  await expect.poll(() => diary(app)).toContain('first bottom')
})

test('navigations at the same moment leave page and address in step', async ({ app, page }) => {
  await open(app)
  // The three clicks happen within one script, before the browser can finish a navigation between
  // them; separate taps would leave time for that. The last one must decide both page and address.
  await app.top.evaluate((top) => {
    const buttons = [...top.querySelectorAll('button')]
    for (const name of ['open second', 'open third', 'mine'])
      buttons.find((button) => button.innerText === name)?.click()
  })
  await app.isAt('/pages/my/my')
  await expect(page).toHaveURL(/\/pages\/my\/my$/)
})

for (const browser of ['new', 'old'])
  test(`closing a web page leads back past the links followed in it, in a browser that is ${browser}`, async ({
    app,
    page,
  }) => {
    // Without `window.navigation` the app has to find its way back by other means, so each round
    // covers one of the two ways.
    if (browser === 'old') await page.addInitScript('delete window.navigation')
    const body = '<a href="/one">one</a> <a href="/two">two</a>'
    await page.route('https://web.test/*', (route) => route.fulfill({ contentType: 'text/html', body }))
    await app.start()
    await app.open('/pages/index/aherf', { str: 'https://web.test/' })
    for (const name of ['one', 'two']) {
      await app.top.frameLocator('iframe').getByRole('link', { name }).click()
      // The frame added last is the iframe. Waiting for each address makes sure that the link was
      // really followed before the next step.
      await expect.poll(() => page.frames().at(-1)!.url()).toBe(`https://web.test/${name}`)
    }
    // One tap must pass the two entries made by the links as well as the page's own, or the user
    // would land on an earlier state of the web page.
    await app.tap('返回')
    await expect(page).toHaveURL(/\/pages\/index\/index$/)
  })

test('a double tap opens one page, and closes one', async ({ app, page }) => {
  // The test needs a page that slides, so reduced motion is switched off.
  await page.emulateMedia({ reducedMotion: 'no-preference' })
  await open(app)
  const doubleTap = async (name: string) => {
    // Measured once, before the first tap, so that the second tap hits the same spot on the screen
    // whatever has moved there since.
    const { x, y } = (await app.top.getByRole('button', { name }).boundingBox())!
    // However long the second tap takes to come, the page is still sliding.
    const slow = await page.addStyleTag({ content: '.page-view { animation-duration: 600s !important }' })
    await page.touchscreen.tap(x + 5, y + 5)
    // Vue sets a class ending in `-to` once the transition is under way, so the second tap surely
    // falls into the slide.
    await page.waitForFunction(() => document.querySelector('.page-view[class*="-to"]'))
    await page.touchscreen.tap(x + 5, y + 5)
    await slow.evaluate((style) => style.parentNode?.removeChild(style))
    // Finishing the animations ends the transition at once instead of after 600 seconds; Vue then
    // takes the `-active` classes away, which the check below waits for.
    await page.evaluate(() => {
      for (const view of document.querySelectorAll('.page-view'))
        view.getAnimations().forEach((slide) => slide.finish())
    })
    await expect(page.locator('.page-view[class*="-active"]')).toHaveCount(0)
  }
  await doubleTap('open second')
  // Home, first and second make three; a second page opened by the second tap would make four.
  // Closing twice would likewise leave one view below, not two.
  await expect(page.locator('.page-view')).toHaveCount(3)
  await doubleTap('返回')
  await expect(page.locator('.page-view')).toHaveCount(2)
})

test.describe('without a network', () => {
  test.use({ expectedError: /ERR_FAILED|Failed to fetch|preload CSS/ })

  test('a page whose code is missing closes again, and opens once the network is back', async ({ app, page }) => {
    const code = /assets\/pages-/
    await page.route(code, (route) => route.abort())
    await app.start()
    await app.top.getByRole('button', { name: '我的' }).click()
    await expect(page.getByText('网络异常,请重试')).toBeVisible()
    await app.isAt('/pages/index/index')
    // The second try must fetch the code again: a failure that was remembered would keep the page
    // shut.
    await page.unroute(code)
    await app.top.getByRole('button', { name: '我的' }).click()
    await expect(app.top.getByText('短信验证码登录')).toBeVisible()
  })

  // Two forms of link to the same goods: one names the kind in its query, the other is the page's
  // own path.
  for (const [link, opens] of [
    ['/?urlType=2&goodsId=SG1002&id=SG1002', '/pages_C/vivew/shopping/shoppinGoods'],
    ['/pages_C/vivew/shopping/shoppinGoods?id=SG1002', '/pages_C/vivew/shopping/shoppinGoods'],
  ] as const) {
    test(`${link} can be opened again where its code was missing`, async ({ app, page }) => {
      // The route reads this flag at each request, so the network can come back without touching
      // the route.
      let isDead = true
      await page.route(/assets\/pages_.*\.js/, (route) => (isDead ? route.abort() : route.continue()))
      await app.remember({})
      await page.goto(app.address + link)
      await app.tap('重试')
      await expect(page.getByText('页面没有打开')).toBeVisible()
      isDead = false
      await app.tap('重试')
      await app.isAt(opens)
      await app.shows('少年实战篮球鞋')
    })
  }

  test('a tab whose code is missing leaves the one before in place', async ({ app, page }) => {
    await page.route(/assets\/pages-.*\.js/, (route) => route.abort())
    await app.start({ as: '13800000002' })
    await app.top.getByRole('button', { name: '我的' }).click()
    await expect(page.getByText('网络异常,请重试')).toBeVisible()
    // The mark must stay on the home tab, since its page is still the one shown.
    await expect(app.top.getByRole('button', { name: '首页' })).toHaveAttribute('aria-current', 'page')
  })

  test('a tab that fails under a page that has opened since takes only itself away', async ({ app, page }) => {
    // `fail` becomes the promise's own resolver, so the request for the tab's code hangs until the
    // test calls it. In between, a pushed message opens a page over the unfinished tab.
    let fail = () => {}
    const failing = new Promise<void>((resolve) => (fail = resolve))
    await page.route(/assets\/pages-.*\.js/, (route) => failing.then(() => route.abort()))
    await app.start({ as: '13800000002' })
    await app.top.getByRole('button', { name: '我的' }).click()
    await app.push({ url: '', extrasMap: { id: '5', createStyle: '3' } })
    await app.isAt('/pages_C/vivew/videoInfo/videoInfo')
    fail()
    await expect(page.getByText('网络异常,请重试')).toBeVisible()
    await app.isAt('/pages_C/vivew/videoInfo/videoInfo')
    // Below the video lies the home tab, not the tab that failed: its removal must not take along
    // the page opened later.
    await page.goBack()
    await app.isAt('/pages/index/index')
  })
})

test('on the first page the back key closes what lies over it, and leaves the app after that', async ({
  app,
  page,
}) => {
  await app.start()
  await app.top.getByRole('button', { name: '选择城市' }).click()
  const cities = page.getByPlaceholder('输入搜索名称')
  await expect(cities).toBeVisible()
  await page.goBack()
  await expect(cities).toBeHidden()
  await app.isAt('/pages/index/index')
  await page.goBack()
  // With nothing left to close, the second step leaves the document, and the app's root element is
  // gone with it.
  await expect(page.locator('#app')).toHaveCount(0)
})

test('the browser’s own back key closes a sheet, then its page, but not the app', async ({ app, page }) => {
  await app.start()
  await app.top.getByText('晋级测试', { exact: true }).first().tap()
  await app.top.getByText('全部年份').tap()
  await expect(page.locator('.van-picker')).toBeVisible()
  const browser = await page.context().newCDPSession(page)
  // Unlike `goBack`, a mouse's back button passes over entries that were added without a tap. A look at the page from here
  // would count as one.
  for (const steps of [2, 1]) {
    // Counts navigations down: the first press is done after two of them, the second after one.
    // Sending the next press earlier would meet a history that is still moving.
    let left = steps
    const moved = page.waitForEvent('framenavigated', () => --left === 0)
    await browser.send('Input.dispatchMouseEvent', { type: 'mouseReleased', x: 0, y: 0, button: 'back' })
    await moved
  }
  await app.isAt('/pages/index/index')
})

test.describe('once a newer app has replaced this one', () => {
  test.use({ expectedError: /404|assets/ })

  test('a page whose code is gone asks for a reload, which brings it', async ({ app, page }) => {
    await app.start()
    await page.route(/assets/, (route) => route.fulfill({ status: 404 }))
    // The start page now names a script other than the running one, while the old files answer
    // 404. Together they must lead to the offer to reload, not to the message for a lost network.
    await page.route(`${app.address}/`, async (route) => {
      const response = await route.fetch()
      await route.fulfill({ response, body: (await response.text()).replace(/index-[\w-]+\.js/, 'index-newer.js') })
    })
    await app.top.getByText('晋级测试', { exact: true }).first().click()
    await expect(page.getByText('应用已更新')).toBeVisible()
    // From here the real files are served again, so the reload gets an app whose pages can be
    // opened.
    await page.unrouteAll()
    await app.tap('重新载入')
    await app.top.getByText('晋级测试', { exact: true }).first().click()
    await app.isAt('/pages_A/vivew/activity/activityList')
  })
})
