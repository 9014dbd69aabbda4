/*
 * Lists the walk's rows for the community pages: the feeds, single posts, and the personal pages
 * with their fans, collections, news and comments. Pages that serve several cases are repeated
 * with a `variant`, and it is the query or the account that makes the difference, such as `type`
 * '0' for fans and '1' for follows.
 */
import type { Row } from '../support/row'

const MOTHER = '13800000002'
const COACH = '13800000003'
/**
 * Prefix for the personal pages; rows add the rest of the path.
 */
const HOME = '/pages_C/vivew/myHomePages'

/**
 * Patterns such as /获得 [1-9]/ ask for a count above zero, so '获得 0' would not pass where '获得 12'
 * does.
 */
export default [
  { route: '/pages/realTimeList/realTimeList', shows: ['一诺妈妈', '手感终于回来了', '孩子学篮球的第一年'] },
  { route: '/pages_C/vivew/realTimeList/realTimeList', as: MOTHER, shows: '手感终于回来了' },
  { route: '/pages_C/vivew/realTime/realTime', variant: 'idea', query: { id: '1' }, shows: ['手感终于回来了', '来自'] },
  {
    route: '/pages_C/vivew/realTime/realTime',
    variant: 'article',
    as: MOTHER,
    query: { id: '3', type: 'article' },
    shows: ['兴趣比动作重要', '评论 26', '周教练回复：'],
  },
  { route: '/pages_C/vivew/realTime/realTime', variant: 'video', query: { id: '5' }, shows: ['体前变向', '00:30'] },
  {
    route: '/pages_C/vivew/realTime/realTime',
    variant: 'rejected',
    as: MOTHER,
    query: { id: '208' },
    shows: '审核失败：图片与篮球无关',
  },
  { route: '/pages_C/vivew/videoInfo/videoInfo', query: { id: '5', status: '2' }, shows: ['体前变向', '关注'] },
  { route: `${HOME}/personIndex`, as: MOTHER, shows: ['一诺妈妈', '申请企业认证', '审核中', '审核失败', /获得 [1-9]/] },
  { route: `${HOME}/personIndex`, variant: 'new', as: '13800000001', shows: '快来创建你的作品' },
  { route: `${HOME}/personIndex`, variant: 'enterprise', as: '13800000009', shows: ['星火篮球俱乐部', '认证信息'] },
  { route: `${HOME}/othersIndex`, query: { conAccNo: 'CA800011' }, shows: ['天山脚下', '教练员', /[1-9]\d* 创作/] },
  { route: `${HOME}/groupPage/myFans`, as: MOTHER, query: { type: '0' }, shows: ['我的粉丝', '三分阿杰', '已关注'] },
  { route: `${HOME}/groupPage/myFans`, variant: 'follows', as: MOTHER, query: { type: '1' }, shows: '周教练' },
  { route: `${HOME}/groupPage/myCollect`, as: MOTHER, shows: '十二秒里能做的' },
  { route: `${HOME}/groupPage/myNews`, as: COACH, shows: ['已回复', '回复：'] },
  { route: `${HOME}/groupPage/myComment`, as: COACH, query: { informationNo: 'IN3' }, shows: ['评论 20', '来自未知'] },
] satisfies Row[]
