import type { PageQuery } from './envelope'
import type { Amount, OrderLine, OrderState, RefundState } from './orders'

/** How much there is of a course. */
export interface CourseExtent {
  /** Lessons. */
  resourceTotal?: number | string | null
  /** Seconds. */
  resourceTotalTime?: number | string | null
}

/** An online course (`classCourse`) as lists show it. */
export interface OnlineCourse extends CourseExtent {
  courseNo: string
  courseName: string
  /** Tags, each followed by "#". */
  keywords?: string
  courseThumbnail: string
  /** For the home tab; empty where the other will do. */
  indexThumbnail: string
  presentPrice?: Amount | null
  originalPrice?: Amount | null
}

export interface CourseDetail extends OnlineCourse {
  /** HTML. */
  context?: string | null
  /** "1": who asks has bought it. */
  buyStatus?: string | number | null
  /** The latest of those that staff have confirmed. */
  classCommentList?: CourseComment[] | null
}

export interface OnlineCourseQuery extends PageQuery {
  orgCode: string
  /** "1": only courses meant for the home tab. */
  indexShow: string
  orderByType: string
  pushStatus: string
  categotizeNo?: string
}

/** A series of the earlier course service (`koruCourseInfo`). */
export interface PastCourse {
  id: string
  shortTitle: string
  thumbnail: string
  hitNums: number
}

export interface PastCourseDetail extends PastCourse {
  title?: string | null
  /** HTML. */
  context?: string | null
}

export interface CourseOrderForm {
  orgCode: string
  courseNo: string
  couponDistriNo: string
  recommendUserId: string
}

/** `classOrderInfo` */
export interface CourseOrder extends OrderState, RefundState {
  orderId: string
  orgCode: string
  goodsAttrOrders?: (OrderLine & { classCourse?: CourseExtent | null })[] | null
}

export interface CourseOrderQuery extends PageQuery {
  /** One code, several joined by ",", or empty for any. */
  payStatus: string
  orderStatus: string
  category: '3'
  merchNo: string
}

export interface CourseCommentForm {
  orgCode: string
  courseNo: string
  commentInfo: string
  commentTags: string
  /** Addresses joined by ",". */
  commentPicUrl: string
}

/** "0" not confirmed, "1" confirmed, "2" rejected. */
export type CommentStatus = '0' | '1' | '2'

/** `classComment` */
export interface CourseComment extends Pick<CourseCommentForm, 'commentInfo'> {
  id: string
  commentPicUrl?: string | null
  commentTime: string
  courseName: string
  koruUserRegister?: { nickname?: string | null; headImg?: string | null } | null
  artificialStatus: CommentStatus
  artificialTime?: string | null
  auditUserName?: string | null
  auditInfo?: string | null
}

export interface CourseCommentQuery extends PageQuery {
  orgCode: string
  /** Empty for any. */
  artificialStatus: CommentStatus | ''
}

export interface CourseCommentDecision {
  id: string
  artificialStatus: Exclude<CommentStatus, '0'>
  auditInfo: string
}
