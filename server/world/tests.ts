import type { EventTimes, Level, TestOrTraining } from '@/records/events'
import type { GoodsLevel, TimeSlot } from '@/records/tests'
import { nthOf } from '../core/lists'
import { fromNow, planOf, timesOf, type Plan } from './calendar'
import { addressOf, inCities, townOf, type Venue } from './venues'

export type Slot = Omit<TimeSlot, 'saleNum'>

/** A level that an event offers. */
export interface Option extends Pick<GoodsLevel, 'attrId' | 'attrName' | 'identityLevel' | 'stock'> {
  originalPrice: number
  presentPrice: number
  /** None for trainings, and for tests that everyone takes together. */
  slots: Slot[]
}

/** A promotion test or a training. Its state follows from its times, its places taken from `signups.ts`. */
export interface Goods extends Omit<TestOrTraining, 'status' | 'saleNum' | 'originalPriceMin' | 'presentPriceMin'> {
  /** Of a test: values of the dictionary "identityLevelGroup", joined by ",". */
  levelGroup: string
  /** "0" when it has been taken down. */
  publishStatus: '0' | '1'
  contactsTel: string
  options: Option[]
}

/** The levels of the tests: "1" is U4, and so on to U16. */
export const levels: Level[] = Array.from({ length: 13 }, (_, at) => ({ name: `U${at + 4}`, value: String(at + 1) }))

const groups = [
  { name: 'U4-U9', levels: levels.slice(0, 6) },
  { name: 'U10-U16', levels: levels.slice(6) },
] as const

type Own = Pick<Goods, 'goodsShortName' | 'category' | 'identityType' | 'levelGroup' | 'options'>

const goods = (venue: Venue, number: number, times: EventTimes, own: Own): Goods => ({
  ...venue,
  ...times,
  ...own,
  id: String(5000 + number),
  goodsId: `G${5000 + number}`,
  goodsName: `KORU篮球${own.goodsShortName}`,
  thumbnail: `/files/sample/${own.category === '0' ? 'test' : 'training'}/${number}.jpg`,
  fullAddress: addressOf(venue, number),
  address: venue.detailAddr,
  publishStatus: number === 213 ? '0' : '1',
  contactsTel: number % 5 ? '400-000-0303' : '',
})

const option = (number: number, { name, value }: Level, presentPrice: number, stock: number): Option => ({
  attrId: `A${5000 + number}-${value}`,
  attrName: name,
  identityLevel: value,
  presentPrice,
  originalPrice: presentPrice + (presentPrice && number % 3 === 1 ? 40 : 0),
  stock,
  slots: [],
})

const sessions = [
  ['上午场', '09:00:00', '11:30:00'],
  ['下午场', '13:30:00', '15:30:00'],
  ['傍晚场', '16:00:00', '17:30:00'],
] as const

/** The mornings of the lowest level are short of places, and evenings take everyone. */
const slotsOf = (attrId: string, { useStartTime, useEndTime }: EventTimes, isLowest: boolean): Slot[] =>
  [...new Set([useStartTime, useEndTime].map((time) => time.slice(0, 10)))].flatMap((day, nth) =>
    sessions.map(([title, start, end], at) => ({
      id: `${attrId}-${nth}${at}`,
      title,
      startTime: `${day} ${start}`,
      endTime: `${day} ${end}`,
      stock: [isLowest ? 2 : 12, 12, -1][at]!,
    })),
  )

/** By a level's place in its group. */
const priceOf = (at: number) => 120 + 20 * (at >> 1)

function test(venue: Venue, group: number, number: number, plan: Plan): Goods {
  const { name, levels: tested } = groups[group]!
  return goods(venue, number, timesOf(plan), {
    goodsShortName: `${venue.areaName}${Number(fromNow(plan[2], '').slice(5, 7))}月${name}晋级测试`,
    category: '0',
    identityType: '1',
    levelGroup: String(group + 1),
    options: tested.map((level, at) => {
      const offered = option(number, level, priceOf(at), number % 4 ? -1 : 30)
      return number % 4 ? { ...offered, slots: slotsOf(offered.attrId, timesOf(plan), at === 0) } : offered
    }),
  })
}

/** The sign-up of one is about to close. Two that the sample children are in come last, behind those that take them. */
function testPlan(number: number): Plan {
  if (number === 16) return [-12, 2, 9, 9]
  const [opens, closes, begins, ends] = planOf(number)
  const later = [2, 11].includes(number) ? 9 : 0
  return [opens, closes + later, begins + later, ends + later]
}

const comingTests = inCities(
  { 北京市: 7, 上海市: 4, 广州市: 3, 深圳市: 2, 成都市: 1, 杭州市: 3, 武汉市: 2, 西安市: 1 },
  (venue, _, number) => test(venue, (number >> 1) % 2, number, testPlan(number)),
)

/** Their results make the rankings. */
const pastTests = inCities({ 北京市: 7, 上海市: 4, 广州市: 2, 杭州市: 3, 成都市: 1 }, (venue, nth, number) => {
  const day = -45 - 30 * nth
  return test(venue, nth % 2, 100 + number, [day - 40, day - 7, day, day])
})

/** Name and price of each level of a training. */
const courses = {
  21: ['初级教练员', 680],
  22: ['中级教练员', 1280],
  23: ['高级教练员', 1980],
  31: ['晋级测试考官', 0],
  41: ['体能与损伤预防', 299.5],
} as const

const trainingSeries: [name: string, identityType: string, levels: (keyof typeof courses)[]][] = [
  ['初级教练员培训班', '2', [21]],
  ['中高级教练员培训班', '2', [22, 23]],
  ['青少年体能训练与运动损伤预防专题培训', '4', [41]],
  ['晋级测试考官培训', '3', [31]],
  ['教练员周末班', '2', [21, 22]],
]

const trainings = inCities(
  { 北京市: 5, 上海市: 4, 广州市: 2, 成都市: 3, 杭州市: 1, 武汉市: 2, 南京市: 1 },
  (venue, nth, number) => {
    const [name, identityType, offered] = nthOf(trainingSeries, nth)
    return goods(venue, 200 + number, timesOf(planOf(number)), {
      goodsShortName: `${townOf(venue)}${name}`,
      category: '1',
      identityType,
      levelGroup: '',
      options: offered.map((code) => {
        const [name, price] = courses[code]
        return option(200 + number, { name, value: String(code) }, price, code === 23 ? 6 : 40)
      }),
    })
  },
)

const all = [...comingTests, ...pastTests, ...trainings]
export const testsAndTrainings: readonly Goods[] = all

type Announced = EventTimes & Pick<Goods, 'goodsShortName' | 'contactsTel'>

/** Publishes a test of these level groups, at the organisation's prices and without a limit of places. */
export function addTest(venue: Venue, levelGroups: string[], announced: Announced) {
  const number = 1000 + all.length
  const tested = groups.filter((_, at) => levelGroups.includes(String(at + 1)))
  const own: Own = {
    goodsShortName: announced.goodsShortName,
    category: '0',
    identityType: '1',
    levelGroup: levelGroups.join(),
    options: tested.flatMap((group) => group.levels.map((level, at) => option(number, level, priceOf(at), -1))),
  }
  all.push({ ...goods(venue, number, announced, own), ...announced, fullAddress: venue.detailAddr })
}

/** By `id` or by `goodsId`. */
export const goodsOf = (key: unknown): Goods | undefined =>
  testsAndTrainings.find(({ id, goodsId }) => id === String(key) || goodsId === key)
