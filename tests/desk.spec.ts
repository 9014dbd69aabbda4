/*
 * Browser tests of the desk where staff issue, recharge and debit members' cards. Tests often
 * prepare cards by calling the server directly, work the page as a clerk would, and then compare
 * what the page says with what it sent and what the server has booked. The recurring concern is
 * that one confirmation books once, even when a tap is doubled, an answer is lost or a colleague
 * changes the card meanwhile. Faults and replaced answers are set up before the step that is to
 * run into them.
 */
import type { DeskSetting, MemberCard } from '@/records/cards'
import type { App } from './support/app'
import { dialog, pick, sent, sentTo } from './support/forms'
import { fromOffice } from './support/office'
import { managerOf, newMember } from './support/people'
import { expect, test } from './test'

const clerk = '13800000004'
const folder = '/pages_A/vivew/mobileoffice/memberShipCard'
const ISSUE = `${folder}/merchHairpin/merchHairpin`
const RECHARGE = `${folder}/merchRecharge/merchRecharge`
const CONSUME = `${folder}/merchConsumption/merchConsumption`
const calls = '/et/mobile/etCardInfo'

const field = (app: App, hint: string) => app.top.getByPlaceholder(hint)
const face = (app: App, name: string) => app.top.getByRole('button', { name })

/**
 * Opens a desk page directly, with the searched number in the query and the site number in
 * storage, so a test needn't pass through the office menu. The test of ticked defaults is the one
 * that names another person and site.
 */
const openAt = (app: App, at: string, paramCode: string, as = clerk, mobileMerchNo = 'M1001') =>
  app.start({ as, at, query: { paramCode }, stored: { mobileMerchNo } })

/**
 * Each card starts with 10 units. The calls are awaited in turn because tests read balances by
 * position: after issuing CM101 and CM106, a debit of 2.5 from the second gives [10, 7.5].
 */
async function newHolder(app: App, ...models: string[]) {
  const userPhone = newMember()
  for (const cardModelNo of models)
    await app.call(clerk, 'POST', `${calls}/save`, { cardModelNo, userPhone, userName: '王小虎', chargeNum: '10' })
  return userPhone
}

const cardsOf = (app: App, paramCode: string) =>
  app.call<MemberCard[]>(clerk, 'POST', `${calls}/getUserCards`, { type: '3', paramCode })

/**
 * Asks the server and not the page, so a wrong figure on the screen can't hide a wrong booking.
 */
const balances = async (app: App, phone: string) => (await cardsOf(app, phone)).map(({ remainingNum }) => remainingNum)

async function search(app: App, text: string) {
  await field(app, '请输入手机号或卡号搜索').fill(text)
  await app.tap('查询')
}

/** The server gets the call and books it; its answer never arrives. */
const loseAnswer = (app: App, call: string) =>
  app.page.route(`**${calls}/${call}`, async (route) => {
    // Passes the request on and waits for the reply, so the booking is complete before abort makes
    // the page see a network error. With abort alone nothing would be booked.
    await route.fetch()
    await route.abort()
  })

