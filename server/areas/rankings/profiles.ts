import type { AccountPoints } from '@/records/points'
import type { HistoryRow, PlayerProfile, YouthProfile } from '@/records/rankings'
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
function profile({ userId, name, idPhotoUrl, countryName, sex, birthday, provinceName, cityName }: Athlete) {
  const age = birthday ? ageToday(birthday) : null
  return { userId, name, idPhotoUrl, countryName, sex, age, provinceName, cityName }
}

export function playerProfile(athlete: Athlete): PlayerProfile {
  const { userId, height, weight, schoolName } = athlete
  const points = pointsOf(userId, pointKinds.competitions)
  return { ...profile(athlete), height, weight, schoolName, userRegisterRankDetail: points ? [points] : [] }
}

export function accountPoints(person: Person): AccountPoints {
  const { availableIntegral, provinceName } = person
  const userRegisterRankDetail = ownPoints(person)
  const integral = sum(userRegisterRankDetail.map((each) => Number(each.integral)))
  return { availableIntegral, integral, provinceName, userRegisterRankDetail }
}

export function youthProfile(athlete: Athlete): YouthProfile {
  const points = youthKinds.flatMap((kind) => pointsOf(athlete.userId, kind) ?? [])
  return {
    ...profile(athlete),
    merchName: athlete.merchName,
    merchSubName: campusOf(playerById(athlete.userId)?.merchSubNo ?? '')?.merchSubName ?? '',
    userIntegralRankDetail: { integralTotal: sum(points.map(({ integral }) => integral)) },
    userIntegralTypeRankDetail: points,
  }
}

export const history = ({ userId }: Athlete): HistoryRow[] =>
  performancesOf(userId, competitions).map(({ team: { event, group, teamName }, award }) => {
    const { goodsId, goodsName, goodsLevel, useEndTime } = event
    return {
      goodsId,
      goodsName,
      goodsLevel,
      useEndTime,
      teamName,
      attrName: group.attrName,
      rank: award?.rank ?? null,
      rankPoints: award?.points ?? null,
      expiringDate: award?.expiringDate ?? null,
    }
  })
