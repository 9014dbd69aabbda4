/*
 * Drives the app in a browser through entering an event, from the event page to the result, for
 * adult 3x3 teams and for youth teams and players. The usual path is app.start as some person,
 * openSheet to bring up the entry form, a tap that leads to the payment page, and pay to settle
 * the order; a free youth team goes straight from the form to its result. Tests check what the
 * page shows and often, through sentTo, what was sent, so that a doubled entry is noticed. Canned
 * answers and faults must be in place before the step whose request they are meant for.
 */
import type { EntryOrder, SignupRecord } from '@/records/games'
import type { App } from './support/app'
import { bar, dialog, sentTo } from './support/forms'
import { lostAnswers, tapAgain } from './support/lost'
import { withProfile } from './support/people'
import { newTeam } from './support/teams'
import { expect, test } from './test'

const MOTHER = '13800000002'
const COACH = '13800000003'
const CAPTAIN = '13800000008'
const VETERAN = '13800000011'
const ADULT = '/pages_D/vivew'
const YOUTH = '/pages_D/vivew/youthGame'
const CREATE = '/koru/mobile/ththOrderInfo/ththCreate'
const PARAM = '/system/mobile/param/selectSysParamAll'

/**
 * Reads the query from the router's history state, not from the address. It belongs to the page
 * shown at that moment, so a test must take what it needs before it starts the app as somebody
 * else.
 */
const queryOf = (app: App): Promise<Record<string, string>> => app.page.evaluate(() => history.state.query)

/** The event of a group, opened with that group chosen. */
const atGroup = (folder: string, attrId: string) => ({
  at: `${folder}/competition/eventDetails`,
  query: { goodsId: attrId.slice(0, -1), attrId },
})

/**
 * Which button opens the sheet differs by event and by role, so the caller names it. The check is
 * for the viewport because Playwright also counts an element below the visible area as visible.
 */
async function openSheet(app: App, button: string) {
  await app.tap(button)
  await expect(app.top.getByText('信息修改')).toBeInViewport()
}

/**
 * fill replaces the whole content, so this also renames a team whose field already holds a name.
 */
const nameTeam = (app: App, name: string) => app.top.getByPlaceholder('请输入球队名称').fill(name)

/**
 * The second tap answers the payment prompt, with success unless the caller passes another button
 * such as 取消支付. It returns without waiting for the page that follows, so callers assert that page
 * themselves.
 */
async function pay(app: App, answer = '支付成功') {
  await app.tap('立即支付')
  await app.tap(answer)
}

/** Saves the poster that the result page offers, as its leader would to pass it on. */
async function savePoster(app: App) {
  // The button says 邀请 or 入队 depending on the page, and the pattern takes both.
  await app.tap(/下载(邀请|入队)码/)
  // The wait starts before the press and is awaited only after it; a download that began earlier
  // than the wait would be missed.
  const download = app.page.waitForEvent('download')
  // The delay holds the button down for 700 ms between press and release, which makes this a long
  // press on the picture.
  await app.top.getByAltText('组队邀请码').click({ delay: 700 })
  // outputPath lies in a folder of the running test, so parallel tests don't overwrite each
  // other's poster.
  const file = test.info().outputPath('poster.jpg')
  await (await download).saveAs(file)
  return file
}

/**
 * Starts the app afresh as another person and feeds the saved poster to the scanner through the
 * album, so no camera picture is needed. Where the scan leads is left to the caller to check.
 */
async function scanPoster(app: App, as: string, file: string) {
  await app.start({ as })
  await app.top.getByRole('button', { name: '扫一扫' }).click()
  const chooser = app.page.waitForEvent('filechooser')
  await app.page.getByRole('button', { name: '相册' }).click()
  await (await chooser).setFiles(file)
}

test.beforeEach(({ context }) => context.grantPermissions(['camera']))

