/*
 * Names the pages that follow a course order, as pairs of path and query whose exact types `as
 * const` keeps. The result page is told 1 for paid and 2 for unpaid.
 */
import { businesses } from '@/common/lib/businesses'
import type { CourseOrder } from '@/records/courses'

/** The order page, opened at its course orders. */
export const COURSE_ORDERS = ['/pages_C/vivew/shopping/shoppingOrder/shoppingOrderList', { orderType: '1' }] as const

export const resultPage = ({ orgCode }: CourseOrder, paid: boolean) =>
  [
    '/pages_D/vivew/onlineCourses/courseOrderDetail/coursePayResult',
    { payStatus: paid ? 1 : 2, orgCode, commType: businesses.course },
  ] as const
