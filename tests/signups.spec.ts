/*
 * Signs children, coaches and examiners up for level tests and trainings, from the event's page
 * through the sheet with the personal details to the payment. What the screen claims is checked
 * against the server, either by the body of the request that creates the order or by the list of
 * orders for that event. The tests use fixed accounts, and nearly all of them an event of their
 * own, so that the orders they count don't mix. Several set a fault between two taps, and its
 * place among them decides which request it hits.
 */
import { getNowDay } from '@/common/lib/time'
import type { Order } from '@/records/orders'
import type { App } from './support/app'
import { bar, dialog, pick, sent } from './support/forms'
import { lostAnswers, tapAgain } from './support/lost'
import { expect, test } from './test'

const DETAIL = '/pages_A/vivew/activity/activityDetitel'
const CREATE = '/koru/mobile/koruOrderInfo/create'
const parent = '13800000002'

/** The bar's button takes one tap in half a second. */
async function press(app: App, name: string) {
  // 550 ms outlast the half second in which a second tap is ignored. A plain tap will do for the
  // first use of the button, but not soon after another.
  await app.page.waitForTimeout(550)
  await app.tap(name)
}

/**
 * Asks the server directly, so the result doesn't depend on what the app shows. Only the first
 * goods of an order are compared; an order without goods is left out. The large page size puts the
 * account's orders into one answer.
 */
async function ordersFor(app: App, as: string, goodsId: string) {
  const query = { orderStatus: '2', pageNum: '1', pageSize: '300' }
  const orders = await app.call<Order[]>(as, 'POST', '/koru/mobile/koruOrderInfo/list', query)
  return orders.filter(({ goodsAttrOrders }) => goodsAttrOrders?.[0]?.goodsId === goodsId)
}

test('a level test from the home tab to the paid order, with the coupon of the chosen player only', async ({ app }) => {
  await app.start({ as: parent })
  await app.top.getByText('晋级测试', { exact: true }).first().click()
  await app.isAt('/pages_A/vivew/activity/activityList')
  await app.top
    .getByRole('article')
    .filter({ hasText: /朝阳区\d+月U10-U16/ })
    .filter({ hasText: '报名中' })
    .click()
  await app.isAt(DETAIL, { id: '5007', category: '0' })

  // On a screen this small the levels don't simply stay in sight, so the tap without a level has
  // to bring them into view along with its message.
  await app.page.setViewportSize({ width: 360, height: 640 })
  await app.tap('立即报名')
  await app.says('请选择级别')
  await expect(app.top.getByRole('button', { name: 'U16' })).toBeInViewport()
  await app.tap('U10')
  // A slot that is full can't be tapped. With a level but no slot chosen, the next press is
  // therefore still turned down, until the afternoon slot is tapped.
  await expect(app.top.getByRole('button', { name: /人员已满/ }).first()).toBeDisabled()
  await press(app, '立即报名')
  await app.says('当前时段无可用报名名额')
  await app.tap(/下午场/)
  await press(app, '立即报名')

  await app.shows(/测试时段\s*\d{4}\/\d\d\/\d\d 13:30 下午场/)
  await expect(bar(app)).toContainText('￥100已减¥20')
  // The discount has to leave the bar as soon as this child is chosen, because the coupon belongs
  // to one player and not to the account.
  await app.tap(/林一航/)
  await expect(bar(app)).not.toContainText('已减')
  // Not for the next child.
  await app.tap('140')
  await app.tap(/林一诺/)
  await press(app, '确认报名')
  await app.says('请选择衣服尺码')
  await app.tap('150')
  await press(app, '确认报名')

  await app.isAt('/pages_A/vivew/order/payMentok')
  await app.shows(/13:30 下午场/)
  await app.tap('立即支付')
  await app.tap('支付成功')
  await app.isAt('/pages_A/vivew/order/payResult')
  // Matching against an array also checks its length, so this proves that there is exactly one
  // order, in the size chosen last.
  expect(await ordersFor(app, parent, 'G5007')).toMatchObject([
    { realName: '林一诺', clothingSize: '150', payAmt: 100, payStatus: '2' },
  ])
})

