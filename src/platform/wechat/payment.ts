import { fetchOver } from '../ui/overlay'
import { sendRequest } from '../phone/http'
import { serverAddress } from '../phone/server'

export type PaymentResult = 'paid' | 'cancelled' | 'failed'

/** What the organisation's server says of an order that WeChat is to collect. */
interface PaymentOrder {
  /** Where the server hears of the payment: WeChat's own servers call it, or whoever stands in for them. */
  notifyUrl?: string
}

function readOrder(payInfo: string): PaymentOrder | undefined {
  try {
    return JSON.parse(payInfo)
  } catch {
    return undefined
  }
}

/** Pays an order with the parameters (`payInfo`) that the server gave for it. */
export async function pay(payInfo: string): Promise<PaymentResult> {
  const order = readOrder(payInfo)
  if (!order) return 'failed'
  const note = '微信将在此处收款。请选择支付结果，不会产生任何费用。'
  const answers = { paid: '支付成功', cancelled: '取消支付', failed: '支付失败' }
  const result = await fetchOver<PaymentResult>(() => import('./StandIn.vue'), { note, answers }).then(
    (answer) => answer ?? 'cancelled',
    () => 'failed' as const,
  )
  if (result !== 'paid' || !order.notifyUrl) return result
  const notice = { method: 'POST', url: serverAddress + order.notifyUrl, timeout: 10_000 }
  return sendRequest(notice, async () => {}).then(
    ({ status }) => (status === 200 ? 'paid' : 'failed'),
    () => 'failed',
  )
}
