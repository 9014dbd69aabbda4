/*
 * Lets a merchant's staff ship the parts of shop orders and take parcels back, and lets those who
 * may see a part follow its parcels. `shownDelivery` finds the part for the caller, and
 * `checkShipper` adds the stricter right to change it. Parcels live in `part.parcels`, which
 * shipping fills and deleting empties; other code works out the part's stage from that list.
 */
import type { DeliveryRequest, Logistics, ShipmentForm } from '@/records/shopOrders'
import { isByChannel, lackOf, MOST_PICTURES, SHIPS } from '../../../src/pages_C/components/delivery/shipments'
import { area } from '../../core/area'
import { refuse, told } from '../../core/envelope'
import { needs, rowsOf, textsOf } from '../../core/forms'
import { takeOut } from '../../core/lists'
import { needsFolder } from '../../files/store'
import { ship, shipmentRecords } from '../../world/parcels'
import type { Person } from '../../world/people'
import { deliveries, shownDelivery, sellsFor, type Part } from '../../world/shop-orders'
import { partRecord } from '../../world/shop-records'

/**
 * Both conditions are needed: the right alone does not reach another merchant's parts, and selling
 * for the merchant alone does not allow shipping.
 */
function checkShipper(user: Person, { merchant }: Part) {
  if (!sellsFor(user, merchant) || !user.permissions.includes(SHIPS)) refuse('您没有发货权限')
}

export default area(({ get, post }) => {
  get('/shop/mobile/shopOrderLogistics/queryLogisticsAndOrder/:number', ({ user, params }) => {
    const delivery = shownDelivery(user, params.number)
    // Not having shipped yet is a normal answer with a message and no data, not a refusal.
    if (!delivery.part.parcels.length) return told('商家还未发货', null)
    return {
      shopOrderLogistics: shipmentRecords(delivery),
      shopOrderInfoMerch: partRecord(delivery),
    } satisfies Logistics
  })

  get('/shop/mobile/shopOrderLogistics/detailOrderMerch/:number', ({ user, params }) =>
    shipmentRecords(shownDelivery(user, params.number)),
  )

  post<DeliveryRequest>('/shop/mobile/shopOrderLogistics/orderDeliverGoods', ({ user, body }) => {
    const { order, part } = shownDelivery(user, body.orderNoMerch)
    checkShipper(user, part)
    needs(body, { orgCode: user.orgCode, receivePhone: order.item.receiver.receivePhone })
    // Refund states '1' and '3' block shipping, each with its own message; any other state lets it
    // go on.
    if (part.refund?.status === '1') refuse('该订单已退款，不能发货')
    if (part.refund?.status === '3') refuse('该订单退款中，不能发货')

    const forms = rowsOf(body.expressList).map((row): Required<ShipmentForm> =>
      textsOf(row, ['expressType', 'expressCompany', 'expressNo', 'remark', 'enclosure']),
    )
    if (!forms.length) refuse('请添加物流')
    // Starts with the numbers already on the part and grows with the request, so SF1 is refused
    // both when shipped earlier and when sent twice now.
    const numbers = new Set(part.parcels.map(({ expressNo }) => expressNo))
    for (const form of forms) {
      const lack = lackOf(form)
      if (lack) refuse(lack)
      // An empty text splits into one piece, so a form without pictures passes this limit.
      if (form.enclosure.split(',').length > MOST_PICTURES) refuse(`附件最多${MOST_PICTURES}张`)
      needsFolder('personsource', form.enclosure)
      // Forms by channel may go without a number, so they are not compared.
      if (!isByChannel(form) && numbers.has(form.expressNo)) refuse('物流编号重复')
      numbers.add(form.expressNo)
    }
    // A second loop, so that nothing is shipped until all forms have passed; within the first, a
    // fault in the second form would leave the first one shipped.
    for (const form of forms) ship(part, form)
    return told('发货成功', true)
  })

  get('/shop/mobile/shopOrderLogistics/delete/:id', ({ user, params }) => {
    // The id names a parcel and not its part, so all deliveries are searched and the part is kept
    // alongside for the check of rights.
    const { part, parcel } =
      deliveries()
        .flatMap(({ part }) => part.parcels.map((parcel) => ({ part, parcel })))
        .find(({ parcel }) => parcel.id === params.id) ?? refuse('物流记录不存在')
    checkShipper(user, part)
    // A received parcel is settled and has to stay on the part.
    if (parcel.receivedAt) refuse('已签收的物流不能删除')
    takeOut(part.parcels, parcel)
    return told('删除成功', true)
  })
})
