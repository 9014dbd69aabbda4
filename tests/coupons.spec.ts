/*
 * Follows a coupon from the form where staff hand it out to the order that it makes cheaper, and
 * checks the form and the list around it. `openForm` goes through the office page and the list, so
 * going back from the form ends on a list that was already loaded. Each member is new where
 * coupons are counted by phone number, so the counts start from zero.
 */
import { validityOf } from '@/pages_A/components/office/coupons/coupons'
import type { HandedCoupon } from '@/records/coupons'
import type { App } from './support/app'
import { pick, sent, sentTo } from './support/forms'
import { lostAnswers, tapAgain } from './support/lost'
import { fromOffice } from './support/office'
import { newMember } from './support/people'
import { toBuy, withAddress } from './support/shop'
import { expect, test } from './test'

const PAGES = '/pages_A/vivew/mobileoffice/distributeCoupons'
const PATH = '/koru/mobile/koruCouponDistriList'
/**
 * This account is offered only goods and activities. The test of the form's checks needs courses
 * and events, and uses another account.
 */
const SITE = '13800000004'

const tickets = (app: App) => app.top.locator('.coupon')

async function openForm(app: App, as: string) {
  await fromOffice(app, as, '优惠券发放')
  // A coupon on show means that the list has been read, so faults queued later for the list don't
  // meet this first request.
  await tickets(app).first().waitFor()
  await app.tap('优惠券发放')
  await app.isAt(`${PAGES}/addCoupons`)
}

test('a coupon goes from the desk to a cheaper order', async ({ app }) => {
  const member = newMember()
  await withAddress(app, member)
  await openForm(app, SITE)
  await pick(app, '业务分类', '商城商品')
  await pick(app, '业务分类子类', '球衣')
  await app.top.getByText('请选择商品名称').click()
  await app.isAt(`${PAGES}/selectGood`, { commType: '5', commTypeSub: 'GC01' })
  await app.tap(/启航系列 双面篮球服/)
  await app.top.getByLabel('优惠金额').fill('30.5')
  await app.top.getByLabel('用户手机号').fill(member)
  const saves = sentTo(app, `${PATH}/save`)
  await app.top.getByRole('button', { name: '确认发放' }).dblclick()
  await app.isAt(`${PAGES}/distributeCoupons`)
  await expect(tickets(app).first()).toContainText(new RegExp(`¥30.5未使用.*启航系列.*${member}`))
  // The array has one entry, so the double click may send only one save. The codes are those that
  // the goods page was opened with.
  expect(saves).toMatchObject([{ bussType: '5', bussTypeSub: 'GC01', goodsId: 'SG1006', merchNo: 'M1001' }])

  await app.start({ as: member })
  const goodsPlace = [await toBuy(app, 'SG1006-1')]
  await app.open('/pages_C/vivew/shopping/shoppingPay/shoppingPay', { type: 'shop' }, { goodsPlace })
  // 159 and 5 for freight, less the coupon.
  await app.shows('133.5')
})

test.describe('without an answer', () => {
  test.use({ expectedError: lostAnswers })

  test('a coupon is not handed out twice, but a second one like it can be', async ({ app }) => {
    const member = newMember()
    await withAddress(app, member)
    const fill = async () => {
      await pick(app, '业务分类', '活动')
      await app.top.getByLabel('优惠金额').fill('20')
      await app.top.getByLabel('用户手机号').fill(member)
    }
    await openForm(app, SITE)
    await fill()
    // The list is read once before the coupon is handed out, and only the look-up after it fails.
    await app.fault({ path: `${PATH}/list`, kind: 'delay', ms: 0 })
    // The coupon exists after the first tap, but the look-up that would show it fails. The second
    // tap has to find it and not hand out another, hence one coupon.
    await tapAgain(app, { [`${PATH}/save`]: 'lose', [`${PATH}/list`]: 'drop' }, () => app.tap('确认发放'))
    await app.isAt(`${PAGES}/distributeCoupons`)
    await expect(tickets(app).filter({ hasText: member })).toHaveCount(1)

    await app.tap('优惠券发放')
    await fill()
    // Business, amount and phone are the same as before, but this coupon is meant as a second one.
    // The earlier coupon must not be taken for it.
    await tapAgain(app, { [`${PATH}/save`]: 'drop' }, () => app.tap('确认发放'))
    await app.isAt(`${PAGES}/distributeCoupons`)
    await expect(tickets(app).filter({ hasText: member })).toHaveCount(2)

    await app.tap('优惠券发放')
    await fill()
    await app.fault({ path: `${PATH}/list`, kind: 'delay', ms: 0 })
    await app.fault({ path: `${PATH}/save`, kind: 'lose' })
    // The look-up fails however often it is tried, so the form can only report the error. Once the
    // faults are cleared, the list shows the third coupon, which the server had saved.
    await app.fault({ path: `${PATH}/list`, kind: 'drop', times: 999 })
    await app.tap('确认发放')
    await app.says('网络异常,请重试')
    await app.desk('DELETE', 'faults')
    await app.page.goBack()
    await expect(tickets(app).filter({ hasText: member })).toHaveCount(3)
  })
})

