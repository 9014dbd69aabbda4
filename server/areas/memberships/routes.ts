/*
 * Handles which site an account belongs to, either changed directly or asked for through an
 * application that is audited. Direct changes go through moveToSite, while applications are kept
 * in joiningApplications, which submits, shows, audits and revokes them. Request bodies are
 * compared with values from the user's record and the site list, so the stored form is built on
 * the server and not copied from the client.
 */
import type { Affiliation, JoiningApplication, JoiningForm } from '@/records/applications'
import type { SiteMembership } from '@/records/mine'
import { pick } from '../../../src/common/lib/pick'
import { joiningRules } from '../../../src/components/applications/rules'
import { area, type Call } from '../../core/area'
import { refuse, told } from '../../core/envelope'
import { checked, needs, present, textsOf } from '../../core/forms'
import { applicantFields } from '../../world/applicants'
import { auditCall, isWaiting, recordOf, type Application } from '../../world/applications'
import { fromNow } from '../../world/calendar'
import { certificates } from '../../world/certificates'
import { joinedAt, joiningApplications, moveToSite, refuseStaff } from '../../world/memberships'
import { personById, type Person } from '../../world/people'
import { memberOf } from '../../world/players'
import { rollOf } from '../../world/roll'
import { orgCode } from '../../world/sample-people'
import { applicationOfSite, publicSite } from '../../world/siteApplications'
import { regionOf, siteOf } from '../../world/sites'
import { worksFor } from '../../world/staff'
import { addSamples, joiningForm } from './data'

// Runs once when the module loads, so the samples are there before the first request.
addSamples()

function joiningRecord(application: Application<JoiningForm>): JoiningApplication {
  const { applicant, form } = application
  // Stays undefined for an applicant without certificates. The level name is then empty, and
  // otherwise comes from the first certificate in the list.
  const coachCertificateList = certificates[applicant.userId]
  return {
    ...recordOf(application),
    orgCode,
    certLevelName: coachCertificateList?.[0]?.certLevelNameMobile ?? '',
    koruExamMerchApply: publicSite(applicationOfSite(form.merchNo)),
    koruUserMember: { ...memberOf(applicant), ...applicantFields(applicant), coachCertificateList },
  }
}

const checkMember = (body: Call['body'], user: Person) =>
  needs(body, { ...pick(user, 'orgCode', 'userId'), merchNo: present })

/** Staff take a coach off the site that their list has shown. */
function unbindCoach(user: Person, { registerUserId, merchNo = '' }: Partial<SiteMembership>) {
  // The right to act for the site is checked first, so others learn nothing about the coach from
  // the later messages.
  if (!worksFor(user, merchNo)) refuse('您暂无权限')
  const coach = personById(String(registerUserId))
  // The roll is searched by object identity, so personById and rollOf must hand out the same
  // person objects.
  if (!coach || !rollOf('2').includes(coach)) refuse('教练员不存在')
  // The list may be out of date: a coach who has since moved to another site must not be taken off
  // that one.
  if (!merchNo || coach.merchNo !== merchNo) refuse('该教练员已不在该站点')
  moveToSite(coach, '')
  return told('解绑成功', { merchNo: '', merchName: '' })
}

const path = '/koru/mobile/koruUserMerchApply'

export default area(({ get, post }) => {
  post<SiteMembership>('/koru/mobile/koruIdentityMerchRef/saveOrDeleteUserMerch', ({ user, body }) => {
    const leaves = String(body.type) === '2'
    // Only a leave request that names another account is a staff action. Without a registerUserId,
    // or with the caller's own, it goes on as the caller's own change.
    if (leaves && body.registerUserId && body.registerUserId !== user.registerUserId) return unbindCoach(user, body)
    const { merchNo, registerUserId } = user
    // Choosing the current site again may come with an empty merchNoBefore. A move from M1001 to
    // M1002 has to name M1001 as the site before.
    const stays = body.merchNo === merchNo
    needs(body, { registerUserId, type: ['1', '2'], merchNoBefore: stays ? ['', merchNo] : merchNo })
    // The old number was copied above, as this call changes the user. The answer below reads the
    // user again and so reports the new site.
    moveToSite(user, leaves ? '' : body.merchNo || refuse('站点不存在'))
    return told('保存成功', { merchNo: user.merchNo, merchName: user.merchName })
  })

  post(`${path}/queryIdentityMerchRef`, ({ user, body }): Affiliation[] => {
    checkMember(body, user)
    const site = siteOf(user.merchNo)
    if (!site) return []
    // Someone who has a site but no approved joining on record is shown as having joined 400 days
    // ago.
    const createdTime = joinedAt.get(user.registerUserId) ?? fromNow(-400, '10:00:00')
    return [{ merchNo: site.merchNo, merchName: site.merchName, createdTime, ...regionOf(site.areaCode) }]
  })

  post(`${path}/queryJoinMerchApply`, ({ user, body }) => {
    checkMember(body, user)
    return joiningApplications.of(user).map(joiningRecord)
  })

  get(`${path}/detail/:id`, ({ user, params }) => joiningRecord(joiningApplications.shownTo(user, params.id)))

  post<JoiningForm>(`${path}/saveJoinMerchApply`, ({ user, body }) => {
    // Staff are turned away before anything in the form is looked at.
    refuseStaff(user)
    const { merchNo, applyType, untieInfo } = textsOf(body, ['merchNo', 'applyType', 'untieInfo'])
    const site = siteOf(merchNo) ?? refuse('请选择站点名称')
    // Only a leave request keeps its reason, cut to 200 characters before the rules see it. For a
    // joining any untieInfo sent along is dropped.
    const form = applyType === '0' ? joiningForm(site, '0', untieInfo.slice(0, 200)) : joiningForm(site, '1')
    checked(form, joiningRules(form))
    // A waiting application of either type blocks a new one, so an account cannot have a joining
    // and a leaving open together.
    if (joiningApplications.of(user).some(isWaiting)) refuse('您有一条待审核的归属站点申请，请等待审核或先撤销')
    if (form.applyType === '1' && user.merchNo === merchNo) refuse('您已归属该站点')
    if (form.applyType === '0' && user.merchNo !== merchNo) refuse('您未归属该站点')
    // The names and region codes expected here come from the site found by merchNo, so a body that
    // describes another site does not match.
    needs(body, {
      ...pick(user, 'orgCode', 'userId'),
      ...pick(form, 'applyType', 'merchName', 'provinceCode', 'cityCode', 'areaCode'),
      status: '1',
      // Who leaves sends the affiliation's state along.
      auditStatus: form.applyType === '0' ? '2' : '',
    })
    return told('提交成功', joiningApplications.submit(user, form).id)
  })

  post(`${path}/audit`, auditCall(joiningApplications))

  post<JoiningApplication>(`${path}/revocationApply`, ({ user, body }) => {
    // The application is fetched for this user first, and its stored form then says which type and
    // site the body has to name.
    const { applyNo, form } = joiningApplications.shownTo(user, body.applyNo)
    needs(body, { ...pick(user, 'orgCode', 'userId'), ...pick(form, 'applyType', 'merchNo'), applyNo })
    return told('撤销成功', joiningApplications.revoke(user, applyNo).id)
  })
})
