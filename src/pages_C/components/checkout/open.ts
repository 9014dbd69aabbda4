import { recommender } from '@/common/lib/session'
import { navigateTo } from '@/platform/pages'
import type { DeliveryAddress } from '@/records/addresses'
import type { GoodsToBuy } from '@/records/goods'
import type { Remarks } from './calls'

declare module '@/platform/pages/types' {
  interface PageEvents {
    goodsPlace: GoodsToBuy[]
    /** From a checkout to itself, for a reload. */
    checkoutRemarks: Remarks
    checkoutAddress: DeliveryAddress
    /** The number of the order that it has made. */
    shopOrderPlaced: string
  }
}

/** Opens the checkout with these lines, from a goods page ("shop") or from the cart. */
export async function openCheckout(type: 'shop' | 'cart', lines: GoodsToBuy[]): Promise<void> {
  const query = { type, recommendUserId: recommender() }
  const checkout = await navigateTo('/pages_C/vivew/shopping/shoppingPay/shoppingPay', query)
  checkout.emit('goodsPlace', lines)
}
