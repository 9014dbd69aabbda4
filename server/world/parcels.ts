/*
 * Keeps the parcels of an order part from dispatch to arrival and tells their tracking story.
 * `ship` adds a parcel with an empty `receivedAt`, `deliver` fills it in, and the steps between
 * are worked out from those two times whenever records are read, so tracking advances without
 * being stored.
 */
import type { Shipment, ShipmentForm, TrackingStep } from '@/records/shopOrders'
import { pick } from '../../src/common/lib/pick'
import { MINUTE } from '../../src/common/lib/time'
import { isByChannel } from '../../src/pages_C/components/delivery/shipments'
import { refuse } from '../core/envelope'
import { later, timeText } from './calendar'
import type { Delivery, Parcel, Part } from './shop-orders'

let lastId = 7000

/**
 * The form is spread first, so its fields cannot replace the id or the times set here.
 */
export function ship({ parcels }: Part, form: ShipmentForm, sentAt = timeText()) {
  parcels.push({ ...form, id: String(++lastId), sentAt, receivedAt: '' })
}

/**
 * False for a part without parcels, so `deliver` refuses that too.
 */
export const isOnItsWay = ({ parcels }: Part) => parcels.some(({ receivedAt }) => !receivedAt)

/** Stands in for the courier: all that is on its way arrives. */
export function deliver(part: Part, at = timeText()) {
  if (!isOnItsWay(part)) refuse('该订单没有在途的包裹')
  // Parcels that arrived earlier keep their own time.
  for (const parcel of part.parcels) parcel.receivedAt ||= at
}

/** What has happened to a parcel until now, the newest first, each with the tracking state that it leads to. */
function stepsOf({ order, part }: Delivery, parcel: Parcel): (TrackingStep & { status: string })[] {
  const { sentAt, receivedAt, remark, enclosure } = parcel
  const from = part.merchant.sendCityName
  // An address without a space has no second word, so the province also serves as the destination.
  const [province, to = province] = order.item.receiver.receiveAddress.split(' ')
  const road: [hours: number, status: string, context: string][] = [
    [2, '1', `【${from}】快递员已上门揽收`],
    [9, '0', `快件已从【${from}转运中心】发出`],
    [26, '0', `快件已到达【${to}分拨中心】`],
    [40, '5', `【${to}】快递员正在派件，请保持电话畅通`],
  ]
  // Steps not yet reached, or not before the arrival, are dropped; parcels sent by channel have no
  // road steps.
  const passed = (isByChannel(parcel) ? [] : road)
    .map(([hours, status, context]) => ({ status, context, ftime: later(sentAt, hours * 61 * MINUTE) }))
    .filter(({ ftime }) => ftime < (receivedAt || timeText()))
  const arrival = receivedAt ? [{ status: '3', ftime: receivedAt, context: '已签收，感谢您的购买' }] : []
  return [...arrival, ...passed.reverse(), { status: '0', ftime: sentAt, context: remark || '商家已发货', enclosure }]
}

export const shipmentRecords = (delivery: Delivery): Shipment[] =>
  delivery.part.parcels.map((parcel) => {
    // Newest first, so the first step's status is the parcel's current one.
    const steps = stepsOf(delivery, parcel)
    return {
      ...pick(parcel, 'id', 'expressType', 'expressCompany', 'expressNo', 'remark', 'enclosure'),
      logisticsLogo: `/files/sample/icon/${isByChannel(parcel) ? 8 : 31}.png`,
      status: steps[0]?.status,
      fullDetail: JSON.stringify(steps),
    }
  })
