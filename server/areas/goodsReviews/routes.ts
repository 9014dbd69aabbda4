import type { ReplyForm, ReviewQuery, TagCount } from '@/records/goodsReviews'
import { area } from '../../core/area'
import { paged, refuse, told } from '../../core/envelope'
import { textOf } from '../../core/forms'
import { timeText } from '../../world/calendar'
import { goodsById } from '../../world/goods'
import { reviewById, reviewRecord, reviewsOf } from '../../world/goods-reviews'
import { findParam } from '../../world/params'
import type { Person } from '../../world/people'

const tags = findParam('commentTags')?.children ?? []

function reviewsFor({ goodsId }: Partial<ReviewQuery>) {
  const goods = goodsById(goodsId)
  return goods ? reviewsOf(goods) : []
}

/** A review that is this person's to answer. An answer has the key of its review. */
function toAnswer(user: Person, id: unknown) {
  const review = reviewById(id) ?? refuse('评价不存在')
  return review.spec.merchNo === user.merchNo ? review : refuse('只有该商品的商家可以回复')
}

export default area(({ get, post }) => {
  post<ReviewQuery>('/shop/mobile/shopGoodsComment/list', ({ body }) => {
    const tag = textOf(body.commentTags)
    const wanted = reviewsFor(body).filter(
      ({ tags, text, pictures }) =>
        (!tag || tags.includes(tag)) && (textOf(body.onlyGood) !== '1' || text || pictures.length),
    )
    return paged(wanted.map(reviewRecord), body)
  })

  post<ReviewQuery>('/shop/mobile/shopGoodsComment/getTagsCount', ({ body }): TagCount[] =>
    tags
      .map(({ paramName: tagName, value1: commentTags }) => ({
        ...{ tagName, commentTags },
        count: reviewsFor(body).filter((review) => review.tags.includes(commentTags)).length,
      }))
      .filter(({ count }) => count),
  )

  post<{ prentCode: string }>(
    '/shop/mobile/param/selectValTextByParentCodeReturnObjectOfCall',
    ({ body }) => findParam(body.prentCode)?.children ?? [],
  )

  post<ReplyForm>('/shop/mobile/shopGoodsCommentReply/save', ({ user, body }) => {
    const review = toAnswer(user, body.commentId)
    const text = textOf(body.replyInfo)
    if (review.answer) refuse('该评价已回复')
    if (!text || text.length > 50) refuse('请输入1到50个字的回复')
    review.answer = { text, time: timeText() }
    return told('回复成功', true)
  })

  get('/shop/mobile/shopGoodsCommentReply/delete/:id', ({ user, params }) => {
    const review = toAnswer(user, params.id)
    if (!review.answer) refuse('回复不存在')
    review.answer = undefined
    return told('删除成功', true)
  })
})
