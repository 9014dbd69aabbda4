/*
 * Takes shop orders through the app from both sides: the buyer cancels, searches and follows a
 * parcel, the merchant's staff ship it. Most tests first create an order of their own, so that
 * what they count or cancel belongs to them alone. Faults are set by path, and listeners for
 * request bodies are started, before the tap that sends the request; set later, they would miss
 * it.
 */
import { unconfirmedPaths } from '../src/config/unconfirmedPaths'
import type { App } from './support/app'
import { choose, plain } from './support/files'
import { pick, sent, sentTo } from './support/forms'
import { lostAnswers, tapAgain } from './support/lost'
import { fromOffice } from './support/office'
import { newMember } from './support/people'
import { paidOrder, unpaidOrder } from './support/shop'
import { expect, test } from './test'

const LIST = '/pages_C/vivew/shopping/shoppingOrder/shoppingOrderList'
const DETAIL = '/pages_C/vivew/shopping/shoppingOrder/shoppingOrederDetitel'
const LOGISTICS = '/pages_C/vivew/shopping/shoppingOrder/myLogistics'
const RESULTS = '/pages_C/vivew/shopping/serch/orderSerchResult'
const DELIVERIES = '/pages_C/vivew/deliveryManagement/deliveryManagement'
const FORM = '/pages_C/vivew/deliveryManagement/deliveryForm'
const PARTS = '/shop/mobile/shopOrderInfoMerch/queryShopOrderMerchList'
const DELIVER = '/shop/mobile/shopOrderLogistics/orderDeliverGoods'

const SITE = '13800000004'
/**
 * The stored permission is what lets this account ship. The last test starts the same account
 * without it and finds no button for shipping.
 */
const shipper = { as: SITE, stored: { mobileorgCode: '10000001', permissionsList: ['koru:apply:delivery:add'] } }

/** The organisation's shoes, and a vest of the site's. */
const SHOES = 'SG1002-1'
const VEST = 'SG1006-1'

/**
 * A locator searches again at each use, so one that is built from these rows and kept in a
 * variable still fits after the list has changed.
 */
const rows = (app: App) => app.top.locator('article')

/** Gives the number of the site's part of a new, paid order. */
const paidPart = async (app: App, buyer = newMember()) => `${(await paidOrder(app, buyer, [VEST])).orderNo}-1`

test('an unpaid order is cancelled, unless the server says no', async ({ app }) => {
  const buyer = newMember()
  const { orderNo } = await unpaidOrder(app, buyer, [SHOES, VEST])
  await app.start({ as: buyer, at: LIST })
  await app.shows(/倒计时 \d\d分\d\d秒/)

  // The fault holds for one request. The loop below makes the same two taps twice and hears first
  // the refusal, then the success, so a refused order has to keep its cancel button.
  await app.fault({ path: `/shop/mobile/shopOrderInfo/cancel/${orderNo}`, kind: 'refuse', msg: '请稍后再试' })
  for (const answer of ['请稍后再试', '订单取消成功']) {
    await app.tap('取消订单')
    await app.tap('确认')
    await app.says(answer)
  }
  await app.shows('暂无数据')
  await app.tab('已取消')
  await rows(app).getByText('已取消').click()
  // An order that was never paid opens on a page of its own, under the number of the whole order;
  // a paid one opens by the number of a part, such as the one ending in -2 in the search test.
  await app.isAt(`${DETAIL}Tobepaid`, { orderNo })
})

test('a slow cancellation reaches the list, also when the user turns to another tab', async ({ app }) => {
  const buyer = newMember()
  const { orderNo } = await unpaidOrder(app, buyer, [VEST])
  await app.start({ as: buyer, at: LIST })
  // The two seconds leave time to change the tab while the cancellation is still under way. The
  // new tab may load the order as unpaid at first, and has to drop it once the answer is there.
  await app.fault({ path: `/shop/mobile/shopOrderInfo/cancel/${orderNo}`, kind: 'delay', ms: 2000 })
  await app.tap('取消订单')
  await app.tap('确认')
  await app.tab('待支付')
  await app.shows('暂无数据')
})

test('each tab shows its own orders, also when the last one answers late', async ({ app }) => {
  await app.start({ as: '13800000002', at: LIST })
  await app.tab('已完成')
  await expect(rows(app)).toHaveCount(20)
  await rows(app).last().scrollIntoViewIfNeeded()
  await app.shows('到底了')
  // count() reads once and doesn't wait, so the end-of-list text must have appeared before it. The
  // first 20 rows are one page, and scrolling to the last fetches more.
  expect(await rows(app).count()).toBeGreaterThan(20)

  await app.fault({ path: PARTS, kind: 'delay', ms: 500 })
  await app.tab('待发货')
  await app.tab('已取消')
  // The delayed answer is due after 500 ms. Without this wait the check for zero rows could pass
  // before the late answer had its chance to overwrite the newer tab.
  await app.page.waitForTimeout(800)
  await expect(rows(app).first()).toContainText('已取消')
  await expect(rows(app).getByText('待发货')).toHaveCount(0)
})

