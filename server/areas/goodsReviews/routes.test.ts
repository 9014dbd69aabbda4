/*
 * Follows a review and its answer through saving, listing, replying and deleting on one test
 * server. The calls change its data, so the order within a case matters: refusals come first, then
 * the success, then the repeat that has to fail.
 */
import { expect, test } from 'vitest'
import type { ShopGoodsComment } from '@/records/goodsReviews'
import { testServer } from '../../testing'

const { get, post } = await testServer()
const mother = { phone: '13800000002' }
const received = { orderNo: 'SO2004', attrNo: 'SG1046-3', commentInfo: '很合身', anonymousStatus: '1' }
const shipped = { orderNo: 'SO2003', attrNo: 'SG1030-3', commentInfo: '还没到' }

const save = async (comments: object[], as = mother) =>
  (await post('/shop/mobile/shopGoodsComment/save', { comments }, as)).code
const reviewsOf = async (goodsId: string) =>
  (await post<ShopGoodsComment[]>('/shop/mobile/shopGoodsComment/list', { goodsId })).data

test('a line is reviewed once, by its buyer, after it has arrived; an anonymous review names nobody', async () => {
  expect(await save([received], { phone: '13800000003' })).toBe(400)
  // One line of the batch has arrived and the other hasn't. The refusal must leave the first
  // unreviewed, or the next save couldn't return 200.
  expect(await save([received, shipped])).toBe(400)
  expect(await save([received])).toBe(200)
  expect(await save([received])).toBe(400)

  const own = (await reviewsOf('SG1046')).filter(({ commentInfo }) => commentInfo === '很合身')
  expect(own).toHaveLength(1)
  // The whole review is searched as text, so that a name, portrait or order number is caught in
  // whatever field it turns up.
  expect(JSON.stringify(own)).not.toMatch(/一诺妈妈|portrait|800002|SO2004/)
})

test("only the merchant's staff answer, once, and take the answer back", async () => {
  const { id } = (await reviewsOf('SG1010')).find(({ replyList }) => !replyList?.length)!
  const answer = async (phone: string) =>
    (await post('/shop/mobile/shopGoodsCommentReply/save', { commentId: id, replyInfo: '谢谢' }, { phone })).code
  const remove = async (phone: string) =>
    (await get(`/shop/mobile/shopGoodsCommentReply/delete/${id}`, {}, { phone })).code
  const coachOfSite = '13800000003'
  const otherMerchant = '13800000005'
  const staff = '13800000004'

  expect([await answer(coachOfSite), await answer(otherMerchant)]).toEqual([400, 400])
  // Array elements are awaited from left to right, so the second answer meets the first one
  // already stored.
  expect([await answer(staff), await answer(staff)]).toEqual([200, 400])
  expect([await remove(coachOfSite), await remove(staff)]).toEqual([400, 200])
})
