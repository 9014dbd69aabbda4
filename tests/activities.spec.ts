/*
 * Drives the activity and reservation pages from the list through form and payment to the member's
 * own records. Small helpers find a row or field by its label, and `signupsOf` asks the server
 * directly, so that a check doesn't rest on the page alone. Tests that compare a whole list of
 * sign-ups do so for a new member, as earlier records would spoil the comparison. Those on lost
 * answers try a second time and expect the first submission to count.
 */
import type { ActivitySignup } from '@/records/activities'
import type { App } from './support/app'
import { dialog, pick } from './support/forms'
import { lostAnswers, tapAgain } from './support/lost'
import { newMember } from './support/people'
import { expect, test } from './test'

const pages = '/pages_D/vivew/activityManage'
const create = '/activity/mobile/activOrderInfo/create'

/**
 * Where a text occurs more than once, the last visible match is taken, such as the one in a popup
 * that has just opened.
 */
const tapText = (app: App, text: string) =>
  app.page.getByText(text, { exact: true }).locator('visible=true').last().click()
const row = (app: App, label: string) =>
  app.top.locator('.van-cell, .block-field, .fact-row', { has: app.page.getByText(label, { exact: true }) })
/**
 * The exact match matters, as one label can be part of another: 姓名 is also the end of 球员姓名.
 */
const fill = (app: App, label: string, text: string) => app.top.getByLabel(label, { exact: true }).last().fill(text)
const signupsOf = (app: App, as: string) =>
  app.call<ActivitySignup[]>(as, 'POST', '/activity/mobile/activReserveSignupInfo/list', {})

async function upload(app: App, label: string, source: string, files: string | string[]) {
  // Not awaited yet: the chooser opens only after the taps below, and an event that comes before
  // anyone listens would be missed.
  const chooser = app.page.waitForEvent('filechooser')
  await row(app, label).getByRole('button', { name: '点击上传' }).click()
  await tapText(app, source)
  await (await chooser).setFiles(files)
}

async function chooseCountry(app: App, label: string) {
  await row(app, label).click()
  await app.page.getByPlaceholder('输入搜索名称').fill('新加坡')
  await tapText(app, '新加坡 (SGP)')
}

test('the list is that of the city on the home tab, wherever the phone is', async ({ app }) => {
  await app.start({ stored: { addressComponent: { province: '北京市', city: '北京市', citycode: '110100' } } })
  // The stored place is Beijing with 110100, the query asks for 310100. An activity in Shanghai
  // shows that the query wins.
  await app.open(`${pages}/activityList`, { appletCityCode: '310100' })
  await app.shows('上海市徐汇区')
})

test('a free activity: from the list to the sign-up, which is then cancelled', async ({ app, page }) => {
  const as = newMember()
  await app.start({ as })
  await app.open(`${pages}/activityList`)
  await app.top.getByText('周末亲子篮球开放日').first().click()
  await app.tap('免费报名')
  await expect(app.top.getByPlaceholder('请输入联系电话')).toHaveValue(as)
  // Sent without a contact name first, to see that the form refuses it.
  await app.tap('立即报名')
  await app.says('请输入联系人')
  await fill(app, '联系人', '许安')
  // With the reply held back for 400 ms, the second click of the double click falls while the
  // first request is still under way.
  await app.fault({ path: create, kind: 'delay', ms: 400 })
  await app.top.getByRole('button', { name: '立即报名' }).dblclick()
  await app.isAt(`${pages}/activityResult`, { isArt: '1', orgCode: '10000001', commType: '8', commTypeSub: '2' })

  await app.tap('查看我的活动')
  // A list with one pattern also demands exactly one article, so the double click has made a
  // single sign-up.
  await expect(app.top.getByRole('article')).toHaveText([/报名成功/])
  await tapText(app, '周末亲子篮球开放日')
  await expect(row(app, '联系人')).toContainText('许安')
  await expect(app.top.getByText('订单信息')).toBeHidden()
  await app.tap('取消报名')
  await app.tap('确认')
  await expect(row(app, '状态')).toContainText('报名取消')
  // The list behind the details has to show the new state, not the one it had when it was left.
  await page.goBack()
  await expect(app.top.getByRole('article')).toHaveText([/报名取消/])

  await app.start({ as: '13800000008', at: `${pages}/registrationDetails`, query: { itemId: 'AS500014' } })
  // Checked before the button, because `toBeHidden` also passes on a page that hasn't loaded yet.
  await expect(row(app, '状态')).toContainText('报名成功')
  await expect(app.top.getByRole('button', { name: '取消报名' })).toBeHidden()
})

