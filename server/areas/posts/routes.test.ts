/*
 * Checks who sees posts, comments and replies at each stage of approval, and what likes, follows
 * and deletions leave behind. The helpers make and approve posts directly in the world's data,
 * while the checks mostly go through the routes as author, reviewer, reader or visitor. The tests
 * share one server and its data, so `newDraft` gives each post an author of its own.
 */
import { expect, test } from 'vitest'
import type { AccountDetail, CommentMessage, Post, PostComment } from '@/records/community'
import { unconfirmedPaths } from '../../../src/config/unconfirmedPaths'
import { testServer } from '../../testing'
import { applications, decide } from '../../world/applications'
import { personFor } from '../../world/people'
import { deletePost, posts, publishPost, saveDraft } from '../../world/posts'

const { get, post } = await testServer()

const POSTS = '/context/mobile/conInformation'
const COMMENTS = '/context/mobile/conInformationComment'
const REPLIES = '/context/mobile/conInformationCommentReply'
const reviewer = { phone: '13800000005' }
const reader = { phone: '13800000008' }

const waiting = (id: string) => applications.find((each) => each.id === id)
/**
 * Serves posts, comments and replies alike, since their applications are all found by id in one
 * list. There must be an application, so a post has to be published first.
 */
const approve = (id: string) => decide(personFor(reviewer.phone), waiting(id)!, { auditStatus: '2' })

let authors = 0
function newDraft() {
  // The numbers run 13930000001, 13930000002 and so on. A fresh author has no works, likes or fans
  // yet, which lets the tests expect exact counts.
  const author = { phone: String(13_930_000_000 + ++authors) }
  // The spread hands over a new form object instead of sharing that of the first sample post.
  const draft = saveDraft(personFor(author.phone), { ...posts[0]!.form })
  return { author, draft, id: draft.id, informationNo: `IN${draft.id}`, conAccNo: draft.author.community.conAccNo }
}

function newPost() {
  const made = newDraft()
  // Publishing comes before approval, because it creates the application that `approve` decides.
  publishPost(made.draft)
  approve(made.id)
  return made
}

test('a post is its author’s alone, then its reviewers’ too, and everyone’s once approved', async () => {
  const { author, draft, id, conAccNo } = newDraft()
  // The answers stand in the order author, reviewer, reader, visitor without account; true means
  // that the post could be read.
  const whoReads = async () => {
    const replies = await Promise.all(
      [author, reviewer, reader, undefined].map((as) => post(`${POSTS}/detail`, { id }, as)),
    )
    return replies.map(({ code }) => code === 200)
  }
  // Asks for waiting and approved works together, so a difference between two callers can come
  // only from what each may see.
  const listed = async (as: typeof author) =>
    (await post(`${POSTS}/queryConInfoListOfMobile`, { status: '1,2', conAccNo }, as)).totalCount

  expect(await whoReads()).toEqual([true, false, false, false])
  publishPost(draft)
  expect(await whoReads()).toEqual([true, true, false, false])
  expect([await listed(author), await listed(reader)]).toEqual([1, 0])
  // Even the author, who can already read the post, can't collect it before its approval.
  expect((await post(`${POSTS}/calCount`, { id, countType: 5 }, author)).msg).toBe('审核通过后,才可收藏')

  approve(id)
  expect(await whoReads()).toEqual([true, true, true, true])
  // The stream is sorted by approval, so the post approved just now must lead it, ahead of the
  // samples.
  expect((await post<Post[]>(`${POSTS}/queryConInfoListOfMobile`, { status: 2 })).data[0]?.id).toBe(id)
  // The whole answer is searched as text, so the author's phone may not turn up in any field,
  // however deeply nested. The reviewer does get it.
  expect(JSON.stringify(await post(`${POSTS}/detail`, { id }, reader))).not.toContain(author.phone)
  expect((await post(`${POSTS}/detail`, { id }, reviewer)).data).toMatchObject({ applyPhone: author.phone })
})

test('a member’s like and follow count once, and a visitor’s not at all', async () => {
  const { id, conAccNo } = newPost()
  // The reader calls twice and a visitor once, yet one like and one fan must remain.
  for (const as of [reader, reader, undefined]) {
    await post(`${POSTS}/calCount`, { id, countType: 3 }, as)
    await post('/context/mobile/conEntUserAcc/saveFocus', { focusType: '1', beFocusConAccNo: conAccNo }, as)
  }
  const { data } = await post<AccountDetail>('/context/mobile/conEntUserAcc/getDetailByAcc', { conAccNo }, reader)
  expect(data).toMatchObject({ count: 1, belikeNum: 1, fansNum: 1, isFocus: '1' })
})

test('comments and replies show to their writers while they wait, and to others once approved', async () => {
  const { author, informationNo } = newPost()
  // Reduces the list to its texts, each comment followed by its replies, so one comparison covers
  // both order and visibility.
  const seenBy = async (as: typeof author) =>
    (await post<PostComment[]>(`${COMMENTS}/list`, { informationNo }, as)).data.flatMap((comment) => [
      comment.commentInfo,
      ...comment.commentReplyList.map(({ replyInfo }) => replyInfo),
    ])
  const messages = async () => (await post<CommentMessage[]>(`${COMMENTS}/getMyMessage`, {}, author)).totalCount

  const { data: comment } = await post<PostComment>(
    unconfirmedPaths.addComment,
    { informationNo, commentInfo: '好球' },
    reader,
  )
  // While the comment waits, the post's author neither sees it nor gets a message about it; the
  // next check makes sure that its id doesn't open it either.
  expect([await seenBy(reader), await seenBy(author), await messages()]).toEqual([['好球'], [], 0])
  expect((await get(`${COMMENTS}/detail/${comment.id}`, {}, author)).code).not.toBe(200)
  approve(comment.id)
  expect(await messages()).toBe(1)

  const answer = { commentId: comment.id, replyInfo: '谢谢' }
  const { data: reply } = await post<{ id: string }>(`${REPLIES}/addCommentReplyInfo`, answer, author)
  // Now the roles are reversed: the author sees the waiting reply as its writer, and the reader,
  // whose comment it answers, does not.
  expect([await seenBy(reader), await seenBy(author)]).toEqual([['好球'], ['好球', '谢谢']])
  approve(reply.id)
  expect(await seenBy(reader)).toEqual(['好球', '谢谢'])

  // Each tries to delete the other's entry: the author the reader's comment, the reader the
  // author's reply. Both must still be there afterwards, so owning the post gives no right over
  // its comments.
  await post(`${COMMENTS}/deleteCommentInfo`, { commentId: comment.id }, author)
  await post(`${REPLIES}/deleteCommentReplyInfo`, { replyId: reply.id }, reader)
  expect(await seenBy(reader)).toEqual(['好球', '谢谢'])
})

test('a muted member can’t comment', async () => {
  const reply = await post(
    unconfirmedPaths.addComment,
    { informationNo: 'IN1', commentInfo: '好球' },
    { phone: '13800000010' },
  )
  // The message must name the mute, so a refusal for some other reason doesn't pass.
  expect(reply.msg).toContain('已被禁言至')
})

test('a deleted post leaves its reviewers nothing to decide', async () => {
  const { draft, id, informationNo } = newPost()
  // This comment is left unapproved, so that its application is still open when the post goes.
  const { data } = await post<PostComment>(unconfirmedPaths.addComment, { informationNo, commentInfo: '好球' }, reader)
  expect(waiting(data.id)).toBeDefined()
  deletePost(draft)
  // Deleting the post must take its own application and the one of its comment along.
  expect([waiting(id), waiting(data.id)]).toEqual([undefined, undefined])
})
