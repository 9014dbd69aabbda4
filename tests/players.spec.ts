/*
 * Drives the app in a browser to check how players are registered, edited and unbound, how staff
 * enter test results, and how posters, recommended players and certificates are found. Tests that
 * change players start from a new member, so no other test's players get in the way. Requests
 * through app.call prepare records or act as a second phone, while app.fault and app.answer are
 * set ahead of the tap whose request they concern. Between taps, app.isAt and app.says hold the
 * test back until the app has reacted.
 */
import type { ScoredSignup } from '@/records/scores'
import type { App } from './support/app'
import { choose, plain } from './support/files'
import { dialog, pick, sent, sentTo } from './support/forms'
import { lostAnswers } from './support/lost'
import { fromOffice } from './support/office'
import { newMember } from './support/people'
import { expect, test } from './test'

const STAFF = '13800000004'
const MINE = '/pages/my/my'
const addPlayer = '/pages_A/vivew/player/addPlayer'
const sheet = '/pages_A/vivew/player/playerEntry/playerEntry'
const members = '/koru/mobile/koruUserMember'

const field = (app: App, name: string) => app.top.getByRole('textbox', { name, exact: true })
/** Gives an account a player, past the form. */
const enrol = (app: App, as: string, name: string) =>
  app.call(as, 'POST', `${members}/addPlayerInfo`, {
    name,
    nameSpell: 'LI XIANG',
    countryCode: '392',
    countryName: '日本',
    idCard: as + name,
    sex: '1',
    birthday: '2015-01-02',
    merchSubNo: 'M100101',
    idPhotoUrl: '/files/sample/portrait/3.jpg',
  })
const item = (app: App, name: string) => app.top.getByRole('group', { name, exact: true })

/**
 * Needs the player form in front and leaves it there: the campus is picked on a page of its own,
 * and isAt waits for the return before the photo button is used.
 */
async function addPhotoAndCampus(app: App) {
  await app.tap(/球员所在校区/)
  await app.top.getByPlaceholder('请输入校区名称').fill('少年篮球学校')
  await app.tap('搜索')
  await app.tap(/雁塔文体中心校区/)
  await app.isAt(addPlayer)
  await choose(app, app.top.getByRole('button', { name: '上传照片' }), '从相册中选择', [
    await plain('kid.jpg', 600, 800),
  ])
  await app.page.locator('.crop-frame').waitFor()
  await app.tap('确定')
  await expect(app.top.getByRole('button', { name: '查看或更换照片' })).toBeVisible()
}

test.use({ expectedError: lostAnswers })
test.beforeEach(({ context }) => context.grantPermissions(['camera']))

test('a player is registered with a cropped photo, and signed up from the card on the mine tab', async ({
  app,
  page,
}) => {
  const as = newMember()
  await enrol(app, as, '欧阳小雷')
  await app.start({ as })
  await app.tap('我的')
  await app.top.getByText('添加球员').click()
  await expect(app.top.getByRole('button', { name: '保存' })).toBeDisabled()
  await app.top.getByText('我已阅读并同意').click()

  await field(app, '球员姓名').fill('Tom欧阳')
  await app.tap('保存')
  await app.says('请正确输入姓名拼音')
  await field(app, '球员姓名').fill('欧阳小雨')
  // The digits 20170305 are the birthday, which the card later shows as 2017.03.05 although nobody
  // types it in. Two digits from the clock vary the number between runs.
  await field(app, '球员证件号').fill(`61011320170305${String(Date.now()).slice(-2)}2x`)
  // 欧阳 counts as a surname of two characters; cut after the first, the given name would read
  // YANGXIAOYU.
  await expect(field(app, '名拼音')).toHaveValue('XIAOYU')
  await app.tap('保存')
  await app.says('请选择球员的校区机构')
  await addPhotoAndCampus(app)

  await app.fault({ path: `${members}/addPlayerInfo`, kind: 'refuse', msg: '系统繁忙' })
  await app.tap('保存')
  await app.says('系统繁忙')
  await app.fault({ path: `${members}/addPlayerInfo`, kind: 'lose' })
  await app.top.getByRole('button', { name: '保存' }).dblclick()
  await app.isAt(MINE)

  const card = app.top.getByRole('article').filter({ hasText: '欧阳小雨' })
  // An assertion with a single string fails when its locator finds two elements, so this also
  // proves that the double click made one player.
  await expect(card).toContainText('2017.03.05')
  const photo = card.locator('.member-photo')
  const shape = () => photo.evaluate((img: HTMLImageElement) => img.naturalWidth / img.naturalHeight)
  // Until the picture has loaded, both sizes are 0 and the quotient is NaN, hence the polling. 348
  // / 460 is about 0.757, and one digit of precision accepts a difference below 0.05.
  await expect.poll(shape).toBeCloseTo(348 / 460, 1)
  await card.getByAltText('立即报名').click()
  await app.isAt('/pages_D/vivew/youthPage/index', expect.objectContaining({ columnName: 'qYouth' }))

  await app.tab('晋级测试')
  await app.top.getByRole('article').filter({ hasText: 'U4-U9' }).filter({ hasText: '报名中' }).first().click()
  await app.tap('U4')
  await app.tap('立即报名')
  const chosen = app.top.locator('.player[aria-pressed="true"]')
  await expect(chosen).toContainText('欧阳小雨')
  await app.tap('添加球员')
  await app.isAt(addPlayer)
  // Created by a direct call while the form lies open unused. On the way back the sign-up page
  // must read the players anew and choose the newcomer in place of 欧阳小雨.
  await enrol(app, as, '欧阳小雪')
  await page.goBack()
  await expect(chosen).toContainText('欧阳小雪')
})

