/*
 * Drives the shop from goods through cart and checkout to payment, shipping and review, with the
 * address book beside it. The tests act on the page through `app`, compare the outcome with what
 * `app.call` reads from the server, and use `app.fault` to refuse, delay or lose chosen calls.
 * Most tests sign in as a fresh member, so the orders and addresses counted at the end are that
 * member's own. Two tests share a fixed account with a coupon, and both must leave that coupon
 * free again. Small helpers such as `checkOut` and `sendTo` bring a test to its starting point.
 */
import type { DeliveryAddress } from '@/records/addresses'
import type { Cart } from '@/records/cart'
import type { ShopOrder } from '@/records/shopOrders'
import type { App } from './support/app'
import { choose, plain } from './support/files'
import { bar, dialog, pick, sent, sentTo } from './support/forms'
import { lostAnswers, tapAgain } from './support/lost'
import { newMember } from './support/people'
import { paidOrder, toBuy, unpaidOrder, withAddress } from './support/shop'
import { expect, test } from './test'

const BOOK = '/pages_A/vivew/address/addressList'
const CART = '/pages_C/vivew/cart/cart'
const CHECKOUT = '/pages_C/vivew/shopping/shoppingPay/shoppingPay'
const UNPAID = '/pages_C/vivew/shopping/shoppingOrder/shoppingOrederDetitelTobepaid'
const REVIEWS = '/pages_C/vivew/shopping/shoppingEstimate'
const RESULT = '/pages_A/vivew/order/payResult'
const ORDERS = '/shop/mobile/shopOrderInfo'
const SITE = '13800000004'

/** The organisation's ball for 69.9 and its bag for 59, and a vest of the site's for 159. */
const BALL = 'SG1003-1'
const BAG = 'SG1004-1'
const VEST = 'SG1006-1'
/**
 * Sending one ball here costs 20 in freight instead of the 6 for the address that `withAddress`
 * makes by itself: 69.9 becomes 89.9 rather than 75.9. It is not the default address, so a
 * checkout starts with the other one.
 */
const farAway = { name: '古丽', areaCode: '650102', fullAddress: '光明路9号', defaultStatus: 0 }

/**
 * Takes the first stepper on the page. In a cart with several lines that is the topmost one, which
 * is the line added last.
 */
const plus = (app: App) => app.top.locator('.van-stepper__plus').first()
/**
 * Holds for a single call: the next one to the same path goes through, so a test can repeat its
 * step and see it succeed.
 */
const refusal = (app: App, path: string) => app.fault({ path, kind: 'refuse', msg: '系统繁忙' })
const ordersOf = (app: App, as: string) => app.call<ShopOrder[]>(as, 'POST', `${ORDERS}/queryShopOrderList`, {})

/**
 * Opens the checkout straight from the goods, without the cart, so an order made from it has no
 * cart ids. Waiting for the total lets the caller tap at once. The recommending user's id is
 * expected again in the created order.
 */
async function checkOut(app: App, as: string, attrId: string) {
  await app.start({ as })
  await app.open(CHECKOUT, { type: 'shop', recommendUserId: '800003' }, { goodsPlace: [await toBuy(app, attrId)] })
  await app.shows('合计')
}

async function openBook(app: App) {
  // A second tap within half a second is dropped.
  await app.page.waitForTimeout(500)
  await app.top.locator('.koruIcon-location').click()
  await app.isAt(BOOK, { type: 'select' })
}

/**
 * Returns right after the click, so callers must wait for the new address or sum themselves. The
 * name has to match one element only, since Playwright refuses to click a locator that matches
 * several.
 */
async function sendTo(app: App, name: string) {
  await openBook(app)
  await app.top.getByText(name).click()
}

/**
 * Adds one piece of each variant, one call after the other, because the cart lists what was added
 * last at the top and tests rely on that order. The goods id is the part before the dash:
 * `SG1003-1` gives `SG1003`.
 */
async function fillCart(app: App, as: string, attrIds: string[]) {
  for (const attrId of attrIds) {
    await app.call(as, 'POST', '/shop/mobile/shopCart/save', { goodsId: attrId.split('-')[0], attrId, attrNum: 1 })
  }
}

// Set for the whole file, as tests outside the group for lost answers also lose or drop some: the
// review, the coupons and the cart's quantity.
test.use({ expectedError: lostAnswers })

