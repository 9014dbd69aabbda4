import { fetchOver } from '../ui/overlay'
import { sendRequest } from '../phone/http'
import { serverAddress } from '../phone/server'

type PaymentResult = 'paid' | 'cancelled' | 'failed'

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

const ask = (note: string, answers: Partial<Record<PaymentResult, string>>) =>
  fetchOver<PaymentResult>(() => import('./StandIn.vue'), { note, answers }).then(
    (answer) => answer ?? 'cancelled',
    () => 'failed' as const,
  )

/** A refusal comes with HTTP 200 too: only the envelope's code says that the server has booked the payment. */
const notify = (path: string): Promise<PaymentResult> =>
  sendRequest<{ code?: unknown } | null>({ method: 'POST', url: serverAddress + path, timeout: 10_000 }, (response) =>
    response.json(),
  ).then(
    ({ status, body }) => (status === 200 && Number(body?.code) === 200 ? 'paid' : 'failed'),
    () => 'failed',
  )

async function collect(payInfo: string): Promise<PaymentResult> {
  const order = readOrder(payInfo)
  if (!order) return 'failed'
  const { notifyUrl } = order
  if (typeof notifyUrl !== 'string' || !notifyUrl.startsWith('/')) {
    await ask('这里没有微信支付，无法为此服务器收款。订单尚未支付，也不会产生任何费用。', { failed: '知道了' })
    return 'failed'
  }
  const answers = { paid: '支付成功', cancelled: '取消支付', failed: '支付失败' }
  const result = await ask('微信将在此处收款。请选择支付结果，不会产生任何费用。', answers)
  return result === 'paid' ? notify(notifyUrl) : result
}

let running: { payInfo: string; result: Promise<PaymentResult> } | undefined

/**
 * Pays an order with the parameters (`payInfo`) that the server gave for it. One payment at a time: asking again for
 * the same one shares its outcome, and another waits for its turn.
 */
export function pay(payInfo: string): Promise<PaymentResult> {
  if (running && running.payInfo !== payInfo) return running.result.then(() => pay(payInfo))
  running ??= { payInfo, result: collect(payInfo).finally(() => (running = undefined)) }
  return running.result
}
