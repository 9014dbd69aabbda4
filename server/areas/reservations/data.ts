/*
 * Sets up the sample reservations and the sign-ups for them as the module loads. Each reservation
 * combines a venue with an entry of the series, and each sign-up becomes a Stream in one shared
 * list. The coach's own sign-ups are added first and the anonymous crowd after them, because the
 * numbers follow the list's length. Messages to the coach come last and refer to those numbers and
 * ids.
 */
import type { ReservationForm, ReservationItem } from '@/records/reservations'
import { pick } from '../../../src/common/lib/pick'
import { emptyForm } from '../../../src/pages_D/components/reservations/form'
import { parseTime } from '../../../src/common/lib/time'
import { nthOf } from '../../core/lists'
import { fromNow, later, type Plan, timesOf, timeText } from '../../world/calendar'
import { leaveMessage } from '../../world/messages'
import { personFor, type Person } from '../../world/people'
import { sampleName } from '../../world/sample-names'
import { inCities, townOf } from '../../world/venues'
import { samplePortrait } from '../../world/portraits'

const brief: ReservationItem[] = [
  { key: 'custName', label: '姓名', required: true, maxLength: 20 },
  { key: 'sex', label: '性别', required: false },
]

/**
 * Whether a reservation is reviewed is decided by comparing with this very array. A copy with the
 * same fields would count as the short form, without review or agreement.
 */
const full: ReservationItem[] = [
  { key: 'custName', label: '球员姓名', required: true, maxLength: 20 },
  { key: 'countryCode', label: '所属国家或地区', required: true },
  { key: 'idCard', label: '证件号', required: true, maxLength: 18 },
  { key: 'sex', label: '性别', required: true },
  { key: 'fullAddress', label: '联系地址', required: false },
  { key: 'idPhoto', label: '证件照', required: false },
]

/** Those with the full form are reviewed, and have an agreement. */
const series: readonly (readonly [name: string, Plan, ReservationItem[], taken: number, places: number])[] = [
  ['3x3城市代表队选拔', [-6, 12, 20, 21], full, 17, -1],
  ['少年3x3公开训练日', [-4, 1, 5, 5], brief, 9, 60],
  ['三分球挑战赛', [-8, 0, 3, 3], brief, 16, 16],
  ['青训精英试训营暨全国青少年三对三篮球冠军赛集训队选拔', [5, 15, 25, 29], full, 0, 40],
  ['球童招募', [-30, -3, 4, 6], full, 12, 24],
]

/**
 * Everything follows from the running number: number 3 gets id 7003 and picture 43.jpg. The
 * coach's sign-ups and the messages below name these ids, so changing the cities' counts or the
 * order of the series changes what they refer to.
 */
export const reservations = inCities({ 北京市: 5, 上海市: 3, 广州市: 2, 成都市: 2, 杭州市: 1 }, (venue, _, number) => {
  const [name, plan, items, crowd, presetNum] = nthOf(series, number - 1)
  const { buyStartTime, buyEndTime, useStartTime, useEndTime } = timesOf(plan)
  const reName = `${townOf(venue)}${name}`
  const thumbnail = `/files/sample/duel/${number + 40}.jpg`
  return {
    reName,
    thumbnail,
    ...pick(venue, 'provinceName', 'cityName', 'areaName'),
    presetNum,
    items,
    crowd,
    id: String(7000 + number),
    configFullAddress: venue.detailAddr,
    startTime: buyStartTime,
    endTime: buyEndTime,
    reStartTime: useStartTime,
    reEndTime: useEndTime,
    isArt: Number(items === full),
    businessCode: items === full ? 'activity_koru_001' : '',
    /** 0: taken down. */
    status: number === 10 ? 0 : 1,
    description: [
      `<p><img src="${thumbnail}" width="1404" height="680" alt=""></p><h2>${reName}</h2>`,
      `<p>${parseTime(useStartTime, '{M}月{D}日')}在${venue.detailAddr}举行，不收取报名费。请携带报名时填写的证件，提前半小时到场检录。</p>`,
      items === full ? '<p>报名须经组委会审核，结果请在“我的活动”中查看。</p>' : '',
    ].join(''),
  }
})

export type Config = (typeof reservations)[number]

/**
 * One sign-up for one reservation, with its own number and the form that was filled in.
 */
