/*
 * Checks the figures of the data report while orders, accounts and parcels change beneath them.
 * The tests share one server and one world, so a change made by one is still there for the next.
 * For that reason they read the figures first and compare the difference, or set the report
 * against another list of the same things. The staff of the organisation and of a single site are
 * asked in turn, to show which figures each may see.
 */
import { expect, test } from 'vitest'
import type { BasicData, Families, Turnover, WaitingItems } from '@/records/statistics'
import { unconfirmedPaths } from '../../../src/config/unconfirmedPaths'
import { testServer } from '../../testing'
import { sampleAddress } from '../../world/addresses'
import { orders, refundOrder, startPayment } from '../../world/orders'
import { personFor } from '../../world/people'
import { deliveries } from '../../world/shop-orders'
import { goodsOf } from '../../world/tests'

const { app, get, post } = await testServer()
const [member, site, organisation] = ['2', '4', '5'].map((last) => ({ phone: `1380000000${last}` }))

const path = '/koru/mobile/koruDataReport'
const query = { orgCode: '10000001' }
const ask = async <Data>(call: string, as = organisation) => (await post<Data>(`${path}/${call}`, query, as)).data

/**
 * Reads five figures in a fixed order, which the expected arrays follow: paid today, paid this
 * year, refunded today, paid for tests today and test sign-ups today.
 */
async function figures(as = organisation) {
  const turnover = (await get<Turnover>(`${path}/getAmountTotalData`, query, as)).data
  const { examData } = await ask<Families>('getGoodsInfo', as)
  const { dayTotal, yearTotal, dayRefundAmountTotal } = turnover
  return [dayTotal, yearTotal, dayRefundAmountTotal, examData?.dayOrderTotal, examData?.daySignCount].map(Number)
}

/**
 * Rounding removes the remainders of decimal sums, so the differences can be compared exactly.
 */
const since = async (before: number[], as = organisation) =>
  (await figures(as)).map((figure, at) => Math.round(figure - before[at]!))

test("a payment and its refund move the organisation's figures, and not those of another site", async () => {
  const before = await figures()
  const ofSite = await figures(site)
  // The goods must belong to a site other than M1001, or the last check on that site's figures
  // would fail.
  expect(goodsOf('5009')!.merchNo).not.toBe('M1001')
  const wish = { goodsId: 'G5009', attrId: 'A5009-2', attrTimeId: 'A5009-2-01', userId: 'P800021', clothingSize: '150' }
  const { orderId } = (await post<{ orderId: string }>('/koru/mobile/koruOrderInfo/create', wish, member)).data
  const order = orders.find((each) => each.orderId === orderId)!
  // The order exists but isn't paid, so no figure has moved yet.
  expect(await since(before)).toEqual([0, 0, 0, 0, 0])

  // The payment arrives as a call to the notifyUrl in the order's payInfo, which stands in for the
  // payment service.
  await app.request(JSON.parse(startPayment(order).payInfo).notifyUrl, { method: 'POST' })
  expect(await since(before)).toEqual([120, 120, 0, 120, 1])
  refundOrder(order)
  // A refund has its own figure and doesn't lower what was paid: 120 stays in the day and the
  // year. The sign-up, however, counts no longer, so the last figure falls back to 0.
  expect(await since(before)).toEqual([120, 120, 120, 120, 0])
  expect(await since(ofSite, site)).toEqual([0, 0, 0, 0, 0])
})

const buyer = { phone: '13900000203' }
const ball = {
  goodsId: 'SG1003',
  attrId: 'SG1003-1',
  goodsNumber: 1,
  category: 'GC03',
  merchNo: 'M0001',
  price: 69.9,
  payAmt: 69.9,
}
/**
 * The sum is 6 more than the price of the ball, and the whole 75.9 is expected in the turnover.
 */
const inShop = {
  payAmount: 75.9,
  receiveId: sampleAddress(personFor(buyer.phone)).id,
  orderInfo: JSON.stringify([ball]),
}

