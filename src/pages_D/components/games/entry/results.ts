import { $throTtle } from '@/common/lib/throttle'
import { navigateTo, redirectTo, switchTab } from '@/platform/pages'

export const ORDER_LIST = '/pages_A/vivew/order/orderList'

export const gotoHome = $throTtle(() => switchTab('/pages/index/index'))

/** In place of the result of a payment: 0 the user's sign-ups, 1 their teams. */
export const gotoOrder = $throTtle((activeIndex: 0 | 1) => redirectTo(ORDER_LIST, { activeIndex }))

/** Over the result of a join. */
export const gotoTeams = () => navigateTo(ORDER_LIST, { activeIndex: 1 })
