/*
 * Follows points from the mine tab to their flow lists: gains and uses, the kinds they can be
 * narrowed to, and the places where they were earned. fromMine opens a list through its button,
 * while the last test opens the page by its route. Answers are delayed or refused to see that what
 * is shown matches what was asked for.
 */
import type { App } from './support/app'
import { sentTo } from './support/forms'
import { expect, test } from './test'

const FLOWS = '/koru/mobile/koruUserMemberIntegral/getUserIntegralFlowList'

const amounts = (app: App) => app.top.locator('.flow b')

async function fromMine(app: App, as: string, entry: RegExp) {
  await app.start({ as })
  await app.tap('我的')
  await app.top.getByRole('button', { name: entry }).first().click()
}

test("the mine tab's exchangeable points open their gains and uses", async ({ app, page }) => {
  await fromMine(app, '13800000002', /可兑换积分：1280/)
  await app.shows('可兑换积分1,280')
  await expect(page.getByRole('heading', { name: '我的积分' })).toBeVisible()
  await expect(amounts(app)).toHaveCount(20)

  // The gains come late, when the uses are wanted.
  await app.fault({ path: FLOWS, kind: 'delay', ms: 600 })
  await app.tab('已获取')
  await app.tab('已消耗')
  // Outlasts the 600 ms delay, so late gains would have replaced the uses by now; eight amounts
  // with a minus sign show that they haven't.
  await page.waitForTimeout(900)
  await expect(amounts(app)).toHaveText(Array.from({ length: 8 }, () => /^-\d+$/))

  await app.tap('积分规则')
  await app.shows('会员账户的积分')
})

test('ranking points are narrowed to a kind, and the tab stays', async ({ app }) => {
  const asked = sentTo(app, FLOWS)
  await fromMine(app, '13800000011', /3X3积分/)
  await app.tab('已获取')
  await app.tap(/教练员积分/)
  await app.shows('暂无数据')
  // tradeType must still be the one of 已获取 after the kind was changed, so the last request is the
  // one that counts.
  expect(asked.at(-1)).toMatchObject({ userId: '800011', integralType: '2', rankIntegralTypes: '2', tradeType: '1' })
  await app.tap(/总排名积分/)
  await app.shows('有效期至')
})

test("a player's gains lead to the test and the game where they were earned", async ({ app, page }) => {
  await fromMine(app, '13800000002', /球员积分/)
  await app.shows('可兑换积分2,360')
  for (const [kind, route] of [
    [/晋级测试积分/, '/pages_A/vivew/activity/activityDetitel'],
    [/挑战赛积分/, '/pages_D/vivew/youthGame/competition/eventDetails'],
  ] as const) {
    await app.tap(kind)
    const gain = app.top.locator('button.flow').first()
    const name = await gain.locator('span').first().innerText()
    await gain.click()
    await app.isAt(route)
    await app.shows(name)
    await page.goBack()
  }
})

test('a balance that could not be read is not shown as 0, and is asked for again', async ({ app }) => {
  // Set before the start, since the balance is read on opening; the retry then gets its answer.
  await app.fault({ path: '/koru/mobile/koruUserMemberIntegral/getRegisterUserIntegralRankDetail', kind: 'refuse' })
  const query = { userId: '800002', currentText: 'my' }
  await app.start({ as: '13800000002', at: '/pages_B/vivew/integral/integralPoints', query })
  await app.shows(/可兑换积分-.*加载失败/)
  await app.top.getByText('加载失败，点此重试').click()
  await app.shows('可兑换积分1,280')
})
