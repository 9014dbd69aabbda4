/*
 * Lists the walk's rows for handing out coupons: the list, the form and the goods choice, all for
 * one clerk and merchant.
 */
import type { Row } from '../support/row'

const pages = '/pages_A/vivew/mobileoffice/distributeCoupons'
const site = { as: '13800000004', stored: { mobileMerchNo: 'M1001' } }

export default [
  { route: `${pages}/distributeCoupons`, ...site, shows: ['青训赛事/挑战赛', '未使用', '已使用', /年\d\d月\d\d日至/] },
  { route: `${pages}/addCoupons`, ...site, shows: ['请选择业务分类', '一个月', '确认发放'] },
  { route: `${pages}/selectGood`, ...site, query: { commType: '5' }, shows: ['KORU朝阳训练中心装备店', '到底了'] },
] satisfies Row[]
