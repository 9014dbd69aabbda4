import type { OutsideEvent, OutsidePlayer } from '@/records/rankings'
import { athleteById } from './athletes'
import { competitions } from './games'
import { findParam } from './params'
import { pointKinds, pointsOf } from './points'
import { performancesOf } from './standings'

/** So many players of other countries stand between two of ours in the world ranking. */
const ABROAD = 36

/** A 3x3 player with ranking points, as the outside player service knows them. Its `PlayerId` is the `userId`. */
export function outsidePlayer(userId: string): OutsidePlayer | undefined {
  const athlete = athleteById(userId)
  const points = pointsOf(userId, pointKinds.competitions)
  if (!athlete || !points) return undefined
  const [family, ...given] = athlete.nameSpell.split(' ')
  return {
    PlayerProfileImage: athlete.idPhotoUrl || null,
    PlayerFirstName: given.join(' '),
    PlayerLastName: family,
    PlayerNationalityIoc: 'CHN',
    PlayerHomeCity: athlete.cityName,
    PlayerGender: athlete.sex === '1' ? 'Male' : 'Female',
    PlayerDateOfBirth: `${athlete.birthday}T00:00:00`,
    PlayerHeight: Number(athlete.height) || null,
    PlayerWeight: Number(athlete.weight) || null,
    PlayerRankingPoints: points.integral,
    PlayerWorldRankCombined: points.userRank * (ABROAD + 1),
    PlayerNationalRankCombined: points.userRank,
  }
}

export const outsideEvents = (userId: string): OutsideEvent[] =>
  performancesOf(userId, competitions).map(({ team: { event, group, teamName }, award }) => ({
    EventName: event.goodsName,
    EventStartDate: event.useStartTime.replace(' ', 'T'),
    CategoryName: group.attrName,
    CategoryLevel: Number(findParam(`goods_level_${event.goodsLevel}`)?.value3),
    FinalStanding: award?.rank ?? null,
    TeamName: teamName,
    RankingPoints: award?.points ?? null,
    RankingPointsExpiryDate: award?.expiringDate.replace(' ', 'T') ?? null,
  }))
