import { businesses } from '@/common/lib/businesses'
import { usePayment } from '@/components/orders/payment'
import { navigateTo } from '@/platform/pages'
import type { ShopOrder } from '@/records/shopOrders'

interface ShopPayment {
  order?: () => ShopOrder | undefined
  create?: () => Promise<ShopOrder | undefined>
  readAgain?: () => unknown
  /** The address that was picked on the page, or an empty text. */
  receiveId: () => string
}

/** Pays a shop order, new or made earlier, and opens the result over the page. */
export const useShopPayment = ({ receiveId, ...step }: ShopPayment) =>
  usePayment<ShopOrder>({
    ...step,
    path: '/shop/mobile/shopOrderInfo/payment',
    mask: '支付中...',
    keys: ({ orderNo }) => ({ orderNo, receiveId: receiveId() }),
    done: ({ orgCode }, paid) =>
      navigateTo('/pages_A/vivew/order/payResult', {
        payStatus: paid ? '1' : '2',
        orderType: 'shop',
        orgCode,
        commType: businesses.shop,
      }),
  })
