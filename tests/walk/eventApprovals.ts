/*
 * Lists the walk's rows for approving events: tests, refunds, matches and youth games, as tasks
 * still pending and as finished ones. The pending rows mostly look for the choice to refuse, 不通过,
 * and the finished rows for the outcome or the reason given. The accounts differ in role, and a
 * row names the one that opens its task.
 */
import type { Row } from '../support/row'

/**
 * A prefix without a closing slash: with 'refund' added it ends in 'taskUnfinishrefund', which is
 * the page's name.
 */
const pending = '/pages_A/vivew/taskManage/taskUnfinish/taskUnfinish'
const finished = '/pages_A/vivew/taskManage/taskFinish/taskFinish'
const director = '13800000005'
const operations = '13800000006'
const committee = '13800000007'

/**
 * The finished refund pages take their id inside a JSON text under `data`, while the other rows
 * pass a plain `id`. Patterns such as /级别 U12/ tie a value to its label, so the same value
 * elsewhere on the page doesn't count.
 */
export default [
  {
    route: `${pending}addChallenge`,
    as: committee,
    query: { id: 'T107' },
    shows: ['浦东滨江晋级测试', '推荐人员类型', 'U4-U9', 'U10-U16', '申请人姓名/电话', '不通过'],
  },
  {
    route: `${finished}addChallenge`,
    as: operations,
    query: { id: 'T109' },
    shows: ['西湖之江晋级测试', 'U4-U9', '请补充持证考官', /\d{4}-\d\d-\d\d \d\d:/],
  },
  {
    route: `${pending}refund`,
    variant: 'test',
    as: committee,
    query: { id: 'RF5011P800021' },
    shows: [
      '测试名称',
      /级别 U12/,
      /姓名 林一诺/,
      '报名时间',
      '证件号',
      'KO5011P800021',
      '13800000002',
      '时间与学校活动冲突',
    ],
  },
  {
    route: `${pending}refund`,
    variant: '3x3',
    as: operations,
    query: { id: 'RF2010' },
    shows: [/3x3名称 \d{4} 城市联赛/, '报名时间', '两名队员受伤', '不通过'],
  },
  {
    route: `${finished}refund`,
    variant: 'training',
    as: operations,
    query: { data: JSON.stringify({ id: 'RF5216U800003' }) },
    shows: ['培训名称', /姓名 周立群/, '何雨桐 审核通过'],
  },
  {
    route: `${finished}refund`,
    variant: 'youth',
    as: committee,
    query: { data: JSON.stringify({ id: 'RF2006' }) },
    shows: [/球队\/球员名称 林一诺/, 'LOGO头像', '服装已发放'],
  },
  {
    route: `${pending}Match`,
    as: operations,
    query: { id: 'TA1103' },
    shows: ['高校新生杯', /年龄限制 18-24/, /原价 ￥60/, /级别 L3/, '查看赛事', '不通过'],
  },
  {
    route: `${finished}Match`,
    as: operations,
    query: { id: 'TA1104' },
    shows: ['灯光球场夜赛', /级别 L1/, '比赛时间与同城赛事冲突'],
  },
  {
    route: `${pending}youthGame`,
    as: director,
    query: { id: 'QA1104' },
    shows: ['团队赛/少年3x3', '按球员收费', '最大报名数量', /级别 城市赛/, '赛事预览', '不通过'],
  },
  {
    route: `${finished}youthGame`,
    as: committee,
    query: { id: 'QA1105' },
    shows: ['个人赛/挑战赛', '最大球队数量', '请补充医疗保障方案'],
  },
] satisfies Row[]
