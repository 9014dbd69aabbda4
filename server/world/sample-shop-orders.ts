/*
 * Fills the shop with orders as a side effect of loading; nothing is exported. `sample` places one
 * order and then takes its parts through the same steps as a real one: payment, parcels, delivery,
 * reviews and refunds. A shared counter numbers the orders and also sways quantities, couriers and
 * parcel numbers, so a call put in between changes those after it.
 */
import { businesses } from '../../src/common/lib/businesses'
import { blankShipment } from '../../src/pages_C/components/delivery/shipments'
import { nthOf } from '../core/lists'
import { sampleAddress } from './addresses'
import { hoursAgo } from './calendar'
import { giveCoupon } from './coupons'
import { lineOf } from './goods'
import { addReview } from './goods-reviews'
import { payBack } from './orders'
import { deliver, ship } from './parcels'
import { personFor } from './people'
import { placeOrder, type Part } from './shop-orders'

/**
 * The first two are final states handed to `placeOrder`. The others are all placed as paid and
 * moved on from there.
 */
type Stage = 'unpaid' | 'ended' | 'paid' | 'shipped' | 'received' | 'reviewed'

interface Extras {
  remark?: string
  coupon?: number
  refund?: NonNullable<Part['refund']>['status']
  /** A second parcel is brought by hand. */
  split?: boolean
}

const couriers = [
  ['shunfeng', 'SF1408'],
  ['zhongtong', '7831'],
  ['yuantong', 'YT7452'],
  ['jd', 'JD0093'],
] as const

const byHand = {
  ...blankShipment(2),
  expressCompany: '3',
  remark: '其余商品由教练带到训练馆，已放在前台。',
  enclosure: '/files/sample/court/3.jpg,/files/sample/goods/8.jpg',
}

const content = { text: '和描述一致，用着不错。', tags: ['1'], pictures: [], anonymous: false }

let count = 0

/** But for the unpaid one, orders are numbered from SO2002, and their parts from SO2002-1. */
function sample(phone: string, stage: Stage, hours: number, goods: number[], extras: Extras = {}) {
  const { remark, coupon, refund, split } = extras
  const number = ++count
  const buyer = personFor(phone)
  // The third specification, one piece, or two when order number and position add up to a multiple
  // of four: in order 3 the second line has two.
  const lines = goods.map((id, at) => lineOf(`SG${id}`, `SG${id}-3`, (number + at) % 4 ? 1 : 2))
  const given = coupon
    ? giveCoupon(buyer, { couponName: '商城满减券', bussType: businesses.shop, discountAmt: coupon })
    : undefined
  // Remarks go by merchant, so lines of the same merchant share one entry.
  const remarks = Object.fromEntries(lines.map((line) => [line.goods.merchant.merchNo, remark]))
  const order = placeOrder(
    { buyer, lines, remarks, address: sampleAddress(buyer), couponDistriNo: given?.couponDistriNo },
    {
      state: stage === 'unpaid' || stage === 'ended' ? stage : 'paid',
      at: hoursAgo(hours),
      orderId: `SO${2000 + number}`,
    },
  )
  // Must come before the loop, which moves the time of a refund that it finds on a part.
  if (refund === '1') payBack(order)

  for (const [at, part] of order.item.parts.entries()) {
    const arrived = stage === 'received' || stage === 'reviewed'
    if (arrived || stage === 'shipped') {
      const [expressCompany, stem] = nthOf(couriers, number + at)
      const expressNo = `${stem}${40_213_577 + number * 7919 + at * 131}`
      // Fewer hours ago is later: an order from 38.2 hours ago ships 33 hours ago. Received orders
      // must be older than 50.7 hours and reviewed ones than 60.2, or those steps would lie in the
      // future.
      ship(part, { ...blankShipment(), expressCompany, expressNo }, hoursAgo(hours - 5.2))
      if (split) ship(part, byHand, hoursAgo(hours - 7.4))
    }
    if (arrived) deliver(part, hoursAgo(hours - 50.7))
    for (const line of stage === 'reviewed' ? part.lines : []) {
      line.reviewed = true
      addReview(buyer, line, content, hoursAgo(hours - 60.2))
    }

    // Before the next two lines, so that the refunds they set keep their own times, which is empty
    // for '3'.
    if (part.refund) part.refund.at = hoursAgo(hours - 96.3)
    if (refund === '2') part.refund = { status: '2', goodsAmt: 30, freightAmt: 0, at: hoursAgo(hours - 80.6) }
    if (refund === '3') part.refund = { status: '3', goodsAmt: 0, freightAmt: 0, at: '' }
  }
}

// Of SG1021, SG1022, SG1023 and SG1024 each has another merchant, and so on round: the organisation, then M1001.
const mother = '13800000002'
sample(mother, 'unpaid', 0, [1021, 1022])
sample(mother, 'paid', 3.4, [1026], { remark: '请在背后印 11 号，谢谢', coupon: 10 })
// Numbers four apart have the same merchant, so these goods make one part, sent in two parcels.
sample(mother, 'shipped', 38.2, [1030, 1034, 1038, 1042], { split: true })
sample(mother, 'received', 121.5, [1025, 1046, 1050], { coupon: 20 })
sample(mother, 'reviewed', 290.1, [1023])
sample(mother, 'received', 410.8, [1054], { refund: '1' })
sample(mother, 'reviewed', 530.3, [1024, 1028], { refund: '2' })
sample(mother, 'paid', 20.6, [1058], { refund: '3' })
sample(mother, 'ended', 75.9, [1033])
sample(mother, 'ended', 620.4, [1035, 1036, 1037])
sample('13800000011', 'paid', 57.3, [1062, 1043], {
  remark: '学校放假期间门卫不在，请一定先打电话再送，周末也可以收货',
})
sample('13800000011', 'shipped', 66.1, [1063])
for (let n = 0; n < 16; n++) sample(mother, 'reviewed', 700 + n * 211.7, [1073 + n * 5])

const others = ['13800000003', '13800000008', '13800000009', '13800000010']
// Six paid, six shipped, then finished ones, at growing distances in time. The second goods, eight
// further on, come from the same merchant as the first.
for (let n = 0; n < 32; n++) {
  const stage = n < 6 ? 'paid' : n < 12 ? 'shipped' : n % 3 ? 'reviewed' : 'received'
  const first = 1101 + n * 4 + (n % 3 ? 1 : 0)
  sample(nthOf(others, n), stage, 1.3 + n * n * 0.9 + n * 2.3, n % 5 ? [first] : [first, first + 8])
}
