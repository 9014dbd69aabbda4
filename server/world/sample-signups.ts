/*
 * Supplies the people who sign up for tests and training. `crowd` fills the options of each event
 * with strangers, as many as `countOf` decides from the event's state and places, while `ordered`
 * lists by account the sign-ups that have an order behind them. The strangers are derived from
 * position in the lists, so they stay the same between starts within a year.
 */
import type { AuditStatus } from '@/records/audit'
import type { SignUpPerson } from '@/records/events'
import { MINUTE } from '../../src/common/lib/time'
import { nthOf } from '../core/lists'
import { later, statusOf, thisYear } from './calendar'
import { samplePortrait } from './portraits'
import { sampleName } from './sample-names'
import type { Signup } from './signups'
import { testsAndTrainings, type Goods, type Option } from './tests'

/** Someone who signs up at a site's desk and has no account. */
function stranger(number: number, { category, areaCode }: Goods, age: number): SignUpPerson {
  // Days beyond January roll over into later months: number 1 gives day 38, which is 7 February.
  // Working in UTC throughout keeps the time zone from shifting the date.
  const birthday = new Date(Date.UTC(thisYear() - age, 0, 1 + ((number * 37) % 365))).toJSON().slice(0, 10)
  const sex = number % 3 ? '1' : '0'
  return {
    userId: `${category === '0' ? 'P' : 'U'}${9_000_000 + number}`,
    ...sampleName(number, sex),
    sex,
    countryCode: '156',
    countryName: '中国',
    idCard: `${areaCode}${birthday.replaceAll('-', '')}${String(number % 100).padStart(2, '0')}${sex}${number % 10}`,
    birthday,
    idPhotoUrl: samplePortrait(number, sex),
  }
}

function countOf(goods: Goods, status: string, option: Option): number {
  const mixed = Number(goods.id) * 7 + Number(option.identityLevel) * 5
  // Comes first, so that an event in this state stays empty even where its places are few.
  if (status === '4') return 0
  // Levels and mornings with few places are full.
  if (option.stock === 6) return 6
  // Slots are dealt out in turn, so twice their number puts exactly two people in each.
  if (option.slots[0]?.stock === 2) return 2 * option.slots.length
  // From 3 to 7 people in state '5', otherwise 3 to 16. Event 5104 at level 8 gives 35768, so 6 or
  // 15.
  return 3 + (mixed % (status === '5' ? 5 : 14))
}

const experiences = [
  '三年少儿篮球启蒙教学经验。',
  '体育学院篮球专项毕业，现任小学体育教师。',
  '',
  '曾效力于市青年队，退役后带队五年。',
]

/** Every sixth trainee fails; not all who pass get a note. */
const assessment = (nth: number): Pick<Signup, 'result' | 'resultNote'> =>
  nth % 6 === 5
    ? { result: '2', resultNote: '理论考核未达到合格线，可在下一期培训中补考。' }
    : { result: '1', resultNote: nthOf(['理论与实践考核均合格。', '示范规范，讲解清楚，课堂组织有序。', ''], nth) }

/** Those who fill the events. */
export const crowd: Signup[] = testsAndTrainings.flatMap((goods, at) => {
  const status = statusOf(goods)
  // Steps of 61 minutes keep the times off the full hour: 9 becomes 9 hours and 9 minutes after
  // sales open.
  const times = [1, 9, 26, 35, 54, 77, 105].map((hours) => later(goods.buyStartTime, hours * 61 * MINUTE))
  return goods.options.flatMap((option) =>
    Array.from({ length: countOf(goods, status, option) }, (_, nth): Signup => {
      // Also spaces out the strangers' numbers: 1000 for an event and 20 for a level within it.
      // More than 20 people in one option would run into the next level's ids, and so would levels
      // 50 apart.
      const level = Number(option.identityLevel)
      const isTest = goods.category === '0'
      return {
        signNo: `S${goods.id}${option.identityLevel.padStart(2, '0')}${String(nth).padStart(2, '0')}`,
        goods,
        option,
        slot: option.slots[nth % option.slots.length],
        person: stranger(at * 1000 + (level % 50) * 20 + nth, goods, isTest ? level + 3 : 24 + nth),
        signPhoto: '',
        experience: isTest ? '' : nthOf(experiences, nth),
        clothingSize: '',
        status: '1',
        addTime: nthOf(times, nth + level),
        ...(!isTest && status === '9' && assessment(nth)),
      }
    }),
  )
})

/**
 * What departs from a plain paid sign-up; entries without it have nothing special to tell.
 */
interface Fate extends Pick<Signup, 'result' | 'resultNote' | 'referrerUserId'> {
  state?: 'unpaid' | 'ended'
  refund?: AuditStatus
}

/** Sign-ups with an order, by account: member, event, level, and what became of it. The order is "KO" + event + member. */
export const ordered: Record<string, [userId: string, id: string, identityLevel: string, Fate?][]> = {
  13800000002: [
    ['P800021', '5104', '8'],
    ['P800022', '5103', '5'],
    ['P800021', '5102', '8'],
    ['P800022', '5101', '6'],
    ['P800021', '5006', '8'],
    ['P800021', '5003', '9'],
    ['P800022', '5003', '7'],
    ['P800022', '5004', '6', { state: 'ended' }],
    ['P800021', '5018', '9', { refund: '2' }],
    ['P800021', '5014', '9', { refund: '3' }],
    ['P800021', '5011', '9', { refund: '0' }],
    ['P800021', '5002', '9', { referrerUserId: '800003' }],
    ['P800022', '5002', '8', { state: 'unpaid' }],
  ],
  13800000003: [
    ['U800003', '5213', '22', { result: '2', resultNote: '缺席实践考核，理论成绩保留一年。' }],
    ['U800003', '5206', '21', { result: '1' }],
    ['U800003', '5203', '41'],
    ['U800003', '5205', '22'],
    ['U800003', '5216', '21', { refund: '2' }],
    ['U800003', '5214', '41', { refund: '3' }],
    ['U800003', '5211', '22', { refund: '0' }],
    ['U800003', '5209', '31'],
    ['U800003', '5218', '21'],
    ['U800003', '5207', '22', { state: 'unpaid' }],
  ],
  // From another province, and ahead of 林一诺: so she has one place in hers and another in the country.
  13800000011: [
    ['P800111', '5104', '8'],
    ['P800111', '5102', '8'],
    ['P800111', '5103', '6'],
    ['P800111', '5101', '6'],
  ],
}
