/*
 * Walks through the shop in a browser: the waterfall of cards, the search, the page of a goods
 * with its sheet for choosing a specification, and the ways on to cart, checkout, sharing and
 * customer service. The tests prepare faults or changed answers first, then act, then compare the
 * screen and the request bodies collected by `sentTo`. `alter` lets the server answer as usual and
 * changes only the reply on its way back, so a test states just the difference it needs. Both
 * `alter` and `sentTo` have to be in place before the request they concern.
 */
import type { Page } from '@playwright/test'
import type { Envelope } from '@/records/envelope'
import type { GoodsRow, ShopGoodsInfo } from '@/records/goods'
import type { App } from './support/app'
import { sentTo } from './support/forms'
import { newMember, signIn } from './support/people'
import { pullDown, scroller, scrollToEnd } from './support/scroll'
import { expect, test } from './test'

const SHOP = '/pages/shopping/shopping'
const GOODS = '/pages_C/vivew/shopping/shoppinGoods'
const LIST = '/shop/mobile/shopGoodsInfo/list'
const MEMBER = '13800000002'

const cards = (app: App) => app.top.locator('.goods-card')
/**
 * Only a visible sheet counts, so a count of 0 also holds for one that is kept in the page but
 * hidden.
 */
const sheet = (app: App) => app.top.locator('.goods-sheet:visible')
const inSheet = (app: App, name: string) => sheet(app).getByRole('button', { name, exact: true })

/** Changes the answers of a path on their way to the app. */
const alter = <Data>(app: App, path: string, change: (reply: Envelope<Data>) => object) =>
  app.page.route(`**${path}`, async (route) => route.fulfill({ json: change(await (await route.fetch()).json()) }))

test('from the tab to a goods, into the cart and on to the checkout', async ({ app, page }) => {
  // The stored recommender is never mentioned on the way, and has to come out in the checkout's
  // address further down. A new member also starts with no cart of an earlier test, which the
  // badge at the end relies on.
  await app.start({ as: newMember(), stored: { recommendUserId: '800003' } })
  await app.tap('商城')
  await app.tab('球鞋')
  await expect(cards(app).filter({ hasText: '比赛服' })).toHaveCount(0)
  await app.tap(/少年实战篮球鞋/)
  await app.isAt(GOODS, { id: 'SG1002' })

  await app.tap(/规格类型/)
  await expect(sheet(app)).toBeFocused()
  // A quantity of 4 is typed only to be lost: choosing another specification sets it back to 1,
  // and without the 4 that could not be seen.
  await sheet(app).getByRole('spinbutton').fill('4')
  await app.tap('活力橙 38码')
  await expect(sheet(app)).toContainText('会员￥233.1')
  await expect(sheet(app).getByRole('spinbutton')).toHaveValue('1')
  await sheet(app).getByRole('spinbutton').fill('2')
  const saved = sentTo(app, '/shopCart/save')
  // Holds the answer back for 300 ms, so that the second click of the double click falls while the
  // first save is still under way. The array expected below has one entry and must match in
  // length, so a second save would fail the test.
  await app.fault({ path: '/shop/mobile/shopCart/save', kind: 'delay', ms: 300 })
  await inSheet(app, '加入购物车').dblclick()
  await app.says('购物车加入成功')
  expect(saved).toMatchObject([{ goodsId: 'SG1002', attrId: 'SG1002-3', attrNum: 2, merchNo: 'M0001' }])

  await inSheet(app, '立即购买').click()
  await app.isAt('/pages_C/vivew/shopping/shoppingPay/shoppingPay', { type: 'shop', recommendUserId: '800003' })
  await app.shows('活力橙 38码')
  await app.shows('共2件商品')

  // The sheet has waited, and the back key closes it before the page.
  await page.goBack()
  await expect(sheet(app)).toBeVisible()
  // The first step back left the checkout and found the sheet still open. This one closes the
  // sheet and stays on the page, where the choice is still named.
  await page.goBack()
  await expect(sheet(app)).toBeHidden()
  await app.shows('已选：活力橙 38码')
  // Pulling down loads the goods anew and drops the choice: the price goes from the 233.1 of the
  // chosen specification back to 215.1.
  await pullDown(app)
  await app.shows('会员￥215.1')
  await page.goBack()
  // Two pieces were saved and the badge reads 1, so it counts entries of the cart and not pieces.
  await expect(app.top.getByRole('button', { name: '购物车' }).locator('.van-badge')).toHaveText('1')
})