export interface Stream {
  reStream: string
  config: Config
  /** Someone who signed up at a desk has no account. */
  person?: Person
  form: ReservationForm
  /** 1 waits for its review, 2 counts, 3 didn't pass. */
  status: 1 | 2 | 3
  /**
   * What the reviewer tells the applicant; empty unless something was said.
   */
  accMsg: string
  createdTime: string
}

/**
 * Shared by everyone who imports it. Entries should only be added, since the next number is taken
 * from the length; removing one would give a number out twice.
 */
export const streams: Stream[] = []

/**
 * The first entry becomes RS60001. A reviewed reservation starts in status 1 and another in status
 * 2, but whatever is given in known is spread last and replaces these defaults, including the
 * time.
 */
export function addStream(config: Config, form: ReservationForm, known: Partial<Stream> = {}) {
  const reStream = `RS${60_001 + streams.length}`
  streams.push({
    reStream,
    config,
    form,
    status: config.isArt ? 1 : 2,
    accMsg: '',
    createdTime: timeText(),
    ...known,
  })
}

// A coach signs his players up.
const coach = personFor('13800000003')
/**
 * The order matters: the first row becomes RS60001, which the first message opens, and the fourth
 * gets the foreign document below.
 */
const own: [id: string, status: Stream['status'], daysAgo: number, accMsg?: string][] = [
  ['7001', 3, 3, '证件照不清晰，请重新拍摄后再次报名。'],
  ['7001', 1, 2],
  ['7002', 2, 1],
  ['7001', 2, 4],
  ['7005', 3, 12],
  ['7010', 2, 20],
  ['7002', 2, 3],
  ['7005', 2, 9],
  ['7006', 1, 3],
  ['7007', 2, 2],
  ['7012', 2, 3],
  ['7011', 2, 5],
]
own.forEach(([id, status, daysAgo, accMsg = ''], at) => {
  // Every id in the list above has to exist among the reservations, as nothing here handles a
  // missing one.
  const config = reservations.find((each) => each.id === id)!
  // The last digit of the position goes into the card number and keeps it at 18 characters, also
  // for positions 10 and 11. The fourth entry has a foreign document instead, with country and
  // birthday given separately.
  const identity = {
    ...(at === 3
      ? { countryCode: '702', idCard: 'K4821937E', birthday: '2009-08-17' }
      : { idCard: `1101052009031${at % 10}0011` }),
    idPhoto: samplePortrait(at),
  }
  // Identity fields are filled in only where the full form asks for them; with the short form the
  // spread adds nothing.
  const form: ReservationForm = {
    ...emptyForm(),
    custName: sampleName(at + 1).name,
    sex: '1',
    ...(config.isArt && identity),
  }
  // The shift grows with the position, so entries from the same day don't all carry the same time.
  const createdTime = later(fromNow(-daysAgo, '20:40:00'), -at * 3_217_000)
  addStream(config, form, { person: coach, status, accMsg, createdTime })
})

// These count at once, even where sign-ups are reviewed, and have no person. The list's length
// grows with each one and so moves on to the next sample name. They come on top of the coach's own
// sign-ups for the same reservation.
for (const config of reservations) {
  for (let count = 0; count < config.crowd; count++) {
    addStream(config, { ...emptyForm(), custName: sampleName(streams.length).name }, { status: 2 })
  }
}

const messages: [title: string, text: string, page: string][] = [
  ['报名审核未通过', '北京3x3城市代表队选拔的一条报名未通过审核。', 'registrationDetails?reStream=RS60001'],
  ['报名已提交', '北京3x3城市代表队选拔的报名已提交，请等待审核。', 'registrationResult?isArt=1'],
  ['球员报名汇总', '你为球员提交的报名都在这里。', 'myActivities'],
  ['公开训练日开始报名', '北京少年3x3公开训练日开始报名。', 'activityInfo?id=7002'],
  ['本月青训活动', '本月可以报名的青训活动已更新。', 'index'],
]
// The age grows with the position, from 1130 for the first to 5650 for the fifth, so the first
// message is the latest.
messages.forEach(([title, text, page], at) => {
  const url = `pages_D/vivew/youthGame/eventRegistration/${page}`
  leaveMessage(coach, { title, text, url, age: (at + 1) * 1130, read: true })
})
