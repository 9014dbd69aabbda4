/*
 * Builds a player's history from what the world modules work out: competition matches for one
 * list, youth games and promotion tests for the other. Competitions and youth games both start
 * from performancesOf and share the event part of a row, while tests start from the player's
 * sign-ups. Nothing is stored here, so a rank or points stay null until there is an award to read
 * them from.
 */
import type { MyMatch, YouthHistoryRow } from '@/records/schedules'
import { pick } from '../../../src/common/lib/pick'
import { athleteById } from '../../world/athletes'
import { competitions, isIndividual, youthGames } from '../../world/games'
import { testAward } from '../../world/points'
import { resultOf } from '../../world/results'
import { scoringTypeOf } from '../../world/scoring'
import { signups } from '../../world/signups'
import { performancesOf, type Performance } from '../../world/standings'

function playedEvent({ team: { event, group, teamName }, award }: Performance) {
  const { attrId, attrName } = group
  return {
    ...pick(event, 'goodsId', 'goodsName', 'goodsLevel', 'useEndTime'),
    attrId,
    attrName,
    teamName,
    rank: award?.rank ?? null,
  }
}

/**
 * Figures such as shots exist only for scoring type 2. Other events give null there, which keeps
 * "not counted" apart from a counted 0.
 */
export const myMatches = (userId: string): MyMatch[] =>
  performancesOf(userId, competitions).map((performance) => {
    const { team, form, award, played, counts, average } = performance
    const scoringType = scoringTypeOf(team.event)
    const counted = (figure?: number) => (scoringType === 2 ? figure : null)
    return {
      ...playedEvent(performance),
      useStartTime: team.event.useStartTime,
      teamLogo: team.teamLogo,
      teamTotalField: form.outings.length,
      teamSucField: form.wins,
      teamWinRate: form.winRate,
      rankPoints: award?.points ?? null,
      userIdPhotoUrl: athleteById(userId)?.idPhotoUrl ?? '',
      scoringType,
      userTotalCount: played,
      userOneScore: counted(counts[0]),
      userTwoScore: counted(counts[1]),
      userPenaltyKickScore: counted(counts[2]),
      userAverageScore: counted(average),
    }
  })

/**
 * An individual event shows the player's best result, a team event the team's average. Without an
 * outing `maxResult` is null, so that an unplayed game doesn't look like a score of 0.
 */
const youthGameRows = (userId: string): YouthHistoryRow[] =>
  performancesOf(userId, youthGames).map((performance) => {
    const { team, form, award, best } = performance
    return {
      ...playedEvent(performance),
      businessScene: '1',
      id: team.teamSignNo,
      goodsType: team.event.goodsType,
      goodsCategory: team.event.goodsCategory,
      maxResult: form.outings.length ? (isIndividual(team.event) ? best : form.average) : null,
      integral: award?.points ?? null,
      expiringDate: award?.expiringDate ?? null,
    }
  })

/**
 * A sign-up without a result returns an empty array, which `flatMap` drops, so a test not taken
 * leaves no row. The fields that only games have are set to null, and `businessScene` '2' marks
 * the row as a test where games have '1'.
 */
const testRows = (userId: string): YouthHistoryRow[] =>
  signups
    .filter(({ person }) => person.userId === userId)
    .flatMap((signup) => {
      const { attrId, attrName, identityLevel } = signup.option
      const result = resultOf(signup)
      if (!result) return []
      const award = testAward(signup, result.score)
      return {
        ...pick(signup.goods, 'id', 'goodsId', 'goodsName', 'useEndTime'),
        attrId,
        attrName,
        goodsType: null,
        goodsCategory: null,
        teamName: null,
        businessScene: '2',
        goodsLevel: identityLevel,
        maxResult: result.score,
        rank: result.siteRank,
        integral: award?.points ?? null,
        expiringDate: award?.expiringDate ?? null,
      }
    })

/** Youth games and promotion tests, the latest first. */
export const youthHistory = (userId: string): YouthHistoryRow[] =>
  [...youthGameRows(userId), ...testRows(userId)].sort((one, other) => other.useEndTime!.localeCompare(one.useEndTime!))
