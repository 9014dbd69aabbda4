/*
 * Plays through what can happen to a team: players join, are put in order and removed, a window
 * runs out, a registration is refunded. The tests make a team on the server or take QT2005 as it
 * stands, open its page, and compare what the page shows with what it sends and with what a reload
 * brings back. Drags and pulls are raw touches from one helper, and `names` reads a list in its
 * order. A fault is set just before the step that it should hit, and holds for one call unless
 * `times` says more.
 */
import type { Locator } from '@playwright/test'
import type { EntryOrder } from '@/records/games'
import type { App } from './support/app'
import { choose, plain } from './support/files'
import { dialog } from './support/forms'
import { lostAnswers } from './support/lost'
import { withProfile } from './support/people'
import { newTeam } from './support/teams'
import { expect, test } from './test'

const YOUTH_TEAM = '/pages_D/vivew/youthGame/playerManagement/playerManagement'
const COACH = '13800000003'

/** A youth team that has only its leader 王甲 so far. */
async function newYouthTeam(app: App, phone: string) {
  // The last three digits of the phone tell the teams apart: 13900100040 makes 队040.
  const wish = { goodsId: 'Q1034', attrId: 'Q10345', teamName: `队${phone.slice(-3)}` }
  await withProfile(app, phone, '王', '甲')
  const order = await app.call<EntryOrder>(phone, 'POST', '/koru/mobile/qxOrderInfo/qxCreate', wish)
  // The number of the team comes with the order. The result has the form that `app.start` takes,
  // and its `query` also serves to name the team to the server.
  return { as: phone, at: YOUTH_TEAM, query: { teamSignNo: order.qxSignupInfo!.teamSignNo } }
}

/**
 * Gives a locator, not a list of texts, so each expectation reads the page afresh and waits until
 * the order is right.
 */
const names = (app: App, list = '球员') =>
  app.top.getByRole('region', { name: list }).getByRole('listitem').getByRole('heading')

/** A finger comes down, rests for `hold` milliseconds, and goes down or up the screen. */
async function stroke({ page }: App, from: Locator, by: number, hold: number) {
  // Playwright's touchscreen can tap but not move, so the touches go through the DevTools
  // protocol, which needs Chromium.
  const fingers = await page.context().newCDPSession(page)
  const { x, y } = (await from.boundingBox())!
  // `moved` counts from the first touch, not from the last step. The ten pixels put the finger
  // inside the element instead of on its edge.
  const touch = (type: 'touchStart' | 'touchMove', moved: number) =>
    fingers.send('Input.dispatchTouchEvent', { type, touchPoints: [{ x: x + 10, y: y + 10 + moved }] })
  await touch('touchStart', 0)
  await page.waitForTimeout(hold)
  // Eight small moves instead of one jump: a pull of 240 goes to 30, 60 and so on up to 240.
  for (let step = 1; step <= 8; step++) {
    await touch('touchMove', (by * step) / 8)
    // A stroke without a hold goes through without a pause; one with a hold rests 120 ms after
    // each step, so that the list can follow.
    await page.waitForTimeout(hold && 120)
  }
  await page.waitForTimeout(hold)
  // The protocol wants an empty list of points at the end of a touch.
  await fingers.send('Input.dispatchTouchEvent', { type: 'touchEnd', touchPoints: [] })
}

/** Takes a row to the place of another. */
async function drag(app: App, rows: Locator, from: number, to: number) {
  // The list can be ordered only while this hint shows, so a drag before it would do nothing.
  await expect(app.top.getByText('可调整顺序').first()).toBeVisible()
  // Touches count from the edge of the window, so the row has to be in view first. Both boxes are
  // measured after the scrolling, which moves them.
  await rows.nth(from).evaluate((row) => row.scrollIntoView({ block: 'center' }))
  const start = await rows.nth(from).boundingBox()
  const end = await rows.nth(to).boundingBox()
  // The distance between the tops of the two rows, negative when the row goes up. Resting for 600
  // ms makes the touch a long press, which a pull is not.
  await stroke(app, rows.nth(from), end!.y - start!.y, 600)
}

