import type { PointsCoverQuery, PointsRecord, RankingRecord } from '@/records/poster'
import { fits } from '../../core/filters'
import { achievementsOf } from '../../world/achievements'
import { ageToday } from '../../world/calendar'
import type { Person } from '../../world/people'
import { playersOf } from '../../world/players'
import { resultOf, rivalsOf } from '../../world/results'
import { signups } from '../../world/signups'

/** A result with its test. Anyone may see it, as in the rankings. */
export function rankingRecord(signNo: string | undefined): RankingRecord | undefined {
  const signup = signups.find((each) => each.signNo === signNo)
  const result = signup && resultOf(signup)
  if (!result) return undefined
  const { person, goods, option } = signup
  return {
    ...result,
    sex: person.sex,
    age: ageToday(person.birthday),
    goodsShortName: goods.goodsShortName,
    identityLevelName: option.attrName,
    ...rivalsOf(signup),
    merchName: goods.merchName,
  }
}

/** An event of a player bound to the account; without its number, the latest of a kind. */
export function eventCardOf(
  holder: Person,
  { userId, signNo, type }: Partial<PointsCoverQuery>,
): PointsRecord | undefined {
  const player = playersOf(holder).find((each) => each.userId === userId)
  const achievement =
    player && achievementsOf(player.userId).find((each) => fits(signNo, each.signNo) && fits(type, each.type))
  if (!achievement) return undefined
  const { cardInfo, ...event } = achievement
  const { name, sex, birthday, idPhotoUrl } = player
  return { ...cardInfo, ...event, userName: name, sex, age: ageToday(birthday), idPhotoUrl }
}
