import { moneyText } from '@/common/lib/numbers'
import { $H } from '@/common/lib/request'
import { $throTtle } from '@/common/lib/throttle'
import { navigateTo } from '@/platform/pages'
import type { OnlineCourse } from '@/records/courses'

export const tagsOf = ({ keywords }: OnlineCourse): string[] => (keywords ?? '').split(/\s*#\s*/).filter(Boolean)

/** A course that names no price isn't free. */
export const isFree = ({ presentPrice }: OnlineCourse): boolean =>
  Boolean(moneyText(presentPrice)) && !Number(presentPrice)

export const openCourse = ({ courseNo }: { courseNo?: string }) =>
  navigateTo('/pages_D/vivew/onlineCourses/courseInfo/index', { courseNo })

/** Opens a series of the earlier course service, and reports the view. */
export const openPastCourse = $throTtle(async ({ id }: { id: string }) => {
  await navigateTo('/pages_A/vivew/onlineCourses/onlineCoursesDetails', { id })
  await $H.load('get', `/koru/mobile/koruCourseInfo/clickCount/${encodeURIComponent(id)}`)
})
