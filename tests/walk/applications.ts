/*
 * Lists the pages where coaches, channels and sites apply, in states such as new, pending,
 * rejected and approved. The state comes from the account, the query or both: `addChannel` has no
 * query in its rows, and the account alone makes it blank, a person's or an enterprise's. No row
 * taps or prepares anything, so the texts must appear as soon as the page is open.
 */
import type { Row } from '../support/row'

/**
 * Names and endings are matched by position, so a new account needs both at the same place: '02'
 * gives 13800000002 for `member`.
 */
const [member, coach, siteAdmin, player, owner, rejected, longNames] = ['02', '03', '04', '08', '09', '10', '11'].map(
  (end) => `138000000${end}`,
)
const addCoach = '/pages_A/vivew/coach/addCoach'
const addChannel = '/pages_A/vivew/channel/addChannel'
const addSite = '/pages_A/vivew/site/addSite'
const appendSite = '/pages_A/vivew/site/appendSite'
const toSiteList = '/pages_A/vivew/belongToSite/toSiteList'
const addToSite = '/pages_A/vivew/belongToSite/addToSite'
/**
 * Query that opens an existing application, as with 'CA2' for the rejected coach. The 'new' row of
 * the same page leaves it out and gets an empty form.
 */
const detail = (id: string) => ({ id, operator: 'detail' })

export default [
  { route: addCoach, variant: 'new', as: member, shows: ['无需申请', '陈静', '安全隐私协议'] },
  {
    route: addCoach,
    variant: 'rejected',
    as: rejected,
    query: detail('CA2'),
    shows: ['驳回原因：证书已过有效期', '编辑'],
  },
  {
    route: '/pages_A/vivew/coach/updateCoach',
    as: coach,
    query: detail('CA1'),
    shows: ['审核通过', 'KORU朝阳训练中心'],
  },
  { route: '/pages_A/vivew/coach/coachInfoList', as: coach, shows: ['审批意见：证书图片模糊', '已撤销', '重新提交'] },
  { route: addChannel, variant: 'new', as: member, shows: ['企业名称', '请选择所在地区'] },
  { route: addChannel, variant: 'person', as: player, shows: ['证件照反面不完整', '440106199905200083'] },
  { route: addChannel, variant: 'enterprise', as: longNames, shows: ['待审核', '天山雄鹰', '撤销申请'] },
  { route: addSite, variant: 'new', as: member, shows: ['认证机构', '提交申请'] },
  { route: addSite, variant: 'pending', as: longNames, shows: ['待审核', '天山文体活动中心', '撤销申请'] },
  { route: addSite, variant: 'in force', as: siteAdmin, shows: ['生效', '110105199302180047', '申请追加级别'] },
  { route: appendSite, variant: 'new', as: owner, query: { id: 'M3001' }, shows: ['天河星火', 'U10-U16', '提交申请'] },
  {
    route: appendSite,
    variant: 'approved',
    as: siteAdmin,
    query: { id: 'M1001' },
    shows: ['审核通过', '点击上传汇款凭证(U10-U16)'],
  },
  { route: toSiteList, variant: 'sites', as: coach, shows: ['KORU朝阳训练中心', '解绑站点'] },
  { route: toSiteList, variant: 'history', as: coach, query: { type: 'history' }, shows: ['名额已满', '解绑申请'] },
  { route: addToSite, variant: 'new', as: member, shows: ['加入站点申请', '请选择站点名称'] },
  {
    route: addToSite,
    variant: 'leaving',
    as: player,
    query: detail('JA2'),
    shows: ['广东省 广州市 天河区', '已搬到深圳', '撤销解绑'],
  },
] satisfies Row[]
