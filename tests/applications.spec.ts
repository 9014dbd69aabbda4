/*
 * Drives the application forms for coaches, recommenders, sites and affiliation through a browser,
 * from the first input to revoking, mending or a decision. Members are made afresh, apart from one
 * fixed account, so that one test's applications do not get in another's way. The reviewer's part
 * is played by app.desk with 'decide', which needs the id that the server gave the application.
 * app.fault arranges a failure at a named endpoint before the tap that meets it, and listeners
 * such as sent() and waitForResponse are likewise set up before the tap they observe. The results
 * are read from the page, the request body or the server.
 */
import type { SiteApplication } from '@/records/applications'
import { App } from './support/app'
import { choose, plain } from './support/files'
import { dialog, pick, sent } from './support/forms'
import { lostAnswers, tapAgain } from './support/lost'
import { applyAsSite, newMember, signIn } from './support/people'
import { expect, test } from './test'

const HOME = '/pages/index/index'
const addCoach = '/pages_A/vivew/coach/addCoach'
const addSite = '/pages_A/vivew/site/addSite'
const appendSite = '/pages_A/vivew/site/appendSite'
const toSiteList = '/pages_A/vivew/belongToSite/toSiteList'
const addToSite = '/pages_A/vivew/belongToSite/addToSite'
const coaches = '/koru/mobile/koruCoachApply'
const sites = '/koru/mobile/koruExamMerchApply'

// Answers are lost or dropped on purpose in several of these tests, so the errors this causes are
// declared as expected for the whole file.
test.use({ expectedError: lostAnswers })
test.beforeEach(({ context }) => context.grantPermissions(['camera']))

const block = (app: App, label: string) => app.top.getByRole('region', { name: label })
const agree = (app: App) => app.top.getByText('我已阅读并同意').click()

/**
 * Adds count pictures through the first upload button of the named block, or of the whole page
 * when there is no label. It returns only when the thumbnails have grown by exactly count, so a
 * caller may submit straight afterwards.
 */
async function upload(app: App, label: string, count = 1) {
  const place = label ? block(app, label) : app.top
  const shown = place.getByRole('button', { name: '查看图片' })
  // The block may hold pictures already: the second upload into 证件照 below starts from one and
  // waits for two.
  const before = await shown.count()
  const pictures = await Promise.all(Array.from({ length: count }, (_, at) => plain(`${at}.jpg`, 120, 90)))
  await choose(app, place.getByRole('button', { name: '点击上传' }).first(), '从手机相册选择', pictures)
  await expect(shown).toHaveCount(before + count)
}

test('a member applies as coach, revokes and applies again', async ({ app, page }) => {
  const as = newMember()
  await app.start({ as })
  await app.open(addCoach)
  await expect(app.top.getByText(`球友${as.slice(-4)}`)).toBeVisible()
  await expect(app.top.getByRole('button', { name: '提交申请' })).toBeDisabled()
  // Agreeing is enough to enable the button. What is still missing is reported only after a tap,
  // beginning with the photo.
  await agree(app)
  await app.tap('提交申请')
  await app.says('请上传证件照')

  await choose(app, app.top.getByRole('button', { name: '上传照片' }), '从相册中选择', [
    await plain('me.jpg', 600, 800),
  ])
  await page.locator('.crop-frame').waitFor()
  await app.tap('确定')
  await expect(app.top.getByRole('button', { name: '查看或更换照片' })).toBeVisible()
  await pick(app, '证书类型', '中国篮协教练员证书')
  await pick(app, '证书等级', 'D级')
  // Another certificate type discards the level picked for the former one, which is why the next
  // submission complains although D级 had been chosen.
  await pick(app, '证书类型', '社会体育指导员证书')
  await app.tap('提交申请')
  await app.says('请选择证书等级')
  await pick(app, '证书等级', '二级')
  // Four pictures fill the block, and its upload button has to disappear.
  await upload(app, '证书图片', 4)
  await expect(block(app, '证书图片').getByRole('button', { name: '点击上传' })).toBeHidden()

  // A plain refusal comes first and must leave the form ready to be sent again. After that the
  // answer gets lost, and the page must still find its way home.
  await app.fault({ path: `${coaches}/apply`, kind: 'refuse', msg: '系统繁忙', times: 1 })
  await app.tap('提交申请')
  await app.says('系统繁忙')
  await app.fault({ path: `${coaches}/apply`, kind: 'lose' })
  let requests = 0
  // Adds 1 for an address ending in /apply and 0 for others. It is attached after the refused
  // attempt, so the double tap alone is counted and must come to 1.
  page.on('request', (request) => (requests += Number(request.url().endsWith('/apply'))))
  await app.top.getByRole('button', { name: '提交申请' }).dblclick()
  await app.isAt(HOME)
  expect(requests).toBe(1)

  await app.tap('教练员申请')
  await app.tap(/待审核/)
  // The answer to the revocation is lost too, yet the entry must go on to show 已撤销.
  await app.fault({ path: `${coaches}/repeal`, kind: 'lose' })
  await app.tap('撤销申请')
  await app.tap('同意')
  await app.tap(/已撤销.*重新提交/)
  await app.tap('编辑')
  await app.top.getByPlaceholder('请输入证书编号').fill('ZD2024')
  await agree(app)
  // The listener has to exist before the tap, or the request could pass unseen. The body must
  // combine the new number with the type and level chosen before the revocation.
  const again = sent(app, '/apply')
  await app.tap('提交申请')
  expect(await again).toMatchObject({ auditStatus: '5', certNo: 'ZD2024', certSourceCode: 'certificateOther_2' })
  await expect(app.top.getByRole('button', { name: /证书类型/ })).toHaveText([/待审核.*社会体育指导员证书.*二级/])
})

