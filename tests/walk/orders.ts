/*
 * Describes the order pages as rows: a login, a query and the texts to find. Where an order's id
 * can't be written down beforehand, prepare asks the API for it, and the query it returns is the
 * one the page is opened with.
 */
import type { Order } from '@/records/orders'
import type { Row } from '../support/row'

const as = '13800000002'
const orderList = '/pages_A/vivew/order/orderList'
const payResult = '/pages_A/vivew/order/payResult'
/**
 * The cancelled row spreads this first and then sets payStatus to '2'; the other way round '1'
 * would win.
 */
const paid = { payStatus: '1', orgCode: '10000001' }

/**
 * Finds its order at run time by wanted, which is compared with category. The parameter as hides
 * the constant above, so the lookup and the page share one login.
 */
const teamOrder = (variant: string, as: string, wanted: string, shows: string): Row => ({
  route: '/pages_A/vivew/order/orederDetitel',
  variant,
  as,
  shows,
  async prepare(app) {
    const orders = await app.call<Order[]>(as, 'POST', '/koru/mobile/koruOrderInfo/list', { pageSize: 300 })
    // Takes the first match; with none, destructuring undefined throws and the page isn't opened.
    const { orderId } = orders.find(({ category, payStatus }) => category === wanted && payStatus === '2')!
    return { query: { orderId } }
  },
})

export default [
  { route: orderList, as, query: { activeIndex: '0' }, shows: [/我的报名\(\d\d\)/, 'U12 林一诺', '退款成功'] },
  {
    route: orderList,
    variant: 'teams',
    as: '13800000003',
    query: { activeIndex: '1' },
    shows: ['朝阳小飞侠', /入队倒计时 \d\d 时 \d\d 分/, '球队管理'],
  },
  {
    route: '/pages_A/vivew/order/payMentok',
    as,
    // Places a new order on each run, so the row needs none left over from before.
    async prepare(app) {
      const { orderId } = await app.call<Order>(as, 'POST', '/koru/mobile/koruOrderInfo/create', {
        goodsId: 'G5009',
        attrId: 'A5009-2',
        attrTimeId: 'A5009-2-01',
        userId: 'P800022',
        clothingSize: '150',
      })
      return { query: { category: '0', orderId } }
    },
    shows: ['林一航', '衣服尺码', '立即支付'],
  },
  { route: payResult, as, query: { ...paid, commType: '1' }, shows: ['支付成功', '少年实战篮球鞋'] },
  {
    route: payResult,
    variant: 'cancelled',
    as,
    query: { ...paid, payStatus: '2', commType: '4' },
    shows: ['支付取消', '装备包'],
  },
  {
    route: '/pages_A/vivew/order/orederDetitel',
    as,
    query: { orderId: 'KO5014P800021' },
    shows: ['林一诺', '退款失败', '服装已发放', '申请退款'],
  },
  teamOrder('3x3', '13800000008', '2', '欧阳杰'),
  teamOrder('youth', as, '4', '订单金额'),
  {
    route: '/pages_A/vivew/order/ordeRefund',
    as,
    query: { orderId: 'KO5002P800021' },
    shows: ['退款原因', '点击上传'],
  },
] satisfies Row[]
