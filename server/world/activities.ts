import type { Activity } from '@/records/events'
import { nthOf } from '../core/lists'
import { timesOf, type Plan } from './calendar'
import { addressOf, inCities, townOf } from './venues'

export type FormName = 'none' | 'contact' | 'camp' | 'booking'

/** An activity as its organiser has set it up; the places taken follow from its sign-ups. */
export interface PlannedActivity extends Omit<Activity, 'salesNum'> {
  form: FormName
  /** How many had signed up at the sites' desks when the samples begin. */
  crowd: number
}

type Series = readonly [name: string, tags: string, Plan, price: number, FormName, taken: number, places: number]

const calledOff = '雨季户外投篮赛'

const series: readonly Series[] = [
  ['周末亲子篮球开放日', '免费参加 · 每组家庭限两名儿童', [-5, 1, 6, 6], 0, 'contact', 13, 60],
  ['少年控球训练营', '小班教学 · 含训练服', [-5, 2, 3, 5], 399, 'camp', 26, 80],
  ['女子篮球体验课', '', [-3, 9, 16, 16], 59, 'none', 8, -1],
  ['与职业球员同场：滨江夜场三对三友谊赛暨球迷见面会', '名额有限', [3, 10, 15, 15], 0, 'contact', 0, 100],
  ['裁判员公益讲座', '线下讲座', [-20, -1, 2, 2], 0, 'none', 47, -1],
  ['投篮姿势矫正课', '录像分析 · 一对一点评', [-6, 6, -1, 6], 129, 'booking', 9, -1],
  ['幼儿篮球启蒙日', '4至6岁 · 家长陪同', [-4, 5, 8, 8], 0, 'contact', 11, 12],
  ['青少年体能测评', '赠测评报告', [-2, 7, 11, 11], 39, 'contact', 10, 10],
  ['中年组半场约战', '35岁以上', [-8, 0, 7, 7], 15, 'none', 5, 90],
  ['运动损伤防护课', '队医主讲', [-1, 6, 9, 9], 0, 'none', 3, -1],
  ['花式篮球工作坊', '', [-7, 4, 12, 13], 88, 'contact', 31, 60],
  [calledOff, '因天气取消', [-12, 3, 10, 10], 30, 'none', 0, 40],
]

export const activities: readonly PlannedActivity[] = inCities(
  { 北京市: series.length, 上海市: 4, 广州市: 3, 深圳市: 1, 成都市: 2, 杭州市: 2, 重庆市: 1 },
  (venue, _, number) => {
    const [name, activityTags, plan, price, form, crowd, stock] = nthOf(series, number - 1)
    const activityName = number > series.length ? `${name}（${townOf(venue)}站）` : name
    const [opens, closes, begins, ends] = plan
    // A series comes to the other cities later, so that lists don't show it twice in a row.
    const later = begins > 0 ? Math.floor((number - 1) / series.length) * 3 : 0
    return {
      ...venue,
      ...timesOf([opens, closes, begins + later, ends + later]),
      activityName,
      activityTags,
      price,
      form,
      crowd,
      stock,
      activityNo: `A${3000 + number}`,
      activityType: form === 'booking' ? '1' : '2',
      thumbnail: `/files/sample/activity/${number}.jpg`,
      fullAddress: addressOf(venue, number),
      status: name === calledOff ? 0 : 1,
    }
  },
)
