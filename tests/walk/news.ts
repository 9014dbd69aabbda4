/*
 * Lists the walk's rows for news and event flashbacks, a list and a detail page for each. These
 * pages are opened without an account.
 */
import type { Row } from '../support/row'

export default [
  {
    route: '/pages_C/vivew/informationList/informationList',
    query: { name: '资讯' },
    shows: '晋级测试新版评分标准发布',
  },
  {
    route: '/pages_C/vivew/information/information',
    query: { id: '801' },
    shows: ['十二座城市等你来战', '你需要知道的'],
  },
  {
    route: '/pages_A/vivew/flashBack/flashBackIndex',
    query: { appletCityCode: '110100', regText: '北京市' },
    shows: ['北京市', '北京城市联赛决赛日'],
  },
  { route: '/pages_A/vivew/flashBack/flashBackDetails', query: { orderId: '601' }, shows: ['精彩回顾｜', '次浏览'] },
] satisfies Row[]
