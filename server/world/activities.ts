import type { Activity } from '@/records/events'
import { timesOf, type Plan } from './calendar'
import { addressOf, inCities } from './venues'

const activitySeries: readonly (readonly [string, string, Plan, number])[] = [
  ['周末亲子篮球开放日', '免费参加 · 每组家庭限两名儿童', [-5, 1, 6, 6], 0],
  ['少年控球训练营', '小班教学 · 含训练服', [-5, 0, 3, 5], 399],
  ['女子篮球体验课', '', [-3, 9, 16, 16], 59],
  ['与职业球员同场：滨江夜场三对三友谊赛暨球迷见面会', '名额有限', [3, 10, 15, 15], 0],
  ['裁判员公益讲座', '线下讲座', [-20, -1, 2, 2], 0],
  ['投篮姿势矫正课', '录像分析 · 一对一点评', [-6, 2, 4, 4], 129],
  ['幼儿篮球启蒙日', '4至6岁 · 家长陪同', [-4, 5, 8, 8], 0],
  ['青少年体能测评', '赠测评报告', [-2, 7, 11, 11], 39],
  ['中年组半场约战', '35岁以上', [-8, 3, 7, 7], 20],
  ['运动损伤防护课', '队医主讲', [-1, 6, 9, 9], 0],
  ['花式篮球工作坊', '', [-7, 4, 12, 13], 88],
]

export const activities: readonly Omit<Activity, 'status'>[] = inCities(
  { 北京市: 5, 上海市: 4, 广州市: 3, 深圳市: 1, 成都市: 2, 杭州市: 2, 重庆市: 1 },
  (venue, _, number) => {
    const [activityName, activityTags, plan, price] = activitySeries[(number - 1) % activitySeries.length]!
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
