/*
 * Handles reviews of goods: listing and counting them by tag, finding what is still to be
 * reviewed, saving reviews and answering them. A review starts from an order line of the buyer,
 * which `reviewedLine` looks up, while `opinionOf` reduces the form to checked content. Saving
 * marks the line and adds the review. An answer is kept on the review itself, and `toAnswer`
 * guards both writing and deleting it.
 */
import type { ReplyForm, ReviewForm, ReviewQuery, TagCount } from '@/records/goodsReviews'
import { readFiles } from '../../../src/common/lib/files'
import { pick } from '../../../src/common/lib/pick'
import { area } from '../../core/area'
import { paged, refuse, told } from '../../core/envelope'
import { needs, rowsOf, textOf } from '../../core/forms'
import { needsFolder } from '../../files/store'
import { timeText } from '../../world/calendar'
import { goodsById } from '../../world/goods'
import { addReview, reviewById, reviewRecord, reviewsOf, type Opinion } from '../../world/goods-reviews'
import { findParam } from '../../world/params'
import type { Person } from '../../world/people'
import { orgCode } from '../../world/sample-people'
import { awaitingReview, ownDelivery, ownShopOrder, sellsFor } from '../../world/shop-orders'
import { lineRecord } from '../../world/shop-records'

/**
 * Read once on loading. Without this parameter the list is empty, so no tag is counted and none is
 * kept on a review.
 */
const tags = findParam('commentTags')?.children ?? []

function reviewsFor(query: Partial<ReviewQuery>) {
  const goods = goodsById(query.goodsId)
  needs(query, { orgCode, merchNo: goods?.merchant.merchNo })
  return goods ? reviewsOf(goods) : []
}

/** A review that is this person's to answer. An answer has the key of its review. */
function toAnswer(user: Person, id: unknown) {
  // Existence comes first because the seller check reads the merchant from the review's goods.
  const review = reviewById(id) ?? refuse('评价不存在')
  return sellsFor(user, review.goods.merchant) ? review : refuse('只有该商品的商家可以回复')
}

function opinionOf(form: ReviewForm): Opinion {
  const text = textOf(form.commentInfo)
  const pictures = readFiles(textOf(form.commentPicUrl)).map(({ url }) => url)
  // Spreading counts code points, so a simple emoji counts as one where `length` would count two.
  // Exactly 50 characters and 4 pictures still pass.
  if ([...text].length > 50 || pictures.length > 4) refuse('评价最多50个字、4张图片')
  needsFolder('personsource', ...pictures)
  // Going through the known tags, not the sent ones, drops unknown and repeated names and gives
  // the tags in the order of the parameter list.
  const named = textOf(form.commentTags).split(',')
  return {
    text,
    pictures,
    anonymous: textOf(form.anonymousStatus) === '1',
    tags: tags.map(({ value1 }) => value1).filter((tag) => named.includes(tag)),
  }
}

/** The line that a review is of: bought by this person, received, and not reviewed yet. */
function reviewedLine(buyer: Person, form: ReviewForm) {
  const line =
    ownShopOrder(buyer, form.orderNo)
      .item.parts.flatMap(awaitingReview)
      .find(({ spec }) => spec.attrId === form.attrNo) ?? refuse('该商品尚未收货或已评价')
  // This has to follow the search, because the expected goods, quantity and merchant are taken
  // from the line that was found.
  needs(form, {
    orgCode: buyer.orgCode,
    commentUserId: buyer.registerUserId,
    goodsNo: line.goods.goodsId,
    attrName: line.spec.attrName,
    goodsNum: line.quantity,
    merchNo: line.spec.merchNo,
    anonymousStatus: ['0', '1'],
  })
  return line
}

export default area(({ get, post }) => {
  post<ReviewQuery>('/shop/mobile/shopGoodsComment/list', ({ body }) => {
    const tag = textOf(body.commentTags)
    // An `onlyGood` of '1' leaves out reviews with neither text nor pictures; it doesn't look at
    // how favourable they are.
    const wanted = reviewsFor(body).filter(
      ({ tags, text, pictures }) =>
        (!tag || tags.includes(tag)) && (textOf(body.onlyGood) !== '1' || text || pictures.length),
    )
    return paged(wanted.map(reviewRecord), body)
  })

  post<ReviewQuery>('/shop/mobile/shopGoodsComment/getTagsCount', ({ body }): TagCount[] => {
    const reviews = reviewsFor(body)
    // Counts cover all reviews of the goods, whatever tag is selected. A tag that no review has is
    // left out, since a count of 0 is falsy.
    return tags
      .map(({ paramName: tagName, value1: commentTags }) => ({
        tagName,
        commentTags,
        count: reviews.filter((review) => review.tags.includes(commentTags)).length,
      }))
      .filter(({ count }) => count)
  })

  post<{ orgCode: string; prentCode: string; level: string }>(
    '/shop/mobile/param/selectValTextByParentCodeReturnObjectOfCall',
    ({ user, body }) => {
      needs(body, { orgCode: user.orgCode, level: '1' })
      return findParam(body.prentCode)?.children ?? []
    },
  )

  get('/shop/mobile/shopOrderGoodsAttr/notEvaluateMerchOrder/:orderNoMerch', ({ user, params }) => {
    const { order, part } = ownDelivery(user, params.orderNoMerch)
    return awaitingReview(part).map((line) => lineRecord(order, line))
  })

  post<{ comments: ReviewForm[] }>('/shop/mobile/shopGoodsComment/save', ({ user, body }) => {
    // Every form is checked here before anything is written, so one refused line leaves the whole
    // batch unsaved. The map is keyed by line: if two forms find the same one, the later opinion
    // replaces the earlier.
    const written = new Map(rowsOf(body.comments).map((form) => [reviewedLine(user, form), opinionOf(form)]))
    // One review with text or a picture is enough for the batch; the others may be empty.
    if (![...written.values()].some(({ text, pictures }) => text || pictures.length)) refuse('评论内容不能为空')
    for (const [line, opinion] of written) {
      line.reviewed = true
      addReview(user, line, opinion)
    }
    return told('评价成功', true)
  })

  post<ReplyForm>('/shop/mobile/shopGoodsCommentReply/save', ({ user, body }) => {
    const review = toAnswer(user, body.commentId)
    const text = textOf(body.replyInfo)
    needs(body, { ...pick(user, 'orgCode', 'merchNo'), replyUserId: user.registerUserId })
    // A review holds a single answer. Changing it takes a delete first, which resets `answer` to
    // undefined and lets this check pass again.
    if (review.answer) refuse('该评价已回复')
    if (!text || [...text].length > 50) refuse('请输入1到50个字的回复')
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
