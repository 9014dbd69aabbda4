/*
 * Drives the schedule and ranking pages in a browser: from a ranking to a team, a match and a
 * player, through pools that load one at a time, and through the filter by stage. Most steps act
 * on app.top and then check the address with app.isAt or the rows that the two shared locators
 * find. Prepared failures, delays and empty answers are set just before the action whose request
 * they are meant for, so the order of those lines matters.
 */
import type { App } from './support/app'
import { expect, test } from './test'

const results = '/pages_D/vivew/scheduleResults/scheduleResults'
const youth = '/pages_D/vivew/youthGame'

/**
 * Locators are resolved when an action or a check runs, so the same helper serves the ranking, the
 * match list and the match page in one test.
 */
const lines = (app: App) => app.top.locator('tbody tr')
const matches = (app: App) => app.top.locator('.match')

test('from the ranking to a team, its final and one of the players', async ({ app }) => {
  await app.start({ at: results, query: { goodsId: 'T1041', attrId: 'T10411' } })
  // Read before the double click leaves the ranking, since the team's matches are compared with it
  // afterwards.
  const champion = await lines(app).first().locator('.who').innerText()
  await lines(app).first().dblclick()
  await app.isAt('/pages_D/vivew/scheduleList/scheduleList')
  await expect(matches(app)).toHaveCount(5)
  // No match may lack the champion's name. The count of five above keeps this from passing on an
  // empty list.
  await expect(matches(app).filter({ hasNotText: champion.trim() })).toHaveCount(0)

  const score = await matches(app).last().locator('.match-score').innerText()
  await matches(app).last().click()
  await app.isAt('/pages_D/vivew/eventDetails/eventDetails', { scheduleNo: 'T10411-20' })
  await expect(matches(app)).toContainText(score)
  await lines(app).first().click()
  await app.isAt('/pages_D/vivew/ththList/playerProfile', { userId: expect.stringMatching(/^U\d+$/) })
})

test('pools come one by one, by tap or swipe, and one that failed is asked for again', async ({ app }) => {
  const pools = app.top.getByRole('heading', { level: 2 })
  // Only the start and the end of the touch are sent, with no moves between: swipeUp(80) goes from
  // 500 to 420. The events bubble, so a listener on a parent of the heading gets them too.
  async function swipeUp(distance: number) {
    const at = (clientY: number) => ({ changedTouches: [{ identifier: 0, clientX: 200, clientY }] })
    await pools.first().dispatchEvent('touchstart', at(500))
    await pools.first().dispatchEvent('touchend', at(500 - distance))
  }
  await app.start({ at: results, query: { goodsId: 'T1041', attrId: 'T10411' } })
  await app.tab('小组排名')
  await expect(pools).toHaveText(['A组'])

  // Set once the first pool is shown, so that it meets the request for the second. Nothing lifts
  // it before the retry, so the test counts on one request using it up.
  await app.fault({
    path: '/koru/mobile/ththGoodsScheInfo/selectTeamScoreGroupRank',
    kind: 'refuse',
    msg: '请稍后再试',
  })
  // This swipe has to be too short to count: if it asked for a pool, it would spend the fault
  // before the tap does.
  await swipeUp(40)
  await app.tap('查看下一组')
  await app.says('请稍后再试')
  await app.top.getByText('加载失败，点此重试').click()
  await expect(pools).toHaveText(['A组', 'B组'])
  await swipeUp(80)
  // Waiting for the third pool keeps the next tap from falling into a load that is still under
  // way.
  await expect(pools).toHaveCount(3)
  await app.tap('查看下一组')
  await expect(pools).toHaveText(['A组', 'B组', 'C组', 'D组'])
  await expect(app.top.getByText('到底了')).toBeVisible()
})

