/*
 * Covers messages, the change of the phone number, the address book, signing out and deleting the
 * account. Many tests make the server refuse a request or lose its answer, and then check that the
 * page and the stored keys agree with what really happened. A lost answer differs from a refusal:
 * the change has been made, and only the reply is missing. Tests that change or delete an account
 * use numbers of their own, so the shared member stays as the others expect it.
 */
import type { UserRecord } from '@/records/account'
import type { MessageExtras, UserMessage } from '@/records/message'
import type { App } from './support/app'
import { pick, sentTo } from './support/forms'
import { lostAnswers } from './support/lost'
import { newMember } from './support/people'
import { expect, test } from './test'

const MEMBER = '13800000002'
const NEW_MEMBER = '13912340006'
const SETTINGS = '/pages_A/vivew/settingMage/settingMagelist'
const PROFILE = '/pages_A/vivew/information/information_gr'

// Holds for the whole file, as answers get lost in several of its groups.
test.use({ expectedError: lostAnswers })

test.describe('messages', () => {
  // The title serves as the id too, and comes back in the text after 打开, so a test can find both
  // the row and the link inside by it. The extras travel as JSON text within the message, or as an
  // empty string when there are none.
  const message = (messageTitle: string, redirectUrl: string, extras?: MessageExtras): UserMessage => ({
    id: messageTitle,
    messageTitle,
    messageSketch: '',
    messageContext: `打开${messageTitle}`,
    createdTime: '2025-01-01 08:00:00',
    status: 0,
    redirectUrl,
    extrasInfo: extras ? JSON.stringify(extras) : '',
  })

  const order = { id: '1', orderId: 'D1', goodsId: 'G1', isUserPerfect: '1' }
  // The characters =, & and % would split or spoil a query that is not escaped. The value has to
  // arrive just as it stands here.
  const task = { id: '2', goodsId: 'G2', sort: 'a=1&b=50%' }
  const post = { id: '3', createStyle: '2' }
  const signUp = { id: '4', goodsId: 'G4', isUserPerfect: '1' }
  // The quotes belong to the value: the page gets JSON text of four characters, not the bare word.
  const massage = '"xi"'

  // Each row holds a message, the page it must open and the query expected there. The order's
  // goodsId and isUserPerfect are not passed on. The article ignores its redirectUrl and opens
  // realTime. The sign-up goes to the profile first and carries its real target in url. The order
  // has isUserPerfect '1' as well and still opens its own page, so that flag alone does not decide
  // it.
  const cases: [UserMessage, path: string, query: object][] = [
    [
      message('订单', 'pages_A/vivew/order/orederDetitel', order),
      '/pages_A/vivew/order/orederDetitel',
      { id: '1', orderId: 'D1', massage },
    ],
    [
      message('赛事', 'pages_D/vivew/competition/eventDetails', task),
      '/pages_D/vivew/competition/eventDetails',
      { ...task, massage },
    ],
    [message('文章', 'pages/my/my', post), '/pages_C/vivew/realTime/realTime', { id: '3', type: 'article' }],
    [
      message('报名', 'pages_D/vivew/competition/eventDetails', signUp),
      PROFILE,
      { id: '4', goodsId: 'G4', url: 'pages_D/vivew/competition/eventDetails', massage },
    ],
  ]

  test('each leads to its page, with what it says of it', async ({ app, page }) => {
    const data = cases.map(([message]) => message)
    // The list is opened anew for each of the four messages, so the prepared answers have to serve
    // more than once.
    await app.answer('/koru/mobile/koruUserMessage/userMessageList', data, 99)
    await app.answer('/koru/mobile/koruUserMessage/batchUpdateMessageStatus', true, 99)
    await app.start({ as: NEW_MEMBER })
    for (const [{ messageTitle }, path, query] of cases) {
      await app.open('/pages_A/vivew/message/list')
      // The prepared list keeps status 0, so all rows are unread again on each pass, including
      // those already opened.
      await expect(app.top.locator('.message-unread')).toHaveCount(cases.length)
      await app.tap(new RegExp(messageTitle))
      await app.tap(new RegExp(`打开${messageTitle}`))
      // Only the message that leads to the profile asks for a confirmation before it goes there.
      if (path === PROFILE) await page.getByRole('button', { name: '确定' }).click()
      await app.isAt(path, query)
    }
  })

  test('one stays open through a reload', async ({ app, page }) => {
    await app.start({ as: MEMBER })
    await app.open('/pages_A/vivew/message/list')
    await app.tap(/晋级证书已颁发/)
    const text = app.top.getByText('证书已放入')
    await expect(text).toBeVisible()
    await page.reload()
    await expect(text).toBeVisible()
  })

  test('one that has been opened counts as read', async ({ app, page }) => {
    await app.start({ as: MEMBER })
    await app.open('/pages_A/vivew/message/list')
    const unread = app.top.getByRole('button', { name: '训练提醒' }).locator('.message-unread')
    // Checked before the message is opened. Otherwise the count of zero at the end would also pass
    // if the mark had never been there.
    await expect(unread).toHaveCount(1)
    await app.tap(/训练提醒/)
    await expect(app.top.getByText('带好水杯和护具')).toBeVisible()
    await page.goBack()
    await expect(unread).toHaveCount(0)
  })
})

