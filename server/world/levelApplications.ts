/*
 * Lets a site apply for a further level group. An approval writes the group into the form of the
 * site's own application, which `groupsOf` reads back, so no second list has to be kept in step.
 * Loading the module also creates the sample applications and stores a contract PDF for each of
 * two groups.
 */
import type { LevelForm } from '@/records/applications'
import type { AuditStatus } from '@/records/audit'
import { textDocument } from '../files/pdf'
import { keepFile } from '../files/store'
import { applicationsFor } from './applications'
import { groupNames } from './params'
import { applicationOfSite } from './siteApplications'
import { regionOf } from './sites'

export const groupsOf = (merchNo: string) => applicationOfSite(merchNo).form.identityLevelGroup.split(',')

/**
 * The set makes a repeated grant harmless: "1" with "2" granted becomes "1,2", and granting "2"
 * again leaves it so. `join()` puts in the commas at which `groupsOf` splits.
 */
function hold({ merchNo, applyLevelGroup }: LevelForm) {
  const groups = new Set([...groupsOf(merchNo), applyLevelGroup])
  applicationOfSite(merchNo).form.identityLevelGroup = [...groups].sort().join()
}

export const levelApplications = applicationsFor<LevelForm>('level', {
  row({ form }) {
    const { merchName, areaCode } = applicationOfSite(form.merchNo).form
    return { merchName, levelGroup: groupNames(form.applyLevelGroup), ...regionOf(areaCode) }
  },
  page: ({ form }) => ({ url: 'pages_A/vivew/site/appendSite', extras: { id: form.merchNo } }),
  approved: ({ form }) => hold(form),
  revocable: ['0', '1'],
})

/**
 * The position gives a sample its number and age: the first is LA1, 2 days old, the tenth LA10, 11
 * days old. An insertion renumbers those after it.
 */
const samples: [merchNo: string, state: AuditStatus, note?: string][] = [
  ['M1001', '2'],
  ['M1002', '0'],
  ['M2002', '0'],
  ['M4001', '1'],
  ['M5001', '1'],
  ['M7001', '3', '场地不具备U10-U16测试所需的标准篮架。'],
  ['M1003', '4', '持证考官不足两名。'],
  ['M1005', '5'],
  ['M2001', '2'],
  ['M3002', '6'],
]

for (const [at, [merchNo, state, note]] of samples.entries()) {
  const paid = merchNo === 'M2001' || state === '6'
  const form: LevelForm = {
    merchNo,
    applyLevelGroup: '2',
    voucherUrl: paid ? '/files/sample/certificate/31.jpg' : '',
    effectStatus: paid ? '1' : '0',
  }
  const { applicant } = applicationOfSite(merchNo)
  levelApplications.sample({ applicant, form, state, note, daysAgo: at + 2, id: `LA${at + 1}` })
  // A sample in state "2" has to show in its site's groups too, like an application approved while
  // running.
  if (state === '2') hold(form)
}

// The parameters "examMerchU4U9" and "examMerchU10U16" name these.
for (const group of ['U4-U9', 'U10-U16']) {
  const bytes = textDocument(`KORU篮球站点合作合同（${group}）`, [
    '甲方：KORU篮球',
    '乙方：＿＿＿＿＿＿＿＿＿＿＿＿',
    `一、甲方授权乙方承办${group}级别的晋级测试，期限一年。`,
    '二、乙方按甲方的测试标准配备场地、器材和持证考官。',
    '三、本合同一式两份，签字盖章后邮寄至KORU篮球办公室。',
    '邮寄地址：北京市朝阳区工人体育场北路8号',
    '乙方（盖章）：　　　　　　　　日期：',
  ])
  keepFile(`platsource/contract-${group}.pdf`, { bytes, mime: 'application/pdf' })
}
