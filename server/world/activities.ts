import type { Activity } from '@/records/events'
import { timesOf, type Plan } from './calendar'
import { addressOf, inCities } from './venues'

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
