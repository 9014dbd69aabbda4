/*
 * Drives the app in a browser through paying, cancelling and refunding orders, and through the
 * lists of orders and teams. Tests get their data either by calling the server's endpoints
 * directly as a user or by signing in as a user who already has some, then tap the visible Chinese
 * labels and check the route, the message and the list. Faults, canned answers and event listeners
 * are set before the tap whose request they must meet, so the order of those lines matters.
 */
import type { MyTeam, Order } from '@/records/orders'
import { App, type Opening } from './support/app'
import { lostAnswers } from './support/lost'
import { newMember, withProfile } from './support/people'
import { unpaidOrder } from './support/shop'
import { expect, test } from './test'

const LIST = '/pages_A/vivew/order/orderList'
const CONFIRM = '/pages_A/vivew/order/payMentok'
const RESULT = '/pages_A/vivew/order/payResult'
const DETAIL = '/pages_A/vivew/order/orederDetitel'
const TEAMS = '/koru/mobile/ththTeamSignupInfo/queryMyTeamList'

/** Someone new, with one unpaid order for a training. */
async function newCustomer(app: App, as = newMember()) {
  await withProfile(app, as, '许', '文')
  await app.start({ as })
  // The id comes from what the app has stored after starting as this member, so `start` must run
  // first. The order is then created by a direct call, without going through the pages.
  const { userId } = await app.stored<{ userId: string }>('userData')
  const { orderId } = await app.call<Order>(as, 'POST', '/koru/mobile/koruOrderInfo/create', {
    goodsId: 'G5207',
    attrId: 'A5207-22',
    userId,
    clothingSize: 'L',
    idPhotoUrl: '/files/sample/portrait/3.jpg',
  })
  return { as, orderId }
}

/**
 * A locator is looked up anew at each use, so the same expression can be checked again after the
 * list has changed.
 */
const rows = (app: App) => app.top.getByRole('article')

// Holds for the tests of this file, except in a describe block that sets its own value, as the
// last one does.
test.use({ expectedError: lostAnswers })

test('a payment is cancelled, then made from the list; a refund is applied for and withdrawn', async ({ app }) => {
  await app.page.context().grantPermissions(['camera'])
  const { as, orderId } = await newCustomer(app)
  await app.open(CONFIRM, { category: '1', orderId })
  await expect(app.top.getByRole('timer')).toHaveText(/^\d\d分\d\d秒$/)
  await app.tap('立即支付')
  await app.tap('取消支付')
  // A cancelled payment also ends on the result page. `payStatus` '2' goes with the failure text
  // here; the last test opens the same page with '1' and finds the heading for success.
  await app.isAt(RESULT, { payStatus: '2', orderType: 'activity', orgCode: '10000001', commType: '4' })
  await app.says('支付失败，请稍后重试!')

  await app.tap('查看订单')
  await app.tap('支付')
  await app.isAt(CONFIRM, { category: '1', orderId })
  await app.tap('立即支付')
  await app.tap('支付成功')
  await expect(app.top.getByRole('heading', { name: '支付成功' })).toBeVisible()
  await app.page.goBack()
  // The confirm page is still in the history below the result. Reached again, it must show the
  // order as paid and stop counting, or the user could try to pay a second time.
  await app.isAt(CONFIRM)
  await expect(app.top.getByText('倒计时')).toBeHidden()
  await app.shows('已支付')
  await app.page.goBack()
  await rows(app).getByText('已支付').click()
  // Still one order: the second attempt paid the one whose payment was cancelled, and made no new
  // one.
  expect(await app.call<Order[]>(as, 'POST', '/koru/mobile/koruOrderInfo/list', {})).toHaveLength(1)

  await app.tap('申请退款')
  const reason = app.top.getByPlaceholder('请您详细填写申请原因')
  // Blanks alone count as no reason, so the form asks for one.
  await reason.fill('  ')
  await app.tap('提交申请')
  await app.says('请输入退款原因')
  await reason.fill('当天要出差')
  // The wait starts before the taps that open the chooser and is awaited after them; started
  // later, it could miss the event.
  const chooser = app.page.waitForEvent('filechooser')
  await app.top.getByText('点击上传').tap()
  await app.page.getByText('从手机相册选择').tap()
  await (await chooser).setFiles(['tests/fixtures/code.png', 'public/static/img/zw_2.png'])
  // `nth(1)` is the second of the two files, so the form is not submitted until two pictures are
  // listed.
  await expect(app.top.locator('.pictures img').nth(1)).toHaveAttribute('src', /indexHome/)
  // After a plain refusal the form must keep its reason and pictures: the next submit fills in
  // nothing again, yet the order shows both at the end.
  await app.fault({ path: '/koru/mobile/koruRefundApply/apply', kind: 'refuse', msg: '系统繁忙' })
  await app.tap('提交申请')
  await app.says('系统繁忙')
  // The answer to it is lost, and the look-up fails: only the order tells.
  await app.fault({ path: '/koru/mobile/koruRefundApply/apply', kind: 'lose' })
  await app.fault({ path: '/koru/mobile/koruOrderInfo/detail', kind: 'refuse' })
  await app.tap('提交申请')
  await app.isAt(DETAIL, { orderId })
  await app.shows(/退款中.*￥1280.*当天要出差/)
  await expect(app.top.getByAltText('退款图片')).toHaveCount(2)

  await app.tap('撤销退款')
  await app.tap('同意')
  await expect(app.top.getByRole('button', { name: '申请退款' })).toBeVisible()
  await expect(app.top.getByText('退款状态')).toBeHidden()
})

