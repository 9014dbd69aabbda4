/*
 * Drives `useCoupon` through look-ups whose answers the tests give by hand, so that late, missing
 * and failed ones come in a chosen order. `openSheet` starts the composable on a reactive choice
 * and user and collects the resolvers of each request; a test then settles them by their index and
 * reads what the coupon shows.
 */
import { expect, test, vi } from 'vitest'
import { effectScope, nextTick, reactive } from 'vue'
import { RequestFailed } from '@/common/lib/request'
import type { CouponQuery } from '@/records/orders'
import { useCoupon } from './coupon'

const fakes = vi.hoisted(() => ({ post: vi.fn(), toast: vi.fn(), useStore: vi.fn(), onShow: vi.fn() }))
vi.mock('@/common/lib/request', () => ({
  $H: { post: fakes.post },
  // Whatever resolves counts as accepted here, so a look-up fails in these tests only by
  // rejecting.
  isOk: () => true,
  RequestFailed: class extends Error {},
}))
vi.mock('@/platform/pages', () => ({ onShow: fakes.onShow }))
vi.mock('@/platform/ui', () => ({ toast: fakes.toast }))
vi.mock('@/store', () => ({ useStore: fakes.useStore }))

const worth = (discountAmt: number | string) => [{ couponDistriNo: `C${discountAmt}`, discountAmt }]

/**
 * For a signed-in user with a price above 0 the first request leaves at once, so its answer has
 * index 0.
 */
function openSheet({ consumeAmt = 100.1, signedIn = true } = {}) {
  const answers: { resolve: (coupons: unknown) => void; reject: (error: Error) => void }[] = []
  fakes.post.mockImplementation(() => new Promise((resolve, reject) => answers.push({ resolve, reject })))
  const userInfo = reactive({ user: signedIn ? { registerUserId: 'R1' } : undefined })
  fakes.useStore.mockReturnValue({ userInfo })
  const choice = reactive<CouponQuery>({ bussType: '1', goodsId: 'G1', consumeAmt, userId: 'P1' })
  const coupon = effectScope().run(() => useCoupon(() => ({ ...choice })))!
  const answer = async (at: number, coupons: unknown) => {
    answers[at]!.resolve({ data: coupons })
    await coupon.settled()
  }
  return { coupon, choice, userInfo, answers, answer }
}

// The worth may be a string: '20.20' takes off 20.2 and leaves 79.9. A worth of 150 is cut to the
// price, so nothing is left to pay.
test.each([
  [worth('20.20'), { couponDistriNo: 'C20.20', discount: 20.2, payable: 79.9 }],
  [worth(150), { couponDistriNo: 'C150', discount: 100.1, payable: 0 }],
  [null, { couponDistriNo: '', discount: 0, payable: 100.1 }],
])('%j on a price of 100.1', async (coupons, expected) => {
  const { coupon, answer } = openSheet()
  await answer(0, coupons)
  expect(coupon).toMatchObject(expected)
})

test("one player's coupon never stands for another, also when the old answer is late", async () => {
  const { coupon, choice, answers, answer } = openSheet()
  await answer(0, worth(10))
  for (const userId of ['P2', 'P3']) {
    choice.userId = userId
    await nextTick()
    expect(coupon.couponDistriNo).toBe('')
  }
  // P2's request is index 1 and P3's is 2. The fake ignores the abort signal, so P2's answer does
  // arrive and has to be dropped by `useCoupon` itself.
  answers[1]!.resolve({ data: worth(20) })
  await answer(2, null)
  expect(coupon).toMatchObject({ couponDistriNo: '', payable: 100.1 })
})

test('nothing is asked for a free level or a visitor, until the login', async () => {
  expect(openSheet({ consumeAmt: 0 }).answers).toEqual([])
  const { coupon, userInfo, answers, answer } = openSheet({ signedIn: false })
  expect(answers).toEqual([])
  userInfo.user = { registerUserId: 'R1' }
  await nextTick()
  await answer(0, worth(10))
  expect(coupon.discount).toBe(10)
})

test('a coupon that an order has used is gone when the page comes back', async () => {
  const { coupon, answer } = openSheet()
  await answer(0, worth(10))
  // Runs the callback that `useCoupon` gave to `onShow`. The first look-up has ended by now, so
  // this one sends request 1.
  fakes.onShow.mock.lastCall![0]()
  await answer(1, [])
  expect(coupon.couponDistriNo).toBe('')
})

test('nothing is sold while no answer tells the price, but a service that fails stops no sale', async () => {
  const { coupon, answers, answer } = openSheet()
  const fail = async (at: number, reason: 'unanswered' | 'broken') => {
    answers[at]!.reject(Object.assign(new RequestFailed(), { reason }))
    // A timer runs after the pending promise callbacks, so the failure is noted before the test
    // goes on.
    await new Promise((resolve) => setTimeout(resolve))
  }
  await fail(0, 'unanswered')
  // `settled()` finds the failure and sends request 1 itself. The expectation is attached before
  // that one fails, or its rejection would go unhandled.
  const bought = expect(coupon.settled()).rejects.toThrow(RequestFailed)
  await fail(1, 'unanswered')
  await bought
  const settled = coupon.settled()
  await answer(2, worth(10))
  await settled
  expect(coupon.couponDistriNo).toBe('C10')

  // It says nothing by itself, but whoever has tapped meanwhile is told.
  coupon.renew()
  fakes.toast.mockClear()
  const tapped = expect(coupon.settled()).rejects.toThrow(RequestFailed)
  await fail(3, 'unanswered')
  await tapped
  expect(fakes.toast).toHaveBeenCalledOnce()

  coupon.renew()
  await fail(4, 'broken')
  const sold = coupon.settled()
  await fail(5, 'broken')
  await sold
})
