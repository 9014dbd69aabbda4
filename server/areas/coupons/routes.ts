import { area } from '../../core/area'
import { usableCoupons, type Purchase } from '../../world/coupons'

export default area(({ post }) => {
  post<Purchase>('/koru/mobile/koruCouponDistriList/getCoupons', ({ user, body }) =>
    usableCoupons(user, { ...body, bussType: body.bussType ?? '' }).map(({ owner: _, ...coupon }) => coupon),
  )
})
