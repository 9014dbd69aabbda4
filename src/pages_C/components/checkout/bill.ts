import { computed, ref, shallowRef } from 'vue'
import { isCode } from '@/common/lib/codes'
import { RequestFailed, type RequestOptions } from '@/common/lib/request'
import { myAddresses } from '@/components/addresses/book'
import { usualAddress } from '@/components/addresses/rules'
import { useLatest } from '@/composables/latest'
import { toast, withLoading } from '@/platform/ui'
import type { DeliveryAddress } from '@/records/addresses'
import type { GoodsToBuy } from '@/records/goods'
import { askBill, type Bill } from './calls'

/** The goods of a checkout, their address, and the server's figures for both. */
export function useBill() {
  const handedOver = shallowRef<GoodsToBuy[]>()
  const address = shallowRef<DeliveryAddress>()
  const bill = shallowRef<Bill>()
  const refreshing = ref(false)
  /** The lines that the server is calculating just now. */
  const asked = shallowRef<GoodsToBuy[]>()
  const loading = computed(() => refreshing.value || Boolean(asked.value))
  const latest = useLatest()

  /** Quantities and coupon are shown from the bill, so only the address can be ahead of it. */
  const isCurrent = computed(() => bill.value && JSON.stringify(bill.value.address) === JSON.stringify(address.value))

  async function recalculate(lines = asked.value ?? bill.value?.lines ?? handedOver.value, options?: RequestOptions) {
    if (!lines) return
    const signal = latest()
    asked.value = lines
    try {
      const answer = await askBill({ lines, address: address.value }, { ...options, signal })
      if (signal.aborted) return
      if (answer) bill.value = answer
      else if (!options?.silent) toast('服务端失败')
    } finally {
      if (!signal.aborted) asked.value = undefined
    }
  }

  /** In the address book the user may have added, changed or deleted one without choosing it. */
  async function readAddress(signal: AbortSignal) {
    try {
      const book = await myAddresses({ signal })
      address.value = book.find(({ id }) => isCode(address.value?.id, id)) ?? usualAddress(book)
    } catch (error) {
      if (signal.aborted || !(error instanceof RequestFailed)) throw error
    }
  }

  const latestRefresh = useLatest()

  /** Brings the address up to date, and the figures up to the address. */
  async function refresh() {
    if (!handedOver.value) return
    const signal = latestRefresh()
    refreshing.value = true
    try {
      await readAddress(signal)
      if (!isCurrent.value) await withLoading(() => recalculate())
    } finally {
      if (!signal.aborted) refreshing.value = false
    }
  }

  function changeQuantity(attrId: string, attrNum: number) {
    const lines = (asked.value ?? bill.value?.lines)?.map((line) =>
      isCode(line.shopGoodsAttrInfo.attrId, attrId) ? { ...line, attrNum } : line,
    )
    return withLoading(() => recalculate(lines))
  }

  /** After an order that wasn't made, whose reason stays on screen: a price may have changed, or the coupon be gone. */
  const recheck = () => recalculate(undefined, { silent: true })

  return {
    handedOver,
    address,
    bill,
    loading,
    isCurrent,
    refresh,
    changeQuantity,
    recheck,
  }
}
