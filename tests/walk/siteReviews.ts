/*
 * Describes the review tasks of an organisation: the site list, and pairs of pages for requests
 * still open and finished ones, about new sites, added levels and enterprises. One login opens
 * them, and the query names the request.
 */
import type { Row } from '../support/row'

const tasks = '/pages_A/vivew/taskManage'
const as = '13800000005'

/**
 * The list must hold sites with and without a date, since both '生效时间: -' and a four-digit year are
 * looked for. taskFinishaddSite takes its id inside JSON text under data, unlike its neighbours.
 */
export default [
  {
    route: `${tasks}/taskSite/taskSitelist`,
    as,
    stored: { mobileorgCode: '10000001' },
    shows: ['全部状态', '审批时间降序', '海口椰城篮球公园', '未生效', '认证机构', '生效时间: -', /生效时间: \d{4}\//],
  },
  {
    route: `${tasks}/taskSite/taskSiteaddSite`,
    as,
    query: { id: 'S8503' },
    shows: ['站点编号 APS8503', '站点状态 停用', '生效状态 已生效', /生效时间 \d{4}\//, '法人证件号 2102', '审核详情'],
  },
  {
    route: `${tasks}/taskUnfinish/taskUnfinishaddSite`,
    as,
    query: { id: 'SA1' },
    shows: ['天山雄鹰', '新疆维吾尔自治区 乌鲁木齐市 天山区', '大于等于500学员', '请选择所属区推', '初审', '终审'],
  },
  {
    route: `${tasks}/taskFinish/taskFinishaddSite`,
    as,
    query: { data: '{"id":"S1001"}' },
    shows: ['所在地 北京市 朝阳区', '孙晓雯/13800000004', '所属区推 华北区推广中心', '李振华 初审通过'],
  },
  {
    route: `${tasks}/taskUnfinish/taskUnfinishappendLevel`,
    as,
    query: { id: 'LA2' },
    act: (app) => app.tap(/海淀青少年篮球公园/),
    shows: ['北京市 北京市 海淀区', '大于等于300学员', '可承办级别 U4-U9', '申请追加级别 U10-U16', '不通过'],
  },
  {
    route: `${tasks}/taskFinish/taskFinishappendLevel`,
    as,
    query: { id: 'LA6' },
    shows: ['雁塔少年篮球学校', /申请人手机号 \d{11}/, '审核意见：场地不具备'],
  },
  {
    route: `${tasks}/taskUnfinish/taskUnfinishTrade`,
    as,
    query: { id: 'APEA5' },
    shows: ['天山雄鹰青少年篮球训练营', '+8613800000011', '申请人证件号 6501', '不通过'],
  },
  {
    route: `${tasks}/taskFinish/taskFinishTrade`,
    as,
    query: { id: 'APEA3' },
    shows: ['广州三分线体育传播工作室', '欧阳杰/13800000008', '申请时间', '授权书缺少企业公章'],
  },
] satisfies Row[]