test('a coupon that was used on another phone holds up one tap, not all', async ({ app }) => {
  const coupon = { couponDistriNo: 'GONE', discountAmt: 20 }
  await app.start({ as: parent, at: DETAIL, query: { id: '5007', category: '0' } })
  // The coupon exists only in this prepared answer, which is repeated 99 times so that a new
  // lookup, as after a change of child, still finds it.
  await app.answer('/koru/mobile/koruCouponDistriList/getCoupons', [coupon], 99)
  await app.tap('U10')
  await app.tap(/下午场/)
  await press(app, '立即报名')
  await app.tap(/林一航/)
  await app.tap('150')
  await expect(bar(app)).toContainText('已减¥20')
  // With the prepared answers gone, the next lookup gets the server's real coupons. The first
  // press still sends GONE and is refused; the discount then disappears, and the second press
  // orders without it.
  await app.desk('DELETE', 'faults')
  await press(app, '确认报名')
  await app.says('优惠券不可用')
  await expect(bar(app)).not.toContainText('已减')
  await press(app, '确认报名')
  await app.isAt('/pages_A/vivew/order/payMentok')
})

test('a cancelled payment leaves one order, which a second attempt leads to and the list pays', async ({ app }) => {
  await app.start({ as: parent, at: DETAIL, query: { id: '5021', category: '0' } })
  // Expects a level to be chosen already, and opens the sheet anew each time, so child and size
  // are tapped again for both attempts.
  const fillIn = async () => {
    await press(app, '立即报名')
    await app.tap(/林一航/)
    await app.tap('140')
    await press(app, '确认报名')
  }
  await app.tap('U9')
  await fillIn()
  await app.tap('立即支付')
  await app.tap('取消支付')
  await app.isAt('/pages_A/vivew/order/payResult')

  await app.open(DETAIL, { id: '5021', category: '0' })
  // Another level of the same event for the same child. The unpaid order stands in the way, and
  // the app offers to show it instead of making a second one.
  await app.tap('U8')
  await fillIn()
  await app.tap('查看订单')
  await app.isAt('/pages_A/vivew/order/orderList')
  await app.top.locator('.card', { hasText: '武昌区' }).getByRole('button', { name: /支付/ }).click()
  await app.isAt('/pages_A/vivew/order/payMentok')
  await app.tap('立即支付')
  await app.tap('支付成功')
  await app.isAt('/pages_A/vivew/order/payResult')
  // One entry, now paid: the first order was completed from the list, and the attempt for U8 left
  // nothing behind.
  expect(await ordersFor(app, parent, 'G5021')).toMatchObject([{ payStatus: '2' }])
})

test('a slow answer for one level never lends its slots to another; a lost place keeps the sheet', async ({ app }) => {
  await app.start({ as: parent, at: DETAIL, query: { id: '5009', category: '0' } })
  await app.tap('U6')
  await expect(app.top.getByText('选择时段')).toBeVisible()
  // Hits only the next request for slots, the one for U4. The slots of U6 must vanish at once, and
  // U5, tapped afterwards, gets its answer first.
  await app.fault({ path: '/koru/mobile/koruAttrTimes/queryAttrTimes', kind: 'delay', ms: 1500 })
  await app.tap('U4')
  await expect(app.top.getByText('选择时段')).toBeHidden()
  await app.tap('U5')
  // Longer than the 1500 ms of the delay, so the answer for U4 has arrived by the time the sheet
  // opens, and could have replaced the slots of U5.
  await app.page.waitForTimeout(1600)
  await app.tap('立即报名')
  await app.tap('140')

  // The coupon is looked up again then, and must not cover the reason.
  await app.fault({ path: '/koru/mobile/koruCouponDistriList/getCoupons', kind: 'refuse', times: 9 })
  await app.fault({ path: CREATE, kind: 'refuse', msg: '当前时段无可用报名名额' })
  const body = sent(app, CREATE)
  await press(app, '确认报名')
  // No slot was tapped after U5, so the page has chosen one itself. Its number, A5009-2-00, starts
  // with the level's number A5009-2; a slot lent by U4 would break that match.
  expect(await body).toMatchObject({ attrId: 'A5009-2', attrTimeId: 'A5009-2-00', userId: 'P800021' })
  await app.says('当前时段无可用报名名额')
  // The chosen size is still pressed: the refusal leaves the sheet open with its contents. Going
  // back then closes the sheet only, and the event's page is there again.
  await expect(app.top.getByRole('button', { name: '140' })).toHaveAttribute('aria-pressed', 'true')

  await app.page.goBack()
  await expect(bar(app)).toContainText('立即报名')
})

