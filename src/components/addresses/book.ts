import { $H, common, type RequestOptions } from '@/common/lib/request'
import { navigateTo } from '@/platform/pages'
import { readStored } from '@/platform/phone/storage'
import type { DeliveryAddress } from '@/records/addresses'

declare module '@/platform/pages/types' {
  interface PageEvents {
    setAddress: DeliveryAddress
  }
}

/** Opens the address book for a choice. `take` runs before the opener is shown again, or not at all. */
export async function chooseAddress(take: (address: DeliveryAddress) => void): Promise<void> {
  const book = await navigateTo('/pages_A/vivew/address/addressList', { type: 'select' })
  book.on('setAddress', take)
}

export async function myAddresses(options?: RequestOptions): Promise<DeliveryAddress[]> {
  const owner = { orgCode: common.orgCode, registerUserId: readStored('userData')?.registerUserId }
  const book = await $H.load<DeliveryAddress[] | ''>('post', '/shop/mobile/shopUserAddress/myAddress', owner, options)
  return book || []
}
