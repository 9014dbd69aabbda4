/*
 * Prepares goods, addresses and orders by calling the server directly, without going through the
 * shop's pages. For an order, each answer feeds the next call: the address gives `receiveId`, the
 * calculation gives the prices, and creation takes both. `paidOrder` builds on `unpaidOrder` and
 * then plays the payment's notification.
 */
import type { DeliveryAddress } from '@/records/addresses'
import type { Calculation } from '@/records/checkout'
import type { GoodsToBuy, ShopGoodsInfo } from '@/records/goods'
import type { PaymentReply } from '@/records/orders'
import type { ShopOrder } from '@/records/shopOrders'
import type { App } from './app'

/** A specification, such as "SG1003-1", as the checkout gets it. */
export async function toBuy(app: App, attrId: string, attrNum = 1): Promise<GoodsToBuy> {
  // The goods' id is the part before the dash: "SG1003-1" is looked up under "SG1003".
  const id = attrId.split('-')[0]
  const goods = await app.call<ShopGoodsInfo>(undefined, 'POST', '/shop/mobile/shopGoodsInfo/detail', { id })
  const shopGoodsAttrInfo = goods.goodsAttrInfoList!.find((spec) => spec.attrId === attrId)!
  return { shopGoodsAttrInfo, attrNum, category: goods.category }
}

/** One more address in someone's book; in 北京 and the default one, unless `more` says otherwise. */
export const withAddress = (app: App, as: string, more: Partial<DeliveryAddress> = {}) =>
  app.call<DeliveryAddress>(as, 'POST', '/shop/mobile/shopUserAddress/addAddress', {
    name: '高远',
    phone: as,
    areaCode: '110105',
    fullAddress: '建国路88号',
    defaultStatus: 1,
    ...more,
  })

/** An unpaid order of one piece of each specification, to the first address of the buyer's book. */
export async function unpaidOrder(app: App, as: string, attrIds: string[], remark = ''): Promise<ShopOrder> {
  const [address] = await app.call<DeliveryAddress[]>(as, 'POST', '/shop/mobile/shopUserAddress/myAddress')
  // An empty book has no first address, so one is added to it and stays there.
  const receiveId = (address ?? (await withAddress(app, as))).id
  const orderInfo = attrIds.map((attrId) => ({ goodsId: attrId.split('-')[0], attrId, goodsNumber: 1 }))
  const cost = await app.call<Calculation>(as, 'POST', '/shop/mobile/shopOrderInfo/calculate', { receiveId, orderInfo })
  // The calculation groups its lines into parts, while creation takes one flat list. `??` lets a
  // discount price of 0 count, and falls back only where there is none.
  const lines = (cost.merchOrderlist ?? [])
    .flatMap((part) => part.orderInfo ?? [])
    .map((line) => ({
      ...line,
      price: line.discountPrice ?? line.presentPrice,
      payAmt: line.discountPriceSum ?? line.presentPriceSum,
      remark,
    }))
  // Here `orderInfo` goes as JSON text, whereas the calculation above took it as an array.
  const form = { receiveId, payAmount: cost.payAmount, orderInfo: JSON.stringify(lines) }
  return app.call<ShopOrder>(as, 'POST', '/shop/mobile/shopOrderInfo/create', form)
}

/** The same, paid. */
export async function paidOrder(app: App, as: string, attrIds: string[]): Promise<ShopOrder> {
  const order = await unpaidOrder(app, as, attrIds)
  const { payInfo = '' } = await app.call<PaymentReply>(as, 'POST', '/shop/mobile/shopOrderInfo/payment', order)
  await app.page.request.post(app.address + JSON.parse(payInfo).notifyUrl)
  return order
}
