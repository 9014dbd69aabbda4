/*
 * Shows a site its contract and takes in its payment voucher. Both routes find the site through
 * the user who asks, not through the body. The voucher is kept in the shared vouchers map, and the
 * application moves to state '6', which is what signedContractsOf looks for before it gives out
 * signed contracts.
 */
import type { SiteContract, VoucherEntry } from '@/records/contracts'
import { readJsonList } from '../../../src/common/lib/json'
import { pick } from '../../../src/common/lib/pick'
import { MOST_VOUCHERS } from '../../../src/pages_A/components/site/contract'
import { area } from '../../core/area'
import { refuse, told } from '../../core/envelope'
import { filled, needs, textOf, textsOf } from '../../core/forms'
import { applicationOfSite, publicSite } from '../../world/siteApplications'
import { addSite, siteOf } from '../../world/sites'
import { officeOf, ownSite } from '../../world/staff'
import { signedContractsOf, templatesOf, vouchers } from './data'

const path = '/koru/mobile/koruExamMerchApply'

export default area(({ post }) => {
  post(`${path}/queryAdoptAuditExamInfo`, ({ user, body }): SiteContract => {
    const merchNo = ownSite(user)
    // The page asks first without a site, whether there is a contract at all.
    if (Object.keys(body).length) needs(body, officeOf(user))
    // No voucher is an empty text, while no contract is the text '[]'. Asking for the signed
    // contracts also makes their files and stores them, so the links in the answer work.
    return {
      ...pick(publicSite(applicationOfSite(merchNo)), 'id', 'merchName', 'applyTime', 'auditStatus', 'effectStatus'),
      voucherUrl: vouchers.has(merchNo) ? JSON.stringify(vouchers.get(merchNo)) : '',
      contractUrl: JSON.stringify(signedContractsOf(merchNo)),
      examMerchContractTemplateList: templatesOf(merchNo),
    }
  })

  // The organisation's finance desk checks a voucher before the contract is signed. Here it does so at once.
  post(`${path}/uploadRemittanceVoucher`, ({ user, body }) => {
    const merchNo = ownSite(user)
    const application = applicationOfSite(merchNo)
    if (application.id !== body.id) refuse('没有权限查看')
    // The map remembers that a voucher was handed in, so a second one cannot replace the first.
    if (vouchers.has(merchNo)) refuse('汇款凭证已提交，请勿重复提交')
    // The uploader is set from the login. Entries without a url are dropped before the count, so
    // five entries of which one is empty pass as four.
    const entries = readJsonList<VoucherEntry>(textOf(body.voucherUrl))
      .map((entry): Required<Omit<VoucherEntry, 'width' | 'height' | 'type' | 'show'>> => ({
        ...textsOf(entry, ['upTime', 'name', 'url']),
        upBy: user.registerUserId,
      }))
      .filter(({ url }) => url)
    if (!entries.length) refuse('请上传汇款凭证')
    if (entries.length > MOST_VOUCHERS) refuse(`汇款凭证最多上传${MOST_VOUCHERS}张`)
    // The raw entries are read again, because those above already carry the upBy set here and
    // would agree with it in any case.
    for (const entry of readJsonList<VoucherEntry>(textOf(body.voucherUrl)))
      needs(entry, { upTime: filled, upBy: user.registerUserId, name: filled })
    // Nothing is changed until every check has passed, so a refused voucher can be corrected and
    // sent again.
    vouchers.set(merchNo, entries)
    application.auditStatus = '6'
    // A site that is already listed is not added a second time.
    if (!siteOf(merchNo)) addSite(application.form)
    return told('提交成功', true)
  })
})
