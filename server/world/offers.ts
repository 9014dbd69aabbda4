/*
 * Turns tests, trainings, games, goods and activities into one shape, so that coupons can be
 * matched to them without knowing each kind. `offersOf` looks up a function by business and runs
 * it on each call, so `open` follows the current state of what is sold.
 */
import type { Business } from '@/records/orders'
import { businesses } from '../../src/common/lib/businesses'
import { pick } from '../../src/common/lib/pick'
import { activities } from './activities'
import { statusOf } from './calendar'
import { competitions, youthGames } from './games'
import { categories, goods } from './goods'
import { testsAndTrainings } from './tests'

/** What a coupon can be for, by `bussType`. */
export const businessNames: Record<Business, string> = {
  [businesses.test]: '晋级测试',
  [businesses.youthGame]: '青训赛事',
  [businesses.competition]: '3x3赛事',
  [businesses.training]: '培训',
  [businesses.shop]: '商城商品',
  [businesses.course]: '线上课程',
  [businesses.activity]: '活动',
}

/**
 * Only own keys count, so an inherited name such as "toString" is no business.
 */
export const isBusiness = (code: string): code is Business => Object.hasOwn(businessNames, code)

/** The names of the sub-types that a business has. */
export const subTypes: Partial<Record<Business, Record<string, string>>> = {
  [businesses.youthGame]: { 1: '挑战赛', 3: '少年3x3' },
  [businesses.shop]: Object.fromEntries(categories.map(({ categoryNo, categoryName }) => [categoryNo, categoryName])),
  [businesses.activity]: { 1: '预约活动', 2: '报名活动' },
}

/** Anything that is sold, as coupons know it. */
export interface Offer {
  goodsId: string
  goodsName: string
  /**
   * A key of the business's entry in `subTypes`; empty for tests, trainings and competitions,
   * which have no entry there.
   */
  subType: string
  /** Who sells it. */
  merchNo: string
  merchName: string
  /** It can be bought now, or will be soon. */
  open: boolean
}

type Event = Omit<Offer, 'subType' | 'open'> & Parameters<typeof statusOf>[0]

/**
 * `isOn` is a switch besides the calendar: both must agree. Statuses "4" and "5" are those in
 * which `tournamentOf` makes no draw yet, as sign-up hasn't closed.
 */
function eventOffer(event: Event, subType = '', isOn = true): Offer {
  return {
    ...pick(event, 'goodsId', 'goodsName', 'merchNo', 'merchName'),
    subType,
    open: isOn && ['4', '5'].includes(statusOf(event)),
  }
}

const signups = (wanted: string) =>
  testsAndTrainings.filter(({ category }) => category === wanted).map((each) => eventOffer(each))

const offers: Partial<Record<Business, () => Offer[]>> = {
  [businesses.test]: () => signups('0'),
  [businesses.youthGame]: () => youthGames.map((game) => eventOffer(game, game.goodsType)),
  [businesses.competition]: () => competitions.map((game) => eventOffer(game)),
  [businesses.training]: () => signups('1'),
  // Goods have no period, so `onSale` alone decides; a sold-out item still counts as open.
  [businesses.shop]: () =>
    goods.map(({ goodsId, goodsName, category, merchant, onSale }) => ({
      goodsId,
      goodsName,
      subType: category,
      open: onSale,
      merchNo: merchant.merchNo,
      merchName: merchant.shopMerchName,
    })),
  // Free activities are left out, as a coupon could take nothing off. `status` is taken out of the
  // rest and passed on as the switch: an activity whose `status` isn't 1 stays closed even during
  // its sign-up.
  [businesses.activity]: () =>
    activities
      .filter(({ price }) => price)
      .map(({ activityNo: goodsId, activityName: goodsName, activityType, status, ...each }) =>
        eventOffer({ ...each, goodsId, goodsName }, activityType, status === 1),
      ),
}

/** Courses aren't among them: no site sells any. */
export const offersOf = (bussType: Business): Offer[] => offers[bussType]?.() ?? []
