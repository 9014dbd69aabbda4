/*
 * Checks how the app begins and what can open a page from outside: the consent dialog, shared
 * links and pushed messages. The tests on consent and links load an address directly, because the
 * first load itself is being examined; the ones on messages start the app as a member and then
 * push. They follow the same concern, that an outside event opens its page once and does not
 * override what the user is being asked or is writing.
 */
import { expect, test } from './test'

/**
 * The profile of this member is incomplete, which the messages with isUserPerfect below depend on.
 */
const NEW_MEMBER = '13800000001'

test('asks for consent once, and starts nothing before it is given', async ({ app, page }) => {
  const calls: string[] = []
  // The listener is attached before the first load, so that calls made while the dialog is still
  // being drawn count too.
  page.on('request', (request) => {
    if (request.url().includes('/gateway/')) calls.push(request.url())
  })
  await page.goto(app.address)
  await expect(page.getByRole('heading', { name: '服务协议和隐私政策' })).toBeVisible()
  await page.getByRole('button', { name: '暂不同意' }).click()
  // Checked after declining and before agreeing, the span in which no call may leave.
  expect(calls).toEqual([])
  await page.getByRole('button', { name: '同意并继续' }).click()
  await app.isAt('/pages/index/index')
  // The answer has to outlast a reload, or the dialog would be back.
  await page.reload()
  await app.isAt('/pages/index/index')
  await expect(page.getByRole('dialog')).toHaveCount(0)
})

test('the consent links to agreements that can be read without the app', async ({ page, app }) => {
  await page.goto(`${app.address}/hybrid/html/index1?businessCode=privacy_koru_002`)
  await expect(page).toHaveTitle('安全隐私协议')
  await expect(page.getByRole('article')).not.toBeEmpty()
})

test('a launch link opens its page over the home tab, once', async ({ app, page }) => {
  // This settles the consent beforehand; otherwise its dialog would stand in front of the linked
  // page.
  await app.remember({})
  // The escaped recommendUserId decodes to "a=b&c". It must be decoded once and stored whole, not
  // split at its ampersand.
  await page.goto(`${app.address}/?urlType=2&goodsId=SG1002&id=SG1002&recommendUserId=a%3Db%26c`)
  await app.isAt('/pages_C/vivew/shopping/shoppinGoods')
  await app.shows('少年实战篮球鞋')
  expect(await app.stored('recommendUserId')).toBe('a=b&c')
  // The address is what a chat app sends on.
  await expect(page).toHaveURL(/shoppinGoods\?id=SG1002&recommendUserId=$/)
  await app.tap('购物车')
  await app.tap('确定')
  // The shop page must have gone from the address first. Without this check the one after 返回 could
  // pass before anything had moved.
  await expect(page).not.toHaveURL(/shoppinGoods/)
  await app.tap('返回')
  await expect(page).toHaveURL(/shoppinGoods\?id=SG1002&recommendUserId=$/)
  // The home tab lies directly beneath the linked page, and reloading there must not follow the
  // launch link a second time.
  await page.goBack()
  await app.isAt('/pages/index/index')
  await page.reload()
  await app.isAt('/pages/index/index')
})

// With "as const" the entries stay fixed triples, so link, route and text are known to be strings
// when taken apart.
for (const [link, route, shows] of [
  ['urlType=1&orgCode=10000001&id=1', '/pages_C/vivew/realTime/realTime', '手感终于回来了'],
  ['urlType=3&orgCode=10000001&conAccNo=CA800011', '/pages_C/vivew/myHomePages/othersIndex', '天山脚下'],
] as const) {
  test(`the launch link ${link} shows what was shared`, async ({ app, page }) => {
    await app.remember({})
    await page.goto(`${app.address}/?${link}`)
    await app.isAt(route)
    await app.shows(shows)
  })
}

test('a message that needs a complete profile asks first, and then leads there', async ({ app, page }) => {
  await app.start({ as: NEW_MEMBER })
  await app.push({
    url: 'pages_A/vivew/activity/activityDetitel',
    extrasMap: { id: '12', isUserPerfect: '1', sort: '1' },
  })
  await page.getByRole('button', { name: '确定' }).click()
  await app.isAt('/pages_A/vivew/information/information_gr')
})

test('a message about a tab waits for a tap while a page is open', async ({ app }) => {
  await app.start({ as: NEW_MEMBER })
  await app.open('/pages_C/vivew/submitIdea/submitIdea', { type: 'idea' })
  // An unfinished text makes the loss visible if the message were to leave the page unasked.
  // Cancelling must keep it; confirming a second message goes to the tab.
  await app.top.getByPlaceholder('这一刻的想法...').fill('还没写完')
  const toMine = { url: 'pages/my/my', extrasMap: { id: '5' } }
  await app.push(toMine)
  await app.tap('取消')
  await expect(app.top.getByPlaceholder('这一刻的想法...')).toHaveValue('还没写完')
  await app.push(toMine)
  await app.tap('确定')
  await app.isAt('/pages/my/my')
})

test('a message with a question waits for the answer to an update, and never gives it', async ({
  app,
  page,
  context,
}) => {
  const value2 = `${app.address}/static/img/zw_2.png`
  // The route handler reads this variable at every request, so setting it anew changes the answer
  // that the reload gets.
  let updateType = 'solicit'
  await page.route('**/selectSysParamAll', (route) => {
    const data = { value1: '99.0.0', value2, value3: JSON.stringify({ updateType }), desc: '修复若干问题' }
    // Other parameters share this path, so only codes ending in "version" get the made-up answer.
    return /version$/.test(route.request().postDataJSON().paramCode)
      ? route.fulfill({ json: { code: 200, data } })
      : route.continue()
  })
  const update = page.getByText('发现新版本 99.0.0')
  const question = page.getByText('个人信息暂未完善，是否前往完善个人信息?')
  // Pushes a message while the update dialog is open, and gives it half a second to push the
  // dialog aside.
  const interrupt = async () => {
    await expect(update).toBeVisible()
    await app.push({ url: 'pages_A/vivew/activity/activityDetitel', extrasMap: { id: '12', isUserPerfect: '1' } })
    await page.waitForTimeout(500)
    await expect(update).toBeVisible()
  }

  await app.start({ as: NEW_MEMBER })
  await interrupt()
  await app.tap('暂不更新')
  // The question was held back, not lost: it appears once the update is declined.
  await expect(question).toBeVisible()

  updateType = 'forcibly'
  await page.reload()
  await interrupt()
  expect(context.pages()).toHaveLength(1)
  // The new window is awaited before the tap that opens it. The count before shows that the
  // message had not opened one by answering the update itself.
  const download = context.waitForEvent('page')
  await app.tap('立即更新')
  expect((await download).url()).toBe(value2)
  // A forced update stays on the screen even after its address was opened.
  await expect(update).toBeVisible()
})

test('other messages open their page by themselves', async ({ app }) => {
  await app.start({ as: NEW_MEMBER })
  // The url names no page, so the route has to be found from the other fields.
  await app.push({ url: 'anything', extrasMap: { id: '5', createStyle: '3' } })
  await app.isAt('/pages_C/vivew/videoInfo/videoInfo')
})
