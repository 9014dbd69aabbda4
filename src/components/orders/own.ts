import { isCode } from '@/common/lib/codes'
import { $H, type RequestOptions } from '@/common/lib/request'
import { rowsOf } from '@/common/lib/rows'
import type { MyTeam, MyTeamQuery, Order, OrderQuery } from '@/records/orders'
import { useStore } from '@/store'
import { hasRefund } from './states'

/** The user's valid orders of the `koruOrderInfo` family. An empty `merchNo` stands for all merchants. */
export function queryOrders(options: RequestOptions, merchNo = useStore().getMerchNo()) {
  const query: OrderQuery = { orderStatus: '2', pageNum: '1', pageSize: '300', merchNo }
  return $H.post<Order[]>('/koru/mobile/koruOrderInfo/list', query, options)
}

export const TEAMS_PER_PAGE = 10

/** The 3x3 and youth teams that the user belongs to, the newest first. */
export function queryMyTeamList(pageNum: number, options: RequestOptions, merchNo = useStore().getMerchNo()) {
  const query: MyTeamQuery = {
    pageNum,
    pageSize: TEAMS_PER_PAGE,
    teamStatus: '0,1,2',
    merchNo,
  }
  return $H.post<MyTeam[]>('/koru/mobile/ththTeamSignupInfo/queryMyTeamList', query, options)
}

export const loadOrder = ({ orderId }: { orderId?: string }, options: RequestOptions) =>
  $H.record<Order>('/koru/mobile/koruOrderInfo/detail', orderId, options)

// The rest is for `lookUp`: what a change has made whose answer was lost.

/** What was ordered. */
interface Bought {
  goodsId: string
  /** The name of the chosen level or group. */
  attrName?: string
}

/** One that is being refunded, or has been, leaves nothing of the change. */
export async function findOrder(
  since: string,
  { goodsId, attrName }: Bought,
  isIt: (order: Order) => boolean,
): Promise<Order | undefined> {
  const orders = await rowsOf(queryOrders({ silent: true }, ''))
  return orders.find(
    (order) =>
      order.addTime >= since &&
      !hasRefund(order) &&
      order.goodsAttrOrders?.some(
        (line) => isCode(line.goodsId, goodsId) && (!attrName || line.attrName === attrName),
      ) &&
      isIt(order),
  )
}

export async function findTeam(isIt: (team: MyTeam) => boolean): Promise<MyTeam | undefined> {
  for (let page = 1; ; page++) {
    const teams = await rowsOf(queryMyTeamList(page, { silent: true }, ''))
    const found = teams.find(isIt)
    if (found || teams.length < TEAMS_PER_PAGE) return found
  }
}