/**
 * Without a hold the same stroke is a pull that reloads the page. The page on top must have just
 * one link, or finding its box throws.
 */
const pullDown = (app: App) => stroke(app, app.top.getByRole('link'), 240, 0)
/**
 * Has to be called before the drag ends, or the answer may have passed already. That is why the
 * tests start both in one `Promise.all`.
 */
const saved = (app: App) => app.page.waitForResponse(/updateUserPosition/)

test('a team forms as players join; its captain orders and removes them', async ({ app, page }) => {
  const { join, opening } = await newTeam(app, '1390010001')
  await join('乙')
  await app.start(opening)
  await expect(app.top.getByText('组队中 2/4')).toBeVisible()
  await expect(app.top.getByRole('timer')).toHaveText('23 时 59 分')

  await join('丙', '丁')
  await page.reload()
  await expect(names(app)).toHaveText(['王甲', '王乙', '王丙', '王丁'])
  // With four players the team is complete and its window is gone. The hint about the order is not
  // there yet either: it comes with a fifth player, and `drag` waits for it.
  await expect(app.top.getByText(/组队中|入队倒计时|可调整顺序/)).toHaveCount(0)

  await join('戊')
  await page.reload()
  // Indexes count from zero: 王戊 goes from the fifth place to the third, and 王丙 and 王丁 move down by
  // one.
  const [reply] = await Promise.all([saved(app), drag(app, names(app), 4, 2)])
  // `userPosition` goes by the place in the new order, not by the player: the first four get '0'
  // and the fifth '1', here 王丁. `sort` counts from one.
  expect(reply.request().postDataJSON().ththTeamUserList).toMatchObject(
    ['0', '0', '0', '0', '1'].map((userPosition, at) => ({ userPosition, sort: at + 1 })),
  )
  await expect(names(app)).toHaveText(['王甲', '王乙', '王戊', '王丙', '王丁'])

  // The captain can't remove himself.
  await expect(app.top.getByRole('button', { name: '移除王甲' })).toHaveCount(0)
  await app.top.getByRole('button', { name: '移除王乙' }).tap()
  await app.tap('确认')
  await app.says('移除成功')
  await expect(names(app)).toHaveText(['王甲', '王戊', '王丙', '王丁'])
})

test('the captain changes name and logo, and the poster is made anew', async ({ app, page }) => {
  const { opening } = await newTeam(app, '1390010002')
  await app.start({ ...opening, stored: { uploadsExplained: true } })
  const poster = page.getByAltText('组队邀请码')
  await app.tap('查看组队邀请码')
  // Kept to compare with at the end, when name and logo have changed.
  const before = await poster.getAttribute('src')
  await app.tap('关闭')

  await app.tap('修改')
  const name = page.getByPlaceholder('请输入球队名称')
  // A single space counts as no name.
  await name.fill(' ')
  await app.tap('确认')
  await app.says('球队报名不能为空')
  await name.fill('夜鹰')
  await choose(app, page.getByRole('button', { name: '上传照片' }), '从相册中选择', [await plain('1.jpg', 400, 400)])
  await app.tap('确定')
  await expect(page.getByRole('button', { name: '查看或更换照片' })).toBeVisible()

  // Refuses one call. The sheet has to stay open with its name and logo, as the second tap on 确认
  // sends them again without filling in anything.
  await app.fault({ path: '/koru/mobile/ththTeamSignupInfo/updateTeamInfo', kind: 'refuse', msg: '稍后再试' })
  await app.tap('确认')
  await app.says('稍后再试')
  await app.tap('确认')
  await expect(app.top.getByRole('heading', { name: '夜鹰' })).toBeVisible()
  await expect(app.top.locator('img[src*="personsource"]')).toBeVisible()

  await app.tap('查看组队邀请码')
  // Waits for another address, since the new poster may take a moment to replace the old one.
  await expect(poster).not.toHaveAttribute('src', before!)
})

