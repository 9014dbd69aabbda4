import type { PointsRank } from '@/records/mine'
import { regionFields } from '../../src/common/regions/fields'
import { athleteById, type Athlete } from './athletes'
import { monthsAfter, statusOf, timeText } from './calendar'
import { games } from './games'
import type { Person } from './people'
import { playerById } from './players'
import { scored as scoredTests } from './results'
import { signups, type Signup } from './signups'
import { performances } from './standings'

/** The values of `integralType`. */
export const pointKinds = { competitions: 1, coaching: 2, junior: 3, tests: 4, challenges: 5 } as const

export const youthKinds = [pointKinds.junior, pointKinds.tests, pointKinds.challenges]

/** Ranking points from one event. They count until their last moment. */
interface Earning {
  athlete: Athlete
  points: number
  expiringDate: string
  /** What the player scored there; it decides between equal points. */
  scored: number
  event: { goodsId: string; goodsName: string; useEndTime: string }
}

/** Someone known only from a sign-up belongs where the test took place, unless they are registered at a site. */
function testee({ person, goods, account }: Signup): Athlete {
  const { merchNo, merchName } = playerById(person.userId) ?? goods
  return {
    ...person,
    ...regionFields(goods),
    merchNo,
    merchName,
    registerUserId: account?.registerUserId ?? '',
    height: '',
    weight: '',
    schoolName: '',
    schoolNo: '',
  }
}

/** Anyone who has been in a team or has signed up for a test. */
export function rankedPlayer(userId?: string): Athlete | undefined {
  const signup = signups.find(({ person, goods }) => person.userId === userId && goods.category === '0')
  return athleteById(userId) ?? (signup && testee(signup))
}

/** Given once the test is over. The points grow with the score and the level, and count for a year. */
export function testAward({ goods, option }: Signup, score: number) {
  if (statusOf(goods) !== '9') return undefined
  return {
    points: Math.round(score * (1 + Number(option.identityLevel) / 4)),
    expiringDate: monthsAfter(goods.useEndTime, 12),
  }
}

const testEarnings = (): Earning[] =>
  scoredTests().flatMap(({ signup, score }) => {
    const award = testAward(signup, score)
    if (!award) return []
    const athlete = athleteById(signup.person.userId) ?? testee(signup)
    return { ...award, athlete, scored: score, event: signup.goods }
  })

const kindOfGame = { 0: pointKinds.competitions, 1: pointKinds.challenges, 3: pointKinds.junior }

const gameEarnings = (kind: number): Earning[] =>
  performances(games.filter((event) => kindOfGame[event.goodsType] === kind && statusOf(event) === '9')).flatMap(
    ({ userId, award, scored, team: { event } }) =>
      award ? { ...award, athlete: athleteById(userId)!, scored, event } : [],
  )

/** Of everyone, also those that no longer count. */
export const earningsOf = (kind: number) => (kind === pointKinds.tests ? testEarnings() : gameEarnings(kind))

interface PointsTotal {
  athlete: Athlete
  points: number
}

/** Everyone who has points of these kinds, the best first. */
export function pointsTable(...kinds: number[]): PointsTotal[] {
  const now = timeText()
  const earnings = kinds.flatMap(earningsOf)
  const totals = new Map<string, PointsTotal & { scored: number }>()
  for (const { athlete, points, scored } of earnings.filter(({ expiringDate }) => expiringDate > now)) {
    const before = totals.get(athlete.userId) ?? { points: 0, scored: 0 }
    totals.set(athlete.userId, { athlete, points: before.points + points, scored: before.scored + scored })
  }
  return [...totals.values()].sort((one, other) => other.points - one.points || other.scored - one.scored)
}

/** A player's points of one kind with the places that they give, if there are any. */
export function pointsOf(userId: string, kind: number) {
  const table = pointsTable(kind)
  const own = table.find(({ athlete }) => athlete.userId === userId)
  if (!own) return undefined
  const province = table.filter(({ athlete }) => athlete.provinceCode === own.athlete.provinceCode)
  return {
    integralType: kind,
    integral: own.points,
    userRank: table.indexOf(own) + 1,
    userProvinceRank: province.indexOf(own) + 1,
  }
}

/** By account. Coaches earn theirs outside the games. */
const coachPoints: Partial<Record<string, PointsRank>> = {
  800003: { integralType: '2', integral: 8650, userRank: 128, userProvinceRank: 9, provinceName: '北京市' },
  800011: { integralType: '2', integral: 0, provinceName: '新疆维吾尔自治区' },
}

/** The account holder's ranking points, as a 3x3 player and as a coach. */
export function ownPoints({ userId, registerUserId, provinceName }: Person): PointsRank[] {
  const played = athleteById(userId) && pointsOf(userId, pointKinds.competitions)
  const asPlayer: PointsRank | undefined = played && { ...played, integralType: '1', provinceName }
  return [asPlayer, coachPoints[registerUserId]].flatMap((points) => points ?? [])
}
