/*
 * Drives the member's profile forms in a browser: completing a profile for the first time, editing
 * a finished one, renaming the member or the community account, and saves that are refused, lost
 * or slow. Where a test needs the server to misbehave, it arranges this with fault() or answer()
 * before the tap that sends the request. It then works through the form as a user would and checks
 * the page reached, the userData kept by the app, or the body of the save request.
 */
import type { App } from './support/app'
import { pick } from './support/forms'
import { lostAnswers } from './support/lost'
import { newMember, signIn, withProfile } from './support/people'
import { expect, test } from './test'

const MEMBER = '13800000002'
const FORM = '/pages_A/vivew/information/information_gr'

/** Each test completes the profile of an account of its own. */
async function startAsNew(app: App, phone: string) {
  await app.start()
  await app.open('/pages/login/login-App')
  await signIn(app, phone)
  // Sign-in moves on to the home page by itself, and a form opened before that arrival could be
  // overtaken by it. Home is also where a saved form ends up when nothing else is waiting.
  await app.isAt('/pages/index/index')
}

async function fillName(app: App, name: string) {
  await app.top.getByPlaceholder('请输入您的姓名').fill(name)
  // Leaving the field is what triggers the spelling, so a test that expects pinyin needs the blur
  // as well as the text.
  await app.top.getByPlaceholder('请输入您的姓名').blur()
}

async function chooseRegion(app: App) {
  await app.top.getByText('请选择所在地区').click()
  // The picker is confirmed without being moved, so its first entry counts. The areaName 东城区
  // expected in a saved record comes from here.
  await app.tap('确定')
  await expect(app.top.getByText('北京市 北京市 东城区')).toBeVisible()
}

test('a new member completes the profile that a message asks for, and is led on to its page', async ({ app, page }) => {
  await startAsNew(app, '13900000021')
  await app.open(FORM)
  const url = 'pages_D/vivew/competition/eventDetails'
  // The message carries isUserPerfect '1', and confirming it leads to the form first, with the
  // target kept in the url parameter. The spaces and the & in sort show whether the parameters
  // survive being carried through a second address.
  await app.push({ url, extrasMap: { id: '7', sort: '1 & 2', teamSignNo: 'T9', isUserPerfect: '1' } })
  await app.tap('确定')
  await app.isAt(FORM, expect.objectContaining({ url }))

  await fillName(app, '欧阳若兰')
  await expect(app.top.getByPlaceholder('姓氏拼音')).toHaveValue('OUYANG')
  await expect(app.top.getByPlaceholder('名字拼音')).toHaveValue('RUOLAN')
  // Birthday and sex are never entered in this test; they come out of this number. Digits 7 to 14
  // are 19900307, hence 1990-03-07, and the 17th digit is 2, which is even and so female, stored
  // as '0'.
  await app.top.getByPlaceholder('请输入身份证号').fill('11010119900307002X')
  await chooseRegion(app)
  await app.top.getByText('请输入就读/毕业院校').click()
  await app.top.getByPlaceholder('请输入就读/毕业院校完整名称').fill('体育')
  await app.tap('北京体育大学')
  await expect(app.top.getByText('北京体育大学')).toBeVisible()
  // All fields are filled by now, so the missing agreement is what still disables the button.
  await expect(app.top.getByRole('button', { name: '保存' })).toBeDisabled()
  await app.top.getByText('我已阅读并同意').click()
  await app.tap('保存')

  await app.isAt(`/${url}`, { id: '7', massage: '"xi"', sort: '1 & 2', teamSignNo: 'T9' })
  expect(await app.stored('userData')).toMatchObject({
    isPerfect: '1',
    nameSpell: 'OUYANG RUOLAN',
    birthday: '1990-03-07',
    sex: '0',
    areaName: '东城区',
    schoolName: '北京体育大学',
    schoolNo: '10023',
  })
  // The completed form stays in the history under the page it led to, with its input intact.
  await page.goBack()
  await app.isAt(FORM)
  await expect(app.top.getByPlaceholder('请输入您的姓名')).toHaveValue('欧阳若兰')
})

