/*
 * Decides who may read a comment or reply, and turns both into the flat records that the comment
 * routes send. A comment's record holds its replies, filtered for the same reader with the same
 * rule, so a waiting reply shows only to the person who wrote it.
 */
import type { PostComment, Reply } from '@/records/community'
import { isWaiting, type Application } from '../../world/applications'
import type { Person } from '../../world/people'
import { informationNoOf, isApproved, type CommentForm, type ReplyForm } from '../../world/posts'

/** Everyone reads what is approved; the writer also reads their own words while these wait. */
export const isShownTo = (reader: Person | undefined, words: Application) =>
  isApproved(words) || (isWaiting(words) && words.applicant === reader)

export function replyRecord({ id, applicant, form, applyTime, auditStatus }: Application<ReplyForm>): Reply {
  const { conAccNo, userNickName } = applicant.community
  // Two account numbers here are those of the reply's own writer. Only beReplyConAccNo is that of
  // the person who wrote the comment.
  return {
    id,
    auditStatus,
    informationNo: informationNoOf(form.comment.form.post),
    replyConAccNo: conAccNo,
    commentConAccNo: conAccNo,
    replyUserNickName: userNickName,
    beReplyConAccNo: form.comment.applicant.community.conAccNo,
    replyInfo: form.text,
    replyTime: applyTime,
    createdTime: applyTime,
  }
}

/**
 * This does not check whether the reader may see the comment itself, so callers have to settle
 * that first. Without a reader only approved replies remain, since no applicant equals undefined.
 */
export function commentRecord(comment: Application<CommentForm>, reader?: Person): PostComment {
  const { id, applicant, form, applyTime, auditStatus } = comment
  const { conAccNo, userNickName, userHeadImg, userType } = applicant.community
  return {
    id,
    auditStatus,
    informationNo: informationNoOf(form.post),
    commentConAccNo: conAccNo,
    commentUserNickName: userNickName,
    commentUserHeadImg: userHeadImg,
    commentUserType: userType,
    provinceName: form.provinceName,
    commentInfo: form.text,
    commentTime: applyTime,
    createdTime: applyTime,
    commentReplyList: form.replies.filter((reply) => isShownTo(reader, reply)).map(replyRecord),
  }
}