test.describe('without a network', () => {
  // Refused and failed calls leave this message in the console, which would otherwise fail the
  // test at its end.
  test.use({ expectedError: /Failed to load resource/ })

  test('the team shows without its window, and the list is as it was after a failed change', async ({ app }) => {
    const { join, opening } = await newTeam(app, '1390010003')
    await join('乙', '丙', '丁', '戊')
    const all = ['王甲', '王乙', '王丙', '王丁', '王戊']
    // Fifty times, so that a second reading of the parameters is refused as well. The team must
    // show all the same.
    await app.fault({ path: '/system/mobile/param/selectSysParamAll', kind: 'refuse', times: 50 })
    await app.start(opening)
    await expect(names(app)).toHaveText(all)

    await app.fault({ path: '/koru/mobile/ththTeamUser/updateUserPosition', kind: 'refuse', msg: '不能排序' })
    // Waiting for the message starts together with the drag, so that it can't come and go unseen.
    // The list shows the old order again after the refusal.
    await Promise.all([app.says('不能排序'), drag(app, names(app), 1, 2)])
    await expect(names(app)).toHaveText(all)

    await app.page.context().setOffline(true)
    await Promise.all([app.says('网络异常'), drag(app, names(app), 2, 1)])
    await expect(names(app)).toHaveText(all)

    await app.tap('移除王乙')
    // The network may come back only after the request has failed; otherwise the removal could
    // still get through and 王乙 would be gone.
    await Promise.all([app.page.waitForEvent('requestfailed'), app.tap('确认')])
    await app.page.context().setOffline(false)
    await expect(names(app)).toHaveText(all)

    // Who is removed is gone, even though the team can't be read again.
    await app.fault({ path: '/koru/mobile/ththTeamSignupInfo/queryTeamMemberByTeamSignNo', kind: 'error' })
    // The removal itself goes through here, and just the reading after it fails. So the page has
    // to take the row out by itself.
    await app.tap('移除王丙')
    await app.tap('确认')
    await expect(names(app)).toHaveText(['王甲', '王乙', '王丁', '王戊'])
  })
})

test('a youth leader adds a coach and deletes him again', async ({ app, page }) => {
  await app.start(await newYouthTeam(app, '13900100040'))
  await app.tap('修改')
  await page.getByPlaceholder('请输入球队名称').fill('夜鹰')
  await app.tap('确认')
  await app.shows('夜鹰')
  await app.tap('添加领队及教练')
  // The fields are checked one after another, and each tap tells of the first one that is wrong:
  // no name, then no number, then a number that is too short.
  await app.tap('确认')
  await app.says('姓名不能为空')
  await page.getByPlaceholder('请输入姓名').fill('赵强')
  await app.tap('确认')
  await app.says('手机号不能为空')
  await page.getByPlaceholder('请输入手机号').fill('139')
  await app.tap('确认')
  await app.says('请输入正确的手机号')
  await page.getByPlaceholder('请输入手机号').fill('13900100041')
  await page.getByText('副领队').click()
  await page.getByText('主教练').tap()
  await app.tap('确定')
  // The picker has its own button and lies over the sheet, so it has to be gone before the sheet
  // is confirmed.
  await expect(page.locator('.van-picker')).toBeHidden()
  // Counts the calls that add somebody. It is compared at the very end, so that a late second call
  // would be counted too.
  let sent = 0
  page.on('request', (request) => (sent += Number(request.url().includes('addManagement'))))
  // The second half of a double tap lands on the sheet as it slides away.
  await page.getByRole('button', { name: '确认' }).evaluate(async (button: HTMLElement) => {
    const sheet = button.closest('.van-popup')!
    // The observer has to be in place before the click. It answers at the first change of the
    // sheet's class, which is when the sheet begins to leave.
    const leaving = new Promise((seen) => new MutationObserver(seen).observe(sheet, { attributeFilter: ['class'] }))
    button.click()
    await leaving
    // Lets the work that is already waiting run first, so the second click meets the sheet on its
    // way out and not in the same turn as the first.
    await new Promise((later) => setTimeout(later))
    button.click()
  })
  await expect(names(app, '领队及教练')).toHaveText(['王甲', '赵强'])

  await app.tap('移除赵强')
  await expect(page.getByText('您确定要删除赵强主教练吗?')).toBeVisible()
  await app.tap('确认')
  await app.says('赵强主教练删除成功！')
  await expect(names(app, '领队及教练')).toHaveText(['王甲'])

  await app.tap('添加领队及教练')
  // The sheet opens empty again, with nothing left of the coach who was added before.
  await expect(page.getByPlaceholder('请输入姓名')).toBeEmpty()
  expect(sent).toBe(1)
})

