/*
 * Produces the point histories of accounts and players. Gains come from event earnings, while an
 * account's shopping and coaching are made up from repeating routines; `leadingTo` then adds a
 * flow where the sum differs from the balance given elsewhere. The exported functions choose the
 * source by owner and kind of points. Nothing is kept here: the flows are built anew on each call,
 * relative to the current time.
 */
import type { PointFlow } from '@/records/points'
import { DAY } from '../../../src/common/lib/time'
import { nthOf } from '../../core/lists'
import { fromNow, later, monthsAfter, timeText } from '../../world/calendar'
import type { Person } from '../../world/people'
import type { Player } from '../../world/players'
import { earningsOf, ownPoints, pointKinds, youthKinds } from '../../world/points'
import { sum } from '../../world/scoring'

export interface Flow extends PointFlow {
  createdTime: string
  tradeType: '0' | '1'
  integral: number
}

/**
 * The trade type follows from the sign, so spending is passed as a negative amount: -200 gets '0',
 * 159 gets '1'.
 */
const flow = (integralSource: string, integral: number, createdTime: string): Flow => ({
  integralSource,
  integral,
  createdTime,
  tradeType: integral < 0 ? '0' : '1',
})

const scenes: Partial<Record<number, string>> = {
  [pointKinds.junior]: '1',
  [pointKinds.challenges]: '1',
  [pointKinds.tests]: '2',
}

/**
 * Earnings of 0 make no flow. A gain is dated at the end of its event, not at the signup.
 */
const gainsOf = (userId: string, kind: number) =>
  earningsOf(kind)
    .filter(({ athlete, points }) => athlete.userId === userId && points)
    .map(({ event, points, expiringDate }) => ({
      ...flow(event.goodsName, points, event.useEndTime),
      expiringDate,
      businessScene: scenes[kind],
      goodsId: event.goodsId,
    }))

/** Points that no longer count are taken off again. */
const earned = (userId: string, kind: number): Flow[] =>
  gainsOf(userId, kind).flatMap((gain) =>
    gain.expiringDate > timeText() ? gain : [gain, flow('积分到期', -gain.integral, gain.expiringDate)],
  )

type Routine = readonly (readonly [source: string, points: number])[]

/**
 * The running sums of one round are 159, 209, 289, 89, 119 and 19. Repeated in this order, the
 * routine never takes the total below zero; a reordering could.
 */
const shopping: Routine = [
  ['购买商品', 159],
  ['参加活动', 50],
  ['完成线上课程', 80],
  ['抵扣报名费', -200],
  ['参加活动', 30],
  ['兑换商品', -100],
]

const coaching: Routine = [
  ['执教训练课', 240],
  ['所带球员通过晋级测试', 360],
  ['执教训练课', 240],
  ['所带球员的比赛成绩', 420],
]

/** The sample past: one entry every twelfth day. */
const past = (routine: Routine): Flow[] =>
  Array.from({ length: 26 }, (_, at) => flow(...nthOf(routine, at), fromNow(12 * at - 305, `${10 + (at % 9)}:25:00`)))

/** The samples name balances only. What the known flows leave open was carried over before them, or spent after. */
function leadingTo(balance: number, known: Flow[]): Flow[] {
  // Known flows of 285 and a balance of 500 leave 215 open, which goes in front; a balance of 100
  // leaves -185, which goes to the end.
  const open = balance - sum(known.map(({ integral }) => integral))
  const times = known.map(({ createdTime }) => createdTime).sort()
  if (open > 0) return [flow('历史积分转入', open, later(times[0] ?? timeText(), -30 * DAY)), ...known]
  // The spending shares the time of the latest flow and must stay behind it in the list, so that a
  // stable sort replays it last. With a balance of zero or more, a negative rest means that there
  // are known flows, hence a last time.
  return open ? [...known, flow('兑换商品', open, times.at(-1)!)] : known
}

export const accountExchanges = ({ availableIntegral }: Person) =>
  availableIntegral ? leadingTo(availableIntegral, past(shopping)) : []

/** A player gets as many exchangeable points as ranking points, and these don't run out. */
export const playerExchanges = ({ userId, availableIntegral }: Player) =>
  leadingTo(
    availableIntegral,
    youthKinds.flatMap((kind) => gainsOf(userId, kind)).map((gain) => ({ ...gain, expiringDate: '' })),
  )

function coached(person: Person): Flow[] {
  // Without such an entry this is NaN, which ends in an empty list just as 0 does.
  const points = Number(ownPoints(person).find(({ integralType }) => integralType === '2')?.integral)
  if (!points) return []
  // The oldest flow lies 335 days back, 305 plus 30 for a carry-over, so twelve months later is
  // still ahead and no expiry has to be taken off.
  return leadingTo(points, past(coaching)).map((each) => ({ ...each, expiringDate: monthsAfter(each.createdTime, 12) }))
}

/**
 * Accounts have histories for coaching and competitions alone; other kinds give an empty list, not
 * an error.
 */
export function accountRankings(person: Person, kind: number): Flow[] {
  if (kind === pointKinds.coaching) return coached(person)
  return kind === pointKinds.competitions ? earned(person.userId, kind) : []
}

export const playerRankings = ({ userId }: Player, kind: number) =>
  youthKinds.some((each) => each === kind) ? earned(userId, kind) : []
