import type { PageQuery } from '@/records/envelope'
import type { CouponForm, CouponGoods, CouponGoodsQuery, HandedCoupon, SubType } from '@/records/coupons'
import { pick } from '../../../src/common/lib/pick'
import { area } from '../../core/area'
import { pagedAs, refuse, told } from '../../core/envelope'
import { fits } from '../../core/filters'
import { needs, textOf } from '../../core/forms'
import { coupons, usableCoupons, useStatusOf, withdrawCoupon, type Coupon, type Purchase } from '../../world/coupons'
import { isBusiness, subTypes } from '../../world/offers'
import { siteInView, worksFor } from '../../world/staff'
import './data'
import { businessOf, handOut, openOffers } from './handOut'

const path = '/koru/mobile/koruCouponDistriList'

const recordOf = ({ owner: _, ...coupon }: Coupon) => coupon

const handedRecord = (coupon: Coupon): HandedCoupon => ({
  ...recordOf(coupon),
  id: coupon.couponDistriNo,
  phoneNumber: coupon.owner.phoneNumber,
  useStatus: useStatusOf(coupon),
})

export default area(({ get, post }) => {
  post<Purchase>(`${path}/getCoupons`, ({ user, body }) =>
    usableCoupons(user, { ...body, bussType: body.bussType ?? '' }).map(recordOf),
  )

  post<PageQuery & { merchNo: string }>(`${path}/list`, ({ user, body }) => {
    const site = siteInView(user, body.merchNo)
    return pagedAs(coupons.filter(({ merchNo }) => fits(site, merchNo)).reverse(), body, handedRecord)
  })

  post<CouponForm>(`${path}/save`, ({ user, body }) => {
    const merchNo = siteInView(user)
    needs(body, { orgCode: user.orgCode, identityType: '1', merchNo })
    return told('发放成功', handOut(merchNo, body).couponDistriNo)
  })

  get(`${path}/delete/:id`, ({ user, params }) => {
    const coupon = coupons.find((each) => each.couponDistriNo === params.id && worksFor(user, each.merchNo))
    withdrawCoupon(coupon ?? refuse('优惠券不存在'))
    return told('删除成功', true)
  })

  post<CouponGoodsQuery>(`${path}/getGoodsList`, ({ user, body }): CouponGoods[] => {
    const site = siteInView(user)
    const bussType = businessOf(site, body.commType)
    return openOffers(site, bussType, textOf(body.commTypeSub)).map((offer) => ({
      ...pick(offer, 'goodsId', 'goodsName', 'merchName'),
      commTypeSubName: subTypes[bussType]?.[offer.subType] ?? '',
    }))
  })

  post('/system/mobile/sysCommtypeRefBusstype/selectCommtypeRefBusstype', ({ body }): SubType[] => {
    const code = textOf(body.commType)
    const names = isBusiness(code) ? subTypes[code] : undefined
    return Object.entries(names ?? {}).map(([commTypeSub, commTypeSubName]) => ({ commTypeSub, commTypeSubName }))
  })
})
