/*
 * Keeps the enterprise applications and applies an approved one to the applicant's account.
 * Approval touches only the community profile, through `makeEnterprise`; the rest stays in the
 * form. The samples at the end build complete forms from a few facts and run the same function for
 * those that are approved.
 */
import type { AuditStatus } from '@/records/audit'
import type { EnterpriseForm } from '@/records/enterprise'
import { newApplicant, papersOf } from './applicants'
import { applicationsFor, type Application } from './applications'
import { fullNumber, personFor, type Person } from './people'
import { regionOf } from './sites'

/** From now on the community knows the account by the enterprise's short name and logo. */
function makeEnterprise({ applicant, form }: Application<EnterpriseForm>) {
  Object.assign(applicant.community, { userType: '1', userNickName: form.entShortName, userHeadImg: form.entLogo })
}

export const enterpriseApplications = applicationsFor<EnterpriseForm>('enterprise', {
  // The list shows the full registered name, while the community gets the short one.
  row: ({ form }) => ({ merchName: form.entName, ...regionOf(form.areaCode) }),
  page: () => ({ url: 'pages_C/vivew/myHomePages/groupPage/enterpriseSGS' }),
  approved: makeEnterprise,
})

/** The operator of an account is its holder. */
export const operatorFields = ({ name, idCard, phoneNumber }: Person) => ({
  operatorName: name,
  operatorIdNum: idCard,
  contactsTel: fullNumber(phoneNumber),
})

type Sample = [applicant: Person, name: string, shortName: string, state: AuditStatus, daysAgo: number, note?: string]

/**
 * State "2" is the one that takes effect on the account. The note goes with the application in
 * state "3" and tells the applicant what to correct.
 */
const samples: Sample[] = [
  [personFor('13800000009'), '广州星火体育文化有限公司', '星火篮球俱乐部', '2', 380],
  [newApplicant('320102'), '南京金陵飞人体育培训有限公司', '金陵飞人', '2', 40],
  [
    personFor('13800000008'),
    '广州三分线体育传播工作室',
    '三分线工作室',
    '3',
    8,
    '授权书缺少企业公章，请盖章后重新上传。',
  ],
  [personFor('13800000010'), '成都锦江少年体育用品商行', '锦江少年体育', '5', 15],
  [personFor('13800000011'), '乌鲁木齐天山雄鹰青少年体育发展有限公司', '天山雄鹰青少年篮球训练营', '0', 2],
  [newApplicant('310115'), '上海浦江新星篮球俱乐部有限公司', '浦江新星', '0', 1],
  [newApplicant('440305'), '深圳湾区跃篮体育科技有限公司', '湾区跃篮', '0', 0],
]

// Position decides the id, the pictures and the house number: the third sample is "EA3", with logo
// 42, certificate 32 and number 32. A row inserted in between shifts these for all that follow.
samples.forEach(([applicant, entName, entShortName, state, daysAgo, note], at) => {
  const { entCreditCode, entLicenseUrl, corIdFrontUrl, corIdBackUrl } = papersOf(applicant)
  const form: EnterpriseForm = {
    entName,
    entShortName,
    entLogo: `/files/sample/logo/${40 + at}.png`,
    entCreditCode,
    entLicenseUrl,
    ...regionOf(applicant.areaCode),
    detailAddr: `体育中心路${18 + at * 7}号`,
    ...operatorFields(applicant),
    operatorFrontUrl: corIdFrontUrl,
    operatorBackUrl: corIdBackUrl,
    proveUrl: `/files/sample/certificate/${30 + at}.jpg`,
  }
  const application = enterpriseApplications.sample({ applicant, form, state, daysAgo, note, id: `EA${at + 1}` })
  // Applicants in other states keep their community profile as it was.
  if (state === '2') makeEnterprise(application)
})
