/*
 * Turns the points table and the recorded performances into ranking rows. Player and total
 * rankings filter the points table by the query's fields and number what is left. School and city
 * rankings first add up points under a key of the athlete, and the result ranking first reduces
 * many outings to one figure per player. A rank is a row's position in the finished list plus one,
 * so filtering and sorting have to come before the numbering, and equal figures still get
 * different ranks.
 */
import type {
  CityRank,
  PlayerRank,
  RankedPlayer,
  RankingQuery,
  ResultRank,
  SchoolRank,
  TotalRank,
} from '@/records/rankings'
import { pick } from '../../../src/common/lib/pick'
import { fits } from '../../core/filters'
import { athleteById, type Athlete } from '../../world/athletes'
import { isIndividual, youthGames } from '../../world/games'
import { pointKinds, pointsTable, youthKinds } from '../../world/points'
import { performances } from '../../world/standings'

type Wishes = Partial<RankingQuery>

/**
 * All five fields have to fit. A wish that was left out reaches fits as an empty string, not as
 * the text "undefined".
 */
const isAmong = (athlete: Athlete, wishes: Wishes) =>
  (['provinceCode', 'cityCode', 'schoolNo', 'merchNo', 'sex'] as const).every((field) =>
    fits(String(wishes[field] ?? ''), athlete[field]),
  )

/** What anyone may know of a player. */
function playerRecord(athlete: Athlete): RankedPlayer {
  return {
    ...pick(athlete, 'userId', 'registerUserId', 'idPhotoUrl', 'sex', 'provinceName', 'cityName', 'merchName'),
    userName: athlete.name,
  }
}

/** Places count among those whom the query asks for. */
export const playerRanks = (kinds: number[], wishes: Wishes = {}): PlayerRank[] =>
  pointsTable(...kinds)
    .filter(({ athlete }) => isAmong(athlete, wishes))
    .map(({ athlete, points }, at) => ({ ...playerRecord(athlete), userRank: at + 1, integral: points }))

/**
 * The same rows as playerRanks over the youth kinds, with the place moved from userRank to
 * playerRank.
 */
export const totalRanks = (wishes: Wishes): TotalRank[] =>
  playerRanks(youthKinds, wishes).map(({ userRank, ...player }) => ({ ...player, playerRank: userRank }))

/** The 3x3 points of the players who share a school or a city, each sum with one of its players; the best first. */
function pointsBy(field: 'schoolNo' | 'cityCode') {
  const sums = new Map<string, { athlete: Athlete; points: number }>()
  for (const { athlete, points } of pointsTable(pointKinds.competitions)) {
    const key = athlete[field]
    // Athletes without a school or city are left out. Each set replaces the athlete, so the last
    // one read stands for the sum: 30 points and then 20 under one key give 50 with the second
    // athlete.
    if (key) sums.set(key, { athlete, points: points + (sums.get(key)?.points ?? 0) })
  }
  return [...sums.values()].sort((one, other) => other.points - one.points)
}

export const schoolRanks = (): SchoolRank[] =>
  pointsBy('schoolNo').map(({ athlete: { schoolNo, schoolName }, points }, at) => ({
    schoolNo,
    schoolName,
    schoolRank: at + 1,
    schoolIntegral: points,
  }))

export const cityRanks = (): CityRank[] =>
  pointsBy('cityCode').map(({ athlete: { cityCode, provinceName, cityName }, points }, at) => ({
    cityCode,
    provinceName,
    cityName,
    cityRank: at + 1,
    cityIntegral: points,
  }))

/** Each player's best result in one stage of the challenges. */
export function resultRanks(wishes: Wishes): ResultRank[] {
  const best = new Map<string, number>()
  for (const { userId, form } of performances(youthGames.filter(isIndividual))) {
    for (const { match, own } of form.outings) {
      // An entry arises only from an outing in a fitting stage, so a player without one has no
      // row. The comparison starts at 0, so outings of 4, 9 and 7 points leave 9.
      if (fits(wishes.attrStage, String(match.stage.stageCode)))
        best.set(userId, Math.max(own.points, best.get(userId) ?? 0))
    }
  }
  return [...best]
    .map(([userId, optimalResult]) => ({ athlete: athleteById(userId)!, optimalResult }))
    .filter(({ athlete }) => isAmong(athlete, wishes))
    .sort((one, other) => other.optimalResult - one.optimalResult)
    .map(({ athlete, optimalResult }, at) => ({ ...playerRecord(athlete), signRank: at + 1, optimalResult }))
}
