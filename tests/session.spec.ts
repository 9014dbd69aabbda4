/*
 * Covers the life of a login: how it starts by SMS code, what it survives, and how its end reaches
 * the open pages. The tests sign in through the form, through app.start or by writing a login to
 * storage, and then compare the page shown with the stored keys. Ending a login at the desk leaves
 * the browser's copy in place, so the app learns of it only from a later request. Waits for
 * requests are set up before the clicks that cause them.
 */
import { App } from './support/app'
import { sent } from './support/forms'
import { lostAnswers } from './support/lost'
import { signIn } from './support/people'
import { expect, test } from './test'

const MEMBER = '13800000002'
const LOGIN = '/pages/login/login-App'

/**
 * Waiting for the countdown on the button matters to the callers: app.codeFor is read right
 * afterwards and needs a code that has been sent.
 */
const askForCode = async ({ top }: App, phone = MEMBER) => {
  await top.getByPlaceholder('请输入手机号').fill(phone)
  await top.getByRole('button', { name: '获取验证码' }).click()
  await expect(top.getByRole('button', { name: /重新发送\(\d+\)/ })).toBeDisabled()
}

test('signs in by SMS code, returns to the page before, and stays signed in', async ({ app, page }) => {
  // The organisation's code of the city is the one that a login names, and here alone differs from the other.
  const place = { province: '北京市', city: '北京市', adcode: '110105', citycode: '110000', matchCitycode: '110100' }
  await app.start({ stored: { addressComponent: place, recommendUserId: '800003' } })
  await app.top.getByRole('button', { name: '我的' }).click()
  await app.isAt(LOGIN)
  const login = app.top.getByRole('button', { name: '立即登录' })
  // As an iPhone fills it in.
  await askForCode(app, '+86 138 0000 0002')
  await expect(login).toBeDisabled()
  // The code is looked up under the bare number, though the field was filled with +86 and spaces.
  // It is found only if the page has stripped these before asking for it.
  await app.top.getByPlaceholder('请输入验证码').fill(await app.codeFor(MEMBER))
  await login.click()
  await expect(page.getByText('请先阅读勾选协议')).toBeVisible()
  await app.top.getByText('我已阅读并同意').click()
  // Listening starts after the click that was stopped for want of consent and before the one that
  // logs in. The body must carry the recommendUserId put in storage at the start.
  const body = sent(app, '/userLogin/login')
  await login.click()
  await expect(page.getByText('登录成功')).toBeVisible()
  expect(await body).toMatchObject({ recommendUserId: '800003' })
  await app.isAt('/pages/index/index')
  // After a reload nothing is left in memory, so reaching the page of 我的 in place of the login
  // shows that the login was kept in storage.
  await page.reload()
  await app.top.getByRole('button', { name: '我的' }).click()
  await app.isAt('/pages/my/my')
})

test("a visitor at a members' page signs in there, and it opens with all that its opener gave it", async ({
  app,
  page,
}) => {
  const editor = '/pages_C/vivew/submitIdea/submitIdea'
  const article = { subTitle: '赛后总结', content: '<p>下一场会更好</p>', articleLayout: 0 }
  // Collects each gateway answer that demands a login. The list must still be empty after the
  // sign-in, which means that the page asked for nothing on a visitor's behalf. The listener is
  // added before the start so that early answers count too.
  const refused: string[] = []
  page.on('response', async (reply) => {
    // A reload drops what had come until then.
    const text = await reply.text().catch(() => '')
    if (reply.url().includes('/gateway/') && /请先登录/.test(text)) refused.push(reply.url())
  })
  await app.start()
  // The draft goes in beside the query, as something that the opener hands over. The test opens
  // the page twice, because the first time ends with the way back.
  const open = () => app.open(editor, { type: 'article' }, { setDraft: article })
  await open()
  // The page draws its own bar, so the way back is the frame's.
  await app.tap('返回')
  await app.isAt('/pages/index/index')

  await open()
  await app.tap('去登录')
  await signIn(app, MEMBER)
  await app.isAt(editor)
  await expect(app.top.getByPlaceholder('请输入标题')).toHaveValue('赛后总结')
  await app.shows('下一场会更好')
  expect(refused).toEqual([])

  // The page above finds what the editor offers.
  await app.tap('下一步')
  await app.top.getByText('左标题右图片').tap()
  // Leaves the step after the editor by the browser's back key. The layout chosen there has to be
  // found ticked when the step is opened again.
  await page.goBack()
  await app.isAt(editor)
  await app.tap('下一步')
  await expect(app.top.getByRole('radio', { name: '左标题右图片' })).toBeChecked()
})

