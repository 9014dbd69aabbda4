/*
 * Drives the mine tab in a browser as a member, a coach or someone with an incomplete profile,
 * told apart by the phone number given to app.start, and once as a visitor after logging out. Most
 * tests start the app, go to the tab with goToMine, then read the page on top or the route
 * reached. Replies are delayed, refused or replaced through page.route, app.fault and app.answer,
 * which has to be set up before the step that sends the call.
 */
import type { App } from './support/app'
import { dialog, sentTo } from './support/forms'
import { expect, test } from './test'

const MINE = '/pages/my/my'
const LOGIN = '/pages/login/login-App'
const cardCalls = 'etCardInfo/list'

const goToMine = (app: App) => app.page.locator('.tab-bar:visible').getByText('我的').click()

test('every road of a visitor leads to the login, and logging out takes cards and players away', async ({
  app,
  page,
}) => {
  await app.start({ as: '13800000002' })
  await goToMine(app)
  // Seeing the card first shows that its later absence comes from logging out, not from a list
  // that had never loaded.
  await expect(app.top.getByText('青训二十四次卡')).toBeVisible()
  await app.tap('设置')
  await app.top.getByText('退出登录').click()
  await page.getByRole('dialog').getByRole('button', { name: '确定' }).click()
  await app.isAt(MINE)

  await expect(app.top.getByText('您还未登录，请登录')).toBeVisible()
  await expect(app.top.getByText(/青训二十四次卡|林一诺/)).toHaveCount(0)
  const asked: string[] = []
  // Listening starts after the logout, so card calls made for the member do not count; the list
  // then covers all four entries and the returns from them.
  page.on('request', (request) => asked.push(request.url()))
  for (const entry of ['点击登录', '消息', '添加球员', '我的订单']) {
    await app.tap(entry)
    await app.isAt(LOGIN)
    await page.goBack()
    await app.isAt(MINE)
  }
  expect(asked.filter((url) => url.includes(cardCalls))).toEqual([])
})

test('the page fills from above, so that nothing moves under the finger', async ({ app, page }) => {
  // Only the catalogue of category 2 is held for a second; other categories pass at once. With the
  // cards 600 ms late as well, anything below them gets a chance to appear too early.
  await page.route('**/queryMerchCatalog', async (route) => {
    if (route.request().postDataJSON().catalogCategory === '2') await page.waitForTimeout(1000)
    await route.continue()
  })
  await app.start({ as: '13800000002' })
  await app.fault({ path: '/et/mobile/etCardInfo/list', kind: 'delay', ms: 600 })
  await goToMine(app)
  await app.top.getByText('我的订单').waitFor()
  // isVisible looks once without waiting. If the orders entry came at 100 ms and the cards at 600
  // ms, this would be false, whereas a retrying expectation would wait and miss it.
  expect(await app.top.getByText('青训二十四次卡').isVisible()).toBe(true)
  // The tabs between home and mine come last.
  await expect(app.top.getByRole('navigation')).toHaveText('首页社区商城课程我的')
  await expect(app.top.locator('[aria-current]')).toHaveText('我的')
})

test('a login that has ended elsewhere leads home and says why', async ({ app }) => {
  await app.start({ as: '13800000002' })
  // Calls from the start must be finished before the login ends, otherwise one of them could meet
  // the ended login before the mine tab does.
  await app.page.waitForLoadState('networkidle')
  await app.desk('POST', 'end-login', { phone: '13800000002' })
  await goToMine(app)
  await app.isAt('/pages/index/index')
  await app.says('登录已失效，请重新登录')
})