test('a 3x3 team is created and paid, and another player joins it by the code on its poster', async ({ app, page }) => {
  // slow() triples the timeout, as two people go through the app here with a poster saved and
  // scanned between them.
  test.slow()
  const leader = await withProfile(app, '13933330001', '张', '伟')
  // The query names the event but no group, so the first tap on 立即报名 must ask for one instead of
  // opening the sheet.
  await app.start({ as: leader, at: `${ADULT}/competition/eventDetails`, query: { goodsId: 'T1030' } })
  await app.tap('立即报名')
  await app.says('请选择组别')
  await app.tap('公开组')
  await expect(app.top.getByText('18~55岁')).toBeVisible()
  await openSheet(app, '立即报名')

  // Each pass submits with one field still empty, expects the complaint about it and then fills
  // it. The order of the entries therefore has to match the order in which the form checks: name,
  // height, weight, and the photo after them. The short hint 球队名称 finds the longer placeholder
  // because getByPlaceholder matches part of the text.
  for (const [hint, text] of Object.entries({ 球队名称: ' 江城快攻 ', 身高: '181', 体重: '77' })) {
    await app.tap('球队报名')
    await app.says(`请输入${hint}`)
    await app.top.getByPlaceholder(hint).fill(text)
  }
  await app.tap('球队报名')
  await app.says('请上传证件照')
  await app.tap('上传照片')
  const chooser = page.waitForEvent('filechooser')
  await page.getByText('从相册中选择').click()
  await (await chooser).setFiles('tests/fixtures/code.png')
  await app.tap('确定')
  await expect(app.top.getByRole('button', { name: '查看或更换照片' })).toBeVisible()
  await app.tap('球队报名')

  await app.isAt(`${ADULT}/competition/payConfirm`)
  await app.shows('181cm/77kg')
  await pay(app)
  await app.shows('24小时内球队人数不满3人则组队失败')
  // Taken now, while the leader's result page is open, because scanPoster starts the app as the
  // other player.
  const { teamSignNo } = await queryOf(app)

  await scanPoster(app, VETERAN, await savePoster(app))
  await app.isAt(`${ADULT}/competition/eventDetails`)
  // The invitation fixes the group: tapping 女子组 must leave 公开组 pressed.
  await app.tap('女子组')
  await expect(app.top.getByRole('button', { name: '公开组' })).toHaveAttribute('aria-pressed', 'true')
  await openSheet(app, '立即入队')
  await expect(app.top.getByText('江城快攻')).toBeVisible()
  await app.tap('立即入队')
  await app.isAt(`${ADULT}/teamSuccess/teamSuccess`)
  const path = `/koru/mobile/ththTeamSignupInfo/querySignDetailByTeamSignNo/${teamSignNo}`
  // The name was typed with spaces around it and must be stored without them. The count is a
  // string and includes the leader, so one joined player makes '2'.
  expect(await app.call(leader, 'GET', path)).toMatchObject({ teamName: '江城快攻', teamPlayerNum: '2', payAmt: 200 })
})

