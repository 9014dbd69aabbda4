import { businesses } from '@/common/lib/businesses'
import { isCode, type Code } from '@/common/lib/codes'
import { pick } from '@/common/lib/pick'
import { openCourse } from '@/components/courses/course'
import { openGame, openTestOrTraining } from '@/components/events/open'
import type { QueryInput } from '@/platform/pages'
import type { Business, Order, OrderCategory, OrderedPerson, OrderedSignup, OrderLine } from '@/records/orders'
import { isPaid, isUnpaid } from './states'

type Link = [route: string, query: QueryInput]
/** The server may know more categories than the app. */
type LinkedOrder = Pick<Order, 'orderId' | 'payStatus' | 'userId' | 'qxSignupInfo'> & { category: string }

/** What the payment page that several kinds share says of one, and for which business it has goods recommended. */
interface SharedPayment {
  title: string
  commType: Business | ''
}

export interface Participant extends OrderedPerson {
  name?: string
  countryName?: string
  clothingSize?: string | number
}

/** All in which the kinds of order differ. */
interface OrderKind {
  /** Where it is paid: on a page of its own, or on the shared one. */
  payment: ((order: LinkedOrder) => Link) | SharedPayment
  /** Opens the page of what a line has bought. */
  openEvent: (line: Pick<OrderLine, 'goodsId' | 'goodsInfo'>) => unknown
  /** Where a line has its event and the chosen option. */
  event: 'goodsInfo' | 'ththGoodsInfo' | 'qxGoodsInfo'
  option: 'goodsAttrInfo' | 'ththGoodsAttrInfo' | 'qxGoodsAttrInfo'
  /** What a line shows: date and place, or how many were bought at which price. */
  lineShows: 'event' | 'goods'
  /** Whose levels the event has. */
  levels: 'competition' | 'youthGame' | 'none'
  signup: (order: Order) => OrderedSignup | null | undefined
  /** Who takes part, as the order's page shows them: a team, a person, both or nobody. */
  team: (order: Order) => OrderedSignup | undefined
  person: (order: Order) => Participant | undefined
  personLabel: string
  /** What keeps the payer from asking for a refund. */
  refundHindrance: (order: Order) => string
  /** What those who decide on a refund read: the label of the event's name, and whose rows follow. */
  eventLabel: string
  refundShows: 'person' | 'team' | 'none'
}

const participant = (order: Order, signup: OrderedPerson | null | undefined): Participant => ({
  ...signup,
  name: order.realName,
  countryName: order.countryName,
  clothingSize: isPaid(order) ? order.clothingSize : '',
})

type YouthEntry = NonNullable<Order['qxSignupInfo']>

const isTeam = ({ goodsCategory }: YouthEntry): boolean => isCode(goodsCategory, 2)

/** A youth team whose players each pay for themselves. */
const eachPlayerPays = ({ qxSignupInfo: entry }: Pick<Order, 'qxSignupInfo'>): boolean =>
  Boolean(entry && isTeam(entry) && isCode(entry.feeModel, 2))

const otherPayment: SharedPayment = { title: '培训报名', commType: '' }

/** Any category that the app doesn't know. */
const otherKind: OrderKind = {
  payment: otherPayment,
  openEvent: ({ goodsInfo }) => openTestOrTraining({ id: goodsInfo?.id, category: goodsInfo?.category }),
  event: 'goodsInfo',
  option: 'goodsAttrInfo',
  lineShows: 'event',
  levels: 'none',
  signup: (order) => order.signupInfo,
  team: () => undefined,
  person: (order) => participant(order, order.signupInfo),
  personLabel: '姓名',
  refundHindrance: () => '',
  eventLabel: '',
  refundShows: 'none',
}

const kinds: Record<OrderCategory, OrderKind> = {
  0: {
    ...otherKind,
    payment: { title: '晋级测试报名', commType: businesses.test },
    eventLabel: '测试名称',
    refundShows: 'person',
  },
  1: {
    ...otherKind,
    payment: { title: '培训报名', commType: businesses.training },
    eventLabel: '培训名称',
    refundShows: 'person',
  },
  2: {
    payment: ({ orderId }) => ['/pages_D/vivew/competition/payConfirm', { teamSignNo: orderId }],
    openEvent: ({ goodsId }) => openGame(goodsId, false),
    event: 'ththGoodsInfo',
    option: 'ththGoodsAttrInfo',
    lineShows: 'event',
    levels: 'competition',
    signup: (order) => order.ththTeamSignupInfo,
    team: () => undefined,
    person: (order) => participant(order, order.ththTeamSignupInfo),
    personLabel: '姓名',
    refundHindrance: () => '',
    eventLabel: '3x3名称',
    refundShows: 'none',
  },
  3: {
    payment: ({ orderId }) => ['/pages_D/vivew/onlineCourses/courseOrderDetail/index', { orderId }],
    openEvent: ({ goodsId }) => openCourse({ courseNo: goodsId }),
    event: 'goodsInfo',
    option: 'goodsAttrInfo',
    lineShows: 'goods',
    levels: 'none',
    signup: () => undefined,
    team: () => undefined,
    person: () => undefined,
    personLabel: '',
    refundHindrance: () => '',
    eventLabel: '课程名称',
    refundShows: 'none',
  },
  4: {
    payment(order) {
      const page = eachPlayerPays(order) ? 'teamSuccess/teampayConfirm' : 'competition/payConfirm'
      return [`/pages_D/vivew/youthGame/${page}`, { teamSignNo: order.orderId, userId: order.userId }]
    },
    openEvent: ({ goodsId }) => openGame(goodsId, true),
    event: 'qxGoodsInfo',
    option: 'qxGoodsAttrInfo',
    lineShows: 'event',
    levels: 'youthGame',
    signup: (order) => order.qxSignupInfo,
    team: ({ qxSignupInfo: entry }) => (entry && isTeam(entry) ? entry : undefined),
    person(order) {
      const { qxSignupInfo: entry } = order
      if (!entry || (isTeam(entry) && !eachPlayerPays(order))) return undefined
      return { name: entry.userName, ...pick(entry, 'nameSpell', 'sex', 'countryName') }
    },
    personLabel: '球员姓名',
    refundHindrance: (order) => (eachPlayerPays(order) ? '请联系领队退款，移除球员后原路退回' : ''),
    eventLabel: '赛事名称',
    refundShows: 'team',
  },
}

const byCategory: Partial<Record<string, OrderKind>> = kinds

export const kindOf = (category: Code): OrderKind => byCategory[String(category)] ?? otherKind

/** For the shared payment page, whatever it was opened with. */
export function sharedPayment(category: Code): SharedPayment {
  const { payment } = kindOf(category)
  return typeof payment === 'function' ? otherPayment : payment
}

/** Where an order is paid, or looked at once it is. */
export function orderPage(order: LinkedOrder): Link {
  const { orderId, category } = order
  if (!isUnpaid(order)) return ['/pages_A/vivew/order/orederDetitel', { orderId }]
  const { payment } = kindOf(category)
  return typeof payment === 'function' ? payment(order) : ['/pages_A/vivew/order/payMentok', { category, orderId }]
}