test('a member sees players with their points and events, and opens a card', async ({ app, page }) => {
  await app.start({ as: '13800000002' })
  await goToMine(app)
  const first = app.top.getByRole('article').filter({ hasText: '林一诺' })
  await expect(first).toContainText('2,360')
  await first.getByText(/海淀区\d+月U10-U16晋级测试·U11/).click()
  await expect(app.top.getByText('保存并分享')).toBeVisible()
  // Any sooner, the tap would count as a double tap.
  await page.waitForTimeout(400)
  await page.mouse.click(10, 10)
  await expect(app.top.getByText('保存并分享')).toHaveCount(0)

  const card = app.top.getByRole('article').filter({ hasText: '球馆储值卡' })
  await expect(card).toContainText('长期有效')
  await card.getByText('消费码').click()
  const query = { id: 'K2', modelName: '球馆储值卡', cardNo: '601000002742', modelType: '3' }
  await app.isAt('/pages_B/vivew/vipCard/qrCode', query)
})

test('a coach without a site joins the one chosen in the site picker, once sure, and then another', async ({
  app,
  page,
}) => {
  const path = '/koru/mobile/koruIdentityMerchRef/saveOrDeleteUserMerch'
  let answer = () => {}
  let held = Promise.resolve()
  // The handler reads held on each call: at first it is resolved and calls pass at once, later it
  // is swapped for a pending promise that answer releases.
  await page.route(`**${path}`, (route) => held.then(() => route.continue()))
  await app.start({ as: '13800000011' })
  await goToMine(app)
  const question = dialog(app)
  const choose = async (site: string) => {
    await app.tap('加入站点')
    await app.top.getByText(site).click()
  }
  const join = async (site: string) => {
    await choose(site)
    await expect(question).toContainText(`确定加入${site}吗？`)
    await question.getByRole('button', { name: '确定' }).click()
  }
  // Whoever has gone on meanwhile is asked when they are back.
  await choose('徐汇龙腾球场')
  await app.top.getByText('设置', { exact: true }).click()
  // A count of zero passes immediately, so a second goes by first to give the question time to
  // appear where it should not.
  await page.waitForTimeout(1000)
  await expect(question).toHaveCount(0)
  await page.goBack()
  await question.getByRole('button', { name: '取消' }).click()
  await app.fault({ path, kind: 'refuse', msg: '站点已停用' })
  await join('徐汇龙腾球场')
  await app.says('站点已停用')
  // Recording begins after the refused attempt. toMatchObject compares array lengths, so the list
  // must hold exactly the two changes that follow.
  const changes = sentTo(app, path)
  held = new Promise((resolve) => (answer = resolve))
  // Both sites are confirmed while the first call is held back. The second must still name the
  // first as its predecessor, M2002 before M1002, which fails if both are built from the state
  // before the first answer.
  await join('徐汇龙腾球场')
  await join('海淀青少年篮球公园')
  answer()
  const joined = { merchNo: 'M2002', merchNoBefore: '' }
  await expect.poll(() => changes).toMatchObject([joined, { merchNo: 'M1002', merchNoBefore: 'M2002' }])
  await expect(app.top.locator('.identity-site')).toContainText('海淀青少年篮球公园')
})

test('applications wait for a complete profile; other entries do not', async ({ app }) => {
  await app.start({ as: '13800000001' })
  await app.tap('教练员申请')
  await app.tap('申请')
  await expect(dialog(app)).toContainText('请先完善个人信息')
  await app.tap('取消')
  await app.page.goBack()

  await goToMine(app)
  await expect(app.top.getByText('请完善个人信息')).toBeVisible()
  for (const entry of ['站点申请', '推荐方申请', '教练员申请']) {
    await app.tap(entry)
    await app.says('您还未完善个人信息，请完善个人信息后再进行操作')
    await app.isAt(MINE)
    // The three entries give the same message, so a toast left over from one would satisfy the
    // check for the next.
    await expect(app.page.locator('.van-toast')).toBeHidden()
  }
  await app.tap('添加球员')
  await app.isAt('/pages_A/vivew/player/addPlayer')
})

