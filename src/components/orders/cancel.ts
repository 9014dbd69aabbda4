import { $H, isOk } from '@/common/lib/request'
import { confirm, toast, withLoading } from '@/platform/ui'

/** Asks the user, then has the server cancel an unpaid order through its family's `path`. True when it is cancelled. */
export async function cancelOrder(path: string, orderId: string): Promise<boolean> {
  if (!(await confirm('是否确认取消订单', { confirmText: '确认' }))) return false
  // Under the mask the order's row stays where it is, to tell its list.
  const reply = await withLoading(() => $H.get<boolean>(`${path}/${encodeURIComponent(orderId)}`))
  const cancelled = isOk(reply) && Boolean(reply.data)
  toast(cancelled ? '订单取消成功' : reply.msg)
  return cancelled
}