test('a refused save keeps what a foreigner has typed, and a second one goes back', async ({ app, page }) => {
  await startAsNew(app, '13900000022')
  await app.open(FORM)
  await app.top.getByText('中国', { exact: true }).click()
  await app.top.getByPlaceholder('输入搜索名称').fill('西班牙')
  await page.getByRole('button', { name: /西班牙/ }).click()
  const name = app.top.getByPlaceholder('请输入您的姓名')
  await name.fill('Ana de la X')
  // Backspace leaves 'Ana de la ' with a space at its end. That space must survive while typing
  // goes on, or the result would be 'Ana de laCruz'; the one after 'Cruz' is cut only on blur.
  await name.press('Backspace')
  await name.pressSequentially('Cruz ')
  await name.blur()
  await expect(name).toHaveValue('Ana de la Cruz')
  await app.top.getByPlaceholder('名字拼音').fill('ANA')
  await app.top.getByPlaceholder('姓氏拼音').fill('CRUZ')
  await app.top.getByPlaceholder('请输入护照号').fill('PAB123')
  await chooseRegion(app)
  await app.top.getByText('我已阅读并同意').click()
  await app.tap('保存')
  await app.says('请选择性别')
  await app.top.getByRole('radio', { name: '女' }).click()
  await app.tap('保存')
  // The message has the same words as the field's own prompt, so several elements can match, and
  // last() keeps the locator from failing on that.
  await expect(page.getByText('请选择出生日期').last()).toBeVisible()
  await app.top.getByText('请选择出生日期').click()
  await app.tap('确定')

  await app.fault({
    path: '/koru/mobile/koruUserRegister/perfectUserRegisterInfo',
    kind: 'refuse',
    msg: '该证件号已被使用',
  })
  await app.tap('保存')
  await expect(page.getByText('该证件号已被使用')).toBeVisible()
  await expect(app.top.getByPlaceholder('请输入护照号')).toHaveValue('PAB123')
  // Whoever sent the user here must find the profile complete, however long the new record takes.
  await app.fault({ path: '/koru/mobile/userLogin/getUserInfo', kind: 'delay', ms: 1200 })
  await app.tap('保存')
  await app.isAt('/pages/index/index')
  const saved = { countryEnCode: 'ESP', name: 'Ana de la Cruz', nameSpell: 'CRUZ ANA', sex: '0', isPerfect: '1' }
  expect(await app.stored('userData')).toMatchObject(saved)
})

test('a complete profile opens for editing, but whom it speaks of stays', async ({ app }) => {
  await app.start({ as: MEMBER })
  await app.open(FORM)
  await app.tap('编辑')
  await expect(app.top.getByPlaceholder('请输入您的姓名')).toHaveValue('陈静')
  await expect(app.top.getByText('110105198804120022')).toBeVisible()
  await expect(app.top.getByText(/^可于.*进行修改$/)).toHaveCount(1)
  // In a complete profile the nationality no longer opens the country search, so this tap has to
  // leave the form where it is.
  await app.top.getByText('中国', { exact: true }).click()
  await app.isAt(FORM)
  await app.top.getByPlaceholder('名字拼音').fill('JINGJING')
  // Passing through the name field without changing it must not spell the name anew, which would
  // replace JINGJING.
  await app.top.getByPlaceholder('请输入您的姓名').focus()
  await app.top.getByPlaceholder('请输入您的姓名').blur()
  await expect(app.top.getByPlaceholder('名字拼音')).toHaveValue('JINGJING')
})

test('a new nickname shows on the page below, and nothing is saved without the whole record', async ({ app }) => {
  await app.start({ as: MEMBER })
  await app.open(FORM)
  await app.tap('编辑')
  // The high count outlasts however many reads the app makes, until the faults are deleted below.
  // Saving the nickname needs this record, so it has to fail too and leave the typed name in
  // place.
  await app.fault({ path: '/koru/mobile/userLogin/getUserInfo', kind: 'refuse', msg: '系统繁忙', times: 99 })
  await app.top.getByText('一诺妈妈').click()
  const nickname = app.top.getByLabel('昵称')
  await nickname.fill('一诺和一航')
  await app.tap('保存')
  await expect(app.page.getByText('系统繁忙')).toBeVisible()
  await expect(nickname).toHaveValue('一诺和一航')
  await app.desk('DELETE', 'faults')
  await app.tap('保存')
  await app.isAt(FORM)
  await expect(app.top.getByText('一诺和一航')).toBeVisible()
  expect(await app.stored('userData')).toMatchObject({ nickname: '一诺和一航', name: '陈静' })
  // The wait starts before the tap, since a request sent earlier than that would be missed.
  const sent = app.page.waitForRequest(`**${SAVE}`)
  await app.tap('保存')
  expect((await sent).postDataJSON()).toMatchObject({ nickname: '一诺和一航' })
})

test('the community account has a name of its own', async ({ app }) => {
  await app.start({ as: '13800000008' })
  await app.open('/pages_A/vivew/information/information_sqsz', {
    headStr: 'sq',
    headImg: 'null',
    headName: '三分阿杰',
  })
  await app.top.getByLabel('账户名称').fill('阿杰聊球')
  await app.tap('保存')
  await app.isAt('/pages/index/index')
  expect(await app.stored('communityInfo')).toMatchObject({ userNickName: '阿杰聊球', userHeadImg: '' })
  expect(await app.stored('userData')).toMatchObject({ nickname: '三分阿杰' })
})

/**
 * The loop at the end reads this while the module loads, so it has to stay above that loop. The
 * nickname test further up may use it because its body runs later.
 */
const SAVE = '/koru/mobile/koruUserRegister/perfectUserRegisterInfo'

