/*
 * Describes the activity pages for tests and trainings, with lecturers, size tables and certified
 * sites. category picks between tests, '0', and trainings, '1', in both list and detail. The
 * sheets to sign up need a login and one or more taps, which taps puts together.
 */
import type { App } from '../support/app'
import type { Row } from '../support/row'

const detail = '/pages_A/vivew/activity/activityDetitel'
const list = '/pages_A/vivew/activity/activityList'
const lecturer = '/pages_A/vivew/activity/lecturerList'
const sizes = '/pages_A/vivew/sizeTable/sizeTable'
const test = { id: '5007', category: '0' }
/**
 * Goes with both lecturers, so L1 and L2 are opened for one course.
 */
const training = { goodsId: 'G5202', attrId: 'A5202-22' }

const taps =
  (...names: string[]) =>
  async (app: App) => {
    // One after the other: in taps('U12', '立即报名', '150') a later name may be on the page only
    // after the earlier tap.
    for (const name of names) await app.tap(name)
  }

/**
 * 02天 in the closing row is fixed while hours and minutes are free, so its countdown must stand
 * between two and three days whenever the row runs.
 */
export default [
  { route: list, variant: 'tests', query: { category: '0', identityType: '1' }, shows: ['U10-U16晋级测试', '报名中'] },
  { route: list, variant: 'trainings', query: { category: '1' }, shows: ['全部培训', '早鸟价', '免费'] },
  { route: detail, variant: 'test', query: test, act: taps('U10'), shows: ['人已报', '人员已满', '不限人数'] },
  { route: detail, variant: 'closing', query: { id: '5016', category: '0' }, shows: /02天\d\d时\d\d分/ },
  {
    route: detail,
    variant: 'test sheet',
    as: '13800000002',
    query: test,
    act: taps('U12', '立即报名', '150'),
    shows: ['LIN YINUO', '141-150'],
  },
  {
    route: detail,
    variant: 'training',
    query: { id: '5202', category: '1' },
    shows: ['沈国梁', '主讲讲师', '学员须知'],
  },
  {
    route: detail,
    variant: 'training sheet',
    as: '13800000011',
    query: { id: '5204', category: '1' },
    act: taps('立即报名'),
    shows: ['签名照', '相关经历'],
  },
  { route: lecturer, variant: 'résumé', query: { id: 'L2', ...training }, shows: ['塞尔维亚', '主讲方向'] },
  {
    route: lecturer,
    variant: 'courses',
    query: { id: 'L1', ...training },
    act: (app) => app.tab('课程安排'),
    shows: [/\d\d天\d\d时\d\d分/, '报名未开始', '早鸟价'],
  },
  { route: sizes, variant: 'of a level', query: { orgCode: '10000001', businessCode: 'size_koru_001' }, shows: '胸围' },
  { route: sizes, variant: 'general', shows: '2XL' },
  {
    route: '/pages_A/vivew/authenticationSite/authenSiteList',
    query: { appletCityCode: '440100', regText: '广州市' },
    shows: ['天河星火篮球俱乐部', '相关推荐', '福田莲花山篮球公园'],
  },
  {
    route: '/pages_A/vivew/authenticationSite/authenSiteDetitel',
    query: { id: 'S1001' },
    shows: ['北京市 朝阳区 工人体育场北路8号', '人已报名', '周立群', '往期精彩回顾'],
  },
] satisfies Row[]