/**
 * Shared by two rows of the table below: goods use it as it is, and the course adds a query to it.
 */
const shop = { at: '/pages_C/vivew/shopping/shoppingOrder/shoppingOrderList' }
/**
 * Takes the path and the body first and returns a function of `app` and `as`, the same shape as
 * `newCustomer`, so that the table can hold either.
 */
const order = (path: string, wish: object) => (app: App, as: string) => app.call(as, 'POST', path, wish)

// Each row gives the name for the title, the list to open, the way to make an unpaid order, and
// the text its row shows once the server knows of the payment. That text differs by kind: goods go
// on to 待发货, an activity to 报名成功.
for (const [kind, list, make, state] of [
  ['a training', { at: LIST }, newCustomer, '已支付'],
  ['goods', shop, (app, as) => unpaidOrder(app, as, ['SG1003-1']), '待发货'],
  [
    'a course',
    { ...shop, query: { orderType: '1' } },
    order('/koru/mobile/classOrderInfo/create', { courseNo: 'K202' }),
    '已支付',
  ],
  [
    'an activity',
    { at: '/pages_D/vivew/activityManage/myActivitiesList' },
    order('/activity/mobile/activOrderInfo/create', { activityNo: 'A3003' }),
    '报名成功',
  ],
] satisfies [string, Opening & { at: string }, (app: App, as: string) => Promise<unknown>, string][])
  test(`${kind} can't be paid again or cancelled before the server has heard of the payment`, async ({ app, page }) => {
    const as = newMember()
    await make(app, as)
    await app.start({ as, ...list })
    // With this canned answer the app believes the payment is reported while the server knows
    // nothing of it. That gap lasts until the test posts the same URL itself.
    await app.answer('/pay/notify', null)
    // Started before the payment, to catch the request whose URL is needed further down.
    const notice = page.waitForRequest(/pay\/notify/)
    await app.tap('支付')
    await app.tap('立即支付')
    await app.tap('支付成功')
    await app.says('支付成功')

    await app.start({ as, ...list })
    await expect(rows(app)).toContainText('支付确认中')
    // The pattern matches any part of a name, so it covers 支付 and 立即支付 as well as 取消订单.
    await expect(rows(app).getByRole('button', { name: /支付|取消订单/ })).toHaveCount(0)

    await rows(app).locator('img').first().click()
    // No rows left means that the list is no longer on top, so the text checked next belongs to
    // the order's own page.
    await expect(rows(app)).toHaveCount(0)
    await expect(app.top.getByText('支付确认中')).toBeVisible()
    // Now the server hears of the payment. Nothing is reloaded, so the list has to ask again when
    // it is uncovered to show the new state.
    await page.request.post((await notice).url())
    await page.goBack()
    await expect(rows(app)).toContainText(state)
  })

