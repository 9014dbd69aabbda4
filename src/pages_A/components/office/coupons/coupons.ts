import { dateStrFormat } from '@/common/lib/time'
import type { CouponGoods, HandedCoupon } from '@/records/coupons'
import type { Reloads } from '../reload'

declare module '@/platform/pages/types' {
  interface PageEvents {
    /** From the goods picker to the coupon form. */
    selectGood: CouponGoods
  }
}

/** The list below the form. */
export interface CouponList extends Reloads {
  shows: (coupon: HandedCoupon) => boolean
}

export const couponPath = '/koru/mobile/koruCouponDistriList'
export const couponPages = '/pages_A/vivew/mobileoffice/distributeCoupons'

/** From today until the same day some months later; a day that this month lacks carries into the next. */
export function validityOf(months: number, today = new Date()) {
  const last = new Date(today.getFullYear(), today.getMonth() + months, today.getDate())
  return {
    validBeginTime: dateStrFormat(today, 'yyyy-MM-dd 00:00:00'),
    validEndTime: dateStrFormat(last, 'yyyy-MM-dd 23:59:59'),
  }
}
