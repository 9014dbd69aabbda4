/*
 * Lists the walk's rows for the home page, with and without an account, a linked page and the
 * login.
 */
import type { Row } from '../support/row'

export default [
  { route: '/pages/index/index', variant: 'visitor', shows: ['证书查询', '城市联赛'] },
  { route: '/pages/index/index', variant: 'member', as: '13800000002', shows: ['证书查询', '少年3x3联赛'] },
  { route: '/pages/index/aherf', query: { str: 'wz', id: '5001' }, shows: '由各地训练中心' },
  { route: '/pages/login/login-App', shows: '短信验证码登录' },
] satisfies Row[]