test('an order that was paid in one tab can be neither paid nor cancelled in another', async ({ app, context }) => {
  const as = newMember()
  for (const goods of ['SG1003-1', 'SG1004-1']) await unpaidOrder(app, as, [goods])
  await app.start({ as, ...shop })
  const other = new App(await context.newPage(), app.address)
  await other.start({ as, ...shop })
  // Without `exact`, the name would also match longer ones that contain it, such as 立即支付.
  const toPay = (tab: App) => rows(tab).getByRole('button', { name: '支付', exact: true })
  // Set once through `app` for two notifications, one from each tab.
  await app.answer('/pay/notify', null, 2)
  for (const [left, tab] of [app, other].entries()) {
    // The first tab offers 2 - 0 = 2 orders to pay, the second 2 - 1 = 1. The second was opened
    // before the first payment and is not reloaded, so it has to learn of that payment by itself.
    await expect(toPay(tab)).toHaveCount(2 - left)
    await toPay(tab).first().click()
    await tab.tap('立即支付')
    await tab.tap('支付成功')
    await tab.says('支付成功')
  }
  await app.start({ as, ...shop })
  await expect(rows(app).getByText('支付确认中')).toHaveCount(2)
  await expect(toPay(app)).toHaveCount(0)
})

test('a message that arrives during a payment waits for its outcome', async ({ app, page }) => {
  // Installed before the app loads, so that its timers run on the clock that `runFor` moves on
  // below.
  await page.clock.install()
  const { orderId } = await newCustomer(app)
  const socket = page.waitForEvent('websocket')
  await app.open(CONFIRM, { category: '1', orderId })
  await app.tap('立即支付')
  await expect(page.getByText('模拟微信')).toBeVisible()
  // The listener is in place before the push. Awaiting it proves that the message is in the
  // browser; three seconds of timers then give the app its chance to leave, and it must not.
  const arrived = (await socket).waitForEvent('framereceived', ({ payload }) => payload.includes('extrasMap'))
  await app.push({ url: 'workbench/session', extrasMap: {} })
  await arrived
  await page.clock.runFor(3000)
  await app.isAt(CONFIRM)
  await app.tap('支付成功')
  await app.isAt('/workbench/session')
  // The message's page was opened over the result, so going back still shows how the payment
  // ended.
  await page.goBack()
  await expect(app.top.getByRole('heading', { name: '支付成功' })).toBeVisible()
})

test('an order whose time ran out is refused on the spot, and counts down no longer', async ({ app }) => {
  const { orderId } = await newCustomer(app)
  await app.open(CONFIRM, { category: '1', orderId })
  // The order expires on the server while the page is open and counting, so the page learns of it
  // from the refusal of the payment.
  await app.desk('POST', 'expire-order', { orderId })
  await app.tap('立即支付')
  await app.says('订单已关闭')
  await expect(app.top.getByText('倒计时')).toBeHidden()
  await expect(app.top.getByRole('button', { name: '立即支付' })).toBeEnabled()
})

test('an unpaid order is cancelled, unless the server declines', async ({ app }) => {
  await newCustomer(app)
  await app.open(LIST)
  // The refusal comes with code 200, so `data: false` is what tells it from a success, and `msg`
  // is what the user must see.
  await app.fault({
    path: '/koru/mobile/koruOrderInfo/cancel',
    kind: 'refuse',
    code: 200,
    data: false,
    msg: '正在支付',
  })
  // The first round meets the fault, the second the real server. Both start with the tab at (1),
  // which shows that the declined order stayed in the list.
  for (const answer of ['正在支付', '订单取消成功']) {
    await expect(app.top.getByRole('tab', { name: '我的报名(1)' })).toBeVisible()
    await app.tap('取消订单')
    await app.tap('确认')
    await app.says(answer)
  }
  await app.shows(/我的报名\(0\).*暂无数据/)
})

