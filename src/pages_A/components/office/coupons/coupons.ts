import { dateStrFormat } from '@/common/lib/time'
import type { CouponGoods } from '@/records/coupons'

declare module '@/platform/pages/types' {
  interface PageEvents {
    /** From the goods picker to the coupon form. */
    selectGood: CouponGoods
  }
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
