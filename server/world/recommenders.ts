/*
 * Turns approved applications into recommenders, each with a code of its own, and finds them again
 * by that code. Approval runs makeRecommender, which writes the code into the application's form;
 * a lookup then searches the approved applications and passes over the disabled ones. The sample
 * applications are made on loading and draw their codes from the same counter, so their order
 * decides who gets which code.
 */
import type { RecommenderApplication, RecommenderForm } from '@/records/applications'
import type { AuditStatus } from '@/records/audit'
import { pick } from '../../src/common/lib/pick'
import { newApplicant, papersOf } from './applicants'
import { applicationsFor, recordOf, type Application } from './applications'
import { personFor, type Person } from './people'
import { regionOf } from './sites'

/**
 * Raised before it is used, so the first code is C1001.
 */
let lastNumber = 1000

/** Recommenders whose code no longer counts. */
const disabled = new Set<Application>()

/** A recommender has a number for its code, and its poster in the office. */
function makeRecommender({ applicant, form }: Application<RecommenderForm>) {
  form.merchNo = `C${++lastNumber}`
  // A new array takes the place of the old one, so whoever else holds the old array does not see
  // the role appear.
  applicant.roles = [...applicant.roles, { roleCode: 'CHN_MERCH', roleShowName: '推荐方' }]
}

export const recommenderApplications = applicationsFor<RecommenderForm>('recommender', {
  row: ({ form }) => ({
    name: form.merchName,
    merchType: form.merchType === '1' ? '企业' : '个人',
    ...regionOf(form.areaCode),
  }),
  page: () => ({ url: 'pages_A/vivew/channel/addChannel' }),
  approved: makeRecommender,
})

/** The approved applications: each has the number that its code carries, as `form.merchNo`. */
export const recommenders = () => recommenderApplications.all.filter(({ auditStatus }) => auditStatus === '2')

/**
 * Undefined for an unknown code and for a disabled one, although recommenders() still lists the
 * disabled.
 */
export const recommenderOf = (merchNo: string | undefined) =>
  recommenders().find((application) => application.form.merchNo === merchNo && !disabled.has(application))

export function recommenderRecord(application: Application<RecommenderForm>): RecommenderApplication {
  const record = recordOf(application)
  // Tells only whether the code is disabled: an application that waits or was rejected gets "1" as
  // well.
  const status = disabled.has(application) ? '0' : '1'
  return { ...record, status, gender: record.sex, contactsName: record.applyName, contactsPhone: record.applyPhone }
}

function sample(applicant: Person, enterprise: string, state: AuditStatus, daysAgo: number, note = '') {
  const { name, areaCode } = applicant
  // An empty `enterprise` means an individual. The fields that only the other type fills in are
  // blanked here, and have to be spread after papersOf to win over its values.
  const notAsked = enterprise
    ? { corId: '', corIdFrontUrl: '', corIdBackUrl: '' }
    : { corName: '', entCreditCode: '', entLicenseUrl: '' }
  const form: RecommenderForm = {
    merchType: enterprise ? '1' : '0',
    merchName: enterprise || name,
    merchNo: '',
    ...pick(applicant, 'sex', 'countryCode', 'countryName'),
    detailAddr: `体育场路${daysAgo + 12}号`,
    ...regionOf(areaCode),
    ...papersOf(applicant),
    ...notAsked,
  }
  const application = recommenderApplications.sample({ applicant, form, state, daysAgo, note })
  // Only an approved sample draws a number, so those that wait or were rejected leave no gap in
  // the codes.
  if (state === '2') makeRecommender(application)
  return application
}

// C1001, C1002 and C1003.
sample(personFor('13800000003'), '', '2', 400)
sample(personFor('13800000009'), '广州星火体育文化有限公司', '2', 360)
sample(newApplicant('330106'), '杭州跃动体育发展有限公司', '2', 45)
sample(personFor('13800000008'), '', '3', 6, '证件照反面不完整，请重新拍摄上传。')
sample(personFor('13800000010'), '成都锦江少年体育用品商行', '5', 12)
sample(personFor('13800000011'), '乌鲁木齐天山雄鹰青少年体育发展有限公司', '0', 2)
sample(newApplicant('310104'), '上海灌篮少年体育管理有限公司', '0', 3)
sample(newApplicant('420106'), '', '0', 1)
sample(newApplicant('610113'), '', '0', 0)

const partners = [
  ['110108', '北京启航少年体育文化有限公司'],
  ['310115', ''],
  ['440305', '深圳湾区飞跃体育科技有限公司'],
  ['510104', ''],
  ['320104', '南京金陵篮球推广中心'],
  ['370202', ''],
  ['500103', '重庆山城少儿体育培训有限公司'],
  ['430104', ''],
  ['120101', '天津海河体育经纪有限公司'],
] as const
partners.forEach(([areaCode, enterprise], at) => {
  const application = sample(newApplicant(areaCode), enterprise, '2', 60 + at * 31)
  // Places 3 and 8 of the list, which hold C1007 and C1012: they stay approved and keep their
  // codes.
  if (at % 5 === 3) disabled.add(application)
})
