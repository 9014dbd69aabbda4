/*
 * Resolves a coach's certificate to its codes and names, and turns an applicant into a coach. The
 * form already carries the resolved names when `makeCoach` reads it, which is also what the
 * application list displays. `makeCoach` is handed over as the `approved` step, and changes the
 * applicant's own record in place.
 */
import type { CoachForm } from '@/records/applications'
import { refuse } from '../core/envelope'
import { applicationsFor, type Application } from './applications'
import { timeText } from './calendar'
import { addCertificate } from './certificates'
import { moveToSite } from './memberships'
import { findParam } from './params'
import { identitiesOf } from './people'
import { isSiteStaff } from './staff'

/** Type and level of a coach's certificate, by their values. */
export function certificateKind(certSource: string, certLevel: string) {
  const source =
    findParam('certificateOther')?.children.find(({ value1 }) => value1 === certSource) ?? refuse('请选择证书类型')
  // Levels are searched only beneath the chosen type, so a level that belongs to another type is
  // refused.
  const level = source.children.find(({ value1 }) => value1 === certLevel) ?? refuse('请选择证书等级')
  return {
    certSource,
    certSourceCode: source.paramCode,
    certSourceName: source.paramName,
    certLevel,
    certLevelCode: level.paramCode,
    certLevelName: level.paramName,
  }
}

/** The applicant gets the identity, the site and the certificate. */
export function makeCoach({ applicant, form }: Application<CoachForm>, at = timeText()) {
  // Site staff stay where they are, and a form without a site moves nobody.
  if (form.merchNo && !isSiteStaff(applicant)) moveToSite(applicant, form.merchNo)
  // The set keeps "2" single for someone who is a coach already, and puts it first: "1" becomes
  // "2,1".
  const identities = new Set(['2', ...identitiesOf(applicant)])
  Object.assign(applicant, { registerUserIdentityType: [...identities].join(), idPhotoUrl: form.idPhotoUrl })
  // Type "3" with level "1" gives the level "301".
  addCertificate(applicant, {
    userType: '2',
    level: `${form.certSource}0${form.certLevel}`,
    certImgUrl: form.certImg,
    certLevelNameMobile: `${form.certSourceName} ${form.certLevelName}`,
    awardDate: at.slice(0, 10),
  })
}

export const coachApplications = applicationsFor<CoachForm>('coach', {
  row: ({ form }) => ({ name: form.name, certName: `${form.certSourceName} ${form.certLevelName}` }),
  page: ({ id }) => ({ url: 'pages_A/vivew/coach/addCoach?operator=detail', extras: { id } }),
  approved: makeCoach,
})
