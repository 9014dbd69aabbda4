/*
 * Holds the system parameters as one tree, built once when the module loads, and the functions
 * that read it. Small builders turn plain maps into nodes whose codes extend their parent's, and
 * all values are kept as text, with structured ones as JSON. Readers go through `findParam`, which
 * returns the shared node itself, so changing a result changes what later callers get.
 * `withLevels` instead builds new nodes down to the depth asked for and leaves the tree whole.
 * `timeLimit` and `groupNames` turn the stored text back into a number or a list of names.
 */
import { randomUUID } from 'node:crypto'
import type { SysParam } from '@/records/params'
import { ensureSettings } from '../../build/settings'
import { businessNames } from './offers'
import { levels } from './tests'

/**
 * `more` is spread last so that it can replace any default. The empty `children` array matters:
 * `findParam` and `withLevels` recurse into it without checking, and it is what ends their descent
 * at a leaf.
 */
const param = (paramCode: string, paramName: string, more: Partial<SysParam> = {}): SysParam => ({
  paramCode,
  paramName,
  value1: '',
  value2: '',
  value3: '',
  desc: '',
  children: [],
  ...more,
})

/** Choices below a parameter: value and name of each. */
const choices = (parent: string, names: Record<string, string>): SysParam[] =>
  Object.entries(names).map(([value1, name], at) => param(`${parent}_${value1}`, name, { value1, paramSort: at + 1 }))

/**
 * Kept in milliseconds as text, which `timeLimit` converts back: 15 minutes become "900000", and
 * 48 * 60 minutes become "172800000".
 */
const minutes = (count: number) => ({ value1: String(count * 60_000) })

/** How long a member card is valid, or how much longer: each name with its months. */
const validities = (paramCode: string, paramName: string, months: Record<string, number>) =>
  param(paramCode, paramName, {
    children: Object.entries(months).map(([value1, count]) =>
      param(`${paramCode}_${count}`, value1, { value1, value2: String(count) }),
    ),
  })

/** The card desk's quick amounts for counted cards, those of days and amount cards. */
const quickAmounts = (times: string, days: string, yuan: string) => ({
  value1: JSON.stringify({ 1: times, 2: days, 3: yuan }),
})

/**
 * Must stand above `params`, whose initializer reads the map keys from it while the module loads.
 */
const settings = ensureSettings()

/**
 * Model ids count from "001" but the picture files from 0, so "001" uses frame/0.png and
 * template/0.jpg. The whole list travels as JSON in value1 of "playerMoment".
 */
const posterTemplates = ['001', '002', '003'].map((modelId, at) => ({
  modelId,
  modelUrl: `/files/sample/frame/${at}.png`,
  thumbUrl: `/files/sample/template/${at}.jpg?type=1&size=300`,
  bgUrl: '/files/sample/blank/0.jpg',
}))

/**
 * Goes out as one JSON text in value1 of "MobilebackgroundImg", so the group and picture names
 * here are the very keys that a reader of that text finds. Renaming one changes the answer without
 * any type error in this module.
 */
const pictures = {
  index: { conTopBackgroundImage: '/files/sample/header/0.png' },
  my: {
    mycard_img: '/files/sample/backdrop/3.jpg',
    my_certificate_lecturer: '/files/sample/banner/2.jpg',
    lecturerList_lecturer: '/files/sample/backdrop/1.jpg',
    rankingList_bg: '/files/sample/backdrop/2.jpg',
    myreport_bagImg: '/files/sample/header/0.png',
    myreport_bottom_img: '/files/sample/banner/25.jpg',
    myPlayerShareImg: '/files/sample/poster/0.jpg',
    certificateInquiresIndex_main_campus: '/files/sample/backdrop/1.jpg',
  },
  U10U16_bagImg: {
    myReport_U10U16_bagImg: '/files/sample/backdrop/0.jpg',
    myReport_U10U16_tailbagImg: '/files/sample/banner/25.jpg',
  },
  shareRanking: {
    shareHeadbagImgOne: '/files/sample/medal/0.png',
    shareHeadbagImgTwo: '/files/sample/medal/1.png',
    shareHeadbagImgThree: '/files/sample/medal/2.png',
    shareHeadbagImgFour: '/files/sample/medal/3.png',
    shareContbagImg: '/files/sample/backdrop/2.jpg',
  },
  conAccountBackground: { backgroundImg: '/files/sample/banner/4.jpg', headImg: '/files/sample/logo/0.png' },
  mobileOfficeBigData: { org_bg_img: '/files/sample/backdrop/1.jpg' },
}

/** Colour of each of the eleven levels, and its code in the outside 3x3 player service. */
const levelColours = [
  '#BFC5CF',
  '#9CC9B5',
  '#74BFA4',
  '#4DB0A0',
  '#2A9DA6',
  '#2E8FC2',
  '#3F76C4',
  '#6A62BD',
  '#9A55AE',
  '#CC4C80',
  '#E0603F',
]

