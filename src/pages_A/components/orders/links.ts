/*
 * Maps orders and their lines to a route and its query, without navigating. An order is sorted
 * first by whether it is still unpaid and then by category, while a line goes by category alone.
 */
import { isCode } from '@/common/lib/codes'
import { isUnpaid } from '@/components/orders/payment'
import type { QueryInput } from '@/platform/pages'
import type { Order, OrderLine } from '@/records/orders'

type Link = [route: string, query: QueryInput]

/** A youth team whose players each pay for themselves. */
export const eachPlayerPays = ({ qxSignupInfo: entry }: Pick<Order, 'qxSignupInfo'>): boolean =>
  isCode(entry?.goodsCategory, 2) && isCode(entry?.feeModel, 2)

/** Where an order is paid, or looked at once it is. */
export function orderPage(order: Pick<Order, 'orderId' | 'category' | 'payStatus' | 'userId' | 'qxSignupInfo'>): Link {
  const { orderId, category, userId } = order
  // This has to come first: a paid order has the same page in every category, and the ones below
  // are for paying.
  if (!isUnpaid(order)) return ['/pages_A/vivew/order/orederDetitel', { orderId }]
  if (isCode(category, 2)) return ['/pages_D/vivew/competition/payConfirm', { teamSignNo: orderId }]
  if (isCode(category, 3)) return ['/pages_D/vivew/onlineCourses/courseOrderDetail/index', { orderId }]
  // Catches every category but 2, 3 and 4, so the youth pages below can rely on category 4.
  if (!isCode(category, 4)) return ['/pages_A/vivew/order/payMentok', { category, orderId }]
  // Fee model 2 opens the team's payment page and any other the usual one. The entry must also
  // have `goodsCategory` 2; without an entry the usual page is taken.
  const page = eachPlayerPays(order) ? 'teamSuccess/teampayConfirm' : 'competition/payConfirm'
  return [`/pages_D/vivew/youthGame/${page}`, { teamSignNo: orderId, userId }]
}

/** The page of what a line has bought. */
export function eventPage(category: string, { goodsId, goodsInfo }: Pick<OrderLine, 'goodsId' | 'goodsInfo'>): Link {
  if (isCode(category, 2)) return ['/pages_D/vivew/competition/eventDetails', { goodsId }]
  if (isCode(category, 3)) return ['/pages_D/vivew/onlineCourses/courseInfo/index', { courseNo: goodsId }]
  if (isCode(category, 4)) return ['/pages_D/vivew/youthGame/competition/eventDetails', { goodsId }]
  // The fallback for other categories takes its id from `goodsInfo`, not `goodsId`; both values
  // are undefined when the line has no `goodsInfo`.
  return ['/pages_A/vivew/activity/activityDetitel', { id: goodsInfo?.id, category: goodsInfo?.category }]
}
