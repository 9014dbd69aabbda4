/*
 * Lists, adds and deletes comments and replies on posts, and gathers a user's messages. Each
 * comment is held twice, in commentApplications and in the list of its post, and each reply
 * likewise in replyApplications and in its comment, so adding has to reach both places. New words
 * wait for approval, and until then isShownTo lets only their writer read them.
 */
import type { CommentMessage, ReviewedComment, ReviewedReply } from '@/records/community'
import { pick } from '../../../src/common/lib/pick'
import { unconfirmedPaths } from '../../../src/config/unconfirmedPaths'
import { area } from '../../core/area'
import { pagedAs, refuse, told } from '../../core/envelope'
import { needs, textOf } from '../../core/forms'
import type { Application } from '../../world/applications'
import type { Person } from '../../world/people'
import {
  commentApplications,
  commentsFor,
  deleteComment,
  deleteReply,
  informationNoOf,
  isApproved,
  isPublic,
  postRecord,
  postShownTo,
  replyApplications,
  requireVoice,
  reviewedFields,
  type KeptPost,
} from '../../world/posts'
import { orgCode } from '../../world/sample-people'
import { commentRecord, isShownTo, replyRecord } from './records'

const COMMENTS = '/context/mobile/conInformationComment'
const REPLIES = '/context/mobile/conInformationCommentReply'

/**
 * The right to speak is settled before the text is read. refuse does not return, so whoever gets a
 * value back holds a text of 1 to 200 characters.
 */
function wordsOf(writer: Person, value: unknown): string {
  requireVoice(writer)
  const text = textOf(value) || refuse('请输入内容')
  // Spreading counts code points, not UTF-16 units, so an emoji that has a length of 2 counts as
  // one character here.
  return [...text].length > 200 ? refuse('内容不能超过200字') : text
}

/** What a comment and a reply say of the post and of their writer. */
const writtenOn = (about: KeptPost, { orgCode, registerUserId }: Person) => ({
  informationNo: informationNoOf(about),
  orgCode,
  createdBy: registerUserId,
})

/**
 * People are compared as objects, not by id. The words are handed back, so a lookup can be wrapped
 * in this and used directly.
 */
const writtenBy = <Form>(writer: Person, words: Application<Form>) =>
  words.applicant === writer ? words : refuse('只能删除自己发表的内容')

export default area(({ get, post }) => {
  post(`${COMMENTS}/list`, ({ body, visitor }) => {
    const about = postShownTo(visitor, body.informationNo)
    needs(body, { informationNo: informationNoOf(about), orgCode })
    // The filter comes before the paging, so pages are cut from what this visitor may read and
    // hold no gaps for hidden comments.
    const shown = about.comments.filter((comment) => isShownTo(visitor, comment))
    return pagedAs(shown, body, (comment) => commentRecord(comment, visitor))
  })

  post(unconfirmedPaths.addComment, ({ user, body }) => {
    const about = postShownTo(user, body.informationNo)
    // Being able to see a post is not enough. One that is shown to this user but is not public yet
    // takes no comments.
    if (!isPublic(about)) refuse('审核通过后,才可评论')
    const text = wordsOf(user, body.commentInfo)
    needs(body, { ...writtenOn(about, user), commentConAccNo: user.community.conAccNo })
    const form = { post: about, text, provinceName: user.provinceName, replies: [], read: false }
    const comment = commentApplications.submit(user, form)
    // New comments go to the front, so the list of a post runs from newest to oldest.
    about.comments.unshift(comment)
    return told('评论成功，审核通过后公开', commentRecord(comment, user))
  })

  post(`${REPLIES}/addCommentReplyInfo`, ({ user, body }) => {
    // The search covers everybody's comments, since a reply usually goes to someone else's. Only
    // approved ones count, so even a writer cannot reply to their own comment while it waits.
    const comment = commentApplications.all.find(({ id }) => id === textOf(body.commentId))
    if (!comment || !isApproved(comment)) return refuse('评论不存在或已删除')
    const text = wordsOf(user, body.replyInfo)
    needs(body, {
      ...writtenOn(comment.form.post, user),
      replyConAccNo: user.community.conAccNo,
      beReplyConAccNo: comment.applicant.community.conAccNo,
    })
    const reply = replyApplications.submit(user, { comment, text })
    // Replies go to the end, so unlike comments they run from oldest to newest.
    comment.form.replies.push(reply)
    return told('回复成功，审核通过后公开', replyRecord(reply))
  })

  post(`${COMMENTS}/deleteCommentInfo`, ({ user, body }) => {
    // Ownership is settled as part of the lookup, so the code below never holds a comment of
    // another writer.
    const comment = writtenBy(user, commentApplications.byKey(body.commentId))
    needs(body, { informationNo: informationNoOf(comment.form.post), updatedBy: user.registerUserId })
    deleteComment(comment)
    return told('删除成功', true)
  })

  post(`${REPLIES}/deleteCommentReplyInfo`, ({ user, body }) => {
    const reply = writtenBy(user, replyApplications.byKey(body.replyId))
    // The comment is the one the reply itself points to, and the body's commentId is held against
    // it, not used to find it.
    const { comment } = reply.form
    needs(body, {
      commentId: comment.id,
      informationNo: informationNoOf(comment.form.post),
      updatedBy: user.registerUserId,
    })
    deleteReply(reply)
    return told('删除成功', true)
  })

  post(`${COMMENTS}/getMyMessage`, ({ user, body }) => {
    needs(body, { orgCode: user.orgCode, conAccNo: user.community.conAccNo })
    // The title fields are given twice, beside the comment and inside the whole post under
    // conInformation.
    return pagedAs(commentsFor(user), body, (comment): CommentMessage => {
      const about = postRecord(comment.form.post, user)
      return {
        ...commentRecord(comment, user),
        ...pick(about, 'createStyle', 'title', 'subTitle'),
        conInformation: about,
      }
    })
  })

  post(`${COMMENTS}/readCommentInfo`, ({ user, body }) => {
    needs(body, { orgCode: user.orgCode })
    // This marks everything that commentsFor gives for the user, not just the page that was last
    // shown.
    for (const { form } of commentsFor(user)) form.read = true
  })

  get(`${COMMENTS}/detail/:id`, ({ user, params }): ReviewedComment => {
    const comment = commentApplications.shownTo(user, params.id)
    const about = postRecord(comment.form.post, user)
    const conInformation = { ...about, userNickName: about.conEntUserAcc.userNickName }
    return { ...commentRecord(comment, user), ...reviewedFields(comment), conInformation }
  })

  get(`${REPLIES}/detail/:id`, ({ user, params }): ReviewedReply => {
    const reply = replyApplications.shownTo(user, params.id)
    // The surrounding comment is built for the same user, so its other replies are filtered as
    // they are in the list.
    const conInformationComment = commentRecord(reply.form.comment, user)
    return { ...replyRecord(reply), ...reviewedFields(reply), conInformationComment }
  })
})