test('ticked stages outlast a change of tab, but not of group', async ({ app }) => {
  // The match is exact because 决赛 is also the end of 半决赛, and a loose one would find both.
  const untick = (name: string) => app.top.getByRole('checkbox').getByText(name, { exact: true }).click()
  await app.start({ at: `${youth}/scheduleResults/scheduleResults`, query: { goodsId: 'Q1008' } })
  await app.fault({ path: '/koru/mobile/qxGoodsInfo/detailAdded', kind: 'refuse', msg: '请稍后再试' })
  await app.tab('赛程表')
  await app.top.getByText('加载失败，点此重试').click()
  await expect(matches(app).first()).toContainText('#16')
  await app.tap('倒序')
  await expect(matches(app).last()).toContainText('#16')

  // Four matches are left, and they belong to the three stages that are unticked after the round
  // trip through 球队. Had the tab change ticked 小组赛 again, the list would not end up empty.
  await untick('小组赛')
  await app.tab('球队')
  await app.tab('赛程表')
  await expect(matches(app)).toHaveCount(4)
  for (const stage of ['半决赛', '季军赛', '决赛']) await untick(stage)
  await expect(app.top.getByText('暂无数据')).toBeVisible()

  await app.tab('U14组')
  await expect(matches(app)).toHaveCount(16)
})

test('a match without teams says so, and a late answer for another group is dropped', async ({ app, page }) => {
  await app.start({ at: results, query: { goodsId: 'T1005' } })
  await expect(app.top.getByText('星火飞鹰')).toBeVisible()
  await app.fault({ path: '/koru/mobile/ththGoodsScheInfo/getSchedules', kind: 'delay', ms: 800 })
  // The wait is set up before the tap, or a quick request could be missed. Awaiting it before the
  // group changes makes sure that the delayed answer belongs to the group being left.
  const asked = page.waitForRequest(/getSchedules/)
  await app.tab('赛程表')
  await asked
  await app.tab('大学生组')
  await matches(app).last().click()
  await app.says('本赛程暂无球队')
  // A dropped answer leaves nothing to wait for, so the test sits out the delay: 1000 ms here
  // against 800 ms there. Only then does the count show that the late list replaced nothing.
  await page.waitForTimeout(1000)
  await expect(matches(app)).toHaveCount(16)
  await app.isAt(results)
})

test('from the mine tab to a youth match, which shows even without its score models', async ({ app }) => {
  await app.start({ as: '13800000002', at: '/pages/my/my' })
  await app.top.locator('.player').first().getByText('我的比赛').click()
  await app.isAt(`${youth}/myMatch/myMatch`, { userId: 'P800021' })
  await app.top.getByText('少年3x3联赛（上海站）').click()
  await app.isAt(`${youth}/scheduleResults/scheduleResults`, { goodsId: 'Q1008', attrId: 'Q10085' })
  await app.tab('赛程表')

  await app.fault({ path: '/koru/mobile/qxScoreModel/getQxScoreModel', kind: 'refuse', msg: '请稍后再试' })
  await matches(app).filter({ hasText: '朝阳小飞侠' }).first().click()
  await app.isAt(`${youth}/eventDetails/eventDetails`)
  await lines(app).getByText('林一诺').click()
  await app.isAt(`${youth}/scheduleResults/playerProfile`)
  await expect(app.top.getByRole('heading', { level: 2 })).toHaveText('林一诺')
})

test('the head stays under the finger when another list is chosen, and a short one still fills', async ({ app }) => {
  const head = app.top.locator('header').first()
  await app.start({ at: results, query: { goodsId: 'T1041', attrId: 'T10411' } })
  await app.tab('赛程表')
  await matches(app).last().scrollIntoViewIfNeeded()
  // The position is taken with the list scrolled to its end, and is what the last line compares
  // with. The box is null for an element that is not visible, hence the assertion.
  const { y } = (await head.boundingBox())!

  await app.top.getByRole('checkbox', { name: '小组赛' }).click()
  await expect(matches(app)).toHaveCount(8)
  await expect(matches(app).first()).toBeInViewport({ ratio: 1 })
  await app.tab('比赛结果')
  await expect(lines(app)).toHaveCount(12)
  // A precision of -1 allows a difference below 5 pixels: with y at 50, 54 passes and 56 fails.
  expect((await head.boundingBox())!.y).toBeCloseTo(y, -1)
})

test('stages that came as nothing are asked for again', async ({ app }) => {
  await app.start({ at: `${youth}/scheduleResults/scheduleResults`, query: { goodsId: 'Q1008' } })
  // An answer of null is no refusal, so no error invites a retry. It must not be kept as the
  // stages either: the next tab has to ask again to get its 16 matches.
  await app.answer('/koru/mobile/qxGoodsInfo/detailAdded', null)
  await app.tab('小组排名')
  await expect(app.top.getByText('暂无数据')).toBeVisible()
  await app.tab('赛程表')
  await expect(matches(app)).toHaveCount(16)
})