test.describe('without an answer', () => {
  test.use({ expectedError: lostAnswers })

  test('a region that was changed nevertheless is closed for a year', async ({ app }) => {
    // The region really changes on the server here, so a newly made member takes the change
    // instead of the shared one.
    await app.start({ as: await withProfile(app, newMember(), '王', '明') })
    await app.open(FORM)
    await app.tap('编辑')
    await pick(app, app.top.getByText('所在地区'), '海淀区')
    await app.fault({ path: SAVE, kind: 'lose' })
    await app.tap('保存')
    await app.says('网络异常,请重试')
    // The app was told of a failure, yet the form must show the new region together with the date
    // from which it can be changed again.
    await app.shows(/所在地区\s*可于\d{4}年.*海淀区/)
  })
})

/** Opens the member's profile for editing. Saving succeeds and changes nothing on the server. */
async function editAsMember(app: App) {
  await app.fault({ path: SAVE, kind: 'refuse', code: 200, msg: '保存成功' })
  await app.start({ as: MEMBER })
  await app.open(FORM)
  await app.tap('编辑')
}

test('a record with nulls and numbers can be completed', async ({ app, page }) => {
  const empty = { birthday: null, nameSpell: null, lastName: null, schoolName: null, updateAreaTime: null, email: null }
  // With isPerfect 0 the form opens ready for input, without 编辑. Sex and country are numbers here,
  // and the sex 0 must still tick 女, just as '0' does.
  const data = {
    ...empty,
    name: null,
    idCard: 'PAB123',
    sex: 0,
    countryCode: 724,
    areaCode: '110101',
    isPerfect: 0,
  }
  await app.answer('/koru/mobile/userLogin/getUserInfo', data, 9)
  await app.fault({ path: SAVE, kind: 'refuse', code: 200, msg: '保存成功' })
  await app.start({ as: MEMBER })
  await app.open(FORM)
  await fillName(app, '安娜')
  await expect(app.top.getByRole('radio', { name: '女' })).toBeChecked()
  await app.top.getByText('请选择出生日期').click()
  // Confirming the untouched date picker yields the first of January of its starting year, hence
  // the pattern for birthday.
  await app.tap('确定')
  await app.top.getByText('我已阅读并同意').click()
  const sent = page.waitForRequest(`**${SAVE}`)
  await app.tap('保存')
  expect((await sent).postDataJSON()).toMatchObject({
    birthday: expect.stringMatching(/-01-01$/),
    email: null,
    schoolName: null,
    countryCode: 724,
  })
})

test('on a slow line, saving waits for the spelling of a new name and keeps what was typed by hand', async ({
  app,
  page,
}) => {
  await editAsMember(app)
  let release = () => {}
  const held = new Promise<void>((resolve) => (release = resolve))
  // Scripts requested from now on wait for release(). The form is already open at this point; with
  // the route set any earlier, the app itself would not load.
  await page.route('**/*.js', (route) => held.then(() => route.continue()))
  await app.top.getByPlaceholder('请输入您的姓名').fill('曾乐')
  await app.top.getByPlaceholder('名字拼音').click()
  await app.top.getByPlaceholder('名字拼音').fill('YUE')
  await expect(app.top.getByPlaceholder('姓氏拼音')).toHaveValue('')
  const sent = page.waitForRequest(`**${SAVE}`)
  await app.tap('保存')
  // Save has been tapped while the spelling was still held back, so the request can only be
  // complete if saving waited for it.
  release()
  // ZENG is the reading of 曾 as a surname, filled in late, while YUE is what was typed by hand and
  // must not give way to another reading of 乐.
  expect((await sent).postDataJSON()).toMatchObject({ lastName: '曾', nameSpell: 'ZENG YUE' })
})

for (const [form, path, entry] of [
  [FORM, SAVE, '绑定手机号'],
  ['/pages_A/vivew/information/information_sz', '/koru/mobile/userLogin/editUserInfo', '修改手机号'],
] as const) {
  test(`a page opened just after saving ${form} stays, and the form closes after it`, async ({ app, page }) => {
    // The clock has to be installed before the app loads, or the app's timers would run on the
    // real one.
    await page.clock.install()
    await app.fault({ path, kind: 'refuse', code: 200, msg: '保存成功' })
    await app.start({ as: MEMBER })
    await app.open(form)
    if (form === FORM) await app.tap('编辑')
    // The clock can only be moved forward, so it stops a minute ahead. From here no timer fires
    // until resume(), which holds the form's delayed closing back while the next page is opened.
    await page.clock.pauseAt(Date.now() + 60_000)
    await app.tap('保存')
    await page.getByText('保存成功').waitFor({ state: 'attached' })
    // A dispatched event reaches the entry even if the success message covers it.
    await app.top.getByText(entry).dispatchEvent('click')
    await expect(page.locator('.page-view')).toHaveCount(3)
    await page.clock.resume()
    await page.waitForTimeout(1200)
    // Home, the form and the new page are still there after the closing time has passed. Going
    // back once then lands on home, which shows that the form did close.
    await expect(page.locator('.page-view')).toHaveCount(3)
    await page.goBack()
    await app.isAt('/pages/index/index')
  })
}