test('the waterfall loads all goods, a refused page too, into columns of about one length', async ({ app }) => {
  // Takes the total out of the replies, so the list has to find its end without being told how
  // many goods there are.
  await alter(app, LIST, (reply) => ({ ...reply, totalCount: undefined }))
  await app.start({ at: SHOP })
  await expect(cards(app)).toHaveCount(30)
  // Set once the first 30 goods stand, so the refusal meets the second page. The tap on the
  // message must fetch that same page, or the final count would fall short of 300.
  await app.fault({ path: LIST, kind: 'refuse', msg: '系统繁忙' })
  await scrollToEnd(app)
  await app.top.getByText('加载失败，点此重试').click()
  // Waits for 60, 90 and so on up to 270 cards, scrolling after each. The check is for at least
  // that many, since one scroll may bring more than one page.
  for (let count = 60; count < 300; count += 30) {
    await expect.poll(() => cards(app).count()).toBeGreaterThanOrEqual(count)
    await scrollToEnd(app)
  }
  await expect(cards(app)).toHaveCount(300)
  await scrollToEnd(app)
  await app.shows('—— 到底了 ——')
  const [left = 0, right = 0] = await app.top
    .locator('.waterfall > *')
    .evaluateAll((columns) => columns.map(({ clientHeight }) => clientHeight))
  expect(Math.abs(left - right)).toBeLessThan(600)
  // A pull starts again from the first page, so the 300 cards shrink to 30.
  await pullDown(app)
  await expect(cards(app)).toHaveCount(30)
})

test('refused categories choose nothing, and come with the next pull', async ({ app }) => {
  await app.fault({ path: '/shop/mobile/shopGoodsCategory', kind: 'refuse', msg: '系统繁忙' })
  const asked = sentTo(app, LIST)
  await app.start({ at: SHOP })
  await app.says('系统繁忙')
  await app.tab('数码')
  await expect(cards(app)).toHaveCount(30)
  // One request in all: the start has asked for the goods, and the tap on a tab without its
  // categories asked for nothing more.
  expect(asked).toHaveLength(1)
  await pullDown(app)
  await expect(app.top.getByRole('tab', { name: '球鞋' })).toBeVisible()
  await expect(app.top.getByRole('tab', { selected: true })).toHaveText('推荐')
})

test.describe('videos of the waterfall', () => {
  const video = (app: App) => app.page.locator('.waterfall video')
  // Looks at the film's own clock, because a video can have been told to play and still stand at 0
  // when its data is unreadable.
  const plays = (app: App) =>
    expect.poll(() => video(app).evaluate((film: HTMLVideoElement) => film.currentTime)).toBeGreaterThan(0)

  // Leaves only one goods in the list, one with a film, so it stands at the top of the waterfall
  // and no scroll is needed to reach it.
  const listFilmAlone = (app: App) =>
    alter<GoodsRow[]>(app, LIST, (reply) => ({
      ...reply,
      data: reply.data.filter(({ goodsId }) => goodsId === 'SG1010'),
    }))

  // Collects the scripts whose file name begins with hls. It has to listen before the page opens,
  // as a script loaded earlier would be missed.
  function libraryLoads(page: Page) {
    const loads: string[] = []
    page.on('request', (request) => /\/hls[^/]*\.js$/.test(request.url()) && loads.push(request.url()))
    return loads
  }

  test('one plays while its card stands in the band, and rests under another page', async ({ app }) => {
    await app.start({ at: SHOP })
    const card = cards(app)
      .filter({ has: app.page.locator('.film') })
      .first()
    // Scrolls by the distance between where the card is and where it should be. A card at 500 that
    // should stand at 105 is moved by 395, and a negative difference scrolls back.
    async function standAt(top: number) {
      const { y } = (await card.boundingBox())!
      await scroller(app).evaluate((box, by) => box.scrollBy(0, by), y - top)
    }
    // The upper edge of the band lies between 95 and 105. Above it the video is taken out of the
    // page altogether, while under another page it is only paused, and it goes on after the return
    // without a scroll.
    await standAt(105)
    await plays(app)
    await standAt(95)
    await expect(video(app)).toHaveCount(0)
    await standAt(300)
    await plays(app)
    await app.tap(/请输入关键词搜索/)
    await expect
      .poll(() => video(app).evaluateAll((films: HTMLVideoElement[]) => films.every((film) => film.paused)))
      .toBe(true)
    await app.page.goBack()
    await expect(video(app)).toHaveJSProperty('paused', false)
  })

  test('the first goods plays before any scroll, on a narrow phone too', async ({ app, page }) => {
    await page.setViewportSize({ width: 320, height: 568 })
    await listFilmAlone(app)
    await app.start({ at: SHOP })
    await plays(app)
  })

  for (const [answer, byLibrary] of [
    ['a stream that the browser cannot read', true],
    ['a whole film', false],
  ] as const) {
    test(`${answer} plays ${byLibrary ? 'through' : 'without'} the library`, async ({ app, page }) => {
      const loads = libraryLoads(page)
      await page.route(/\?type=4/, (route) => {
        if (!byLibrary) return route.fulfill({ path: 'server/files/sample.mp4' })
        // The video element's own request has the type `media` and gets bytes it cannot play.
        // Requests made by a script have another type and reach the server, so only the library
        // can bring the film to life.
        return route.request().resourceType() === 'media' ? route.fulfill({ body: 'unreadable' }) : route.continue()
      })
      await listFilmAlone(app)
      await app.start({ at: SHOP })
      await plays(app)
      // True counts as 1 and false as 0, so the library is loaded exactly once or not at all.
      expect(loads).toHaveLength(Number(byLibrary))
    })
  }
})

