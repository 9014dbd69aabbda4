/*
 * Serves the activities, from the list through the sign-up to payment and cancellation. A sign-up
 * is admitted, its form checked, its order placed if there is a price, and then it joins the
 * shared list; later calls find it, or its order, together with its owner. Activities, orders and
 * sign-ups live in the server's memory, and helpers such as activityOf refuse by throwing, so the
 * handlers go on without checking for a miss.
 */
import type { ActivityDetail, ActivityOrderForm, ActivitySignupQuery } from '@/records/activities'
import type { ActivityQuery } from '@/records/events'
import type { PaymentRequest } from '@/records/orders'
import { businesses } from '../../../src/common/lib/businesses'
import { pick } from '../../../src/common/lib/pick'
import { area } from '../../core/area'
import { paged, refuse, told } from '../../core/envelope'
import { fits } from '../../core/filters'
import { latestFirst } from '../../core/lists'
import { filled, needs, present } from '../../core/forms'
import { activities } from '../../world/activities'
import { inCity, select, timeText } from '../../world/calendar'
import { coupons } from '../../world/coupons'
import { endOrder, orderRecord, requestPayment } from '../../world/orders'
import type { Person } from '../../world/people'
import { orgCode } from '../../world/sample-people'
import { filledForm } from './answers'
import { addSamples, contextOf } from './data'
import { forms } from './forms'
import {
  activityRecord,
  admit,
  book,
  cancelSignup,
  clashOf,
  draftSignup,
  saleOf,
  signupRecord,
  signups,
} from './signups'

// Runs as the module loads, so the samples are there before the first request.
addSamples()

/**
 * Finds an activity of any status, also one that the list leaves out.
 */
const activityOf = (activityNo?: string) =>
  activities.find((each) => each.activityNo === activityNo) ?? refuse('活动不存在')

/**
 * Another buyer's order gets the same refusal as one that does not exist, so the answer does not
 * give away which ids are in use. The buyer is compared as an object, not by number.
 */
const ownOrder = (user: Person, orderId?: string) =>
  book.all.find((order) => order.orderId === orderId && order.buyer === user) ?? refuse('订单不存在')

/**
 * Keeps the same rule for sign-ups.
 */
const ownSignup = (user: Person, signNo?: string) =>
  signups.find((signup) => signup.signNo === signNo && signup.person === user) ?? refuse('报名记录不存在')

