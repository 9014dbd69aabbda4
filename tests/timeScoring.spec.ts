/*
 * Drives the consoles on which a host, identity '1', and a guest, identity '0', time and score one
 * schedule, and compares what a console shows with what the server keeps and what a screen
 * receives. `openConsole` resets the schedule before the app reads it, and `holdClock` then stops
 * time, so that a test adds the seconds itself. `watchTerminal` counts only what comes after its
 * call, so its place in a test matters. A result is the time less the points, and a side that
 * gives up stands at 180 seconds.
 */
import type { RaceSchedule, ScreenCommand } from '@/records/timeScoring'
import { App } from './support/app'
import { phone } from './support/browser'
import { sent, sentTo } from './support/forms'
import { fromOffice } from './support/office'
import { expect, test } from './test'

const SITE = '13800000004'
const DIRECTOR = '13800000005'
const folder = '/pages_A/vivew/timeScoring'
const consolePage = `${folder}/schedule/scheduleDetail`
const path = '/race/mobile/raceScheduleResult'

const stopwatch = (app: App) => app.top.getByRole('timer')
/**
 * Reads once and doesn't wait. Where the time has yet to get somewhere, the tests poll this.
 */
const seconds = async (app: App) => Number(await stopwatch(app).textContent())
/**
 * Without `exact`, a name would also match a longer one that contains it.
 */
const button = (app: App, name: string) => app.top.getByRole('button', { name, exact: true })
/**
 * Toasts are centred popups too, so they are left out. A count of zero means that no panel is
 * open.
 */
const panel = (app: App) => app.page.locator('.van-popup--center:not(.van-toast):visible')
/**
 * Asks the server directly, past the console. The game is the first five characters of the
 * schedule: RG107-1-1 belongs to RG107.
 */
const detail = (app: App, scheId: string) =>
  app.call<RaceSchedule>(DIRECTOR, 'GET', `${path}/detail/${scheId.slice(0, 5)}/${scheId}`)

/**
 * `number` counts from one, as the page does, and `nth` from zero: schedule 11 is button 10. The
 * text at the end shows that the schedule has been read, so the next tap meets it.
 */
async function chooseSchedule(app: App, number: number) {
  await app.top.locator('.console-head').click()
  await app.top
    .locator('.schedules button')
    .nth(number - 1)
    .click()
  await app.shows(`场次：${number}`)
}

/** Opens a console on the nth schedule of the group stage, which is made new first. */
async function openConsole(app: App, gameId: string, number: number, controlIdentity: '0' | '1') {
  const scheId = `${gameId}-1-${number}`
  // A reset has to name the host's seat, so the schedule is read first.
  await app.call(DIRECTOR, 'POST', `${path}/reset`, { scheId, hostSeatNo: (await detail(app, scheId)).hostSeatNo })
  // The same call that a console sends when it is left, here for the host, whichever side is
  // opened next.
  await app.call(DIRECTOR, 'POST', `${path}/goBack`, { controlIdentity: '1' })
  await app.start({ as: DIRECTOR, at: consolePage, query: { gameId, controlIdentity } })
  await chooseSchedule(app, number)
  return scheId
}

/**
 * Has the clock stand still, so that a test says how much time passes. Install it before the app starts: for a moment
 * a new clock reads 1970, and the server refuses what is signed then.
 */
async function holdClock({ page }: App) {
  // Ties the stopwatch's clock to the date, so that both stand still and move on together.
  const holdStopwatch = () => void (performance.now = () => Date.now())
  // Once for pages that load later, such as after a reload, and once for the page that is open
  // now.
  await page.addInitScript(holdStopwatch)
  await page.evaluate(holdStopwatch)
  await page.clock.setFixedTime(await page.evaluate(() => Date.now()))
  // Adds to the page's present time, so several calls sum up. It is a jump of the clock: timers
  // keep running at their own pace, so the app still redraws.
  return async (ms: number) => page.clock.setFixedTime((await page.evaluate(() => Date.now())) + ms)
}

async function start(app: App) {
  await app.tap('开始')
  // A host has a count-down before the time runs. Passing time before this point would not count
  // for the side.
  await expect(app.top.locator('.main.running')).toBeVisible()
}

