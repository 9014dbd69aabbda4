/*
 * Checks how pages recover when something was missing at first: a login, an answer, the opener's
 * record or the dictionaries. Visitors sign in from the page itself and must then see its data
 * without opening it again.
 */
import { signIn } from './support/people'
import { expect, test } from './test'

test("a visitor on a list of a member's own signs in there, and gets its rows and counts", async ({ app }) => {
  await app.start({ at: '/pages_A/vivew/order/orderList' })
  await app.tap('去登录')
  await signIn(app, '13800000008')
  // The counts must start with 1 to 9, so a 0 left from before the sign-in fails.
  await app.shows(/我的报名\([1-9]\d*\)\s*我的队伍\([1-9]/)
  await app.shows('下单时间')
})

test('one tap on the retry brings all that the page has missed', async ({ app }) => {
  // Both faults are set before the start, since the page sends these requests as it opens. A
  // single tap must repeat the two of them.
  await app.fault({ path: '/koru/mobile/ththGoodsInfo/detail', kind: 'refuse' })
  await app.fault({ path: '/koru/mobile/ththGoodsScheInfo/getSchedules', kind: 'refuse' })
  await app.start({ at: '/pages_D/vivew/scheduleList/scheduleList1', query: { goodsId: 'T1005', attrId: 'T10051' } })
  await app.top.getByText('加载失败，点此重试').click()
  await app.shows('1号场')
  await app.shows('滨江公开赛（北京站） - 公开组')
})

test("a page that is opened without its opener's record says so", async ({ app }) => {
  await app.start({ at: '/pages_D/vivew/competition/eventDetails' })
  await app.shows('暂无数据')
})

for (const [page, shows] of [
  ['information/information_gr', '绑定手机号：13800000008'],
  ['information/information_sz', '138****0008'],
  ['settingMage/settingMagemodifyPhone', '138****0008'],
] as const)
  test(`a visitor on ${page} signs in there, and gets the record`, async ({ app }) => {
    await app.start({ at: `/pages_A/vivew/${page}` })
    await app.tap('去登录')
    await signIn(app, '13800000008')
    await app.shows(shows)
  })

test('dictionaries that failed at the first launch come with the next page', async ({ app }) => {
  await app.fault({ path: '/system/mobile/dict/getAllNew', kind: 'refuse', msg: '字典维护中' })
  await app.start({ at: '/pages_A/vivew/order/orderList' })
  await app.says('字典维护中')
  // Clears what is left of the fault, so that the requests after the sign-in can succeed.
  await app.desk('DELETE', 'faults')
  await app.tap('去登录')
  // Polls because the dictionaries reach storage some time after the tap, with nothing on the page
  // to wait for.
  await expect.poll(() => app.stored('textList')).toHaveProperty('sex')
})
