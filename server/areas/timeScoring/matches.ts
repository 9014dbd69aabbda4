/*
 * Works out the state of a race's matches and turns it into the records that the app reads. save
 * and advance change a side or a draw in place; the rest only read. Status and rankings are not
 * stored but derived anew from the sides' end times and total scores. So advance has to run after
 * an end time changes, or the next stage keeps its former teams. Teams are compared as objects, so
 * a seat must hold the very object from the draw's list.
 */
import type { RaceSchedule, RaceTeam, SavedRecord, Seat, TeamRank } from '@/records/timeScoring'
import { pick } from '../../../src/common/lib/pick'
import { timeText } from '../../world/calendar'
import { orgCode } from '../../world/sample-people'
import { groups, stageNames } from './settings'

export interface Team {
  teamId: string
  teamName: string
  groupCode: string
  members: { memberId: string; memberName: string }[]
}

/**
 * An empty memberId marks a record of the team as a whole, which teamRecord lists apart from its
 * members' own.
 */
export type KeptRecord = SavedRecord & { memberId: string }

/** One seat of a match. Its start and end are by the clock of the phone that scores it. */
export interface Side {
  seatNo: string
  team?: Team
  startTime?: number
  endTime?: number
  totalScore?: string
  records: KeptRecord[]
}

export interface Match extends Record<Seat, Side> {
  scheId: string
  scheSort: number
  stageCode: number
  groupCode: string
  matchTime: string
  /** By the server's clock: from when the stopwatches count. */
  startedAt?: number
}

export interface Draw {
  gameId: string
  merchNo: string
  teams: Team[]
  matches: Match[]
}

export const seats = ['host', 'guest'] as const

/**
 * A side that gives up has an end but perhaps no start, so either time counts as begun. With only
 * the host ended the match is 1; it is 2 once both have an end.
 */
export function statusOf({ host, guest }: Match): 0 | 1 | 2 {
  if (host.endTime && guest.endTime) return 2
  return [host, guest].some(({ startTime, endTime }) => startTime || endTime) ? 1 : 0
}

/** A record takes the place of the one for the same member and model. */
export function save(side: Side, records: KeptRecord[]) {
  // Later entries win, so a new record replaces the old under the same key but keeps its place in
  // the list. Sending the same records twice adds nothing.
  const byModel = new Map([...side.records, ...records].map((each) => [`${each.memberId} ${each.modelNo}`, each]))
  side.records = [...byModel.values()]
}

function teamRecord(gameId: string, { team, records }: Side): RaceTeam | null {
  if (!team) return null
  const { teamId, teamName, members } = team
  const of = (memberId: string) => records.filter((record) => record.memberId === memberId)
  const teamMemberList = members.map((member) => ({ ...member, teamId, gameId, records: of(member.memberId) }))
  return { teamId, teamName, records: of(''), teamMemberList }
}

export function scheduleRecord({ gameId, merchNo }: Draw, match: Match): RaceSchedule {
  const { startedAt } = match
  const record: RaceSchedule = {
    gameId,
    merchNo,
    orgCode,
    ...pick(match, 'scheId', 'scheSort', 'stageCode', 'groupCode', 'matchTime'),
    status: statusOf(match),
    startTime: startedAt ? timeText(startedAt) : '',
  }
  for (const seat of seats) {
    const side = match[seat]
    record[`${seat}SeatNo`] = side.seatNo
    record[`${seat}TeamId`] = side.team?.teamId ?? ''
    record[`${seat}Team`] = teamRecord(gameId, side)
    record[`${seat}StartTime`] = side.startTime ?? null
    record[`${seat}EndTime`] = side.endTime ?? null
    record[`${seat}TotalScore`] = side.totalScore ?? ''
  }
  return record
}

const playsIn = (team: Team) => (match: Match) => seats.some((seat) => match[seat].team === team)
const inStage = (matches: Match[], stage: number) => matches.filter(({ stageCode }) => stageCode === stage)