test('a search is sorted, made again on its results, and remembered', async ({ app, page }) => {
  await app.start({ at: SHOP })
  await app.tap(/请输入关键词搜索/)
  const search = async (term: string) => {
    await app.top.getByPlaceholder('请输入关键词搜索').fill(term)
    await app.tap('搜索')
  }
  const asked = sentTo(app, LIST)
  await search('球鞋')
  await expect(app.top.locator('.goods-row')).toHaveCount(30)
  // What is typed but not searched changes nothing.
  await app.top.getByPlaceholder('请输入关键词搜索').fill('水')
  // The first tap on 价格 sends type 2 with sort 0, and the second turns the sort to 1. 销量 sends
  // type 1 without a sort, and coming back to 价格 begins at 0 again. A missing value joins as
  // nothing, hence '球鞋,,' for the search itself.
  for (const name of ['价格', '价格', '销量', '价格']) await app.tab(name)
  await expect
    .poll(() =>
      asked.filter(({ keyWords }) => keyWords).map((body) => [body.keyWords, body.orderType, body.orderSort].join()),
    )
    .toEqual(['球鞋,,', '球鞋,2,0', '球鞋,2,1', '球鞋,1,', '球鞋,2,0'])

  // The signs &, = and ? have a meaning in an address. The term must come back whole in the list
  // of earlier searches, where the newest stands first.
  await search('冰箱&=?')
  await app.shows('暂无搜索内容')
  await expect(app.top.getByRole('tab')).toHaveCount(0)
  await page.goBack()
  await expect(app.top.locator('.terms button')).toHaveText(['冰箱&=?', '球鞋'])
})

test('the stock bounds the quantity, and what is sold out cannot be bought', async ({ app }) => {
  await app.start({ as: MEMBER, at: GOODS, query: { id: 'SG1287' } })
  await app.tap('立即购买')
  await expect(sheet(app)).toContainText('该规格暂无库存')
  await expect(inSheet(app, '加入购物车')).toHaveCount(0)
  await inSheet(app, '立即购买').click()
  await app.says('34码库存不足~')
  await sheet(app).getByRole('button', { name: '36码' }).first().click()
  await sheet(app).getByRole('spinbutton').fill('5')
  // Leaves the field before looking, so that a correction made on leaving it is counted too.
  await sheet(app).getByRole('spinbutton').blur()
  await expect(sheet(app).getByRole('spinbutton')).toHaveValue('1')
})

test('a specification without a name or sales can be bought', async ({ app }) => {
  await alter<ShopGoodsInfo>(app, '/shopGoodsInfo/detail', (reply) => {
    // JSON drops an undefined value, so saleNum is missing from the reply, while attrShortName
    // arrives as null. The upper bound of 2 checked below is the whole stock: missing sales take
    // nothing away from it.
    const spec = { ...reply.data.goodsAttrInfoList![0], attrShortName: null, stock: 2, saleNum: undefined }
    return { ...reply, data: { ...reply.data, goodsAttrInfoList: [spec] } }
  })
  await app.start({ as: MEMBER, at: GOODS, query: { id: 'SG1002' } })
  await app.tap('立即购买')
  await sheet(app).getByRole('button', { pressed: true }).click()
  await expect(sheet(app).getByRole('spinbutton')).toHaveAttribute('aria-valuemax', '2')
  await expect(app.top).not.toContainText('null')
})

