import type { TestOrTraining } from '@/records/events'
import { fromNow, planOf, timesOf, type Plan } from './calendar'
import { addressOf, inCities, townOf, type Venue } from './venues'

type Sample = Omit<TestOrTraining, 'status'>
type Own = 'goodsShortName' | 'category' | 'identityType' | 'presentPriceMin'

const pictures = (number: number) => `/files/sample/court/${number}.jpg,/files/sample/still/${number}.jpg`

const goods = (venue: Venue, number: number, plan: Plan, own: Pick<Sample, Own>): Sample => {
  return {
    ...venue,
    ...timesOf(plan),
    ...own,
    id: String(5000 + number),
    goodsId: `G${5000 + number}`,
    goodsName: `KORU篮球${own.goodsShortName}`,
    thumbnail: pictures(number),
    fullAddress: addressOf(venue, number),
    address: venue.detailAddr,
    saleNum: (number * 11) % 60,
    originalPriceMin: own.presentPriceMin + (number % 3 ? 0 : 40),
  }
}

const groups = ['U4-U9', 'U10-U16'] as const

const test = (venue: Venue, nth: number, number: number, plan: Plan) =>
  goods(venue, number, plan, {
    goodsShortName: `${venue.areaName}${Number(fromNow(plan[2], '').slice(5, 7))}月${groups[nth % 2]}晋级测试`,
    category: '0',
    identityType: String((nth % 2) + 1),
    presentPriceMin: 120,
  })

const comingTests = inCities(
  { 北京市: 7, 上海市: 4, 广州市: 3, 深圳市: 2, 成都市: 1, 杭州市: 3, 武汉市: 2, 西安市: 1 },
  (venue, nth, number) => test(venue, nth, number, planOf(number)),
)

/** Their results make the rankings. */
const pastTests = inCities({ 北京市: 7, 上海市: 4, 广州市: 2, 杭州市: 3, 成都市: 1 }, (venue, nth, number) => {
  const day = -45 - 30 * nth
  return test(venue, nth, 100 + number, [day - 40, day - 7, day, day])
})

const trainingSeries = [
  ['初级教练员培训班', '1', 680],
  ['中级教练员培训班', '2', 1280],
  ['晋级测试考官培训', '4', 0],
  ['青少年体能训练与运动损伤预防专题培训', '1', 299.5],
  ['初级教练员周末班', '1', 580],
] as const

const trainings = inCities(
  { 北京市: 5, 上海市: 4, 广州市: 2, 成都市: 3, 杭州市: 1, 武汉市: 2, 南京市: 1 },
  (venue, nth, number) => {
    const [name, identityType, presentPriceMin] = trainingSeries[nth % trainingSeries.length]!
    return goods(venue, 200 + number, planOf(number), {
      goodsShortName: `${townOf(venue)}${name}`,
      category: '1',
      identityType,
      presentPriceMin,
    })
  },
)

export const testsAndTrainings: readonly Sample[] = [...comingTests, ...pastTests, ...trainings]
