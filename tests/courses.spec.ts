/*
 * Covers online courses from two sides: members who buy them and comment on them, and staff who
 * decide on the comments. Purchases run through the pages, and the button of a course or the list
 * of orders then shows what the server holds. Comments are often written or decided by direct
 * calls, which lets a test change the server's data behind a page that is already open. A new
 * comment waits until staff accept it with '1' or reject it with '2'.
 */
import type { CourseComment } from '@/records/courses'
import type { App } from './support/app'
import { sent, sentTo } from './support/forms'
import { lostAnswers } from './support/lost'
import { fromOffice } from './support/office'
import { newMember } from './support/people'
import { scrollToEnd } from './support/scroll'
import { expect, test } from './test'

const COURSE = '/pages_D/vivew/onlineCourses/courseInfo/index'
const ORDER = '/pages_D/vivew/onlineCourses/courseOrderDetail/index'
const RESULT = '/pages_D/vivew/onlineCourses/courseOrderDetail/coursePayResult'
const ORDERS = '/pages_C/vivew/shopping/shoppingOrder/shoppingOrderList'
const REVIEW = '/pages_A/vivew/mobileoffice/CourseReview'
const STAFF = '13800000005'

/**
 * Courses, orders and comments are all articles, so this serves on each of their pages.
 */
const rows = (app: App) => app.top.getByRole('article')

test('a course is bought with the payment cancelled first, and then stands under my courses', async ({ app, page }) => {
  await app.start({ as: newMember() })
  await app.tap('课程')
  await app.tab('体能康复')
  await expect(rows(app)).toHaveCount(3)
  await rows(app).getByText('踝膝损伤的预防与康复').click()
  // Starts collecting before the click, so that it sees both requests if the double click sends
  // two.
  const orders = sentTo(app, '/classOrderInfo/create')
  await app.top.getByRole('button', { name: '立即购买' }).dblclick()
  await app.isAt(ORDER)
  expect(orders).toHaveLength(1)
  await expect(app.top.getByRole('timer')).toContainText('支付关闭')
  await app.tap('立即支付')
  await app.tap('取消支付')
  await app.isAt(RESULT, { payStatus: '2', orgCode: '10000001', commType: '6' })

  await page.goBack()
  // Going back from the result leads to the course and not to the order, whose payment was
  // cancelled.
  await app.isAt(COURSE)
  await app.tap('立即购买')
  await expect(page.getByText('该课程订单已创建，是否继续购买？')).toBeVisible()
  await app.tap('购买')
  // The unpaid order is still open, so buying again leads to the list of orders instead of
  // creating another one.
  await app.isAt(ORDERS, { orderType: '1' })
  await app.tap('支付')
  await app.tap('立即支付')
  await app.tap('支付成功')
  await app.tap('我的课程')
  await app.isAt('/pages_D/vivew/onlineCourses/myCourse/courseHome')
  await app.top.getByText('踝膝损伤的预防与康复').click()
  await expect(app.top.getByRole('button', { name: '已购买' })).toBeDisabled()

  await page.goBack()
  await page.goBack()
  await app.isAt(ORDERS)
  // The list was loaded before the payment and has to follow it. The check also needs exactly one
  // row, so both attempts must have shared one order.
  await expect(rows(app)).toContainText('已支付')
})

test('a course that names no price is not offered as free', async ({ app }) => {
  await app.start()
  // `null` becomes 0 when it is used as a number, so a careless comparison would offer this course
  // as free.
  const data = { courseNo: 'K202', courseName: '三十天控球训练', presentPrice: null }
  await app.answer('/koru/mobile/classCourse/detail', data)
  await app.open(COURSE, { courseNo: 'K202' })
  await expect(app.top.getByRole('button', { name: '立即购买' })).toBeVisible()
})

test('a free course needs no payment, and its order names who shared it', async ({ app }) => {
  await app.start({ as: newMember() })
  await app.open(COURSE, { courseNo: 'K210', recommendUserId: 'R7' })
  // Listens before the tap, or the request could be gone before anyone waits for it. The
  // `recommendUserId` of the page's address must be passed on to the order.
  const order = sent(app, '/classOrderInfo/create')
  await app.tap('免费领取')
  expect(await order).toMatchObject({ courseNo: 'K210', recommendUserId: 'R7' })
  await expect(app.top.getByRole('heading', { name: '购买成功' })).toBeVisible()
})

