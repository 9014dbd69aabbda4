/*
 * Opens the tracking page and the shipping form for a merchant part.
 */
import { navigateTo } from '@/platform/pages'
import type { MerchantPart } from '@/records/shopOrders'

/**
 * The same number travels as `orderNoMerch` for the merchant but as `orderNo` for the buyer.
 */
export const openLogistics = ({ orderNoMerch }: MerchantPart, viewer: 'buyer' | 'merch') =>
  navigateTo(
    '/pages_C/vivew/shopping/shoppingOrder/myLogistics',
    viewer === 'merch' ? { type: 'merch', orderNoMerch } : { orderNo: orderNoMerch },
  )

export const openShipping = (orderNoMerch?: string, type?: 'add') =>
  navigateTo('/pages_C/vivew/deliveryManagement/deliveryForm', { type, orderNoMerch })