test("two merchants' goods go from the tab to one paid order, are shipped, received, reviewed and answered", async ({
  app,
  page,
}) => {
  // Triples the timeout, because this single test goes all the way from the shop to the answered
  // review.
  test.slow()
  await page.context().grantPermissions(['camera'])
  const as = newMember()
  await app.start({ as })
  await app.tap('商城')
  for (const name of [/晋级测试指定用球/, /启航系列 双面篮球服/]) {
    await app.tap(name)
    await app.tap('加入购物车')
    // The button on the sheet has the same label as the one that opened it, so the click is
    // limited to the sheet.
    await app.top.locator('.goods-sheet').getByRole('button', { name: '加入购物车' }).click()
    await app.says('购物车加入成功')
    // The first step back closes the sheet and the second leaves the goods page. The sheet must be
    // gone in between, or the second step could come while the first is still under way.
    await page.goBack()
    await expect(app.top.locator('.goods-sheet')).toBeHidden()
    await page.goBack()
    await app.isAt('/pages/shopping/shopping')
  }
  await app.tap(/购物车/)
  await app.top.getByText('全选').click()
  // Goods without freight: 69.9 for the ball and 159 for the vest make 228.90.
  await expect(bar(app)).toContainText('合计:￥228.90')
  await app.tap('结算')

  await app.tap('立即支付')
  await app.says('请选择收货地址')
  await app.shows('运费尚未按收货地址计算')
  await app.tap(/请添加收货地址/)
  await app.tap('新建收货地址')
  await app.top.getByLabel('收货人').fill('高远')
  await pick(app, '所在地区', '朝阳区')
  await app.top.getByPlaceholder('请输入您的详细地址').fill('建国路88号')
  await app.tap('保存')
  await app.isAt(BOOK)
  // Added but not chosen: the checkout finds it all the same.
  await page.goBack()
  // Each merchant charges its own freight. The vest adds 5 and the ball 6, so 228.9 + 11 = 239.9.
  await expect(bar(app)).toContainText('￥239.9')
  // Each merchant's part has its own remark. Only the first is filled in, and the order below must
  // keep the second one empty.
  await app.top.getByLabel('备注').first().fill('请印 7 号')
  await app.tap('立即支付')
  await app.tap('支付成功')
  await app.isAt(RESULT, { payStatus: '1', orderType: 'shop', orgCode: '10000001', commType: '5' })

  const [order] = await ordersOf(app, as)
  // The order and the result page count differently. The page was opened with `payStatus` '1' for
  // a successful payment, while the paid order itself has '2', which on the page stands for a
  // cancelled payment.
  expect(order).toMatchObject({
    payStatus: '2',
    canpayAmt: 239.9,
    shopOrderInfoMerchList: [{ remark: '请印 7 号', freightAmt: 5 }, { remark: '' }],
  })
  expect(await app.call(as, 'POST', '/shop/mobile/shopCart/cartCount')).toBe(0)
  // The suffix picks one merchant's part of the order, here the vest's. Only this part is shipped
  // and delivered, so it is the only one that can be reviewed below.
  const orderNoMerch = `${order!.orderNo}-1`
  const expressList = [{ expressType: 1, expressCompany: 'jd', expressNo: 'JD7001' }]
  await app.call(SITE, 'POST', '/shop/mobile/shopOrderLogistics/orderDeliverGoods', { orderNoMerch, expressList })
  await app.desk('POST', 'deliver', { orderNoMerch })

  await app.tap('查看订单')
  await app.tab('已完成')
  await app.tap('去评价')
  await app.tap('提 交')
  await app.says('评论内容不能为空')
  // The last four digits of the member's number make the text recognisable, so that the merchant
  // finds this review among others of the same goods.
  const words = `号码印得很正${as.slice(-4)}`
  await app.top.getByRole('textbox').fill(words)
  await app.tap('物流很快')
  await choose(app, app.top.getByText('点击上传'), '从手机相册选择', [await plain('vest.jpg', 300, 300)])
  // The picture must have arrived in the form before the review is submitted, as the merchant's
  // view is checked for it later.
  await expect(app.top.locator('.upload img')).toHaveCount(1)
  await app.top.getByText('匿名评价').click()
  await refusal(app, '/shop/mobile/shopGoodsComment/save')
  await app.tap('提 交')
  await app.says('系统繁忙')
  // Unlike a refusal, `lose` lets the server save and holds back just the answer, whereas `drop`
  // keeps the call from having any effect. One tap must still end on the finished page, so the app
  // has to find out by itself that the review exists.
  await app.fault({ path: '/shop/mobile/shopGoodsComment/save', kind: 'lose' })
  await app.tap('提 交')
  await app.shows('已完成评论')
  await app.tap('返 回')
  await app.shows('查看物流')
  await expect(app.top.getByText('去评价')).toHaveCount(0)

  await app.start({ as: SITE, at: '/pages_C/vivew/shopping/shoppinGoods', query: { id: 'SG1006' } })
  await app.top.getByText('商品评价').click()
  await app.isAt(REVIEWS)
  await app.tap(/^物流很快/)
  const review = app.top.getByRole('article').filter({ hasText: `物流很快 ${words}` })
  await expect(review.getByAltText('评价图片')).toHaveCount(1)
  await review.getByText('回 复').click()
  await app.tap('发表')
  await app.says('请输入内容')
  await page.getByPlaceholder('回复匿名用户：评论千万条,友善第一条').fill('谢谢，欢迎再来')
  await refusal(app, '/shop/mobile/shopGoodsCommentReply/save')
  await app.tap('发表')
  await app.says('系统繁忙')
  // The answer to it is lost, and the look-up fails: only the list tells.
  await app.fault({ path: '/shop/mobile/shopGoodsCommentReply/save', kind: 'lose' })
  await refusal(app, '/shop/mobile/shopGoodsComment/list')
  await app.tap('发表')
  await expect(page.getByPlaceholder('回复匿名用户')).toBeHidden()
  await expect(review).toContainText('商家回复：谢谢，欢迎再来')
  // A review takes one reply at a time: the button is gone while a reply stands and comes back
  // once that reply is deleted.
  await expect(review.getByText('回 复')).toHaveCount(0)
  await review.getByLabel('删除回复').click()
  await app.tap('确认')
  await expect(review.getByText('回 复')).toBeVisible()
})

