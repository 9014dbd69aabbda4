/*
 * Describes the ranking boards and a player's growth reports. The boards need no login and differ
 * by type in the query; the reports open as a parent, and taps on tabs bring up their sections.
 */
import type { Row } from '../support/row'

const boards = '/pages_A/vivew/playerRankingList/playerRankingIndex'
const parent = { as: '13800000002', query: { userId: 'P800021', signNo: 'S5006P800021' } }
/**
 * Spread first in its rows, so later keys win. The none row replaces query as a whole, which
 * leaves out signNo as well as the player.
 */
const report = { ...parent, route: '/pages_B/vivew/report/myreport' } as const

export default [
  { route: boards, variant: 'tests', shows: ['U9', '得分', /\d\d\.\d/] },
  { route: boards, variant: 'challenges', query: { type: '1' }, shows: ['决赛', '成绩', /\d\d\.\d\d/] },
  { route: boards, variant: 'points', query: { type: '2' }, shows: ['全国', '点击加载更多'] },
  {
    route: '/pages_A/vivew/playerRankingList/AllEventsDetails',
    query: { provinceCode: '310000', provinceName: '上海市' },
    shows: ['请选择市', /徐汇区\d+月U10-U16晋级测试/],
  },
  { ...report, variant: 'radar', shows: ['林一诺', '全国排名', /最高分： ?[\d.]+cm/, '分析建议'] },
  { ...report, variant: 'items', act: (app) => app.tab('运球技术'), shows: ['绕桩运球', /≤[\d.]+s/] },
  { ...report, variant: 'bars', act: (app) => app.tab('传球与投篮'), shows: ['均值', '一分钟投篮'] },
  { ...report, variant: 'none', as: '13800000008', query: { userId: 'U800008' }, shows: '暂无成长报告' },
  { ...parent, route: '/pages_B/vivew/report/myreportList', shows: ['级别：U11', '地址：北京市', '查看报告'] },
  { ...parent, route: '/pages_B/vivew/report1/report1', shows: ['林一诺', /绕桩运球：[\d.]+s/, '超越全国'] },
] satisfies Row[]
