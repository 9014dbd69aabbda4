import type { CardKind, EventCard } from '@/records/mine'
import { pick } from '../../src/common/lib/pick'
import { isIndividual, youthGames } from './games'
import { testAward } from './points'
import { resultOf, sheetOf } from './results'
import { signups } from './signups'
import { performancesOf } from './standings'

/** What a youth player has achieved in one event. */
interface Achievement {
  type: CardKind
  /** Of the sign-up for a test, or of the team in a game. */
  signNo: string
  /** The site that ran it. */
  merchName: string
  cardInfo: EventCard
}

export interface Appearance extends Achievement {
  place: { provinceName: string; cityName: string }
}

const inTests = (userId: string): Appearance[] =>
  signups
    .filter(({ person }) => person.userId === userId)
    .flatMap((signup) => {
      const { signNo, goods, option } = signup
      const result = resultOf(signup)
      if (!result) return []
      const { goodsShortName: goodsName, merchName, provinceName, cityName } = goods
      // A test that is still under way has its score already.
      const [useEndTime = ''] = [goods.useEndTime, sheetOf(signup)!.updatedTime].sort()
      const { score, siteRank: rank } = result
      const integral = testAward(signup, score)?.points
      const cardInfo = { goodsName, useEndTime, attrName: option.attrName, score, rank, integral }
      return { type: '1', signNo, merchName, place: { provinceName, cityName }, cardInfo }
    })

const inGames = (userId: string): Appearance[] =>
  performancesOf(userId, youthGames).flatMap(({ team: { event, group, teamSignNo }, award, best, average }) => {
    if (!award) return []
    const { goodsShortName: goodsName, useEndTime, merchName, provinceName, cityName } = event
    const score = isIndividual(event) ? best : average
    const cardInfo = {
      goodsName,
      useEndTime,
      attrName: group.attrName,
      score,
      rank: award.rank,
      integral: award.points,
    }
    return {
      type: event.goodsType === '1' ? '2' : '3',
      signNo: teamSignNo,
      merchName,
      place: { provinceName, cityName },
      cardInfo,
    }
  })

/** Tests with a score and games that are over, the latest first. */
export const appearancesOf = (userId: string): Appearance[] =>
  [...inTests(userId), ...inGames(userId)].sort((one, other) =>
    other.cardInfo.useEndTime.localeCompare(one.cardInfo.useEndTime),
  )

/** The same as a player's cards show them. */
export const achievementsOf = (userId: string): Achievement[] =>
  appearancesOf(userId).map((appearance) => pick(appearance, 'type', 'signNo', 'merchName', 'cardInfo'))