test('a double tap opens the form, and doesn’t send it unseen', async ({ app, page }) => {
  await app.start({ as: '13800000005', at: `${pages}/activityDetitel`, query: { id: 'A3001' } })
  const button = app.top.getByRole('button', { name: '免费报名' })
  // Measured before the tap, since the bar then gets another button. The spot lies 40 pixels in
  // from the right edge and 20 below the top.
  const { x, y, width } = (await button.boundingBox())!
  // The second tap comes in the very moment in which the bar has its new button.
  const tapped = page.waitForFunction(
    ([x, y]) => {
      // False makes the browser ask again, until the sheet has its first input.
      if (!document.querySelector('.sheet input')) return false
      // Sent from within the page, in the same step that finds the input, so no round trip to the
      // test lets the moment pass.
      document.elementFromPoint(x, y)?.dispatchEvent(new MouseEvent('click', { bubbles: true }))
      return true
    },
    [x + width - 40, y + 20] as const,
  )
  await button.click()
  await tapped
  await fill(app, '备注', '带一名儿童')
  await app.tap('立即报名')
  await app.isAt(`${pages}/activityResult`)
  // The remark was typed after the second tap, so its presence shows that this tap didn't submit
  // the form.
  expect((await signupsOf(app, '13800000005'))[0]?.signupAllFormInfo).toContain('带一名儿童')
})

