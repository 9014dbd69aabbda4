import { isCode } from '@/common/lib/codes'
import { $H, common } from '@/common/lib/request'
import { useSubmit } from '@/composables/submit'
import { undisturbed, usePage } from '@/platform/pages'
import { readStored } from '@/platform/phone/storage'
import { toast, withLoading } from '@/platform/ui'
import { pay } from '@/platform/wechat'
import type { Amount, PaymentReply, PaymentRequest } from '@/records/orders'
import { CONFIRMING, isJustPaid, notePayment } from './justPaid'

/**
 * "free" is a success that the user isn't told of as a payment. "placed" is for whoever has left before WeChat opened: the
 * order is there, and may even have been paid elsewhere.
 */
type Outcome = 'paid' | 'failed' | 'free' | 'placed'

const usualTexts: Partial<Record<Outcome, string>> = {
  paid: '支付成功',
  failed: '支付失败，请稍后重试!',
  placed: '订单已提交，可在“我的”中查看',
}

interface PaymentStep<Order> {
  /** The order that the page has loaded, if it was opened for one. */
  order?: () => Order | undefined
  /** Makes the order on the server. Once it has given one, it isn't called again. */
  create?: () => Promise<Order | undefined>
  /** How an order ends that has nothing to pay; no answer for one that has. */
  withoutPayment?: (order: Order) => Outcome | undefined
  path?: string
  /** What names the order in the request. */
  keys: (order: Order) => Pick<PaymentRequest, 'orderId' | 'signNo' | 'orderNo' | 'receiveId'>
  /** Some families answer a payment that is complete with no data. */
  emptyIsPaid?: boolean
  texts?: Partial<Record<Outcome, string>>
  /** What the mask says meanwhile. */
  mask?: string
  /** Reads the order again after a refusal, since it may be closed by now. */
  readAgain?: () => unknown
  /** Opens the result. A refusal by the server isn't one: the page stays, for another try. */
  done: (order: Order, succeeded: boolean) => unknown
}

/** From the tap on "立即支付" to the result page. */
export function usePayment<Order extends { orgCode: string; canpayAmt: Amount }>({
  path = '/koru/mobile/koruOrderInfo/payment',
  ...step
}: PaymentStep<Order>) {
  const page = usePage()
  const texts = { ...usualTexts, ...step.texts }
  let created: Order | undefined

  /** WeChat reports a failure, too, for an order that was paid on another phone in the meantime. */
  async function isPaidElsewhere(request: PaymentRequest): Promise<boolean> {
    const asked = $H.load<PaymentReply | null>('post', path, request, { silent: true })
    const reply = await (page.closed ? asked : withLoading(() => asked, step.mask)).catch(() => null)
    return isCode(reply?.status, 1)
  }

  async function collect(order: Order): Promise<Outcome | undefined> {
    if (page.closed) return 'placed'
    const request: PaymentRequest = {
      appid: common.APPID,
      lastPayBank: 'WECHAT',
      orgCode: order.orgCode,
      openid: readStored('userData')?.registerUserId ?? '',
      payAmt: order.canpayAmt,
      scene: '05',
      ...step.keys(order),
    }
    const reply = await withLoading(() => $H.load<PaymentReply | null>('post', path, request), step.mask)
    const status = String(reply?.status)
    if (status === '1' || (!reply && step.emptyIsPaid)) return 'paid'
    if (status === '0') {
      const { orderId = request.orderNo, signNo } = request
      if (isJustPaid(orderId)) return void toast(CONFIRMING)
      if (page.closed) return 'placed'
      if ((await pay(reply?.payInfo ?? '')) !== 'paid') return (await isPaidElsewhere(request)) ? 'paid' : 'failed'
      notePayment(orderId, signNo)
      return 'paid'
    }
    toast(reply?.msg || '支付失败，请稍后重试!')
    await step.readAgain?.()
  }

  /** Whoever has left reads that the order is there, not that asking for its payment has failed. */
  function tellLeft(error: unknown): Outcome {
    if (!page.closed) throw error
    return 'placed'
  }

  async function payOrder() {
    const order = step.order?.() ?? (created ??= step.create && (await withLoading(step.create, step.mask)))
    if (!order) return
    const outcome = step.withoutPayment?.(order) ?? (await collect(order).catch(tellLeft))
    if (!outcome) return
    if (page.closed) return toast(texts[outcome] ?? '报名成功')
    await step.done(order, outcome !== 'failed')
    if (texts[outcome]) toast(texts[outcome])
  }

  const { busy, submit } = useSubmit(() => undisturbed(payOrder), step.readAgain)

  return { paying: busy, payorderFun: submit }
}