test('what was reviewed on another phone needs no other review, and the rest stays as it was written', async ({
  app,
}) => {
  const as = newMember()
  const { orderNo } = await paidOrder(app, as, [BALL, BAG])
  const orderNoMerch = `${orderNo}-1`
  const expressList = [{ expressType: 1, expressCompany: 'jd', expressNo: 'JD7002' }]
  await app.call('13800000005', 'POST', '/shop/mobile/shopOrderLogistics/orderDeliverGoods', {
    orderNoMerch,
    expressList,
  })
  await app.desk('POST', 'deliver', { orderNoMerch })
  // The page must be open with both goods before the ball's review is saved by the direct call
  // below. Only then does it submit a review that the server already has.
  await app.start({ as, at: '/pages_C/vivew/shopping/goodsEstimate', query: { orderNoMerch } })
  await app.top.getByRole('textbox').last().fill('装得下')
  const comments = [{ orderNo, attrNo: BALL, commentInfo: '手感好' }]
  await app.call(as, 'POST', '/shop/mobile/shopGoodsComment/save', { comments })
  await app.tap('提 交')
  await app.tap('确定')
  await app.says('已评价')
  // The ball's box is gone after the confirmation. The one left is the bag's, with its text
  // untouched, and can be submitted alone.
  await expect(app.top.getByRole('textbox')).toHaveCount(1)
  await expect(app.top.getByRole('textbox')).toHaveValue('装得下')
  await app.tap('提 交')
  await app.shows('已完成评论')
})

test('the freight follows the address, and figures of another address are never paid', async ({ app }) => {
  const as = newMember()
  await withAddress(app, as)
  const { id } = await withAddress(app, as, farAway)
  // Collects the bodies sent to this call from here on. The list is still empty after all the
  // recalculating below, which proves that a change of quantity or address makes no order.
  const created = sentTo(app, `${ORDERS}/create`)
  await checkOut(app, as, BALL)
  await expect(bar(app)).toContainText('￥75.9')
  await app.top.getByLabel('备注').fill('放门卫')

  // A new quantity stands only once its figures have come. When the calculation is refused, or the
  // coupons can't be reached, the stepper goes back to 1.
  await refusal(app, `${ORDERS}/calculate`)
  await plus(app).click()
  await app.says('系统繁忙')
  await expect(app.top.getByRole('spinbutton')).toHaveValue('1')
  const coupons = '/koru/mobile/koruCouponDistriList/getCouponsV2'
  // The high count makes repeated attempts fail too; the fault then has to be cleared by hand
  // before the next step.
  await app.fault({ path: coupons, kind: 'drop', times: 999 })
  await plus(app).click()
  await app.says('网络异常,请重试')
  await expect(app.top.getByRole('spinbutton')).toHaveValue('1')
  await app.desk('DELETE', 'faults')
  // A refused coupon look-up, unlike an unreachable one, doesn't hold up the calculation: 2 × 69.9
  // + 6 = 145.8.
  await refusal(app, coupons)
  await plus(app).click()
  await expect(bar(app)).toContainText('￥145.8')

  // With the address changed but its freight unknown, the old total must not stand. After the
  // recalculation it is 139.8 + 20 = 159.8.
  await refusal(app, `${ORDERS}/calculate`)
  await sendTo(app, '古丽')
  await app.shows('运费尚未按收货地址计算')
  await app.tap('重新计算')
  await expect(bar(app)).toContainText('￥159.8')
  expect(created).toEqual([])

  // Has to start listening before the tap, or the request could be gone by the time anyone waits
  // for it.
  const payment = sent(app, `${ORDERS}/payment`)
  await app.tap('立即支付')
  await app.tap('支付成功')
  await app.isAt(RESULT)
  expect(await payment).toMatchObject({ receiveId: id })
  const order = { receiveId: id, freightAmt: 20, payAmount: 159.8, cartIds: '', recommendUserId: '800003' }
  expect(created).toMatchObject([order])
  expect(created[0]).not.toHaveProperty('discountAmt')
  // The merchants' parts travel as a JSON string inside the body. Their amount is for goods alone:
  // 139.8 is the 159.8 to be paid less the freight of 20.
  expect(JSON.parse(String(created[0]!.orderInfo))).toMatchObject([{ goodsNumber: 2, payAmt: 139.8, remark: '放门卫' }])
})

