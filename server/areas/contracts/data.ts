import type { VoucherEntry } from '@/records/contracts'
import { textDocument } from '../../files/pdf'
import { keepFile } from '../../files/store'
import { groupsOf, levelApplications } from '../../world/levelApplications'
import { findParam } from '../../world/params'
import { applicationOfSite, siteApplications } from '../../world/siteApplications'

/** By the site's number. That of the first site is still to come. */
export const vouchers = new Map<string, VoucherEntry[]>()

for (const { form, applicant, applyTime, auditStatus } of siteApplications.all) {
  if (auditStatus !== '6' || form.merchNo === 'M1001') continue
  const picture = { name: '汇款凭证.jpg', url: '/files/sample/certificate/31.jpg' }
  vouchers.set(form.merchNo, [{ upTime: applyTime, upBy: applicant.registerUserId, ...picture }])
}

/** The level groups that a site has been granted. */
const heldBy = (merchNo: string) =>
  findParam('identityType1')?.children.filter(({ value1 }) => groupsOf(merchNo).includes(value1)) ?? []

export const templatesOf = (merchNo: string) =>
  heldBy(merchNo).map(({ paramName }) => ({
    examMerchContractTemplateName: `站点合作合同（${paramName}）.pdf`,
    examMerchContractTemplateUrl: `/files/platsource/contract-${paramName}.pdf`,
  }))

/** One for each level group that has been paid for. The files are made when they are asked for. */
export function signedContractsOf(merchNo: string) {
  const { form, auditStatus } = applicationOfSite(merchNo)
  const unpaid = levelApplications.all
    .filter((each) => each.form.merchNo === merchNo && each.form.effectStatus === '0')
    .map((each) => each.form.applyLevelGroup)
  return heldBy(merchNo)
    .filter(({ value1 }) => auditStatus === '6' && !unpaid.includes(value1))
    .map(({ paramName }) => {
      const name = `站点合作合同（${paramName}）`
      const file = `platsource/signed-${merchNo}-${paramName}.pdf`
      const bytes = textDocument(`KORU篮球${name}`, [
        '甲方：KORU篮球（已盖章）',
        `乙方：${form.merchName}（已盖章）`,
        `甲方授权乙方承办${paramName}级别的晋级测试，期限一年。`,
      ])
      keepFile(file, { bytes, mime: 'application/pdf' })
      return { name, url: `/files/${file}` }
    })
}
