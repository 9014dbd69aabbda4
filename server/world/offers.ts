import { pick } from '../../src/common/lib/pick'
import { activities } from './activities'
import { statusOf } from './calendar'
import { competitions, youthGames } from './games'
import { categories, goods } from './goods'
import { testsAndTrainings } from './tests'

/** What a coupon can be for, by `bussType`. */
export const businesses = {
  1: '晋级测试',
  2: '青训赛事',
  3: '3x3赛事',
  4: '培训',
  5: '商城商品',
  6: '线上课程',
  8: '活动',
}

export type BussType = `${keyof typeof businesses}`

export const isBussType = (code: string): code is BussType => Object.hasOwn(businesses, code)

/** The names of the sub-types that a business has. */
export const subTypes: Partial<Record<BussType, Record<string, string>>> = {
  2: { 1: '挑战赛', 3: '少年3x3' },
  5: Object.fromEntries(categories.map(({ categoryNo, categoryName }) => [categoryNo, categoryName])),
  8: { 1: '预约活动', 2: '报名活动' },
}

/** Anything that is sold, as coupons know it. */
export interface Offer {
  goodsId: string
  goodsName: string
  subType: string
  /** Who sells it. */
  merchNo: string
  merchName: string
  /** It can be bought now, or will be soon. */
  open: boolean
}

type Event = Omit<Offer, 'subType' | 'open'> & Parameters<typeof statusOf>[0]

function eventOffer(event: Event, subType = ''): Offer {
  return {
    ...pick(event, 'goodsId', 'goodsName', 'merchNo', 'merchName'),
    subType,
    open: ['4', '5'].includes(statusOf(event)),
  }
}

const signups = (wanted: string) =>
  testsAndTrainings.filter(({ category }) => category === wanted).map((each) => eventOffer(each))

const offers: Partial<Record<BussType, () => Offer[]>> = {
  1: () => signups('0'),
  2: () => youthGames.map((game) => eventOffer(game, game.goodsType)),
  3: () => competitions.map((game) => eventOffer(game)),
  4: () => signups('1'),
  5: () =>
    goods.map(({ goodsId, goodsName, category, merchant, onSale }) => ({
      goodsId,
      goodsName,
      subType: category,
      open: onSale,
      merchNo: merchant.merchNo,
      merchName: merchant.shopMerchName,
    })),
  8: () =>
    activities
      .filter(({ status, price }) => status && price)
      .map((each) =>
        eventOffer({ ...each, goodsId: each.activityNo, goodsName: each.activityName }, each.activityType),
      ),
}

/** Courses aren't among them: no site sells any. */
export const offersOf = (bussType: BussType): Offer[] => offers[bussType]?.() ?? []
