import type { CatalogEntry } from '@/records/catalog'
import type { OnlineCourse, PastCourse } from '@/records/courses'

const course = (number: number, courseName: string, keywords?: string, indexThumbnail = ''): OnlineCourse => ({
  courseNo: `K${200 + number}`,
  courseName,
  keywords,
  courseThumbnail: `/files/sample/still/${number + 20}.jpg`,
  indexThumbnail,
})

export const courses: readonly OnlineCourse[] = [
  course(1, '零基础篮球入门：从运球到上篮', '篮球入门#零基础#12课时#', '/files/sample/banner/31.jpg'),
  course(2, '三十天控球训练', '控球#30天打卡#'),
  course(3, '投篮姿势纠正', '投篮#慢动作讲解#'),
  course(4, '青少年教练员执教方法论与训练课设计实战课程'),
  course(5, '3x3战术与规则', '3x3#规则#'),
  course(6, '居家体能十五分钟', '体能#居家#'),
]

const series = (number: number, shortTitle: string, hitNums: number): PastCourse => ({
  id: String(700 + number),
  shortTitle,
  thumbnail: `/files/sample/still/${number + 40}.jpg`,
  hitNums,
})

export const pastCourses: PastCourse[] = [
  series(1, '裁判手势一百问', 12860),
  series(2, '名师讲堂：传切配合', 3942),
  series(3, '居家运球操', 986),
  series(4, '女子篮球训练营回放（第一季完整版）', 1577),
  series(5, '教练员晋级考前辅导', 233),
]

const list = '/pages_A/vivew/onlineCourses/onlineCoursesList'
const category = (
  number: number,
  catalogName: string,
  icon: number,
  catalogUrl: string,
  urlType = '0',
): CatalogEntry => ({
  id: String(900 + number),
  catalogName,
  catalogTitleName: catalogName,
  catalogIcon: `/files/sample/icon/${icon}.png`,
  catalogUrl,
  urlType,
  displayHomePage: '0',
  displayContentHomePage: '0',
  showSize: null,
})

/** Below the courses of the home tab. */
export const courseCategories: readonly CatalogEntry[] = [
  category(1, '技术训练', 0, `${list}?categotizeNo=1`),
  category(2, '体能康复', 10, `${list}?categotizeNo=2`),
  category(3, '教练课堂', 4, `${list}?categotizeNo=3`),
  category(4, '规则讲解', 2, `${list}?categotizeNo=4`),
  category(5, '往期课程', 3, '/pages_A/vivew/onlineCourses/onlineCoursesListPast'),
]