test.describe('when the answer is lost', () => {
  test.use({ expectedError: lostAnswers })

  test('a free course is had, and one with a price has its order', async ({ app, page }) => {
    await app.start({ as: newMember() })
    // The same lost answer has two outcomes: the free course is owned at once, while the other one
    // has an order that still has to be paid.
    for (const [courseNo, button] of [
      ['K210', '免费领取'],
      ['K202', '立即购买'],
    ] as const) {
      await app.open(COURSE, { courseNo })
      await app.fault({ path: '/koru/mobile/classOrderInfo/create', kind: 'lose' })
      await app.tap(button)
      await app.says('网络异常,请重试')
      if (courseNo === 'K210') await expect(app.top.getByRole('button', { name: '已购买' })).toBeDisabled()
    }
    // The question about an existing order shows that the lost request did create one.
    await app.tap('立即购买')
    await expect(page.getByText('该课程订单已创建，是否继续购买？')).toBeVisible()
  })

  test('a comment that a colleague has decided shows that decision, and leaves the list', async ({ app, page }) => {
    await app.call(newMember(), 'POST', '/koru/mobile/classComment/create', { courseNo: 'K212', commentInfo: '灌水' })
    const [waiting] = await app.call<CourseComment[]>(STAFF, 'POST', '/koru/mobile/classComment/auditList', {})
    await fromOffice(app, STAFF, '评论确认')
    await app.top.getByText('灌水').click()
    await app.top.getByPlaceholder('请输入确认的意见').fill('离题')
    const decision = { id: waiting!.id, artificialStatus: '2', auditInfo: '重复发布' }
    // A colleague decides while this comment is open in the form. The page's own decision then
    // gets no answer, so it has to show what the server holds: 重复发布, not 离题.
    await app.call(STAFF, 'POST', '/koru/mobile/classComment/audit', decision)
    await app.fault({ path: '/koru/mobile/classComment/audit', kind: 'lose' })
    await app.tap('不通过')
    await app.tap('确定')
    await app.says('网络异常,请重试')
    await app.isAt(`${REVIEW}/throughReview`)
    await expect(app.top.getByText('重复发布')).toBeVisible()
    await page.goBack()
    // Waits for the list to have rows, because the comment would also be absent from a list that
    // is still loading.
    await expect(rows(app).first()).toBeVisible()
    await expect(app.top.getByText('灌水')).toHaveCount(0)
  })
})

test('a comment keeps its text when refused, waits for staff, and shows once confirmed', async ({ app, page }) => {
  await app.start({ as: newMember() })
  await app.open(COURSE, { courseNo: 'K211' })
  await app.tap('写评论')
  await page.getByPlaceholder('说说这门课怎么样').fill(' 传球讲得很透 ')
  await app.fault({ path: '/koru/mobile/classComment/create', kind: 'refuse', msg: '系统繁忙' })
  await app.tap('提交')
  await app.says('系统繁忙')
  // Nothing is typed again, so this only succeeds if the refused text was kept.
  await app.tap('提交')
  await app.says('评论已提交')

  const [waiting] = await app.call<CourseComment[]>(STAFF, 'POST', '/koru/mobile/classComment/auditList', {})
  await page.reload()
  // The comment has been sent but isn't confirmed, so the course doesn't show it yet.
  await expect(app.top.getByText('暂无评论')).toBeVisible()
  await app.call(STAFF, 'POST', '/koru/mobile/classComment/audit', { id: waiting!.id, artificialStatus: '1' })
  await page.reload()
  await expect(rows(app).getByText('传球讲得很透')).toBeVisible()
})

test('what colleagues decide meanwhile hides no comment that still waits', async ({ app }) => {
  const writer = newMember()
  for (let n = 0; n < 12; n++) {
    await app.call(writer, 'POST', '/koru/mobile/classComment/create', { courseNo: 'K212', commentInfo: `等候${n}` })
  }
  await fromOffice(app, STAFF, '评论确认')
  // The newest come first, so 等候2 is the tenth, after 等候11 down to 等候3.
  await expect(app.top.getByText('等候2')).toBeVisible()
  // Decides the comments of one answer while the page still shows them. They no longer count as
  // waiting, so a page that simply asks for the next ten would skip 等候1 and 等候0.
  for (const { id } of await app.call<CourseComment[]>(STAFF, 'POST', '/koru/mobile/classComment/auditList', {})) {
    await app.call(STAFF, 'POST', '/koru/mobile/classComment/audit', { id, artificialStatus: '1' })
  }
  await scrollToEnd(app)
  // Must be exact, because 等候10 and 等候11 contain the same text.
  await expect(app.top.getByText('等候1', { exact: true })).toBeVisible()
})

test('staff decide one comment after another, and the list follows a run that is left halfway', async ({
  app,
  page,
}) => {
  const writer = newMember()
  for (const commentInfo of ['第一条', '第二条', '第三条']) {
    await app.call(writer, 'POST', '/koru/mobile/classComment/create', { courseNo: 'K212', commentInfo })
  }
  await fromOffice(app, STAFF, '评论确认')
  await app.top.getByText('第三条').click()
  const note = app.top.getByPlaceholder('请输入确认的意见')
  // Spaces alone are no reason for a rejection.
  await note.fill('  ')
  await app.tap('不通过')
  await app.says('请输入审核说明')
  await note.fill(' 与课程无关 ')
  await app.tap('不通过')
  await app.tap('确定')
  await expect(app.top.getByText('第二条')).toBeVisible()
  // The form moves on to the next comment by itself, and the note must not be carried over to it.
  await expect(note).toHaveValue('')

  await page.goBack()
  await expect(rows(app).first()).toContainText('第二条')
  await app.tab('不通过')
  await app.top.getByText('第三条').click()
  // A comment that has been decided opens on the page that shows the decision, not in the form.
  await app.isAt(`${REVIEW}/throughReview`)
  await expect(app.top.getByText('与课程无关')).toBeVisible()

  // An id that no comment has leads to a message and the start page, not to an empty form.
  await app.open(`${REVIEW}/confirmReview`, { id: 'gone' })
  await app.says('评论不存在')
  await app.isAt('/pages/index/index')
})