test('a paid activity with every kind of field', async ({ app, page }) => {
  // Triples the time limit, for the many fields and uploads.
  test.slow()
  const as = newMember()
  await page.context().grantPermissions(['camera', 'microphone'])
  await app.start({ as, at: `${pages}/activityDetitel`, query: { id: 'A3002' } })
  await app.tap('¥399 立即报名')
  await fill(app, '联系人', '许安')
  await fill(app, '身高(cm)', '99')
  // Moving on to the next field is enough to have the height of 99 refused; no submit is needed.
  await fill(app, '学员姓名', '许小满')
  await app.says('请输入正确格式的身高(cm)')
  await fill(app, '身高(cm)', '141')

  // The row is missing until another country is chosen; after Singapore it can be picked below.
  await expect(row(app, '出生日期')).toBeHidden()
  await chooseCountry(app, '学员国家或地区')
  await fill(app, '学员证件号', 'K1234567E')
  await pick(app, '出生日期')
  // The class depends on the age group, so tapping it too early only brings a message.
  await row(app, '班级').click()
  await app.says('请选择年龄组')
  await pick(app, '年龄组', 'U10')
  await pick(app, '班级', '提高班')
  await pick(app, '训练服', '成人', '女款', 'S')
  // Ticked as 投篮, 运球, but expected below as 运球,投篮: the order of ticking doesn't decide.
  for (const name of ['投篮', '运球']) await app.top.getByRole('checkbox', { name }).click()
  await row(app, '就读学校').click()
  await page.getByPlaceholder('请输入就读学校名称').fill('成都体育')
  await app.tap('搜索')
  await tapText(app, '成都体育学院')
  await pick(app, '所在地区', '天津市')
  await pick(app, '报到日期')
  await pick(app, '接送时间', '02时')
  await app.tap('立即报名')
  await app.says('请上传学员证件照')

  const picture = 'tests/fixtures/code.png'
  await upload(app, '学员证件照', '从相册中选择', picture)
  // The portrait has to be confirmed in a clipper before it is uploaded; the report and the video
  // below go up without that step.
  await page.locator('.clipper-photo').waitFor()
  await app.tap('确定')
  await expect(row(app, '学员证件照').locator('img')).toHaveAttribute('src', /personsource/)
  // The same file twice has to count as two pictures.
  await upload(app, '体检报告', '从手机相册选择', [picture, picture])
  await expect(row(app, '体检报告').getByRole('button', { name: '查看图片' })).toHaveCount(2)
  await upload(app, '运球视频', '从手机相册选择', 'server/files/sample.mp4')
  await row(app, '运球视频').getByRole('button', { name: '播放视频' }).waitFor()
  await app.tap('立即报名')

  await app.isAt(`${pages}/activitpayMentok`)
  // Shows how entries are written out: the three choices of the training kit are joined by "-",
  // 02时 becomes 02:00, and the mail address that was left empty appears as "-".
  const answers = {
    学员姓名: '许小满',
    学员国家或地区: '新加坡',
    监护人国家或地区: '中国',
    出生日期: /\d{4}-01-01/,
    班级: '提高班',
    训练服: '成人-女款-S',
    想提高的技术: '运球,投篮',
    就读学校: '成都体育学院',
    所在地区: /天津市 \S+ \S+/,
    接送时间: '02:00',
    电子邮箱: '-',
  }
  for (const [label, value] of Object.entries(answers)) await expect(row(app, label)).toContainText(value)
  // One portrait and two pages of the report make three.
  await expect(app.top.getByRole('button', { name: '查看图片' })).toHaveCount(3)
  await expect(app.top.getByRole('button', { name: '播放视频' })).toHaveCount(1)
  await app.tap('立即支付')
  await app.tap('支付成功')
  await expect(app.top.getByRole('heading', { name: '报名成功' })).toBeVisible()
  // The amount is the price on the button, and the one-element list also rules out a second
  // sign-up.
  expect(await signupsOf(app, as)).toMatchObject([{ status: '1', activOrderInfo: { payAmt: 399 } }])
})

test('each booking field has its own times, and the booked day is not too late to cancel', async ({ app }) => {
  const as = newMember()
  await app.start({ as, at: `${pages}/activityDetitel`, query: { id: 'A3006' } })
  await app.tap('¥129 立即预约')
  const days = (label: string) => row(app, label).getByRole('button', { name: /星期/ })
  const times = (label: string) => row(app, label).getByRole('button', { name: /:/ })
  // The first day is closed for 上课时间 but open for 备选时间 below, so the two fields can't share one
  // calendar.
  await expect(days('上课时间').first()).toBeDisabled()
  await days('上课时间').nth(1).click()
  await days('备选时间').first().click()
  await expect(times('备选时间')).toHaveText(['09:00-10:00', '10:30-11:30'])
  await times('上课时间').last().click()
  await fill(app, '联系人', '许安')
  await app.tap('立即预约')
  // No time was tapped for this field, so the first of its two has to count as chosen.
  await expect(row(app, '备选时间')).toHaveText(/^备选时间[\d-]+ 09:00-10:00$/)
  // Comes from 上课时间, where the last time was tapped, and not from the alternative field.
  expect(await signupsOf(app, as)).toMatchObject([{ reserveTime: '19:00-20:00' }])
  await app.tap('立即支付')
  await app.tap('支付成功')
  await app.tap('查看我的活动')
  await app.top.getByRole('article').click()
  await app.shows('取消报名')
})