test('a refused, a closed and a finished payment all belong to one order', async ({ app, page }) => {
  const as = newMember()
  await withAddress(app, as)
  await checkOut(app, as, BALL)
  await refusal(app, `${ORDERS}/payment`)
  // The double click must not make two orders. The order is created before its payment is refused,
  // so the app moves on to the unpaid order instead of staying at the checkout.
  await bar(app).getByRole('button').dblclick()
  await app.says('系统繁忙')
  await app.isAt(UNPAID)

  for (const [answer, payStatus] of [
    ['取消支付', '2'],
    ['支付成功', '1'],
  ] as const) {
    await app.tap('立即支付')
    await app.tap(answer)
    await app.isAt(RESULT, expect.objectContaining({ payStatus }))
    // Going back from the result must lead to the order and not to the checkout, from which a
    // second order could be made.
    await page.goBack()
    await app.isAt(UNPAID)
  }
  await app.shows('已支付')
  // `toMatchObject` also compares the length of an array, so this proves that there is exactly one
  // order.
  expect(await ordersOf(app, as)).toMatchObject([{ payStatus: '2' }])
})

test('a reload keeps what was changed, and after the order shows that order and makes no second one', async ({
  app,
  page,
}) => {
  const as = newMember()
  await withAddress(app, as)
  await withAddress(app, as, farAway)
  await checkOut(app, as, BALL)
  await plus(app).click()
  await app.top.getByLabel('备注').fill('放门卫')
  await app.shows('合计￥145.8')
  await openBook(app)
  // Reloads while the address book lies over the checkout. The quantity of 2 and the remark must
  // survive, and the address picked afterwards must still reach the checkout: 139.8 + 20 = 159.8.
  await page.reload()
  await app.top.getByText('古丽').click()
  await app.shows('合计￥159.8')
  await page.reload()
  await app.shows('合计￥159.8')
  await expect(app.top.getByLabel('备注')).toHaveValue('放门卫')
  await app.tap('立即支付')
  // Once the payment's own buttons show, the order has been made. A reload before that could come
  // too early to test that the checkout gives way to its order.
  await page.getByRole('button', { name: '取消支付' }).waitFor()
  await page.reload()
  await app.isAt(UNPAID)
  await app.shows(/放门卫.*合计￥159\.8/)
  await app.tap('立即支付')
  await app.tap('支付成功')
  await app.isAt(RESULT)
  expect(await ordersOf(app, as)).toMatchObject([{ payStatus: '2', canpayAmt: 159.8 }])
})

