/*
 * Opens one page under two logins, whose variants tell the organisation's view from the site's.
 */
import type { Row } from '../support/row'

const route = '/pages_A/vivew/mobileoffice/mobileoffice'

export default [
  { route, variant: 'organisation', as: '13800000005', shows: ['机构管理员', '未完成', '站点查询'] },
  { route, variant: 'site', as: '13800000004', shows: ['KORU朝阳训练中心', '校区管理'] },
] satisfies Row[]
