import type { ActivitySignup } from '@/records/activities'
import type { Activity } from '@/records/events'
import { pick } from '../../../src/common/lib/pick'
import { MINUTE } from '../../../src/common/lib/time'
import { writeAnswers, type Field } from '../../../src/pages_D/components/dynamicForm/fields'
import { refuse } from '../../core/envelope'
import { beforeEachCall } from '../../core/upkeep'
import type { PlannedActivity } from '../../world/activities'
import { statusOf, timeText } from '../../world/calendar'
import { orderBook, orderRecord, refundOrder, type Order } from '../../world/orders'
import type { Person } from '../../world/people'

type SignupFields = 'signNo' | 'status' | 'reserveDate' | 'reserveTime' | 'signupAllFormInfo'

interface Signup extends Pick<ActivitySignup, SignupFields> {
  activity: PlannedActivity
  /** Someone who signed up at a desk has no account. */
  person?: Person
  createdTime: string
  order?: Order<Signup>
  /** Cancelled, with the money on its way back until then. */
  refundDue?: string
}

export const signups: Signup[] = []

/** A sign-up that isn't kept yet. The first booking field of its form says when it is for. */
export function draftSignup(activity: PlannedActivity, person?: Person, form: Field[] = []): Signup {
  const [reserveDate = '', reserveTime = ''] = form.find(({ kind }) => kind === 'booking')?.value.split(' ') ?? []
  return {
    activity,
    person,
    reserveDate,
    reserveTime,
    signNo: `AS${500_001 + signups.length}`,
    status: activity.price && person ? '0' : '1',
    createdTime: timeText(),
    signupAllFormInfo: form.length ? writeAnswers(form) : '',
  }
}

const holdersOf = (activity: PlannedActivity) =>
  signups.filter((each) => each.activity === activity && (each.status === '0' || each.status === '1'))

// Fields without a value are left out of an answer.
const serverOnly = { form: undefined, crowd: undefined }

export function activityRecord(activity: PlannedActivity): Activity {
  return { ...activity, ...serverOnly, salesNum: holdersOf(activity).length }
}

export const book = orderBook<Signup>({
  family: 'activity',
  window: 'activInvalidSeconds',
  describe({ state, item: { activity, signNo, signupAllFormInfo, refundDue } }) {
    const goodsInfo = { id: activity.activityNo, category: activity.activityType }
    return {
      category: activity.activityType,
      refundStatus: state === 'refunded' ? '1' : refundDue ? '3' : '0',
      goodsInfo,
      goodsAttrOrders: [{ goodsInfo: { ...activityRecord(activity), ...goodsInfo } }],
      signupInfo: { signNo, signupAllFormInfo },
    }
  },
  paid: ({ item }) => void (item.status = '1'),
  ended: ({ item }) => void (item.status = '2'),
  refunded: ({ item }) => void (item.status = '2'),
})

export const saleOf = (item: Signup, buyer: Person) => {
  const { activityName: title, merchNo, price } = item.activity
  return { buyer, item, title, merchNo, price }
}

export function signupRecord({ activity, order, ...signup }: Signup) {
  return {
    ...pick(signup, 'signNo', 'status', 'createdTime', 'reserveDate', 'reserveTime', 'signupAllFormInfo'),
    activityNo: activity.activityNo,
    activReserveInfo: activityRecord(activity),
    activOrderInfo: order && orderRecord(order),
  }
}

/** Refuses someone who can't have a place now. An order that waits for its payment holds one. */
export function admit(person: Person, activity: PlannedActivity) {
  const holders = holdersOf(activity)
  const own = holders.find((each) => each.person === person)
  if (own?.status === '0') refuse('该活动存在未完成的订单', 701)
  if (own) refuse(own.refundDue ? '报名正在取消，请稍后再试' : '您已报名该活动，请勿重复报名')
  if (activity.status === 1 && statusOf(activity) === '4') refuse('报名未开始')
  if (activity.status !== 1 || timeText() > activity.buyEndTime) refuse('报名已结束')
  if (activity.stock !== -1 && holders.length >= activity.stock) refuse('当前活动报名人数已满')
}

/** Another activity of the person's that takes place at the same time. Bookings have times of their own. */
export const clashOf = (person: Person, wanted: PlannedActivity): PlannedActivity | undefined =>
  signups.find(
    ({ activity, ...signup }) =>
      signup.person === person &&
      signup.status === '1' &&
      ![activity, wanted].some(({ form }) => form === 'booking') &&
      activity.useStartTime <= wanted.useEndTime &&
      wanted.useStartTime <= activity.useEndTime,
  )?.activity

/** What was paid comes back within a minute, as it does from the payment service. */
export function cancelSignup(signup: Signup) {
  const { status, refundDue, reserveDate, activity, order } = signup
  if (status !== '1' || refundDue) refuse('当前状态不能取消报名')
  if (timeText() > (reserveDate ? `${reserveDate} 23:59:59` : activity.buyEndTime)) refuse('已过取消报名的截止时间')
  if (order?.payAmt) signup.refundDue = timeText(Date.now() + MINUTE)
  else signup.status = '2'
}

beforeEachCall(() => {
  for (const order of book.all) {
    const { refundDue } = order.item
    if (refundDue && order.state === 'paid' && refundDue <= timeText()) refundOrder(order)
  }
})
