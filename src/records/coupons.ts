import type { Maybe } from './envelope'

/** A coupon as staff hand it out. */
export interface CouponForm {
  identityType: '1'
  orgCode: string
  /** The site that hands it out; empty for the organisation. */
  merchNo: string
  bussType: string
  /** Sub-type and goods that it is tied to; an empty text ties it to nothing. */
  bussTypeSub: string
  goodsId: string
  couponName: string
  discountAmt: string
  phoneNumber: string
  validBeginTime: string
  validEndTime: string
}

/** A coupon that has been handed out (`koruCouponDistriList`). */
export interface HandedCoupon {
  id: string
  bussType: Maybe<string>
  bussTypeSub: Maybe<string>
  goodsId: Maybe<string>
  couponName: Maybe<string>
  discountAmt: Maybe<number | string>
  phoneNumber: Maybe<string>
  validBeginTime: Maybe<string>
  validEndTime: Maybe<string>
  /** "0" free, "1" used, "2" expired. */
  useStatus: Maybe<'0' | '1' | '2'>
}

export interface SubType {
  commTypeSub: string
  commTypeSubName: string
}

export interface CouponGoodsQuery {
  orgCode: string
  merchNo: string
  commType: string
  commTypeSub: string
  appletCityCode: string
}

/** What a coupon can be tied to. */
export interface CouponGoods {
  goodsId: string
  goodsName: string
  commTypeSubName: Maybe<string>
  merchName: Maybe<string>
}
