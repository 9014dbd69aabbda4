/*
 * Runs the coupon routes through a test server under four phone numbers and checks what staff may
 * hand out, where a coupon then counts, and who may list or delete it. `form` is a valid coupon,
 * and cases override a field or two of it, so a refusal can be traced to that change. One test
 * also calls `takeCoupon` directly with an id the server returned, which works because server and
 * test share the same records.
 */
import { expect, test } from 'vitest'
import type { CouponGoods, HandedCoupon } from '@/records/coupons'
import { testServer } from '../../testing'
import { fromNow } from '../../world/calendar'
import { takeCoupon } from '../../world/coupons'
import { personFor } from '../../world/people'

const { get, post } = await testServer()
const path = '/koru/mobile/koruCouponDistriList'
/**
 * The pair of digits completes the number: '04' gives 13800000004.
 */
const [site, organisation, otherSite, member] = ['04', '05', '12', '02'].map((end) => ({ phone: `138000000${end}` }))

const form = {
  bussType: '5',
  discountAmt: '12.5',
  phoneNumber: '13800000001',
  validBeginTime: fromNow(0, '00:00:00'),
  validEndTime: fromNow(30, '23:59:59'),
}
const save = (more: object, as = site) => post<string>(`${path}/save`, { ...form, ...more }, as)
/**
 * Gives back the message and not the data, since success and refusal are told apart by their text
 * here.
 */
const remove = async (id: string, as = site) => (await get(`${path}/delete/${id}`, {}, as)).msg

test.each([
  [{ bussType: '7' }, '请选择业务类型'],
  [{ bussType: '6' }, '您暂无权限'],
  [{ bussTypeSub: 'GC99' }, '业务分类子类不存在'],
  [{ goodsId: 'SG1001' }, '商品不存在或已停售'],
  [{ discountAmt: '-5' }, '优惠金额格式有误'],
  [{ discountAmt: '0' }, '优惠金额必须大于0'],
  [{ validEndTime: 'soon' }, '有效期有误'],
  [{ phoneNumber: '13999990000' }, '该手机号尚未注册'],
])("a site's coupon with %o is refused", async (more, msg) => {
  expect((await save(more)).msg).toBe(msg)
})

test("a site's coupon is good for its own goods alone", async () => {
  // The counts below are exact, so the holder is someone other than the person in `form`, who is
  // handed coupons by other cases.
  const holder = { phone: personFor('13900007702').phoneNumber }
  await save({ phoneNumber: holder.phone })
  const usable = async (goodsId: string) =>
    (await post<unknown[]>(`${path}/getCoupons`, { bussType: '5', goodsId }, holder)).data.length
  expect([await usable('SG1006'), await usable('SG1001')]).toEqual([1, 0])
})

// Business 7 is missing here because the table above expects it to be refused.
test.each(['1', '2', '3', '4', '5', '6', '8'])('what is offered for business %s takes its coupon', async (bussType) => {
  const { data } = await post<CouponGoods[]>(`${path}/getGoodsList`, { commType: bussType }, organisation)
  const { goodsId } = data[0]!
  const { data: id } = await save({ bussType, goodsId }, organisation)
  // The coupon has to be used before `remove` is tried, as its use is what makes the deletion
  // fail.
  expect(takeCoupon(personFor(form.phoneNumber), id, { bussType, goodsId }).discountAmt).toBe(12.5)
  expect(await remove(id, organisation)).toBe('只能删除未使用的优惠券')
})

test('coupons are handed out, listed and deleted by their own staff', async () => {
  const { data: id } = await save({})
  // The list runs newest first, so its first row is the coupon just saved. The `?.` covers an
  // answer whose data is null.
  const first = async (as = site) => (await post<HandedCoupon[] | null>(`${path}/list`, {}, as)).data?.[0]?.id
  expect([await first(), await first(otherSite), await first(member)]).toEqual([id, undefined, undefined])
  expect((await save({}, member)).msg).toBe('您暂无权限')
  // The calls run in this order: another site's attempt must leave the coupon in place for its own
  // site, and the repeat then finds nothing.
  expect([await remove(id, otherSite), await remove(id), await remove(id)]).toEqual([
    '优惠券不存在',
    '删除成功',
    '优惠券不存在',
  ])
  // A deleted coupon's number is not given out again.
  expect((await save({})).data).not.toBe(id)
})