test('an approved coach updates the application, and a refused record leaves the last one on screen', async ({
  app,
  page,
}) => {
  await app.start({ as: '13800000003' })
  await app.fault({ path: '/koru/mobile/userLogin/getUserInfo', kind: 'refuse', msg: '系统繁忙', times: 5 })
  // The wait is set up before the tap, since a reply that came first would be missed; the name is
  // checked once the refusal has arrived.
  const refused = page.waitForResponse(/getUserInfo/)
  await goToMine(app)
  await refused
  await expect(app.top.getByText('周教练')).toBeVisible()
  await app.tap('教练员申请')
  await app.isAt('/pages_A/vivew/coach/updateCoach', { id: 'CA1', operator: 'detail' })
})

test('nulls and numbers take nothing away from the mine tab, and a refused parameter is no message', async ({
  app,
  page,
}) => {
  const answer = (path: string, data: unknown) => app.answer(path, data, 9)
  await answer('/koru/mobile/koruUserMember/queryMyPlayerNewGoodsInfo', [
    { userId: 1, name: '王小虎', sex: 1, birthday: null, idPhotoUrl: null, cardInfo: null },
  ])
  await answer('/koru/mobile/koruUserMember/queryBindingPlayer', [
    { name: '陈静', birthday: null, userIndentityList: [4] },
  ])
  await answer('/et/mobile/etCardInfo/list', [
    { id: 1, modelName: '旧卡', modelImg: '/static/img/zw_2.png', useStatus: '2' },
  ])
  await answer('/koru/mobile/koruCoachApply/applyRecordlist', null)
  await answer('/koru/mobile/koruUserMemberIntegral/getUserRegisterIntegralTypeRankDetail', null)
  await app.start({ as: '13800000002' })
  await app.fault({ path: '/system/mobile/param/selectSysParamAll', kind: 'refuse', msg: '参数不存在', times: 9 })
  // Several parameters can share one path, so the request body picks the reply; postData is null
  // for a request without a body, hence the optional call.
  const refused = page.waitForResponse((reply) => Boolean(reply.request().postData()?.includes('channe_litem_btn')))
  await goToMine(app)
  expect((await refused).url()).toContain('selectSysParamAll')

  await expect(app.top.getByRole('article').filter({ hasText: '王小虎' }).getByAltText('男')).toBeVisible()
  await expect(app.top.getByText('3x3球员')).toBeVisible()
  await expect(app.top.locator('.points')).toHaveCount(0)
  await expect(app.top.locator('.face .tinted')).toBeVisible()
  // count reads once, so it comes after the expectations that wait for the page. The pattern
  // includes null to catch an empty value printed as text.
  expect(await page.getByText(/参数不存在|推荐方申请|null/).count()).toBe(0)
  await app.tap('教练员申请')
  await app.isAt('/pages_A/vivew/coach/addCoach', {})
})

test.describe('on a bad network', () => {
  test.use({ expectedError: /ERR_(EMPTY_RESPONSE|CONNECTION|INTERNET_DISCONNECTED)/ })

  test('certificates that did not come can be asked for again', async ({ app }) => {
    const certificates = '/koru/mobile/koruCertificate'
    await app.start({ as: '13800000002' })
    // The browser repeats a dropped call on each connection that it has kept open.
    await app.fault({ path: certificates, kind: 'drop', times: 999 })
    await app.open('/pages/my/certificate', { userId: 'P800021', isPlayer: '1' })
    const retry = app.top.getByText('加载失败，点此重试')
    await retry.waitFor()
    // The fault still has repeats left of its 999, so without removing it the retry would be
    // dropped too.
    await app.desk('DELETE', 'faults')
    await retry.click()
    await expect(app.top.getByText('U10-U16 三级')).toBeVisible()
  })

  test('a poster that was asked for without a network opens once it is back', async ({ app, page, context }) => {
    await app.start({ as: '13800000002' })
    await goToMine(app)
    const event = app.top.getByText(/海淀区\d+月U10-U16晋级测试·U11/)
    await event.waitFor()
    await context.setOffline(true)
    await event.click()
    await app.says('网络异常,请重试')
    await page.goBack()
    await context.setOffline(false)
    await event.click()
    await expect(app.top.getByText('保存并分享')).toBeVisible()
  })
})
