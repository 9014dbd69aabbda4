/*
 * Lets a site that is already approved ask for further levels, from application through audit to
 * the payment voucher. The site is found through its own application, whose applicant is the one
 * who may ask for more. `latestOf` gives the newest request, and its status decides whether
 * another may be sent and whether it takes the old one's place. The voucher then puts an accepted
 * request into effect.
 */
import type { LevelApplication, LevelDetail, SiteLevels } from '@/records/applications'
import { area } from '../../core/area'
import { refuse, told } from '../../core/envelope'
import { needs, textsOf } from '../../core/forms'
import { auditCall, isWaiting, recordOf } from '../../world/applications'
import { groupsOf, levelApplications } from '../../world/levelApplications'
import { findParam } from '../../world/params'
import { applicationOfSite, knowsAllOf, wholeSite } from '../../world/siteApplications'

/** Only the site's applicant asks for more, so the latest of theirs is the site's. */
const latestOf = (merchNo: string) => levelApplications.of(applicationOfSite(merchNo).applicant)[0]

const path = '/koru/mobile/koruExamMerchLevelApply'

export default area(({ get, post }) => {
  get(`${path}/levelApplyMerchDetail/:merchNo`, ({ user, params }): SiteLevels => {
    const site = applicationOfSite(params.merchNo)
    if (!knowsAllOf(user, site)) refuse('没有权限查看')
    const latest = latestOf(params.merchNo)
    return { examMerchApply: wholeSite(site), examMerchLevelApply: latest ? recordOf(latest) : null }
  })

  get(`${path}/detail/:id`, ({ user, params }): LevelDetail => {
    const application = levelApplications.shownTo(user, params.id)
    return { ...recordOf(application), examMerchApply: wholeSite(applicationOfSite(application.form.merchNo)) }
  })

  post<LevelApplication>(`${path}/apply`, ({ user, body }) => {
    const { merchNo, applyLevelGroup } = textsOf(body, ['merchNo', 'applyLevelGroup'])
    // People are compared as objects, not by id, so both sides have to be the same `Person`
    // instance.
    if (applicationOfSite(merchNo).applicant !== user) refuse('只有站点的申请人可以追加级别')
    const latest = latestOf(merchNo)
    if (latest && isWaiting(latest)) refuse('该站点已有待审核的追加申请，请勿重复提交')
    // The choice has to be among the children of `identityType1`; if that parameter is missing,
    // every level is refused.
    if (!findParam('identityType1')?.children.some(({ value1 }) => value1 === applyLevelGroup)) refuse('请选择追加级别')
    if (groupsOf(merchNo).includes(applyLevelGroup)) refuse('该站点已可承办此级别')
    // A latest request at status 3, 4 or 5 is sent again under its own id. At '2', or with no
    // earlier request, `again` is undefined and nothing is named for replacement.
    const again = latest && ['3', '4', '5'].includes(latest.auditStatus) ? latest.id : undefined
    needs(body, { applyNo: latest?.applyNo, auditStatus: latest?.auditStatus })
    const sent = levelApplications.submit(user, { merchNo, applyLevelGroup, voucherUrl: '', effectStatus: '0' }, again)
    return told('提交成功', sent.id)
  })

  post(`${path}/audit`, auditCall(levelApplications))

  get(`${path}/repeal/:id`, ({ user, params }) => told('撤销成功', levelApplications.revoke(user, params.id).id))

  // The organisation's finance desk checks a voucher before the contract takes effect. Here it does so at once.
  post<LevelApplication>(`${path}/saveVoucher`, ({ user, body }) => {
    const { voucherUrl } = textsOf(body, ['voucherUrl'])
    const { applicant, applyNo, auditStatus, form } = levelApplications.byKey(body.applyNo)
    if (applicant !== user) refuse('没有权限查看')
    // The voucher is taken once: the assignment below sets `effectStatus` to '1', which this check
    // then refuses.
    if (auditStatus !== '2' || form.effectStatus === '1') refuse('该申请当前不能提交汇款凭证')
    needs(body, { applyNo })
    // The object is built before `Object.assign` runs, so an empty voucher is refused with the
    // form still unchanged.
    Object.assign(form, { voucherUrl: voucherUrl || refuse('汇款凭证不能为空'), effectStatus: '1' })
    return told('提交成功', true)
  })
})
