/*
 * Builds sample races around today's date and, on first use, the teams, matches and results of
 * each. A row becomes a game, sampleDraw gives it teams and a timetable and plays the finished
 * matches in order, and drawOf keeps the result so that later callers share one changeable draw.
 * The results come from fixed arithmetic instead of chance, so the same game gets the same scores
 * after a restart.
 */
import type { RaceGame } from '@/records/timeScoring'
import { pick } from '../../../src/common/lib/pick'
import { DAY, MINUTE } from '../../../src/common/lib/time'
import { nthOf } from '../../core/lists'
import { athleteById } from '../../world/athletes'
import { fromNow, later, momentOf, timeText } from '../../world/calendar'
import { clubs } from '../../world/sample-clubs'
import { orgCode } from '../../world/sample-people'
import { advance, seats, statusOf, type Draw, type KeptRecord, type Match, type Side, type Team } from './matches'
import { groups, modelRoots, scoreModels, stageNames } from './settings'

/** Category and scoring type: players alone, teams by member or as one, and a category that has no score model yet. */
const kinds = { solo: [1, 1], members: [2, 2], relay: [2, 1], family: [3, 1] } as const

/** `day` is the first of three, from today. Of 15 matches `played` are over, and the next one is half done. */
type Row = [
  merchNo: string,
  name: string,
  division: 'u10' | 'u12' | 'u14' | '',
  kind: keyof typeof kinds,
  day: number,
  played: number,
]

/**
 * The place in this table makes the game id, RG101 for the first row, so a row put in between
 * renumbers those after it.
 */
const rows: Row[] = [
  ['M1001', '朝阳区少儿篮球技巧挑战赛', 'u10', 'solo', -1, 5],
  ['M1001', '朝阳区校际技巧接力赛', 'u12', 'members', -1, 2],
  ['M1001', '工体周末技巧王争霸赛', 'u14', 'solo', -1, 12],
  ['M1001', '望京校区全场运球接力赛', '', 'relay', 0, 0],
  ['M1002', '海淀区青少年篮球技巧公开赛', 'u12', 'solo', 0, 3],
  ['M2001', '浦东滨江小篮球技巧赛', 'u10', 'members', 0, 1],
  ['M1001', '朝阳训练中心月度技巧赛', 'u12', 'solo', 3, 0],
  ['M1001', '京津冀青少年篮球技巧挑战赛暨全国总决赛北京赛区选拔赛', 'u14', 'members', 9, 0],
  ['M1001', '亲子篮球嘉年华', '', 'family', 16, 0],
  ['M1001', '新学员技巧体验赛', 'u10', 'solo', 23, 0],
  ['M1001', '朝阳区小学生技巧邀请赛', 'u10', 'solo', -12, 15],
  ['M1001', '训练营结营挑战赛', 'u12', 'members', -26, 15],
  ['M1001', '社区篮球节技巧赛', '', 'solo', -47, 15],
  ['M1001', '站点周年庆接力赛', 'u14', 'relay', -75, 15],
]

export const games = rows.map(([merchNo, name, division, kind, day, played], at) => {
  const [gameCategory, scoringType] = kinds[kind]
  // A day of -1 gives a race from yesterday to tomorrow. The dates are set when the module loads
  // and do not move on while the server keeps running.
  const [firstDay = '', lastDay = ''] = [day, day + 2].map((days) => fromNow(days, '').trim())
  return {
    gameId: `RG${101 + at}`,
    merchNo,
    name,
    division,
    gameCategory,
    scoringType,
    firstDay,
    lastDay,
    played,
  }
})

export type Game = (typeof games)[number]

/**
 * A category without a root or a model gives an empty list, so its sides get no project or time
 * records.
 */
const modelsOf = ({ gameCategory }: Game) => scoreModels.get(modelRoots[gameCategory] ?? '') ?? []

/** What the stopwatch's record looks like for a game. */
export const timeRecords = (game: Game, singleScore: number): KeptRecord[] =>
  modelsOf(game)
    .filter(({ scoreCategory }) => scoreCategory === '3')
    .map(({ modelNo }) => ({ memberId: '', modelNo, singleScore, modelMeasure: 1 }))

function sampleTeams({ gameId, division, gameCategory }: Game): Team[] {
  // A game without a division borrows the u10 clubs. Eight clubs are taken, which fills the groups
  // of four used below.
  return clubs[division || 'u10'].slice(0, 8).map(({ teamName, userIds }, at) => {
    // Players alone are made as teams of one, named after the player. For other categories slice
    // gets undefined as its end and keeps the full list.
    const members = userIds
      .slice(0, gameCategory === 1 ? 1 : undefined)
      .map((memberId) => ({ memberId, memberName: athleteById(memberId)?.name ?? '' }))
    // at >> 2 is the group: places 0 to 3 give 0 and 4 to 7 give 1. sampleMatches relies on this
    // same layout.
    return {
      teamId: `${gameId}T${at + 1}`,
      teamName: gameCategory === 1 ? nthOf(members, 0).memberName : teamName,
      groupCode: nthOf(groups, at >> 2).code,
      members,
    }
  })
}

/** Within a group of four, everyone meets everyone. */
const pairings = [
  [0, 1],
  [2, 3],
  [0, 2],
  [3, 1],
  [3, 0],
  [1, 2],
] as const

