/*
 * Lists the walk's rows for the shop before anything is bought: the front page, search and the
 * goods page. The goods page is opened with different ids to reach its cases, such as a merchant's
 * goods or a size out of stock.
 */
import type { Row } from '../support/row'

const as = '13800000002'
const goodsPage = '/pages_C/vivew/shopping/shoppinGoods'
const results = '/pages_C/vivew/shopping/serch/shopserchResult'

export default [
  { route: '/pages/shopping/shopping', as, shows: ['训练配件', '少年实战篮球鞋', '会员￥215.1', '￥69.90'] },
  { route: '/pages_C/vivew/shopping/shopping', shows: ['训练配件', '少年实战篮球鞋'] },
  {
    route: '/pages_C/vivew/shopping/serch/shopSerch',
    query: { serchType: 'shop' },
    stored: { searShopchList: ['球鞋', '水壶'] },
    shows: ['历史搜索', '水壶'],
  },
  { route: results, query: { inputValue: '包' }, shows: ['综合推荐', '教练员装备包'] },
  { route: results, variant: 'nothing', query: { inputValue: '冰箱' }, shows: '暂无搜索内容' },
  {
    route: goodsPage,
    as,
    query: { id: 'SG1002' },
    shows: ['自营', '会员￥215.1', '正品保证', '最晚24小时内从北京市发货', /商品评价\(\d+\)/, '购买须知'],
  },
  {
    route: goodsPage,
    variant: 'merchant',
    query: { id: 'SG1008' },
    shows: ['星火篮球装备', '联系商家', '最晚48小时内从广东省广州市发货'],
  },
  {
    route: goodsPage,
    variant: 'choice',
    as,
    query: { id: 'SG1007' },
    // The sizes are expected in the sheet that this tap opens.
    act: (app) => app.tap(/规格类型/),
    shows: ['36码', '该规格暂无库存'],
  },
  {
    route: goodsPage,
    variant: 'guarantees',
    query: { id: 'SG1004' },
    // The full wording of the guarantees is likewise looked for after a tap.
    act: (app) => app.tap(/正品保证/),
    shows: ['服务说明', '本店商品满299元免运费'],
  },
] satisfies Row[]