test.describe('when the answer is lost', () => {
  test.use({ expectedError: lostAnswers })

  test('an order is paid, not made again without the coupon that it holds', async ({ app }) => {
    const as = '13800000002'
    // This account is shared and may have orders already, so only those that are new are compared.
    const before = new Set((await ordersOf(app, as)).map(({ orderNo }) => orderNo))
    await checkOut(app, as, 'SG1047-2')
    await app.shows('代金券（¥300）-￥279.5')
    // The order is made but its answer is lost, and the look-up of waiting orders fails as well.
    // The app therefore can't know of the order until the next tap. A second order would come
    // without the coupon, as the first one holds it.
    const faults = { [`${ORDERS}/create`]: 'lose', [`${ORDERS}/queryWaitPayOrderList`]: 'drop' } as const
    const payment = sent(app, `${ORDERS}/payment`)
    await tapAgain(app, faults, () => app.tap('立即支付'))
    await app.tap('取消支付')
    await app.isAt(RESULT)
    const made = (await ordersOf(app, as)).filter(({ orderNo }) => !before.has(orderNo))
    expect(made).toMatchObject([{ discountAmt: 279.5 }])
    // The coupon is for other tests too.
    await app.desk('POST', 'expire-order', { orderId: (await payment).orderNo })
  })

  test('an order that has arrived takes the place of a checkout that was changed since', async ({ app }) => {
    const as = newMember()
    await withAddress(app, as)
    await checkOut(app, as, BALL)
    const faults = { [`${ORDERS}/create`]: 'lose', [`${ORDERS}/queryWaitPayOrderList`]: 'drop' } as const
    // The action is carried out twice and adds a piece each time. The order that got through has 2
    // pieces while the checkout has gone on to 3, so the app must ask and then show the order with
    // 2.
    await tapAgain(app, faults, async () => {
      await plus(app).click()
      await app.tap('立即支付')
    })
    await app.tap('确定')
    await app.isAt(UNPAID)
    await app.shows('共2件商品')
    expect(await ordersOf(app, as)).toHaveLength(1)
  })

  test('an order in another colour, or to another address, is not taken for this one', async ({ app }) => {
    const as = newMember()
    await withAddress(app, as)
    await checkOut(app, as, 'SG1001-1')
    // No order comes of this tap. The app is left with an attempt of unknown outcome, and must
    // look for a matching order at the next one.
    await app.fault({ path: `${ORDERS}/create`, kind: 'drop', times: 999 })
    await app.tap('立即支付')
    await app.says('网络异常,请重试')
    await app.desk('DELETE', 'faults')
    // Two orders that almost match: first another variant to the same address, then the same
    // variant to a newer address. The address must be added between them, or the second would be a
    // true match. The app has to make a third order, which is listed first.
    await unpaidOrder(app, as, ['SG1001-5'])
    await withAddress(app, as, { fullAddress: '东四十条1号' })
    await unpaidOrder(app, as, ['SG1001-1'])
    await app.tap('立即支付')
    await app.tap('支付成功')
    await app.isAt(RESULT)
    expect(await ordersOf(app, as)).toMatchObject([{ payStatus: '2' }, { payStatus: '0' }, { payStatus: '0' }])
  })

  test('an address stands in the book once, as it was saved last', async ({ app }) => {
    const as = newMember()
    const book = '/shop/mobile/shopUserAddress'
    await app.start({ as })
    await app.open('/pages_A/vivew/address/addressCreate')
    await app.top.getByLabel('收货人').fill('高远')
    await pick(app, '所在地区', '朝阳区')
    await app.top.getByPlaceholder('请输入您的详细地址').fill('建国路88号')
    // The switch is tapped on both goes, so the second save differs from the one whose answer was
    // lost. The stored address must be changed and not added again, which leaves one entry with
    // the state saved last.
    await tapAgain(app, { [`${book}/addAddress`]: 'lose', [`${book}/myAddress`]: 'drop' }, async () => {
      await app.top.getByRole('switch').click()
      await app.tap('保存')
    })
    await app.says('保存成功')
    const kept = await app.call<DeliveryAddress[]>(as, 'POST', `${book}/myAddress`)
    expect(kept).toMatchObject([{ name: '高远', defaultStatus: 1 }])
  })

  test('goods come into the cart once', async ({ app }) => {
    const as = newMember()
    // With one ball already in the cart, finding the ball there proves nothing after a lost
    // answer. The quantity has to be compared: 1 + 1 makes 2, and a repeated addition would make
    // 3.
    await fillCart(app, as, [BALL])
    await app.start({ as, at: '/pages_C/vivew/shopping/shoppinGoods', query: { id: 'SG1003' } })
    await app.tap('加入购物车')
    const list = '/shop/mobile/shopCart/list'
    const add = app.top.locator('.goods-sheet').getByRole('button', { name: '加入购物车' })
    // The cart is read once before the addition, and only the look-up after it fails.
    await app.fault({ path: list, kind: 'delay', ms: 0 })
    await tapAgain(app, { '/shop/mobile/shopCart/save': 'lose', [list]: 'drop' }, () => add.click())
    await app.says('购物车中该商品有2件')
    const cart = await app.call<Cart>(as, 'POST', list)
    expect(cart.list?.[0]?.cartList).toMatchObject([{ attrId: BALL, attrNum: 2 }])
  })
})