test('a form asks before it closes, unless only the page has filled something in', async ({ app, page }) => {
  await app.start({ as: '13800000008' })
  await app.open(addCoach)
  // This name is filled in by the page itself. Waiting for it makes sure that the form is no
  // longer blank when going back, and still no question may be asked.
  await app.shows('天河星火篮球俱乐部')
  await page.goBack()
  await app.isAt(HOME)

  await app.open(addCoach)
  const number = app.top.getByPlaceholder('请输入证书编号')
  await number.fill('ZD2024')
  // Now the member has typed something, so going back opens the question instead of leaving. 继续填写
  // must keep the text, and only 离开 leads home.
  await page.goBack()
  await app.tap('继续填写')
  await expect(number).toHaveValue('ZD2024')
  await app.tap('返回')
  await app.tap('离开')
  await app.isAt(HOME)
})

/** A member whose coach application was rejected. */
async function rejectedCoach(app: App) {
  const as = newMember()
  const picture = '/files/sample/portrait/1.jpg'
  const form = { idPhotoUrl: picture, certSource: '1', certLevel: '1', certImg: picture }
  const id = await app.call<string>(as, 'POST', `${coaches}/apply`, form)
  // Status '3' is the rejection, and the note is the reason given to the applicant.
  await app.desk('POST', 'decide', { id, auditStatus: '3', auditInfo: '缺少证书编号' })
  return { as, id }
}

test('who mends an application that has arrived after all learns that it stands as it was sent', async ({ app }) => {
  const { as, id } = await rejectedCoach(app)
  await app.start({ as })
  await app.open(addCoach, { id, operator: 'detail' })
  await app.tap('编辑')
  await agree(app)
  // Each run of the action below takes the next number: JL1 for the try whose answer is lost, JL2
  // for the one after it.
  const numbers = ['JL1', 'JL2']
  // The detail request is dropped as well, so after the first try the page cannot look up whether
  // its application arrived, and the member has to tap again.
  await tapAgain(app, { [`${coaches}/apply`]: 'lose', [`${coaches}/detail`]: 'drop' }, async () => {
    await app.top.getByPlaceholder('请输入证书编号').fill(numbers.shift()!)
    await app.tap('提交申请')
  })
  await expect(dialog(app)).toContainText('上一次的提交已成功，这一次未提交')
  await app.tap('确定')
  await app.isAt(HOME)
  // JL1 on the server shows that the first try stands and that the second changed nothing.
  expect(await app.call(as, 'GET', `${coaches}/detail/${id}`)).toMatchObject({ auditStatus: '0', certNo: 'JL1' })
})

