/*
 * Describes the shop's order pages from both sides: a buyer sees the list, details and parcels, a
 * merchant the deliveries and the form to send them. Most rows rely on orders that are there
 * already. The unpaid one shows a running countdown, so prepare gets a login and places the order
 * just before the page opens.
 */
import { newMember } from '../support/people'
import type { Row } from '../support/row'
import { unpaidOrder } from '../support/shop'

const buyer = { as: '13800000002' }
/**
 * Merchant rows name an order as orderNoMerch, where the buyer's use orderId or orderNo; SO2003-1
 * is opened both ways.
 */
const merchant = {
  as: '13800000004',
  stored: { mobileorgCode: '10000001', mobileMerchNo: 'M1001', permissionsList: ['koru:apply:delivery:add'] },
}

const list = '/pages_C/vivew/shopping/shoppingOrder/shoppingOrderList'
const detail = '/pages_C/vivew/shopping/shoppingOrder/shoppingOrederDetitel'
const logistics = '/pages_C/vivew/shopping/shoppingOrder/myLogistics'
const form = '/pages_C/vivew/deliveryManagement/deliveryForm'

/**
 * The pattern 4\d 时 holds for 40 to 49 hours left, so the delivery list needs an order that is
 * just hours into its 48. In the cancelled row, [\d/: ]+ lets no other words stand between time
 * and status, which ties both to one order.
 */
export default [
  { route: list, ...buyer, shows: ['KORU朝阳训练中心装备店', '去评价', '部分退款'] },
  {
    route: list,
    variant: 'unpaid',
    // The row has no login of its own: the new one comes back in as, so the list opens for the
    // person who has the order.
    async prepare(app) {
      const as = newMember()
      // Awaited, as the order must be there before the list is opened.
      await unpaidOrder(app, as, ['SG1021-3', 'SG1022-3'])
      return { as }
    },
    shows: /倒计时 \d\d分\d\d秒/,
  },
  { route: list, variant: 'cancelled', ...buyer, act: (app) => app.tab('已取消'), shows: /下单时间: [\d/: ]+已取消/ },
  {
    route: list,
    variant: 'courses',
    ...buyer,
    query: { orderType: '1' },
    shows: [/\d+节/, '已支付', /\d 已取消/],
  },
  {
    route: detail,
    ...buyer,
    query: { orderId: 'SO2002-1' },
    shows: ['待发货', '最晚48小时内从北京市发货', '-￥10', '请在背后印 11 号', '微信支付'],
  },
  {
    route: detail,
    variant: 'refunded',
    ...buyer,
    query: { orderId: 'SO2006-1' },
    shows: ['退款成功', '已退款运费金额 ￥5'],
  },
  { route: detail, variant: 'no number', ...buyer, shows: '暂无数据' },
  {
    route: logistics,
    ...buyer,
    query: { orderNo: 'SO2003-1' },
    shows: ['发货渠道：京东物流', '快递员已上门揽收', '发货渠道：其他'],
  },
  {
    route: logistics,
    variant: 'merchant',
    ...merchant,
    query: { type: 'merch', orderNoMerch: 'SO2003-1' },
    act: (app) => app.tap(/发货渠道：其他/),
    shows: ['陈静 13800000002', '已放在前台', '追加物流'],
  },
  {
    route: '/pages_C/vivew/shopping/serch/orderSerchResult',
    ...buyer,
    query: { inputValue: '鞋' },
    shows: ['￥802 共4件', '已支付', '查看物流'],
  },
  {
    route: '/pages_C/vivew/deliveryManagement/deliveryManagement',
    ...merchant,
    shows: ['订单编号：SO2002-1', /距发货还剩 4\d 时/, /发货已超时 \d\d 时/, /共\d+条，合计[\d.]+元/],
  },
  {
    route: '/pages_C/vivew/deliveryManagement/deliveryInfo',
    ...merchant,
    query: { orderNoMerch: 'SO2011-1' },
    shows: ['商户名称：KORU朝阳训练中心装备店', '买家信息 阿不都热合曼', '学校放假期间', '前往发货'],
  },
  { route: form, ...merchant, query: { orderNoMerch: 'SO2011-1' }, shows: ['幸福南路', '快递发货', '请选择发货渠道'] },
  {
    route: form,
    variant: 'being refunded',
    ...merchant,
    query: { orderNoMerch: 'SO2008-1' },
    shows: '退款状态：退款中',
  },
  {
    route: form,
    variant: 'adding',
    ...merchant,
    query: { type: 'add', orderNoMerch: 'SO2003-1' },
    shows: ['京东物流', '已放在前台', '请选择发货渠道'],
  },
] satisfies Row[]
