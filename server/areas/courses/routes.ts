/*
 * Connects the course pages to the modules beside it: the handlers check requests and shape
 * answers, while the rules for buying and commenting sit in `orderCourse`, `writeComment` and
 * `decideComment`. Catalogue and past courses are answered without regard to a user, whereas
 * orders and comments work from the signed-in `user`. The three review routes pass through
 * `asReviewer` before they touch a comment.
 */
import type {
  CourseCommentDecision,
  CourseCommentForm,
  CourseCommentQuery,
  CourseDetail,
  CourseOrderForm,
  CourseOrderQuery,
  OnlineCourseQuery,
} from '@/records/courses'
import type { PageQuery } from '@/records/envelope'
import { unconfirmedPaths } from '../../../src/config/unconfirmedPaths'
import { area } from '../../core/area'
import { paged, refuse, told } from '../../core/envelope'
import { fits, isAmong } from '../../core/filters'
import { needs, present, textOf } from '../../core/forms'
import { orderRecord } from '../../world/orders'
import type { Person } from '../../world/people'
import { refundFields } from '../../world/refunds'
import { orgCode } from '../../world/sample-people'
import { isOrganisationStaff } from '../../world/staff'
import { commentOf, comments, confirmedOn, decideComment, recordOf, writeComment } from './comments'
import { courses, pastCourses } from './data'
import { book, courseOf, hasBought, orderCourse } from './orders'

/**
 * Hands out the stored object itself, which is what lets the click route count on it.
 */
const seriesOf = (id: string) => pastCourses.find((each) => each.id === id) ?? refuse('课程不存在')

/**
 * Returns the user, so the check can stand where a reviewer is expected as an argument; anyone
 * else ends in a refusal.
 */
const asReviewer = (user: Person) => (isOrganisationStaff(user) ? user : refuse('您没有权限'))

export default area(({ get, post }) => {
  post<OnlineCourseQuery>('/koru/mobile/classCourse/list', ({ body }) => {
    needs(body, { orgCode, indexShow: present, orderByType: '3', pushStatus: '1' })
    return paged(
      courses.filter(({ categotizeNo }) => fits(textOf(body.categotizeNo), categotizeNo)),
      body,
    )
  })

  // `visitor` may be undefined, and then `buyStatus` is '0'. The comments are at most five
  // confirmed ones, without the reviewer's name and note.
  get(`${unconfirmedPaths.courseDetail}/:courseNo`, ({ params, visitor }): CourseDetail => {
    const course = courseOf(params.courseNo)
    return { ...course, buyStatus: hasBought(visitor, course) ? '1' : '0', classCommentList: confirmedOn(course) }
  })

  post<PageQuery & { orgCode: string }>('/koru/mobile/koruCourseInfo/list', ({ body }) => {
    needs(body, { orgCode })
    return paged(pastCourses, body)
  })
  get(`${unconfirmedPaths.pastCourseDetail}/:id`, ({ params }) => seriesOf(params.id))
  // The count is raised on the shared record, so the next list or detail shows it. `void` keeps
  // the new number out of the answer.
  get('/koru/mobile/koruCourseInfo/clickCount/:id', ({ params }) => void (seriesOf(params.id).hitNums += 1))

  // `orderCourse` takes just the course and coupon numbers from the body; a price sent along has
  // no effect.
  post<CourseOrderForm>(unconfirmedPaths.createCourseOrder, ({ user, body }) => {
    needs(body, { orgCode: user.orgCode, couponDistriNo: present, recommendUserId: present })
    return orderRecord(orderCourse(user, body))
  })

  post<CourseOrderQuery>('/koru/mobile/classOrderInfo/list', ({ user, body }) => {
    needs(body, { category: '3', merchNo: present, payStatus: present, orderStatus: present })
    // Records are built before they are filtered by status, because `payStatus` and `orderStatus`
    // are read from the finished record. The request may name several at once, as in '0,1'. Where
    // two of the spread parts share a field, the later one wins.
    const records = book.all
      .filter(({ buyer }) => buyer === user)
      .map((order) => ({ createdTime: order.addTime, ...orderRecord(order), ...refundFields(order) }))
      .filter((order) => isAmong(body.payStatus, order.payStatus) && isAmong(body.orderStatus, order.orderStatus))
    // Pages are cut last, from the matching orders; cutting earlier would leave gaps in them.
    return paged(records, body)
  })

  post<CourseCommentForm>('/koru/mobile/classComment/create', ({ user, body }) => {
    writeComment(user, body)
    return told('评论已提交，确认后显示', true)
  })

  post<CourseCommentQuery>('/koru/mobile/classComment/auditList', ({ user, body }) => {
    // Comes first, so a user who is no reviewer gets the same refusal whatever the body holds.
    asReviewer(user)
    needs(body, { orgCode: user.orgCode, artificialStatus: present })
    const wanted = textOf(body.artificialStatus)
    return paged(comments.filter(({ artificialStatus }) => fits(wanted, artificialStatus)).map(recordOf), body)
  })

  get('/koru/mobile/classComment/detail/:id', ({ user, params }) => {
    asReviewer(user)
    return recordOf(commentOf(params.id))
  })

  post<CourseCommentDecision>('/koru/mobile/classComment/audit', ({ user, body }) => {
    // The argument is evaluated before the call, so the role is checked before the comment is
    // looked up.
    decideComment(asReviewer(user), body)
    // Collected after the decision, so the answer lists what still waits, without the comment just
    // decided.
    return told('操作成功', comments.filter(({ artificialStatus }) => artificialStatus === '0').map(recordOf))
  })
})