/** A team's figures in those of these matches that have ended. The shorter time wins. */
function figuresOf(team: Team, matches: Match[]) {
  // Each result is a pair with the team's own time first: 20.0 against 180.0 becomes [20, 180], a
  // win. Equal times are a win for neither.
  const results = matches
    .filter((match) => statusOf(match) === 2 && playsIn(team)(match))
    .map(({ host, guest }) =>
      (host.team === team ? [host, guest] : [guest, host]).map((side) => Number(side.totalScore)),
    )
  const played = results.length
  const won = results.filter(([own = 0, other = 0]) => own < other).length
  const total = results.reduce((sum, [own = 0]) => sum + own, 0)
  // Two wins in three matches give 67. With none played the rate is 0 and the average null, which
  // avoids a division by zero.
  const rate = played && Math.round((100 * won) / played)
  return { played, won, rate, average: played ? Number((total / played).toFixed(2)) : null }
}

/** The best first: by the share of wins, then by the average time. */
const ranked = (teams: Team[], matches: Match[]) =>
  teams
    .map((team) => ({ team, ...figuresOf(team, matches) }))
    .sort((one, other) => other.rate - one.rate || (one.average ?? 1e9) - (other.average ?? 1e9))
    .map(({ team }) => team)

const groupTables = ({ teams, matches }: Draw) =>
  groups.map(({ code }) =>
    ranked(
      teams.filter(({ groupCode }) => groupCode === code),
      inStage(matches, 1),
    ),
  )

/** Once a stage has ended, its best take the seats of the next, in the matches that haven't begun. */
export function advance(draw: Draw) {
  const [a = [], b = []] = groupTables(draw)
  // If both gave up, each has 180.0: rates and averages tie, and the stable sort leaves the team
  // that comes first in the draw as the winner.
  const winnerOf = (match: Match) =>
    ranked(
      draw.teams.filter((team) => playsIn(team)(match)),
      [match],
    )[0]
  // Two entrants fill one match: a[0] meets b[1], then b[0] meets a[1]. They are functions, so
  // winners are looked up only once the stage before has ended.
  const entrants = { 2: () => [a[0], b[1], b[0], a[1]], 3: () => inStage(draw.matches, 2).map(winnerOf) }
  for (const stage of [2, 3] as const) {
    const isDrawn = inStage(draw.matches, stage - 1).every((match) => statusOf(match) === 2)
    // An empty list clears the seats again, as after a reset in the stage before. Match 0 takes
    // entries 0 and 1, match 1 takes 2 and 3.
    const teams = isDrawn ? entrants[stage]() : []
    for (const [at, match] of inStage(draw.matches, stage).entries()) {
      if (!statusOf(match)) [match.host.team, match.guest.team] = teams.slice(2 * at)
    }
  }
}

function rankRecord({ matches }: Draw, team: Team, stage: number, place: number): TeamRank {
  const there = figuresOf(team, inStage(matches, stage))
  const all = figuresOf(team, matches)
  return {
    rank: all.played ? place : null,
    teamName: team.teamName,
    teamStageName: stageNames[stage - 1],
    teamGroupName: stage === 1 ? groups.find(({ code }) => code === team.groupCode)?.label : '',
    teamStageWinRate: there.rate,
    teamStageSucField: there.won,
    teamStageTotalFieldReal: there.played,
    teamStageAverageScore: there.average,
    teamWinRate: all.rate,
    teamSucField: all.won,
    teamTotalFieldReal: all.played,
    teamAverageScore: all.average,
  }
}

export const groupRanking = (draw: Draw): TeamRank[] =>
  groupTables(draw).flatMap((table) => table.map((team, at) => rankRecord(draw, team, 1, at + 1)))

/** Who has come further stands higher; those of one stage are ranked by it. */
export function wholeRanking(draw: Draw): TeamRank[] {
  // The last match in the list counts as the furthest, so matches must be listed in order of
  // stage. A team that sits in no match drops out of the ranking. Places run on across stages:
  // after two finalists, the best of the other semi-finalists is third.
  const reached = (team: Team) => draw.matches.findLast(playsIn(team))?.stageCode
  return [3, 2, 1]
    .flatMap((stage) => {
      const teams = draw.teams.filter((team) => reached(team) === stage)
      return ranked(teams, inStage(draw.matches, stage)).map((team) => ({ team, stage }))
    })
    .map(({ team, stage }, at) => rankRecord(draw, team, stage, at + 1))
}