const setVisible = ({ page }: App, visible: boolean) =>
  page.evaluate((visible) => {
    // The property set below hides the browser's own one. Removing it brings back the real state.
    if (visible) Reflect.deleteProperty(document, 'visibilityState')
    else Object.defineProperty(document, 'visibilityState', { value: 'hidden', configurable: true })
    // Redefining a property fires no event, so the app has to be told by hand.
    document.dispatchEvent(new Event('visibilitychange'))
  }, visible)

/** What a terminal receives from now on. */
async function watchTerminal(app: App, number: string) {
  const all = async () => {
    const { terminals } = await app.desk<{ terminals: { terminalNo: string; commands: ScreenCommand[] }[] }>(
      'GET',
      'state',
    )
    return terminals.find(({ terminalNo }) => terminalNo === number)!.commands
  }
  // Commands are told apart by `sendTime`, so whatever the terminal had received before this call
  // is left out.
  const before = new Set((await all()).map(({ sendTime }) => sendTime))
  const commands = async () => (await all()).filter(({ sendTime }) => !before.has(sendTime))
  // Puts the sender before the command, such as '主控 downCount', so that one list shows who sent
  // what in which order.
  const names = async () => (await commands()).map((each) => `${each.controlIdentityType} ${each.commndType}`)
  return { commands, names }
}

test('host and guest score one schedule to both results, and the screen follows', async ({ app: host, browser }) => {
  // The count-down and the seconds in this test really pass, so it gets three times the usual
  // time.
  test.slow()
  // A second phone with its own storage, on the same server as the first.
  const guest = new App(await (await browser.newContext(phone)).newPage(), host.address)
  const screen = await watchTerminal(host, 'DP1001-02')
  const heard: string[] = []
  // Each call adds to the list and compares the whole of it. So a command too many, or one out of
  // order, fails at the next call.
  const hears = async (...names: string[]) => {
    heard.push(...names)
    await expect.poll(screen.names).toEqual(heard)
  }

  await fromOffice(host, SITE, '计时记分')
  await host.tap(/月度技巧赛/)
  await host.tap(/主控/)
  await host.isAt(consolePage, { controlIdentity: '1', gameId: 'RG107' })
  await chooseSchedule(host, 1)
  await host.tap('投屏')
  // Sends the event straight to the element, without the checks for position and cover that a real
  // click makes.
  await host.page.getByText('DP1001-02').dispatchEvent('click')
  await host.tap('确认')
  await hears('主控 connectionSuccessful')

  await fromOffice(guest, DIRECTOR, '计时记分')
  await guest.tap(/月度技巧赛/)
  await guest.tap(/客控/)
  await chooseSchedule(guest, 1)
  await hears('客控 connectionSuccessful')
  // A mark before the start is refused. It doesn't count later: the guest ends with the 3 points
  // of 罚球命中 alone.
  await guest.tap('干净通过')
  await guest.says('该赛程尚未开始')

  await host.tap('开始')
  await expect(host.page.getByRole('alert', { name: '倒计时' })).toBeVisible()
  await hears('主控 downCount', '主控 switchScore', '主控 playAudio', '主控 reckonTimeStatus')
  // Gives the host a lead, so that the guest's stopwatch shows where it counts from: over 6 means
  // the common start, near 0 would mean the guest's own tap.
  await expect.poll(() => seconds(host), { timeout: 15_000 }).toBeGreaterThan(6)
  // The second click must add nothing: the screen hears of one start, not of a start and a pause.
  await button(guest, '开始').dblclick({ delay: 60 })
  await hears('客控 switchScore', '客控 reckonTimeStatus')
  expect(await seconds(guest)).toBeGreaterThan(6)

  // The last project stops the host's stopwatch.
  for (const option of ['碰桩一次', '干净通过', '两次命中', '一次上进']) await host.tap(option)
  await hears('主控 reckonTimeStatus')
  await expect(host.top.getByLabel('得分')).toHaveText('5.5')
  // The stopwatch stands still by now, so this is the time that the result is made from.
  const hostTime = await seconds(host)
  await host.tap('结束')
  await host.tap('确定')
  await hears('主控 switchScore', '主控 finishGame')

  await guest.tap('罚球命中')
  await guest.tap('结束')
  await expect(guest.page.getByText('赛程已结束!')).toBeVisible()
  await guest.tap('确定')
  await hears('客控 switchScore', '客控 finishGame')
  const guestTime = await seconds(guest)
  await expect(button(guest, '罚球命中')).toHaveAttribute('aria-pressed', 'true')

  // A host time of 20.0 with 5.5 points would give 14.5. The server keeps the results as texts
  // with one decimal.
  const results = { hostTotalScore: (hostTime - 5.5).toFixed(1), guestTotalScore: (guestTime - 3).toFixed(1) }
  expect(await detail(host, 'RG107-1-1')).toMatchObject({ status: 2, ...results })
  // The last command is finishGame, so the score is the one before it. The guest fills in its own
  // time and sends -1 for the host's, which it doesn't set.
  expect((await screen.commands()).at(-2)).toEqual({
    equipmentType: '移动端',
    controlIdentityType: '客控',
    sendTime: expect.any(Number),
    commndType: 'switchScore',
    params: {
      hostTeamId: 'RG107T1',
      guestTeamId: 'RG107T2',
      scheId: 'RG107-1-1',
      show: false,
      gameId: 'RG107',
      reckonTime1Status: -1,
      reckonTime1: -1,
      reckonTime2Status: false,
      reckonTime2: guestTime,
    },
  })
  await host.tap('切成绩')
  // Row 0 is the head of the table.
  await expect(panel(host).getByRole('row').nth(1)).toContainText(
    `${results.hostTotalScore}-${results.guestTotalScore}`,
  )
  // The test opened this context itself, so it has to close it.
  await guest.page.context().close()
})

