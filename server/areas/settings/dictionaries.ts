/*
 * Builds the lookup tables that give codes their display names, as lists of entries grouped by
 * type. The two plain objects are easy to edit; `entries` expands them once, when the module
 * loads, and stamps each entry with the code it applies to. The `satisfies` clauses make the type
 * check fail if a card status or card use is left without a name.
 */
import type { CardStatus, CardUse } from '@/records/cards'
import type { Dictionaries } from '@/records/params'
import { logisticsConfig } from '../../../src/pages_C/components/orders/logisticsConfig'
import { orgCode } from '../../world/sample-people'

/**
 * Stands in the `orgCode` of entries that are not tied to one organisation.
 */
const everywhere = '00000000'

/** By type: what each value is called. Ages and levels are the organisation's own, the rest holds everywhere. */
const names = {
  merchAuditStatus: {
    0: '待审核',
    1: '初审通过',
    2: '审核通过',
    3: '审核不通过',
    4: '初审不通过',
    5: '已撤销',
    6: '已生效',
  },
  sex: { 0: '女', 1: '男' },
  status: { 1: '正常', 0: '停用' },
  // As the outside 3x3 player service writes it.
  gender: { Female: '女', Male: '男' },
  teamIdentityLevel: { 1: '领队', 2: '副领队', 3: '主教练', 4: '助理教练', 5: '球员' },
  playerCardType: { 1: '晋级测试', 2: '挑战赛', 3: '少年3x3' },
  qxGoodsCategory: { 1: '个人赛', 2: '团队赛' },
  qxGoodsType: { 1: '挑战赛', 3: '少年3x3' },
  challengeStatus: { 4: '未开始', 5: '报名中', 7: '报名截止', 8: '进行中', 9: '已结束' },
  merchIdentityType: { 1: '认证机构', 2: '青训赛事举办方' },
  userAccIdentityType: { 1: '球员', 2: '教练员', 3: '考官', 4: '裁判员', 5: '篮球机构', 6: '球迷' },
  zgkSchoolType: { 0: '小学', 1: '初中', 2: '高中', 3: '大学' },
  etModelType: { 1: '次卡', 2: '期限卡', 3: '储值卡' },
  cardUnit: { 1: '次', 2: '天', 3: '元' },
  modelCardStatus: { 0: '停用', 1: '启用' },
  modelCardUseStatus: { 0: '未使用', 1: '使用中', 2: '已过期', 3: '已用完' },
  etCardModeStatus: { 0: '已停用', 1: '正常' },
  consumerType: { 1: '持卡人', 2: '绑定成员', 3: '其他人' },
  etTradeType: { 0: '撤销', 1: '发卡', 2: '充值', 3: '消费' },
  etTradeChn: { 1: '移动办公', 2: '管理后台' },
  couponUseStatus: { 0: '未使用', 1: '已使用', 2: '已过期' },
  recommendStatus: { 0: '不需要推荐', 1: '需要推荐' },
  teacherStatus: { 1: '主讲讲师', 2: '助理讲师' },
  signupStatus: { 0: '待支付', 1: '报名成功', 2: '已取消', 3: '报名失败' },
  streamStatus: { 1: '待审核', 2: '报名成功', 3: '审核未通过' },
  logisticsStatus: { '-1': '待发货', 1: '备货中', 2: '已发货', 3: '已收货' },
  refundStatus: { 0: '未退款', 1: '退款成功', 2: '部分退款', 3: '退款中' },
  payMoneyStyle: { WECHAT: '微信支付' },
  expressType: { 1: '快递发货', 2: '无需快递' },
  expressChannel: { 1: '到店自提', 2: '同城配送', 3: '其他' },
  expressCompany: logisticsConfig.code,
  createStyle: { 1: '想法', 2: '文章', 3: '短视频' },
} satisfies Record<string, Record<string, string>> &
  Record<'modelCardStatus' | 'etCardModeStatus', Record<CardStatus, string>> &
  Record<'modelCardUseStatus', Record<CardUse, string>>

/**
 * `goodsLevel` is generated: a length of 11 gives levels 0 to 10, named L0 to L10.
 */
const ownNames = {
  identityLevelGroup: { 1: 'U4-U9', 2: 'U10-U16' },
  goodsLevel: Object.fromEntries(Array.from({ length: 11 }, (_, level) => [level, `L${level}`])),
  ththLevel: { 1: '社区赛', 2: '城市赛', 3: '省级赛', 4: '大区赛', 5: '全国赛' },
  scheduleGroup: { 101: 'A组', 102: 'B组', 103: 'C组', 104: 'D组', 105: 'E组', 106: 'F组', 107: 'G组', 108: 'H组' },
  raceGameType: { 1: '技巧挑战赛', 5: '投篮挑战赛' },
  raceGameCatogry: { 1: '个人赛', 2: '团体赛', 3: '亲子赛' },
  qxGoodsLevel: { 1: '基层', 2: '市级', 3: '省级', 4: '大区', 5: '全国' },
} satisfies Record<string, Record<number, string>>

/**
 * Flattens `{ sex: { 0: '女' } }` into a list under `sex` whose entry has dictValue '0', as object
 * keys are texts. JavaScript puts whole-number keys first in rising order, whatever the order of
 * writing: `status` comes out as 0, 1, and `logisticsStatus` as 1, 2, 3, -1, because '-1' is not
 * such a key.
 */
const entries = (types: Record<string, Record<string, string>>, of: string): Dictionaries =>
  Object.fromEntries(
    Object.entries(types).map(([dictKey, values]) => [
      dictKey,
      Object.entries(values).map(([dictValue, dictName]) => ({ dictKey, dictValue, dictName, orgCode: of })),
    ]),
  )

/**
 * On a type name used in both tables the organisation's list would replace the general one whole,
 * not merge with it.
 */
export const dictionaries: Dictionaries = { ...entries(names, everywhere), ...entries(ownNames, orgCode) }