test.describe('on a phone in New York whose clock is ten minutes fast', () => {
  test.use({ timezoneId: 'America/New_York' })

  test('a count-down shows its hours and stays at zero', async ({ app }) => {
    // An init script runs before the page's own scripts at each load. 600_000 ms are the ten
    // minutes; `Date.now` is shifted, while `new Date()` is left as it is.
    await app.page.addInitScript(() => {
      const now = Date.now.bind(Date)
      Date.now = () => now() + 600_000
    })
    await app.page.route('**/selectSysParamList', (route) =>
      route.fulfill({ json: { code: 200, data: [{ paramCode: 'invalidSeconds', value1: String(66 * 60_000) }] } }),
    )
    const { orderId } = await newCustomer(app)
    await app.remember({ paramTimeData: { value1: String(66 * 60_000) } })
    await app.page.goto(app.address)
    await app.open(CONFIRM, { category: '1', orderId })
    // 66 minutes are 01时06分 at the start, so 05 or 04 leaves up to two minutes for the steps
    // before. Counting by the phone's own clock would lose ten more and show less than an hour.
    await expect(app.top.getByRole('timer')).toHaveText(/^01时0[45]分\d\d秒$/)
    // A call that is signed after the jump would be refused.
    await app.page.waitForLoadState('networkidle')
    // Two hours are well past the 66 minutes. The count must stop at zero instead of going
    // negative, and the hours are dropped from the text.
    await app.page.clock.setFixedTime(Date.now() + 2 * 3_600_000)
    await expect(app.top.getByRole('timer')).toHaveText('00分00秒')
  })
})

test('past its deadline, a refund only says so', async ({ app }) => {
  await app.start({ as: '13800000002', at: DETAIL, query: { orderId: 'KO5104P800021' } })
  await app.tap('申请退款')
  await app.says('您已过了退款截止时间')
  await app.isAt(DETAIL)
})

test('a captain is asked before the refund of the team, which would take all out', async ({ app }) => {
  await app.start({ as: '13800000008', at: DETAIL, query: { orderId: 'KO2007' } })
  await app.tap('申请退款')
  await expect(app.page.getByRole('dialog')).toContainText('整支球队将退出比赛')
  await app.page.goBack()
  await app.isAt(DETAIL)
})

test('where each player pays, the leader sees to refunds', async ({ app }) => {
  const as = '13800000002'
  const orders = await app.call<Order[]>(as, 'POST', '/koru/mobile/koruOrderInfo/list', { pageSize: 300 })
  // The large page size lets the search see more than a first page of orders. If none fits, taking
  // `orderId` from undefined throws and the test ends here.
  const { orderId } = orders.find((order) => order.qxSignupInfo?.feeModel === '2' && order.refundButton === '1')!
  await app.start({ as, at: DETAIL, query: { orderId } })
  await app.shows(/球队名称.*球员姓名/)
  await app.tap('申请退款')
  await app.says('请联系领队退款')
})

test("a course's order shows its lines, and an order of several their pictures", async ({ app }) => {
  const as = '13800000002'
  await app.start({ as })
  const order = await app.call<Order>(as, 'GET', '/koru/mobile/koruOrderInfo/detail/KO5002P800021')
  // A real order serves as the template. Two equal lines give the two pictures in the list,
  // `goodNum` gives 共2件, and price and number give x2 and ￥99 in the detail.
  const line = { ...order.goodsAttrOrders![0], originalPrice: 99, goodsNumber: 2 }
  const course = { ...order, category: 3, goodNum: '2', goodsAttrOrders: [line, line] }
  await app.answer('/koru/mobile/koruOrderInfo/list', [course])
  await app.answer('/koru/mobile/koruOrderInfo/detail', course)
  await app.open(LIST, { activeIndex: '0' })
  await expect(rows(app).locator('img')).toHaveCount(2)
  await rows(app).getByText('共2件').click()
  await app.shows(/x2\s*￥99.*订单编号/)
  await expect(app.top.getByText('姓名')).toBeHidden()
})

test('the page opens on the tab with the newer entry, unless the opener names one', async ({ app }) => {
  await app.start({ as: '13800000002' })
  const [team] = await app.call<MyTeam[]>('13800000002', 'POST', TEAMS, {})
  // With 2999 the team is newer than the orders, with 2001 older. The last row has the newer team
  // again, but the opener's `activeIndex` wins.
  for (const [createdTime, query, tab] of [
    ['2999-01-01 00:00:00', {}, '我的队伍'],
    ['2001-01-01 00:00:00', {}, '我的报名'],
    ['2999-01-01 00:00:00', { activeIndex: '0' }, '我的报名'],
  ] as const) {
    await app.answer(TEAMS, [{ ...team, createdTime }])
    await app.open(LIST, query)
    // Which tab is chosen depends on loaded entries, so a row must be there before the selected
    // tab is read.
    await expect(rows(app).first()).toBeVisible()
    await expect(app.top.getByRole('tab', { selected: true })).toContainText(tab)
  }
})

