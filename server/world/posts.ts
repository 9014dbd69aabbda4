import type { Post, PostForm, Reviewed } from '@/records/community'
import { pick } from '../../src/common/lib/pick'
import { refuse } from '../core/envelope'
import { latestFirst, takeOut } from '../core/lists'
import { applicationsFor, auditLevel, isReviewer, recordOf, type Application } from './applications'
import { timeText } from './calendar'
import { authorRecord } from './follows'
import type { Target } from './messages'
import { people, type Person } from './people'
import { orgCode } from './sample-people'

/** A draft until it has an application; in the stream once that is approved. */
export interface KeptPost {
  id: string
  author: Person
  form: PostForm
  /** It has the post's `id`. */
  application?: Application<KeptPost>
  createdTime: string
  updatedTime: string
  views: number
  shares: number
  likes: Set<Person>
  /** With the time of collecting. */
  collectors: Map<Person, number>
  comments: Application<CommentForm>[]
}

export interface CommentForm {
  post: KeptPost
  text: string
  provinceName: string
  replies: Application<ReplyForm>[]
  /** By the post's author. */
  read: boolean
}

export interface ReplyForm {
  comment: Application<CommentForm>
  text: string
}

export const posts: KeptPost[] = []
let lastId = 0

/** A message about a post opens it. */
export const pageOf = ({ id, form }: KeptPost): Target => ({ extras: { id, createStyle: form.createStyle } })

const saidBy = ({ community }: Person, title: string) => ({
  title,
  authorName: community.userNickName || community.conAccNo,
})

// All three show by their state alone, so an approval has nothing more to bring about.
export const postApplications = applicationsFor<KeptPost>('post', {
  row: ({ applicant, form: { form } }) => ({
    ...saidBy(applicant, form.subTitle),
    createStyle: form.createStyle,
    thumbnail: form.thumbnail,
  }),
  page: ({ form }) => (isPublic(form) ? pageOf(form) : { url: 'pages_C/vivew/myHomePages/personIndex' }),
  approved() {},
})
export const commentApplications = applicationsFor<CommentForm>('comment', {
  row: ({ applicant, form }) => saidBy(applicant, form.text),
  page: ({ form }) => pageOf(form.post),
  quiet: true,
  approved() {},
})
export const replyApplications = applicationsFor<ReplyForm>('reply', {
  row: ({ applicant, form }) => saidBy(applicant, form.text),
  page: ({ form }) => pageOf(form.comment.form.post),
  quiet: true,
  approved() {},
})

/** Posts, comments and replies share the reviewers' calls, which name them "1", "2" and "3". */
export const contentKindOf = (code: unknown) =>
  (['post', 'comment', 'reply'] as const)[Number(code) - 1] ?? refuse('审核类型不正确')

export const isApproved = (application?: Application) => application?.auditStatus === '2'

export const isPublic = ({ application, author }: KeptPost) => isApproved(application) && people.includes(author)

export const statusOf = ({ application }: KeptPost) => (isApproved(application) ? 2 : application ? 1 : 0)

export const publishTimeOf = ({ application }: KeptPost) =>
  (isApproved(application) && application?.history.at(-1)?.createdTime) || ''

export const informationNoOf = ({ id }: KeptPost) => `IN${id}`

/** By `id` or `informationNo`. What is not public is there only for its author and, once sent in, for reviewers. */
export function postShownTo(reader: Person | undefined, key: unknown): KeptPost {
  const post = posts.find((each) => each.id === String(key) || informationNoOf(each) === key)
  const shown = post && (isPublic(post) || post.author === reader || (post.application && isReviewer(reader, 'post')))
  return shown ? post : refuse('内容不存在或已删除')
}

export function ownPost(author: Person, key: unknown): KeptPost {
  const post = postShownTo(author, key)
  return post.author === author ? post : refuse('没有权限操作')
}

/** The one collected last first. */
export const collectionOf = (member: Person) =>
  posts
    .filter((post) => post.collectors.has(member) && isPublic(post))
    .sort((one, other) => other.collectors.get(member)! - one.collectors.get(member)!)

/** What others have said of an author's posts, the newest first. */
export const commentsFor = (author: Person) =>
  commentApplications.all
    .filter((comment) => comment.form.post.author === author && comment.applicant !== author && isApproved(comment))
    .sort(latestFirst('applyTime'))

/** Refuses whoever may not write in the community now. */
export function requireVoice({ community: { permissionStatus, unblockTime } }: Person) {
  if (permissionStatus === '1') refuse(`您的账号存在违规已被禁言至${unblockTime}`)
  if (permissionStatus === '2') refuse('您的账号存在违规已被永久禁言')
}

/** A new draft; with an `id`, that draft with the new form. */
export function saveDraft(author: Person, form: PostForm, id?: unknown, now = timeText()): KeptPost {
  if (id) {
    const draft = ownPost(author, id)
    if (draft.application) refuse('该内容已发布，不能修改')
    return Object.assign(draft, { form, updatedTime: now })
  }
  const draft: KeptPost = {
    id: String(++lastId),
    author,
    form,
    createdTime: now,
    updatedTime: now,
    views: 0,
    shares: 0,
    likes: new Set(),
    collectors: new Map(),
    comments: [],
  }
  posts.unshift(draft)
  return draft
}

/** Sends a draft in for approval. */
export function publishPost(draft: KeptPost) {
  if (draft.application) refuse('该内容已发布，请勿重复提交')
  draft.application = postApplications.submitUnder(draft.id, draft.author, draft)
}

export function deleteReply(reply: Application<ReplyForm>) {
  takeOut(reply.form.comment.form.replies, reply)
  replyApplications.drop(reply)
}

export function deleteComment(comment: Application<CommentForm>) {
  comment.form.replies.forEach(replyApplications.drop)
  takeOut(comment.form.post.comments, comment)
  commentApplications.drop(comment)
}

/** With all that was said of it, and whatever of that waits for a decision. */
export function deletePost(post: KeptPost) {
  post.comments.slice().forEach(deleteComment)
  if (post.application) postApplications.drop(post.application)
  takeOut(posts, post)
}

export function postRecord(post: KeptPost, reader?: Person): Post {
  const { author, form, application, likes, collectors } = post
  return {
    ...form,
    ...pick(post, 'id', 'createdTime', 'updatedTime'),
    orgCode,
    informationNo: informationNoOf(post),
    conAccNo: author.community.conAccNo,
    conEntUserAcc: authorRecord(author, reader),
    status: statusOf(post),
    auditStatus: application?.auditStatus ?? '',
    auditInfo: (reader === author && application?.auditInfo) || '',
    contentIsUrl: 0,
    contentUrl: '',
    videoLayout: Number(Number(form.videoHeight) > Number(form.videoWidth)),
    publishTime: publishTimeOf(post),
    hitsNumber: post.views,
    sharesNumber: post.shares,
    likeNumber: likes.size,
    collectionNumber: collectors.size,
    commentNumber: post.comments.filter(isApproved).length,
    likeStatus: Number(reader !== undefined && likes.has(reader)),
    collectStatus: Number(reader !== undefined && collectors.has(reader)),
  }
}

/** For reviewers only: it names the writer and their phone number. */
export function reviewedFields(application: Application<object>): Reviewed {
  const record = recordOf(application)
  return {
    ...pick(record, 'auditInfo', 'applyName', 'applyPhone'),
    auditLevel,
    auditRecordList: record.auditRecords,
  }
}