test('a checkout whose order has got another address gives way to that order', async ({ app, page }) => {
  const as = newMember()
  await withAddress(app, as)
  await withAddress(app, as, farAway)
  await checkOut(app, as, BALL)
  await app.tap('立即支付')
  await app.tap('取消支付')
  await app.tap('查看订单')
  await app.tap('支付')
  await app.isAt(UNPAID)
  await sendTo(app, '古丽')
  await app.shows('合计￥89.9')
  // The last step back reaches the place where the checkout was. It must show the order with its
  // new address and 69.9 + 20 = 89.9, not the checkout as it was left.
  for (const route of ['/pages_C/vivew/shopping/shoppingOrder/shoppingOrderList', RESULT, UNPAID]) {
    await page.goBack()
    await app.isAt(route)
  }
  await app.shows(/古丽.*合计￥89\.9/)
})

test('an address that was picked and then deleted does not go with the payment', async ({ app, page }) => {
  const as = newMember()
  await withAddress(app, as)
  const { id } = await withAddress(app, as, farAway)
  await checkOut(app, as, BALL)
  await sendTo(app, '古丽')
  await app.shows('合计￥89.9')
  // Deletes the picked address behind the checkout's back. Opening the book and leaving it without
  // a choice then gives the checkout the occasion to notice, and it falls back to the other
  // address with 69.9 + 6 = 75.9.
  await app.call(as, 'GET', `/shop/mobile/shopUserAddress/delete/${id}`)
  await openBook(app)
  await page.goBack()
  await app.shows(/高远.*合计￥75\.9/)
  const payment = sent(app, `${ORDERS}/payment`)
  await app.tap('立即支付')
  expect(await payment).toMatchObject({ receiveId: '', payAmt: 75.9 })
})

test('nothing can be paid while a quantity is being calculated, whichever answer comes first', async ({
  app,
  page,
}) => {
  const as = newMember()
  await withAddress(app, as)
  await checkOut(app, as, BALL)
  const book = '/shop/mobile/shopUserAddress/myAddress'
  await openBook(app)
  // The book must have loaded before the delay is set, or its own reading would use the delay up
  // instead of the one after going back.
  await app.shows('高远')
  await app.fault({ path: book, kind: 'delay', ms: 1500 })
  // The addresses answer after 1.5 seconds and the calculation after 3, so the earlier answer
  // arrives while the quantity is still open. It must not enable the payment button.
  await app.fault({ path: `${ORDERS}/calculate`, kind: 'delay', ms: 3000 })
  const read = page.waitForResponse((response) => response.url().endsWith(book))
  await page.goBack()
  await app.isAt(CHECKOUT)
  await plus(app).click()
  await (await read).finished()
  await page.waitForTimeout(200)
  // Looks just once, at a moment when the calculation is still out. The new sum of 139.8 + 6 =
  // 145.8 follows later.
  expect(await bar(app).getByRole('button').isDisabled()).toBe(true)
  await expect(bar(app)).toContainText('￥145.8')
})

test('the second half of a double tap neither orders nor opens the address book again', async ({ app, page }) => {
  const as = newMember()
  await withAddress(app, as)
  await fillCart(app, as, [BALL])
  const created = sentTo(app, `${ORDERS}/create`)
  // Presses again where the mouse was left, though another page lies there by now. The 600 ms
  // outlast the half second in which taps are dropped anyway, so the click count of 2 alone marks
  // this as part of a double tap. The last pause gives a wrong step time to show.
  const secondHalf = async () => {
    await page.waitForTimeout(600)
    await page.mouse.down({ clickCount: 2 })
    await page.mouse.up({ clickCount: 2 })
    await page.waitForTimeout(300)
    await app.isAt(CHECKOUT)
  }
  await app.start({ as, at: CART })
  await app.top.getByText('全选').click()
  await app.tap('结算')
  await app.shows('订单运费')
  await secondHalf()
  await sendTo(app, '高远')
  await secondHalf()
  expect(created).toEqual([])
})

test('the last piece goes to someone else meanwhile', async ({ app }) => {
  const as = newMember()
  await withAddress(app, as)
  await checkOut(app, as, 'SG1067-2')
  // Only one piece is in stock, so the stepper refuses more. `force` skips Playwright's wait for
  // the button to become enabled.
  await plus(app).click({ force: true })
  await app.says('最大数量为:1')

  const rival = newMember()
  const { orderNo } = await unpaidOrder(app, rival, ['SG1067-2'])
  await app.tap('立即支付')
  await app.says('库存不足')
  expect(await ordersOf(app, as)).toEqual([])

  // Cancelling puts the piece back in stock, so the same checkout can now be paid without being
  // opened again.
  await app.call(rival, 'GET', `${ORDERS}/cancel/${orderNo}`)
  await app.tap('立即支付')
  await app.tap('支付成功')
  await app.isAt(RESULT)
})

