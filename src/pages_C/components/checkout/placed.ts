import { shallowRef } from 'vue'
import { isJustPaid } from '@/components/orders/justPaid'
import { onShow, redirectTo, usePage } from '@/platform/pages'
import type { ShopOrder } from '@/records/shopOrders'
import type { Bill, Remarks } from './calls'

/** An order that a checkout has made, with what was on screen for it. */
interface Placed {
  order: ShopOrder
  bill: Bill
  remarks: Remarks
  receiveId: string
}

declare module '@/platform/pages/types' {
  interface PageEvents {
    shopOrderPlaced: Placed
  }
}

export interface CheckoutHost {
  /** An unpaid order may have another address and freight now. */
  orderChanged: (orderNo: string) => void
}

/** The one order of a checkout. `show` gets it when it is made, and again after a reload. */
export function usePlaced(show: (placed: Placed) => void) {
  const { opener, opened } = usePage()
  const placed = shallowRef<Placed>()

  // The goods come again after a reload, so their order is sent the same way.
  const keep = (made: Placed) => opened.emit('shopOrderPlaced', made)
  opener.on('shopOrderPlaced', (made) => {
    placed.value = made
    show(made)
  })

  // The figures here are no longer the order's, or nothing is left to pay, so its own page takes over.
  let outdated = false
  const orderChanged: CheckoutHost['orderChanged'] = (orderNo) => {
    outdated ||= orderNo === String(placed.value?.order.orderNo)
  }
  onShow(() => {
    const orderNo = placed.value?.order.orderNo
    return (
      (outdated || isJustPaid(orderNo)) &&
      redirectTo('/pages_C/vivew/shopping/shoppingOrder/shoppingOrederDetitelTobepaid', { orderNo })
    )
  })

  return { placed, keep, orderChanged }
}