test('the last place goes to someone else while the form is open', async ({ app }) => {
  const as = newMember()
  await app.start({ as, at: `${pages}/activityDetitel`, query: { id: 'A3007' } })
  await expect(app.top.getByText('剩余1')).toBeVisible()
  await app.tap('免费报名')
  await fill(app, '联系人', '许安')

  const rival = newMember()
  // The rival signs up by a direct call, so the answers are built here as the JSON list of
  // `compKey` and `value` that the server takes.
  const answers = Object.entries({ quick_contactsName: '高远', quick_contactsPhone: rival, remark: '' })
  const signupAllFormInfo = JSON.stringify(answers.map(([compKey, value]) => ({ compKey, value })))
  await app.call(rival, 'POST', create, { activityNo: 'A3007', signupAllFormInfo })

  await app.tap('立即报名')
  await app.says('当前活动报名人数已满')
  // A refusal leaves the form open with what was entered.
  await expect(app.top.getByPlaceholder('请输入联系人')).toHaveValue('许安')
  expect(await signupsOf(app, as)).toEqual([])
})

test('a cancelled payment is made later, on the same order', async ({ app }) => {
  const as = newMember()
  await app.start({ as, at: `${pages}/activityDetitel`, query: { id: 'A3003' } })
  await app.tap('¥59 立即报名')
  await app.tap('立即支付')
  await app.tap('取消支付')
  await expect(app.top.getByRole('heading', { name: '支付取消' })).toBeVisible()

  // The order holds the last place.
  const detail = '/activity/mobile/activReserveInfo/detail'
  const activity = await app.call<object>(as, 'GET', `${detail}/A3003`)
  // One place, one sold: 1 - 1 leaves none. The member must still be led to the unpaid order
  // instead of being told that all is full.
  await app.answer(detail, { ...activity, presetNum: 1, salesNum: 1 })
  await app.open(`${pages}/activityDetitel`, { id: 'A3003' })
  await app.tap('¥59 立即报名')
  await app.tap('查看订单')
  // Accepts 10 to 19 minutes left, as the clock runs on during the test.
  await expect(app.top.getByRole('article')).toHaveText([/倒计时 1\d 分 \d\d 秒\s*待支付/])
  await app.tap('支付')
  await app.tap('立即支付')
  await app.tap('支付成功')
  await expect(app.top.getByRole('heading', { name: '报名成功' })).toBeVisible()
  // A single record shows that the later payment went to the first order.
  expect(await signupsOf(app, as)).toMatchObject([{ status: '1', activOrderInfo: { payAmt: 59 } }])
})

test.describe('when the answer is lost', () => {
  test.use({ expectedError: lostAnswers })
  const records = '/activity/mobile/activReserveSignupInfo/list'

  for (const [id, open, ends] of [
    ['A3001', '免费报名', 'activityResult'],
    ['A3003', '¥59 立即报名', 'activitpayMentok'],
  ] as const)
    test(`a sign-up by "${open}" counts as it was sent, and isn't sent again`, async ({ app }) => {
      const as = newMember()
      await app.start({ as, at: `${pages}/activityDetitel`, query: { id } })
      // The free activity is sent from a form, the paid one by its button alone, so the page where
      // each ends tells them apart.
      const hasForm = ends === 'activityResult'
      // The second attempt enters a different name, so the page has to say that this change was
      // not sent.
      const names = ['许安', '许小安']
      if (hasForm) await app.tap(open)
      // The list of records is disturbed along with the creating call, so the page can't look up
      // at once whether the sign-up has arrived.
      await tapAgain(app, { [create]: 'lose', [records]: 'drop' }, async () => {
        if (hasForm) await fill(app, '联系人', names.shift()!)
        await app.tap(hasForm ? '立即报名' : open)
      })
      if (hasForm) {
        await expect(dialog(app)).toContainText('上一次的提交已成功，这一次未提交')
        await app.tap('确定')
      }
      await app.isAt(`${pages}/${ends}`)
      expect(await signupsOf(app, as)).toHaveLength(1)
    })

  test('whoever holds the last place isn’t told that all are taken', async ({ app, page }) => {
    let isFull = false
    await page.route('**/activReserveInfo/detail/A3001', async (route) => {
      const reply = await (await route.fetch()).json()
      // The real reply is passed on with this one change, which leaves no free place once `isFull`
      // is set.
      if (isFull) reply.data.presetNum = reply.data.salesNum
      await route.fulfill({ json: reply })
    })
    await app.start({ as: newMember() })
    await app.open(`${pages}/activityList`)
    async function openSheet() {
      await app.top.getByText('周末亲子篮球开放日').first().click()
      await app.tap('免费报名')
    }
    await openSheet()
    await fill(app, '联系人', '许安')
    async function comeBack() {
      // Set only now: the first attempt needs a free place, and the page must see a full activity
      // on its return.
      isFull = true
      await page.goBack()
      // The form holds an entry, so going back asks first; the second step back leaves the
      // activity itself.
      await app.tap('离开')
      await expect(app.top.getByPlaceholder('请输入联系人')).toBeHidden()
      await page.goBack()
      await app.isAt(`${pages}/activityList`)
      await openSheet()
    }
    // The first attempt submits, the second only opens the sheet again. The result page must then
    // come without another submit.
    const steps = [() => app.tap('立即报名'), comeBack]
    await tapAgain(app, { [create]: 'lose', [records]: 'drop' }, () => steps.shift()!())
    await app.isAt(`${pages}/activityResult`)
  })
})

