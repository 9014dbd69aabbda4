import { isCode } from '@/common/lib/codes'
import { $H, isOk } from '@/common/lib/request'
import { confirm, toast, withLoading } from '@/platform/ui'
import type { OrderState } from '@/records/orders'

/** By the calls that an order has, each with its number at the end. */
const families = {
  signup: {
    cancel: '/koru/mobile/koruOrderInfo/cancel',
    detail: '/koru/mobile/koruOrderInfo/detail',
  },
  activity: {
    cancel: '/activity/mobile/activOrderInfo/cancelOrder',
    detail: '/activity/mobile/activOrderInfo/detail',
  },
  shop: {
    cancel: '/shop/mobile/shopOrderInfo/cancel',
    detail: '/shop/mobile/shopOrderInfo/getWaitPayOrderDetail',
  },
}

export type OrderFamily = keyof typeof families

/** Asks the user, then has the server cancel an unpaid order. True when it is cancelled. */
export async function cancelOrder(family: OrderFamily, orderId: string): Promise<boolean> {
  if (!(await confirm('是否确认取消订单', { confirmText: '确认' }))) return false
  const { cancel, detail } = families[family]
  const lookUp = async () => {
    const order = await $H.record<Pick<OrderState, 'orderStatus'>>(detail, orderId, { silent: true })
    return isCode(order?.orderStatus, 0, 1)
  }
  // Under the mask the order's row stays where it is, to tell its list.
  const reply = await withLoading(() => $H.get<boolean>(`${cancel}/${encodeURIComponent(orderId)}`, {}, { lookUp }))
  const cancelled = isOk(reply) && Boolean(reply.data)
  toast(cancelled ? '订单取消成功' : reply.msg)
  return cancelled
}
