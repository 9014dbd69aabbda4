/*
 * Runs `usePayment` from making the order to the closing toast, with the payment request (`load`)
 * and WeChat (`pay`) faked. `openPage` builds one page with its own spies and a `closed` flag, and
 * each test scripts the replies, then checks what `done` and the toast were told. Notes of paid
 * orders outlast a test, so the order's number has to change between tests.
 */
import { beforeEach, expect, test, vi } from 'vitest'
import { usePayment } from './payment'

const { load, pay, toast, usePage } = vi.hoisted(() => ({
  load: vi.fn(),
  pay: vi.fn(),
  toast: vi.fn(),
  usePage: vi.fn(),
}))
vi.mock('@/common/lib/request', () => ({ $H: { load }, common: { APPID: 'wx1' } }))
vi.mock('@/platform/pages', () => ({ usePage, undisturbed: (work: () => unknown) => work() }))
vi.mock('@/platform/phone/storage', () => ({
  // This user's R1 is what the payment request is later expected to carry as `openid`.
  readStored: (key: string) => (key === 'userData' ? { registerUserId: 'R1' } : undefined),
  store: vi.fn(),
  onStoredElsewhere: vi.fn(),
}))
vi.mock('@/platform/ui', () => ({ toast, withLoading: (work: () => unknown) => work() }))
vi.mock('@/platform/wechat', () => ({ pay }))

let order = { orderId: 'O1', orgCode: '10000001', canpayAmt: 80 }
const PAY_NOW = { status: 0, payInfo: '{}' }
const FAILED = '支付失败，请稍后重试!'

/**
 * The options are spread last, so a test can replace or add to the defaults. `close()` sets the
 * flag on the very object that `usePage` returned.
 */
function openPage(options: Partial<Parameters<typeof usePayment<typeof order>>[0]> = {}) {
  const create = vi.fn(async () => order)
  const done = vi.fn()
  const page = { closed: false }
  usePage.mockReturnValue(page)
  const step = usePayment({ create, done, keys: ({ orderId }) => ({ orderId }), ...options })
  return { ...step, create, done, close: () => void (page.closed = true) }
}

beforeEach(() => {
  vi.resetAllMocks()
  // `justPaid.ts` keeps its notes in a module variable that resetting the mocks doesn't clear. A
  // longer number each time, O11 and then O111, keeps one test's payment from blocking the next.
  order = { ...order, orderId: `${order.orderId}1` }
})

// A row without `wechat` must never reach WeChat, and one without `result` must never call `done`.
// In the third row WeChat reports a cancel, but the next request answers status 1, so the order
// counts as paid.
test.each([
  { reply: PAY_NOW, wechat: 'paid', result: true, says: '支付成功' },
  { reply: PAY_NOW, wechat: 'cancelled', result: false, says: FAILED },
  { reply: PAY_NOW, wechat: 'cancelled', after: { status: 1 }, result: true, says: '支付成功' },
  { reply: PAY_NOW, wechat: 'failed', result: false, says: FAILED },
  { reply: { status: '1' }, result: true, says: '支付成功' },
  { reply: { status: '2', msg: '订单已失效' }, says: '订单已失效' },
  { reply: { status: '9' }, says: FAILED },
  { reply: null, says: FAILED },
  { reply: null, emptyIsPaid: true, result: true, says: '支付成功' },
])('$reply with WeChat $wechat, then $after, ends in $result', async (row) => {
  const { reply, wechat, after = reply, emptyIsPaid, result, says } = row
  load.mockResolvedValueOnce(reply).mockResolvedValue(after)
  pay.mockResolvedValue(wechat)
  const { payorderFun, done, paying } = openPage({ emptyIsPaid })
  await payorderFun()
  expect(pay).toHaveBeenCalledTimes(wechat ? 1 : 0)
  expect(done.mock.calls).toEqual(result === undefined ? [] : [[order, result]])
  expect(toast.mock.calls).toEqual([[says]])
  expect(paying.value).toBe(false)
})

