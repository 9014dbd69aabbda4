import type { GroupPlan, Stage } from '@/records/schedules'
import { DAY, MINUTE } from '../../src/common/lib/time'
import { later, momentOf, statusOf, timeText } from './calendar'
import { isYouth, type GameEvent, type Group } from './games'
import { play, sum, toHundredths, type Tally } from './scoring'
import { formedTeams, type Team } from './teams'

export const stages = {
  pools: { stageCode: 1, stageName: '小组赛' },
  quarter: { stageCode: 31, stageName: '1/4决赛' },
  semi: { stageCode: 32, stageName: '半决赛' },
  third: { stageCode: 33, stageName: '季军赛' },
  final: { stageCode: 34, stageName: '决赛' },
} satisfies Record<string, Stage>

export interface Side {
  /** Says who will play here: "A组第1名". */
  arrange: string
  /** Nobody until the matches before have decided it. */
  team: () => Team | undefined
  /** Once the match is played. */
  tally?: Tally
}

export interface Match {
  /** The group's `attrId`, "-" and `serialNum`. */
  scheduleNo: string
  serialNum: number
  stage: Stage
  /** Code of its pool; empty in the knockout. */
  groupCode: string
  matchTime: string
  siteName: string
  host: Side
  guest: Side
}

interface Pool {
  /** A value of the dictionary "scheduleGroup". */
  code: string
  teams: Team[]
}

/** How a group is played: everyone against everyone in pools, then a knockout of each pool's best two. */
interface Tournament {
  teams: Team[]
  pools: Pool[]
  /** In the order of play. */
  matches: Match[]
}

/** A played match as one of its teams saw it. */
interface Outing {
  match: Match
  own: Tally
  opponent: Team
  against: Tally
  won: boolean
}

const outingsOf = (team: Team, matches: Match[]): Outing[] =>
  matches.flatMap((match) => {
    const [own, other] = match.host.team() === team ? [match.host, match.guest] : [match.guest, match.host]
    if (!own.tally || !other.tally || own.team() !== team) return []
    return {
      match,
      own: own.tally,
      opponent: other.team()!,
      against: other.tally,
      won: own.tally.points > other.tally.points,
    }
  })

/** How a team has done in some matches. */
export function formOf(team: Team, matches: Match[]) {
  const outings = outingsOf(team, matches)
  const wins = outings.filter(({ won }) => won).length
  const points = sum(outings.map(({ own }) => own.points))
  const perMatch = (total: number) => (outings.length ? total / outings.length : 0)
  return {
    team,
    outings,
    wins,
    points,
    winRate: Math.round(perMatch(100 * wins)),
    average: toHundredths(perMatch(points)),
  }
}

export type Form = ReturnType<typeof formOf>

export const byForm = (one: Form, other: Form) => other.winRate - one.winRate || other.average - one.average

const matchesOfPool = ({ code }: Pool, matches: Match[]) => matches.filter(({ groupCode }) => groupCode === code)

/** The best first. */
export function poolTable(pool: Pool, matches: Match[]): Form[] {
  const own = matchesOfPool(pool, matches)
  return pool.teams.map((team) => formOf(team, own)).sort(byForm)
}

/** Rounds in which everyone meets everyone once. */
function roundRobin(teams: Team[]): [Team, Team][][] {
  const [first, ...others] = teams.length % 2 ? [...teams, undefined] : teams
  return others.map((_, turn) => {
    const circle = [first, ...others.slice(turn), ...others.slice(0, turn)]
    return circle.slice(0, circle.length / 2).flatMap((host, at): [Team, Team][] => {
      const guest = circle.at(-1 - at)
      return host && guest ? [[host, guest]] : []
    })
  })
}

/** A side that is looked for until it is found. */
function awaited(arrange: string, find: () => Team | undefined): Side {
  let found: Team | undefined
  return { arrange, team: () => (found ??= find()) }
}

function outcomeOf({ serialNum, host, guest }: Match, wins: boolean): Side {
  return awaited(`第${serialNum}场${wins ? '胜者' : '负者'}`, () => {
    if (!host.tally || !guest.tally) return undefined
    return (host.tally.points > guest.tally.points === wins ? host : guest).team()
  })
}

const LENGTH = 20 * MINUTE