test('a running side loses no time while hidden, across a reload, or with its console closed', async ({
  app,
  page,
}) => {
  await app.page.clock.install()
  await openConsole(app, 'RG110', 1, '0')
  const pass = await holdClock(app)
  await start(app)
  await app.tap('干净通过')
  // The clock stands still, so the 10 seconds are exact and the stopwatch can be compared as text.
  await pass(10_000)
  await expect(stopwatch(app)).toHaveText('10.0')

  await setVisible(app, false)
  // While the page is hidden, one entry holds what is needed to count on later. Its key ends with
  // the schedule and the identity, so the two sides of a schedule don't mix.
  expect(Object.keys(await app.stored<object>('scheduleTimeSet'))).toEqual(['hide_800005_RG110-1-1_0'])
  // The odd 40 ms make the sum 70.04, which shows as 70.0.
  await pass(60_040)
  await setVisible(app, true)
  await expect(stopwatch(app)).toHaveText('70.0')
  expect(await app.stored('scheduleTimeSet')).toEqual({})

  // From here on the server hears nothing of the time.
  await app.answer(`${path}/trace`, null, 99)
  // 70.04 and 5 seconds make 75.04. With the server left out, the reloaded page has to know this
  // from what the phone has kept.
  await pass(5000)
  await page.reload()
  await expect(stopwatch(app)).toHaveText('75.0')
  await expect(button(app, '干净通过')).toHaveAttribute('aria-pressed', 'true')

  // Waiting begins before the page is left, as leaving sends the call.
  const leaving = sent(app, '/goBack')
  await page.goBack()
  expect(await leaving).toEqual({ controlIdentity: '0' })
  // The side runs on while no console is open: 75.04 and 20 seconds show as 95.0.
  await pass(20_000)
  await app.open(consolePage, { gameId: 'RG110', controlIdentity: '0' })
  await chooseSchedule(app, 1)
  await expect(stopwatch(app)).toHaveText('95.0')

  await app.tap('暂停')
  // The side is paused now, so these 30 seconds must not count, even with a reload in between.
  await pass(30_000)
  await page.reload()
  await expect(button(app, '继续')).toBeVisible()
  await expect(stopwatch(app)).toHaveText('95.0')
})

