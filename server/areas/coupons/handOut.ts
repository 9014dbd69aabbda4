/*
 * Checks a coupon form and gives the coupon to the person with the phone number on it. businessOf
 * settles the kind of business first, because the sub types and the offers that a coupon can be
 * tied to depend on it. An empty site number stands for the organisation, which may do more than a
 * single site. Every check comes before giveCoupon, so a refused form leaves nothing behind.
 */
import type { CouponForm } from '@/records/coupons'
import type { Business } from '@/records/orders'
import { businesses } from '../../../src/common/lib/businesses'
import { parseTime } from '../../../src/common/lib/time'
import { $validate } from '../../../src/common/lib/validate'
import { refuse } from '../../core/envelope'
import { fits } from '../../core/filters'
import { textOf, textsOf } from '../../core/forms'
import { timeText } from '../../world/calendar'
import { giveCoupon } from '../../world/coupons'
import { businessNames, isBusiness, offersOf, subTypes, type Offer } from '../../world/offers'
import { personByPhone } from '../../world/people'
import { courses } from '../courses/data'

/**
 * Courses without a price are left out, as there is nothing to take a discount from. The rest get
 * the same shape as other offers, with no site and always open.
 */
const courseOffers = courses
  .filter(({ presentPrice }) => presentPrice)
  .map(({ courseNo: goodsId, courseName: goodsName }): Offer => {
    return { goodsId, goodsName, subType: '', merchNo: '', merchName: '', open: true }
  })

/** Courses are the organisation's alone. */
export function businessOf(site: string, code: unknown): Business {
  const bussType = textOf(code)
  if (!isBusiness(bussType)) refuse('请选择业务类型')
  // Only a site is refused courses. The organisation has an empty number and gets the code back.
  return site && bussType === businesses.course ? refuse('您暂无权限') : bussType
}

export const allOffers = (bussType: Business) => (bussType === businesses.course ? courseOffers : offersOf(bussType))

/** What a coupon of this site can be tied to; one of the organisation to anyone's goods. */
export const openOffers = (site: string, bussType: Business, wanted: string) =>
  allOffers(bussType).filter(({ open, merchNo, subType }) => open && fits(site, merchNo) && fits(wanted, subType))

/**
 * The text has to come back from parseTime unchanged, so other ways of writing a time fail. The
 * comparisons of times as text further down rely on that one form.
 */
const isTime = (text: string) => text && parseTime(text) === text

export function handOut(merchNo: string, body: Partial<CouponForm>) {
  const bussType = businessOf(merchNo, body.bussType)
  const given: Required<Omit<CouponForm, 'identityType' | 'orgCode' | 'merchNo' | 'bussType'>> = textsOf(body, [
    'phoneNumber',
    'discountAmt',
    'couponName',
    'bussTypeSub',
    'goodsId',
    'validBeginTime',
    'validEndTime',
  ])
  const { phoneNumber, discountAmt, couponName, ...terms } = given
  const { bussTypeSub, goodsId, validBeginTime, validEndTime } = terms

  // A business without sub types accepts only an empty one. hasOwn keeps inherited names such as
  // 'toString' from passing as a sub type.
  if (bussTypeSub && !Object.hasOwn(subTypes[bussType] ?? {}, bussTypeSub)) refuse('业务分类子类不存在')
  // The goods have to be among the offers open to this site and sub type, so knowing the number of
  // another site's goods is not enough.
  if (goodsId && !openOffers(merchNo, bussType, bussTypeSub).some((offer) => offer.goodsId === goodsId))
    refuse('商品不存在或已停售')
  if (!$validate.isNum(discountAmt)) refuse('优惠金额格式有误')
  // The text is known to be a number by now, so this catches zero: '0.00' becomes 0 and is
  // refused.
  if (!Number(discountAmt)) refuse('优惠金额必须大于0')
  // The start may lie in the past and may equal the end, but a coupon that has already run out
  // cannot be given.
  if (!isTime(validBeginTime) || !isTime(validEndTime) || validEndTime < validBeginTime || validEndTime < timeText())
    refuse('有效期有误')

  // The person is looked up before giveCoupon is entered, so an unknown number ends the request. A
  // coupon without a name takes that of its business.
  return giveCoupon(personByPhone(phoneNumber) ?? refuse('该手机号尚未注册'), {
    ...terms,
    merchNo,
    bussType,
    couponName: couponName || businessNames[bussType],
    discountAmt: Number(discountAmt),
  })
}
