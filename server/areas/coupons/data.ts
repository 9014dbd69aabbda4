/*
 * Adds seven customers to the shared people and gives out 24 coupons in the name of one site, all
 * when the module loads. The coupons walk through the kinds and the customers, and their dates are
 * counted from today, so there are used, open and expired ones whenever the server starts.
 */
import type { Business } from '@/records/orders'
import { businesses } from '../../../src/common/lib/businesses'
import { nthOf } from '../../core/lists'
import { fromNow } from '../../world/calendar'
import { giveCoupon } from '../../world/coupons'
import { people } from '../../world/people'
import { person } from '../../world/sample-people'

const kinds: [Business, bussTypeSub: string, couponName: string, discountAmt: number][] = [
  [businesses.test, '', '晋级测试', 30],
  [businesses.shop, 'GC01', '商城商品/球衣', 20],
  [businesses.youthGame, '1', '青训赛事/挑战赛', 15.5],
  [businesses.activity, '', '活动', 50],
  [businesses.training, '', '培训', 200],
]

const customers = ['2301', '2914', '3527', '4140', '4753', '5366', '5979'].map((end) =>
  person({ registerUserId: `87${end}`, phoneNumber: `1365010${end}`, nickname: `球友${end}` }),
)
people.push(...customers)

// What 朝阳训练中心 has handed out, one every third day. The oldest have run out.
for (let at = 0; at < 24; at++) {
  const [bussType, bussTypeSub, couponName, discountAmt] = nthOf(kinds, at)
  // The days run from -70 for the first coupon to -1 for the last. Every third lasts 12 days and
  // the others 61, so the first ended 58 days ago and the last runs for 60 more.
  const day = 3 * at - 70
  giveCoupon(nthOf(customers, at), {
    bussType,
    bussTypeSub,
    couponName,
    discountAmt,
    merchNo: 'M1001',
    validBeginTime: fromNow(day, '00:00:00'),
    validEndTime: fromNow(day + (at % 3 ? 61 : 12), '23:59:59'),
    useStatus: at % 4 === 1 ? '1' : '0',
  })
}