test('a shared link’s recommender goes with the order, which can be cancelled', async ({ app, page }) => {
  // The link carries the text "undefined" as recommender, which must not replace the stored
  // 800003.
  const query = { id: 'A3003', recommendUserId: 'undefined' }
  await app.start({ as: '13800000009', stored: { recommendUserId: '800003' }, at: `${pages}/activityDetitel`, query })
  await app.top.locator('.poster-share').click()
  await tapText(app, '微信')
  // The member's own share link names 800009, the sharer, while the order below still names
  // 800003, who brought the member here.
  await expect(page.getByLabel('模拟微信')).toContainText('activityDetitel?id=A3003&recommendUserId=800009')
  await page.getByLabel('模拟微信').getByRole('button').first().click()

  const sent = page.waitForRequest(`**${create}`)
  await app.tap('¥59 立即报名')
  const seller = { orgCode: '10000001', merchNo: expect.any(String) }
  const noCoupon = { disPrice: '', couponDistriNo: '' }
  // Compares the whole body, so a field too many fails as well as a missing one.
  expect((await sent).postDataJSON()).toEqual({
    activityNo: 'A3003',
    ...seller,
    ...noCoupon,
    recommendUserId: '800003',
  })
  await app.isAt(`${pages}/activitpayMentok`)

  await app.open(`${pages}/myActivitiesList`)
  await app.tap('取消订单')
  await app.tap('确认')
  await app.says('订单取消成功')
  await expect(app.top.getByRole('article').first()).toContainText('报名取消')

  // The coupon for this one is worth more than it costs.
  await app.open(`${pages}/activityDetitel`, { id: 'A3009' })
  // With nothing left to pay, the order skips the payment page and goes straight to the result.
  await app.tap('¥15 立即报名')
  await app.isAt(`${pages}/activityResult`)
})

test('a warning is confirmed before the form opens, and a withdrawn activity leads to the list', async ({ app }) => {
  await app.start({ as: '13800000008', at: `${pages}/activityDetitel`, query: { id: 'A3001' } })
  await app.tap('免费报名')
  await expect(app.page.getByText('时间冲突')).toBeVisible()
  // The form may open only after this, so the check of the contact field follows it.
  await app.tap('确认')
  await expect(app.top.getByPlaceholder('请输入联系人')).toHaveValue('欧阳杰')

  await app.open(`${pages}/activityDetitel`, { id: 'A3012' })
  await expect(app.page.getByText('当前报名已结束')).toBeVisible()
  await app.tap('确定')
  await app.isAt(`${pages}/activityList`)
})