test('a phone that sleeps while the app starts counts that time, and only once', async ({ app, page }) => {
  await page.clock.install()
  await openConsole(app, 'RG110', 1, '0')
  const pass = await holdClock(app)
  await start(app)
  // As on phones whose own clock stands still while they sleep.
  await page.addInitScript(() => void (performance.now = () => 0))

  // Holds back the schedule for a second and a half, so that the page is already hidden when it
  // comes.
  await app.fault({ path: `${path}/detail`, kind: 'delay', ms: 1500 })
  await page.reload()
  await setVisible(app, false)
  await pass(60_000)
  await expect(button(app, '暂停')).toBeVisible()
  await setVisible(app, true)
  // 60 and not 120: the time could be counted as hidden time and again from the start of the
  // schedule.
  await expect(stopwatch(app)).toHaveText('60.0')

  // Now the page is hidden from its first moment, so no event tells the app of it.
  await page.addInitScript(() =>
    Object.defineProperty(document, 'visibilityState', { value: 'hidden', configurable: true }),
  )
  await page.reload()
  await expect(button(app, '暂停')).toBeVisible()
  // The entry for a hidden page has to be there all the same, or the next 30 seconds would be
  // lost.
  expect(await app.stored('scheduleTimeSet')).not.toEqual({})
  await pass(30_000)
  await setVisible(app, true)
  // The 60 seconds from before and the 30 from now.
  await expect(stopwatch(app)).toHaveText('90.0')
})

test.describe('without a network', () => {
  test.use({ expectedError: /Failed to load resource/ })

  test('a start or a finish that fails can be tried again, and costs no time', async ({ app, page }) => {
    await app.page.clock.install()
    const scheId = await openConsole(app, 'RG108', 1, '0')
    const pass = await holdClock(app)
    await app.fault({ path: `${path}/start`, kind: 'refuse', msg: '暂不能开始' })
    await app.tap('开始')
    await app.says('暂不能开始')
    // The refusal has left the side where it was, so the same button starts it.
    await start(app)
    await app.tap('一次上进')
    await app.top.getByRole('tab').nth(1).click()
    await app.tap('一次命中')
    // Passes before the refused finish. As that finish costs no time, the stopwatch runs on and 2
    // seconds later shows 14.0.
    await pass(12_000)

    await app.fault({ path: `${path}/finish`, kind: 'refuse', msg: '成绩提交失败' })
    await app.tap('结束')
    await app.says('成绩提交失败')
    await pass(2000)
    await expect(stopwatch(app)).toHaveText('14.0')

    await app.tap('暂停')
    await page.context().setOffline(true)
    await app.tap('结束')
    await app.says('网络异常,请重试')
    await page.context().setOffline(false)
    // The side was paused at 14.0 before the network went, so these 9 seconds don't count.
    await pass(9000)
    await expect(button(app, '继续')).toBeVisible()
    await app.tap('结束')
    await app.tap('确定')
    // 14.0 seconds less 3.5 points. Status 1 and the empty host result say that one side has ended
    // and the other has not.
    expect(await detail(app, scheId)).toMatchObject({ status: 1, guestTotalScore: '10.5', hostTotalScore: '' })
    await chooseSchedule(app, 1)
    await expect(app.top.getByRole('tab', { selected: true })).toContainText('2分')
    // Chosen again, the schedule is still ended for this side, so a further mark is refused.
    await app.tap('掉球')
    await app.says('该赛程已结束')
  })
})

