/*
 * Keeps the comments on courses in memory, from writing through review to display. A member's
 * comment starts with status '0', and `decideComment` moves it once, to '1' (confirmed) or '2'
 * (rejected); `confirmedOn` picks those with '1' for a course's page. While the module loads, the
 * loop at the end enters samples from the oldest to the latest, because `keep` puts each one in
 * front.
 */
import type { CourseComment, CourseCommentDecision, CourseCommentForm } from '@/records/courses'
import { refuse } from '../../core/envelope'
import { needs, present, textOf, textsOf } from '../../core/forms'
import { nthOf } from '../../core/lists'
import { fromNow, timeText } from '../../world/calendar'
import { personFor, type Person } from '../../world/people'
import { courses, type Course } from './data'
import { courseOf } from './orders'

/**
 * Course and writer are held as live objects. `recordOf` reads names and picture from them when
 * answering, so a changed nickname shows on old comments too.
 */
interface Comment extends Omit<CourseComment, 'courseName' | 'koruUserRegister'> {
  course: Course
  writer: Person
}

/** The newest first. */
export const comments: Comment[] = []

function keep(comment: Omit<Comment, 'id'>) {
  // Numbers follow the length of the list, so they stay unique as long as nothing is removed from
  // it: the 26 samples get 9001 to 9026, and the next comment 9027.
  comments.unshift({ id: String(9001 + comments.length), ...comment })
}

export const recordOf = ({ course, writer, ...comment }: Comment): CourseComment => ({
  ...comment,
  courseName: course.courseName,
  koruUserRegister: { nickname: writer.nickname, headImg: writer.headImg },
})

/** What anyone may read: who confirmed it, and their note, stay in the office. */
export const confirmedOn = (course: Course): CourseComment[] =>
  comments
    .filter((comment) => comment.course === course && comment.artificialStatus === '1')
    .slice(0, 5)
    .map((comment) => ({ ...recordOf(comment), auditUserName: '', auditInfo: '' }))

/**
 * The id is turned into text first, so a number finds its comment as well.
 */
export const commentOf = (id: unknown) => comments.find((each) => each.id === String(id)) ?? refuse('评论不存在')

export function writeComment(writer: Person, form: Partial<CourseCommentForm>) {
  const { commentInfo, commentPicUrl } = textsOf(form, ['commentInfo', 'commentPicUrl'])
  if (!commentInfo) refuse('请输入评论内容')
  // Spreading counts code points, so an emoji that has a `length` of 2 counts as one character.
  if ([...commentInfo].length > 200) refuse('评论不能超过200字')
  const course = courseOf(form.courseNo)
  needs(form, { orgCode: writer.orgCode, commentTags: present })
  keep({ course, writer, commentInfo, commentPicUrl, commentTime: timeText(), artificialStatus: '0' })
}

/**
 * All checks come before the one `Object.assign`, so a refused decision leaves the comment as it
 * was. A rejection needs a note, while a confirmation may go without.
 */
export function decideComment(reviewer: Person, { id, ...decision }: Partial<CourseCommentDecision>) {
  const comment = commentOf(id)
  const artificialStatus = textOf(decision.artificialStatus)
  const auditInfo = textOf(decision.auditInfo)
  if (comment.artificialStatus !== '0') refuse('该评论已确认，请勿重复操作')
  if (!['1', '2'].includes(artificialStatus)) refuse('请选择确认结果')
  if (artificialStatus === '2' && !auditInfo) refuse('请输入审核说明')
  Object.assign(comment, { artificialStatus, auditInfo, artificialTime: timeText(), auditUserName: reviewer.name })
}

const praise = [
  '讲得很细，孩子跟着练了两周，进步很明显。',
  '慢动作示范特别清楚，以前没注意到的小毛病都找到了。',
  '每节课不长，正好放学后练一节。希望以后能多出一些进阶的内容，再配上可以打印的训练记录表就更好了。',
  '带队训练时直接用上了，很实用。',
  '内容不错，就是有几节的声音偏小。',
]
const writers = ['13800000002', '13800000003', '13800000008', '13800000011'].map(personFor)

// Counting down gives the oldest sample 9001 and yesterday's 9026, which ends up at the front.
for (let daysAgo = 26; daysAgo > 0; daysAgo--) {
  // True for 26, 17 and 8 days ago. All three are more than four days old, so each advert is
  // already rejected.
  const isAdvert = daysAgo % 9 === 8
  // The last four samples, 9023 to 9026, still wait for a decision. The others were decided the
  // morning after: for `daysAgo` 5 the comment is dated `fromNow(-5)` and the decision
  // `fromNow(-4)`.
  const isDecided = daysAgo > 4
  keep({
    course: nthOf(courses.slice(0, 6), daysAgo),
    writer: nthOf(writers, daysAgo + Math.floor(daysAgo / 6)),
    commentInfo: isAdvert ? '同款课程半价转让，有意私聊。' : nthOf(praise, daysAgo),
    commentPicUrl: Array.from(
      { length: nthOf([0, 3, 0, 1, 0], daysAgo) },
      (_, at) => `/files/sample/reel/${daysAgo + at}.jpg`,
    ).join(),
    commentTime: fromNow(-daysAgo, '19:32:00'),
    artificialStatus: !isDecided ? '0' : isAdvert ? '2' : '1',
    ...(isDecided && {
      artificialTime: fromNow(1 - daysAgo, '10:05:00'),
      auditUserName: personFor('13800000005').name,
      auditInfo: isAdvert ? '含有广告信息' : '',
    }),
  })
}