test('whoever leaves during a slow check orders nothing, and during a slow order hears of it', async ({
  app,
  page,
}) => {
  // Starting on the home page puts it beneath the event's page in the history, which the last step
  // back relies on.
  await app.start({ as: parent })
  await app.open(DETAIL, { id: '5009', category: '0' })
  await app.tap('U6')
  async function leaveDuring(path: string) {
    await press(app, '立即报名')
    await app.tap('140')
    await app.fault({ path, kind: 'delay', ms: 2000 })
    const asked = sent(app, path)
    await press(app, '确认报名')
    // Going back too early would cancel nothing, so this waits until the request is really on its
    // way. The step back then closes the sheet while the answer is outstanding.
    await asked
    await page.goBack()
    await expect(bar(app)).toContainText('立即报名')
  }
  await leaveDuring('/koru/mobile/koruSignupInfo/checkSignup')
  await app.says('报名未提交')
  await app.isAt(DETAIL)
  // The check was answered after the user had left, and no order may follow from it.
  expect(await ordersFor(app, parent, 'G5009')).toEqual([])

  await leaveDuring(CREATE)
  // An order that is already sent can't be called back. This second step leaves the event's page
  // too, and the message must still reach the user on the home page.
  await page.goBack()
  await app.says('订单已提交，请在我的报名中查看')
  await app.isAt('/pages/index/index')
})

test.describe('without an answer', () => {
  test.use({ expectedError: lostAnswers })
  // The order is made but its answer lost, and the list in which the app could look for it fails
  // too, so after the first press the app can't know the outcome.
  const faults = { [CREATE]: 'lose', '/koru/mobile/koruOrderInfo/list': 'drop' } as const

  test('an order counts, and leads to its payment', async ({ app }) => {
    await app.start({ as: parent, at: DETAIL, query: { id: '5016', category: '0' } })
    await app.tap('U6')
    await press(app, '立即报名')
    await app.tap('140')
    await tapAgain(app, faults, () => press(app, '确认报名'))
    await app.isAt('/pages_A/vivew/order/payMentok')
    expect(await ordersFor(app, parent, 'G5016')).toHaveLength(1)
  })

  test("one child's order doesn't hold up the other's, nor pass for one of another slot", async ({ app, page }) => {
    await app.start({ as: parent, at: DETAIL, query: { id: '5018', category: '0' } })
    await app.tap('U11')
    await press(app, '立即报名')
    const children = [/林一航/, /林一诺/]
    // Runs once for each child. The order for 林一航 is made without an answer; the press for 林一诺
    // must then create hers and lead to her payment, not to his.
    await tapAgain(app, faults, async () => {
      await app.tap(children.shift()!)
      await app.tap('140')
      await press(app, '确认报名')
    })
    await app.isAt('/pages_A/vivew/order/payMentok')
    await app.shows('林一诺')

    await page.goBack()
    await app.tap(/傍晚场/)
    await press(app, '立即报名')
    // His morning order is still unacknowledged when the evening slot is tried. The app must say
    // that the earlier one succeeded and this one was not sent, and then open the payment of the
    // morning slot.
    await expect(dialog(app)).toContainText('上一次的提交已成功，这一次未提交')
    await app.tap('确定')
    await app.isAt('/pages_A/vivew/order/payMentok')
    await app.shows(/所选时段.+上午场.*林一航/)
  })
})