test.describe('when an answer gets lost', () => {
  test.use({ expectedError: /Failed to load resource/ })

  // The server carries out the call, but its answer never reaches the console.
  const lose = (app: App, call: string) => app.fault({ path: `${path}/${call}`, kind: 'lose' })

  test('both consoles count from one start, and a side ends with the result of the tap', async ({
    app: host,
    browser,
  }) => {
    test.slow()
    const guest = new App(await (await browser.newContext(phone)).newPage(), host.address)
    // Opening a console resets the schedule and sends goBack for the host, so the host's own
    // console is opened last.
    const scheId = await openConsole(guest, 'RG105', 11, '0')
    await openConsole(host, 'RG105', 11, '1')
    await host.tap('投屏')
    await host.shows('关闭投屏')
    // Called after the casting, so the list below begins with the count-down and not with
    // connectionSuccessful.
    const screen = await watchTerminal(host, 'DP1002-01')

    await lose(host, 'start')
    await start(host)
    // As above, the lead shows that the guest counts from the host's start, although both starts
    // have lost their answers.
    await expect.poll(() => seconds(host)).toBeGreaterThan(4)
    await lose(guest, 'start')
    await start(guest)
    // Both are read at the same time, and a second is allowed for the reading itself.
    const [hostTime = 0, guestTime] = await Promise.all([host, guest].map(seconds))
    expect(guestTime).toBeGreaterThan(hostTime - 1)

    await lose(guest, 'finish')
    await guest.tap('结束')
    await expect(guest.page.getByText('赛程已结束!')).toBeVisible()
    // The guest has no marks, so the result is just its time.
    expect(await detail(guest, scheId)).toMatchObject({ guestTotalScore: (await seconds(guest)).toFixed(1) })
    await expect
      .poll(screen.names)
      .toEqual([
        '主控 downCount',
        '主控 switchScore',
        '主控 playAudio',
        '主控 reckonTimeStatus',
        '客控 switchScore',
        '客控 reckonTimeStatus',
        '客控 switchScore',
        '客控 finishGame',
      ])
    await guest.page.context().close()

    await lose(host, 'finish')
    // After the lost answer the console would look at the schedule to learn what became of its
    // finish. With this it can't, and has to say so.
    await host.fault({ path: `${path}/detail`, kind: 'error' })
    await host.tap('结束')
    await host.says('网络异常,请重试')
    await host.page.reload()
    // The reloaded console reads that the side has ended, and tells the screen what it could not
    // tell before.
    await expect.poll(screen.names).toContain('主控 finishGame')
  })

  test('the schedule decides as soon as it can be read', async ({ app, page }) => {
    await page.clock.install()
    const scheId = await openConsole(app, 'RG110', 3, '0')
    const pass = await holdClock(app)
    const { hostSeatNo } = await detail(app, scheId)
    const hostStartTime = await page.evaluate(() => Date.now())
    // Starts the host's side without a console, at the page's own stopped time, so the seconds
    // after it are exact.
    await app.call(DIRECTOR, 'POST', `${path}/start`, { scheId, hostSeatNo, hostStartTime })

    await pass(3000)
    await lose(app, 'start')
    await app.fault({ path: `${path}/detail`, kind: 'error' })
    await app.tap('开始')
    await pass(4000)
    await app.top.getByText('加载失败，点此重试').click()
    // 3 seconds before the guest's tap and 4 after it, as the guest counts from the host's start.
    // From its own tap it would show 4.0.
    await expect(stopwatch(app)).toHaveText('7.0')

    await lose(app, 'finish')
    await app.fault({ path: `${path}/detail`, kind: 'error' })
    await app.tap('结束')
    await app.says('网络异常,请重试')
    await pass(2000)
    // The finish is stored at 7.0, but the console doesn't know it and lets the time run on for 2
    // seconds.
    await expect(stopwatch(app)).toHaveText('9.0')
    await app.tap('干净通过')
    await app.tap('结束')
    // The second finish is told of the first, which stands: the time goes back to 7.0, and the
    // mark made in between doesn't count.
    await expect(page.getByText('上一次的提交已成功，这一次未提交')).toBeVisible()
    await expect(stopwatch(app)).toHaveText('7.0')
    expect(await detail(app, scheId)).toMatchObject({ guestTotalScore: '7.0' })
  })

  test('a side that has given up stands still', async ({ app, page }) => {
    await openConsole(app, 'RG110', 5, '0')
    await start(app)
    await lose(app, 'giveUp')
    await app.tap('更多')
    await app.tap('本队弃赛')
    await app.tap('确定')
    await expect(page.getByText('弃赛成功!')).toBeVisible()
    // The full time for a side that gave up, not the seconds it had run.
    await expect(stopwatch(app)).toHaveText('180.0')
  })

  test('a video that the screen may not have got can be sent again, and so can its end', async ({ app }) => {
    await app.start({ as: DIRECTOR, at: consolePage, query: { gameId: 'RG105', controlIdentity: '1' } })
    await app.shows('请选择赛程')
    await app.tap('投屏')
    await app.shows('关闭投屏')
    const playVideo = async () => {
      for (const name of ['播放视频', '规则演示', '确认']) await app.tap(name)
    }
    // The console can't know whether the video has started, so it must offer to play it again.
    await lose(app, 'transmit')
    await playVideo()
    await app.says('网络异常,请重试')
    await playVideo()
    await app.fault({ path: `${path}/transmit`, kind: 'refuse', msg: '转发失败' })
    await app.tap('关闭视频')
    await app.says('转发失败')
    // A refused end leaves the button there for another try.
    await app.shows('关闭视频')
  })

  test('a mark made offline is there after a reload, for the server too, and the side runs on', async ({
    app,
    page,
  }) => {
    const scheId = await openConsole(app, 'RG110', 4, '0')
    await start(app)
    // Sets the page's date back by an hour, now and after the reload. What the phone does from
    // here on seems to come before the start, and must not be dropped for it.
    const putClockBack = () => {
      const now = Date.now
      Date.now = () => now() - 3_600_000
    }
    await page.addInitScript(putClockBack)
    await page.evaluate(putClockBack)
    await page.context().setOffline(true)
    // The request has to fail before the network comes back, or the mark would get through at once
    // and nothing would be tested.
    const lost = page.waitForEvent('requestfailed')
    await app.tap('干净通过')
    await lost
    // Whoever were told to try again would take the mark back.
    await expect(page.getByText('网络异常,请重试')).toBeHidden()
    await page.context().setOffline(false)
    await page.reload()
    await expect(button(app, '干净通过')).toHaveAttribute('aria-pressed', 'true')
    await expect(button(app, '暂停')).toBeVisible()
    const { guestTeam } = await detail(app, scheId)
    // The mark's own request failed, so the server can have it only from a later one.
    expect(guestTeam?.records?.filter(({ modelMeasure }) => modelMeasure)).toHaveLength(2)
  })
})