test('a goods recommended after a payment opens its page', async ({ app }) => {
  const query = { payStatus: '1', orgCode: '10000001', commType: '1' }
  await app.start({ at: '/pages_D/vivew/competition/payResult', as: MEMBER, query })
  await app.tap(/少年实战篮球鞋/)
  await app.isAt(GOODS, { id: 'SG1002' })
})

test('a goods off the shelf says so, and leads to the shop', async ({ app }) => {
  await app.start({ as: MEMBER, at: GOODS, query: { id: 'SG1301' } })
  // Declining the offer keeps the visitor on the page, where buying is still refused and no sheet
  // opens. The pull brings the question back, and this time it is accepted.
  await app.tap('取消')
  await app.tap('立即购买')
  await app.says('当前商品已下架')
  await expect(sheet(app)).toHaveCount(0)
  await pullDown(app)
  await app.tap('确定')
  // This is not the tab behind SHOP but a page with an address of its own, from which 返回 leads
  // back to the goods.
  await app.isAt('/pages_C/vivew/shopping/shopping')
  await app.tap('返回')
  await app.isAt(GOODS)
})

test('a visitor signs in before choosing, and keeps who recommended the goods', async ({ app }) => {
  await app.start({ at: GOODS, query: { id: 'SG1003', recommendUserId: '800003' } })
  await app.tap('加入购物车')
  // Agrees to sign in. The page left for that must come back with the recommender from its
  // address, which the cart's address shows at the end.
  await app.tap('确定')
  await signIn(app, newMember())
  await app.isAt(GOODS)
  await app.tap('购物车')
  await app.isAt('/pages_C/vivew/cart/cart', { recommendUserId: '800003' })
})

test("customer service is the merchant's page, else its number, else the organisation's", async ({ app, page }) => {
  await app.start({ as: MEMBER })
  for (const [id, number] of Object.entries({ SG1006: '010-55550104', SG1001: '400-000-0303' })) {
    await app.open(GOODS, { id })
    await app.tap('客服')
    await expect(page.getByText(`拨打${number}?`)).toBeVisible()
  }
  await app.open(GOODS, { id: 'SG1007' })
  await app.tap('客服')
  await expect(app.top.frameLocator('iframe').getByText('浦东滨江篮球馆客服')).toBeVisible()
})

test('a shared card names its sharer; without posters, a link goes to the moments', async ({ app, page }) => {
  const standIn = page.getByLabel('模拟微信')
  await app.start({ as: MEMBER, at: GOODS, query: { id: 'SG1010' } })
  await app.top.locator('.poster-share').click()
  await app.tap(/微信/)
  // The link names the member who shares, not somebody who recommended the goods to them.
  await expect(standIn).toContainText('pages_C/vivew/shopping/shoppinGoods?id=SG1010&recommendUserId=800002')
  await expect(standIn.getByRole('img')).toHaveAttribute('src', /\.mp4\?type=3$/)

  await app.answer('/system/mobile/param/selectSysParamAll', { value1: '1' }, 99)
  // Loads the page again so that it starts under the changed parameter. The choice of 朋友圈 then
  // gives a link, which is opened below like a visitor would and must end on the same goods.
  await page.reload()
  await app.tap('分享')
  await app.tap(/朋友圈/)
  const link = await standIn.getByText('/share/vivew/shopGoods.html?urlType=2&goodsId=SG1010&id=SG1010').innerText()
  await page.goto(link)
  await app.isAt(GOODS, { urlType: '2', goodsId: 'SG1010', id: 'SG1010' })
})

test('a refused goods can be asked for again, and does without its side calls', async ({ app }) => {
  // Each refusal carries the name of its own call as its message, so the check below tells whose
  // message came up. It is that of the detail, the one call the page cannot do without. The
  // reviews, also refused, are simply left out.
  for (const call of ['shopGoodsInfo/detail', 'shopGoodsComment/list', 'shopMerch', 'shopCart/cartCount']) {
    await app.fault({ path: `/shop/mobile/${call}`, kind: 'refuse', msg: call })
  }
  await app.start({ as: MEMBER, at: GOODS, query: { id: 'SG1002' } })
  await app.says('shopGoodsInfo/detail')
  await app.top.getByText('加载失败，点此重试').click()
  await app.tap('加入购物车')
  await expect(sheet(app)).toContainText('会员￥215.1')
  await expect(app.top).not.toContainText('商品评价')
})