test('a refused login keeps what was typed, and one without its community account signs in all the same', async ({
  app,
  page,
}) => {
  await app.start()
  await app.open(LOGIN)
  await askForCode(app)
  await app.top.getByText('我已阅读并同意').click()
  const code = app.top.getByPlaceholder('请输入验证码')
  const login = app.top.getByRole('button', { name: '立即登录' })
  await code.fill('000000')
  await login.click()
  await expect(page.getByText(/验证码/).last()).toBeVisible()
  await expect(code).toHaveValue('000000')
  // A refused code must leave no half login behind: the field keeps its text and no token is
  // stored.
  expect(await app.stored('Token')).toBeNull()

  // Set only after the refused attempt, so that it meets the lookup that follows a login with the
  // right code. The user's record is then stored although the community account is missing, and
  // the page stays where it is.
  await app.fault({
    path: '/context/mobile/conEntUserAcc/getAccByRegisterUserId',
    kind: 'refuse',
    msg: '社区账号暂不可用',
  })
  await code.fill(await app.codeFor(MEMBER))
  await login.click()
  await expect(page.getByText('社区账号暂不可用')).toBeVisible()
  expect(await app.stored('userData')).toMatchObject({ phoneNumber: MEMBER })
  expect(await app.stored('communityInfo')).toBe('')
  await app.isAt(LOGIN)
})

test.describe('on a bad network', () => {
  // Applies to this block only; the tests outside it keep the fixture's own setting.
  test.use({ expectedError: lostAnswers })

  test('a login whose last answer gets lost is complete', async ({ app }) => {
    await app.start()
    await app.open(LOGIN)
    await app.fault({ path: '/context/mobile/conEntUserAcc/getAccByRegisterUserId', kind: 'lose' })
    await signIn(app, MEMBER)
    await app.says('登录成功')
    await app.isAt('/pages/index/index')
    // The community tab needs the account whose answer was lost, so its content shows that the
    // login was completed after all.
    await app.tap('社区')
    await app.shows('手感终于回来了')
  })
})

test('the end of the login reaches every page at once and leaves no mask', async ({ app, page }) => {
  await app.start({ as: MEMBER, stored: { mobileMerchNo: 'M1', permissionsList: ['a'] } })
  await app.open('/workbench/session')
  // The home tab's own calls would notice it first.
  await page.waitForLoadState('networkidle')
  await app.desk('POST', 'end-login', { phone: MEMBER })
  await app.top.getByRole('button', { name: 'ask' }).click()
  await app.isAt('/pages/index/index')
  await expect(page.locator('.van-toast--loading')).toHaveCount(0)
  // Promise.all keeps the order of the keys, so the four nulls stand for these four in turn. The
  // last two were put in storage by the start and have to go with the login.
  const kept = ['Token', 'userData', 'permissionsList', 'mobileMerchNo']
  expect(await Promise.all(kept.map((key) => app.stored(key)))).toEqual([null, null, null, null])
  await app.top.getByRole('button', { name: '我的' }).click()
  await app.isAt(LOGIN)
})

test('a login that another tab of the browser ends or changes takes its pages along here', async ({ app, page }) => {
  await app.start({ as: MEMBER })
  // A second page in the same context shares its storage with the first, as two tabs of one
  // browser do.
  const elsewhere = new App(await page.context().newPage(), app.address)
  // The order counts: the first pass changes the login to another member, and the second then ends
  // that one. Without a phone, 我的 must lead to the text of the login page.
  for (const [phone, name] of [
    ['13800000008', '欧阳杰'],
    [undefined, '短信验证码登录'],
  ] as const) {
    await app.open('/pages_A/vivew/settingMage/settingMagelist')
    await page.waitForLoadState('networkidle')
    // The spread comes last, so the values of a new login replace the nulls. Keys that it does not
    // bring stay null.
    await elsewhere.remember({ Token: null, userData: null, ...(await app.loginOf(phone)) })
    await app.isAt('/pages/index/index')
    await app.tap('我的')
    await app.shows(name)
    await page.goBack()
  }
})

test('token and signature stay with the organisation', async ({ app, page }) => {
  await app.start({ as: MEMBER })
  await app.open('/workbench/session')
  const outside = page.waitForRequest('https://outside.example/**')
  // The route answers in the browser's place, so the request never reaches the network, yet its
  // headers can be read as they would have been sent.
  await page.route('https://outside.example/**', (route) => route.fulfill({ json: { code: 200, msg: '', data: 1 } }))
  await app.top.getByRole('button', { name: 'outside' }).click()
  const headers = Object.keys((await outside).headers())
  expect(headers.filter((name) => /token|signature|nonce|httpuri/i.test(name))).toEqual([])
})

for (const link of ['/pages_C/vivew/shopping/shoppinGoods?id=SG1002', '/?urlType=2&id=SG1002'])
  test(`the shared link ${link} opens its page on a phone whose login is over`, async ({ app, page }) => {
    // The login is stored first and ended afterwards, so the page opens with a token that the
    // server no longer accepts.
    await app.remember(await app.loginOf(MEMBER))
    await app.desk('POST', 'end-login', { phone: MEMBER })
    await page.goto(app.address + link)
    await app.says('登录已失效')
    // Spreading false adds nothing, so the direct link expects the id alone. The link through the
    // root expects urlType 2 as well.
    await app.isAt('/pages_C/vivew/shopping/shoppinGoods', {
      id: 'SG1002',
      ...(link.includes('urlType') && { urlType: '2' }),
    })
    await app.shows('少年实战篮球鞋')
  })
