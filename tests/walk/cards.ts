/*
 * Lists the walk's rows for membership cards, seen from both sides: the clerk's card and flow
 * lists, and the holder's own card, flows and code. The two sides are spread in from `clerk` and
 * `holder`, which keep account and stored state together. Flow detail pages need a flow number,
 * which `latestFlow` looks up just before.
 */
import type { CardFlow } from '@/records/cards'
import type { Row } from '../support/row'

const office = '/pages_A/vivew/mobileoffice/memberShipCard'
const own = '/pages_B/vivew/vipCard'

/**
 * Builds full permission codes, so 'edit' becomes 'koru:memberShipCard:edit'.
 */
const rights = ['edit', 'recharge', 'consumption', 'flow'].map((right) => `koru:memberShipCard:${right}`)
const clerk = {
  as: '13800000004',
  stored: { mobileMerchNo: 'M1001', permissionsList: [...rights, 'koru:member:flow:revoke'] },
}
const holder = { as: '13800000002' }

/**
 * Returns a `prepare` that searches as the given account and opens the page with the first flow
 * found. It relies on the order of the list and throws when the search finds nothing, so pick a
 * search that has a match.
 */
const latestFlow =
  (as: string, search: object): Row['prepare'] =>
  async (app) => {
    const [flow] = await app.call<CardFlow[]>(as, 'POST', '/et/mobile/etCardFlow/list', search)
    return { query: { flowNo: flow!.flowNo } }
  }

export default [
  { route: `${office}/memberShipList/memberShipList`, ...clerk, shows: [/137\*{4}\d{4}/, '长期有效', '已加载20条'] },
  {
    route: `${office}/memberShipList/memberShipList`,
    variant: 'totals',
    as: '13800000005',
    // Searching for one full phone number is what brings the list down to the single entry
    // expected below.
    async act(app) {
      await app.top.getByPlaceholder('请输入手机号搜索').fill('13800000011')
      await app.tap('查询')
    },
    shows: ['累计发放128640次', '已加载1条，共1条'],
  },
  {
    route: `${office}/memberShipList/memberShipDetail`,
    ...clerk,
    query: { id: 'K1' },
    shows: ['13800000002', '青训学员', '两个孩子共用', '修改', '明细'],
  },
  {
    route: `${office}/memberShipList/editShip`,
    ...clerk,
    query: { id: 'K1' },
    shows: ['陈静', '企业团体', '两个孩子共用'],
  },
  { route: `${office}/memberFlowList/memberFlowList`, ...clerk, shows: [/\d\d月\d\d日/, '已加载20条'] },
  {
    route: `${office}/memberFlowList/memberFlowDetail`,
    ...clerk,
    prepare: latestFlow(clerk.as, { tradeType: '2', userPhone: '13720000001' }),
    shows: ['充值', '+1000.00', '孙晓雯', '交易撤销'],
  },
  { route: `${own}/vipCardDetitel`, ...holder, query: { id: 'K2' }, shows: ['球馆储值卡', '860.50', '长期有效'] },
  { route: `${own}/vipCardFlow`, ...holder, query: { cardNo: '601000001371' }, shows: ['交易量(次)', '+24'] },
  {
    route: `${own}/cardFlowDetitel`,
    ...holder,
    prepare: latestFlow(holder.as, { cardNo: '601000002742' }),
    shows: ['-46.50', '860.50', '移动办公'],
  },
  {
    route: `${own}/qrCode`,
    as: '13800000011',
    query: {
      id: 'K5',
      cardNo: '601000006855',
      modelType: '1',
      modelName: '青少年篮球公园家庭共享训练与比赛全年无限次会员卡',
    },
    shows: ['会员卡(次卡)', /\d{14}/],
  },
  { route: `${own}/cardRecharge`, ...holder, shows: '暂未开通' },
] satisfies Row[]
