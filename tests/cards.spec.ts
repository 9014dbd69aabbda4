/*
 * Follows membership cards from both sides: staff find, debit, recharge, edit and revoke, and the
 * holder sees the balance and shows the consume code. Most tests make a card of their own with
 * `newCard`, whose 500 yuan are the start of the sums below, and reach it through the office pages
 * with `openCard`. Changes are made on one page and then looked for on the pages beneath it, which
 * must not show old figures.
 */
import jsQR from 'jsqr'
import sharp from 'sharp'
import type { CardFlow, MemberCard } from '@/records/cards'
import type { App } from './support/app'
import { bar, pick, sent, sentTo } from './support/forms'
import { lostAnswers } from './support/lost'
import { fromOffice } from './support/office'
import { newMember } from './support/people'
import { scrollToEnd } from './support/scroll'
import { expect, test } from './test'

const CLERK = '13800000004'
const OFFICE = '/pages_A/vivew/mobileoffice/memberShipCard'
const DETAIL = `${OFFICE}/memberShipList/memberShipDetail`
const FLOWS = `${OFFICE}/memberFlowList/memberFlowList`
const CARD_CALLS = '/et/mobile/etCardInfo'
const FLOW_CALLS = '/et/mobile/etCardFlow'

const rows = (app: App) => app.top.locator('.table-row')

/** An amount card with 500 yuan, for a year. */
const newCard = (app: App) =>
  app.call<MemberCard>(CLERK, 'POST', `${CARD_CALLS}/save`, {
    cardModelNo: 'CM106',
    userPhone: newMember(),
    userName: '王小虎',
    chargeNum: '500',
    validity: '12',
    tagNo: 'T10011',
  })

/**
 * Searches by phone number because `newCard` gives each card a fresh one. The search must leave a
 * single row, since the click on the rows fails if there are several.
 */
async function openCard(app: App, { userPhone }: MemberCard, as = CLERK) {
  await fromOffice(app, as, '会员管理')
  await app.top.getByPlaceholder('请输入手机号搜索').fill(userPhone)
  await app.tap('查询')
  await app.shows('共1条')
  await rows(app).click()
  await app.shows('入会时间')
}

async function asHolder(app: App, phone: string, entry: string) {
  await app.start({ as: phone })
  await app.tap('我的')
  await app.top.getByText(entry).first().click()
}

test('a card is debited, recharged and a transaction revoked, and its holder sees each', async ({ app, page }) => {
  test.slow()
  const card = await newCard(app)
  await openCard(app, card, '13800000005')
  // Starting from 500, the debit leaves 500 − 80.5 = 419.50 and the recharge makes it 619.50. The
  // order matters, as the recharge also extends the card by a year, which is checked afterwards.
  for (const [job, amount, left] of [
    ['消费', '80.5', '419.50'],
    ['充值', '200', '619.50'],
  ] as const) {
    await app.tap(job)
    await app.top.getByPlaceholder(`请输入${job}量`).fill(amount)
    if (job === '充值') await app.tap('一年')
    await app.tap(job)
    await app.tap(`确认${job}`)
    await app.shows(`${job}成功`)
    await app.tap('返回')
    await app.shows(`剩余量（元）${left}`)
  }
  await app.shows(`到期日${card.expireTime?.replace(/^\d+/, (year) => String(Number(year) + 1))}`)

  await app.tap('明细')
  await app.isAt(FLOWS, { queryType: 'cardNo', paramCode: card.cardNo })
  // The opening 500, the debit and the recharge.
  await expect(rows(app)).toHaveCount(3)
  await rows(app).filter({ hasText: '-80.50元' }).click()
  await app.fault({ path: `${FLOW_CALLS}/revoke`, kind: 'refuse', msg: '系统繁忙' })
  // The first attempt is refused and must leave the transaction open to a second one.
  for (const answer of ['系统繁忙', '撤销成功']) {
    await app.tap('交易撤销')
    await app.tap('确定')
    await app.says(answer)
  }
  await app.isAt(FLOWS)
  // The revocation is a transaction of its own at the top of the list: 619.50 + 80.50 = 700.00.
  await expect(rows(app).first()).toContainText(/撤销.*\+80\.50元700\.00元/)
  await pick(app, '交易类型', '撤销')
  await expect(rows(app)).toHaveCount(1)
  await rows(app).first().click()
  await app.shows('交易类型撤销')
  // A revocation can't be revoked in turn, so its page has no bar.
  await expect(bar(app)).toHaveCount(0)
  for (const below of [FLOWS, DETAIL]) {
    await page.goBack()
    await app.isAt(below)
  }
  await app.shows('剩余量（元）700.00')
  await page.goBack()
  await expect(rows(app)).toHaveText([/700\.00元NO/])

  await asHolder(app, card.userPhone, '交易明细')
  // The newest comes first, each with the balance after it. The third row is therefore the debit,
  // which is opened next.
  await expect(rows(app)).toContainText(['+80.50700.00', '+200.00619.50', '-80.50419.50', '+500.00500.00'])
  await rows(app).nth(2).click()
  await app.shows(/消费.*已撤销/)
  await page.goBack()
  await app.isAt('/pages_B/vivew/vipCard/vipCardFlow')
  await page.goBack()
  await app.shows(/剩余\s*700/)

  // The mine tab has the new balance when it comes to the front again.
  await app.top.getByText('卡详情').click()
  await app.shows('累计购买量（元）700.00已使用量（元）0.00')
  // Debits the card by a direct call while the holder's detail page is open. The tab below still
  // has 700 and must read again to show 700 − 45 = 655.
  await app.call(CLERK, 'POST', `${CARD_CALLS}/cardConsume`, { id: card.id, tradeNum: '45' })
  await page.goBack()
  await app.isAt('/pages/my/my')
  await app.shows(/剩余\s*655/)
})