/** Spreads the rounds over the event's days, on the two courts of the group. */
function timetable(event: GameEvent, group: Group, rounds: Match[][]) {
  const days = Math.ceil((momentOf(event.useEndTime) - momentOf(event.useStartTime)) / DAY)
  const firstCourt = 2 * event.groups.indexOf(group) + 1
  const slotsTaken = new Map<number, number>()
  rounds.forEach((round, number) => {
    const day = Math.floor((number * days) / rounds.length)
    const first = slotsTaken.get(day) ?? 0
    round.forEach((match, at) => {
      match.matchTime = later(event.useStartTime, day * DAY + (first + (at >> 1)) * LENGTH)
      match.siteName = `${firstCourt + (at % 2)}号场`
    })
    slotsTaken.set(day, first + Math.ceil(round.length / 2))
  })
}

function draw(event: GameEvent, group: Group): Tournament {
  const teams = formedTeams(group)
  if (teams.length < 2) return { teams, pools: [], matches: [] }

  const count = teams.length > 8 ? 4 : teams.length > 3 ? 2 : 1
  const pools = Array.from({ length: count }, (_, at) => ({
    code: String(101 + at),
    teams: teams.filter((_, seed) => seed % count === at),
  }))

  const matches: Match[] = []
  function fixture(stage: Stage, host: Side, guest: Side, groupCode = '') {
    const serialNum = matches.length + 1
    const scheduleNo = `${group.attrId}-${serialNum}`
    matches.push({
      scheduleNo,
      serialNum,
      stage,
      groupCode,
      host,
      guest,
      matchTime: '',
      siteName: '',
    })
    return matches.at(-1)!
  }

  const drawn = (team: Team): Side => ({ arrange: '', team: () => team })
  const pairings = pools.map((pool) => roundRobin(pool.teams))
  const rounds = pairings[0]!.map((_, round) =>
    pools.flatMap(({ code }, at) =>
      (pairings[at]![round] ?? []).map(([host, guest]) => fixture(stages.pools, drawn(host), drawn(guest), code)),
    ),
  )

  const placed = (at: number, place: number) =>
    awaited(`${'ABCD'[at]}组第${place}名`, () => {
      const isOver = matchesOfPool(pools[at]!, matches).every(({ host }) => host.tally)
      return isOver ? poolTable(pools[at]!, matches)[place - 1]?.team : undefined
    })
  // Two teams of one pool can meet again only in the final.
  const crossing = count === 4 ? [0, 2, 1, 3] : pools.map((_, at) => at)
  let sides = crossing.flatMap((at) => [placed(at, 1), placed((at ^ 1) % count, 2)])
  let last: Match[] = []
  while (sides.length > 2) {
    const stage = sides.length > 4 ? stages.quarter : stages.semi
    last = sides.flatMap((host, at, all) => (at % 2 ? [] : fixture(stage, host, all[at + 1]!)))
    rounds.push(last)
    sides = last.map((match) => outcomeOf(match, true))
  }
  const third = last.length ? [fixture(stages.third, outcomeOf(last[0]!, false), outcomeOf(last[1]!, false))] : []
  rounds.push([...third, fixture(stages.final, sides[0]!, sides[1]!)])

  timetable(event, group, rounds)
  return { teams, pools, matches }
}

const tournaments = new Map<Group, Tournament>()

/** The draw is made when sign-up closes, and a match has its score once its time is over. */
export function tournamentOf(event: GameEvent, group: Group): Tournament {
  if (['4', '5'].includes(statusOf(event))) return { teams: [], pools: [], matches: [] }
  const tournament = tournaments.get(group) ?? draw(event, group)
  tournaments.set(group, tournament)

  const begunBy = timeText(Date.now() - LENGTH)
  for (const { scheduleNo, matchTime, host, guest } of tournament.matches) {
    if (!host.tally && matchTime <= begunBy) [host.tally, guest.tally] = play(scheduleNo, host.team()!, guest.team()!)
  }
  return tournament
}

/** A group's stages and pools, as the app gets them. */
export function planRecord(event: GameEvent, group: Group): GroupPlan {
  const { pools, matches } = tournamentOf(event, group)
  return {
    [isYouth(event) ? 'qxGoodsStageInfoList' : 'ththGoodsStageInfoList']: [
      ...new Set(matches.map(({ stage }) => stage)),
    ],
    scheduleGroup: pools.map(({ code }) => code),
    goodsScheHaveTeam: Number(matches.length > 0),
  }
}