test("a correction of the phone's clock leaves the stopwatch alone", async ({ app, page }) => {
  await openConsole(app, 'RG110', 5, '0')
  await start(app)
  await page.evaluate(() => {
    // Moves the date by a minute but leaves `performance.now` alone, as a corrected clock does. A
    // stopwatch that went by the date would show over 60.
    const now = Date.now
    Date.now = () => now() + 60_000
  })
  await app.tap('暂停')
  expect(await seconds(app)).toBeLessThan(60)
})

test('leaving during the count-down starts nothing', async ({ app, page }) => {
  await page.clock.install()
  await openConsole(app, 'RG110', 2, '1')
  // Filled as calls go out, so it has to begin before the first tap and is compared at the end.
  const starts = sentTo(app, '/start')
  const countDown = page.getByRole('alert', { name: '倒计时' })
  // Two ways to leave: the page is hidden and comes back, or the console is left. The second
  // closes the console, so it has to come last.
  for (const leave of [() => setVisible(app, false).then(() => setVisible(app, true)), () => page.goBack()]) {
    await app.tap('开始')
    await expect(countDown).toBeVisible()
    await leave()
    await expect(countDown).toBeHidden()
    // Runs the timers for 3 more seconds, so that a count-down that was only out of sight would
    // get to its end and start the schedule.
    await page.clock.runFor(3000)
  }
  expect((await detail(app, 'RG110-1-2')).status).toBe(0)
  expect(starts).toEqual([])
})

