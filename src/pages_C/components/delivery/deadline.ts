import { pad, readDate } from '@/common/lib/time'
import type { MerchantPart } from '@/records/shopOrders'

/** How long the merchant still has for shipping, or is late already; nothing where the part doesn't say. */
export function shippingDeadline(
  { lastPayTime, sendTimes }: Pick<MerchantPart, 'lastPayTime' | 'sendTimes'>,
  now: number,
) {
  const left = readDate(lastPayTime).getTime() + parseFloat(String(sendTimes)) * 3_600_000 - now
  if (Number.isNaN(left)) return undefined
  const minutes = Math.abs(left) / 60_000
  const late = left <= 0
  return {
    late,
    text: `${late ? '发货已超时' : '距发货还剩'} ${pad(minutes / 60)} 时 ${pad(minutes % 60)} 分`,
  }
}
