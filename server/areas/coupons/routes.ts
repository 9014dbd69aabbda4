/*
 * Answers both sides of a coupon's life: players ask which ones fit an order, and staff list, hand
 * out and delete them. For listing, handing out and offering goods, `siteInView` first settles
 * which site the user acts for, and that site then bounds the work; deletion tests `worksFor` on
 * the coupon itself. `needs` holds the request's fields against the values expected of this user
 * before an answer is built.
 */
import type { PageQuery } from '@/records/envelope'
import type { CouponForm, CouponGoods, CouponGoodsQuery, HandedCoupon, SubType } from '@/records/coupons'
import type { CouponQuery } from '@/records/orders'
import { businesses } from '../../../src/common/lib/businesses'
import { pick } from '../../../src/common/lib/pick'
import { area } from '../../core/area'
import { pagedAs, refuse, told } from '../../core/envelope'
import { fits } from '../../core/filters'
import { needs, present, textOf } from '../../core/forms'
import { coupons, usableCoupons, useStatusOf, withdrawCoupon, type Coupon } from '../../world/coupons'
import { isBusiness, subTypes } from '../../world/offers'
import type { Person } from '../../world/people'
import { playersOf } from '../../world/players'
import { orgCode } from '../../world/sample-people'
import { siteInView, worksFor } from '../../world/staff'
import './data'
import { allOffers, businessOf, handOut, openOffers } from './handOut'

const path = '/koru/mobile/koruCouponDistriList'

/**
 * Drops the owner, a whole `Person`, from what is sent; `handedRecord` puts back the phone number
 * alone.
 */
const recordOf = ({ owner: _, ...coupon }: Coupon) => coupon

/**
 * The `id` is the coupon's own number, which the delete route expects in its path.
 */
const handedRecord = (coupon: Coupon): HandedCoupon => ({
  ...recordOf(coupon),
  id: coupon.couponDistriNo,
  phoneNumber: coupon.owner.phoneNumber,
  useStatus: useStatusOf(coupon),
})

/** A test's coupon is looked up for its player, and so is a youth game's, unless a team enters. */
function checkQuery(user: Person, query: Partial<CouponQuery>) {
  // The amount must contain a digit other than 0: '0.50' matches, '0.00' does not.
  needs(query, { bussType: Object.values(businesses), consumeAmt: /[1-9]/ })
  // Without a business there are no offers, which leaves no goods to choose from below.
  const offers = query.bussType ? allOffers(query.bussType) : []
  const forPlayer = query.bussType === businesses.test || query.userId
  // The sub type has to be that of the very goods asked about. Once a query names a `userId`, it
  // must be one of the account's own players, whatever the business; otherwise `registerId` must
  // be the account itself.
  needs(query, {
    goodsId: offers.map(({ goodsId }) => goodsId),
    subBussType: offers.find(({ goodsId }) => goodsId === query.goodsId)?.subType,
    ...(forPlayer ? { userId: playersOf(user).map(({ userId }) => userId) } : { registerId: user.registerUserId }),
  })
}

export default area(({ get, post }) => {
  post<CouponQuery>(`${path}/getCoupons`, ({ user, body }) => {
    checkQuery(user, body)
    return usableCoupons(user, { ...body, bussType: body.bussType ?? '' }).map(recordOf)
  })

  post<PageQuery & { orgCode: string; merchNo: string }>(`${path}/list`, ({ user, body }) => {
    const site = siteInView(user, body.merchNo)
    needs(body, { orgCode: user.orgCode, merchNo: site })
    // `filter` makes a new array, so `reverse` turns that copy round to newest first and leaves
    // the order of the shared `coupons` alone.
    return pagedAs(coupons.filter(({ merchNo }) => fits(site, merchNo)).reverse(), body, handedRecord)
  })

  post<CouponForm>(`${path}/save`, ({ user, body }) => {
    // The site comes from the user and not from the body, whose `merchNo` is merely compared with
    // it.
    const merchNo = siteInView(user)
    needs(body, { orgCode: user.orgCode, identityType: '1', merchNo })
    return told('发放成功', handOut(merchNo, body).couponDistriNo)
  })

  get(`${path}/delete/:id`, ({ user, params }) => {
    // A coupon of a site the user does not work for is treated like one that does not exist, so
    // both get the same refusal.
    const coupon = coupons.find((each) => each.couponDistriNo === params.id && worksFor(user, each.merchNo))
    // A used coupon is turned down in here, so the success message is not reached.
    withdrawCoupon(coupon ?? refuse('优惠券不存在'))
    return told('删除成功', true)
  })

  post<CouponGoodsQuery>(`${path}/getGoodsList`, ({ user, body }): CouponGoods[] => {
    const site = siteInView(user)
    const bussType = businessOf(site, body.commType)
    needs(body, { orgCode: user.orgCode, merchNo: site, commTypeSub: present, appletCityCode: present })
    // Names are looked up under the same business the offers came from; a sub type without a name
    // gets an empty string.
    return openOffers(site, bussType, textOf(body.commTypeSub)).map((offer) => ({
      ...pick(offer, 'goodsId', 'goodsName', 'merchName'),
      commTypeSubName: subTypes[bussType]?.[offer.subType] ?? '',
    }))
  })

  post('/system/mobile/sysCommtypeRefBusstype/selectCommtypeRefBusstype', ({ body }): SubType[] => {
    needs(body, { orgCode, commType: Object.values(businesses) })
    const code = textOf(body.commType)
    // `isBusiness` narrows the text to a key of `subTypes`; any other code ends in an empty list.
    const names = isBusiness(code) ? subTypes[code] : undefined
    return Object.entries(names ?? {}).map(([commTypeSub, commTypeSubName]) => ({ commTypeSub, commTypeSubName }))
  })
})