test('the search leads to the part with the goods that were looked for', async ({ app }) => {
  const buyer = newMember()
  const { orderNo } = await paidOrder(app, buyer, [VEST, SHOES])
  await app.start({ as: buyer, at: LIST })
  await app.tap('搜索订单')
  const field = app.top.getByPlaceholder('请输入关键词搜索')
  await app.isAt('/pages_C/vivew/shopping/serch/shopSerch')
  await expect(field).toBeFocused()
  await field.fill('没有的')
  await app.tap('搜索')
  await app.isAt(RESULTS)
  await app.shows('暂无搜索内容')
  await expect(field).not.toBeFocused()

  await field.fill('篮球鞋')
  await app.tap('搜索')
  await app.tap('查看物流')
  // The shoes were ordered second, after the vest, so their part ends in -2. Opening -1 would show
  // goods that nobody looked for.
  await app.isAt(DETAIL, { orderId: `${orderNo}-2` })
  await app.shows('少年实战篮球鞋')
  // The latest search comes first, and one without results is kept too.
  expect(await app.stored('searShopchList')).toEqual(['篮球鞋', '没有的'])
})

test('a course order opens with its time left, and is cancelled from its tab', async ({ app }) => {
  const buyer = newMember()
  await app.call(buyer, 'POST', unconfirmedPaths.createCourseOrder, { courseNo: 'K202' })
  await app.start({ as: buyer, at: LIST })
  await app.tap('课程订单')
  await app.tab('待支付')
  await app.tap('支付')
  // The time left travels in the query. A value such as 00,00,14,52 fits and 00,00,13,59 doesn't,
  // so the order has to be opened soon after it was made.
  await app.isAt('/pages_D/vivew/onlineCourses/courseOrderDetail/index', {
    orderId: expect.any(String),
    defaultTime: expect.stringMatching(/^00,00,14,\d\d$/),
  })
  await app.page.goBack()
  await app.isAt(LIST)

  await app.tap('取消订单')
  await app.tap('确认')
  // Cancelling under the unpaid tab moves the user to the tab with all orders, where the order
  // stays visible as cancelled.
  await expect(app.top.getByRole('tab', { selected: true })).toHaveText('全部')
  await expect(rows(app)).toContainText('已取消')
})

test('the merchant ships from the office, and the buyer follows the parcel to the door', async ({ app }) => {
  const buyer = newMember()
  const orderNoMerch = await paidPart(app, buyer)
  await fromOffice(app, SITE, '商户订单')
  const row = rows(app).filter({ hasText: orderNoMerch })
  // Just under 48 hours remain right after the payment; the exact minute holds only while the
  // order is less than a minute old.
  await expect(row).toContainText('距发货还剩 47 时 59 分')
  await row.getByRole('button', { name: '前往发货' }).click()

  await app.tap('发货')
  await app.says('请选择发货渠道')
  await pick(app, '发货渠道', '中通快递')
  await app.top.getByLabel('物流编号').fill('783100001')
  // After the refusal nothing is filled in again, so the form must keep the channel and the number
  // for the next attempt.
  await app.fault({ path: DELIVER, kind: 'refuse', msg: '请稍后再试' })
  await app.tap('发货')
  await app.says('请稍后再试')
  // Started after the refused attempt, so the list holds only what the double click sends. It is
  // counted once the success is on the screen and the button disabled, and must then be a single
  // request.
  const bodies = sentTo(app, DELIVER)
  // Without exact, the name would also match longer ones that contain the same two characters.
  const send = app.top.getByRole('button', { name: '发货', exact: true })
  await send.dblclick()
  await app.says('发货成功')
  await app.shows('783100001')
  await expect(send).toBeDisabled()
  expect(bodies).toHaveLength(1)
  await app.page.goBack()
  await app.isAt(DELIVERIES)
  await expect(row).toContainText('已发货')

  await app.start({ as: buyer, at: LIST })
  await app.tap('查看物流')
  await app.isAt(LOGISTICS, { orderNo: orderNoMerch })
  await app.shows(/中通快递\s*快递单号：783100001.*运输中/)
  // The parcel is delivered on the server while the buyer looks at the logistics page. Going back
  // has to refresh the list, or the button for a review would not appear.
  await app.desk('POST', 'deliver', { orderNoMerch })
  await app.page.goBack()
  await expect(rows(app).getByRole('button', { name: '去评价' })).toBeVisible()
})

