import { navigateTo } from '@/platform/pages'
import { readStored } from '@/platform/phone/storage'
import type { GoodsToBuy } from '@/records/goods'

declare module '@/platform/pages/types' {
  interface PageEvents {
    goodsPlace: GoodsToBuy[]
  }
}

/** Opens the checkout with these lines, from a goods page ("shop") or from the cart. */
export async function openCheckout(type: 'shop' | 'cart', lines: GoodsToBuy[]): Promise<void> {
  const query = { type, recommendUserId: readStored('recommendUserId') ?? '' }
  const checkout = await navigateTo('/pages_C/vivew/shopping/shoppingPay/shoppingPay', query)
  checkout.emit('goodsPlace', lines)
}
