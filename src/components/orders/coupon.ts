import { computed, reactive, shallowRef, watch } from 'vue'
import { calc } from '@/common/lib/numbers'
import { $H, isOk, RequestFailed } from '@/common/lib/request'
import { useLatest } from '@/composables/latest'
import { onShow } from '@/platform/pages'
import { toast } from '@/platform/ui'
import type { Amount, CouponQuery, UsableCoupon } from '@/records/orders'
import { useStore } from '@/store'

/** A coupon takes off no more than the price. */
export function applyCoupon(price: Amount | null | undefined, worth: Amount | null | undefined) {
  const discount = Math.min(Number(price) || 0, Number(worth) || 0)
  return { discount, payable: calc(price || 0, discount, '-') }
}

/**
 * The coupon of the person and the price that `choice` names now. It is looked up whenever they or the login change,
 * and when the page comes back, since an order may have used it. Await `settled()` before sending `couponDistriNo`.
 */
export function useCoupon(choice: () => CouponQuery | undefined) {
  const store = useStore()
  const latest = useLatest()
  const found = shallowRef<UsableCoupon>()
  const query = computed(choice)
  let lookup: Promise<void> | undefined
  /** That the last one got no answer, or only that the service fails. */
  let failure: RequestFailed | undefined

  async function ask(signal: AbortSignal, silent: boolean): Promise<void> {
    const asked = query.value
    if (!store.userInfo.user || !asked || !(Number(asked.consumeAmt) > 0) || !(asked.userId || asked.registerId)) return
    try {
      const path = '/koru/mobile/koruCouponDistriList/getCoupons'
      const reply = await $H.post<UsableCoupon[] | null>(path, asked, { signal, silent })
      if (signal.aborted) return
      if (isOk(reply)) found.value = reply.data?.[0]
      else if (!silent) toast(reply.msg)
    } catch (error) {
      if (!(error instanceof RequestFailed)) throw error
      if (!signal.aborted) failure = error
    }
  }

  function getDiscountCoupon(silent = false): void {
    const signal = latest()
    failure = undefined
    lookup = ask(signal, silent).finally(() => {
      if (!signal.aborted) lookup = undefined
    })
  }

  watch(
    () => JSON.stringify([query.value, store.userInfo.user?.registerUserId]),
    () => {
      found.value = undefined
      getDiscountCoupon()
    },
    { immediate: true },
  )
  onShow(() => lookup ?? getDiscountCoupon())

  const price = computed(() => applyCoupon(query.value?.consumeAmt, found.value?.discountAmt))

  return reactive({
    couponDistriNo: computed(() => found.value?.couponDistriNo ?? ''),
    /** What the coupon is worth, which may be more than it takes off. */
    worth: computed(() => found.value?.discountAmt ?? ''),
    discount: computed(() => price.value.discount),
    payable: computed(() => price.value.payable),
    /** Looks again, after a refusal that may mean that the coupon was used elsewhere, and leaves that to be read. */
    renew: () => getDiscountCoupon(true),
    /**
     * After a failure it is asked for once more. Without an answer nobody knows the price, and the caller's work ends; a
     * service that still fails must not stop every sale.
     */
    async settled(): Promise<void> {
      if (failure) getDiscountCoupon(true)
      while (lookup) await lookup
      if (!failure || failure.reason === 'broken') return
      // The look-up may have been a silent one.
      toast('网络异常,请重试')
      throw failure
    },
  })
}
