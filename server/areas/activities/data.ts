/*
 * Writes an activity's introduction as HTML and fills the shared lists of sign-ups and orders with
 * samples. Each sample is drafted by the same functions that serve real sign-ups, then given its
 * age and its fate. The samples are pushed onto lists that live in memory, so addSamples is meant
 * for one call at the start.
 */
import { MINUTE, parseTime } from '../../../src/common/lib/time'
import { initFun } from '../../../src/pages_D/components/dynamicForm/fields'
import { activities, type PlannedActivity } from '../../world/activities'
import { fromNow, timeText } from '../../world/calendar'
import { refundOrder } from '../../world/orders'
import { personFor } from '../../world/people'
import { playersOf } from '../../world/players'
import { forms } from './forms'
import { book, draftSignup, saleOf, signups } from './signups'

/** The organiser's text about an activity. */
export const contextOf = ({ activityName, thumbnail, merchName, useStartTime, price, stock }: PlannedActivity) =>
  [
    `<p><img src="${thumbnail}" width="1280" height="720" alt=""></p>`,
    `<h2>${activityName}</h2>`,
    `<p>由${merchName}举办，持证教练全程带领。不论基础如何，都欢迎来球场上出一身汗，认识新的球友。</p>`,
    '<h3>活动安排</h3>',
    `<ul><li>${parseTime(useStartTime, '{M}月{D}日 {h}:{i}')} 起签到、热身</li><li>分组练习与教练点评</li><li>趣味对抗，合影留念</li></ul>`,
    '<h3>报名须知</h3>',
    `<p>${price ? `费用${price}元，含场地、饮用水和当日保险` : '本次活动不收取费用'}。${stock > 0 ? `限${stock}人，报满即止。` : ''}请穿运动服和篮球鞋，提前十五分钟到场。</p>`,
  ].join('')

/**
 * Found by compKey, and valid together: 提高班 is among the classes for U12, and tomorrow at 10:30 is
 * among the times that the booking form offers. The tests send these answers back with one value
 * changed, so a value that the form refuses would break them.
 */
const sampleAnswers: Partial<Record<string, string>> = {
  camper: '林一诺',
  idCard: playersOf(personFor('13800000002'))[0]!.idCard,
  height: '146',
  weight: '36.5',
  ageGroup: 'U12',
  class: '提高班',
  kit: '童装-150',
  goals: '运球,投篮',
  spec_school: '北京市朝阳区实验小学',
  spec_region: '北京市 北京市 朝阳区',
  arrival: fromNow(3, '').trim(),
  portrait: '/files/sample/portrait/22.jpg',
  report: '/files/sample/certificate/3.jpg,/files/sample/certificate/4.jpg',
  clip: '/files/sample/video/1.mp4',
  spec_reserveDate: fromNow(1, '10:30-11:30'),
}

/**
 * The order exists just for an activity with a price. 'refunding' keeps it paid with a refund
 * still due, 'refunded' and 'failed' have the money back, and 'cancelled' ends it; 'cancelled' and
 * 'failed' also set the status of the sign-up.
 */
type Fate = 'held' | 'unpaid' | 'cancelled' | 'refunding' | 'refunded' | 'failed'

function sample(phone: string, activityNo: string, fate: Fate, hoursAgo: number, reserveDate?: string) {
  const person = personFor(phone)
  const activity = activities.find((each) => each.activityNo === activityNo)!
  const form = initFun(forms[activity.form], person)
  for (const field of form) {
    // An optional idCard or reserveDate stays as it is: the guardian would otherwise get the
    // child's number, and the second choice of time a day that its own list lacks. `||=` keeps
    // what initFun has filled in.
    if (field.required || !/idCard|reserveDate/.test(field.compKey)) field.value ||= sampleAnswers[field.compKey] ?? ''
  }
  const signup = draftSignup(activity, person, form)
  // The list holds this same object, so the changes below show in it.
  signups.push(signup)
  if (reserveDate) signup.reserveDate = reserveDate
  // Counts 61 minutes to the hour, so 5 gives 5 h 5 min ago and 20 gives 20 h 20 min.
  signup.createdTime = timeText(Date.now() - hoursAgo * 61 * MINUTE)
  if (activity.price) {
    // The fates with a refund start from a paid order too; the refund is put on top of it.
    const state = fate === 'unpaid' ? 'unpaid' : fate === 'cancelled' ? 'ended' : 'paid'
    // Needs createdTime to be set already, as the order takes its time from there.
    signup.order = book.sample(saleOf(signup, person), { state, at: signup.createdTime })
    if (fate === 'refunded' || fate === 'failed') refundOrder(signup.order, signup.order.lastPayTime)
  }
  if (fate === 'refunding') signup.refundDue = fromNow(1, '12:00:00')
  if (fate === 'cancelled') signup.status = '2'
  if (fate === 'failed') signup.status = '3'
}

export function addSamples() {
  sample('13800000002', 'A3002', 'held', 5)
  sample('13800000002', 'A3003', 'unpaid', 0)
  sample('13800000002', 'A3006', 'held', 20)
  sample('13800000002', 'A3001', 'held', 27)
  sample('13800000002', 'A3011', 'refunding', 31)
  sample('13800000002', 'A3008', 'cancelled', 33)
  sample('13800000002', 'A3009', 'refunded', 52)
  sample('13800000002', 'A3007', 'cancelled', 70)
  sample('13800000002', 'A3011', 'cancelled', 96)
  sample('13800000002', 'A3012', 'failed', 200)
  sample('13800000002', 'A3005', 'held', 320)
  // It begins on the day of Beijing's open day, A3001.
  sample('13800000008', 'A3014', 'held', 9)
  sample('13800000011', 'A3014', 'held', 44)
  // One can still book, but this booking's day is over.
  sample('13800000008', 'A3006', 'held', 200, fromNow(-1, '').trim())

  for (const activity of activities) {
    // Drafted without a person or a form, so no caller finds one among their own sign-ups.
    for (let count = 0; count < activity.crowd; count++) signups.push(draftSignup(activity))
  }
}