// The first tap makes no order, the second makes one and loses the payment request, the third is
// cancelled in WeChat. The last two come together and give a single result. So `create` runs
// twice: once refused, once for the order that is kept.
test('an order is created once, whatever fails after it', async () => {
  const { payorderFun, create, done } = openPage()
  create.mockRejectedValueOnce(new Error('refused'))
  load.mockRejectedValueOnce(new Error('no network')).mockResolvedValue(PAY_NOW)
  pay.mockResolvedValueOnce('cancelled').mockResolvedValue('paid')
  await expect(payorderFun()).rejects.toThrow('refused')
  await expect(payorderFun()).rejects.toThrow('no network')
  await payorderFun()
  await Promise.all([payorderFun(), payorderFun()])
  expect(create).toHaveBeenCalledTimes(2)
  expect(done.mock.calls.map(([, succeeded]) => succeeded)).toEqual([false, true])
})

// `order` is a getter that is read at each tap: the first run sees 80, the second must send 92.
test('a loaded order is paid as it is now, and none is made', async () => {
  load.mockResolvedValue({ status: '2' })
  let loaded = order
  const { payorderFun, create } = openPage({ order: () => loaded, path: '/shop/payment' })
  await payorderFun()
  loaded = { ...order, canpayAmt: 92 }
  await payorderFun()
  expect(create).not.toHaveBeenCalled()
  expect(load).toHaveBeenLastCalledWith('post', '/shop/payment', {
    appid: 'wx1',
    lastPayBank: 'WECHAT',
    orgCode: '10000001',
    openid: 'R1',
    orderId: order.orderId,
    payAmt: 92,
    scene: '05',
  })
})

test('an order that was just paid is not paid again, unless the server hears nothing of it for long', async () => {
  load.mockResolvedValue(PAY_NOW)
  pay.mockResolvedValue('paid')
  // Both pages are open before the first one pays, so the second must learn of the payment at its
  // tap, not when it opens.
  for (const page of [openPage(), openPage()]) await page.payorderFun()
  expect(pay).toHaveBeenCalledOnce()
  expect(toast.mock.calls).toEqual([['支付成功'], ['支付确认中']])
  // 31 minutes is just past the 30 for which a note holds. Only `Date` is faked, so timers keep
  // running.
  vi.useFakeTimers({ toFake: ['Date'], now: Date.now() + 31 * 60_000 })
  await openPage().payorderFun()
  expect(pay).toHaveBeenCalledTimes(2)
  vi.useRealTimers()
})

test('with nothing to pay the result opens without a request or a word', async () => {
  const { payorderFun, done } = openPage({ withoutPayment: () => 'free' })
  await payorderFun()
  expect(done).toHaveBeenCalledWith(order, true)
  expect([...load.mock.calls, ...toast.mock.calls]).toEqual([])
})

const PLACED = '订单已提交，可在“我的”中查看'

// `leaves` names the step during which the page closes. From then on `done` stays silent and the
// toast alone tells the outcome, even for a free order, which says nothing while its page is open.
test.each([
  { leaves: 'create', says: PLACED },
  { leaves: 'create', free: 'free', says: '报名成功' },
  { leaves: 'payment', says: PLACED },
  { leaves: 'payment', reply: { status: '1' }, says: '支付成功' },
  { leaves: 'payment', reply: new Error('no network'), says: PLACED },
  { leaves: 'WeChat', says: '支付成功' },
  { leaves: 'WeChat', wechat: 'cancelled', says: FAILED },
] as const)('whoever leaves during $leaves reads $says', async (row) => {
  const { leaves, free, reply = PAY_NOW, wechat = 'paid', says } = row
  const { payorderFun, create, done, close } = openPage({ withoutPayment: () => free })
  const leave = (step: string) => leaves === step && close()
  // The page closes inside the faked step, before that step answers.
  create.mockImplementation(async () => (leave('create'), order))
  load.mockImplementation(async () => {
    leave('payment')
    if (reply instanceof Error) throw reply
    return reply
  })
  pay.mockImplementation(async () => (leave('WeChat'), wechat))
  await payorderFun()
  expect(toast.mock.calls).toEqual([[says]])
  expect(done).not.toHaveBeenCalled()
  // Leaving during `create` sends no payment request, and leaving during the payment request keeps
  // WeChat from opening.
  expect([load, pay].map(({ mock }) => mock.calls.length > 0)).toEqual([leaves !== 'create', leaves === 'WeChat'])
})
