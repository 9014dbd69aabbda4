import { readStored } from '@/platform/phone/storage'
import { SHIPS } from './shipments'

/** The pages below the shipping form, which show what it changes. */
export interface ShippingHost {
  queryShopOrderMerchList: () => unknown
  initOrder1: () => unknown
}

/** By the rights of the office entry that was opened last. */
export const mayShip = () => readStored('permissionsList')?.includes(SHIPS) ?? false