function sampleMatches({ gameId, firstDay }: Game, teams: Team[]): Match[] {
  const seat = (seatNo: string, team?: Team): Side => ({ seatNo, team, records: [] })
  // Pairings are the outer loop, so the groups take turns: the first pairing in each group, then
  // the second. Two groups make 12 matches, and the two semi-finals and the final bring them to
  // 15.
  const inGroups = pairings.flatMap(([host, guest]) =>
    groups.map(({ code, label }, nth) => {
      // The seat label counts from 1, the team index from 0 across groups: place 2 in the second
      // group is teams[6].
      const seatAt = (place: number) => seat(`${label}${place + 1}`, teams[4 * nth + place])
      return { groupCode: code, host: seatAt(host), guest: seatAt(guest) }
    }),
  )
  // These seats start without a team. They can be filled only once earlier results are known.
  const knockout = (host: string, guest: string) => ({ groupCode: '', host: seat(host), guest: seat(guest) })
  const stages = [inGroups, [knockout('S1', 'S2'), knockout('S3', 'S4')], [knockout('F1', 'F2')]]
  // Stages are matched to stageNames by position. Each stage is one day later and its matches
  // start ten minutes apart, so the third match of the first stage is at 09:20 and the final at
  // 09:00 on the third day.
  return stageNames.flatMap((_, at) =>
    nthOf(stages, at).map((match, nth) => ({
      ...match,
      scheId: `${gameId}-${at + 1}-${nth + 1}`,
      scheSort: nth + 1,
      stageCode: at + 1,
      matchTime: later(`${firstDay.slice(0, 10)} 09:00:00`, at * DAY + 10 * nth * MINUTE),
    })),
  )
}

/** Gives a side a run with one option of every project; the same `number` gives the same run. */
function run(game: Game, side: Side, startTime: number, number: number) {
  // Scoring type 2 records a choice for each member. Otherwise one blank memberId stands for the
  // side, so the loop below still runs once.
  const memberIds = game.scoringType === 2 ? (side.team?.members.map(({ memberId }) => memberId) ?? []) : ['']
  const chosen = memberIds.flatMap((memberId, at) =>
    modelsOf(game).flatMap(({ children }, nth) => {
      const open = children?.filter(({ modelEnabled }) => modelEnabled === '1') ?? []
      // A project without an enabled option is skipped, as there would be nothing to pick.
      if (!open.length) return []
      // Spreads the choices without chance: number 12, the second project and the first member
      // give (12 * 3 + 0) % 7 = 1.
      const { modelNo, value } = nthOf(open, (number * (nth + 2) + at) % 7)
      return [{ memberId, modelNo, singleScore: Number(value), modelMeasure: 1 }]
    }),
  )
  // Seconds with one decimal, 28.0 to 44.9 for players alone and 76.0 to 92.9 for others. Number
  // 10 gives 530 % 170 = 20, so 30.0 or 78.0.
  const time = ((game.gameCategory === 1 ? 280 : 760) + ((number * 53) % 170)) / 10
  side.startTime = startTime
  side.endTime = startTime + Math.round(time * 1000)
  side.records = [...chosen, ...timeRecords(game, time)]
  // Chosen scores are taken off the time: 30.0 seconds with choices worth 4 gives '26.0'.
  side.totalScore = chosen.reduce((rest, { singleScore }) => rest - singleScore, time).toFixed(1)
}

function sampleDraw(game: Game): Draw {
  const teams = sampleTeams(game)
  const draw = { gameId: game.gameId, merchNo: game.merchNo, teams, matches: sampleMatches(game, teams) }
  // One more match than played is taken, for the one that is half done. With 0 played the && gives
  // 0 and nothing runs, and with 15 the end lies past the list, so no match is left half done.
  for (const [at, match] of draw.matches.slice(0, game.played && game.played + 1).entries()) {
    // Matches planned for later are moved back to ten minutes ago, so that no finished run begins
    // in the future.
    const startedAt = (match.startedAt = Math.min(momentOf(match.matchTime), Date.now() - 600_000))
    const done = at < game.played ? seats : seats.slice(0, 1)
    // Both seats get different numbers, and the name length sets games apart: match index 3,
    // second seat and a name of 12 characters give 2 * 3 + 1 + 12 = 19.
    done.forEach((seat, nth) => run(game, match[seat], startedAt, 2 * at + nth + game.name.length))
    // Has to run after each match and not once at the end, because the knockout sides need their
    // teams before their own runs are made.
    advance(draw)
  }
  return draw
}

/**
 * Keyed by the game object itself, so callers must pass an entry of games. A copy would get a
 * fresh draw without the changes made so far.
 */
const draws = new Map<Game, Draw>()

/** A game's teams and matches, made when they are first asked for. */
export function drawOf(game: Game): Draw {
  const draw = draws.get(game) ?? sampleDraw(game)
  draws.set(game, draw)
  return draw
}

/**
 * Compares dates as text, so a race still counts as running on its last day and has ended from the
 * day after.
 */
export const hasEnded = ({ lastDay }: Game) => lastDay < timeText().slice(0, 10)

export function gameRecord(game: Game): RaceGame {
  // The status is 2 once the race has ended, without making a draw for it. Before that the draw is
  // made if needed, and the status is 1 as soon as one match has a status other than 0, else 0.
  const { division, firstDay, lastDay } = game
  return {
    ...pick(game, 'gameId', 'merchNo', 'name', 'gameCategory', 'scoringType'),
    orgCode,
    attrName: division && `${division.toUpperCase()}组`,
    gameType: 1,
    raceRangeDate: `${firstDay}~${lastDay}`,
    status: hasEnded(game) ? 2 : Number(drawOf(game).matches.some(statusOf)),
  }
}
