/*
 * Sells courses through a shared kind of order book. `orderCourse` finds the course, refuses it if
 * the buyer has paid for it or has an unpaid order, and otherwise places a sale at the catalogue's
 * price with the coupon named beside it. `book` holds the orders that these checks and the routes
 * search, starting with the samples entered at load.
 */
import type { CourseOrderForm } from '@/records/courses'
import { businesses } from '../../../src/common/lib/businesses'
import { refuse } from '../../core/envelope'
import { fromNow } from '../../world/calendar'
import { orderBook } from '../../world/orders'
import { personFor, type Person } from '../../world/people'
import { courses, type Course } from './data'

export const book = orderBook<Course>({
  family: 'signup',
  window: 'invalidSeconds',
  // The line's `originalPrice` is the course's `presentPrice`, not its own `originalPrice`: K201
  // appears with 99 and not 149.
  describe: ({ item: { courseNo, courseName, courseThumbnail, presentPrice, resourceTotal, resourceTotalTime } }) => ({
    category: '3',
    goodNum: '1',
    goodsAttrOrders: [
      {
        goodsId: courseNo,
        goodsName: courseName,
        thumbUrl: courseThumbnail,
        attrName: '',
        originalPrice: presentPrice,
        goodsNumber: 1,
        classCourse: { courseNo, resourceTotal, resourceTotalTime },
      },
    ],
  }),
})

/**
 * The comparison is strict, so a missing number is refused just like an unknown one.
 */
export const courseOf = (courseNo: unknown) =>
  courses.find((each) => each.courseNo === courseNo) ?? refuse('课程不存在')

/**
 * Buyer and course are compared as objects, not by id. An undefined person matches no order, so a
 * visitor without an account has bought nothing.
 */
const has = (person: Person | undefined, course: Course, state: 'paid' | 'unpaid') =>
  book.all.some((order) => order.buyer === person && order.item === course && order.state === state)

export const hasBought = (person: Person | undefined, course: Course) => has(person, course, 'paid')

const saleOf = (buyer: Person, item: Course) => ({
  buyer,
  item,
  title: item.courseName,
  merchNo: '',
  price: item.presentPrice,
})

export function orderCourse(buyer: Person, { courseNo, couponDistriNo }: Partial<CourseOrderForm>) {
  const course = courseOf(courseNo)
  if (hasBought(buyer, course)) refuse('您已购买该课程')
  // The code 701 sets this refusal apart from the others. An order in state 'ended' matches
  // neither check, so the course can be ordered again.
  if (has(buyer, course, 'unpaid')) refuse('该课程订单已创建', 701)
  // The coupon is checked against the course found above; the request supplies nothing but its
  // number.
  return book.place({
    ...saleOf(buyer, course),
    coupon: { couponDistriNo, bussType: businesses.course, goodsId: course.courseNo },
  })
}

const samples = [
  ['13800000002', 'K201', 'paid', 40],
  ['13800000002', 'K206', 'paid', 21],
  ['13800000002', 'K203', 'ended', 9],
  ['13800000002', 'K202', 'unpaid', 0],
  ['13800000003', 'K204', 'paid', 30],
  ['13800000011', 'K204', 'paid', 12],
] as const
// `saleOf` prices samples just as it does new orders.
for (const [phone, courseNo, state, daysAgo] of samples) {
  book.sample(saleOf(personFor(phone), courseOf(courseNo)), { state, at: fromNow(-daysAgo, '20:14:00') })
}
