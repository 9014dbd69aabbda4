/*
 * Lists the taps that lead through each package of the app, as plain data. A road's steps are in
 * order: each text is looked for on the page that the step before left in front, so a "back" has
 * to match a page opened earlier. A new step in the middle therefore changes what the later ones
 * start from. The import is of a type alone, so no app code is loaded with it.
 */
import type { RoutePath } from '@/config/routes'

interface Step {
  /** The text to tap, on the page in front. */
  tap: string
  /**
   * A RoutePath, so a route missing from the app's own type fails the type check.
   */
  route: RoutePath
  /**
   * May be the same as the tapped text: 城市联赛 stands both in the list and on the detail page it
   * leads to.
   */
  shows: string
  /** Under which the step is measured; one without only leads on. */
  name?: string
}

export interface Road {
  /**
   * Left out for a visitor, for whom 我的 leads to the login page and not to /pages/my/my.
   */
  as?: string
  /** "back" closes the page in front. */
  steps: (Step | 'back')[]
}

/**
 * The roads that use mine all log in with this number, so the text that mine expects has to fit
 * this account.
 */
const MOTHER = '13800000002'
/**
 * Has no name, so it leads on unmeasured; the pages road spreads it and adds one to have it
 * measured.
 */
const mine: Step = { tap: '我的', route: '/pages/my/my', shows: '林一诺' }

/** From the home tab to a list, a detail and a form of each package; pages_B has no form. */
export const roads: Record<string, Road> = {
  'pages, visitor': {
    steps: [{ name: 'form: login', tap: '我的', route: '/pages/login/login-App', shows: '短信验证码登录' }],
  },
  pages: {
    as: MOTHER,
    steps: [
      { name: 'list: shop', tap: '商城', route: '/pages/shopping/shopping', shows: '青训比赛服套装' },
      { name: 'list: posts', tap: '社区', route: '/pages/realTimeList/realTimeList', shows: '手感终于回来了' },
      { ...mine, name: 'detail: mine' },
      { name: 'detail: certificate', tap: '球员证书', route: '/pages/my/certificate', shows: '三级' },
    ],
  },
  pages_A: {
    as: MOTHER,
    steps: [
      {
        name: 'list: sites',
        tap: '查找站点',
        route: '/pages_A/vivew/authenticationSite/authenSiteList',
        shows: '朝阳训练中心',
      },
      {
        name: 'detail: site',
        tap: '朝阳训练中心',
        route: '/pages_A/vivew/authenticationSite/authenSiteDetitel',
        shows: '周立群',
      },
      'back',
      'back',
      mine,
      { name: 'form: new player', tap: '添加球员', route: '/pages_A/vivew/player/addPlayer', shows: '监护人同意书' },
    ],
  },
  pages_B: {
    as: MOTHER,
    steps: [
      mine,
      { name: 'list: points', tap: '可兑换积分', route: '/pages_B/vivew/integral/integralPoints', shows: '抵扣报名费' },
      'back',
      { name: 'detail: report', tap: '成长报告', route: '/pages_B/vivew/report/myreport', shows: '全国排名' },
    ],
  },
  pages_C: {
    as: MOTHER,
    steps: [
      mine,
      {
        name: 'list: orders',
        tap: '我的订单',
        route: '/pages_C/vivew/shopping/shoppingOrder/shoppingOrderList',
        shows: '亲子球衣',
      },
      { name: 'form: review', tap: '去评价', route: '/pages_C/vivew/shopping/goodsEstimate', shows: '便携摇摇杯' },
      'back',
      'back',
      { tap: '商城', route: '/pages/shopping/shopping', shows: '青训比赛服套装' },
      {
        name: 'detail: goods',
        tap: '青训比赛服套装',
        route: '/pages_C/vivew/shopping/shoppinGoods',
        shows: '正品保证',
      },
    ],
  },
  pages_D: {
    as: '13800000008',
    steps: [
      {
        name: 'list: activities',
        tap: '活动报名',
        route: '/pages_D/vivew/activityManage/activityList',
        shows: '少年控球训练营',
      },
      'back',
      { name: 'list: 3x3', tap: '3x3赛事', route: '/pages_D/vivew/ththList/ththList', shows: '城市联赛' },
      {
        name: 'detail: competition',
        tap: '城市联赛',
        route: '/pages_D/vivew/competition/eventDetails',
        shows: '城市联赛',
      },
      'back',
      'back',
      { tap: '球员报名', route: '/pages_D/vivew/eventRegistration/index', shows: '代表队选拔' },
      {
        name: 'form: registration',
        tap: '代表队选拔',
        route: '/pages_D/vivew/eventRegistration/activityInfo',
        shows: '立即报名',
      },
    ],
  },
}
