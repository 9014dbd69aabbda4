/*
 * Turns athletes, accounts and their points into the records that the ranking routes send. The
 * shared profile helper picks the public fields, and the exported functions add points from the
 * kinds that concern them. Nothing is stored here, so each call reflects the points and standings
 * of the moment.
 */
import type { AccountPoints } from '@/records/points'
import type { HistoryRow, PlayerProfile, YouthProfile } from '@/records/rankings'
import { pick } from '../../../src/common/lib/pick'
import type { Athlete } from '../../world/athletes'
import { ageToday } from '../../world/calendar'
import { campusOf } from '../../world/campuses'
import { competitions } from '../../world/games'
import type { Person } from '../../world/people'
import { playerById } from '../../world/players'
import { ownPoints, pointKinds, pointsOf, youthKinds } from '../../world/points'
import { sum } from '../../world/scoring'
import { performancesOf } from '../../world/standings'

/** Profiles are open to all, so they give the age and neither birthday nor ID number. */
function profile(athlete: Athlete) {
  const age = athlete.birthday ? ageToday(athlete.birthday) : null
  // Fields are picked by name, so a new field on the athlete stays private until it is listed
  // here.
  return { ...pick(athlete, 'userId', 'name', 'idPhotoUrl', 'countryName', 'sex', 'provinceName', 'cityName'), age }
}

export function playerProfile(athlete: Athlete): PlayerProfile {
  // One kind gives one entry or none, which is why the list below holds at most one.
  const points = pointsOf(athlete.userId, pointKinds.competitions)
  return {
    ...profile(athlete),
    ...pick(athlete, 'height', 'weight', 'schoolName'),
    userRegisterRankDetail: points ? [points] : [],
  }
}

export function accountPoints(person: Person): AccountPoints {
  const { availableIntegral, provinceName } = person
  const userRegisterRankDetail = ownPoints(person)
  // The entries' points go through Number first, so that text would be added up and not joined.
  const integral = sum(userRegisterRankDetail.map((each) => Number(each.integral)))
  return { availableIntegral, integral, provinceName, userRegisterRankDetail }
}

export function youthProfile(athlete: Athlete): YouthProfile {
  // A kind without points yields an empty array, which flatMap drops, so the total adds up just
  // the kinds she has.
  const points = youthKinds.flatMap((kind) => pointsOf(athlete.userId, kind) ?? [])
  return {
    ...profile(athlete),
    merchName: athlete.merchName,
    merchSubName: campusOf(playerById(athlete.userId)?.merchSubNo ?? '')?.merchSubName ?? '',
    userIntegralRankDetail: { integralTotal: sum(points.map(({ integral }) => integral)) },
    userIntegralTypeRankDetail: points,
  }
}

/**
 * Gives a row for each performance, also without an award; rank, points and expiry are then null
 * together.
 */
export const history = ({ userId }: Athlete): HistoryRow[] =>
  performancesOf(userId, competitions).map(({ team: { event, group, teamName }, award }) => {
    return {
      ...pick(event, 'goodsId', 'goodsName', 'goodsLevel', 'useEndTime'),
      teamName,
      attrName: group.attrName,
      rank: award?.rank ?? null,
      rankPoints: award?.points ?? null,
      expiringDate: award?.expiringDate ?? null,
    }
  })