test('teams are paged, and keep their place when the user comes back', async ({ app }) => {
  const as = '13800000008'
  await app.start({ as, at: LIST, query: { activeIndex: '1' } })
  // The total is fetched in one large page for comparison. The list starts with ten rows, so this
  // user needs more than ten teams for the scrolling to prove anything.
  const { length } = await app.call<MyTeam[]>(as, 'POST', TEAMS, { pageSize: 99 })
  await expect(rows(app)).toHaveCount(10)
  await rows(app).last().scrollIntoViewIfNeeded()
  await expect(rows(app)).toHaveCount(length)
  await rows(app).last().getByRole('button', { name: '查看赛程' }).click()
  await app.isAt('/pages_D/vivew/scheduleList/scheduleList1')
  // The list asks again on return. Without waiting for that answer, the checks below could pass on
  // the old rows before they are replaced.
  await Promise.all([app.page.waitForResponse(`**${TEAMS}`), app.page.goBack()])
  await expect(app.top.getByText('数据加载中')).toBeHidden()
  await expect(rows(app)).toHaveCount(length)
  await expect(rows(app).last()).toBeInViewport()
})

test('a leader shows the invite code of an empty team, and deletes the team', async ({ app }) => {
  const { as } = await newCustomer(app)
  await app.call(as, 'POST', '/koru/mobile/qxOrderInfo/qxCreate', {
    goodsId: 'Q1012',
    attrId: 'Q10125',
    teamName: '新芽队',
  })
  await app.open(LIST, { activeIndex: '1' })
  await app.shows(/我的队伍\(1\).*新芽队.*还差3人组队成功/)
  await app.tap('下载入队码')
  await expect(app.top.getByAltText('组队邀请码')).toBeVisible()
  await app.tap('关闭')
  await app.tap('删除球队')
  // The browser asks again by itself, and the team is gone by then.
  await app.fault({ path: '/koru/mobile/qxSignupInfo/physicalDeleteTeam', kind: 'lose' })
  await app.tap('确认')
  await app.says('球队删除成功')
  await app.shows(/我的队伍\(0\).*暂无数据/)
})

test.describe('without a network', () => {
  test.use({ expectedError: /shopGoodsRecommend|selectSysParamAll/ })

  test('a result needs no goods, and the teams no time to form', async ({ app }) => {
    await app.start({ as: '13800000008' })
    // Of the requests to these two paths, those whose body names `commType` or
    // `teamInvalidSeconds` fail; the others go through. A request without a body counts as an
    // empty text.
    await app.page.route(/shopGoodsRecommend|selectSysParamAll/, (route) =>
      /commType|teamInvalidSeconds/.test(route.request().postData() ?? '') ? route.abort() : route.continue(),
    )
    await app.open(RESULT, { payStatus: '1', orgCode: '10000001', commType: '1' })
    await expect(app.top.getByRole('heading', { name: '支付成功' })).toBeVisible()
    // Counted once, at this moment, without waiting: the failed request for goods must not have
    // raised a message by the time the result is shown.
    expect(await app.page.getByText('网络异常').count()).toBe(0)
    await app.tap('查看订单')
    await app.top.getByRole('tab', { name: '我的队伍' }).click()
    const forming = rows(app).filter({ hasText: '街头之夜（北京站）' }).first()
    await expect(forming).toContainText('入队倒计时')
    await expect(forming.getByRole('timer')).toBeHidden()

    // With the routes gone, opening the list again fetches the missing duration, and `forming`,
    // looked up anew, now has its timer.
    await app.page.unrouteAll()
    await app.open(LIST, { activeIndex: '1' })
    await expect(forming.getByRole('timer')).toHaveText(/\d\d 时 \d\d 分/)
  })
})
