import { $H, type RequestOptions } from '@/common/lib/request'
import type { Query } from '@/platform/pages'
import type { Order } from '@/records/orders'

/** The order that a page was opened for. */
export const loadOrder = ({ orderId }: Query, options: RequestOptions) =>
  $H.record<Order>('/koru/mobile/koruOrderInfo/detail', orderId, options)
