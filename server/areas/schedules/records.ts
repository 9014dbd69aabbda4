/*
 * Shapes events, teams, matches and standings into the records that the schedule calls send. A
 * match passes through matchFacts for the fields shared by list and detail; the detail adds both
 * rosters, each with the tally of its side. Youth games and competitions need different field
 * names for the same figures, so most builders branch on isYouth. The functions only read their
 * arguments and keep no state.
 */
import type {
  MatchDetail,
  ModelScores,
  Roster,
  ScheduleDay,
  ScheduledMatch,
  ScoreModel,
  Shots,
  Standing,
} from '@/records/schedules'
import { pick } from '../../../src/common/lib/pick'
import { parseTime } from '../../../src/common/lib/time'
import { memberRecords, teamRecord } from '../../world/game-records'
import { isYouth, type GameEvent, type Group } from '../../world/games'
import type { Form, Match, Side } from '../../world/matches'
import { asideOf, countsOf, measuresOf, scoringTypeOf, type Line, type Tally } from '../../world/scoring'
import type { Team } from '../../world/teams'

/** The measures, numbered from 1, and after them the figure beside the side's name. */
export function scoreModels(event: GameEvent): ScoreModel[] {
  // The numbers are given after the two parts are joined, so with three measures the last figure
  // is `modelNo` 4. rosterRecord puts a team's figures in the same order, and a change here must
  // be made there too.
  const { name, shortName, unit } = asideOf(event)
  return [
    ...measuresOf(event).map(({ name }) => ({ modelName: name, modelShortName: name, modelCategory: '1', unit: '' })),
    { modelName: name, modelShortName: shortName, modelCategory: '2', unit },
  ].map((model, at) => ({ ...model, id: `${event.goodsId}-${at + 1}`, modelNo: at + 1 }))
}

/**
 * A figure is tied to its model by position alone: the first of `figures` gets `modelNo` 1, as in
 * scoreModels.
 */
const modelScores = (totalScore: number, figures: number[]): ModelScores => ({
  totalScore,
  qxScoreResultList: figures.map((singleScore, at) => ({ modelNo: at + 1, singleScore })),
})

export const shotsRecord = (totalScore: number, [oneScore, twoScore, penaltyKickScore]: number[]): Shots => ({
  totalScore,
  oneScore,
  twoScore,
  penaltyKickScore,
})

function entrantRecord(team: Team) {
  return pick(
    teamRecord(team),
    'teamSignNo',
    'teamName',
    'teamLogo',
    'idPhotoUrl',
    'goodsId',
    'attrId',
    'goodsCategory',
  )
}

/** A team with its players; with a `tally`, those of that match and what the table has kept of them. */
export function rosterRecord(team: Team, tally?: Tally): Roster {
  // Without a tally this is the plain entry list, with no scores.
  const { event } = team
  const scoringType = scoringTypeOf(event)
  const scoresOf = ({ points, counts }: Line) =>
    isYouth(event) ? modelScores(points, counts) : { ththUserScoreResult: shotsRecord(points, counts) }
  // Members are asked for in the order of the tally's lines, because the scores are then joined by
  // index. Sorting or filtering either list in between would give players the scores of others.
  const players = memberRecords(
    team,
    tally?.lines.map(({ player }) => player),
  ).map((member, at) => {
    // Only scoring type 2 has figures for single players; otherwise `line` is undefined and the
    // spread adds nothing.
    const line = scoringType === 2 ? tally?.lines[at] : undefined
    return { ...member, ...(line && scoresOf(line)) }
  })
  if (!isYouth(event)) return { ...entrantRecord(team), ththTeamUserList: players }
  // The team's own figures end with `tally.aside`, which takes the last number of scoreModels.
  // Type 3 events have no team figures.
  return {
    ...entrantRecord(team),
    ...(tally && scoringType !== 3 && modelScores(tally.points, [...countsOf(event, tally.lines), tally.aside])),
    qxTeamUserList: players,
  }
}

function matchFacts(event: GameEvent, match: Match) {
  const { stage, host, guest } = match
  // `??` keeps a real 0 and gives null only while a side has no tally, so an unplayed match
  // differs from one lost to nil.
  const hosts = host.tally?.points ?? null
  const guests = guest.tally?.points ?? null
  return {
    ...pick(match, 'scheduleNo', 'serialNum', 'matchTime', 'groupCode', 'siteName'),
    ...stage,
    hostArrange: host.arrange,
    guestArrange: guest.arrange,
    ...(isYouth(event)
      ? { hostTeamFinalResult: hosts, guestTeamFinalResult: guests }
      : { hostTeamScore: hosts, guestTeamScore: guests }),
  }
}

function scheduledMatch(event: GameEvent, match: Match): ScheduledMatch {
  // A side's team may not be known yet, as in a knockout before its pools are over. The names are
  // then empty and `hostArrange` or `guestArrange` tells where the team will come from.
  const host = match.host.team()
  const guest = match.guest.team()
  return {
    ...matchFacts(event, match),
    id: match.scheduleNo,
    hostTeamSignNo: host?.teamSignNo ?? '',
    hostTeamName: host?.teamName ?? '',
    hostTeamLogo: host?.teamLogo ?? '',
    guestTeamSignNo: guest?.teamSignNo ?? '',
    guestTeamName: guest?.teamName ?? '',
    guestTeamLogo: guest?.teamLogo ?? '',
    ...(isYouth(event) && { isJump: host || guest ? '1' : '0' }),
  }
}

/**
 * The set keeps dates in the order they first appear, so days follow the order of `matches`: a
 * reversed list gives the latest day first. The first ten characters of `matchTime` are its date.
 */
export const scheduleDays = (event: GameEvent, matches: Match[]): ScheduleDay[] =>
  [...new Set(matches.map(({ matchTime }) => matchTime.slice(0, 10)))].map((date) => ({
    date,
    week: parseTime(date, '星期{a}'),
    schedules: matches
      .filter(({ matchTime }) => matchTime.startsWith(date))
      .map((match) => scheduledMatch(event, match)),
  }))

export function matchDetail(event: GameEvent, group: Group, match: Match): MatchDetail {
  const rosterOf = (side: Side) => {
    const team = side.team()
    return team ? rosterRecord(team, side.tally) : null
  }
  return {
    ...matchFacts(event, match),
    goodsId: event.goodsId,
    goodsName: event.goodsName,
    attrName: group.attrName,
    [isYouth(event) ? 'qxGoodsStageInfo' : 'ththGoodsStageInfo']: match.stage,
    hostTeamSignupInfo: rosterOf(match.host),
    guestTeamSignupInfo: rosterOf(match.guest),
    hostScoringType: scoringTypeOf(event),
    guestScoringType: scoringTypeOf(event),
  }
}

/**
 * An outing that wasn't won counts as lost, so 5 outings with 3 wins give 2 losses.
 */
export const standingRecord = ({ team, outings, wins, winRate, points, average }: Form): Standing => ({
  ...entrantRecord(team),
  teamWinRate: winRate,
  teamSucField: wins,
  teamLoseField: outings.length - wins,
  teamAverageScore: average,
  teamTotalScore: points,
})