test('an application in doubt holds up nobody else who signs in on the phone', async ({ app, page }) => {
  const members = [await rejectedCoach(app), await rejectedCoach(app)] as const
  // Works on the first page throughout, whoever is signed in there at the time. It therefore
  // serves both members in turn.
  const sendAgain = async () => {
    await app.tap('教练员申请')
    await app.tap(/重新提交/)
    await app.tap('编辑')
    await agree(app)
    await page.waitForLoadState('networkidle')
    await app.tap('提交申请')
  }
  await app.start({ as: members[0].as })
  // The large count keeps the fault in force over repeated attempts, until the desk deletes the
  // faults.
  await app.fault({ path: `${coaches}/apply`, kind: 'drop', times: 999 })
  await sendAgain()
  await app.says('网络异常,请重试')
  await app.desk('DELETE', 'faults')

  // Pages of one browser context share their storage, so signing in on the second page also
  // changes the member on the first. That one then has to leave the form with the doubtful
  // application and go home.
  const elsewhere = new App(await page.context().newPage(), app.address)
  await elsewhere.start({ as: members[1].as })
  await app.isAt(HOME)
  await sendAgain()
  await app.says('提交成功')
})

test('an approved coach leaves the site that was loaded, however often another is picked', async ({ app }) => {
  const as = newMember()
  const form = { idPhotoUrl: '/files/sample/portrait/1.jpg', certSource: '1', certLevel: '1', merchNo: 'M2001' }
  const id = await app.call<string>(as, 'POST', `${coaches}/apply`, { ...form, certImg: form.idPhotoUrl })
  await app.desk('POST', 'decide', { id, auditStatus: '2' })
  await app.start({ as })
  await app.open('/pages_A/vivew/coach/updateCoach', { id, operator: 'detail' })
  await app.tap('编辑')
  for (const site of [/海淀青少年篮球公园/, /徐汇龙腾球场/]) {
    // A tap can come to nothing, so the tap and the check for its result are repeated together.
    // The short timeouts keep a failed attempt from using up the time of the whole test.
    await expect(async () => {
      await app.top.getByText('归属站点').click({ timeout: 1000 })
      await expect(app.top.getByPlaceholder('请输入站点名称')).toBeVisible({ timeout: 2000 })
    }).toPass()
    await app.tap(site)
    await app.isAt('/pages_A/vivew/coach/updateCoach')
  }
  const change = sent(app, '/saveOrDeleteUserMerch')
  await app.tap('保存')
  // The picks are M1002 and then M2002. merchNoBefore must still name M2001, with which the coach
  // was loaded, and not the site picked in between.
  expect(await change).toMatchObject({ merchNo: 'M2002', merchNoBefore: 'M2001', type: '1' })
  await app.isAt(HOME)
})

test('a person from abroad applies as recommender, and revokes without leaving the page', async ({ app, page }) => {
  const addChannel = '/pages_A/vivew/channel/addChannel'
  await app.start({ as: newMember() })
  await app.open(addChannel)
  await app.top.getByText('个人').click()
  await app.top.getByPlaceholder('请输入姓名').fill('Nikola')
  await app.top.getByText('所属国家或地区').click()
  await page.getByPlaceholder('输入搜索名称').fill('塞尔')
  await page.getByText('塞尔维亚 (SRB)').click()
  await app.top.getByText('男').click()
  await app.top.getByPlaceholder('请输入证件号').fill('P0123456')
  await upload(app, '证件照')
  await upload(app, '证件照')
  await agree(app)
  await app.tap('提交申请')
  await app.isAt(HOME)

  await app.open(addChannel)
  await app.tap('撤销申请')
  // Declining to revoke leads home rather than back to the application, so the page has to be
  // opened again for the second attempt.
  await app.tap('取消')
  await app.isAt(HOME)
  await app.open(addChannel)
  await app.tap('撤销申请')
  await app.tap('同意')
  await expect(app.top.getByRole('status')).toHaveText('!撤销')
  await app.tap('编辑')
  // The revoked application comes back filled in, and here the button is enabled without agreeing
  // a second time.
  await expect(app.top.getByRole('radio', { name: '男' })).toBeChecked()
  await expect(app.top.getByRole('button', { name: '提交申请' })).toBeEnabled()
})