test.describe('without an answer', () => {
  test.use({ expectedError: lostAnswers })

  test('of two equal debits, the revocation of one is not taken for that of the other', async ({ app }) => {
    const { id, cardNo } = await newCard(app)
    // The two debits have equal amounts, so nothing but their identity tells which of them was
    // revoked.
    for (const tradeNum of ['10', '10']) await app.call(CLERK, 'POST', `${CARD_CALLS}/cardConsume`, { id, tradeNum })
    // The page is opened directly and not by way of the office, so the merchant and the right to
    // revoke are supplied here.
    const stored = { mobileMerchNo: 'M1001', permissionsList: ['koru:member:flow:revoke'] }
    await app.start({ as: CLERK, stored, at: FLOWS, query: { queryType: 'cardNo', paramCode: cardNo } })
    async function revoke(debit: number, answered: () => Promise<void>) {
      await rows(app).filter({ hasText: '-10.00元' }).nth(debit).click()
      await app.tap('交易撤销')
      await app.tap('确定')
      await answered()
      await app.isAt(FLOWS)
    }
    // The calls fail until the fault is cleared, so nothing is revoked and the user is told to
    // check the list.
    await app.fault({ path: `${FLOW_CALLS}/revoke`, kind: 'drop', times: 999 })
    await revoke(0, async () => {
      await expect(app.page.getByText('未收到答复，请在列表中核对')).toBeVisible()
      await app.tap('确定')
    })
    await app.desk('DELETE', 'faults')
    // Starts with the debit that wasn't tried before; the failed attempt on the other must not
    // count for it, nor the other way round. Both go through in the end: 480 + 10 + 10 = 500.
    for (const debit of [1, 0]) await revoke(debit, () => app.says('撤销成功'))
    await expect(rows(app).first()).toContainText('500.00元')
  })
})

test('an edit shows in the detail and in the list below it', async ({ app, page }) => {
  const card = await newCard(app)
  await openCard(app, card)
  await app.tap('修改')
  await app.top.getByLabel('会员姓名').fill('')
  await app.tap('保存')
  await app.says('会员姓名不能为空')
  await app.top.getByLabel('会员姓名').fill('王大虎')
  await app.top.getByRole('radio', { name: '停用' }).click()
  await app.top.getByRole('checkbox', { name: '老带新' }).click()
  await app.tap('清除')
  const edits = sentTo(app, `${CARD_CALLS}/edit`)
  await app.top.getByRole('button', { name: '保存' }).dblclick()
  await app.isAt(DETAIL)
  await app.shows(/王大虎卡状态停用.*长期有效.*青训学员,老带新/)
  // One body despite the double click. The new tag is appended to the one the card had, and the
  // cleared date is sent as an empty text, which the pages show as valid for good.
  expect(edits).toMatchObject([{ cardNo: card.cardNo, status: '0', tagNo: 'T10011,T10013', expireTime: '' }])
  await page.goBack()
  await expect(rows(app)).toHaveText([/王大虎.*长期有效/])
})

test('an edit that is answered after its page was left shows all the same', async ({ app, page }) => {
  await openCard(app, await newCard(app))
  await app.tap('修改')
  await app.top.getByLabel('会员姓名').fill('王大虎')
  await app.fault({ path: `${CARD_CALLS}/edit`, kind: 'delay', ms: 2000 })
  // Waits until the request has left before going back. The answer then comes after 2 seconds,
  // when the edit page is gone and the detail page has to take it over.
  await Promise.all([sent(app, `${CARD_CALLS}/edit`), app.tap('保存')])
  await page.goBack()
  await app.isAt(DETAIL)
  await app.shows('王大虎')
})