test('a refused payment is tried again on the same order, and a cancelled one can be paid later, for its code', async ({
  app,
}) => {
  const created = sentTo(app, CREATE)
  // atGroup cuts the last character off the group id to get the event id: 'T10281' opens event
  // 'T1028' with group 'T10281' chosen. It only suits groups whose id is the event's id plus one
  // character.
  await app.start({ as: VETERAN, ...atGroup(ADULT, 'T10281') })
  await openSheet(app, '立即报名')
  await nameTeam(app, '西湖雪豹')
  await app.tap('球队报名')
  const refusal = { status: '2', msg: '支付通道繁忙' }
  // The create request is left to the server and only the payment is refused. The order therefore
  // exists when the payment is tried again, and the single entry in created shows that it was used
  // again.
  await app.answer('/koru/mobile/koruOrderInfo/payment', refusal)
  await app.tap('立即支付')
  await app.says('支付通道繁忙')
  await pay(app, '取消支付')
  await app.isAt(`${ADULT}/competition/payResult`, { payStatus: '2', orgCode: '10000001', commType: '3' })
  expect(created).toHaveLength(1)

  // Going back and submitting the form once more must not make a second order; the dialog points
  // to the unfinished one in the order list.
  await app.page.goBack()
  await app.tap('球队报名')
  await expect(dialog(app)).toContainText('未完成的订单')
  await app.tap('确定')
  await app.isAt('/pages_A/vivew/order/orderList')
  await app.top.getByText(/我的报名\(/).click()
  await app.top.locator('.card', { hasText: '城市联赛（杭州站）' }).getByRole('button', { name: /支付/ }).click()
  await expect(app.top.getByRole('timer')).toContainText('支付关闭')
  // The notification of the payment gets a null answer, so the page has paid while the order is
  // still unconfirmed and the code is held back with 支付确认中. The test keeps the address of that
  // request and posts to it itself later, after which the code can be shown.
  const notice = app.page.waitForRequest(/pay\/notify/)
  await app.answer('/pay/notify', null)
  await pay(app)
  await app.tap('下载邀请码')
  await app.says('支付确认中')
  await app.page.request.post((await notice).url())
  await app.tap('下载邀请码')
  await expect(app.top.getByAltText('组队邀请码')).toBeVisible()
})

test('an order that is closed meanwhile counts down no longer, and a weight keeps its fraction', async ({ app }) => {
  const { orderId } = await app.call<EntryOrder>(VETERAN, 'POST', CREATE, {
    goodsId: 'T1037',
    attrId: 'T10371',
    teamName: '天山雪豹',
    height: '193',
    weight: '82.5',
    idPhotoUrl: '/files/sample/portrait/11.jpg',
  })
  // The payment page takes the order's id under the name teamSignNo. The fallback to '' only
  // satisfies the type, in which orderId may be absent.
  const query = { teamSignNo: orderId ?? '' }
  await app.start({ as: VETERAN, at: `${ADULT}/competition/payConfirm`, query })
  await expect(app.top.getByRole('timer')).toBeVisible()
  // Cancelled by a direct call, so the open page knows nothing of it and its timer still runs. It
  // learns of the closing from the refused payment and must then drop the timer but keep the
  // details of the entry.
  await app.call(VETERAN, 'GET', `/koru/mobile/koruOrderInfo/cancel/${orderId}`)
  await app.tap('立即支付')
  await app.says('订单已关闭，请重新下单')
  await expect(app.top.getByRole('timer')).toBeHidden()
  await app.shows('193cm/82.5kg')

  await app.start({ as: VETERAN, ...atGroup(ADULT, 'T10251') })
  await openSheet(app, '立即报名')
  const weight = app.top.getByPlaceholder('体重')
  await expect(weight).toHaveValue('82.5')
  // The minus sign and the dangling point are dropped, which turns '-7.' into '7', while the 82.5
  // before it shows that a real fraction is kept.
  await weight.fill('-7.')
  await expect(weight).toHaveValue('7')
  // Each ball takes two UTF-16 units, so nine are 18 and the eight that remain are 16. A cut
  // inside a pair would leave a broken character.
  await nameTeam(app, '🏀'.repeat(9))
  await expect(app.top.getByPlaceholder('请输入球队名称')).toHaveValue('🏀'.repeat(8))
})

test('a coupon that was used elsewhere is looked up again, so that the next tap succeeds', async ({ app }) => {
  const created = sentTo(app, '/qxCreate')
  await app.start({ as: await withProfile(app, '13933330009', '张', '苇'), ...atGroup(YOUTH, 'Q10294') })
  await app.answer('/koru/mobile/koruCouponDistriList/getCoupons', [{ couponDistriNo: 'CP1', discountAmt: 40 }])
  await openSheet(app, '创建球队')
  // The team price in this group is 300, and the coupon takes off 40, which leaves 260.
  await expect(bar(app)).toContainText('￥260')
  await nameTeam(app, '曲江小鹰')
  await app.tap('创建球队')
  // The first payment is refused because of the coupon, and this fault makes the new lookup fail
  // as well. The page then still holds CP1 and sends it a second time.
  await app.fault({ path: '/koru/mobile/koruCouponDistriList/getCoupons', kind: 'refuse', msg: '优惠券服务繁忙' })
  // Waiting for the response alongside the tap makes sure that the failed lookup is over before
  // the next tap.
  await Promise.all([app.page.waitForResponse(/getCoupons/), app.tap('立即支付')])
  await app.says('优惠券不可用')
  // This tap is refused for CP1 again, but now the lookup gets through and the discount
  // disappears. The tap inside pay sends the third request, with an empty coupon number.
  await app.tap('立即支付')
  await expect(app.top.getByText('已减')).toBeHidden()
  await pay(app)
  await expect(app.top.getByRole('heading', { name: '创建球队成功' })).toBeVisible()
  expect(created).toMatchObject([{ couponDistriNo: 'CP1' }, { couponDistriNo: 'CP1' }, { couponDistriNo: '' }])
})

test('a reload between the order and its payment makes no second entry', async ({ app }) => {
  const created = sentTo(app, '/qxCreate')
  await app.start({ as: await withProfile(app, '13933330005', '张', '威'), ...atGroup(YOUTH, 'Q10294') })
  await openSheet(app, '创建球队')
  await nameTeam(app, '曲江小鹿')
  await app.tap('创建球队')
  await app.tap('立即支付')
  await expect(app.page.getByRole('button', { name: '取消支付' })).toBeVisible()
  // The order has been made and the payment prompt is open when the page is reloaded. pay then
  // begins again at 立即支付, so the page has to find its order again; otherwise created would hold
  // two requests.
  await app.page.reload()
  await pay(app)
  await expect(app.top.getByRole('heading', { name: '创建球队成功' })).toBeVisible()
  expect(created).toHaveLength(1)
})

test.describe('when the answer is lost', () => {
  // Requests fail on purpose in this group, so the errors that come with them are expected here
  // and not in the other tests.
  test.use({ expectedError: lostAnswers })
  // The list of one's own teams, by which a lost entry can be recognised. In the faults below,
  // 'lose' stands for a request that took effect though its answer went missing, 'drop' for one
  // that did not take effect.
  const teams = '/koru/mobile/ththTeamSignupInfo/queryMyTeamList'

  test('a team is paid, not entered again, and its form is closed after that', async ({ app }) => {
    const as = await withProfile(app, '13933330006', '张', '唯')
    await app.start({ as, ...atGroup(YOUTH, 'Q10294') })
    await openSheet(app, '创建球队')
    await nameTeam(app, '曲江小鹤')
    await app.tap('创建球队')
    await app.isAt(`${YOUTH}/competition/payConfirm`)
    // The team is created, but the page hears neither that nor the list it could have looked it up
    // in. The second tap has to discover the team and go on to its payment.
    await tapAgain(app, { '/koru/mobile/qxOrderInfo/qxCreate': 'lose', [teams]: 'drop' }, () => app.tap('立即支付'))
    await app.tap('支付成功')
    await expect(app.top.getByRole('heading', { name: '创建球队成功' })).toBeVisible()
    // toMatchObject also compares the length of an array, so a second team would fail here.
    expect(await app.call(as, 'POST', teams, {})).toMatchObject([{ teamName: '曲江小鹤', payStatus: '2' }])
    await app.page.goBack()
    await expect(app.top.getByText('信息修改')).toBeHidden()
  })

  test('a team that costs nothing is not refused for its own name', async ({ app }) => {
    const as = await withProfile(app, '13933330007', '张', '帷')
    await app.start({ as, ...atGroup(YOUTH, 'Q10255') })
    await openSheet(app, '创建球队')
    await nameTeam(app, '之江小鸥')
    // With nothing to pay, the create request goes out from the dialog after the form, so a try
    // consists of both taps. A plain repeat would meet the team's own name as already taken.
    await tapAgain(app, { '/koru/mobile/qxOrderInfo/qxCreate': 'lose', [teams]: 'drop' }, async () => {
      await app.tap('创建球队')
      await app.tap('确认')
    })
    await expect(app.top.getByRole('heading', { name: '创建球队成功' })).toBeVisible()
    expect(await app.call(as, 'POST', teams, {})).toHaveLength(1)
  })

  test('whoever has mended their entry meanwhile learns that the first one stands, and pays for that', async ({
    app,
  }) => {
    await app.start({ as: VETERAN, ...atGroup(ADULT, 'T10251') })
    await openSheet(app, '立即报名')
    await nameTeam(app, '钱塘飞鱼')
    // A slip for 82, which mend corrects after the first answer is lost. The server holds 28 by
    // then, and 193cm/28kg on the payment page shows that the first entry is the one being paid.
    await app.top.getByPlaceholder('体重').fill('28')
    await app.tap('球队报名')
    await app.isAt(`${ADULT}/competition/payConfirm`)
    async function mend() {
      await app.page.goBack()
      await app.top.getByPlaceholder('体重').fill('82')
      await app.tap('球队报名')
    }
    const tries = [() => app.tap('立即支付'), mend]
    // Each try takes the next step from the list: first the payment, then the mended form. A third
    // try would find the list empty and throw.
    await tapAgain(app, { [CREATE]: 'lose', [teams]: 'drop' }, () => tries.shift()!())
    await expect(dialog(app)).toContainText('上一次的提交已成功，这一次未提交')
    await app.tap('确定')
    await app.isAt(`${ADULT}/competition/payConfirm`)
    await app.shows('193cm/28kg')
    await pay(app)
    await app.isAt(`${ADULT}/competition/payResult`)
  })

  test('a team that was never entered is not taken for one that was', async ({ app }) => {
    await app.start({ as: await withProfile(app, '13933330008', '张', '围'), ...atGroup(YOUTH, 'Q10294') })
    await openSheet(app, '创建球队')
    await nameTeam(app, '白虎')
    await app.tap('创建球队')
    await app.isAt(`${YOUTH}/competition/payConfirm`)
    // The high count outlasts any repeats the app makes by itself, so 白虎 is not entered at all.
    // The faults must be cleared afterwards or the entry of 青龙 would fail too.
    await app.fault({ path: '/koru/mobile/qxOrderInfo/qxCreate', kind: 'drop', times: 999 })
    await app.tap('立即支付')
    await app.says('网络异常,请重试')
    await app.desk('DELETE', 'faults')

    await app.page.goBack()
    await nameTeam(app, '青龙')
    await app.tap('创建球队')
    await pay(app)
    await expect(app.top.getByRole('heading', { name: '创建球队成功' })).toBeVisible()

    // 白虎 is tried a second time after 青龙 has been entered and paid. The earlier failed attempt
    // must not be remembered as a success, so the form has to lead to a payment page for 白虎.
    await app.page.goBack()
    await openSheet(app, '创建球队')
    await nameTeam(app, '白虎')
    await app.tap('创建球队')
    await app.isAt(`${YOUTH}/competition/payConfirm`)
    await app.shows('白虎')
  })

  test('a place in a team is found behind ten newer teams', async ({ app }) => {
    // The loop walks the string character by character and creates ten teams, 甲 to 癸. With those
    // in the list, a search that stops after ten entries could miss the place.
    for (const teamName of '甲乙丙丁戊己庚辛壬癸') {
      const team = { goodsId: 'Q1025', attrId: 'Q10255', teamName }
      await app.call(VETERAN, 'POST', '/koru/mobile/qxOrderInfo/qxCreate', team)
    }
    const { opening } = await newTeam(app, '1393333010')
    const joined = sentTo(app, '/joinTeam')
    // The invitation is handed to the page as an event instead of being scanned from a poster. The
    // ids after the spread replace those of the opening, so their order matters.
    const addTeam = { ...opening.query, goodsId: 'T1037', attrId: 'T10371', qrCodeType: '4' }
    await app.start({ as: VETERAN, at: `${ADULT}/competition/eventDetails`, events: { addTeam } })
    await openSheet(app, '立即入队')
    await tapAgain(app, { '/koru/mobile/ththTeamSignupInfo/joinTeam': 'lose', [teams]: 'drop' }, () =>
      app.tap('立即入队'),
    )
    await app.isAt(`${ADULT}/teamSuccess/teamSuccess`)
    // The repeated tap must recognise the place already taken; a second join request would make
    // this two.
    expect(joined).toHaveLength(1)
  })
})

test('a 3x3 team with nothing to pay reaches its result with its invite code', async ({ app }) => {
  await app.start({ as: '13800000006', ...atGroup(ADULT, 'T10423') })
  await openSheet(app, '立即报名')
  await nameTeam(app, '金陵玫瑰')
  await app.top.getByPlaceholder('身高').fill('170')
  await app.top.getByPlaceholder('体重').fill('58')
  await app.tap('球队报名')
  // A free 3x3 team still passes the payment page, but no prompt follows the tap, so pay can't be
  // used here: it would wait for an answer button that doesn't come.
  await app.tap('立即支付')
  await app.tap('下载邀请码')
  await expect(app.top.getByAltText('组队邀请码')).toBeVisible()
})

test('the white list admits qualified teams only, and asks which of several', async ({ app }) => {
  await app.start({ as: COACH, ...atGroup(ADULT, 'T10071') })
  await app.tap('立即报名')
  await app.says('您未晋级，无法报名！')

  const checked = sentTo(app, '/checkSignup')
  await app.start({ as: CAPTAIN, ...atGroup(ADULT, 'T10071') })
  await app.tap('立即报名')
  // The captain has more than one qualified team and must choose. The choice fills in the name and
  // goes along with the check as teamWhiteNo.
  await app.tap('华南联队')
  await openSheet(app, '确认')
  await expect(app.top.getByPlaceholder('请输入球队名称')).toHaveValue('华南联队')
  await app.tap('球队报名')
  await app.isAt(`${ADULT}/competition/payConfirm`)
  expect(checked).toMatchObject([{ teamWhiteNo: 'W102', attrId: 'T10071' }])
  await pay(app)
  await app.isAt(`${ADULT}/competition/payResult`)

  // The server knows who leads a youth team and who assists.
  await app.start({ as: COACH, ...atGroup(YOUTH, 'Q10075') })
  await app.tap('创建球队')
  await app.tap('朝阳二队')
  await openSheet(app, '确认')
  await nameTeam(app, '朝阳二队')
  await app.tap('创建球队')
  await pay(app)
  await expect(app.top.getByRole('heading', { name: '创建球队成功' })).toBeVisible()
})

test('a closed switch says so before the sheet and in it, and a closed sheet forgets', async ({ app }) => {
  const turn = (data: object) => app.answer(PARAM, data)
  await app.start({ as: CAPTAIN, ...atGroup(ADULT, 'T10321') })
  await expect(bar(app)).toBeVisible()
  // The page must have finished loading before the switch is turned, so that the '0' meets the
  // request made by the tap and not one left over from the start.
  await app.page.waitForLoadState('networkidle')
  await turn({ value1: '0' })
  await app.tap('立即报名')
  await expect(dialog(app)).toContainText('报名暂未开放')
  await app.tap('确定')

  await openSheet(app, '立即报名')
  await expect(app.top.getByText('24小时')).toBeVisible()
  await nameTeam(app, '长安夜行')
  // Turned only once the sheet is open, so it is the submission that finds the switch closed. With
  // '3' the dialog shows the text of value2.
  await turn({ value1: '3', value2: '今晚系统维护' })
  await app.tap('球队报名')
  await expect(dialog(app)).toContainText('今晚系统维护')
  await app.tap('确定')
  await expect(dialog(app)).toBeHidden()

  // Going back closes the sheet but stays on the event, so it can be opened again, now with an
  // empty name.
  await app.page.goBack()
  await openSheet(app, '立即报名')
  await expect(app.top.getByPlaceholder('请输入球队名称')).toHaveValue('')
})

test('only a youth check has a warning to go on from, and a late answer leads nowhere', async ({ app }) => {
  const path = '/koru/mobile/ththTeamSignupInfo/checkSignup'
  await app.start({ as: CAPTAIN, ...atGroup(ADULT, 'T10321') })
  await openSheet(app, '立即报名')
  await nameTeam(app, '长安夜行')
  await app.fault({ path, kind: 'refuse', code: 704, msg: '资格不符' })
  await app.tap('球队报名')
  // Only white space may stand between the message and 确定, and nothing after it. A second button
  // to go on in spite of the refusal would break the match.
  await expect(dialog(app)).toHaveText(/资格不符\s*确定$/)
  await app.tap('确定')

  await app.fault({ path, kind: 'delay', ms: 2000 })
  const answered = app.page.waitForResponse(/checkSignup/)
  // The request must be on its way before the page is left, or there would be no late answer to
  // test.
  await Promise.all([app.page.waitForRequest(/checkSignup/), app.tap('球队报名')])
  await app.tap('信息修改')
  await answered
  // Once no button is loading, the late answer has been dealt with; checking the page earlier
  // could pass before a wrong move happened.
  await expect(app.page.locator('.van-button--loading')).toHaveCount(0)
  await app.isAt('/pages_A/vivew/information/information_gr')
})

test('an answer with gaps is never taken for a paid entry', async ({ app }) => {
  const paid = sentTo(app, '/koruOrderInfo/payment')
  // The gaps have to be filled from elsewhere: the id card from userMemberInfo, and the order
  // number from the page's query. That is why the payment is sent for 'KO1' and not for 'QT1'.
  const entry = { teamSignNo: 'QT1', orderNo: null, goodsCategory: 1, canpayAmt: 50, idCard: null }
  const data = { ...entry, userMemberInfo: { idCard: 'E1234567' } }
  await app.answer('/koru/mobile/qxSignupInfo/querySignDetailByOrderNo', data)
  await app.start({ as: MOTHER, at: `${YOUTH}/competition/payConfirm`, query: { teamSignNo: 'KO1' } })
  await app.shows('E1234567')
  await app.tap('立即支付')
  await app.says('订单不存在')
  expect(paid).toMatchObject([{ orderId: 'KO1', orgCode: '10000001' }])

  const getPayInfo = { goodsId: 'T1032', attrId: 'T10321', presentPrice: 50 }
  // A create request answered with null gives no order to pay, so the result must read as
  // cancelled and not as success.
  await app.answer(CREATE, null)
  await app.start({ as: CAPTAIN, at: `${ADULT}/competition/payConfirm`, events: { getPayInfo } })
  await app.tap('立即支付')
  await expect(app.top.getByRole('heading', { name: '支付取消' })).toBeVisible()
})

test('nobody gets to the sheet without login, profile, player or their own record', async ({ app }) => {
  // Each row gets one step further than the one before: not logged in, logged in without a
  // profile, and with a profile but without a player.
  const stops: [as: string | undefined, attrId: string, button: string, question: string][] = [
    [undefined, 'Q10024', '立即报名', '您还未登录'],
    ['13933330002', 'Q10014', '创建球队', '个人信息暂未完善'],
    [COACH, 'Q10024', '立即报名', '暂无球员信息'],
  ]
  for (const [as, attrId, button, question] of stops) {
    await app.start({ as, ...atGroup(YOUTH, attrId) })
    await app.tap(button)
    await expect(dialog(app)).toContainText(question)
  }

  const addTeam = { teamSignNo: 'TT2007', goodsId: 'T1002', attrId: 'T10021', qrCodeType: '4' }
  // The refusal lasts for many requests, so repeats don't get round it. Without the person's own
  // record the sheet must stay shut.
  await app.fault({ path: '/koru/mobile/userLogin/getUserInfo', kind: 'refuse', msg: '账户服务繁忙', times: 99 })
  await app.start({ as: VETERAN, at: `${ADULT}/competition/eventDetails`, events: { addTeam } })
  await app.tap('立即入队')
  await app.says('账户服务繁忙')
  await expect(app.top.getByText('信息修改')).toBeHidden()
})

test('a youth player enters alone: the coupon follows the player, and an age outside the group is asked about', async ({
  app,
}) => {
  const hers = { couponDistriNo: 'CP1', discountAmt: 100 }
  const created = sentTo(app, '/qxCreate')
  await app.start({ as: MOTHER, ...atGroup(YOUTH, 'Q10025') })
  await app.answer('/koru/mobile/koruCouponDistriList/getCoupons', [hers])
  await openSheet(app, '立即报名')
  // The coupon is worth 100 but the price is 60, so the discount stops at 60 and the price at 0.
  await expect(bar(app)).toContainText('￥0/人已减¥60')
  // The delay leaves time to change the player while the check for the first one is still running.
  // The entry is then given up with 报名未提交, and the price returns to 60 because the coupon belonged
  // to the first player.
  await app.fault({ path: '/koru/mobile/qxSignupInfo/checkSignup', kind: 'delay', ms: 1000 })
  await Promise.all([app.page.waitForRequest(/checkSignup/), app.tap('球员报名')])
  await app.tap(/林一航/)
  await app.says('报名未提交')
  await expect(bar(app)).toHaveText(/^\s*￥60\/人\s*球员报名/)

  await app.tap('球员报名')
  await expect(dialog(app)).toContainText('林一航的年龄不符')
  await app.tap('确定')
  await app.isAt(`${YOUTH}/competition/payConfirm`)
  await pay(app)
  await expect(app.top.getByRole('heading', { name: '报名成功' })).toBeVisible()
  // A player who enters alone goes in under their own name as teamName. Here sex is sent as a
  // code, whereas joinTeam gets the word 男.
  expect(created).toMatchObject([{ userId: 'P800022', teamName: '林一航', sex: '1', couponDistriNo: '' }])

  // This player's record has no photo.
  await app.start({ as: VETERAN, ...atGroup(YOUTH, 'Q10026') })
  await openSheet(app, '立即报名')
  await app.tap('球员报名')
  await pay(app)
  await expect(app.top.getByRole('heading', { name: '报名成功' })).toBeVisible()
})

test('a youth team pays for itself, and its players join free', async ({ app }) => {
  test.slow()
  const joined = sentTo(app, '/joinTeam')
  await app.start({ as: await withProfile(app, '13933330003', '张', '薇'), ...atGroup(YOUTH, 'Q10294') })
  await openSheet(app, '创建球队')
  await app.tap('创建球队')
  await app.says('请输入球队名称')
  await nameTeam(app, '雁塔小狮')
  await app.tap('创建球队')
  await app.isAt(`${YOUTH}/competition/payConfirm`)
  await pay(app)
  await expect(app.top.getByRole('heading', { name: '创建球队成功' })).toBeVisible()

  await scanPoster(app, MOTHER, await savePoster(app))
  // The scanned team has been paid for as a whole, so after the confirmation the player lands on
  // the success page without a payment page between.
  await expect(bar(app)).toContainText('已支付¥300/队')
  await openSheet(app, '加入球队')
  await app.tap(/林一航/)
  await app.tap('加入球队')
  // The s flag lets the dots match line breaks, since the team, the player and the sex may stand
  // on separate lines.
  await expect(dialog(app)).toContainText(/雁塔小狮.*林一航.*男/s)
  await app.tap('确认')
  await app.isAt(`${YOUTH}/teamSuccess/teamSuccess`)
  await expect(app.top.getByRole('heading', { name: '入队成功' })).toBeVisible()
  expect(joined).toMatchObject([{ userId: 'P800022', sex: '男', teamName: '雁塔小狮' }])
})

test('a youth team is created free, and each player pays to join', async ({ app }) => {
  test.slow()
  const leader = await withProfile(app, '13933330004', '张', '巍')
  await app.answer('/koru/mobile/koruCouponDistriList/getCoupons', [{ couponDistriNo: 'CP1', discountAmt: 40 }])
  await app.start({ as: leader, ...atGroup(YOUTH, 'Q10255') })
  await openSheet(app, '创建球队')
  // The leader's coupon takes nothing off what others pay.
  await expect(bar(app)).toContainText(/球员入队¥120\/人\s*创建球队/)
  // Cleared before the other player comes in, who is to see the full 120 without the leader's 40
  // off.
  await app.desk('DELETE', 'faults')
  await nameTeam(app, '之江小浪')
  await app.tap('创建球队')
  await expect(dialog(app)).toContainText(/之江小浪.*张巍.*U12组/s)
  await app.tap('确认')
  await expect(app.top.getByRole('heading', { name: '创建球队成功' })).toBeVisible()
  const { teamSignNo } = await queryOf(app)

  await scanPoster(app, VETERAN, await savePoster(app))
  await openSheet(app, '加入球队')
  // The leader renames the team while the player has the sheet open with the old name. Joining
  // must still work.
  await app.call(leader, 'POST', '/koru/mobile/qxSignupInfo/updateTeamInfo', { teamSignNo, teamName: '之江小潮' })
  await app.tap(/艾力/)
  await app.tap('加入球队')
  await app.isAt(`${YOUTH}/teamSuccess/teampayConfirm`)
  await expect(bar(app)).toContainText('￥120')
  // The cancelled payment leaves the place in the player's own list, from where the same payment
  // page can be reached and the place paid.
  await pay(app, '取消支付')
  await app.tap('查看我的报名')
  await app.tap('支付')
  await app.isAt(`${YOUTH}/teamSuccess/teampayConfirm`)
  await pay(app)
  await expect(app.top.getByRole('heading', { name: '入队成功' })).toBeVisible()
  const path = `/koru/mobile/qxSignupInfo/querySignDetailByTeamSignNo/${teamSignNo}`
  // The leader isn't counted in this team, so the one who joined makes '1'; the 3x3 team above
  // counts its leader.
  expect((await app.call<SignupRecord>(leader, 'GET', path)).teamPlayerNum).toBe('1')
})

test('an entry that should be free goes to its payment if it has an order, and fails without a team', async ({
  app,
}) => {
  const order: EntryOrder = { orgCode: '10000001', orderId: 'KO1', canpayAmt: 10 }
  const addTeam = { teamSignNo: 'QT2002', goodsId: 'Q1001', attrId: 'Q10015', qrCodeType: '6' }
  await app.start({ as: MOTHER, at: `${YOUTH}/competition/eventDetails`, events: { addTeam } })
  // Joining was shown as free, but the answer brings an order with 10 to pay. The page must go to
  // the payment with the order's id as teamSignNo instead of reporting success.
  await app.answer('/koru/mobile/qxSignupInfo/joinTeam', order)
  await openSheet(app, '加入球队')
  await app.tap('加入球队')
  await app.tap('确认')
  await app.isAt(`${YOUTH}/teamSuccess/teampayConfirm`, { teamSignNo: 'KO1', userId: 'P800021' })

  await app.start({ as: COACH, ...atGroup(YOUTH, 'Q10184') })
  // This answer has neither an order id nor a team, so there is nothing to pay and nothing to show
  // as created.
  await app.answer('/koru/mobile/qxOrderInfo/qxCreate', { orgCode: '10000001' })
  await openSheet(app, '创建球队')
  await nameTeam(app, '无名之队')
  await app.tap('创建球队')
  await app.tap('确认')
  await expect(app.top.getByRole('heading', { name: '支付取消' })).toBeVisible()
})

test('an event that is taken down says so, except in a preview, which has no bar either', async ({ app }) => {
  // Takes the server's own record, without a login, and changes only publishStatus, so the page
  // gets an otherwise complete event.
  const event = await app.call<object>(undefined, 'GET', '/koru/mobile/ththGoodsInfo/detail/T1006')
  const data = { ...event, publishStatus: '0' }
  // The 2 covers both starts below, the normal one and the preview.
  await app.answer('/koru/mobile/ththGoodsInfo/detail', data, 2)
  const at = `${ADULT}/competition/eventDetails`
  await app.start({ at, query: { goodsId: 'T1006' } })
  await expect(dialog(app)).toContainText('当前赛事已结束')

  await app.start({ at, query: { goodsId: 'T1006', showBotBtn: 'false', isModal: 'true' } })
  // Waits for the content first, because toBeHidden passes at once on a page that hasn't rendered
  // yet.
  await expect(app.top.getByText('参赛须知')).toBeVisible()
  for (const hidden of [dialog(app), bar(app), app.top.getByText('赛程安排及比赛结果')])
    await expect(hidden).toBeHidden()
})