test.describe('phone number', () => {
  /** Has a code sent, types it and goes on. */
  async function prove(app: App, phone: string, next: string) {
    await app.tap('获取验证码')
    // The resend text shows that the request for a code has gone through, so there is a code to
    // read on the next line.
    await expect(app.top.getByText(/重新发送/)).toBeVisible()
    await app.top.getByPlaceholder('请输入验证码').fill(await app.codeFor(phone))
    await app.tap(next)
  }

  const openFor = async (app: App, phone: string) => {
    await app.start({ as: phone })
    await app.open('/pages_A/vivew/settingMage/settingMagemodifyPhone')
  }

  test('changes with a code for the old and one for the new', async ({ app, page }) => {
    const old = '13912340001'
    const next = '13912340002'
    // Gathers the bodies of all requests for a code from here on. The final comparison allows just
    // two, so neither the empty number nor the one already in use may have caused an SMS.
    const codes = sentTo(app, '/sendSms')
    // Set up long before it is needed, because the page logs in again by itself once the number
    // has changed. That login must go out with an empty token header, not with the token of the
    // old number.
    const renewal = page.waitForRequest('**/userLogin/login')
    await openFor(app, old)
    await expect(app.top.getByText('139****0001')).toBeVisible()
    // No code has been asked for yet, so any input has to be turned down.
    await app.top.getByPlaceholder('请输入验证码').fill('123')
    await app.tap('下一步')
    await expect(page.getByText('验证码已失效，请重新获取')).toBeVisible()
    await prove(app, old, '下一步')

    await app.tap('获取验证码')
    await expect(page.getByText('新手机号不能为空')).toBeVisible()
    const number = app.top.getByPlaceholder('请输入新手机号')
    await number.fill(MEMBER)
    await app.tap('获取验证码')
    await expect(page.getByText('该手机号已绑定账号')).toBeVisible()
    await number.fill(next)
    // Kept to show that the change brings a new token and not just a new number in the user's
    // record.
    const login = await app.stored('Token')
    await prove(app, next, '提交')
    await expect(page.getByText('手机号修改成功')).toBeVisible()
    await app.isAt('/pages/my/my')
    expect(await app.stored('userData')).toMatchObject({ phoneNumber: next })
    expect(await app.stored('Token')).not.toBe(login)
    expect(codes).toEqual([{ phoneNumbers: old }, { phoneNumbers: next }])
    expect((await renewal).headers().token).toBe('')
  })

  test('leaves the user signed in when the answer is lost and the new login refused', async ({ app, page }) => {
    const old = '13912340004'
    const next = '13912340005'
    await openFor(app, old)
    await prove(app, old, '下一步')
    await app.top.getByPlaceholder('请输入新手机号').fill(next)
    // Both are set after the old number is proven. The update then takes effect without an answer,
    // and the login that follows it is refused. The user must still end up signed in under the new
    // number, with the plainer message 操作成功.
    await app.fault({ path: '/koru/mobile/userLogin/login', kind: 'refuse' })
    await app.fault({ path: '/koru/mobile/koruUserMember/updateMember', kind: 'lose' })
    await prove(app, next, '提交')
    await expect(page.getByText('操作成功')).toBeVisible()
    await app.isAt('/pages/my/my')
    expect(await app.stored('userData')).toMatchObject({ phoneNumber: next })
  })
})