test.describe('when the answer is lost, and the team can not be read either', () => {
  test.use({ expectedError: lostAnswers })

  test('a coach shows once the second try is told of the first, and is gone once a second removal is refused', async ({
    app,
    page,
  }) => {
    const members = '/koru/mobile/qxSignupInfo/queryTeamMemberByTeamSignNo'
    await app.start(await newYouthTeam(app, '13900100060'))
    const staff = names(app, '领队及教练')
    // Confirms a sheet or a question so that the server carries out the call but the page never
    // hears of it.
    async function lose(call: string) {
      // Calls that are still running would otherwise use up the fault or meet it.
      await page.waitForLoadState('networkidle')
      await app.fault({ path: `/koru/mobile/qxTeamUser/${call}`, kind: 'lose' })
      // As long as this holds, the page can't find out by reading the team that its call has
      // worked.
      await app.fault({ path: members, kind: 'drop', times: 999 })
      await app.tap('确认')
      await app.says('网络异常')
      // Takes the faults away again, so that the next try gets a real answer.
      await app.desk('DELETE', 'faults')
    }

    await app.tap('添加领队及教练')
    await page.getByPlaceholder('请输入姓名').fill('赵强')
    await page.getByPlaceholder('请输入手机号').fill('13900100061')
    await lose('addManagement')
    // The second try differs from the first, which makes it matter which of them counted: the
    // dialog says that the first is stored and this one was not sent on.
    await page.getByPlaceholder('请输入手机号').fill('13900100062')
    await app.tap('确认')
    await expect(dialog(app)).toContainText('上一次的提交已成功，这一次未提交')
    await app.tap('确定')
    await expect(staff).toHaveText(['王甲', '赵强'])
    await app.tap('取消')

    await app.tap('移除赵强')
    await lose('deleteTeamMember')
    // The row is still there, as the page doesn't know of the removal. The server's refusal, that
    // he is no longer in the team, is what takes it away.
    await app.tap('移除赵强')
    await app.tap('确认')
    await page.getByRole('dialog').filter({ hasText: '该队员已不在球队中' }).getByRole('button').click()
    await expect(staff).toHaveText(['王甲'])
  })
})

test('each list of a youth team saves its own order, and a drag is no pull', async ({ app, page }) => {
  await app.start({ as: COACH, at: YOUTH_TEAM, query: { teamSignNo: 'QT2005' } })
  const staff = names(app, '领队及教练')
  const players = names(app)
  // `allTextContents` doesn't wait, so the list has to be complete before it is read.
  await expect(staff).toHaveCount(3)
  // The names are read and not written down, since other tests of the same worker may have changed
  // this team.
  const [leader, assistant, trainer] = await staff.allTextContents()
  const [first, second, ...rest] = await players.allTextContents()
  // Counts readings of the team from here on. A drag that was also taken for a pull would add one.
  let loads = 0
  page.on('request', (request) => (loads += Number(request.url().includes('queryTeamMember'))))

  await Promise.all([saved(app), drag(app, staff, 0, 2)])
  // Ordering one list leaves the other as it was. Going from 0 to 2 turns leader, assistant,
  // trainer into assistant, trainer, leader.
  await expect(players).toHaveText([first!, second!, ...rest])
  await Promise.all([saved(app), drag(app, players, 1, 0)])
  await expect(staff).toHaveText([assistant!, trainer!, leader!])
  // Has to come before the reload, which reads the team itself.
  expect(loads).toBe(0)

  await page.reload()
  await expect(staff).toHaveText([assistant!, trainer!, leader!])
  await expect(players).toHaveText([second!, first!, ...rest])
})

