/*
 * Describes the pages about players, recommendations and certificates. Small helpers build what
 * several rows share; rows spread them and then add a variant, texts or a tap. Several pages take
 * a whole record in their query, packed as JSON text, so the objects here have to keep the field
 * names those pages read.
 */
import type { Row } from '../support/row'

const office = { mobileorgCode: '10000001', mobileMerchNo: 'M1001' }
/**
 * Spread as one piece, so the login and the stored values stay together. A row that set its own
 * stored would replace this one whole, permissionsList included.
 */
const staff = { as: '13800000004', stored: { ...office, permissionsList: ['koru:apply:entry:add'] } }
/**
 * sheet('S5101P800022', '6') puts {"signNo":"S5101P800022","identityLevel":"6"} into query.row. as
 * const keeps the route a literal type, where a plain object would widen it to string.
 */
const sheet = (signNo: string, identityLevel: string) =>
  ({
    route: '/pages_A/vivew/player/playerEntry/playerEntry',
    ...staff,
    query: { row: JSON.stringify({ signNo, identityLevel }) },
  }) as const
const player = (as: string, userId: string) =>
  ({ route: '/pages_A/vivew/player/addPlayer', as, query: { userId } }) as const

/**
 * sex is text in one record and a number in the other; JSON.stringify keeps that difference, so
 * the list page is given both forms.
 */
const holders = [
  { userId: 'P800021', name: '林一诺', nameSpell: 'LIN YINUO', sex: '0' },
  { userId: 'U800011', name: '阿不都热合曼·买买提依明', nameSpell: 'ABUDUREHEMAN MAIMAITIYIMING', sex: 1 },
]

export default [
  {
    route: '/pages_A/vivew/player/addPlayer',
    variant: 'new',
    shows: ['请选择球员所在校区', '儿童个人信息监护人同意书'],
  },
  { ...player('13800000002', 'P800021'), variant: 'stored', shows: ['林一诺', 'YINUO', '朝阳总部校区'] },
  {
    ...player('13800000011', 'P800111'),
    variant: 'editing',
    act: (app) => app.tap('编辑'),
    shows: ['GULIMIRE', '请选择球员所在校区'],
  },
  { route: '/pages_A/vivew/player/campus', shows: ['朝阳实验小学校区', 'KORU朝阳训练中心'] },
  { route: '/pages_A/vivew/player/playerEntry/playerEntryselect', ...staff, shows: '请选择测试名称' },
  {
    route: '/pages_A/vivew/player/playerEntry/playerEntrylist',
    ...staff,
    query: { row: JSON.stringify({ id: '5003', goodsId: 'G5003', attrName: 'U12', identityLevel: '9' }) },
    shows: ['林一诺', '110***********0024'],
  },
  { ...sheet('S5101P800022', '6'), variant: 'scored', shows: ['林一航', '绕桩运球', /总成绩 \d+/] },
  {
    ...sheet('S5003P800021', '9'),
    variant: 'to be entered',
    act: (app) => app.tap('评分规则'),
    shows: ['林一诺', '自投自抢'],
  },
  {
    route: '/pages_A/vivew/player/playerPush/playerpushList',
    ...staff,
    shows: [/我已推荐\s?\d+\s?人/, '通过球员数量'],
  },
  { route: '/pages_A/vivew/player/playerPush/playerRecord', ...staff, shows: ['生成二维码', /\d+天\d+时\d+分/] },
  {
    route: '/pages_A/vivew/player/playerPush/playerpushDetitel',
    ...staff,
    query: { item: JSON.stringify({ goodsId: 'G5101' }) },
    shows: ['报名已结束', '未通过'],
  },
  {
    route: '/pages_A/vivew/coach/coachPush',
    variant: 'recommender',
    as: '13800000003',
    stored: office,
    shows: ['石景山首钢园篮球馆', '审核中'],
  },
  { route: '/pages_A/vivew/coach/coachPush', variant: 'anyone else', as: '13800000002', shows: '您还不是推荐方' },
  { route: '/pages_A/vivew/certificateInquires/certificateInquiresIndex', shows: '查 询' },
  {
    route: '/pages_A/vivew/certificateInquires/certificateInquiresList',
    query: { info: JSON.stringify(holders) },
    shows: 'LIN YINUO',
  },
  {
    route: '/pages_A/vivew/certificateInquires/certificateInquiresDetail',
    query: { row: '"P800021"' },
    shows: ['林一诺', '晋级测试 - U11', '2025.05.18'],
  },
] satisfies Row[]
