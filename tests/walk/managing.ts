/*
 * Lists the walk's rows for running a site: campuses, exam points, the contract and applications
 * for tests. `staff` is the usual account with its stored state, and small helpers add what a page
 * is given, such as permissions or the row tapped in a list. Contract rows change the merchant or
 * the account to reach its different states.
 */
import { managerOf } from '../support/people'
import type { Row } from '../support/row'

const office = '/pages_A/vivew/mobileoffice'
/**
 * Spells out permission codes: codes('round', 'add') gives ['koru:apply:round:add'].
 */
const codes = (stem: string, ...actions: string[]) => actions.map((action) => `koru:apply:${stem}:${action}`)

const staff = {
  as: '13800000004',
  stored: {
    mobileorgCode: '10000001',
    mobileMerchNo: 'M1001',
    permissionsList: codes('round', 'add', 'update', 'revoke'),
  },
}
/**
 * These permissions travel as JSON in the query; the stored `permissionsList` of `staff` stays as
 * it is.
 */
const entry = (permissions: string[]) => ({ ...staff, query: { data: JSON.stringify({ permissions }) } })
/**
 * Passes a list entry as JSON under `row`, cut down to the id and the two flags.
 */
const row = (id: string) => ({ ...staff, query: { row: JSON.stringify({ id, isUpdate: 1, isRemove: 2 }) } })

/**
 * Keeps the rest of the stored state and changes only the merchant. It sets no account, so the row
 * has to bring one that fits the merchant.
 */
const officeOf = (mobileMerchNo: string) => ({ stored: { ...staff.stored, mobileMerchNo } })
const contract = `${office}/ContractManagement/contractIndex` as const
/**
 * Shared by the application rows; an `id` in the query opens an existing application in place of a
 * blank form.
 */
const application = { ...staff, route: `${office}/roundapply/roundapplyAdd` } as const

export default [
  {
    route: `${office}/CampusManagement/campusIndex`,
    ...entry(codes('campus', 'addCampus')),
    shows: ['新增校区', '北京市 朝阳区 阜通西大街18号', /136\*{4}\d{4}/, '停用'],
  },
  { route: `${office}/CampusManagement/addCampus`, ...staff, shows: ['KORU朝阳训练中心', '请选择所在地区'] },
  {
    route: `${office}/CampusManagement/detailsCampus`,
    ...row('100105'),
    shows: ['M100105', '朝阳望京校区', '删除校区'],
  },
  {
    route: `${office}/ExamineManagement/examineIndex`,
    ...entry(codes('examine', 'add')),
    shows: ['新增考点', '工体北路考点'],
  },
  { route: `${office}/ExamineManagement/addExamine`, ...staff, shows: ['考点编号', '请选择所在地区'] },
  { route: `${office}/ExamineManagement/detailsExamine`, ...row('4016'), shows: ['北京市 北京市 朝阳区', '删除考点'] },
  { route: contract, ...staff, shows: ['您的合同已生效', '模板下载', '点击上传汇款凭证'] },
  {
    route: contract,
    variant: 'paid',
    ...officeOf('M1002'),
    // Here the account itself comes from `prepare`, which looks up who manages M1002.
    prepare: async (app) => ({ as: await managerOf(app, 'M1002') }),
    shows: ['海淀青少年篮球公园', '汇款凭证'],
  },
  {
    route: contract,
    variant: 'not in force',
    as: '13800000012',
    ...officeOf('M8951'),
    shows: ['您的站点未生效', '模板下载'],
  },
  { route: contract, variant: 'no site', as: '13800000002', shows: '您暂无权限' },
  { route: `${office}/roundapply/roundapplyList`, ...staff, shows: ['申请晋级测试', '朝阳周末专场', '审核不通过'] },
  { ...application, shows: ['请选择报名时间', 'U10-U16', '提交申请'] },
  { ...application, variant: 'waiting', query: { id: 'T101' }, shows: ['待审核', '周立群', 'U4-U9', '撤销申请'] },
  { ...application, variant: 'rejected', query: { id: 'T103' }, shows: ['驳回原因：测试时间', '推荐人员类型', '编辑'] },
  { ...application, variant: 'first step failed', query: { id: 'T104' }, shows: ['初审不通过', '编辑'] },
  { route: `${office}/roundapply/selectExaminer`, ...staff, shows: '周立群' },
] satisfies Row[]
