import type { Activity, TestOrTraining } from '@/records/events'
import { fromNow, planOf, timesOf, type Plan } from '../games/calendar'
import { inCities, townOf, type Venue } from '../games/venues'

type Sample = Omit<TestOrTraining, 'status'>
type Own = 'goodsShortName' | 'category' | 'identityType' | 'presentPriceMin'

const pictures = (number: number) => `/files/sample/court/${number}.jpg,/files/sample/still/${number}.jpg`

/** Some offices write the region into the street address again. */
const addressOf = ({ provinceName, cityName, areaName, detailAddr }: Venue, number: number) =>
  number % 2 ? `${provinceName}${cityName}${areaName}${detailAddr}` : detailAddr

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

const activitySeries: readonly (readonly [string, string, Plan, number])[] = [
  ['周末亲子篮球开放日', '免费参加 · 每组家庭限两名儿童', [-5, 1, 6, 6], 0],
  ['少年控球训练营', '小班教学 · 含训练服', [-5, 0, 3, 5], 399],
  ['女子篮球体验课', '', [-3, 9, 16, 16], 59],
  ['与职业球员同场：滨江夜场三对三友谊赛暨球迷见面会', '名额有限', [3, 10, 15, 15], 0],
  ['裁判员公益讲座', '线下讲座', [-20, -1, 2, 2], 0],
]

export const activities: readonly Omit<Activity, 'status'>[] = inCities(
  { 北京市: 5, 上海市: 4, 广州市: 3, 深圳市: 1, 成都市: 2, 杭州市: 2, 重庆市: 1 },
  (venue, nth, number) => {
    const [activityName, activityTags, plan, price] = activitySeries[nth % activitySeries.length]!
    return {
      ...venue,
      ...timesOf(plan),
      activityNo: `A${3000 + number}`,
      activityName,
      activityType: '2',
      activityTags,
      thumbnail: `/files/sample/still/${number + 60}.jpg`,
      fullAddress: addressOf(venue, number),
      price,
      stock: number % 4 ? 60 : -1,
      salesNum: (number * 13) % 60,
    }
  },
)