test('a newcomer gets a card, which is recharged and debited, and sees its balance', async ({ app, page }) => {
  // The copied form puts +86, spaces and invisible direction marks around the number: 13800000004
  // would become +86 138 0000 0004. The page has to reduce it to the plain digits, which the
  // address of the recharge page confirms below.
  const phone = newMember()
  // As an iPhone copies it.
  const copied = phone.replace(/(...)(....)(....)/, '\u202d+86 $1 $2 $3\u202c')
  await fromOffice(app, clerk, '会员充值')
  await app.tap('查询')
  await app.says('请先输入卡号或手机号')
  await search(app, phone)
  await expect(dialog(app)).toContainText('暂未查询到该用户会员卡')
  await app.tap('前往发卡')

  await app.isAt(ISSUE, { paramCode: phone })
  await expect(field(app, '请输入充值量')).toHaveValue('24')
  await app.tap('发卡')
  await app.says('请输入姓名')
  await field(app, '请输入会员姓名').fill('A&B=5%#')
  // Choosing another card replaces the offered amount, here 24 by 500. The event is dispatched
  // directly, so the card needn't be in view or free of covers.
  await face(app, '训练中心储值卡').dispatchEvent('click')
  await expect(field(app, '请输入充值量')).toHaveValue('500')
  await app.tap('长期有效')
  await pick(app, '会员标签', '成人散客')
  await app.tap('发卡')
  await expect(dialog(app)).toContainText(/训练中心储值卡\/储值卡.*500元/)
  // Taken before the tap and awaited after it, because a wait begun only after the tap could come
  // too late for the request.
  const issued = sent(app, `${calls}/save`)
  await app.tap('确认')
  expect(await issued).toEqual({
    userName: 'A&B=5%#',
    userPhone: phone,
    chargeNum: '500',
    validity: '0',
    remark: '',
    tagNo: 'T10012',
    cardPwd: '',
    cardPwd1: '',
    modelType: '3',
    merchNo: 'M1001',
    cardModelNo: 'CM106',
    orgCode: '10000001',
  })
  await app.shows(/发卡成功.*A&B=5%#.*500元.*长期有效/)
  await app.tap('返回')
  // The form has to be blank here, or the next issue could succeed with values left over from this
  // one.
  await expect(field(app, '请输入会员手机号')).toHaveValue('')
  await app.shows('请选择会员标签')

  // The same card again leads to its recharge.
  await field(app, '请输入会员手机号').fill(copied)
  await field(app, '请输入会员姓名').fill('王小虎')
  await app.tap('发卡')
  await app.tap('前往充值')
  await app.isAt(RECHARGE, { paramCode: phone, modelNo: 'CM106' })
  // The balance goes from 500 to 500.1 with this recharge and to 420.1 with the debit of 80
  // further down. The member's own page must end on the same 420.1.
  await field(app, '请输入充值量').fill('0.1')
  await app.tap('充值')
  await app.tap('确认充值')
  await app.shows(/充值成功.*0\.1元.*500\.1元/)
  await page.goBack()
  await app.isAt(ISSUE)

  await fromOffice(app, clerk, '会员消费')
  await search(app, copied)
  // 600 is more than the 500.1 on the card, so the debit is refused. After cancelling, the quick
  // amount 80 takes its place.
  await field(app, '请输入消费量').fill('600')
  await app.tap('消费')
  await app.tap('确认消费')
  await app.says('该卡剩余量不足')
  await app.tap('取消')
  await app.tap('80')
  await app.tap('消费')
  await app.tap('确认消费')
  await app.shows(/消费成功.*80元.*420\.1元/)

  await app.start({ as: phone })
  await app.tap('我的')
  await expect(face(app, '训练中心储值卡')).toContainText('420.1')
})

test("other sites' cards are offered for a recharge, and never for a debit", async ({ app }) => {
  await fromOffice(app, clerk, '会员消费')
  await search(app, '13720000050')
  await expect(dialog(app)).toContainText('您暂无该会员卡消费权限')

  await fromOffice(app, clerk, '会员充值')
  await search(app, '13720000050')
  await app.tap('去充值')
  await app.isAt(RECHARGE, { paramCode: '601000075405' })
  await app.shows('海淀青少年篮球公园')

  // Collects the calls from here on. That it is still empty at the end shows that neither the
  // double click nor the changed card check has issued a card.
  const issued = sentTo(app, `${calls}/save`)
  await openAt(app, ISSUE, '13720000050')
  await field(app, '请输入会员姓名').fill('张凯')
  await app.tap('发卡')
  // The second click follows at once and must not answer the confirmation that comes next, which
  // is why that dialog is expected to be still open.
  await dialog(app).getByRole('button', { name: '继续发卡' }).dblclick()
  await expect(dialog(app)).toContainText('请确认以上信息是否正确')
  await app.tap('取消')

  // The same tap on the same form now meets a different check result, and has to end in a refusal
  // instead of a confirmation.
  await app.answer(`${calls}/cardCheck`, { flag: 3, cards: null })
  await app.tap('发卡')
  await expect(dialog(app)).toContainText('您暂无该会员卡消费权限')
  expect(issued).toEqual([])
})

test('a debit names the consumer of the chosen kind only, and a double tap books once', async ({ app, page }) => {
  const phone = await newHolder(app, 'CM101', 'CM106')
  // The first card's members come when the second has been chosen.
  let release = () => {}
  // Counts the requests for members: the first is held until release is called, later ones go
  // straight to the server. The poll below waits for the first before the second card is chosen,
  // so the held answer belongs to the first card.
  let asked = 0
  await page.route('**/getUserMemberByPhone', async (route) => {
    if (asked++) return route.continue()
    await new Promise<void>((resolve) => (release = resolve))
    await route.fulfill({ json: { code: 200, data: [{ userId: 'P1', name: '迟到的成员' }] } })
  })
  await openAt(app, CONSUME, phone)
  await expect.poll(() => asked).toBe(1)
  await face(app, '训练中心储值卡').dispatchEvent('click')
  await page.waitForResponse('**/getUserMemberByPhone')
  // The outdated list now arrives after the newer one. The message below that the card has no
  // bound member shows that the page has dropped it.
  release()

  await app.top.getByRole('radio', { name: '绑定成员' }).click()
  await field(app, '请输入消费量').fill('2.5')
  await app.tap('消费')
  await app.says('该卡未绑定成员')
  await app.top.getByRole('radio', { name: '其他人' }).click()
  await app.tap('消费')
  await app.says('请输入消费者名称')
  await field(app, '请输入消费者名称').fill('邻居')
  // The name typed for another person stays behind in the form's state or not, but the request
  // must carry an empty consumerName once the holder is chosen again.
  await app.top.getByRole('radio', { name: '持卡人' }).click()

  const debits = sentTo(app, `${calls}/cardConsume`)
  // The delay keeps the first call under way while the second click and the step back arrive. One
  // debit in the list and 10 - 2.5 = 7.5 on the card show that neither had an effect on the
  // booking.
  await app.fault({ path: `${calls}/cardConsume`, kind: 'delay', ms: 800 })
  await app.tap('消费')
  const confirm = dialog(app).getByRole('button', { name: '确认消费' })
  await confirm.dispatchEvent('click')
  await confirm.dispatchEvent('click')
  await page.goBack()
  await app.shows(/消费成功.*王小虎/)
  expect(debits).toMatchObject([{ tradeNum: '2.5', consumerType: '1', consumerUserId: '', consumerName: '' }])
  expect(await balances(app, phone)).toEqual([10, 7.5])
})

test('a debit is refused after a colleague took the last visits: it can be corrected to what is left', async ({
  app,
}) => {
  const phone = await newHolder(app, 'CM101')
  await openAt(app, CONSUME, phone)
  await field(app, '请输入消费量').fill('2')
  // The page has already read 10 visits when the colleague's call takes 9 of them. The 2 that were
  // typed fit the figure on the page but not the 1 that is left, so the server refuses, and the
  // refusal must bring the page's figure up to date.
  const [card] = await cardsOf(app, phone)
  await app.call(clerk, 'POST', `${calls}/cardConsume`, { id: card?.id, tradeNum: '9' })
  await app.tap('消费')
  await app.tap('确认消费')
  await app.says('该卡剩余量不足')
  await expect(face(app, '青训二十四次卡')).toContainText(/剩余\s*1/)
  await app.tap('取消')
  await field(app, '请输入消费量').fill('1')
  await app.tap('消费')
  await app.tap('确认消费')
  await app.shows(/消费成功.*剩余量0次/)
})

test('an amount is never turned into another, and what was checked is what is sent', async ({ app, page }) => {
  const phone = await newHolder(app, 'CM106', 'CM101')
  await openAt(app, RECHARGE, phone)
  const amount = field(app, '请输入充值量')
  // Each text is pasted in one go. 12345.67 is dropped whole, full-width digits and the full stop
  // 。 become 12.5 without the space, and 1e3 and 1,5 stay as they are. The last, 1,5, is still in
  // the field when the recharge is tapped and gets rejected there.
  for (const [pasted, taken] of Object.entries({ '12345.67': '', '１２。５ ': '12.5', '1e3': '1e3', '1,5': '1,5' })) {
    await amount.clear()
    await page.keyboard.insertText(pasted)
    // A soft check, so one wrong reading doesn't hide the results of the other texts.
    await expect.soft(amount).toHaveValue(taken)
  }
  await app.tap('充值')
  await app.says('充值量输入格式有误')

  await amount.fill('2.5')
  await app.tap('充值')
  // A swipe may end, and a keyboard stay up, behind the confirmation.
  await face(app, '青训二十四次卡').dispatchEvent('click')
  await expect(amount).toHaveValue('12')
  // The form behind the dialog now has another card and -5. Confirming must still send 2.5 for the
  // first card, which goes from 10 to 12.5 while the other stays at 10.
  await amount.fill('-5')
  await app.tap('确认充值')
  await app.shows(/充值成功.*2\.5元/)
  // The result has to survive a reload without being booked again: a second recharge would leave
  // 15 and not 12.5.
  await page.reload()
  await app.shows(/充值成功.*12\.5元/)
  expect(await balances(app, phone)).toEqual([12.5, 10])
})

test('a lapsed card is not recharged without an extension unawares', async ({ app }) => {
  await openAt(app, RECHARGE, '13800000002')
  await face(app, '暑期畅打卡').dispatchEvent('click')
  await expect(field(app, '请输入充值量')).toHaveValue('30')
  await app.tap('充值')
  await expect(dialog(app)).toContainText('该卡已过期，不延长有效期就不能使用')
  await app.tap('取消')
  // With an extension chosen, the same dialog must no longer warn that the card has lapsed.
  await app.tap('三个月')
  await app.tap('充值')
  await expect(dialog(app)).not.toContainText('已过期')
})

test('a searched number that is too long is not cut into a phone number', async ({ app }) => {
  // Twelve digits. Cut to eleven they would read 13800000002, the number of a member that other
  // tests use, and the card would go to the wrong person.
  await openAt(app, ISSUE, '138000000021')
  await app.tap('发卡')
  await app.says('手机号格式有误')
})

test('ticked defaults come back, and keep what a colleague has saved meanwhile', async ({ app, page }) => {
  const manager = await managerOf(app, 'M1002')
  const settings = '/et/mobile/etCardSetting'
  await openAt(app, ISSUE, newMember(), manager, 'M1002')
  await field(app, '请输入会员姓名').fill('王小虎')
  const theirs = { modelNo: 'CM102', default: 1, chargeNum: '888' }
  // Saved after the page has opened, so the page may hold older settings. When its own defaults
  // are saved later, the amount 888 of CM102 must survive, and only the default mark moves on to
  // CM105.
  await app.call(manager, 'POST', `${settings}/saveSetting`, { busiType: '1', data: [theirs] })

  await face(app, '家庭共享').dispatchEvent('click')
  await app.tap('96')
  await app.tap('半年')
  // all() takes the boxes as they are at this moment and doesn't wait for more.
  for (const box of await app.top.getByRole('checkbox').all()) await box.click()
  await app.tap('发卡')
  await app.tap('确认')
  await app.shows('发卡成功')
  await app.tap('返回')
  await expect(app.top.getByRole('checkbox', { checked: true })).toHaveCount(0)
  const { data } = await app.call<DeskSetting>(manager, 'POST', `${settings}/querySetting`, { busiType: '1' })
  expect(data).toMatchObject([
    { ...theirs, default: 0 },
    { modelNo: 'CM105', default: 1 },
  ])

  await page.reload()
  // A list of texts must match in number and order, so exactly this card, amount and duration may
  // be pressed. The ratio of 1 asks for the whole card to be in view.
  await expect(app.top.getByRole('button', { pressed: true })).toHaveText([/家庭共享/, '96', '半年'])
  await expect(face(app, '家庭共享')).toBeInViewport({ ratio: 1 })
})

test('a desk that could not load tries again, and without quick amounts a recharge needs one typed', async ({
  app,
}) => {
  await app.fault({ path: '/et/mobile/etCardSetting/querySetting', kind: 'refuse' })
  // The value isn't valid JSON, so no quick amounts come from it. The amount then starts at 0, and
  // a recharge has to ask for one.
  await app.answer('/koru/mobile/param/selectSysParamAll', { value1: '{broken' })
  await openAt(app, RECHARGE, '13800000002')
  await app.top.getByText('加载失败，点此重试').click()
  await expect(field(app, '请输入充值量')).toHaveValue('0')
  await app.tap('充值')
  await app.says('请输入充值量')
})

test.describe('without an answer', () => {
  // These tests cause network failures and the statuses 403 and 500 themselves, so messages that
  // name them are expected.
  test.use({ expectedError: /ERR_FAILED|status of (403|500)/ })

  test('a debit that was booked is not sent again before the card has been read', async ({ app }) => {
    const phone = await newHolder(app, 'CM101')
    await loseAnswer(app, 'cardConsume')
    await openAt(app, CONSUME, phone)
    await app.tap('消费')
    // Set only after the page has read its cards, so it hits the read that follows the lost
    // answer, and the outcome stays unknown. The next tap has to read the card first: it finds 9
    // where there were 10 and reports that. A debit sent again would leave 8.
    await app.fault({ path: `${calls}/getUserCards`, kind: 'error' })
    await app.tap('确认消费')
    await app.says('消费结果未知')
    await app.tap('确认消费')
    await expect(dialog(app)).toContainText(/消费结果未知.*由剩余10次变为剩余9次/)
    await app.tap('知道了')
    await expect(face(app, '青训二十四次卡')).toContainText(/剩余\s*9/)
    expect(await balances(app, phone)).toEqual([9])
  })

  test('a recharge that was not booked can be sent again', async ({ app }) => {
    const phone = await newHolder(app, 'CM101')
    await openAt(app, RECHARGE, phone)
    await app.fault({ path: `${calls}/cardCharge`, kind: 'error' })
    await app.tap('充值')
    await app.tap('确认充值')
    await app.says('服务端失败')
    await app.tap('确认充值')
    // 10 on the card and the 12 offered make 22. Had the failed try been booked as well, it would
    // be 34.
    await app.shows(/充值成功.*22次/)
  })

  test('a recharge that is booked late is found before the next try is sent', async ({ app }) => {
    const phone = await newHolder(app, 'CM101')
    await openAt(app, RECHARGE, phone)
    await app.fault({ path: `${calls}/cardCharge`, kind: 'error' })
    const first = sent(app, `${calls}/cardCharge`)
    await app.tap('充值')
    await app.tap('确认充值')
    await app.says('服务端失败')
    // Books the very body of the failed call, as if the server had been slow. The next tap must
    // notice the 22 and send nothing, or the card would end at 34.
    await app.call(clerk, 'POST', `${calls}/cardCharge`, await first)
    await app.tap('确认充值')
    await expect(dialog(app)).toContainText('变为剩余22次')
    expect(await balances(app, phone)).toEqual([22])
  })

  test('a debit that the browser repeats, and whose repeat is turned away, is no failure', async ({ app }) => {
    await app.page.route(`**${calls}/cardConsume`, async (route) => {
      // The debit is booked here, and the page is then given a refusal. Only the card itself, down
      // from 10 to 9, can tell that it went through.
      await route.fetch()
      await route.fulfill({ status: 403, json: { code: 403, msg: '请求重复' } })
    })
    await openAt(app, CONSUME, await newHolder(app, 'CM101'))
    await app.tap('消费')
    await app.tap('确认消费')
    await expect(dialog(app)).toContainText(/消费结果未知.*变为剩余9次/)
  })

  test('a card that was issued counts, and is not issued again', async ({ app }) => {
    await loseAnswer(app, 'save')
    const phone = newMember()
    await openAt(app, ISSUE, phone)
    await field(app, '请输入会员姓名').fill('王小虎')
    await app.tap('发卡')
    await app.tap('确认')
    await app.shows(/发卡成功.*王小虎.*24次/)
    // One entry means one card; a second issue would show up as another 24.
    expect(await balances(app, phone)).toEqual([24])
  })
})

test("bound members that could not be read aren't taken for none, and are asked for again", async ({ app }) => {
  // A list that failed to load must not be treated like an empty one, which leads to the message
  // 该卡未绑定成员 in the test of the chosen kind.
  await app.fault({ path: '/koru/mobile/commonUserMember/getUserMemberByPhone', kind: 'refuse' })
  await openAt(app, CONSUME, '13800000002')
  await app.top.getByRole('radio', { name: '绑定成员' }).click()
  await app.tap('消费')
  await app.says('尚未读到绑定成员')
  await app.top.getByText('加载失败，点此重试').click()
  await app.shows('林一航')
})
