/*
 * Takes an account's application to be an enterprise through sending, review and withdrawal, with
 * `enterpriseApplications` holding the state. On sending, the form is put together from the
 * request's texts and from the account itself, then checked, and stored last, so a refused request
 * changes nothing. A member's earlier application is sent again under its old id.
 */
import type { EnterpriseApplication, EnterpriseDetail, EnterpriseForm } from '@/records/enterprise'
import { pick } from '../../../src/common/lib/pick'
import { enterpriseAccountRules } from '../../../src/components/applications/rules'
import { area } from '../../core/area'
import { told } from '../../core/envelope'
import { checked, filled, needs, textOf, textsOf } from '../../core/forms'
import { needsFolder } from '../../files/store'
import { refuseSecond } from '../../world/applicants'
import { auditCall, recordOf, type Application } from '../../world/applications'
import { enterpriseApplications, operatorFields } from '../../world/enterprises'
import { regionIn } from '../../world/sites'

const path = '/context/mobile/conEntAccountApply'

function enterpriseRecord(application: Application<EnterpriseForm>): EnterpriseApplication {
  const { applicant, applyTime } = application
  const { registerUserId, orgCode } = applicant
  // Account and organisation are the applicant's, also when a reviewer is reading. They come after
  // `recordOf`, so they win over fields of the same name.
  return { ...recordOf(application), applyUserId: registerUserId, orgCode, createdTime: applyTime }
}

export default area(({ post }) => {
  // Reviewers ask by `applyNo`, a member for their own.
  post<{ applyNo: string; applyUserId: string }>(`${path}/getDetail`, ({ user, body }): EnterpriseDetail => {
    const { applyNo } = body
    if (!applyNo) needs(body, { applyUserId: user.registerUserId })
    // With a number, `shownTo` decides whether this user may see it. Without one, the user's own
    // application is taken, or undefined if there is none.
    const application = applyNo ? enterpriseApplications.shownTo(user, applyNo) : enterpriseApplications.of(user)[0]
    // A member who has not applied still gets an answer: no application, an empty history, and
    // their own details in `registerDetail`.
    return {
      apply: application ? enterpriseRecord(application) : null,
      registerDetail: pick(application?.applicant ?? user, 'name', 'phoneNumber', 'idCard'),
      auditRecordList: application?.history ?? [],
    }
  })

  post<EnterpriseApplication>(`${path}/apply`, ({ user, body }) => {
    const own = enterpriseApplications.of(user)
    // Stops a second application while one is pending; a withdrawn one lets the member through.
    refuseSecond(own, '企业认证')
    // Kept apart from the other texts so that all five paths can be checked together below.
    const pictures = textsOf(body, ['entLogo', 'entLicenseUrl', 'operatorFrontUrl', 'operatorBackUrl', 'proveUrl'])
    // Later parts override earlier ones, so the operator's fields come from the account and not
    // from the request. The ID number in the body counts only when the account has none.
    const form: Required<EnterpriseForm> = {
      ...textsOf(body, ['entName', 'entShortName', 'detailAddr', 'entCreditCode']),
      ...pictures,
      ...regionIn(body),
      ...operatorFields(user),
      operatorIdNum: user.idCard || textOf(body.operatorIdNum),
    }
    // The rules are imported from the components' folder, so form and server apply the same ones.
    // They run on the assembled form, not on the raw body.
    checked(form, enterpriseAccountRules)
    needsFolder('personsource', ...Object.values(pictures))
    const [earlier] = own
    // `/^/` matches any text, even an empty one, so `defaultRegionCode` has to be filled in just
    // for a first application.
    needs(body, {
      applyUserId: user.registerUserId,
      orgCode: user.orgCode,
      auditStatus: '0',
      // The record of an earlier one may name the number of that time.
      contactsTel: [form.contactsTel, ...own.map((each) => each.form.contactsTel)],
      defaultRegionCode: earlier ? /^/ : filled,
    })
    // A member has one application, which is sent again.
    return told('提交成功', enterpriseApplications.submit(user, form, earlier?.id).id)
  })

  // The handler is built by `auditCall` around this store, so the rules of a decision are not
  // repeated here.
  post(`${path}/audit`, auditCall(enterpriseApplications))

  post<EnterpriseApplication>(`${path}/cancel`, ({ user, body }) => {
    needs(body, { auditStatus: '5' })
    // `revoke` is given the user along with the id, as an application can be withdrawn by its
    // applicant alone.
    return told('撤回成功', enterpriseApplications.revoke(user, body.id).id)
  })
})