test.each([
  ['a course', unconfirmedPaths.createCourseOrder, { courseNo: 'K202' }, 129],
  ["the organisation's goods", '/shop/mobile/shopOrderInfo/create', inShop, 75.9],
])('paying for %s raises the turnover of the organisation alone', async (_case, create, wish, amount) => {
  const before = await figures()
  const ofSite = await figures(site)
  expect((await post(create, wish, buyer)).code).toBe(200)
  // Relies on new orders being put at the front of the list, so that the first one is the order
  // just created.
  await app.request(JSON.parse(startPayment(orders[0]!).payInfo).notifyUrl, { method: 'POST' })
  // Sums such as 75.9 may not add up exactly in floating point, hence the comparison with a
  // tolerance.
  expect((await figures())[0]).toBeCloseTo(before[0]! + amount)
  expect(await figures(site)).toEqual(ofSite)
})

test.each([organisation, site])('$phone is told of the orders that their own list has to ship', async (as) => {
  const toShip = { refundStatus: 0, logisticsStatus: 1 }
  const { totalCount } = await post('/shop/mobile/shopOrderInfoMerch/queryShopOrderMerchList', toShip, as)
  // The report and the merchant's order list pick the waiting orders by separate code; equal
  // counts show that both use the same rule.
  expect((await ask<WaitingItems>('getWaitEvents', as)).shopCount).toHaveLength(totalCount!)
})

test('a new account counts from today on, and a shipped order waits no longer', async () => {
  const users = async () => Object.values((await ask<BasicData>('getBasicData')).userRegisterMap!).map(Number)
  const before = await users()
  // Asking for a phone number not seen before creates its account. Today, this month, this year
  // and the total then each rise by one.
  personFor('13900000202')
  expect(await users()).toEqual(before.map((count) => count + 1))

  const waiting = async () => (await ask<WaitingItems>('getWaitEvents')).shopCount!.length
  const count = await waiting()
  // Needs a delivery of the organisation's own goods that has neither a parcel nor a refund, so
  // that the parcel alone decides whether it waits.
  const { part } = deliveries().find(({ part }) => part.merchant.proprietary && !part.parcels.length && !part.refund)!
  // Any parcel will do, as the count asks whether there is one and not what it holds; this one is
  // borrowed from another delivery.
  part.parcels.push(deliveries().flatMap((each) => each.part.parcels)[0]!)
  expect(await waiting()).toBe(count - 1)
})

test('members are refused, an empty organisation has no figures, and a site knows nothing of the others', async () => {
  expect((await post(`${path}/getBasicData`, query, member)).msg).toBe('您暂无权限')
  expect((await post(`${path}/getBasicData`, { orgCode: '' }, organisation)).data).toBeNull()
  // The figures on sites are left out for a site's staff, not set to zero.
  expect((await ask<BasicData>('getBasicData', site)).merchMap).toBeUndefined()
})

test.each([organisation, site])(
  "$phone finds as many people as the figures say, and the organisation's staff as many sites",
  async (as) => {
    const { merchMap, coachMap, examMap } = await ask<BasicData>('getBasicData', as)
    const found = async (path: string, query: object) => (await post(`/koru/mobile/${path}/list`, query, as)).totalCount
    for (const [userType, figures] of Object.entries({ 2: coachMap, 3: examMap })) {
      // The search counts holders of a certificate, and so must the figures.
      expect(await found('koruUserMember', { userType, isHaveCertificate: '1' })).toBe(figures?.userTypeTotal)
    }
    // A site's staff get no merchMap, so the comparison of sites ends here for them.
    if (!merchMap) return
    const sites = (effectStatus: string) => found('koruExamMerchApply', { auditStatus: '2', effectStatus })
    expect([await sites('0'), await sites('1')]).toEqual([merchMap.notEffectMerch, merchMap.effectMerch])
  },
)