test('an address whose answers are lost is added once, and deleted without an error', async ({ app }) => {
  const book = '/pages_A/vivew/address/addressList'
  // A new member has an empty address book, which the count of one and the final empty text rely
  // on.
  await app.start({ as: newMember(), at: book })
  await app.tap('新建收货地址')
  await app.top.getByPlaceholder('请输入您的收货人').fill('高远')
  await pick(app, '所在地区', '东城区')
  await app.top.getByPlaceholder('请输入您的详细地址').fill('东四北大街1号')
  // The address is stored but the page is not told. A second attempt that simply repeated the
  // request would leave two rows, and the check below allows one.
  await app.fault({ path: '/shop/mobile/shopUserAddress/addAddress', kind: 'lose' })
  await app.tap('保存')
  await app.isAt(book)
  await expect(app.top.getByText('东四北大街1号')).toHaveCount(1)
  await app.tap(/编辑/)
  // Here the address is already gone when the answer fails to come, so the page has to end on the
  // empty list and not on an error.
  await app.fault({ path: '/shop/mobile/shopUserAddress/delete', kind: 'lose' })
  await app.tap(/删除/)
  await app.tap('确定')
  await app.isAt(book)
  await app.shows('暂无收获地址')
})

test('signs out, and forgets what belongs to the user', async ({ app, page }) => {
  await app.start({ as: MEMBER, stored: { recommendUserId: '7', homeMerchNo: 'M1' } })
  await app.open(SETTINGS)
  // A function, since the same three keys are read before the sign-out, after the refused one and
  // after the one that works. The values come in the order of the keys.
  const kept = () => Promise.all(['Token', 'recommendUserId', 'homeMerchNo'].map((key) => app.stored(key)))
  const before = await kept()
  const agree = page.getByRole('button', { name: '确定' })

  await app.fault({ path: '/koru/mobile/userLogin/logout', kind: 'refuse', msg: '暂时无法退出' })
  await app.tap('退出登录')
  await agree.click()
  await expect(page.getByText('暂时无法退出')).toBeVisible()
  // As long as the server refuses, the user is still signed in there, so nothing may be removed
  // here.
  expect(await kept()).toEqual(before)

  await app.tap('退出登录')
  await agree.click()
  await expect(page.getByText('您已退出成功')).toBeVisible()
  // The token and the recommender go with the user, while homeMerchNo does not belong to the login
  // and stays.
  expect(await kept()).toEqual([null, null, 'M1'])
  expect(await app.stored('userData')).toBeNull()
  await app.isAt('/pages/index/index')
})

test('a deletion of the account whose answer was lost ends the login, and claims nothing', async ({ app, page }) => {
  await app.start({ as: '13912340007' })
  await app.open(SETTINGS)
  // The home tab's own calls would notice it first.
  await page.waitForLoadState('networkidle')
  await app.fault({ path: '/koru/mobile/koruUserRegister/logOffUser', kind: 'lose' })
  await app.tap(/用户注销/)
  await page.getByRole('button', { name: '确定' }).click()
  // With the answer lost, the page cannot know that the account was deleted. It reports the end of
  // the login, which is true in any case, and not a successful deletion.
  await app.says('登录已失效')
  await app.isAt('/pages/index/index')
  expect(await app.stored('Token')).toBeNull()
})

test('a deleted account is gone: its number opens a new one', async ({ app, page }) => {
  const phone = '13912340003'
  await app.start({ as: phone })
  // The id is read before the deletion, to be compared with the one that the same phone number
  // gets afterwards.
  const { registerUserId } = await app.stored<UserRecord>('userData')
  await app.open(SETTINGS)
  await app.tap(/用户注销/)
  await page.getByRole('button', { name: '确定' }).click()
  await expect(page.getByText('注销成功')).toBeVisible()
  expect(await app.stored('Token')).toBeNull()
  await app.start({ as: phone })
  expect(await app.stored('userData')).not.toMatchObject({ registerUserId })
})
