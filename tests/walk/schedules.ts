/*
 * Describes the schedule, result and match pages for adult and youth games, which live under two
 * folders with largely the same page names. Rows spread a common results page and then change its
 * query or tap a tab. The list of one team's matches needs a team that is known only once the
 * standings are in, so bestOf works out both query and texts when the row is prepared.
 */
import type { App } from '../support/app'
import type { Row } from '../support/row'
import type { Standing } from '@/records/schedules'

const adult = '/pages_D/vivew'
const youth = '/pages_D/vivew/youthGame'

/**
 * Returns a function, as act gets the app only when the row runs; tab('球队') by itself taps
 * nothing.
 */
const tab = (name: string) => (app: App) => app.tab(name)

/** The query for the matches of a group's best team. */
const bestOf = (family: string, attrId: string) => async (app: App) => {
  // bestOf('qx', 'Q10065') asks /koru/mobile/qxGoodsScheInfo/selectTeamRankOfMobile.
  const path = `/koru/mobile/${family}GoodsScheInfo/selectTeamRankOfMobile`
  // Relies on the API putting the best team first. An empty list makes the destructuring below
  // throw, before the page is opened.
  const [best] = await app.call<Standing[]>('13800000008', 'POST', path, { attrId })
  const { goodsId, teamSignNo, teamName } = best!
  // These shows replace the empty list in the row, so the name looked for is that of the team just
  // found.
  return { query: { goodsId, attrId, teamSignNo }, shows: [teamName, '决赛', '到底了'] }
}

/**
 * A row that sets query replaces this one whole: { goodsId: 'T1005' } goes without an attrId.
 */
const results = {
  route: `${adult}/scheduleResults/scheduleResults`,
  query: { goodsId: 'T1041', attrId: 'T10411' },
} as const
const youthResults = { route: `${youth}/scheduleResults/scheduleResults`, query: { goodsId: 'Q1008' } } as const
const challenge = { ...youthResults, query: { goodsId: 'Q1006' } }
const youthMatch = (variant: string, scheduleNo: string, shows: Row['shows']): Row => ({
  route: `${youth}/eventDetails/eventDetails`,
  variant,
  query: { scheduleNo },
  shows,
})

export default [
  { ...results, variant: 'teams ranked', shows: ['天山雪豹篮球战队', '场均得分'] },
  { ...results, variant: 'players ranked', act: tab('球员排名'), shows: ['2分球', '天山雪豹篮球战队'] },
  { ...results, variant: 'pools', act: tab('小组排名'), shows: ['A组', /\d+:\d+/, '查看下一组'] },
  { ...results, variant: 'sign-up closed', query: { goodsId: 'T1005' }, shows: ['星火飞鹰', '欧阳杰'] },
  { ...results, variant: 'in play', query: { goodsId: 'T1031' }, shows: ['半决赛', /\d+ - \d+/, 'VS'] },
  { route: `${adult}/eventDetails/eventDetails`, query: { scheduleNo: 'T10131-5' }, shows: ['欧阳杰', '罚球'] },
  {
    route: `${adult}/eventDetails/eventDetails`,
    variant: 'rosters',
    query: { scheduleNo: 'T10101-1' },
    shows: '欧阳杰',
  },
  { route: `${adult}/scheduleList/scheduleList`, prepare: bestOf('thth', 'T10411'), shows: [] },
  {
    route: `${adult}/scheduleList/scheduleList1`,
    query: { goodsId: 'T1005', attrId: 'T10051' },
    shows: ['公开组', 'A组第1名'],
  },
  {
    route: `${adult}/myMatch/myMatch`,
    as: '13800000008',
    query: { userId: 'U800008' },
    shows: ['星火飞鹰', '2分球数', '暂无本场赛事个人得分'],
  },

  { ...youthResults, variant: 'teams ranked', shows: ['朝阳小飞侠', '场均'] },
  { ...youthResults, variant: 'teams', act: tab('球队'), shows: ['朝阳小飞侠', '林一诺'] },
  { ...challenge, variant: 'players', act: tab('球员'), shows: '林一诺' },
  { ...challenge, variant: 'pools of players', act: tab('小组排名'), shows: ['林一诺', '总成绩'] },
  { ...youthResults, variant: 'in play', query: { goodsId: 'Q1004' }, shows: ['林一航', '季军赛'] },
  youthMatch('by player', 'Q10085-1', ['林一诺', '号码', '2分球']),
  youthMatch('by side', 'Q10065-1', ['林一诺', '折返跑', /用时：[\d.]+ 秒/]),
  youthMatch('rosters', 'Q10155-1', ['天河极光', '郭佳怡']),
  { route: `${youth}/scheduleList/scheduleList`, prepare: bestOf('qx', 'Q10065'), shows: [] },
  {
    route: `${youth}/scheduleList/scheduleList1`,
    query: { goodsId: 'Q1020', attrId: 'Q10205' },
    shows: ['U12组', '朝阳小飞侠'],
  },
  {
    route: `${youth}/myMatch/myMatch`,
    as: '13800000002',
    query: { userId: 'P800021' },
    shows: ['朝阳小飞侠', '最佳成绩', '场均成绩'],
  },
] satisfies Row[]
