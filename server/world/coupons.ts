import type { Business } from '@/records/orders'
import { businesses } from '../../src/common/lib/businesses'
import { refuse } from '../core/envelope'
import { takeOut } from '../core/lists'
import { fromNow, timeText } from './calendar'
import { offersOf } from './offers'
import { personFor, type Person } from './people'

export interface Coupon {
  couponDistriNo: string
  couponName: string
  owner: Person
  bussType: Business
  /** What it is tied to; an empty text ties it to nothing. */
  bussTypeSub: string
  goodsId: string
  /** The one player of the owner's whom it is meant for. */
  userId: string
  /** The site that handed it out, and for whose goods alone it is good; empty for the organisation. */
  merchNo: string
  discountAmt: number
  validBeginTime: string
  validEndTime: string
  /** "0" free, "1" used. */
  useStatus: '0' | '1'
}

/** What a coupon is wanted for. */
export interface Purchase {
  bussType: string
  subBussType?: string
  goodsId?: string
  /** The player whom it is bought for. */
  userId?: string
}

/** The oldest first. */
export const coupons: Coupon[] = []
let lastNumber = 20_000

export function giveCoupon(
  owner: Person,
  known: Pick<Coupon, 'couponName' | 'bussType' | 'discountAmt'> & Partial<Coupon>,
): Coupon {
  const coupon: Coupon = {
    couponDistriNo: `CP${++lastNumber}`,
    owner,
    bussTypeSub: '',
    goodsId: '',
    userId: '',
    merchNo: '',
    validBeginTime: fromNow(-10, '00:00:00'),
    validEndTime: fromNow(80, '23:59:59'),
    useStatus: '0',
    ...known,
  }
  coupons.push(coupon)
  return coupon
}

/** As staff read it: a free coupon whose time is over is "2". */
export const useStatusOf = ({ useStatus, validEndTime }: Coupon) =>
  useStatus === '0' && validEndTime < timeText() ? '2' : useStatus

export function withdrawCoupon(coupon: Coupon) {
  if (useStatusOf(coupon) !== '0') refuse('只能删除未使用的优惠券')
  takeOut(coupons, coupon)
}

const isSoldBy = ({ bussType, merchNo }: Coupon, goodsId?: string) =>
  !merchNo || offersOf(bussType).some((offer) => offer.goodsId === goodsId && offer.merchNo === merchNo)

const allows = (tie: string, value: unknown) => !tie || tie === String(value)

/** The coupons that someone can use now, the largest first. */
export function usableCoupons(person: Person, { bussType, subBussType, goodsId, userId }: Purchase): Coupon[] {
  const now = timeText()
  return coupons
    .filter(
      (coupon) =>
        coupon.owner === person &&
        coupon.useStatus === '0' &&
        coupon.validBeginTime <= now &&
        now <= coupon.validEndTime &&
        allows(coupon.bussType, bussType) &&
        allows(coupon.bussTypeSub, subBussType) &&
        allows(coupon.goodsId, goodsId) &&
        allows(coupon.userId, userId) &&
        isSoldBy(coupon, goodsId),
    )
    .sort((one, other) => other.discountAmt - one.discountAmt)
}

export function takeCoupon(person: Person, couponDistriNo: string, purchase: Purchase): Coupon {
  const coupon =
    usableCoupons(person, purchase).find((each) => each.couponDistriNo === couponDistriNo) ?? refuse('优惠券不可用')
  coupon.useStatus = '1'
  return coupon
}

export const freeCoupon = (coupon: Coupon) => void (coupon.useStatus = '0')

const samples: [phone: string, Business, name: string, amount: number, more?: Partial<Coupon>][] = [
  ['13800000002', businesses.test, '晋级测试立减券', 20, { userId: 'P800021' }],
  ['13800000002', businesses.test, '暑期晋级测试券', 50, { validEndTime: fromNow(-3, '23:59:59') }],
  ['13800000002', businesses.youthGame, '青训赛事立减券', 30, { userId: 'P800021' }],
  ['13800000002', businesses.shop, '商城新人券', 15],
  ['13800000002', businesses.activity, '活动体验券', 19.9],
  ['13800000003', businesses.youthGame, '青训领队券', 40],
  ['13800000003', businesses.training, '教练员进修券', 100],
  ['13800000003', businesses.course, '线上课程券', 30],
  ['13800000008', businesses.competition, '3x3赛事立减券', 50],
  ['13800000009', businesses.activity, '半场约战体验券', 20, { goodsId: 'A3009' }],
  ['13800000011', businesses.test, '晋级测试全额券', 500],
  // Worth more than these shoes.
  ['13800000002', businesses.shop, '球鞋兑换券', 300, { goodsId: 'SG1047' }],
]
for (const [phone, bussType, couponName, discountAmt, more] of samples) {
  giveCoupon(personFor(phone), { bussType, couponName, discountAmt, ...more })
}
