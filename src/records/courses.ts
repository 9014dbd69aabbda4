import type { PageQuery } from './envelope'

/** An online course (`classCourse`) as lists show it. */
export interface OnlineCourse {
  courseNo: string
  courseName: string
  /** Tags, each followed by "#". */
  keywords?: string
  courseThumbnail: string
  /** For the home tab; empty where the other will do. */
  indexThumbnail: string
}

export interface OnlineCourseQuery extends PageQuery {
  orgCode: string
  /** "1": only courses meant for the home tab. */
  indexShow: string
  orderByType: string
  pushStatus: string
}

/** A series of the earlier course service (`koruCourseInfo`). */
export interface PastCourse {
  id: string
  shortTitle: string
  thumbnail: string
  hitNums: number
}
