/*
 * Tests shipping through the server's own routes: who may see, ship and delete, which parcels are
 * refused, and how a part's stage follows its parcels. Most tests place a fresh order with
 * `paidOrder`, which splits into a part for the organisation and one for the site, so that one
 * merchant can be tried against the other's part. The helpers take the account to act as, and the
 * tests compare codes, messages and the state read back afterwards.
 */
import { expect, test } from 'vitest'
import type { MerchantPart, Shipment } from '@/records/shopOrders'
import { testServer } from '../../testing'
import { sampleAddress } from '../../world/addresses'
import { lineOf } from '../../world/goods'
import { personFor } from '../../world/people'
import { placeOrder } from '../../world/shop-orders'

const { app, get, post } = await testServer()

const buyer = { phone: '13933330001' }
const site = { phone: '13800000004' }
const organisation = { phone: '13800000005' }
/** A coach of the site, and one of the organisation's staff without the right to ship. */
const coach = { phone: '13800000003' }
const committee = { phone: '13800000007' }

/** Gives the numbers of the organisation's part and of the site's. */
function paidOrder() {
  // One line from each of two merchants makes an order of two parts. The order of the lines
  // decides which part is -1 and which is -2, so swapping them would swap what the tests call
  // `own` and `sites`.
  const person = personFor(buyer.phone)
  const lines = [lineOf('SG1001', 'SG1001-1', 1), lineOf('SG1006', 'SG1006-1', 1)]
  const { orderId } = placeOrder({ buyer: person, lines, address: sampleAddress(person) }, { state: 'paid' })
  return [`${orderId}-1`, `${orderId}-2`] as const
}

/**
 * A complete parcel that passes the checks; the refusal cases put a faulty one after it.
 */
const parcel = { expressType: 1, expressCompany: 'shunfeng', expressNo: 'SF1' }
const ship = (orderNoMerch: string, as: typeof site, expressList: object[] = [parcel]) =>
  post('/shop/mobile/shopOrderLogistics/orderDeliverGoods', { orderNoMerch, expressList }, as)
const detail = (number: string, as: typeof site) =>
  get<MerchantPart>(`/shop/mobile/shopOrderInfoMerch/detail/${number}`, {}, as)
/**
 * Reads as the buyer, who may see both parts, so it serves whichever merchant has shipped.
 */
const shipments = async (number: string) =>
  (await get<Shipment[]>(`/shop/mobile/shopOrderLogistics/detailOrderMerch/${number}`, {}, buyer)).data
const remove = (id: string | undefined, as: typeof site) => get(`/shop/mobile/shopOrderLogistics/delete/${id}`, {}, as)
/**
 * The large page keeps a new part from falling onto a second page; a test can override it, as
 * `query` is spread last.
 */
const list = (query: object, as: typeof site) =>
  post<MerchantPart[]>('/shop/mobile/shopOrderInfoMerch/queryShopOrderMerchList', { pageSize: 99, ...query }, as)

test('a part is shown to its buyer and its merchant, whatever a query names', async () => {
  const [own, sites] = paidOrder()
  // The organisation is refused too: it sells goods of its own but not this part's. The coach
  // works at the site but is refused as well.
  const codes = await Promise.all([buyer, site, organisation, coach].map(async (as) => (await detail(sites, as)).code))
  expect(codes).toEqual([200, 200, 400, 400])

  const numbers = async (query: object, as: typeof site) =>
    (await list(query, as)).data.map((part) => part.orderNoMerch)
  // Naming another merchant neither widens nor empties a seller's list, which follows the account.
  expect(await numbers({ merchNo: 'M0001' }, site)).toContain(sites)
  expect(await numbers({ merchNo: 'M0001' }, site)).not.toContain(own)
  expect(await numbers({ merchNo: '' }, organisation)).toContain(own)
  // With a buyer named, the coach gets the coach's own purchases, not those of the person named;
  // without one, the next call is refused.
  expect(await numbers({ registerUserId: personFor(buyer.phone).registerUserId }, coach)).not.toContain(sites)
  expect((await list({ merchNo: 'M1001' }, coach)).msg).toBe('您不是商户工作人员')
})

test('only staff with the right ship, and delete what is shipped', async () => {
  const [own] = paidOrder()
  // Refusals are tried before the success, so the 200 that follows also shows that they left the
  // part open to shipping.
  for (const as of [buyer, site, committee]) expect((await ship(own, as)).code).toBe(400)
  expect((await ship(own, organisation)).code).toBe(200)
  const [saved] = await shipments(own)
  for (const as of [buyer, site, committee]) expect((await remove(saved?.id, as)).code).toBe(400)
  await remove(saved?.id, organisation)
  // Once its one parcel is gone, the part is back at -1, as before shipping.
  expect((await detail(own, buyer)).data.logisticsStatus).toBe(-1)
})

test.each([
  [{ expressType: 1, expressNo: 'SF2' }, '请选择发货渠道'],
  [{ expressType: 1, expressCompany: 'jd' }, '请填写物流编号'],
  [{ expressType: 2, expressCompany: '3' }, '渠道选择其他时,说明或者附件需要填写一个'],
  [parcel, '物流编号重复'],
])('with %o nothing is shipped', async (second, msg) => {
  const [, number] = paidOrder()
  // The first parcel is sound and the second is not, so the message must come from the second. The
  // last row repeats SF1 within a single request.
  expect((await ship(number, site, [parcel, second])).msg).toBe(msg)
  // Nothing may be left of the sound first parcel: a request ships whole or not at all.
  expect(await shipments(number)).toEqual([])
})

test('a part whose refund is under way is not shipped', async () => {
  expect((await ship('SO2008-1', site)).msg).toBe('该订单退款中，不能发货')
})

test('a part moves through the filters as it is shipped and received', async () => {
  const [, number] = paidOrder()
  const foundBy = async () => {
    // Asks the three filters at once; the first is sent as a number and the others as texts, and
    // both forms have to work. The result reads as to ship, shipped, received.
    const lists = await Promise.all([1, '2', '3'].map((logisticsStatus) => list({ logisticsStatus }, site)))
    return lists.map(({ data }) => data.some(({ orderNoMerch }) => orderNoMerch === number))
  }
  expect(await foundBy()).toEqual([true, false, false])
  // Sends one parcel by express and one by channel, which has no number.
  await ship(number, site, [parcel, { expressType: 2, expressCompany: '1' }])
  expect(await foundBy()).toEqual([false, true, false])
  // Comments open on receipt, not on shipping.
  expect((await detail(number, buyer)).data.showCommentButton).toBe(0)

  const body = JSON.stringify({ orderNoMerch: number })
  // Marks the parcels as received through a development route, as no route for the shop does it
  // here.
  await app.request('/dev/api/deliver', { method: 'POST', headers: { host: 'localhost' }, body })
  expect(await foundBy()).toEqual([false, false, true])
  expect((await detail(number, buyer)).data.showCommentButton).toBe(1)
  expect((await remove((await shipments(number))[0]?.id, site)).msg).toBe('已签收的物流不能删除')
})

test("the merchant's total is of all pages", async () => {
  const { data } = await list({}, site)
  // With two parts to a page the total must still equal the sum over the long list, not over those
  // two. The sum is of decimals, so it is compared for closeness.
  const { orderTotal } = await list({ pageSize: 2 }, site)
  expect(orderTotal).toBeCloseTo(data.reduce((sum, { payAmt }) => sum + Number(payAmt), 0))
})