test('the host gives up for both at the time of the tap, and resets', async ({ app }) => {
  await app.page.clock.install()
  const scheId = await openConsole(app, 'RG105', 9, '1')
  const screen = await watchTerminal(app, 'DP1002-01')
  await app.tap('投屏')
  const pass = await holdClock(app)
  // The clock stands still from the line before, so this is the exact time of the tap.
  const tapped = await app.page.evaluate(() => Date.now())
  await app.tap('更多')
  await app.tap('两队弃赛')
  // The question stays open for 4 seconds. Both end times must be those of the tap and not of the
  // answer.
  await pass(4000)
  await app.tap('确定')
  await expect(app.page.getByText('弃赛成功!')).toBeVisible()
  await app.tap('确定')
  await expect(button(app, '结束')).toBeDisabled()
  expect(await detail(app, scheId)).toMatchObject({ status: 2, hostEndTime: tapped, guestEndTime: tapped })
  // One command carries both sides here, each of them stopped at 180.
  await expect
    .poll(async () => (await screen.commands()).at(-1)?.params)
    .toMatchObject({ reckonTime1Status: false, reckonTime1: 180, reckonTime2Status: false, reckonTime2: 180 })

  await app.tap('更多')
  await app.tap('重置数据')
  await app.tap('确定')
  await expect(app.page.getByText('重置成功!')).toBeVisible()
  await expect(stopwatch(app)).toHaveText('0.0')
  expect((await detail(app, scheId)).status).toBe(0)
})

test('the screen hears nothing of a schedule that could not be read, until it has been', async ({ app }) => {
  await openConsole(app, 'RG105', 10, '1')
  await app.tap('投屏')
  await app.shows('关闭投屏')
  const transmitted = sentTo(app, '/transmit')
  // Keeps the commands about score and end, and leaves out the others that a console sends.
  const told = () =>
    transmitted.map(({ map }) => map).filter((map) => /switchScore|finishGame/.test(JSON.stringify(map)))
  const retry = app.top.getByText('加载失败，点此重试')

  await app.fault({ path: `${path}/detail`, kind: 'refuse' })
  await app.top.locator('.console-head').click()
  // `chooseSchedule` can't be used, as it waits for the schedule to show, which the refused
  // reading prevents. Button 9 is schedule 10.
  await app.top.locator('.schedules button').nth(9).click()
  await expect(retry).toBeVisible()
  await app.tap('切记分板')
  await app.says('请先选择赛程')
  await retry.click()
  await app.shows('场次：10')

  await app.fault({ path: `${path}/detail`, kind: 'refuse' })
  await app.tap('更多')
  await app.tap('本队弃赛')
  await app.tap('确定')
  // Giving up has worked, but the schedule can't be read after it. Until it can, the console
  // doesn't allow a start.
  await expect(retry).toBeVisible()
  await app.tap('确定')
  await expect(button(app, '开始')).toBeDisabled()
  await retry.click()
  // One score from each reading that worked: 0 after the first retry, 180 after the second, then
  // the end. The two failed readings have sent nothing.
  await expect
    .poll(told)
    .toMatchObject([
      { commndType: 'switchScore', params: { scheId: 'RG105-1-10', show: false, reckonTime1: 0 } },
      { commndType: 'switchScore', params: { scheId: 'RG105-1-10', show: false, reckonTime1: 180 } },
      { commndType: 'finishGame' },
    ])
})