test('a player from abroad is asked for birthday and sex, and spells the name by hand', async ({ app }) => {
  await app.start({ as: newMember(), at: addPlayer })
  await app.tap(/所属国家或地区/)
  await app.top.getByPlaceholder('输入搜索名称').fill('日本')
  await app.top.getByText('日本 (JPN)').click()
  await field(app, '球员姓名').fill('田中')
  await field(app, '球员证件号').fill('TK1234567')
  await app.top.getByText('我已阅读并同意').click()
  await app.tap('保存')
  await app.says('请输入球员姓名拼音')
  await field(app, '姓拼音').fill('TANAKA')
  await app.tap('保存')
  await app.says('请选择球员性别')
  await app.top.getByRole('radio', { name: '女' }).click()
  await app.tap('保存')
  await app.says('请选择球员出生日期')
})

test('a stored player is edited but for the document, and unbound once sure', async ({ app }) => {
  const as = newMember()
  await enrol(app, as, '李想')
  await app.start({ as })
  await app.tap('我的')
  await app.tap(/李想/)
  await app.top.getByRole('button', { name: '编辑' }).dblclick({ delay: 40 })
  await expect(app.top.getByRole('textbox')).toHaveCount(3)
  await field(app, '球员姓名').fill('李响')
  await app.tap('保存')
  await app.isAt(MINE)

  await app.tap(/李响/)
  await app.fault({ path: `${members}/unbindingUserMember`, kind: 'lose' })
  await app.tap('解绑球员')
  await expect(app.page.getByText('确定解绑 李响 球员吗?')).toBeVisible()
  await app.tap('确定')
  // The app can't know whether the request arrived, so it sends the reader to the list, which then
  // shows that the player is gone.
  await expect(app.page.getByText('未收到答复，请在列表中核对')).toBeVisible()
  await app.tap('确定')
  await app.isAt(MINE)
  await expect(app.top.getByText('李响')).toHaveCount(0)
})

