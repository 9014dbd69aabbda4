import type { SignUpPerson, TestOrTraining } from '@/records/events'
import type { TestOutcome } from '@/records/scores'
import type { TraineePapers } from '@/records/tests'
import { businesses } from '../../src/common/lib/businesses'
import { pick } from '../../src/common/lib/pick'
import { MINUTE } from '../../src/common/lib/time'
import { later, statusOf, timeText } from './calendar'
import { orderBook } from './orders'
import { personById, personFor, signUpFields, type Person } from './people'
import { memberOf, playersOf } from './players'
import { sampleRefund } from './refunds'
import { crowd, ordered } from './sample-signups'
import { goodsOf, type Goods, type Option, type Slot } from './tests'

/** One person's place in a promotion test or a training. */
export interface Signup extends Omit<TraineePapers, 'idPhotoUrl'> {
  signNo: string
  goods: Goods
  option: Option
  slot?: Slot
  /** As they were when they signed up. */
  person: SignUpPerson
  /** Who ordered it; nobody, when it was taken at a site's desk. */
  account?: Person
  clothingSize: string
  /** The account that recommended the event. */
  referrerUserId?: string
  /** "0" waits for its payment, "1" holds, "2" cancelled or refunded. */
  status: '0' | '1' | '2'
  addTime: string
  /** A test is decided by its sheet in `results.ts`. */
  result?: Exclude<TestOutcome, '0'>
  /** What a training's assessors wrote. */
  resultNote?: string
}

export const signups: Signup[] = [...crowd]

/** The sign-ups that take a place of an event, a level or a slot: also those that may still be paid. */
export const takersOf = (of: Goods | Option | Slot): Signup[] =>
  signups.filter(({ goods, option, slot, status }) => status !== '2' && (goods === of || option === of || slot === of))

/** The event as lists show it. */
export function goodsRow(goods: Goods): TestOrTraining {
  const { options, ...fields } = goods
  return {
    ...fields,
    status: statusOf(goods),
    saleNum: takersOf(goods).length,
    originalPriceMin: Math.min(...options.map(({ originalPrice }) => originalPrice)),
    presentPriceMin: Math.min(...options.map(({ presentPrice }) => presentPrice)),
  }
}

/** Whom an account can sign up: its players for a test, its holder for a training. */
export function candidate(account: Person, { category }: Goods, userId: unknown): SignUpPerson | undefined {
  const found = (category === '0' ? playersOf(account) : [memberOf(account)]).find((each) => each.userId === userId)
  if (!found) return undefined
  return pick(found, ...signUpFields)
}

const release = ({ item }: { item: Signup }) => void (item.status = '2')

export const signupOrders = orderBook<Signup>({
  family: 'signup',
  window: 'invalidSeconds',
  describe: ({ item: { signNo, goods, option, person, clothingSize, referrerUserId }, orderAmt, addTime }) => ({
    category: goods.category,
    userId: person.userId,
    realName: person.name,
    countryName: person.countryName,
    clothingSize: clothingSize || -1,
    signupInfo: {
      ...person,
      signNo,
      realName: person.name,
      goodsName: goods.goodsName,
      identityLevelName: option.attrName,
      attrName: option.attrName,
      createdTime: addTime,
      clothingSize: clothingSize || -1,
      referrerUserName: personById(referrerUserId ?? '')?.name ?? '',
    },
    goodNum: '1',
    goodsAttrOrders: [
      {
        goodsId: goods.goodsId,
        thumbUrl: goods.thumbnail,
        goodsName: goods.goodsName,
        attrName: option.attrName,
        goodsInfo: goodsRow(goods),
        goodsAttrInfo: { attrShortName: option.attrName, presentPrice: orderAmt },
      },
    ],
  }),
  paid: ({ item }) => void (item.status = '1'),
  ended: release,
  refunded: release,
  refundUntil: ({ item }) => item.goods.buyEndTime,
})

const saleOf = (buyer: Person, item: Signup) => ({
  buyer,
  item,
  title: `${item.goods.goodsShortName}-${item.option.attrName}`,
  merchNo: item.goods.merchNo,
  price: item.option.presentPrice,
})

/** Takes the place and opens its order. */
export function signUp(
  account: Person,
  wish: Omit<Signup, 'signNo' | 'account' | 'status' | 'addTime'>,
  couponDistriNo: string | undefined,
) {
  const signup: Signup = { ...wish, account, signNo: `S${700_000 + signups.length}`, status: '0', addTime: timeText() }
  const { goods, person } = wish
  const bussType = goods.category === '0' ? businesses.test : businesses.training
  const order = signupOrders.place({
    ...saleOf(account, signup),
    coupon: { couponDistriNo, bussType, goodsId: goods.goodsId, userId: person.userId },
  })
  signups.push(signup)
  return order
}

for (const [phone, rows] of Object.entries(ordered)) {
  const account = personFor(phone)
  rows.forEach(([userId, id, level, { state, refund, ...more } = {}], nth) => {
    const goods = goodsOf(id)!
    const option = goods.options.find(({ identityLevel }) => identityLevel === level)!
    const signup: Signup = {
      goods,
      option,
      account,
      ...more,
      signNo: `S${id}${userId}`,
      slot: option.slots[1],
      person: candidate(account, goods, userId)!,
      signPhoto: '',
      experience: goods.category === '1' ? account.experience : '',
      clothingSize: { 1: '150', 2: 'XL', 3: 'XL' }[goods.identityType] ?? '',
      status: '0',
      addTime: state === 'unpaid' ? timeText() : later(goods.buyStartTime, (nth * 437 + 50) * MINUTE),
    }
    const order = signupOrders.sample(saleOf(account, signup), {
      state,
      at: signup.addTime,
      orderId: `KO${id}${userId}`,
    })
    signups.push(signup)
    if (refund) sampleRefund(order, refund)
  })
}