test('the host casts rankings and media, until the terminal is taken away', async ({ app }) => {
  test.slow()
  await app.start({ as: DIRECTOR, at: consolePage, query: { gameId: 'RG105', controlIdentity: '1' } })
  // Watches before the casting, so connectionSuccessful is the first command in the list below.
  const screen = await watchTerminal(app, 'DP1002-01')
  await app.shows('请选择赛程')
  await app.tap('切背景')
  await app.says('请先选择投屏设备!')
  await app.tap('投屏')
  await app.tap('切记分板')
  await app.says('请先选择赛程')

  await app.tap('切排名')
  await expect(panel(app)).toContainText('小组赛-B组')
  await panel(app).getByRole('radio', { name: '全部赛段' }).click()
  await expect(panel(app).getByRole('row').nth(1).getByRole('cell')).toHaveCount(6)
  // The panel stays open after the refusal, so the ranking can be sent again. The screen gets it
  // once.
  await app.fault({ path: `${path}/transmit`, kind: 'refuse', msg: '转发失败' })
  await app.tap('投屏')
  await app.says('转发失败')
  await app.tap('投屏')
  await app.says('投屏发送成功！')
  await app.tap('取消')

  // Each line is tapped from left to right, and no panel may be left open after it.
  const steps = [
    ['播放图片', '确认', '场地图', '确认'],
    ['播放图片', '循环播放'],
    ['播放视频', '规则演示', '确认', '关闭视频'],
    ['播放音乐', '最后十秒', '最后十秒', '关闭'],
    ['加气氛', '冠军'],
    ['切成绩', '投屏'],
  ]
  for (const taps of steps) {
    for (const name of taps) await app.tap(name)
    await expect(panel(app)).toHaveCount(0)
  }
  const gameId = 'RG105'
  // Closing the video sends switchBg. The second tap on 最后十秒 stops the music, which goes out as
  // index -1 with `needPlay` false.
  await expect
    .poll(async () => (await screen.commands()).map(({ commndType, params }) => [commndType, params]))
    .toEqual([
      ['connectionSuccessful', { gameId }],
      ['switchRanking', { orderByType: 2, gameId }],
      ['playImageList', { index: 2, gameId }],
      ['loopImageList', { gameId }],
      ['playVideoList', { index: 1, gameId }],
      ['switchBg', { gameId }],
      ['playAudio', { index: 2, needPlay: true, gameId }],
      ['playAudio', { index: -1, needPlay: false, gameId }],
      ['playLottie', { index: 1, gameId }],
      ['showGameResult', { gameId }],
    ])

  // The page of the server's own desk, from which a terminal can be cut off behind the console's
  // back.
  const desk = await app.page.context().newPage()
  await desk.goto(`${app.address}/dev`)
  const terminal = desk.getByRole('listitem').filter({ hasText: 'DP1002-01' })
  await expect(terminal).toContainText('showGameResult')
  await terminal.getByRole('button', { name: '断开' }).click()
  await expect(terminal).toContainText('已断开')
  // The console learns of it from the next command, which fails. After that no terminal is left to
  // choose.
  await app.tap('切视频')
  await app.says('投屏设备已断开')
  await app.tap('投屏')
  await app.says('暂无可用设备,无法投屏')
  // The server outlives the test, so the terminal has to be given back for those that follow.
  await terminal.getByRole('button', { name: '恢复' }).click()
  await expect(terminal).toContainText('空闲')
})

test('an ended game, a schedule without teams and a game without a score model go no further', async ({ app }) => {
  await app.start({ as: SITE, at: `${folder}/index` })
  await app.tap(/小学生技巧邀请赛/)
  await app.says('该赛事已结束，无法操作')
  await app.tap(/亲子篮球嘉年华/)
  await app.tap(/客控/)
  await app.says('缺少对应的模板配置')
  await app.tap('请选择赛程')
  await app.tab('决赛')
  await app.tap(/F1/)
  await app.says('无法选择该赛程')
  await app.tab('小组赛')
  await app.top.locator('.up-next').click()
  await app.shows('场次：1')
  await app.tap('开始')
  await app.says('缺少对应的模板配置')
  await app.tap('更多')
  // The guest can give up for its own side only. Giving up for both and resetting are not offered
  // here.
  await expect(app.page.locator('.van-action-sheet button')).toHaveText(['本队弃赛', '关闭'])
})

test('the choice of schedules opens at the next one to be played', async ({ app, page }) => {
  // A low window, so that the list has to scroll to reach the next schedule.
  await page.setViewportSize({ width: 390, height: 420 })
  await app.start({
    as: SITE,
    at: `${folder}/schedule/chooseSchedule`,
    query: { gameId: 'RG101', controlIdentity: '1' },
  })
  const gap = async () => {
    const row = await app.top.locator('.up-next').boundingBox()
    const tabs = await app.top.locator('.sticky-head').boundingBox()
    // The distance between the lower edge of the head and the top of the row: a head at 0 that is
    // 90 high, with the row at 90, gives 0.
    return Math.abs(row!.y - tabs!.y - tabs!.height)
  }
  await expect.poll(gap).toBeLessThan(2)
  await app.tab('半决赛')
  await app.tab('小组赛')
  await expect(app.top.locator('.up-next')).toContainText('10:00')
  // Coming back to the tab doesn't scroll to the row again, so it is far below the head this time.
  expect(await gap()).toBeGreaterThan(200)
})