test('site staff enter a timed result with penalties, and open it again', async ({ app, page }) => {
  const query = { goodsId: 'G5003', identityLevel: '12', scoreSort: 'ASC' }
  const rows = await app.call<ScoredSignup[]>(
    STAFF,
    'POST',
    '/koru/mobile/koruSignupInfo/findSignupInfoChildParam',
    query,
  )
  const { userId, goodsName } = rows[0]!

  await fromOffice(app, STAFF, '成绩录入')
  await app.tap('下一步')
  await app.says('请选择测试')
  await pick(app, '测试名称', goodsName)
  await app.tap('下一步')
  await app.top.getByPlaceholder('球员ID/证件号/姓名').fill(userId)
  await app.tap('搜索')
  const row = app.top.getByRole('button', { name: goodsName })
  await expect(row).toHaveCount(1)
  await row.click()

  const slalom = item(app, '绕桩运球')
  await slalom.getByPlaceholder('罚时1').fill('2')
  await slalom.getByPlaceholder('罚时2').pressSequentially('0')
  await slalom.getByPlaceholder('罚时3').fill('1')
  await app.tap('提交')
  await app.says('请填写绕桩运球的成绩')
  // Typed key by key, because the field drops what doesn't fit: the leading zero, the second point
  // and the letter go, and 12.5 stays. The penalties 2, 0 and 1 add 3 seconds, which makes 15.5s.
  await field(app, '绕桩运球').pressSequentially('012.5.s')
  await expect(field(app, '绕桩运球')).toHaveValue('12.5')
  await expect(slalom).toContainText('15.5s')

  const others = {
    立定跳远: '260',
    '20米冲刺': '3',
    '30秒跳绳': '120',
    全场运球上篮: '9',
    '30秒对墙传球': '40',
    一分钟投篮: '20',
  }
  for (const [name, value] of Object.entries(others)) await field(app, name).fill(value)
  await expect(item(app, '立定跳远')).toContainText('优秀')
  await app.tap('提交')
  await app.says('保存成功')
  await expect(app.top.getByText('总成绩 94.3')).toBeVisible()

  await page.goBack()
  await expect(row).toContainText('94.3')
  await row.click()
  await expect(field(app, '绕桩运球')).toBeDisabled()
  // The time comes first, then the three penalties; the 0 typed for the second is shown as a
  // slash.
  for (const [at, value] of ['12.5', '2', '/', '1'].entries())
    await expect(slalom.getByRole('textbox').nth(at)).toHaveValue(value)
  await expect(item(app, '全场运球上篮').getByRole('textbox')).toHaveCount(1)

  await app.tap('编辑')
  await field(app, '立定跳远').fill('')
  await app.tap('提交')
  await app.says('请填写立定跳远的成绩')
})

test.describe('when an answer gets lost', () => {
  test.use({ expectedError: /Failed to load resource/ })

  test('a result entered on another phone is not taken back unasked, and none is entered twice', async ({ app }) => {
    const signNo = 'S5003P800022'
    const save = '/koru/mobile/koruSignupInfo/saveSignup'
    // The sheet is opened directly, so the right to enter results is put into storage by hand;
    // without it there is no button to submit, as the test after this block shows.
    const stored = { permissionsList: ['koru:apply:entry:add'] }
    await app.start({ as: STAFF, stored, at: sheet, query: { row: JSON.stringify({ signNo, identityLevel: '7' }) } })
    await field(app, '立定跳远').fill('260')
    await field(app, '30秒跳绳').fill('120')

    const koruScoreResultList = [{ paramCode: 'longJump', singleValue: '230' }]
    // Acts as the other phone: 230 is stored after the sheet was opened, which knows nothing of
    // it.
    await app.call(STAFF, 'POST', save, { signNo, koruScoreResultList })
    const bodies = sentTo(app, save)
    await app.tap('提交')
    await expect(dialog(app)).toContainText('立定跳远')
    // The question names the item whose stored value differs, 230 against 260; the rope has
    // nothing stored that could be lost.
    await expect(dialog(app)).not.toContainText('30秒跳绳')
    await app.tap('取消')
    expect(bodies).toEqual([])

    await app.fault({ path: save, kind: 'lose' })
    await app.tap('提交')
    await app.tap('确定')
    await app.says('网络异常,请重试')
    await app.tap('提交')
    await app.says('保存成功')
    // The first request arrives without its answer. The rope had no id then; the retry carries the
    // one its record was given, since an empty id would enter the result again. The long jump uses
    // the id of the other phone's record from the start.
    expect(bodies).toMatchObject([
      { koruScoreResultList: [{ id: `${signNo}-longJump`, singleValue: '260' }, { id: '' }] },
      { koruScoreResultList: [{ id: `${signNo}-longJump` }, { id: expect.stringMatching(/./) }] },
    ])
  })
})