test('the form checks in order, forgets the goods of another business, and stays filled when refused', async ({
  app,
}) => {
  const refused = async (text: string) => {
    await app.tap('确认发放')
    await app.says(text)
  }
  await openForm(app, '13800000005')
  await refused('请选择业务类型')
  await pick(app, '业务分类', '线上课程')
  await app.top.getByText('请选择商品名称').click()
  // A course is chosen only to be forgotten: the change to 青训赛事 must clear it, and the saved body
  // is checked for that.
  await app.tap(/三十天控球训练/)
  await app.isAt(`${PAGES}/addCoupons`)
  await pick(app, '业务分类', '青训赛事')
  await pick(app, '业务分类子类', '挑战赛')
  await refused('请输入优惠金额')
  // A second decimal point makes this no number, which gets another message than an empty field.
  await app.top.getByLabel('优惠金额').fill('1.2.')
  await refused('优惠金额格式有误')
  await app.top.getByLabel('优惠金额').fill('12')
  await pick(app, '有效期', '三个月')
  await refused('请输入用户手机号')
  await app.top.getByLabel('用户手机号').fill('13999990000')
  const body = sent(app, `${PATH}/save`)
  await refused('该手机号尚未注册')
  // The name is joined from business and subtype, and three months chosen in the form must give
  // the same dates as `validityOf(3)`.
  expect(await body).toMatchObject({ couponName: '青训赛事/挑战赛', goodsId: '', merchNo: '', ...validityOf(3) })
  await expect(app.top.getByLabel('优惠金额')).toHaveValue('12')
})

test('a site is offered no courses', async ({ app, page }) => {
  await openForm(app, SITE)
  await app.top.getByText('请选择业务分类').click()
  // The options' texts run together, so a course between these two would break the match.
  await expect(page.locator('.van-picker:visible')).toContainText('商城商品活动')
})

test('deleting coupons makes the next page skip none, and come by itself once nothing scrolls', async ({ app }) => {
  test.slow()
  await fromOffice(app, SITE, '优惠券发放')
  await expect(tickets(app)).toHaveCount(10)
  // The browser asks again by itself, and the coupon is gone by then.
  await app.fault({ path: `${PATH}/delete`, kind: 'lose' })
  for (let deleted = 0; deleted < 4; deleted++) {
    const before = await tickets(app).count()
    // A dispatched click doesn't scroll the button into view as a normal one would, so the next
    // page can't come from scrolling.
    await app.top.getByRole('button', { name: '删除' }).nth(1).dispatchEvent('click')
    await app.tap('确定')
    await app.says(deleted ? '删除成功' : '操作成功')
    // Any other count will do, not just one less, because the next page may arrive together with
    // the deletion.
    await expect(tickets(app)).not.toHaveCount(before)
  }
  // Four deletions leave six of the ten coupons, so an eleventh proves that more were loaded
  // without a scroll.
  await expect(tickets(app).nth(10)).toBeAttached()

  await expect(async () => {
    await app.top.getByRole('status').scrollIntoViewIfNeeded()
    await expect(app.top.getByRole('status')).toContainText('到底了', { timeout: 500 })
  }).toPass()
  const left = await app.call<HandedCoupon[]>(SITE, 'POST', `${PATH}/list`, { pageSize: 99 })
  await expect(tickets(app)).toContainText(left.map(({ phoneNumber }) => phoneNumber!))
  // The line above accepts further coupons between the expected ones, so the count has to rule out
  // duplicates.
  await expect(tickets(app)).toHaveCount(left.length)
})
