import { $H, common, type RequestOptions } from '@/common/lib/request'
import { readStored } from '@/platform/phone/storage'
import type { DeliveryAddress } from '@/records/addresses'

export async function myAddresses(options?: RequestOptions): Promise<DeliveryAddress[]> {
  const owner = { orgCode: common.orgCode, registerUserId: readStored('userData')?.registerUserId }
  const book = await $H.load<DeliveryAddress[] | ''>('post', '/shop/mobile/shopUserAddress/myAddress', owner, options)
  return book || []
}
