import { may } from '@/common/lib/office'
import { SHIPS } from './shipments'

/** The pages below the shipping form, which show what it changes. */
export interface ShippingHost {
  queryShopOrderMerchList: () => unknown
  initOrder1: () => unknown
}

export const mayShip = () => may(SHIPS)