test('an unpaid order runs out, and gives back its piece and its coupon', async ({ app }) => {
  const as = '13800000002'
  await checkOut(app, as, 'SG1047-2')
  await app.shows('代金券（¥300）-￥279.5')
  const payment = sent(app, `${ORDERS}/payment`)
  await app.tap('立即支付')
  await app.tap('取消支付')
  const { orderNo } = await payment
  await app.tap('查看订单')
  await app.top.getByRole('button', { name: '支付', exact: true }).first().click()
  await app.isAt(UNPAID, { orderNo })
  // The time left starts at 30 minutes, and may have dropped to 29 by the time it is read.
  await expect(app.top.getByRole('timer')).toHaveText(/剩 00 : (29|30) : \d\d 支付关闭/)

  await app.desk('POST', 'expire-order', { orderId: orderNo })
  // The order has run out on the server while the page still offers to pay. The refused payment
  // must make the page read the order again and show it as cancelled, without the bar.
  await refusal(app, `${ORDERS}/payment`)
  await app.tap('立即支付')
  await app.says('系统繁忙')
  await app.shows('已取消')
  await expect(bar(app)).toHaveCount(0)

  // Shows that piece and coupon can be had again. Nothing is ordered here, so both stay free for
  // other tests.
  await checkOut(app, as, 'SG1047-2')
  await app.shows('代金券（¥300）')
})

test('an unpaid order takes another address unless that is refused, and is paid once', async ({ app, page }) => {
  const as = newMember()
  const { orderNo } = await unpaidOrder(app, as, [BALL])
  const { id } = await withAddress(app, as, farAway)
  await app.start({ as, at: UNPAID, query: { orderNo } })
  // A refused change of address must leave the old one with its freight, 69.9 + 6 = 75.9. The
  // second try goes through and gives 89.9, which the payment then has to carry.
  await refusal(app, `${ORDERS}/updateFreight`)
  await sendTo(app, '古丽')
  await app.says('系统繁忙')
  await app.shows(/高远.*合计￥75\.9/)

  await sendTo(app, '古丽')
  await app.shows(/古丽.*合计￥89\.9/)
  const payment = sent(app, `${ORDERS}/payment`)
  await app.tap('立即支付')
  expect(await payment).toMatchObject({ orderNo, receiveId: id, payAmt: 89.9, scene: '05' })
  await app.tap('支付成功')
  await app.isAt(RESULT)
  await page.goBack()
  await app.shows('已支付')
  await expect(bar(app)).toHaveCount(0)
})

test('the cart selects by line and merchant, and shows only quantities that are saved', async ({ app, page }) => {
  const as = newMember()
  await fillCart(app, as, [VEST, BAG, BALL])
  await app.start({ as, at: CART })
  await app.tap('结算')
  await app.says('请选择需要购买的商品')
  const box = (name: string) => app.top.getByRole('checkbox', { name })
  // Ball and bag are all that the first merchant has here, so selecting both lines ticks its box,
  // while the vest still keeps the box for everything unticked.
  for (const name of ['指定用球', '装备包']) await box(name).click()
  await expect(box('KORU官方商城')).toBeChecked()
  await expect(box('全选')).not.toBeChecked()
  await app.top.getByText('KORU朝阳训练中心装备店').click()
  await expect(box('全选')).toBeChecked()
  // Takes the vest out again, so the sums below are for ball and bag.
  await box('KORU朝阳训练中心装备店').click()

  const changes = sentTo(app, '/shopCart/updateNum')
  await refusal(app, '/shop/mobile/shopCart/updateNum')
  await plus(app).click()
  await app.says('系统繁忙')
  await expect(app.top.getByRole('spinbutton').first()).toHaveValue('1')
  await app.top.getByLabel('修改购买数量').first().click()
  const typed = page.getByRole('dialog').getByRole('spinbutton')
  await typed.fill('9999')
  await app.tap('确定')
  await app.says('库存不足')
  await typed.fill('3')
  // The quantity is saved although the answer is lost, and the cart must show it: 3 × 69.9 + 59 =
  // 268.70, for 4 pieces.
  await app.fault({ path: '/shop/mobile/shopCart/updateNum', kind: 'lose' })
  await app.tap('确定')
  await expect(bar(app)).toContainText('合计:￥268.70已选4件商品')
  // The refused attempts were sent too; that 9999 is too many is for the server to say.
  expect(changes.map(({ attrNum }) => attrNum)).toEqual([2, 9999, 3])

  await app.tap('结算')
  await app.isAt(CHECKOUT, { type: 'cart', recommendUserId: '' })
  await app.shows('共4件商品')
  // The cart is read again on the way back. When that fails, the sum falls to 0.00 instead of
  // keeping the 268.70 from before.
  await refusal(app, '/shop/mobile/shopCart/list')
  await page.goBack()
  await expect(bar(app)).toContainText('合计:￥0.00')
})

