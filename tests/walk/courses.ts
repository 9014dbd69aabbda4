/*
 * Lists the walk's rows for online courses, from the course lists through buying and paying to the
 * staff's review of comments. Order pages need an order id: `orderWith` finds an existing order by
 * its status, while `newOrder` creates one for the unpaid page.
 */
import type { CourseOrder } from '@/records/courses'
import type { App } from '../support/app'
import type { Row } from '../support/row'

const as = '13800000002'
const staff = '13800000005'
/**
 * Only the review index row spreads this. The two pages for a single comment take the same staff
 * account without the stored code.
 */
const office = { as: staff, stored: { mobileorgCode: '10000001' } }
const course = '/pages_D/vivew/onlineCourses/courseInfo/index'
const order = '/pages_D/vivew/onlineCourses/courseOrderDetail/index'
const result = '/pages_D/vivew/onlineCourses/courseOrderDetail/coursePayResult'
const review = '/pages_A/vivew/mobileoffice/CourseReview'

/**
 * Returns a `prepare` that lists the orders matching `wish` and takes the first. With no match it
 * throws on reading `orderId`, so the sample data must hold a paid and a cancelled order for this
 * account.
 */
const orderWith = (wish: object) => async (app: App) => {
  const [first] = await app.call<CourseOrder[]>(as, 'POST', '/koru/mobile/classOrderInfo/list', wish)
  return { query: { orderId: first!.orderId } }
}

// The sample one runs out.
async function newOrder(app: App) {
  // Created for `as`, the account the unpaid row also opens the page with.
  const { orderId } = await app.call<CourseOrder>(as, 'POST', '/koru/mobile/classOrderInfo/create', {
    courseNo: 'K207',
  })
  return { query: { orderId } }
}

export default [
  { route: '/pages/onlineCourses/onlineCoursesList', shows: ['体能康复', '三十天控球训练', '30节', '免费'] },
  {
    route: '/pages_A/vivew/onlineCourses/onlineCoursesList',
    query: { categotizeNo: '3' },
    shows: '幼儿篮球游戏一百例',
  },
  { route: '/pages_A/vivew/onlineCourses/onlineCoursesListPast', shows: '裁判手势一百问' },
  {
    route: '/pages_A/vivew/onlineCourses/onlineCoursesDetails',
    query: { id: '704' },
    shows: ['女子篮球训练营', '课程特色'],
  },
  { route: course, as: '13800000003', query: { courseNo: 'K202' }, shows: ['30天打卡', '已减¥30', '课程评论'] },
  { route: course, variant: 'bought', as, query: { courseNo: 'K201' }, shows: '已购买' },
  {
    route: course,
    variant: 'comment',
    as,
    query: { courseNo: 'K210' },
    // The course is opened first and the comment part only after this tap, so '暂无评论' is looked for
    // afterwards.
    act: (app) => app.tap('写评论'),
    shows: '暂无评论',
  },
  {
    route: order,
    as,
    prepare: newOrder,
    shows: ['待支付', '支付关闭', '￥79'],
  },
  { route: order, variant: 'paid', as, prepare: orderWith({ payStatus: '2' }), shows: ['已支付', '支付时间'] },
  { route: order, variant: 'cancelled', as, prepare: orderWith({ orderStatus: '0,1' }), shows: '已取消' },
  { route: result, as, query: { payStatus: '1', orgCode: '10000001', commType: '6' }, shows: '购买成功' },
  { route: '/pages_D/vivew/onlineCourses/myCourse/courseHome', as, shows: ['零基础篮球入门', '居家体能十五分钟'] },
  { route: `${review}/CourseReviewIndex`, ...office, act: (app) => app.tab('全部'), shows: ['未确认', '确认时间'] },
  { route: `${review}/confirmReview`, as: staff, query: { id: '9026' }, shows: ['慢动作示范', '确认通过'] },
  {
    route: `${review}/throughReview`,
    as: staff,
    query: { id: '9001' },
    shows: ['确认不通过', '含有广告信息', '王建国'],
  },
] satisfies Row[]
