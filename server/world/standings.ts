import { latestFirst } from '../core/lists'
import { monthsAfter, statusOf } from './calendar'
import { games, isYouth, type GameEvent, type Group } from './games'
import { byForm, formOf, stages, tournamentOf, type Form } from './matches'
import { countsOf, sum, toHundredths } from './scoring'
import { playersIn, type Team } from './teams'

/** The teams of a group, the best first: by how far they came in the knockout, then by their form. */
export function standingsOf(event: GameEvent, group: Group): Form[] {
  const { teams, matches } = tournamentOf(event, group)
  const knockout = matches.filter(({ stage }) => stage !== stages.pools)
  const progress = ({ team, outings }: Form) =>
    knockout.filter(({ stage, host, guest }) => stage !== stages.third && [host.team(), guest.team()].includes(team))
      .length + outings.filter(({ match, won }) => won && knockout.includes(match)).length
  return teams
    .map((team) => formOf(team, matches))
    .sort((one, other) => progress(other) - progress(one) || byForm(one, other))
}

/** What a player has done in an event. Rankings, profiles and histories are all made of these. */
export interface Performance {
  userId: string
  /** With its event and group. */
  team: Team
  /** The team's matches. */
  form: Form
  /** Once the event is over: the team's place, the ranking points of each of its players, and their last moment. */
  award?: { rank: number; points: number; expiringDate: string }
  played: number
  /** The player's own, in the order of the event's measures. */
  counts: number[]
  scored: number
  average: number
  best: number
}

/** By place; those further down get the last. */
const shares = [100, 80, 70, 60, 50, 45, 40, 35, 20]

function awardFor(event: GameEvent, rank: number): Performance['award'] {
  if (statusOf(event) !== '9') return undefined
  const weight = (Number(event.goodsLevel) + 1) * (isYouth(event) ? 1 : 4)
  return {
    rank,
    points: weight * shares[Math.min(rank, shares.length) - 1]!,
    expiringDate: monthsAfter(event.useEndTime, 12),
  }
}

const workOut = (event: GameEvent, group: Group): Performance[] =>
  standingsOf(event, group).flatMap((form, at) => {
    const { team, outings } = form
    const award = awardFor(event, at + 1)
    return playersIn(team).map((player) => {
      const lines = outings.flatMap(({ own }) => own.lines.filter((line) => line.player === player))
      const points = lines.map((line) => line.points)
      const scored = sum(points)
      return {
        userId: player.userId,
        team,
        form,
        award,
        scored,
        played: lines.length,
        counts: countsOf(event, lines),
        average: toHundredths(scored / (lines.length || 1)),
        best: Math.max(0, ...points),
      }
    })
  })

/** Of events that are over, in which nothing changes any more. */
const settled = new Map<Group, Performance[]>()

export function performancesIn(event: GameEvent, group: Group): Performance[] {
  const found = settled.get(group) ?? workOut(event, group)
  if (found[0]?.award) settled.set(group, found)
  return found
}

/** Of everyone in the events that have begun, the latest event first. */
export const performances = (events: readonly GameEvent[] = games): Performance[] =>
  events
    .filter((event) => ['8', '9'].includes(statusOf(event)))
    .sort(latestFirst('useEndTime'))
    .flatMap((event) => event.groups.flatMap((group) => performancesIn(event, group)))

export const performancesOf = (userId: string, events?: readonly GameEvent[]) =>
  performances(events).filter((each) => each.userId === userId)
