/*
 * Checks that the schedule calls agree with each other, instead of comparing them with fixed
 * scores: totals added up from matches must equal the rankings, the scorers and the match page.
 * One test moves the clock to the end of an event to see results appear. All requests go through
 * the test server as the same captain.
 */
import { afterEach, expect, test, vi } from 'vitest'
import type { MatchDetail, MyMatch, ScheduleDay, Scorer, Standing, YouthHistoryRow } from '@/records/schedules'
import { testServer } from '../../testing'
import { momentOf } from '../../world/calendar'
import { gameById } from '../../world/games'

const { post } = await testServer()
const captain = { phone: '13800000008' }

/**
 * A page of 100 is meant to hold a whole list, as totals over a cut one would be wrong. A body can
 * still set its own `pageSize`.
 */
const ask = async <Data>(path: string, body: object) =>
  (await post<Data>(`/koru/mobile/${path}`, { pageSize: 100, ...body }, captain)).data
const matchesOf = async (body: object) =>
  (await ask<ScheduleDay[]>('ththGoodsScheInfo/getSchedules', body)).flatMap(({ schedules }) => schedules ?? [])
/**
 * `Number` turns true into 1 and null into 0, so the same helper adds up points and counts wins.
 */
const total = (figures: unknown[]) => figures.reduce<number>((all, figure) => all + Number(figure), 0)

// The clock is shared by the tests here; left at a later time, it would make matches count as
// played in those that follow.
afterEach(() => void vi.useRealTimers())

// Four pools of three, and two of four.
test.each(['T10411', 'T10412'])('schedule, rankings and match pages of %s agree', async (attrId) => {
  const standings = await ask<Standing[]>('ththGoodsScheInfo/selectTeamRankOfMobile', { attrId })
  const scorers = await ask<Scorer[]>('ththUserScoreResult/selectUserScoreResultOfMobile', { attrId })

  for (const { teamSignNo, teamName, teamTotalScore, teamSucField } of standings) {
    // The pair is turned so that the team's own score comes first: a guest in a match of 21 to 15
    // gets `[15, 21]`.
    const scores = (await matchesOf({ attrId, teamSignNo })).map(({ hostTeamSignNo, hostTeamScore, guestTeamScore }) =>
      (hostTeamSignNo === teamSignNo ? [hostTeamScore, guestTeamScore] : [guestTeamScore, hostTeamScore]).map(Number),
    )
    expect(total(scores.map(([own]) => own))).toBe(teamTotalScore)
    expect(total(scores.map(([own, other]) => own! > other!))).toBe(teamSucField)
    // Scorers carry no team number, so they are matched by name, which needs the names in a group
    // to differ.
    expect(total(scorers.filter((row) => row.teamName === teamName).map((row) => row.totalScore))).toBe(teamTotalScore)
  }

  const deciding = await matchesOf({ attrId, stageCodes: '33,34', sort: 'sortGroupDesc' })
  // Winner and loser of the first match, then of the second, must be places 1 to 4. That works
  // only if the final comes before the match for third place, hence the descending sort.
  const podium = deciding.flatMap(({ hostTeamSignNo, guestTeamSignNo, hostTeamScore, guestTeamScore }) =>
    Number(hostTeamScore) > Number(guestTeamScore)
      ? [hostTeamSignNo, guestTeamSignNo]
      : [guestTeamSignNo, hostTeamSignNo],
  )
  expect(standings.slice(0, 4).map(({ teamSignNo }) => teamSignNo)).toEqual(podium)

  const final = await ask<MatchDetail>('ththGoodsScheInfo/selectScheTeamUserInfo', deciding[0]!)
  const shots = final.hostTeamSignupInfo!.ththTeamUserList!.map((player) => player.ththUserScoreResult!)
  // `twoScore` is a number of shots, not points, so it is listed twice: 3 ones, 4 twos and 2
  // penalties make 3 + 4 + 4 + 2 = 13.
  const points = shots.flatMap((each) => [each.oneScore, each.twoScore, each.twoScore, each.penaltyKickScore])
  expect(total(points)).toBe(deciding[0]!.hostTeamScore)
})

test('matches are played as their times pass, and the winners of the pools move on', async () => {
  const attrId = 'T10051'
  // Pool matches carry a `groupCode`, so the first one without it is a knockout.
  const firstKnockout = async () => (await matchesOf({ attrId })).find(({ groupCode }) => !groupCode)
  expect(await firstKnockout()).toMatchObject({ hostArrange: 'A组第1名', hostTeamSignNo: '', hostTeamScore: null })

  vi.setSystemTime(momentOf(gameById('T1005')!.useEndTime))
  const pool = await ask<Standing[]>('ththGoodsScheInfo/selectTeamScoreGroupRank', { attrId, groupCode: '101' })
  expect(await firstKnockout()).toMatchObject({
    hostTeamSignNo: pool[0]!.teamSignNo,
    hostTeamScore: expect.any(Number),
  })
  // Once the pool is over, each team has met each of the others once: in a pool of three, two
  // entries.
  for (const { scoreList } of pool) expect(scoreList).toHaveLength(pool.length - 1)
})

test('my matches are mine alone, and have a place and points once the event is over', async () => {
  const path = 'ththTeamSignupInfo/queryMyMatchList'
  expect((await post(`/koru/mobile/${path}`, { userId: 'U800011' }, captain)).code).toBe(400)

  const mine = await ask<MyMatch[]>(path, { userId: 'U800008' })
  const [over, inPlay] = ['T10411', 'T10101'].map((attrId) => mine.find((each) => each.attrId === attrId)!)
  const standings = await ask<Standing[]>('ththGoodsScheInfo/selectTeamRankOfMobile', { attrId: over!.attrId })
  // The rank counts from 1 and the index from 0, and the list is one unbroken page, so rank 1 is
  // found at 0.
  expect(standings[Number(over!.rank) - 1]).toMatchObject({ teamName: '星火飞鹰', teamWinRate: over!.teamWinRate })
  expect(over!.rankPoints).toBeGreaterThan(0)
  expect(inPlay).toMatchObject({ rank: null, rankPoints: null })
})

test('a youth history has the games and the tests that were taken, the latest first', async () => {
  const rows = await ask<YouthHistoryRow[]>('qxSignupInfo/queryHistoryGoodsInFoByUser', { userId: 'P800021' })
  expect(new Set(rows.map(({ businessScene }) => businessScene))).toEqual(new Set(['1', '2']))
  // A test's row has the id of its goods, and only a sign-up with a result gets a row.
  expect(rows.map(({ id }) => id)).not.toContain('5002')
  const ends = rows.map(({ useEndTime }) => useEndTime)
  expect(ends).toEqual([...ends].sort().reverse())
})