test("a visitor with a recommender's code signs in halfway and applies for a site with all uploads", async ({
  app,
}) => {
  const phone = newMember()
  // The recommender's code is given only in this address. It has to survive the sign-in and turn
  // up as recChnMerchNo in the stored application.
  await app.start({ at: addSite, query: { chnMerchNo: 'C1002' } })
  await signIn(app, phone)
  await app.isAt(addSite)

  await app.top.getByText('认证机构', { exact: true }).click()
  const texts = { 站点名称: '东城球馆', 详细地址: '东单北大街1号', 法人姓名: '赵一', 法人证件号: '110101199001010011' }
  for (const [label, text] of Object.entries({
    ...texts,
    统一信用代码: '91110101MA01ABCD2X',
    站点简介: '新开的球馆',
  })) {
    // The keys above complete the placeholder text, so they must match the wording of the form
    // exactly.
    await app.top.getByPlaceholder(`请输入${label}`).fill(text)
  }
  await pick(app, '所在地')
  // 法人身份证 is listed twice because it takes two pictures, one per call. 校区环境 is left out so that
  // the first submission is turned down for it.
  for (const label of ['LOGO上传', '学员人数', '教练员简历', '法人身份证', '法人身份证', '营业执照'])
    await upload(app, label)
  await agree(app)
  await app.tap('提交申请')
  await app.says('请选择考点环境图片')
  await upload(app, '校区环境', 2)
  await app.tap('提交申请')
  await app.says('提交成功')

  const [site] = await app.call<SiteApplication[]>(phone, 'GET', `${sites}/applyRecordlist`)
  expect(site).toMatchObject({ auditStatus: '0', merchName: '东城球馆', areaName: '东城区', recChnMerchNo: 'C1002' })
  // pitchUrl is a JSON text within the record, hence the parsing. Both new campus pictures start
  // with show '1'.
  expect(JSON.parse(site!.pitchUrl)).toMatchObject([{ show: '1' }, { show: '1' }])
})

test('a rejected site is sent again under its id, and its campus pictures keep who may see them', async ({ app }) => {
  const as = newMember()
  const id = await applyAsSite(app, as)
  // With status '1' the page still reads 待审核, but the application can no longer be revoked, unlike
  // one with status '0'.
  await app.desk('POST', 'decide', { id, auditStatus: '1' })
  await app.start({ as })
  await app.open(addSite)
  await app.shows('待审核')
  await expect(app.top.getByRole('button', { name: '撤销申请' })).toHaveCount(0)
  await app.desk('POST', 'decide', { id, auditStatus: '3', auditInfo: '门头照片不清晰' })
  // The page was opened before the rejection, so it is loaded again to show the reason.
  await app.page.reload()
  await expect(app.top.getByText('驳回原因：门头照片不清晰')).toBeVisible()
  // The second tap lands on "提交申请".
  await app.top.getByRole('button', { name: '编辑' }).dblclick({ delay: 40 })
  // One picture is deleted and three remain. Their flags 1, 1, 0 must stay with their own
  // pictures; resetting them all to '1' would make the last one visible.
  await block(app, '校区环境').getByRole('button', { name: '删除' }).first().click()
  const again = sent(app, '/apply')
  await app.tap('提交申请')
  const body = await again
  expect(body).toMatchObject({ id, auditStatus: '' })
  expect(JSON.parse(body.pitchUrl)).toMatchObject([{ show: '1' }, { show: '1' }, { show: '0' }])
  await app.isAt(HOME)
})

test('a decision that arrives while the applicant is asked about revoking opens its page', async ({ app }) => {
  const as = newMember()
  const id = await applyAsSite(app, as)
  await app.start({ as })
  await app.open(addSite)
  await app.tap('撤销申请')
  // Repeated until the page has stored its registerID and a trial push reaches exactly one client.
  // The id is then entered in the member's login, so that the decision below can be pushed to this
  // page while the question is still open.
  await expect(async () => {
    const clientId = await app.stored('registerID')
    expect(await app.desk('POST', 'push', { clientId, message: {} })).toEqual({ reached: 1 })
    await app.call(as, 'POST', '/koru/mobile/userLogin/editUserLogin', { registrationId: clientId })
  }).toPass()
  await app.desk('POST', 'decide', { id, auditStatus: '3', auditInfo: '材料不全' })
  await expect(app.top.getByText('驳回原因：材料不全')).toBeVisible()
})

test('a visitor who opens the affiliated sites is led to the login, and sees them afterwards', async ({ app }) => {
  const as = newMember()
  // Ties the member to the site in advance, so that there is something to see after the login.
  await app.call(as, 'POST', '/koru/mobile/koruIdentityMerchRef/saveOrDeleteUserMerch', { merchNo: 'M1002' })
  await app.start()
  await app.tap('归属站点')
  await app.tap('去登录')
  await signIn(app, as)
  await expect(app.top.getByRole('heading', { name: '海淀青少年篮球公园' })).toBeVisible()
})

