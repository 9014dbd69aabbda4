/*
 * Holds the catalogue that the other course modules read: courses, past courses and the category
 * entries of the home tab. Each row of `plans` gives the few facts that differ, and the mapping
 * below derives number, pictures, prices, duration and description from the row and its position.
 * A row inserted in the middle therefore renumbers those after it, while the sample orders and the
 * tests name courses by number.
 */
import type { CatalogEntry } from '@/records/catalog'
import type { OnlineCourse, PastCourseDetail } from '@/records/courses'

export interface Course extends OnlineCourse {
  presentPrice: number
  categotizeNo: string
  context: string
}

/**
 * The full stop after `aim` is added here, so the texts passed in end without one.
 */
const about = (name: string, picture: number, aim: string) =>
  `<p>《${name}》由KORU教研组与一线教练员共同打磨，${aim}。</p>` +
  `<p><img src="/files/sample/course/${picture}.jpg" alt=""></p>` +
  '<h3>课程特色</h3><ul><li>每节课一个主题，讲解与示范交替进行</li><li>常见错误逐一对比，附纠正方法</li><li>配有课后练习，在家或在球场都能完成</li></ul>'

/**
 * The keys are the category numbers used in `plans`. A category without an aim would put the word
 * "undefined" into the description, as the lookup below is asserted and not checked.
 */
const aims: Record<string, string> = {
  1: '把每个技术动作拆成可以跟练的小步骤',
  2: '帮助球员安全地变强，远离运动损伤',
  3: '让每一堂训练课都有目标、有方法',
  4: '用真实的比赛片段讲清每一条规则',
}

/**
 * Keywords are one string in which each is closed by '#'; a row may leave them out.
 */
const plans: [name: string, category: string, price: number, lessons: number, keywords?: string][] = [
  ['零基础篮球入门：从运球到上篮', '1', 99, 12, '篮球入门#零基础#12课时#'],
  ['三十天控球训练', '1', 129, 30, '控球#30天打卡#'],
  ['投篮姿势纠正', '1', 59.9, 8, '投篮#慢动作讲解#'],
  ['青少年教练员执教方法论与训练课设计实战课程', '3', 399, 24],
  ['3x3战术与规则', '4', 49, 10, '3x3#规则#'],
  ['居家体能十五分钟', '2', 0, 14, '体能#居家#'],
  ['防守脚步与一对一', '1', 79, 9, '防守#脚步#'],
  ['踝膝损伤的预防与康复', '2', 89, 11, '康复#运动医学#'],
  ['幼儿篮球游戏一百例', '3', 168, 20, '幼儿#游戏教学#'],
  ['裁判员入门：手势与跑位', '4', 0, 6, '裁判#入门#'],
  ['传球的视野与时机', '1', 69, 8, '传球#阅读比赛#'],
  ['弹跳与爆发力八周计划', '2', 149, 16, '弹跳#力量#'],
  ['晋级测试项目详解（U4-U9）', '3', 199, 18, '晋级测试#考官#'],
  ['小篮球规则图解', '4', 19.9, 5, '小篮球#规则#'],
]

/**
 * Position 0 becomes K201, and it alone has an index picture. Rows at positions 0, 3, 6 and so on
 * show a higher original price, rounded up: 99 gives 148.5 and so 149, and a free course stays at
 * 0. The length of a lesson grows by 37 per row, so the first course totals 12 × 610 = 7320 and
 * the second 30 × 647 = 19410.
 */
export const courses: readonly Course[] = plans.map(
  ([courseName, categotizeNo, presentPrice, lessons, keywords], at) => ({
    courseName,
    categotizeNo,
    presentPrice,
    keywords,
    courseNo: `K${201 + at}`,
    courseThumbnail: `/files/sample/course/${at}.jpg`,
    indexThumbnail: at ? '' : '/files/sample/banner/31.jpg',
    originalPrice: at % 3 ? presentPrice : Math.ceil(presentPrice * 1.5),
    resourceTotal: lessons,
    resourceTotalTime: lessons * (610 + at * 37),
    context: about(courseName, 60 + at, aims[categotizeNo]!),
  }),
)

/**
 * Number 1 gets id 701, thumbnail 41 and text picture 51, clear of the numbers that `courses` uses
 * in the same folder (0 to 13 and 60 to 73).
 */
const series = (number: number, shortTitle: string, hitNums: number): PastCourseDetail => ({
  shortTitle,
  hitNums,
  id: String(700 + number),
  title: `往期课程｜${shortTitle}`,
  thumbnail: `/files/sample/course/${number + 40}.jpg`,
  context: about(shortTitle, 50 + number, '整理自历年的公开课与训练营'),
})

/**
 * Not readonly like `courses`, since the click route raises `hitNums` on these objects.
 */
export const pastCourses: PastCourseDetail[] = [
  series(1, '裁判手势一百问', 12860),
  series(2, '名师讲堂：传切配合', 3942),
  series(3, '居家运球操', 986),
  series(4, '女子篮球训练营回放（第一季完整版）', 1577),
  series(5, '教练员晋级考前辅导', 233),
]

/**
 * Four of the categories open this page, each with a category number from `aims`; the fifth leads
 * to the past courses.
 */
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
