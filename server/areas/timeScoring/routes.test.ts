/*
 * Runs the timeScoring calls against one test server and checks who may make them, what a side can
 * change, how results fill the final and where terminal commands go. The server is shared by the
 * tests and not reset between them, so each changes schedules that the others leave alone. Calls
 * go out as the site user unless another is passed.
 */
import { expect, test } from 'vitest'
import type { RaceGame, RaceSchedule, StartReply, TeamRank } from '@/records/timeScoring'
import { testServer } from '../../testing'
import { terminalByNo } from '../../world/terminals'

const { get, post } = await testServer()
const site = { phone: '13800000004' }
const director = { phone: '13800000005' }
const member = { phone: '13800000002' }

const path = '/race/mobile/raceScheduleResult'
const call = <Data>(name: string, body: object, as = site) => post<Data>(`${path}/${name}`, body, as)
/**
 * The first five characters of a schedule's id are its game's: RG107-1-1 gives RG107.
 */
const detail = async (scheId: string) =>
  (await get<RaceSchedule>(`${path}/detail/${scheId.slice(0, 5)}/${scheId}`, {}, site)).data

test('a site has its own games, the organisation all, a member none', async () => {
  const sitesOf = async (as: typeof site) => {
    const { data, msg } = await post<RaceGame[] | null>('/race/mobile/raceGameInfo/list', { pageSize: 99 }, as)
    return data ? [...new Set(data.map(({ merchNo }) => merchNo))] : msg
  }
  expect(await sitesOf(site)).toEqual(['M1001'])
  expect(await sitesOf(director)).toEqual(['M1001', 'M1002', 'M2001'])
  expect(await sitesOf(member)).toBe('您暂无权限')
  expect((await call('start', { scheId: 'RG105-1-9', hostSeatNo: 'A4' })).msg).toBe('您暂无权限')
  expect((await call('start', { scheId: 'RG107-1-1', hostSeatNo: 'A1' }, member)).msg).toBe('您暂无权限')
  expect((await post('/race/mobile/raceGameInfo/chooseGame', { terminalNo: 'DP1002-01' }, site)).msg).toBe('您暂无权限')
})

test('a side writes its own fields only, and starts and finishes once', async () => {
  const scheId = 'RG107-1-1'
  const host = { scheId, hostSeatNo: 'A1' }
  const guest = { scheId, guestSeatNo: 'A2' }
  expect((await call('finish', { ...host, hostTotalScore: '9.0' })).msg).toBe('该赛程尚未开始')
  // The guest's time sent by the host is ignored: the guest starts later with 7, and that is what
  // the schedule shows in the end.
  const first = await call<StartReply>('start', { ...host, hostStartTime: 5, guestStartTime: 6 })
  expect((await call('start', host)).code).toBe(400)
  // The host is still running, so the guest joins its stopwatch and gets the same start back.
  expect((await call<StartReply>('start', { ...guest, guestStartTime: 7 })).data.startTime).toBe(first.data.startTime)

  const records = [{ seatNo: 'A1', modelNo: 'A1', singleScore: 2, modelMeasure: 1 }]
  await call('finish', { ...host, records, hostTotalScore: '20.5', hostEndTime: 8, guestTotalScore: '1.0' })
  expect((await call('finish', { ...host, hostTotalScore: '3.0' })).msg).toBe('本队的比赛已结束')
  // Naming both seats fails as a whole, since the host has already finished; the guest stays
  // without a result.
  expect((await call('giveUp', { ...host, ...guest })).code).toBe(400)
  expect((await call('reset', guest)).code).toBe(400)
  expect(await detail(scheId)).toMatchObject({
    status: 1,
    hostStartTime: 5,
    hostEndTime: 8,
    hostTotalScore: '20.5',
    guestStartTime: 7,
    guestTotalScore: '',
    hostTeam: { records: [{ modelNo: 'A1' }] },
    guestTeam: { records: [] },
  })
})

test('results seat the final and make the ranking', async () => {
  const win = async (scheId: string, hostSeatNo: string, guestSeatNo: string) => {
    // Resetting first lets the host give up whatever the match held before. Giving up counts as
    // 180.0, so the guest wins with 20.0.
    await call('reset', { scheId, hostSeatNo })
    await call('giveUp', { scheId, hostSeatNo })
    await call('start', { scheId, guestSeatNo })
    await call('finish', { scheId, guestSeatNo, guestTotalScore: '20.0' })
    return (await detail(scheId)).guestTeam?.teamName
  }
  const first = await win('RG103-2-1', 'S1', 'S2')
  // One semi-final alone seats nobody: both must have ended.
  expect((await detail('RG103-3-1')).hostTeam).toBeNull()
  const second = await win('RG103-2-2', 'S3', 'S4')
  expect(await win('RG103-3-1', 'F1', 'F2')).toBe(second)

  const { data } = await post<TeamRank[]>(
    '/race/mobile/raceTeam/rankingList',
    { gameId: 'RG103', orderByType: 2 },
    site,
  )
  // The loser gave up the final, hence its average of 180 there; the total of 5 counts the
  // winner's matches of all stages.
  expect(data.slice(0, 2)).toMatchObject([
    { rank: 1, teamName: second, teamStageName: '决赛', teamStageWinRate: 100, teamTotalFieldReal: 5 },
    { rank: 2, teamName: first, teamStageAverageScore: 180 },
  ])
})

test('a terminal hears its host and the guest of that schedule, until another host binds it', async () => {
  const terminalNo = 'DP1001-01'
  const send = (address: object, sendTime: number) =>
    call('transmit', { ...address, map: { commndType: 'switchBg', sendTime } })
  await call('chooseSchedule', { scheId: 'RG107-1-2', controlIdentity: '1' })
  await post('/race/mobile/raceGameInfo/chooseGame', { terminalNo }, site)
  await send({ terminalNo }, 2)
  await send({ scheId: 'RG107-1-2' }, 1)
  // No host has chosen this schedule, so the command reaches no terminal.
  await send({ scheId: 'RG107-1-3' }, 3)
  await post('/race/mobile/raceGameInfo/chooseGame', { terminalNo }, director)
  expect((await send({ terminalNo }, 4)).code).toBe(720)
  // Command 2 was sent before 1, yet 1 stands first; 3 and 4 never arrived.
  expect(terminalByNo(terminalNo)?.commands.map(({ sendTime }) => sendTime)).toEqual([1, 2])
})