test('cancelling a player who has paid tells of the refund; a refusal tells why', async ({ app, page }) => {
  await app.start({ as: COACH, at: YOUTH_TEAM, query: { teamSignNo: 'QT2005' } })
  const row = app.top.getByRole('listitem').last()
  const name = await row.getByRole('heading').textContent()
  // The picture for success or failure tells this notice from the question before it, which is a
  // dialog too.
  const notice = page.getByRole('dialog').filter({ has: page.getByAltText(/成功|失败/) })
  async function cancel() {
    await app.tap(`移除${name}`)
    await expect(page.getByText(`您确定要取消${name}球员的报名吗?`)).toBeVisible()
    await app.tap('确认')
  }

  // Only the first of the two cancellations is refused.
  await app.fault({ path: '/koru/mobile/qxTeamUser/deleteTeamMember', kind: 'refuse', msg: '暂时不能取消' })
  await cancel()
  await expect(notice).toContainText('暂时不能取消')
  await expect(notice.getByRole('button')).toHaveText(['确认'])
  await notice.getByRole('button').click()
  // The second round may begin only when this notice has gone, or the check after it could meet
  // the old one.
  await expect(notice).toBeHidden()

  await cancel()
  await expect(notice).toContainText(`已提交${name}球员取消报名，支付费用稍后将原路返回`)
  await notice.getByRole('button', { name: '确认' }).click()
  // A player who has paid stays in the list, marked as cancelled and without a button. So `row`,
  // the last one, is still the same player.
  await expect(row).toContainText('已取消')
  await expect(row.getByRole('button')).toHaveCount(0)
})

test('a team whose window runs out has failed, and can no longer be changed', async ({ app }) => {
  const opening = await newYouthTeam(app, '13900100050')
  await app.start(opening)
  await expect(app.top.getByRole('timer')).toHaveText('47 时 59 分')
  await expect(app.top.getByText(/还差\s*3\s*人组队成功/)).toBeVisible()

  // Changes the team on the server alone. The page still shows the old state until the pull makes
  // it read again.
  await app.desk('POST', 'expire-team', opening.query)
  await pullDown(app)
  await expect(app.top.getByText('组队失败')).toBeVisible()
  await expect(app.top.getByRole('timer')).toHaveCount(0)
  await expect(app.top.getByRole('main').getByRole('button')).toHaveCount(0)
})

test('a message leads to a youth registration, whose refund is applied for and withdrawn', async ({ app, page }) => {
  await app.start({ as: COACH, at: '/pages_A/vivew/message/list' })
  await app.top.getByText('点击查看报名详情').click()
  await app.isAt('/pages_A/vivew/message/detail')
  await app.tap(/查看/)
  await app.tap('申请退款')
  await app.tap('确定')
  // The form opens for one certain order, which the message has led to.
  await app.isAt('/pages_A/vivew/order/ordeRefund', { orderId: 'KO2002' })
  await page.getByPlaceholder('请您详细填写申请原因').fill('球员受伤')
  await app.tap('提交申请')
  await app.isAt('/pages_D/vivew/youthGame/registrationDetails/registrationDetails')
  await expect(app.top.getByRole('main')).toContainText(/退款中.*￥360.*球员受伤/)

  // Withdrawing puts things back: the refund can be applied for again, and its state is gone from
  // the page.
  await app.tap('撤销退款')
  await app.tap('同意')
  await expect(app.top.getByRole('button', { name: '申请退款' })).toBeVisible()
  await expect(app.top.getByText('退款状态')).toHaveCount(0)
})
