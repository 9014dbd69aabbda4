import { businesses } from '@/common/lib/businesses'
import { matches } from '@/common/lib/matches'
import { pick } from '@/common/lib/pick'
import { $H, common, isOk, RequestFailed, type RequestOptions } from '@/common/lib/request'
import { rowsOf } from '@/common/lib/rows'
import { recommender } from '@/common/lib/session'
import { unitPrice } from '@/components/shop/rules'
import { readStored } from '@/platform/phone/storage'
import type { DeliveryAddress } from '@/records/addresses'
import type { CalculatedPart, Calculation, CalculationQuery, OrderLineForm } from '@/records/checkout'
import type { ShopCouponQuery, ShopOrderForm } from '@/records/checkout'
import type { GoodsToBuy } from '@/records/goods'
import type { UsableCoupon } from '@/records/orders'
import type { ShopOrder } from '@/records/shopOrders'
import { queryWaitPayOrderList } from '../orders/queries'

/** The server's figures, with all that they were worked out for. */
export interface Bill {
  lines: GoodsToBuy[]
  address?: DeliveryAddress
  coupon?: UsableCoupon
  cost: Calculation
}

/** What the buyer tells each merchant, by `merchantKey`. */
export type Remarks = Partial<Record<string, string>>

export const merchantKey = ({ orderInfo }: CalculatedPart): string => orderInfo?.[0]?.merchNo ?? ''

const { orgCode } = common
const buyerId = () => readStored('userData')?.registerUserId

export const calculate = (query: CalculationQuery, options?: RequestOptions) =>
  $H.load<Calculation | null>('post', '/shop/mobile/shopOrderInfo/calculate', query, options)

/** For a service that fails: it must not stop every sale. */
const unlessDown = (error: unknown) => {
  if (!(error instanceof RequestFailed) || error.reason !== 'broken') throw error
}

/** The goods can be bought without a coupon, so a refusal is none. Without an answer there may be one, and no price yet. */
async function findCoupon(lines: GoodsToBuy[], options: RequestOptions): Promise<UsableCoupon | undefined> {
  const goods = lines.map(({ shopGoodsAttrInfo: spec, attrNum, category }) => ({
    goodsId: spec.goodsId,
    attrId: spec.attrId,
    merchNo: spec.merchNo ?? '',
    subBussType: category,
    price: unitPrice(spec),
    goodsNum: attrNum,
  }))
  const query: ShopCouponQuery = { registerId: buyerId(), bussType: businesses.shop, goods, orgCode }
  const path = '/koru/mobile/koruCouponDistriList/getCouponsV2'
  const ask = () => $H.post<UsableCoupon[] | null>(path, query, options).catch(unlessDown)
  const reply = (await ask()) ?? (await ask())
  return reply && isOk(reply) ? reply.data?.[0] : undefined
}

/** Finds the coupon for these lines and has them calculated. */
export async function askBill(
  { lines, address }: Pick<Bill, 'lines' | 'address'>,
  options: RequestOptions,
): Promise<Bill | undefined> {
  const coupon = await findCoupon(lines, options)
  const orderInfo = lines.map(({ shopGoodsAttrInfo: { goodsId, attrId }, attrNum, category }) => ({
    goodsId,
    attrId,
    category,
    goodsNumber: attrNum,
  }))
  const cartIds = lines.flatMap(({ id }) => id ?? []).join()
  const keys = { orgCode, receiveId: address?.id, registerUserId: buyerId(), couponDistriNo: coupon?.couponDistriNo }
  const cost = await calculate({ orderInfo, cartIds, ...keys }, options)
  return cost ? { lines, address, coupon, cost } : undefined
}

/** Specifications and pieces, whatever their order. */
const contents = (lines: [goodsId: unknown, attrName: unknown, pieces: unknown][] = []) =>
  lines.map(String).sort().join()

/** The order of these goods at this price, to this address, that was made `since` then. */
async function findOrder(since: string, { lines, address, cost }: Bill): Promise<ShopOrder | undefined> {
  const street = address?.fullAddress ?? ''
  const wanted = contents(lines.map(({ shopGoodsAttrInfo: spec, attrNum }) => [spec.goodsId, spec.attrName, attrNum]))
  const orders = await rowsOf(queryWaitPayOrderList({ orderStatus: '2', payStatus: '' }, '', { silent: true }))
  return orders.find(
    (order) =>
      order.createdTime >= since &&
      matches(order, { canpayAmt: cost.payAmount }) &&
      (order.receiveAddress || street).includes(street) &&
      contents(order.shopOrderGoodsAttr?.map((line) => [line.goodsId, line.attrName, line.goodsNumber])) === wanted,
  )
}

/** `onFound` hears of an order whose answer was lost, also when another is to be made by now. */
export function createOrder(bill: Bill, remarks: Remarks, onFound: (order: ShopOrder) => void) {
  const { address, coupon, cost } = bill
  const lines = (cost.merchOrderlist ?? []).flatMap((part) =>
    (part.orderInfo ?? []).map(({ goodsId, attrId, merchNo, category, goodsNumber, ...prices }): OrderLineForm => ({
      goodsId,
      attrId,
      merchNo,
      category,
      goodsNumber,
      price: prices.discountPrice ?? prices.presentPrice,
      payAmt: prices.discountPriceSum ?? prices.presentPriceSum,
      remark: remarks[merchantKey(part)] ?? '',
    })),
  )
  const form: ShopOrderForm = {
    orgCode,
    ...pick(cost, 'freightAmt', 'payAmount', 'remark', 'cartIds'),
    orderInfo: JSON.stringify(lines),
    receiveId: address?.id,
    registerUserId: buyerId(),
    recommendUserId: recommender(),
    ...(coupon && { couponDistriNo: coupon.couponDistriNo, discountAmt: cost.discountAmt }),
  }
  return $H.load<ShopOrder | null>('post', '/shop/mobile/shopOrderInfo/create', form, {
    async lookUp(since) {
      const order = await findOrder(since, bill)
      if (order) onFound(order)
      return order
    },
  })
}