test('without the right a sheet has no button, and shows one rule at a time', async ({ app }) => {
  await app.start({ as: '13800000006', at: sheet, query: { row: '{"signNo":"S5003P800021","identityLevel":"9"}' } })
  const tips = app.top.getByRole('tooltip')
  for (const name of ['立定跳远', '绕桩运球']) await item(app, name).getByRole('button').click()
  await expect(tips).toHaveText([/标志桶/])
  await app.top.getByText('身体素质').click()
  await expect(tips).toHaveCount(0)
  await expect(app.top.getByRole('button', { name: /提交|编辑/ })).toHaveCount(0)
})

test('a recommender follows the sites in every state, and saves the poster', async ({ app, page }) => {
  await fromOffice(app, '13800000003', '推广海报')
  const sites = app.top.getByRole('article')
  await expect(sites).toHaveCount(10)

  // The states come as numbers or as text, and both forms must be understood: 4 is shown as 审核不通过,
  // '6' as 生效 and 1 as 审核中.
  const data = [4, '6', 1].map((auditStatus, id) => ({ id, auditStatus, merchName: '球馆' }))
  await app.answer('/koru/mobile/koruExamMerchApply/list', data)
  const asked = sent(app, '/koruExamMerchApply/list')
  await app.tap('2')
  expect(await asked).toMatchObject({ pageNum: 2, recChnMerchNo: 'C1001' })
  await expect(sites).toContainText(['审核不通过', '生效', '审核中'])

  await app.tap('推广海报下载')
  const download = page.waitForEvent('download')
  // The poster is saved by a long press, here 900 ms; the wait for the download has to be running
  // by then.
  await app.top.getByAltText('推广海报').click({ delay: 900 })
  expect((await download).suggestedFilename()).toMatch(/\.jpg$/)
})

test('staff get the poster of an event, and page through the players they recommended', async ({ app, page }) => {
  await fromOffice(app, STAFF, '球员推荐')
  await app.tap('生成球员推荐二维码')
  await pick(app, '全部状态', '报名中')
  await expect(app.top.getByText('报名已结束')).toHaveCount(0)
  await app.tap('生成二维码')
  await expect(app.top.getByAltText('推荐海报')).toBeVisible()
  await app.tap('关闭')
  await page.goBack()

  // Picks a site by a count of 40 or more, so its records come in several parts, and reads the
  // count to know how many rows to expect.
  const crowded = app.top.locator('section').filter({ hasText: /我已推荐\s*[4-9]\d/ })
  const count = Number(await crowded.locator('footer b').textContent())
  await crowded.getByRole('button', { name: '推荐记录' }).click()
  // Each round scrolls to the status line, which brings more rows, until the closing text appears.
  // The short timeout leaves time for many rounds.
  await expect(async () => {
    await app.top.getByRole('status').scrollIntoViewIfNeeded()
    await expect(app.top.getByText('—— 到底了 ——')).toBeVisible({ timeout: 500 })
  }).toPass()
  await expect(app.top.locator('tbody tr')).toHaveCount(count)
})

test('a visitor finds nobody, one holder or a list of namesakes', async ({ app, page }) => {
  const search = async (text: string) => {
    await app.top.getByRole('textbox').fill(text)
    await app.tap('查 询')
  }
  await app.start({ at: '/pages_A/vivew/certificateInquires/certificateInquiresIndex' })
  await search('查无此人')
  await expect(page.getByText('暂无搜索结果，请重新搜索')).toBeVisible()
  await page.goBack()

  await search('周立群')
  await expect(app.top.getByRole('button', { name: /中级教练员.*2023\.08\.26/ })).toBeVisible()
  await page.goBack()

  // Two namesakes are made up for the list alone; LIN YIHANG isn't among these values, so the page
  // behind the row asks for the holder itself.
  const data = ['P800021', 'P800022'].map((userId) => ({ userId, name: '林一' }))
  await app.answer('/koru/mobile/koruCertificate/queryUserCertificateGroupByUser', data)
  await search('林一')
  await app.tap(/P800022/)
  await expect(app.top.getByText('LIN YIHANG')).toBeVisible()
  await app.tap(/证书编号/)
  await expect(page.locator('.van-image-preview img')).toHaveAttribute('src', /certificate/)
})
