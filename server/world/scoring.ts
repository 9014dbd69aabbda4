import { athleteOf, playersIn, type Team, type TeamPlayer } from './teams'
import { isIndividual, isYouth, type GameEvent } from './games'

/** Something that is counted in a match, and the points that each of it is worth. */
interface Measure {
  name: string
  worth: number
}

const shots: Measure[] = [
  { name: '1分球', worth: 1 },
  { name: '2分球', worth: 2 },
  { name: '罚球', worth: 1 },
]

const drills = {
  控球: ['原地运球', '绕桩运球', '变向突破'],
  投篮: ['定点投篮', '行进间上篮', '罚球线投篮'],
  体能: ['折返跑', '立定跳远', '防守滑步'],
}

/** Shots in a game of 3x3, drills in a challenge. */
export function measuresOf(event: GameEvent): Measure[] {
  if (!isIndividual(event)) return shots
  const names = Object.entries(drills).find(([skill]) => event.goodsName.includes(skill))?.[1] ?? drills.控球
  return names.map((name) => ({ name, worth: 1 }))
}

/** What is noted of a side beside its points. */
export const asideOf = (event: GameEvent) =>
  isIndividual(event)
    ? { name: '完成用时', shortName: '用时', unit: '秒' }
    : { name: '全队犯规', shortName: '犯规', unit: '次' }

/** The table keeps figures 1 for the side, 2 for each player, or 3 (youth games) only the result. */
export function scoringTypeOf(event: GameEvent): 1 | 2 | 3 {
  if (isIndividual(event)) return 1
  if (!isYouth(event)) return Number(event.goodsLevel) < 2 ? 1 : 2
  return ([2, 1, 2, 3] as const)[Number(event.goodsId.slice(1)) % 4]!
}

export const toHundredths = (value: number) => Math.round(value * 100) / 100
export const sum = (values: number[]) => toHundredths(values.reduce((all, value) => all + value, 0))

/** A player's part in a match. */
export interface Line {
  player: TeamPlayer
  /** In the order of the event's measures. */
  counts: number[]
  points: number
}

/** A side's part in a match. */
export interface Tally {
  lines: Line[]
  points: number
  aside: number
}

/** Of several lines together, in the order of the measures. */
export const countsOf = (event: GameEvent, lines: Line[]) =>
  measuresOf(event).map((_, at) => sum(lines.map(({ counts }) => counts[at]!)))

/** Numbers from 0 to 1 that look random and are the same for the same text. */
function dice(seed: string) {
  let state = [...seed].reduce((hash, sign) => Math.imul(hash ^ sign.charCodeAt(0), 16_777_619), 1)
  return () => {
    state = (state + 0x9e3779b9) | 0
    const mixed = Math.imul(state ^ (state >>> 16), 0x85ebca6b)
    return (Math.imul(mixed ^ (mixed >>> 13), 0xc2b2ae35) >>> 0) / 2 ** 32
  }
}

/** Good players are good in every event. */
const skillOf = (player: TeamPlayer) => 1 + 2 * dice(athleteOf(player).name)()

const pointsOf = (lines: Line[]) => sum(lines.map(({ points }) => points))

/** Plays a sample match. There are no draws. */
export function play(scheduleNo: string, host: Team, guest: Team): Tally[] {
  const roll = dice(scheduleNo)
  const sides = [host, guest].map((team) =>
    playersIn(team).map((player): Line => ({ player, counts: [0, 0, 0], points: 0 })),
  )
  const lines = sides.flat()
  const measures = measuresOf(host.event)
  const score = (line: Line, at: number, count: number) => {
    line.counts[at] = sum([line.counts[at]!, count])
    line.points = sum([line.points, count * measures[at]!.worth])
  }
  const isLevel = () => lines.length > 0 && new Set(sides.map(pointsOf)).size === 1

  if (isIndividual(host.event)) {
    for (const line of lines) measures.forEach((_, at) => score(line, at, 16 + 3 * skillOf(line.player) + 8 * roll()))
    if (isLevel()) score(lines[0]!, 0, 0.01)
  } else {
    // Only three are on the court, so a long bench brings no more shots.
    const chances = sides.flatMap((side) => side.map(({ player }) => skillOf(player) / side.length))
    const all = chances.reduce((one, other) => one + other, 0)
    const goesOn = () => lines.length > 0 && sides.every((side) => pointsOf(side) < 21)
    for (
      let baskets = (isYouth(host.event) ? 14 : 22) + 12 * roll();
      goesOn() && (baskets > 0 || isLevel());
      baskets--
    ) {
      let left = roll() * all
      const scorer = lines.find((_, at) => (left -= chances[at]!) <= 0) ?? lines[0]!
      score(scorer, [0, 0, 0, 0, 1, 1, 2][Math.floor(7 * roll())]!, 1)
    }
  }

  return sides.map((side) => ({
    lines: side,
    points: pointsOf(side),
    aside: isIndividual(host.event) ? toHundredths(70 + 40 * roll()) : Math.floor(8 * roll()),
  }))
}