test('lines leave the cart by a swipe or by managing; only a merchant gets from there to orders', async ({ app }) => {
  const as = newMember()
  await fillCart(app, as, [BAG, BALL, VEST])
  await app.start({ as, at: CART })
  // For a member this tap leads nowhere: the steps below go on in the cart. The merchant's login
  // at the end makes the same tap and gets to the deliveries.
  await app.top.getByText('购物车共3件商品').click()

  const line = app.top.locator('.van-swipe-cell').first()
  // The events are sent by hand to move a finger 200 pixels to the left, which uncovers the button
  // for deleting. The first line is the vest, added last, so its merchant disappears with it.
  for (const [type, clientX] of [
    ['touchstart', 300],
    ['touchmove', 100],
    ['touchend', 100],
  ] as const) {
    await line.dispatchEvent(type, { touches: [{ identifier: 1, clientX, clientY: 200 }] })
  }
  await line.getByText('删除').click()
  await app.tap('确定')
  await app.shows('购物车共2件商品')
  await expect(app.top).not.toContainText('朝阳训练中心')

  await app.tap('管理')
  await bar(app).getByText('删除').click()
  await app.says('请选择需要删除的商品')
  await app.top.getByText('全选').click()
  await bar(app).getByText('删除').click()
  await expect(dialog(app)).toContainText('2种商品')
  await app.tap('确定')
  await app.shows('挑点喜欢的装进购物车～')

  await app.start({ as: SITE, at: CART })
  await app.top.getByText(/购物车共/).click()
  await app.isAt('/pages_C/vivew/deliveryManagement/deliveryManagement')
})

test('an address is added from the settings, changed after a refusal, and deleted', async ({ app }) => {
  const as = newMember()
  await withAddress(app, as)
  await app.start({ as, at: '/pages_A/vivew/settingMage/settingMagelist' })
  await app.top.getByText('收货地址').click()
  await app.top.getByText('高远').click()
  await app.tap('新建收货地址')
  await app.tap('保存')
  await app.says('请输入收货人姓名')
  await app.top.getByLabel('收货人').fill('Amy')
  await app.top.getByLabel('手机号').fill('+852 6123 4567')
  await app.tap('保存')
  await app.says('请选择收货地址')
  await pick(app, '所在地区', '海淀区')
  await app.top.getByPlaceholder('请输入您的详细地址').fill('清华东路1号')
  await app.tap('保存')
  // The new address comes first and is now the default. The second pattern's lookahead makes sure
  // that the old one has lost that mark.
  await expect(app.top.getByRole('article')).toHaveText([
    /Amy\+852 6123 4567默认北京市 海淀区 清华东路1号/,
    /^(?!.*默认)高远/,
  ])

  await app.tap('编辑')
  await refusal(app, '/shop/mobile/shopUserAddress/editAddress')
  await app.tap('保存')
  await app.says('系统繁忙')
  await app.top.getByLabel('收货人').fill('高小远')
  await app.tap('保存')
  await app.isAt(BOOK)
  await app.shows('高小远')

  await app.tap('编辑')
  await app.tap('删除')
  await app.tap('确定')
  await expect(app.top.getByRole('article')).toHaveCount(1)
  const book = await app.call<DeliveryAddress[]>(as, 'POST', '/shop/mobile/shopUserAddress/myAddress')
  expect(book).toMatchObject([{ name: 'Amy' }])
})

test('reviews are paged and filtered by tag, and the count of all stays', async ({ app }) => {
  await app.start({ at: REVIEWS, query: { orgCode: '10000001', goodsId: 'SG1001', merchNo: 'M0001' } })
  const rows = app.top.getByRole('article')
  // There are 45 reviews in pages of 20, so scrolling to the last row gives 20, 40 and then 45.
  for (const count of [20, 40, 45]) {
    await expect(rows).toHaveCount(count)
    await rows.last().scrollIntoViewIfNeeded()
  }
  await app.shows('—— 到底了 ——')
  await app.tap('包装完好 6')
  await expect(rows).toHaveCount(6)
  await app.shows('全部 45')
  // A second tap on the same tag lifts the filter, and the list starts over with its first page of
  // 20.
  await app.tap('包装完好 6')
  await expect(rows).toHaveCount(20)
  await expect(app.top.getByRole('button', { pressed: true })).toHaveCount(0)
  await expect(app.top.getByText('回 复')).toHaveCount(0)
})
