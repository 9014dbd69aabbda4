import type { Maybe, PageQuery } from './envelope'

/** The review of one line of an order, as its buyer writes it. */
export interface ReviewForm {
  goodsNo: string
  attrNo: string
  attrName: string
  goodsNum: number
  merchNo: string
  orderNo: string
  orgCode: string
  commentInfo: Maybe<string>
  /** JSON text of a list of `name`, `url` and `show`; empty without pictures. */
  commentPicUrl: Maybe<string>
  /** The values of its tags, joined by ",". */
  commentTags: Maybe<string>
  /** "0" named, "1" anonymous. */
  anonymousStatus: '0' | '1'
  commentUserId: string
}

/** A review as anyone reads it. */
export interface ShopGoodsComment extends Omit<ReviewForm, 'orderNo' | 'commentUserId'> {
  id: string
  commentUserName: Maybe<string>
  commentUserHeadImg: Maybe<string>
  commentTime: string
  /** The merchant's answers, of which the first is shown. */
  replyList: Maybe<ShopGoodsCommentReply[]>
}

export interface ReplyForm {
  commentId: string
  orgCode: string
  merchNo: string
  replyUserId: string
  replyInfo: string
}

export interface ShopGoodsCommentReply extends Omit<ReplyForm, 'replyUserId'> {
  id: string
  replyTime: string
}

export interface ReviewQuery extends PageQuery {
  orgCode: string
  goodsId: string
  merchNo: string
  /** One tag's value; empty for all reviews. */
  commentTags?: string
  /** "1": only reviews that have something to show. */
  onlyGood?: '1'
}

export interface TagCount {
  tagName: string
  commentTags: string
  count: number
}
