/*
 * Turns an order into labelled rows for a refund application: one set for what was bought, one for
 * the payment. The order's category picks the kind, and the kind decides the label of the event
 * and whether a person or a team is shown.
 */
import { slashTime } from '@/common/lib/time'
import { kindOf } from '@/components/orders/kinds'
import type { Order, OrderedSignup } from '@/records/orders'
import type { RecordRow } from '../../office/record'
import { genderRow } from '../rows'

const personRows = (signup: OrderedSignup, { countryName }: Order): RecordRow[] => [
  { label: '姓名', value: signup.realName },
  { label: '姓名拼音', value: signup.nameSpell },
  genderRow(signup.sex),
  { label: '国家或地区', value: countryName },
  { label: '证件号', value: signup.idCard },
]

const teamRows = ({ teamName, teamLogo }: OrderedSignup): RecordRow[] => [
  { label: '球队/球员名称', value: teamName },
  { label: 'LOGO头像', pictures: teamLogo, optional: true },
]

/** What the order was for. Without a sign-up, as for a course, only its line can tell. */
export function signupRows(order: Order, finished: boolean): RecordRow[] {
  const kind = kindOf(order.category)
  // A kind may build the sign-up from the order itself, and may also have none.
  const signup = order.signupInfo ?? kind.signup(order)
  const name = {
    label: kind.eventLabel,
    value: signup?.goodsName || order.goodsAttrOrders?.[0]?.goodsName,
  }
  // With no sign-up there is at most the name from the first order line, and without that no row
  // at all.
  if (!signup) return name.value ? [name] : []
  // The finished page prefers `attrName` as the level, but only where `identityLevelName` is there
  // too.
  const { identityLevelName, attrName, createdTime } = signup
  return [
    name,
    { label: '级别', value: identityLevelName && ((finished && attrName) || identityLevelName), optional: true },
    { label: '报名时间', value: slashTime(createdTime), optional: true },
    ...(kind.refundShows === 'person' ? personRows(signup, order) : []),
    ...(kind.refundShows === 'team' ? teamRows(signup) : []),
  ]
}

/**
 * A discount of 0 becomes '', so that the optional row counts as empty.
 */
export const orderRows = (order: Order): RecordRow[] => [
  { label: '订单编号', value: order.orderId },
  { label: '订单金额', value: order.orderAmt },
  { label: '优惠金额', value: order.discountAmt || '', optional: true },
  { label: '支付金额', value: order.payAmt },
  { label: '支付时间', value: slashTime(order.lastPayTime), optional: true },
]
