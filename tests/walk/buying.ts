/*
 * Lists the walk's rows for buying: address book and form, cart, checkout, single orders, and
 * goods reviews. Each row pairs a route with the texts expected on it, and where needed an
 * account, a query or a step to take. The checkout and unpaid-order rows need data made at run
 * time, so their `prepare` gets it through the shop helpers and returns it as events or a query.
 */
import type { Row } from '../support/row'
import { toBuy, unpaidOrder } from '../support/shop'

/**
 * Named `as` so that rows can use the shorthand property. The new-address row also expects this
 * number as a text.
 */
const as = '13800000002'
const long = '13800000011'
const book = '/pages_A/vivew/address/addressList'
const form = '/pages_A/vivew/address/addressCreate'
const cart = '/pages_C/vivew/cart/cart'
const checkout = '/pages_C/vivew/shopping/shoppingPay/shoppingPay'
const unpaid = '/pages_C/vivew/shopping/shoppingOrder/shoppingOrederDetitelTobepaid'
const reviews = '/pages_C/vivew/shopping/shoppingEstimate'
const writing = '/pages_C/vivew/shopping/goodsEstimate'

export default [
  { route: book, as, shows: ['默认', '北京市 朝阳区 朝阳公园南路1号', '新疆维吾尔自治区 乌鲁木齐市'] },
  { route: book, variant: 'long', as: long, shows: '请放门卫处' },
  { route: book, variant: 'empty', as: '13800000001', shows: ['暂无收获地址', '新建收货地址'] },
  { route: form, variant: 'new', as, shows: ['陈静', as, '请选择所在地区'] },
  { route: form, variant: 'stored', as, query: { id: '3' }, shows: ['林建军', '天山区', '天山花园', '删除'] },

  { route: cart, as, shows: ['购物车共5件商品', 'KORU官方商城', '￥69.90', '会员￥', '合计:￥0.00'] },
  {
    route: cart,
    variant: 'selected',
    as: long,
    // The count of 121 is expected once everything has been ticked.
    act: (app) => app.top.getByText('全选').click(),
    shows: '已选121件商品',
  },
  { route: cart, variant: 'empty', as: '13800000001', shows: '挑点喜欢的装进购物车～' },

  {
    route: checkout,
    as,
    query: { type: 'shop' },
    // The omitted count stands for one piece: 1 of SG1002-1 and 2 of SG1008-1 make the 3 expected
    // below.
    prepare: async (app) => ({
      events: { goodsPlace: [await toBuy(app, 'SG1002-1'), await toBuy(app, 'SG1008-1', 2)] },
    }),
    shows: ['朝阳公园南路1号', '从北京市发货', '从广东省广州市发货', '代金券（¥15）', '共3件商品'],
  },
  {
    route: checkout,
    variant: 'no address',
    as: '13800000001',
    // The address book row for this account expects an empty list, hence the prompt to add an
    // address here.
    prepare: async (app) => ({ events: { goodsPlace: [await toBuy(app, 'SG1003-1')] } }),
    shows: ['请添加收货地址', '立即支付'],
  },
  {
    route: unpaid,
    as: long,
    // The order number exists only after the order is placed. It is placed for `long`, the same
    // account that opens the page, and the last argument comes back as an expected text.
    prepare: async (app) => {
      const { orderNo } = await unpaidOrder(app, long, ['SG1003-1', 'SG1011-1'], '周末也可以收货')
      return { query: { orderNo } }
    },
    shows: ['待支付', '支付关闭', '请放门卫处', '周末也可以收货', '立即支付'],
  },
  { route: unpaid, variant: 'cancelled', as, query: { orderNo: 'SO2010' }, shows: ['已取消', 'SO2010'] },

  {
    route: reviews,
    query: { orgCode: '10000001', goodsId: 'SG1001', merchNo: 'M0001' },
    shows: ['全部 45', '匿名用户', '商家回复：'],
  },
  {
    route: reviews,
    variant: 'merchant',
    as: '13800000004',
    query: { orgCode: '10000001', goodsId: 'SG1010', merchNo: 'M1001' },
    shows: '回 复',
  },
  {
    route: reviews,
    variant: 'none',
    query: { orgCode: '10000001', goodsId: 'SG1009', merchNo: 'M0001' },
    shows: '暂无数据',
  },
  { route: writing, as, query: { orderNoMerch: 'SO2004-2' }, shows: ['质量很好', '匿名评价', '提 交'] },
  { route: writing, variant: 'finished', as, query: { orderNoMerch: 'SO2005-1' }, shows: '已完成评论' },
] satisfies Row[]