test('without its tags a card is saved with those it has', async ({ app }) => {
  const { id } = await newCard(app)
  // The names of the tags are missing, but the card's own tag must still be sent when it is saved,
  // or the edit would take it away.
  await app.fault({ path: '/et/mobile/etTagInfo/list', kind: 'refuse', msg: '标签读取失败' })
  await app.start({ as: CLERK, at: `${OFFICE}/memberShipList/editShip`, query: { id } })
  await app.says('标签读取失败')
  await pick(app, '到期日', '15日')
  const body = sent(app, `${CARD_CALLS}/edit`)
  await app.tap('保存')
  expect(await body).toMatchObject({ tagNo: 'T10011', expireTime: expect.stringMatching(/^\d{4}-\d\d-15$/) })
})

test('the list is sorted, filtered and paged by the search that was made', async ({ app }) => {
  const asked = sentTo(app, `${CARD_CALLS}/list`)
  await fromOffice(app, CLERK, '会员管理')
  await expect(rows(app)).toHaveCount(20)
  // A second tap on the same column turns the order round, and another column starts again with
  // the first one.
  for (const [head, sortMode, sortType] of [
    [/^剩余量/, 1, 1],
    [/^剩余量/, 1, 2],
    [/^到期日/, 2, 1],
  ] as const) {
    await app.tap(head)
    await expect.poll(() => asked.at(-1)).toMatchObject({ sortMode, sortType, merchNo: 'M1001' })
  }

  await expect(rows(app)).toHaveCount(20)
  await pick(app, app.top.locator('.filter-picker').first(), '姓名')
  await app.top.getByPlaceholder('请输入姓名搜索').fill('没有人')
  // The text was typed but not searched for, so scrolling must go on with the previous search and
  // reach 40 rows.
  await scrollToEnd(app)
  await app.shows('已加载40条')

  await app.tap('查询')
  await app.shows(/暂无数据.*已加载0条，共0条/)
  await app.top.getByPlaceholder('请输入姓名搜索').fill('')
  await expect(rows(app)).toHaveCount(20)
  await pick(app, '卡类型', '期限卡')
  await app.shows(/累计发放\d+天，累计消费\d+天/)
  await expect(app.top).not.toContainText('合计')

  // Every choice searches, also that of the same value.
  await app.top.getByPlaceholder('请输入姓名搜索').fill('没有人')
  await pick(app, app.top.locator('.filter-picker').nth(1), '全部')
  await app.shows('共0条')
})

test('staff without the rights only read', async ({ app }) => {
  const card = await newCard(app)
  await openCard(app, card, '13800000006')
  await expect(bar(app)).toHaveCount(0)

  // The holder's own list supplies the number of the card's transaction, so that the clerk's page
  // for it can be opened directly.
  const [flow] = await app.call<CardFlow[]>(card.userPhone, 'POST', `${FLOW_CALLS}/list`, {})
  await app.open(`${OFFICE}/memberFlowList/memberFlowDetail`, { flowNo: flow!.flowNo })
  await app.shows('+500.00')
  await expect(bar(app)).toHaveCount(0)
})

test('the consume code reads back from the screen, and is renewed as a whole', async ({ app }) => {
  const digits = app.top.locator('.digits')
  const bars = app.top.getByAltText('条形码')
  // Reads the code from a screenshot, as a scanner would, and compares it with the digits beneath.
  // jsQR expects four bytes per pixel, hence the added alpha channel.
  async function shown() {
    const picture = sharp(await app.top.locator('.panel').screenshot())
    const { data, info } = await picture.ensureAlpha().raw().toBuffer({ resolveWithObject: true })
    const read = jsQR(new Uint8ClampedArray(data), info.width, info.height)?.data
    expect(read).toBe(await digits.innerText())
    return { read: read!, bars: await bars.getAttribute('src') }
  }
  // Repeats the whole reading until it succeeds, as a screenshot may catch the panel before
  // picture and digits belong together.
  const readable = () => expect(shown).toPass()

  await asHolder(app, '13800000002', '消费码')
  await readable()
  const first = await shown()

  // A refused renewal must leave the old code in place; the next one has to change the digits, the
  // QR code and the bars together.
  await app.fault({ path: `${CARD_CALLS}/createConsumeQrCode`, kind: 'refuse', msg: '系统繁忙' })
  await app.tap('刷新二维码')
  await app.says('系统繁忙')
  await expect(digits).toHaveText(first.read)

  await app.tap('刷新二维码')
  await expect(digits).not.toHaveText(first.read)
  await readable()
  expect((await shown()).bars).not.toBe(first.bars)

  // No barcode carries these: a wrong check digit, and none.
  for (const code of ['12345678901230', '1234567890123']) {
    await app.answer(`${CARD_CALLS}/createConsumeQrCode`, code)
    await app.tap('刷新二维码')
    await expect(digits).toHaveText(code)
    await expect(bars).toHaveCount(0)
  }
})