test.describe('without an answer', () => {
  test.use({ expectedError: lostAnswers })

  test('a hand-over is not sent twice', async ({ app }) => {
    const orderNoMerch = await paidPart(app)
    await app.start(shipper)
    await app.open(FORM, { orderNoMerch })
    await pick(app, app.top.getByText('物流类型', { exact: true }), '无需快递')
    await pick(app, '发货渠道', '其他')
    await app.top.getByLabel('物流说明').fill('放在前台')
    const saved = '/shop/mobile/shopOrderLogistics/detailOrderMerch'
    // The server receives the hand-over but its answer is lost, and the request for the saved
    // record fails as well. The second tap must therefore find out what the server holds instead
    // of sending again: one card and a disabled button show that the first one counted.
    await tapAgain(app, { [DELIVER]: 'lose', [saved]: 'drop' }, () => app.tap('发货'))
    await expect(app.top.getByRole('button', { name: '发货', exact: true })).toBeDisabled()
    await expect(app.top.locator('.field-card')).toHaveCount(1)
  })

  test('the form shows the parcel that the server has, and keeps what was corrected', async ({ app }) => {
    const orderNoMerch = await paidPart(app)
    await app.start(shipper)
    await app.open(FORM, { orderNoMerch })
    await pick(app, '发货渠道', '中通快递')
    const number = app.top.getByLabel('物流编号')
    const wanted = ['7831', '7832']
    const saved = '/shop/mobile/shopOrderLogistics/detailOrderMerch'
    // The callback runs once for each number. The server keeps 7831 from the first tap; the second
    // tap, with 7832, discovers that. Two cards follow: the saved parcel, and the form with the
    // corrected number still in it.
    await tapAgain(app, { [DELIVER]: 'lose', [saved]: 'drop' }, async () => {
      await number.fill(wanted.shift()!)
      await app.tap('发货')
    })
    await app.tap('确定')
    await expect(app.top.locator('.field-card')).toHaveCount(2)
    await app.shows('7831')
    await expect(number).toHaveValue('7832')
  })
})

test('a hand-over with a picture is added to a shipment, and the logistics page follows', async ({ app, context }) => {
  await context.grantPermissions(['camera'])
  const orderNoMerch = await paidPart(app)
  const expressList = [{ expressType: 1, expressCompany: 'jd', expressNo: 'JD1' }]
  await app.call(SITE, 'POST', DELIVER, { orderNoMerch, expressList })
  await app.start(shipper)
  await app.open(LOGISTICS, { type: 'merch', orderNoMerch })
  await app.tap('追加物流')
  await app.isAt(FORM, { type: 'add', orderNoMerch })

  const added = app.top.locator('.field-card').last()
  // This number and the channel picked next belong to a parcel. Changing the kind to a hand-over
  // must clear both: the channel's placeholder can be picked again, and the body below has an
  // empty expressNo.
  await added.getByLabel('物流编号').fill('gone with the kind')
  await pick(app, '请选择发货渠道', '顺丰速运')
  await pick(app, added.getByText('物流类型', { exact: true }), '无需快递')
  await pick(app, '请选择发货渠道', '其他')
  await app.tap('发货')
  await app.says('说明或者附件需要填写一个')

  // The first picture is turned down for its type, the second accepted although its ending is in
  // capitals, so one picture remains and satisfies the rule that a hand-over needs a remark or an
  // attachment.
  const pictures = [await plain('door.heic', 40, 40), await plain('desk.JPG', 40, 40)]
  await choose(app, added.getByRole('button', { name: '添加' }), '从手机相册选择', pictures)
  await app.says('只支持jpg')
  await expect(added.getByRole('button', { name: '查看图片' })).toHaveCount(1)
  const body = sent(app, DELIVER)
  await app.tap('发货')
  expect((await body).expressList).toEqual([
    { expressType: '2', expressCompany: '3', expressNo: '', remark: '', enclosure: expect.stringContaining('/files/') },
  ])

  await expect(app.top.locator('.field-card')).toHaveCount(3)
  // The first card is the JD1 parcel that was sent before the form opened, which is why JD1 must
  // be missing from the logistics page at the end.
  await app.top.getByRole('button', { name: '删除' }).first().click()
  await app.tap('确定')
  await app.says('删除成功')
  await app.page.goBack()
  await app.isAt(LOGISTICS)
  await expect(app.top.getByAltText('物流图片')).toBeVisible()
  await expect(app.top).not.toContainText('JD1')
})

test('staff without the right see the orders page by page, and no way to ship', async ({ app }) => {
  await app.start({ as: SITE, at: DELIVERIES })
  await app.shows('距发货还剩')
  await expect(app.top.getByText('前往发货')).toHaveCount(0)
  const first = await rows(app).first().getByText('订单编号').innerText()
  await app.top.getByLabel('下一页').click()
  await app.shows('当前第2页')
  // Turning the page replaces the rows instead of adding to them, and brings the list back to its
  // top.
  await expect(app.top).not.toContainText(first)
  await expect(rows(app).first()).toBeInViewport()

  await app.tab('已收货')
  // Waiting for the first row to change makes sure that the new tab has loaded before the rows of
  // another status are counted.
  await expect(rows(app).first()).toContainText('已收货')
  await expect(rows(app).filter({ hasNotText: '已收货' })).toHaveCount(0)
})
