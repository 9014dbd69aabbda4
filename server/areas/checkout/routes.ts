/*
 * Takes a shop purchase from price to payment. The body only says which goods, how many, which
 * address and which coupon. The lines are rebuilt with lineOf and priced by quote, and the amounts
 * sent along serve as a comparison. calculate and create both go through quote, so the price shown
 * and the price charged follow the same rules. Later steps reach an order through ownShopOrder
 * with the user who asks.
 */
import type { CalculationQuery, OrderLineForm, ShopCouponQuery, ShopOrderForm, WantedLine } from '@/records/checkout'
import type { PaymentRequest } from '@/records/orders'
import { businesses } from '../../../src/common/lib/businesses'
import { readJsonList } from '../../../src/common/lib/json'
import { calc } from '../../../src/common/lib/numbers'
import { pick } from '../../../src/common/lib/pick'
import { unitPrice } from '../../../src/components/shop/rules'
import { area } from '../../core/area'
import { refuse } from '../../core/envelope'
import { needs, rowsOf, textOf } from '../../core/forms'
import { addressesOf, ownAddress } from '../../world/addresses'
import { cartOf, takeFromCart } from '../../world/carts'
import { lineOf } from '../../world/goods'
import { requestPayment } from '../../world/orders'
import { changeAddress, couponsFor, ownShopOrder, placeOrder, quote } from '../../world/shop-orders'
import { shopOrderRecord } from '../../world/shop-records'
import { calculationRecord } from './calculation'

/**
 * Line n comes from row n. The handlers below pair the two by index, so nothing may be dropped or
 * sorted here.
 */
const linesFrom = (rows: WantedLine[]) => rows.map((row) => lineOf(row.goodsId, row.attrId, row.goodsNumber))

export default area(({ get, post }) => {
  post<ShopCouponQuery>('/koru/mobile/koruCouponDistriList/getCouponsV2', ({ user, body }) => {
    const rows = rowsOf(body.goods)
    const lines = rows.map((row) => lineOf(row.goodsId, row.attrId, row.goodsNum))
    needs(body, { orgCode: user.orgCode, registerId: user.registerUserId, bussType: businesses.shop })
    lines.forEach(({ goods, spec }, at) =>
      needs(rows[at]!, { subBussType: goods.category, price: unitPrice(spec), merchNo: spec.merchNo }),
    )
    // The owner is a whole person record, so it is taken off before the coupons go out.
    return couponsFor(user, lines).map(({ owner: _, ...coupon }) => coupon)
  })

  post<CalculationQuery>('/shop/mobile/shopOrderInfo/calculate', ({ user: buyer, body }) => {
    // The address may be missing here, since a price can be asked for before one is chosen. create
    // looks one up in every case.
    const address = body.receiveId ? ownAddress(buyer, body.receiveId) : undefined
    const rows = rowsOf(body.orderInfo)
    const lines = linesFrom(rows)
    needs(body, { orgCode: buyer.orgCode })
    // The cart only asks whether the goods can be had, and names no buyer.
    if (body.cartIds !== undefined) {
      needs(body, { registerUserId: buyer.registerUserId })
      lines.forEach(({ goods }, at) => needs(rows[at]!, { category: goods.category }))
    }
    const { parts } = quote({ buyer, address, lines, couponDistriNo: body.couponDistriNo })
    return calculationRecord(parts, textOf(body.cartIds))
  })

  post<ShopOrderForm>('/shop/mobile/shopOrderInfo/create', ({ user: buyer, body }) => {
    // Here orderInfo arrives as JSON text, while calculate takes it as a list. The text 'null'
    // leads to the refusal for an order without goods.
    const rows = rowsOf(readJsonList<OrderLineForm>(textOf(body.orderInfo)))
    const cartIds = textOf(body.cartIds)
    // The answer to an order can get lost on its way; its cart lines are not bought a second time.
    if (cartIds && !cartOf(buyer).some(({ id }) => cartIds.split(',').includes(id))) {
      refuse('这些商品已不在购物车中，如已下单请在我的订单中查看')
    }
    // Remarks are kept by merchant number, so when two rows name the same merchant the later
    // remark replaces the earlier.
    const wish = {
      buyer,
      lines: linesFrom(rows),
      address: ownAddress(buyer, body.receiveId),
      couponDistriNo: body.couponDistriNo,
      remarks: Object.fromEntries(rows.map(({ merchNo, remark }) => [textOf(merchNo), textOf(remark)])),
    }
    const { payAmt, freightAmt, discountAmt } = quote(wish)
    // The amount may come as text, hence Number. Goods of 69.9 with 6 of freight need exactly
    // 75.9, and a mismatch ends the request before anything is placed.
    if (payAmt !== Number(body.payAmount)) refuse('订单金额已变化，请重新确认')
    // Without a discount the form may hold either an empty text or 0.
    needs(body, { ...pick(buyer, 'orgCode', 'registerUserId'), freightAmt, discountAmt: discountAmt || ['', 0] })
    wish.lines.forEach(({ goods, spec, quantity }, at) => {
      const price = unitPrice(spec)
      // This payAmt is that of one line at its unit price, and hides the order's total of the same
      // name.
      const payAmt = calc(price, quantity, '*')
      needs(rows[at]!, { category: goods.category, merchNo: spec.merchNo, price, payAmt })
    })
    // The cart is cleared after the order is placed, so an order that fails leaves the lines where
    // they were.
    const order = placeOrder(wish)
    takeFromCart(buyer, cartIds)
    return shopOrderRecord(order)
  })

  get('/shop/mobile/shopOrderInfo/getWaitPayOrderDetail/:orderNo', ({ user, params }) =>
    shopOrderRecord(ownShopOrder(user, params.orderNo)),
  )

  post<{ orderNo: string; receiveId: string }>('/shop/mobile/shopOrderInfo/updateFreight', ({ user, body }) => {
    // Both lookups run before changeAddress is entered, so the order and the new address have each
    // been found for this user first.
    changeAddress(ownShopOrder(user, body.orderNo), ownAddress(user, body.receiveId))
    return true
  })

  post<PaymentRequest>('/shop/mobile/shopOrderInfo/payment', ({ user, body }) => {
    const order = ownShopOrder(user, body.orderNo)
    // The receiver may be left empty or be any address of this user.
    needs(body, { receiveId: ['', ...addressesOf(user).map(({ id }) => id)] })
    return requestPayment(order, body)
  })
})