test("a training's typed experience survives the size table, and goes with the order", async ({ app }) => {
  await app.start({ as: '13800000008', at: DETAIL, query: { id: '5202', category: '1', referrerUserId: '800004' } })
  await app.tap('高级教练员')
  await app.tap('立即报名')
  await app.says('当前级别无可用报名名额')
  await app.tap('中级教练员')
  await press(app, '立即报名')
  await app.top.getByPlaceholder('请输入相关经历').fill('带队三年')
  await app.tap('XL')
  await app.tap('尺码对照表')
  // The size table is a page of its own. Text and size were entered before it opened, and the body
  // below shows that both survived the way there and back.
  await app.isAt('/pages_A/vivew/sizeTable/sizeTable', { orgCode: '10000001', businessCode: 'size_koru_001' })
  await app.page.goBack()

  const body = sent(app, CREATE)
  await press(app, '确认报名')
  expect(await body).toMatchObject({ name: '欧阳杰', experience: '带队三年', clothingSize: 'XL', attrTimeId: '' })
  await app.isAt('/pages_A/vivew/order/payMentok')
  await expect(app.top.getByText('孙晓雯')).toBeVisible()
})

test('an examiner signs with a cropped photo, and a double tap orders once', async ({ app, page }) => {
  const as = '13800000008'
  await page.context().grantPermissions(['camera'])
  await app.start({ as, at: DETAIL, query: { id: '5204', category: '1' } })
  await app.tap('立即报名')
  await app.tap('M')
  await press(app, '确认报名')
  await app.says('请上传签名照')

  // The wait begins before the tap and is awaited later, as the chooser could otherwise open
  // unnoticed.
  const chooser = page.waitForEvent('filechooser')
  await app.tap('上传照片')
  await page.getByText(/相册/).last().click()
  await (await chooser).setFiles('tests/fixtures/code.png')
  await app.tap('确定')
  await expect(app.top.getByRole('button', { name: '查看或更换照片' })).toHaveCount(2)

  await app.fault({ path: CREATE, kind: 'delay', ms: 1200 })
  const body = sent(app, CREATE)
  // Each click is held for 300 ms, so the second one ends well within the 1200 ms that the first
  // order waits for its answer. It goes to the button directly, since press would wait between the
  // taps.
  await bar(app).getByRole('button').dblclick({ delay: 300 })
  expect((await body).signPhoto).toContain('/files/personsource/')
  await app.isAt('/pages_A/vivew/order/payMentok')
  expect(await ordersFor(app, as, 'G5204')).toHaveLength(1)
})

test('a visitor, an incomplete profile and a coach whom the academy takes get no sheet', async ({ app, page }) => {
  const opening = { at: DETAIL, query: { id: '5202', category: '1' } }
  await app.start(opening)
  await app.tap('立即报名')
  await expect(page.getByText('您还未登录，是否去登录？')).toBeVisible()

  await app.start({ ...opening, as: '13900007101' })
  await app.tap('立即报名')
  await expect(page.getByText('个人信息暂未完善，请先完善个人信息')).toBeVisible()
  await app.tap('取消')

  const path = '/system/mobile/param/getParamTreeByParents'
  // This one prepared answer turns the sign-up into a way out to a mini program. The missing sheet
  // is checked only after that prompt is visible, when it would have had its chance to open.
  await app.answer(path, [{ value: '0' }])
  await press(app, '立即报名')
  await app.tap('确定')
  await expect(page.getByText('微信将打开小程序')).toBeVisible()
  await expect(app.top.getByText('信息确认')).toBeHidden()
})

test('a training that was taken down leads to the list, unless it is a preview', async ({ app, page }) => {
  await app.start({ at: DETAIL, query: { id: '5213', category: '1', isModal: 'true' } })
  // The dialog's absence would also pass on a page that is still loading, so the bar's text is
  // awaited first.
  await expect(bar(app)).toContainText('报名已结束')
  await expect(page.getByText('当前培训已结束')).toBeHidden()
  await app.open(DETAIL, { id: '5213', category: '1' })
  await app.tap('确定')
  await app.isAt('/pages_A/vivew/activity/activityList')

  await app.tap('全部培训')
  await page.getByRole('button', { name: '考官培训' }).click()
  await app.tap('确定')
  // The array asks for exactly two articles, each an examiner training.
  await expect(app.top.getByRole('article')).toHaveText([/晋级测试考官培训/, /晋级测试考官培训/])

  const year = getNowDay().slice(0, 4)
  const query = sent(app, '/koruGoodsInfo/newList')
  await pick(app, '全部年份', year)
  expect(await query).toMatchObject({ category: '1', buyTime: year })
})
