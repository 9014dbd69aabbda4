import { $H, common, type RequestOptions } from '@/common/lib/request'
import { navigateTo } from '@/platform/pages'
import { readStored } from '@/platform/phone/storage'
import type { DeliveryAddress } from '@/records/addresses'

/** A page that has an address chosen. It takes the choice before it is shown again, or not at all. */
export interface AddressHost {
  setAddress: (address: DeliveryAddress) => unknown
}

/** Opens the address book for a choice. */
export const chooseAddress = () => navigateTo('/pages_A/vivew/address/addressList', { type: 'select' })

export async function myAddresses(options?: RequestOptions): Promise<DeliveryAddress[]> {
  const owner = { orgCode: common.orgCode, registerUserId: readStored('userData')?.registerUserId }
  const book = await $H.load<DeliveryAddress[] | ''>('post', '/shop/mobile/shopUserAddress/myAddress', owner, options)
  return book || []
}