/** The last place of each ranking board. */
const boardDepths = {
  countryShow: 200,
  provinceShow: 100,
  examShow: 50,
  qxCountryShow: 200,
  qxProvinceShow: 100,
  integralCountryShow: 500,
  integralProvinceShow: 200,
}

/**
 * Whole-number keys are listed in ascending order however they are written, so `choices` gives
 * these the sort places 1 to 4, while value1 keeps "2" to "5". To reorder such choices, changing
 * the order of the lines is not enough.
 */
const trainingTypes = { 2: '教练员培训', 3: '考官培训', 4: '专题培训', 5: '裁判员培训' }

/**
 * Each size spans ten centimetres and the next starts one above it: S is 151-160, M 161-170 and
 * 2XL, at index 4, 191-200. The rows are joined with an empty string because an array turned into
 * text directly would put commas between them.
 */
const generalSizes =
  '<p>请按身高选择尺码。介于两个尺码之间的，建议选择较大的一个。</p><table><tr><th>尺码</th><th>身高（厘米）</th></tr>' +
  ['S', 'M', 'L', 'XL', '2XL']
    .map((size, at) => `<tr><td>${size}</td><td>${151 + 10 * at}-${160 + 10 * at}</td></tr>`)
    .join('') +
  '</table>'

/**
 * Codes should be unique in the whole tree, since `findParam` returns a single match wherever it
 * sits. That is why the three groups under "IDType2" share one prefix but use separate value
 * ranges: "IDType2_21" and "IDType2_101" can be found without knowing their group. `validities`
 * puts the months into the code, so two names in one map need different counts; 长期有效 becomes
 * "createValidity_0" with value2 "0". Levels and business names are read while this list is built,
 * so their modules must have loaded by then. The `randomUUID` value is drawn once and stays the
 * same until the process restarts.
 */