export default area(({ get, post }) => {
  post<ActivityQuery>('/activity/mobile/activReserveInfo/getReserveInfoListPageData', ({ body }) => {
    // The home tab names its city in one field, the activities' own page in another.
    const city = body.cityCode === undefined ? { currentCityCode: present } : { appletCityCode: present }
    needs(body, { orgCode, merchNo: present, ...city })
    const listed = activities.filter(({ status }) => status === 1)
    // `||` lets an empty cityCode fall back to the current city too, which `??` would not.
    const found = select(listed, inCity({ ...body, cityCode: body.cityCode || body.currentCityCode }))
    const rows = found.map(({ activityNo }) => activityRecord(activityOf(activityNo)))
    // The times are compared as text, which needs both in the same year-first, fixed-width form.
    // The sort below is stable: what is open comes before what is over, and within each part the
    // order of `select` remains.
    const isOver = ({ buyEndTime }: { buyEndTime: string }) => Number(buyEndTime < timeText())
    // Bookings are under way and still open, so they stand before what has closed.
    return paged(
      rows.sort((one, other) => isOver(one) - isOver(other)),
      body,
    )
  })

  // Does not read `user`, so visitors can open it as well. A free activity has an empty
  // businessCode, one without a merchant an empty contactPhone.
  get('/activity/mobile/activReserveInfo/detail/:activityNo', ({ params }): ActivityDetail => {
    const activity = activityOf(params.activityNo)
    return {
      ...activityRecord(activity),
      context: contextOf(activity),
      contactPhone: activity.merchNo ? '400-000-0303' : '',
      presetNum: activity.stock,
      businessCode: activity.price ? 'activity_koru_001' : '',
      activReserveCompConfigList: forms[activity.form],
    }
  })

  post<Pick<ActivityOrderForm, 'activityNo' | 'orgCode'>>(
    '/activity/mobile/activReserveSignupInfo/checkSignup',
    ({ user, body }) => {
      const activity = activityOf(body.activityNo)
      needs(body, { orgCode })
      // Throws if the person cannot sign up, so a clash is looked for just when nothing else
      // stands in the way.
      admit(user, activity)
      const clash = clashOf(user, activity)
      // A clash is a question rather than a bar: 703 lets the app ask, and `create` does not look
      // for clashes, so whoever goes on gets through.
      return clash ? refuse(`该活动与您已报名的“${clash.activityName}”时间冲突，是否继续报名？`, 703) : true
    },
  )

  post<ActivityOrderForm>('/activity/mobile/activOrderInfo/create', ({ user, body }) => {
    const activity = activityOf(body.activityNo)
    // Asked again, since the last place may have gone after checkSignup. It stands before the
    // form, so a closed activity is reported as closed and not as badly filled in.
    admit(user, activity)
    // The discount that the app names must be that of the coupon in the server's own list; without
    // a known coupon the expected value is undefined.
    needs(body, {
      ...pick(activity, 'orgCode', 'merchNo'),
      couponDistriNo: present,
      recommendUserId: present,
      disPrice: coupons.find(({ couponDistriNo }) => couponDistriNo === body.couponDistriNo)?.discountAmt,
    })
    // Refuses bad answers while nothing has been stored yet.
    const signup = draftSignup(activity, user, filledForm(forms[activity.form], body.signupAllFormInfo))
    if (activity.price) {
      const { activityType: subBussType, activityNo: goodsId } = activity
      const coupon = { couponDistriNo: body.couponDistriNo, bussType: businesses.activity, subBussType, goodsId }
      // Placed before the sign-up joins the list: if the order fails, no sign-up is left behind.
      signup.order = book.place({ ...saleOf(signup, user), coupon })
    }
    signups.push(signup)
    const { order } = signup
    // A free activity has no order, and a coupon that covers the price leaves none unpaid; both
    // get null, which tells the app that there is nothing to pay.
    return order?.state === 'unpaid' ? told('下单成功', { orderId: order.orderId }) : told('报名成功', null)
  })

  get('/activity/mobile/activOrderInfo/detail/:orderId', ({ user, params }) =>
    orderRecord(ownOrder(user, params.orderId)),
  )

  post<PaymentRequest>('/activity/mobile/activOrderInfo/payment', ({ user, body }) => {
    needs(body, { orderId: filled })
    return requestPayment(ownOrder(user, body.orderId), body)
  })

  get('/activity/mobile/activOrderInfo/cancelOrder/:orderId', ({ user, params }) => {
    const order = ownOrder(user, params.orderId)
    // Cancelling twice is no error: if endOrder has nothing to end but the order has ended
    // already, the answer is still true. Any other state counts as paid and gives false with a
    // message.
    return endOrder(order) || order.state === 'ended' || told('订单已支付，无法取消', false)
  })

  get('/activity/mobile/activOrderInfo/cancelSignUp/:signNo', ({ user, params }) => {
    // Throws when it cannot cancel, for example after the deadline, so true is sent just for a
    // cancellation that was accepted.
    cancelSignup(ownSignup(user, params.signNo))
    return true
  })

  post<ActivitySignupQuery>('/activity/mobile/activReserveSignupInfo/list', ({ user, body }) => {
    needs(body, { orgCode, merchNo: present })
    const own = signups.filter(({ person, activity }) => person === user && fits(body.merchNo, activity.merchNo))
    // `filter` has made a new array, so reversing it leaves the shared list alone. The stable sort
    // then keeps the one added last in front where two times are equal.
    const newestFirst = own.reverse().sort(latestFirst('createdTime'))
    return paged(newestFirst.map(signupRecord), body)
  })

  get('/activity/mobile/activReserveSignupInfo/detail/:signNo', ({ user, params }) =>
    signupRecord(ownSignup(user, params.signNo)),
  )
})
