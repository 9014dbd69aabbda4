/*
 * Lists shop orders for buyers and the parts of orders for buyers and merchants, and cancels an
 * order. An order may hold goods of several merchants; buyers see it whole through `ordersFor`,
 * while `partsFor` gives the parts that each merchant delivers. Filters run on the live world data
 * and paging comes last. The import without names is there for what loading it does.
 */
import type { MerchantPartQuery, ShopOrderQuery } from '@/records/shopOrders'
import { pick } from '../../../src/common/lib/pick'
import { area } from '../../core/area'
import { Answer, paged, refuse } from '../../core/envelope'
import { isAmong, mentions } from '../../core/filters'
import { needs, present, textOf } from '../../core/forms'
import { sumOf } from '../../core/lists'
import { cancelOrder } from '../../world/orders'
import type { Person } from '../../world/people'
import '../../world/sample-shop-orders'
import {
  amountOf,
  deliveries,
  linesOf,
  ownShopOrder,
  shopOrdersOf,
  shownDelivery,
  sellsFor,
  type Part,
} from '../../world/shop-orders'
import { logisticsStatusOf, partRecord, shopOrderRecord } from '../../world/shop-records'
import { isStaff } from '../../world/staff'

/** A filter asks for the parts at -1 by "1", to be shipped. */
const stageOf = (part: Part) => (part.parcels.length ? String(logisticsStatusOf(part)) : '1')

/**
 * Name and merchant must fit the same line: an order with a ball from A and a shirt from B is not
 * found by "ball" and B. The statuses are filtered after the mapping, since they are read from the
 * finished record.
 */
function ordersFor(user: Person, { goodsName, merchNo, orderStatus, payStatus }: Partial<ShopOrderQuery>) {
  return shopOrdersOf(user)
    .filter((order) =>
      linesOf(order).some(
        ({ goods }) => mentions(goodsName, goods.goodsName) && isAmong(merchNo, goods.merchant.merchNo),
      ),
    )
    .map(shopOrderRecord)
    .filter((order) => isAmong(orderStatus, order.orderStatus) && isAmong(payStatus, order.payStatus))
}

/** A query that names a buyer asks for the caller's purchases, any other for what the caller has to deliver. */
function partsFor(user: Person, { registerUserId, merchNo }: Partial<MerchantPartQuery>) {
  if (registerUserId) {
    // The number in the query just chooses this branch; the purchases are matched by the caller,
    // so naming somebody else shows nothing of theirs.
    return deliveries().filter(({ order, part }) => order.buyer === user && isAmong(merchNo, part.merchant.merchNo))
  }
  if (!isStaff(user)) refuse('您不是商户工作人员')
  // `merchNo` is not used here: staff get the parts they sell for, whatever merchant the query
  // names.
  return deliveries().filter(({ part }) => sellsFor(user, part.merchant))
}

export default area(({ get, post }) => {
  post<ShopOrderQuery>('/shop/mobile/shopOrderInfo/queryWaitPayOrderList', ({ user, body }) => {
    // Shares its search with the next route; the two differ in which field the body has to carry,
    // and the statuses asked for make the difference in the result.
    needs(body, { ...pick(user, 'orgCode', 'registerUserId'), merchNo: present })
    return paged(ordersFor(user, body), body)
  })

  post<ShopOrderQuery>('/shop/mobile/shopOrderInfo/queryShopOrderList', ({ user, body }) => {
    needs(body, { ...pick(user, 'orgCode', 'registerUserId'), goodsName: present })
    return paged(ordersFor(user, body), body)
  })

  // `ownShopOrder` comes first, so the order to cancel is looked up for this caller.
  get('/shop/mobile/shopOrderInfo/cancel/:orderNo', ({ user, params }) =>
    cancelOrder(ownShopOrder(user, params.orderNo)),
  )

  post<MerchantPartQuery>('/shop/mobile/shopOrderInfoMerch/queryShopOrderMerchList', ({ user, body }) => {
    // A merchant may come from the cart, where no office has said for which organisation.
    const asked =
      textOf(body.orderByRule) === '2'
        ? pick(user, 'orgCode', 'registerUserId')
        : { orgCode: ['', user.orgCode], orderByRule: 3 }
    needs(body, { ...asked, payType: 0, payStatus: 2 })
    // A part without a refund counts as '0', so that filter finds it as well.
    const found = partsFor(user, body).filter(
      ({ part }) =>
        isAmong(body.logisticsStatus, stageOf(part)) && isAmong(body.refundStatus, part.refund?.status ?? '0'),
    )
    const { data, extra } = paged(found, body)
    // Records are made for the page alone, but the total is over everything found: five parts of
    // 10 at two to a page give two records and a total of 50.
    return new Answer(data.map(partRecord), { ...extra, orderTotal: sumOf(found, ({ part }) => amountOf(part)) })
  })

  get('/shop/mobile/shopOrderInfoMerch/detail/:number', ({ user, params }) =>
    partRecord(shownDelivery(user, params.number)),
  )
})
