import { getNowDay } from '@/common/lib/time'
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
export function validityOf(months: number, today = getNowDay()) {
  const [year = 0, month = 1, day = 1] = today.split('-').map(Number)
  const last = new Date(Date.UTC(year, month - 1 + months, day)).toISOString().slice(0, 10)
  return {
    validBeginTime: `${today} 00:00:00`,
    validEndTime: `${last} 23:59:59`,
  }
}