const params: readonly SysParam[] = [
  param('MobilebackgroundImg', '应用图片', { value1: JSON.stringify(pictures) }),
  param('invalidSeconds', '报名支付时限', minutes(15)),
  param('qxTeamInvalidSeconds', '青训球队组队时限', minutes(48 * 60)),
  param('teamInvalidSeconds', '3x3球队组队时限', minutes(24 * 60)),
  // "1" and "2" are open; "3" is closed and shows the notice.
  param('ththMobileSignUp', '3x3报名开关', { value1: '1', value2: '报名系统维护中，请稍后再试。' }),
  param('qxMobileSignUp', '青训报名开关', { value1: '1', value2: '报名系统维护中，请稍后再试。' }),
  param('activInvalidSeconds', '活动支付时限', minutes(15)),
  param('shopInvalidSeconds', '商城支付时限', minutes(30)),
  param('commentTags', '评价标签', {
    children: choices('commentTags', { 1: '质量很好', 2: '物流很快', 3: '性价比高', 4: '孩子喜欢', 5: '包装完好' }),
  }),
  param('communitCategory', '社区话题', {
    children: choices('communitCategory', {
      1: '训练日常',
      2: '比赛现场',
      3: '技术教学',
      4: '亲子篮球',
      5: '装备分享',
      6: '约球组队',
    }),
  }),
  param('ththHomeBreakNum', '首页赛事单行数量', { value1: '3' }),
  param('GDMapKey', '地图服务', { value1: settings.VITE_MAP_KEY, value2: settings.VITE_WEB_MAP_KEY }),
  param('KoruApplication', '3x3球员数据服务', { value1: '/player-service', value2: randomUUID() }),
  param('checkMethod', '报名表校验方式', {
    children: choices('checkMethod', { 1: '手机号', 2: '邮箱', 3: '身份证号', 4: '整数', 5: '小数', 6: '数值范围' }),
  }),
  param('goodsType', '活动类型', {
    children: [
      param('goodsType01', '晋级测试', { value1: '0', children: choices('goodsType01', { 1: '球员' }) }),
      param('goodsType02', '培训', { value1: '1', children: choices('goodsType02', trainingTypes) }),
    ],
  }),
  param('goods_level', '赛事等级', {
    children: levelColours.map((value2, level) =>
      param(`goods_level_${level}`, `L${level}`, { value1: String(level), value2, value3: String(100 + level) }),
    ),
  }),
  param('qxGoodsAttrStag', '青训赛事阶段', {
    children: choices('qxGoodsAttrStag', { 1: '小组赛', 31: '1/4决赛', 32: '半决赛', 33: '季军赛', 34: '决赛' }),
  }),
  param('IDType1', '球员级别', {
    children: choices('IDType1', Object.fromEntries(levels.map(({ value, name }) => [value, name]))),
  }),
  // A level's code is its tree's and its value.
  param('IDType2', '教练员级别', {
    children: [
      param('IDType2_own', 'KORU教练员', {
        children: choices('IDType2', { 21: '初级教练员', 22: '中级教练员', 23: '高级教练员' }),
      }),
      param('IDType2_other1', '中国篮协教练员证书', {
        children: choices('IDType2', {
          101: '篮协E级',
          102: '篮协D级',
          103: '篮协C级',
          104: '篮协B级',
          105: '篮协A级',
        }),
      }),
      param('IDType2_other2', '社会体育指导员证书', {
        children: choices('IDType2', { 201: '三级指导员', 202: '二级指导员', 203: '一级指导员' }),
      }),
    ],
  }),
  param('IDType3', '考官级别', { children: choices('IDType3', { 31: '晋级测试考官', 32: '主考官' }) }),
  param('identityType1', '级别组', { children: choices('identityType1', { 1: 'U4-U9', 2: 'U10-U16' }) }),
  param('examMerchU4U9', 'U4-U9合同模板', { value1: '/files/platsource/contract-U4-U9.pdf' }),
  param('examMerchU10U16', 'U10-U16合同模板', { value1: '/files/platsource/contract-U10-U16.pdf' }),
  param('certificateOther', '教练员证书', {
    children: [
      param('certificateOther_1', '中国篮协教练员证书', {
        value1: '1',
        children: choices('certificateOther_1', { 1: 'E级', 2: 'D级', 3: 'C级', 4: 'B级', 5: 'A级' }),
      }),
      param('certificateOther_2', '社会体育指导员证书', {
        value1: '2',
        children: choices('certificateOther_2', { 1: '三级', 2: '二级', 3: '一级' }),
      }),
    ],
  }),
  param('recommendType', '推荐人类型', { children: choices('recommendType', { 1: '教练员', 2: '推荐方', 3: '站点' }) }),
  param('channe_litem_btn', '推荐方申请入口', { value1: '1' }),
  param('examMerchApplyMsg', '站点申请', { value1: '1', value2: '站点申请暂未开放，请关注后续通知。' }),
  // "0" sends coaches to the partner academy.
  param('coachSignupStatus', '教练员报名', { value1: '1' }),
  param('clothingSize', '衣服尺码', {
    children: [param('clothingSize_1', '通用尺码表', { value3: generalSizes })],
  }),
  param('etChargeDefaultList', '发卡快捷充值量', quickAmounts('24,12,48,96', '30,60,90,365', '500,1000,2000,5000')),
  param('etRechargeDefaultList', '快捷充值量', quickAmounts('12,24,48,96', '30,60,90,365', '200,500,1000,2000')),
  param('etTradeDefaultList', '快捷消费量', quickAmounts('1,2,3,4', '1,2,7', '30,50,80,120')),
  validities('createValidity', '发卡有效期', { 一年: 12, 半年: 6, 三个月: 3, 长期有效: 0 }),
  validities('chargeValidity', '有效期延长', { 不延长: 0, 三个月: 3, 半年: 6, 一年: 12 }),
  param('couponBussType', '优惠券业务分类', { children: choices('couponBussType', businessNames) }),
  param('servicePhone', '客服电话', { value1: '400-000-0303' }),
  param('playerMoment', '精彩瞬间海报模板', { value1: JSON.stringify(posterTemplates) }),
  ...Object.entries(boardDepths).map(([code, depth]) => param(code, '排行榜显示名次', { value1: String(depth) })),
  param('rankQrCodeParam', '排行榜二维码', { value1: '1' }),
  // "0" is on.
  ...['shopActivSwitch', 'courseActivSwitch', 'activActivSwitch'].map((code) =>
    param(code, '推荐海报', { value1: '0' }),
  ),
  param('recommendRewardRule', '推荐奖励规则', {
    desc: '好友通过你分享的卡片或海报完成购买后，奖励会在订单完成七天后发放到你的账户。订单退款的，不发放奖励。',
  }),
  ...['androidversion', 'iosversion'].map((code) =>
    param(code, '最新版本', { value1: '2.4.0', value2: '/files/release/koru-2.4.0.apk', desc: '优化使用体验。' }),
  ),
]

/**
 * Looks through the given list first and only then into the children, branch by branch, so a match
 * on the current level wins over a deeper one. "IDType2_101" is not at the top, so the branches
 * are searched until the second group under "IDType2" yields it. The `map` searches all the
 * branches before `find` takes the first hit. An unknown or undefined code walks the whole tree
 * and gives undefined, which callers must handle.
 */
export function findParam(code: string | undefined, among = params): SysParam | undefined {
  return (
    among.find(({ paramCode }) => paramCode === code) ??
    among.map(({ children }) => findParam(code, children)).find(Boolean)
  )
}

/** A parameter with as many levels below it as asked for. */
export const withLevels = (of: SysParam, levels: number): SysParam => ({
  ...of,
  children: levels > 0 ? of.children.map((child) => withLevels(child, levels - 1)) : [],
})

/** The milliseconds that a time limit such as "invalidSeconds" allows. */
export const timeLimit = (code: string) => Number(findParam(code)?.value1)

/** Level groups by name, for their values joined by ",". */
export const groupNames = (values: string) =>
  findParam('identityType1')!
    .children.filter(({ value1 }) => values.split(',').includes(value1))
    .map(({ paramName }) => paramName)
    .join('、')
