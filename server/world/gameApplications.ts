/*
 * Holds the applications to run competitions and youth games, in two separate collections built by
 * the same function. Approval publishes the event, which until then exists only as the
 * application's form. On loading, samples are added: approved applications for the public events
 * of one site, then proposals in various states that `games` doesn't contain.
 */
import type { AuditStatus } from '@/records/audit'
import type { GameApplication } from '@/records/games'
import { DAY } from '../../src/common/lib/time'
import { nthOf } from '../core/lists'
import { applicationsFor, recordOf, type Application } from './applications'
import { momentOf } from './calendar'
import { gameDetail } from './game-records'
import { challenge, eachPays, game, games, isYouth, publishGame, teamPays, type GameEvent, type Series } from './games'
import { applicationOfSite } from './siteApplications'
import { regionOf } from './sites'
import { venues } from './venues'

const applicationsOf = (kind: 'competition' | 'youthGame', folder: string) =>
  applicationsFor<GameEvent>(kind, {
    row: ({ form: { goodsName, merchName, areaCode } }) => ({ goodsName, merchName, ...regionOf(areaCode) }),
    // Nobody can sign up until it is approved, so its organiser gets a preview.
    page: ({ form: { goodsId }, auditStatus }) => ({
      url: `${folder}/competition/eventDetails${auditStatus === '2' ? '' : '?showBotBtn=false'}`,
      extras: { goodsId },
    }),
    // The form is itself a complete event, so approval puts that same object on the public lists.
    approved: ({ form }) => publishGame(form),
  })

export const competitionApplications = applicationsOf('competition', 'pages_D/vivew')
export const youthGameApplications = applicationsOf('youthGame', 'pages_D/vivew/youthGame')

/**
 * The form is swapped for its detail record in a copy, leaving the stored application with the
 * internal event.
 */
export const gameApplicationRecord = (application: Application<GameEvent>): GameApplication => ({
  ...recordOf({ ...application, form: gameDetail(application.form) }),
  createdTime: application.applyTime,
})

/** Whoever runs a site applies for its events. */
function sample(form: GameEvent, state: AuditStatus, daysAgo: number, note?: string) {
  // The applicant is taken from the application of the event's site, so the site applications must
  // be in place first.
  const { applicant } = applicationOfSite(form.merchNo)
  const id = form.goodsId.replace(/\d/, 'A$&')
  const applications = isYouth(form) ? youthGameApplications : competitionApplications
  applications.sample({ applicant, form, state, daysAgo, note, id })
}

// The applications behind the events that the first site holds.
for (const event of games.filter(({ merchNo }) => merchNo === 'M1001')) {
  // Dates the application at least a week before sign-up opened. Opened 2.3 days ago gives 3 and
  // so 10 days ago; an opening still ahead gives a negative number, raised to 0, and so 7 days
  // ago.
  const opened = Math.ceil((Date.now() - momentOf(event.buyStartTime)) / DAY)
  sample(event, '2', Math.max(opened, 0) + 7)
}

const clash = '比赛时间与同城赛事冲突，请调整后重新提交。'

/** The application for the event "T1101" is "TA1101". */
const proposals: [goodsId: string, series: Series, state: AuditStatus, note?: string][] = [
  ['T1101', { name: '周末3x3擂台赛', goodsLevel: '', prices: { open: [180, 240], women: [120] } }, '0'],
  ['T1102', { name: '社区邻里杯', goodsLevel: '', prices: { open: [0] } }, '0'],
  ['T1103', { name: '高校新生杯三对三篮球赛暨校际联盟选拔赛', goodsLevel: '3', prices: { college: [60] } }, '0'],
  ['T1104', { name: '灯光球场夜赛', goodsLevel: '1', prices: { open: [150] } }, '3', clash],
  ['T1105', { name: '商圈3x3争霸赛', goodsLevel: '', prices: { open: [300] } }, '5'],
  ['Q1101', { ...teamPays, name: '少年3x3新星杯', goodsLevel: '', prices: { u10: [280, 320], u12: [320] } }, '0'],
  ['Q1102', { ...challenge, name: '运球绕杆挑战赛', goodsLevel: '1', prices: { u10: [45], u12: [45] } }, '1'],
  ['Q1103', { ...eachPays, name: '少年3x3校际赛', goodsLevel: '', prices: { u12: [78, 98], u14: [78] } }, '0'],
  ['Q1104', { ...eachPays, name: '少年3x3交流赛', goodsLevel: '2', prices: { u14: [68] } }, '1'],
  ['Q1105', { ...challenge, name: '罚球挑战赛', goodsLevel: '', prices: { u10: [30] } }, '4', '请补充医疗保障方案。'],
  ['Q1106', { ...teamPays, name: '少年3x3冠军杯', goodsLevel: '3', prices: { u14: [400] } }, '3', clash],
  ['Q1107', { ...challenge, name: '传球挑战赛', goodsLevel: '', prices: { u12: [40] } }, '5'],
]

const hosts = venues.filter(({ merchNo }) => ['M3001', 'M3002', 'M5001', 'M7001'].includes(merchNo))

proposals.forEach(([goodsId, series, state, note], at) => {
  // `game` only builds the event and doesn't publish it. For the third proposal `at` is 2: number
  // 103, sign-up closing in 22 days, play from day 32 to 33, applied for 2 days ago.
  const event = game(goodsId, series, nthOf(hosts, at), 101 + at, [-1, 20 + at, 30 + at, 31 + at])
  sample(event, state, at % 5, note)
})