test.describe('a reservation', () => {
  const reservations = '/pages_D/vivew/eventRegistration'

  test('needs consent, even when the agreement’s title doesn’t come; also on its youth route', async ({ app }) => {
    await app.start({ as: newMember() })
    await app.open('/pages_D/vivew/youthGame/eventRegistration/activityInfo', { id: '7001' })
    // Refused before the sheet opens, so the agreement's title can't be loaded; the form has to
    // work all the same.
    await app.fault({ path: '/context/mobile/conArticle', kind: 'refuse', msg: '文章维护中' })
    await app.tap('立即报名')
    await app.says('文章维护中')
    await fill(app, '球员姓名', '高远')
    // Each try names the next thing that is missing: first the identity number, then the date of
    // birth, and consent last.
    await app.tap('确认报名')
    await app.says('身份证号不能为空')
    await chooseCountry(app, '所属国家或地区')
    await fill(app, '证件号', 'K7654321E')
    await app.top.getByRole('radio', { name: '女' }).click()
    await app.tap('确认报名')
    await app.says('出生日期不能为空')
    await pick(app, '出生日期')
    await app.tap('确认报名')
    await app.says('请阅读并勾选下方协议')

    await app.top.getByRole('checkbox').click()
    await app.tap('确认报名')
    await app.isAt(`${reservations}/registrationResult`, { isArt: '1' })
    await app.tap('查看我的活动')
    await expect(app.top.getByRole('article')).toHaveText([/待审核/])
    await app.top.getByRole('article').click()
    await expect(row(app, '证件号')).toContainText('K7654321E')
    await expect(row(app, '所属国家或地区')).toContainText('新加坡')
  })

  test('without an agreement asks for none, and keeps what was entered behind a closed sheet', async ({
    app,
    page,
  }) => {
    await app.start({ as: newMember() })
    await app.tap('球员报名')
    await tapText(app, '北京少年3x3公开训练日')
    await app.tap('立即报名')
    await fill(app, '姓名', '高远')
    // Closes the sheet only. The name isn't typed again below, so the submit succeeds only if the
    // entry was kept.
    await page.goBack()
    await app.tap('立即报名')
    await expect(app.top.getByRole('checkbox')).toHaveCount(0)
    await app.tap('确认报名')
    await expect(app.top.getByRole('heading', { name: '报名成功!' })).toBeVisible()
  })

  test.describe('whose answer is lost', () => {
    test.use({ expectedError: lostAnswers })

    const calls = '/koru/mobile/koruReservationStream'
    const faults = { [`${calls}/reSignUp`]: 'lose', [`${calls}/queryMyReSign`]: 'drop' } as const

    test('is found before its form opens again', async ({ app, page }) => {
      await app.start({ as: newMember(), at: `${reservations}/activityInfo`, query: { id: '7002' } })
      await app.tap('立即报名')
      await fill(app, '姓名', '高远')
      // The second attempt doesn't submit. Tapping the button again has to find the reservation
      // and show the success page instead of the form.
      async function comeBack() {
        await page.goBack()
        await app.tap('立即报名')
      }
      const steps = [() => app.tap('确认报名'), comeBack]
      await tapAgain(app, faults, () => steps.shift()!())
      await expect(app.top.getByRole('heading', { name: '报名成功!' })).toBeVisible()
    })

    test('stands as it was sent', async ({ app }) => {
      const as = newMember()
      await app.start({ as, at: `${reservations}/activityInfo`, query: { id: '7002' } })
      await app.tap('立即报名')
      await fill(app, '姓名', '高远')
      // One for each attempt, so the record shows which of the two the server has kept.
      const sexes = ['男', '女']
      await tapAgain(app, faults, async () => {
        await app.top.getByRole('radio', { name: sexes.shift() }).click()
        await app.tap('确认报名')
      })
      await app.tap('确定')
      await expect(app.top.getByRole('heading', { name: '报名成功!' })).toBeVisible()
      // The record holds the first choice, 男, though 女 was chosen at the second attempt, and there
      // is only one record.
      expect(await app.call(as, 'POST', `${calls}/queryMyReSign`, {})).toMatchObject([{ sex: '1' }])
    })
  })
})
