/*
 * Lets a user apply to be a coach, follow or withdraw the application, and have it audited. The
 * applications live in coachApplications, which also holds the samples added on load. apply
 * rebuilds the form from looked-up values before it is submitted, and both reading routes turn an
 * application into its record through coachRecord.
 */
import type { CoachApplication, CoachForm } from '@/records/applications'
import { pick } from '../../../src/common/lib/pick'
import { coachRules } from '../../../src/components/applications/rules'
import { area } from '../../core/area'
import { told } from '../../core/envelope'
import { checked, needs, textsOf } from '../../core/forms'
import { applicantFields, refuseSecond } from '../../world/applicants'
import { auditCall, recordOf, type Application } from '../../world/applications'
import { certificateKind, coachApplications } from '../../world/coaches'
import { siteOf } from '../../world/sites'
import { addSamples } from './data'

// This runs once, when the module is first loaded, so the samples are in place before a request
// reaches the handlers.
addSamples()

function coachRecord(application: Application<CoachForm>): CoachApplication {
  const { applicant, auditStatus, form } = application
  // A coach changes sites without applying again.
  const { merchNo, merchName } = auditStatus === '2' ? applicant : form
  // The site comes last so that it wins over fields of the same name from the spreads before it.
  return { ...recordOf(application), ...applicantFields(applicant), gender: applicant.sex, merchNo, merchName }
}

const path = '/koru/mobile/koruCoachApply'

export default area(({ get, post }) => {
  post(`${path}/applyRecordlist`, ({ user, body }) => {
    // The mine tab leaves it to the login who asks.
    needs(body, { userId: ['', user.userId], auditStatus: '' })
    return coachApplications.of(user).map(coachRecord)
  })

  get(`${path}/detail/:id`, ({ user, params }) => coachRecord(coachApplications.shownTo(user, params.id)))

  post<CoachApplication>(`${path}/apply`, ({ user, body }) => {
    // This comes before the form is read, so someone who may not apply again hears that and not a
    // complaint about a field.
    refuseSecond(coachApplications.of(user), '教练员')
    const given = textsOf(body, ['idPhotoUrl', 'certSource', 'certLevel', 'certNo', 'certImg', 'merchNo'])
    // The name of the site is looked up by its number and not taken from the body. A number that
    // finds no site leaves both empty.
    const { merchNo = '', merchName = '' } = siteOf(given.merchNo) ?? {}
    const name = user.name || user.nickname
    const kind = certificateKind(given.certSource, given.certLevel)
    // The order of the spreads matters: what certificateKind worked out and the looked-up name and
    // site replace whatever was sent under those names.
    const form: Required<CoachForm> = checked({ ...given, ...kind, name, merchNo, merchName }, coachRules)
    // The pattern for certImg stands for one to four pictures: 'a.jpg,b.jpg' fits, while 'a.jpg,'
    // and a list of five do not.
    needs(body, {
      ...pick(user, 'orgCode', 'userId'),
      ...kind,
      merchNo,
      merchName,
      certImg: /^[^,]+(,[^,]+){0,3}$/,
      applyNo: coachApplications.numberOf(body.id),
    })
    return told('提交成功', coachApplications.submit(user, form, body.id).id)
  })

  post(`${path}/audit`, auditCall(coachApplications))

  get(`${path}/repeal/:id`, ({ user, params }) => told('撤销成功', coachApplications.revoke(user, params.id).id))
})
