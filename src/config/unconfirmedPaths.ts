/** Calls that are named after their neighbours. Each is to be checked against the organisation's server. */
export const unconfirmedPaths = {
  // News and albums
  newsDetail: '/context/mobile/conInfo/detail',
  albumFiles: '/koru/mobile/koruResourceFile/list',

  // Community
  addComment: '/context/mobile/conInformationComment/addCommentInfo',

  // Courses
  courseDetail: '/koru/mobile/classCourse/detail',
  createCourseOrder: '/koru/mobile/classOrderInfo/create',
  pastCourseDetail: '/koru/mobile/koruCourseInfo/detail',
} as const