test('an approved site adds a level group, downloads the contract and hands in the voucher', async ({ app, page }) => {
  const as = newMember()
  await app.desk('POST', 'decide', { id: await applyAsSite(app, as), auditStatus: '2' })
  await app.start({ as })
  await app.open(addSite)
  await app.tap('申请追加级别')
  await expect(app.top.getByText('U10-U16')).toBeVisible()
  // The query is taken from the history state because the same page is opened twice more below,
  // once for the contract and voucher and once for the final state.
  const query = await page.evaluate(() => history.state.query)
  const answer = page.waitForResponse(/LevelApply\/apply$/)
  await app.tap('提交申请')
  // The answer to the submission carries the new application's id in data, which the desk needs to
  // approve it.
  await app.desk('POST', 'decide', { id: (await (await answer).json()).data, auditStatus: '2' })
  await app.isAt(addSite)

  await app.open(appendSite, query)
  // Waiting has to begin before the tap, as the download may start at once. The same tap also
  // opens another page, hence the step back afterwards.
  const download = page.waitForEvent('download')
  await app.tap('下载')
  expect((await download).suggestedFilename()).toBe('contract-U10-U16.pdf')
  await app.isAt('/pages_A/vivew/learningMaterials/appPdf')
  await page.goBack()
  await app.isAt(appendSite)
  await app.tap('提交')
  await app.says('汇款凭证不能为空')
  // Without a label the voucher goes to the first upload button on the page.
  await upload(app, '')
  await app.tap('提交')
  await app.says('提交成功')

  await app.open(appendSite, query)
  await expect(app.top.getByText('您的申请已生效')).toBeVisible()
  // Once the application is in force, nothing may be left with which to submit or delete.
  await expect(app.top.getByRole('button', { name: /提交|删除/ })).toHaveCount(0)
})

test('a member joins a site and leaves it; a refusal keeps the entry, and no way back ends on a blank page', async ({
  app,
  page,
}) => {
  const as = newMember()
  await app.start({ as })
  await app.tap('归属站点')
  await app.isAt(addToSite)
  // A member without a site is led straight on to the form for joining. Going back must stop at
  // the empty list and not be led on again.
  await page.goBack()
  await app.isAt(toSiteList)
  await expect(app.top.getByText('暂无数据')).toBeVisible()
  await app.tap('申请加入站点')

  await pick(app, '站点所在地区', '朝阳区')
  await pick(app, '站点名称', 'KORU朝阳训练中心')
  // Another district discards the site picked for the former one, so the submission that follows
  // asks for a site again.
  await pick(app, '站点所在地区', '丰台区')
  await app.tap('提交申请')
  await app.says('请选择站点名称')
  await pick(app, '站点名称', '丰台丽泽篮球公园')
  await app.fault({
    path: '/koru/mobile/koruUserMerchApply/saveJoinMerchApply',
    kind: 'refuse',
    msg: '系统繁忙',
    times: 1,
  })
  await app.tap('提交申请')
  await app.says('系统繁忙')
  await expect(page.locator('.van-toast')).toBeHidden()
  // Set up only after the refused attempt, so that the answer read below is that of the accepted
  // one and holds its id.
  const answer = page.waitForResponse(/saveJoinMerchApply/)
  await app.tap('提交申请')
  await expect(app.top.getByRole('button', { name: /待审核.*丰台丽泽篮球公园/ })).toBeVisible()
  await app.desk('POST', 'decide', { id: (await (await answer).json()).data, auditStatus: '2' })

  await app.tab('归属站点')
  await app.tap(/解绑站点/)
  await app.tap('确定')
  await app.says('请填写解绑该站点原因')
  await app.top.getByPlaceholder('请填写解绑该归属站点原因').fill('搬家了')
  // Leaving a site uses the same endpoint as joining one. Its answer is lost, yet the request has
  // to appear in the history as 待审核.
  await app.fault({ path: '/koru/mobile/koruUserMerchApply/saveJoinMerchApply', kind: 'lose' })
  await app.tap('确定')
  await app.tab('申请历史')
  await app.tap(/解绑申请.*待审核/)
  await app.fault({ path: '/koru/mobile/koruUserMerchApply/revocationApply', kind: 'lose' })
  await app.tap('撤销解绑')
  await expect(app.top.getByRole('button', { name: /解绑申请.*已撤销/ })).toBeVisible()
})
