import type { CommunityAccount } from './account'
import type { AuditRecord, AuditStatus, FormStatus } from './audit'
import type { PageQuery } from './envelope'

/** "1" idea, "2" article, "3" short video. */
export type CreateStyle = '1' | '2' | '3'

/** What the posting pages write of a post. */
export interface PostForm {
  createStyle: CreateStyle
  /** A headline above `subTitle`. The app never sets it, and sends it back as it came. */
  title: string
  /** The text of an idea; the title of an article or a video. */
  subTitle: string
  /** An article's body, as HTML. */
  content: string
  /** An idea's pictures, or the covers: a JSON list of `url`, `width` and `height`, or addresses joined by ",". */
  thumbnail: string
  /** Topic values joined by ",". */
  contentCategory: string
  /** 0: title above the pictures; 1: title left of the first picture. */
  articleLayout: number
  videoUrl: string
  videoWidth: number | ''
  videoHeight: number | ''
  /** In seconds. */
  videoTime: number | ''
}

/** A community account as anyone may see it (`conEntUserAcc`). */
export interface Author extends Pick<
  CommunityAccount,
  'id' | 'conAccNo' | 'userNickName' | 'userHeadImg' | 'userBackgroundImg' | 'userType'
> {
  /** Values of the dictionary "userAccIdentityType" joined by ",". */
  identityTag: string
  /** 0: who asks doesn't follow this account. */
  mutualStatus: number
}

/** A post (`conInformation`). */
export interface Post extends PostForm {
  id: string
  /** Comments and counts name the post by this. */
  informationNo: string
  orgCode: string
  conAccNo: string
  conEntUserAcc: Author
  /** 0 draft, 1 published by its author, 2 in the stream. */
  status: 0 | 1 | 2
  /** Empty for a draft. */
  auditStatus: FormStatus
  auditInfo: string
  /** 1: the post is the web page at `contentUrl`. */
  contentIsUrl: number
  contentUrl: string
  /** 1: an upright film. */
  videoLayout: number
  createdTime: string
  updatedTime: string
  publishTime: string
  hitsNumber: number
  likeNumber: number
  collectionNumber: number
  commentNumber: number
  sharesNumber: number
  /** 1: by who asks. */
  likeStatus: number
  collectStatus: number
}

/** What a reviewer reads beside a post, a comment or a reply. */
export interface Reviewed {
  auditInfo: string
  auditLevel: string
  applyName: string
  applyPhone: string
  auditRecordList: AuditRecord[]
}

export interface PostQuery extends PageQuery {
  orgCode: string
  /** One state, or several joined by ",". */
  status: string | number
  auditStatus?: string | number
  createStyle?: string | number
  /** Whose posts. */
  conAccNo?: string
  /** Who asks. */
  currentConAccNo: string
}

/** The head of a home page. */
export interface AccountDetail {
  acc: Author
  /** "0": who asks doesn't follow it. */
  isFocus: string
  /** Works. */
  count: number
  collectNum: number
  fansNum: number
  focusNum: number
  belikeNum: number
  commentNum: number
  noReadNum: number
}

/** "1" follows, "2" ends that. */
export type FocusType = '1' | '2'

/** An answer to a comment (`conInformationCommentReply`). */
export interface Reply {
  id: string
  informationNo: string
  replyConAccNo: string
  replyUserNickName: string
  /** The account answered. */
  beReplyConAccNo: string
  /** The account that may delete it. */
  commentConAccNo: string
  replyInfo: string
  replyTime: string
  createdTime: string
  auditStatus: AuditStatus
}

/** `conInformationComment` */
export interface PostComment {
  id: string
  informationNo: string
  commentConAccNo: string
  commentUserNickName: string
  commentUserHeadImg: string
  /** "1" an enterprise account. */
  commentUserType: Author['userType']
  /** Where it was written. */
  provinceName: string
  commentInfo: string
  commentTime: string
  createdTime: string
  auditStatus: AuditStatus
  commentReplyList: Reply[]
}

export interface ReviewedComment extends PostComment, Reviewed {
  conInformation?: (Post & Pick<Author, 'userNickName'>) | null
}

export interface ReviewedReply extends Reply, Reviewed {
  conInformationComment?: PostComment | null
}

/** A comment on one of the member's posts. */
export interface CommentMessage extends PostComment, Pick<Post, 'createStyle' | 'title' | 'subTitle'> {
  conInformation: Pick<Post, 'id' | 'thumbnail' | 'videoUrl' | 'contentIsUrl' | 'contentUrl'>
}
