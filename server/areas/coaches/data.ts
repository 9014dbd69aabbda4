/*
 * Fills the coach applications with samples when addSamples is called. First come fixed people
 * with applications that were accepted, refused or are waiting, then two rounds of accepted
 * coaches over the main sites, some of them examiners too, and last a few new applicants who still
 * wait. The details of a form are worked out from its age in days, so they differ from one to the
 * next without being random.
 */
import type { AuditStatus } from '@/records/audit'
import { newApplicant } from '../../world/applicants'
import { addCertificate } from '../../world/certificates'
import { certificateKind, coachApplications, makeCoach } from '../../world/coaches'
import { personFor, type Person } from '../../world/people'
import { mainSites, siteOf } from '../../world/sites'

function sample(
  applicant: Person,
  merchNo: string,
  state: AuditStatus,
  daysAgo: number,
  more: { note?: string; id?: string } = {},
) {
  const { name, idPhotoUrl } = applicant
  // For 15 days ago, 15 % 4 is 3 and picks source '2', 15 % 3 is 0 and gives level '1' and one
  // picture, 15 % 5 is 0 and leaves certNo empty, and 10 + 0 + 15 % 7 names picture 11.jpg.
  const form = {
    name,
    idPhotoUrl,
    ...certificateKind(daysAgo % 4 === 3 ? '2' : '1', String(1 + (daysAgo % 3))),
    certNo: daysAgo % 5 ? `JL${20_240_000 + daysAgo * 37}` : '',
    certImg: Array.from(
      { length: 1 + (daysAgo % 3) },
      (_, at) => `/files/sample/certificate/${10 + at + (daysAgo % 7)}.jpg`,
    ).join(),
    merchNo,
    merchName: siteOf(merchNo)?.merchName ?? '',
  }
  return coachApplications.sample({ applicant, form, state, daysAgo, ...more })
}

function makeExaminer(coach: Person, number: number) {
  // This adds to the person's own text in place, so a second call for the same coach would append
  // ',3' again.
  coach.registerUserIdentityType += ',3'
  if (number % 5 !== 2) coach.signPhoto = `/files/sample/signature/${number + 1}.png`
  const [level, certLevelNameMobile] = number % 4 ? ['31', '晋级测试考官'] : ['32', '主考官']
  const certImgUrl = `/files/sample/certificate/${30 + (number % 5)}.jpg`
  addCertificate(coach, { userType: '3', level, certLevelNameMobile, certImgUrl })
}

export function addSamples() {
  const coach = personFor('13800000003')
  sample(coach, '', '5', 462)
  sample(coach, 'M1002', '3', 448, { note: '证书图片模糊，无法辨认证书编号。' })
  sample(coach, 'M1001', '2', 437, { id: 'CA1' })
  sample(personFor('13800000011'), '', '2', 380)
  sample(personFor('13800000010'), 'M4001', '3', 4, { id: 'CA2', note: '证书已过有效期，请上传年审后的证书图片。' })
  sample(personFor('13800000008'), 'M3001', '0', 1, { id: 'CA3' })

  // The list is walked twice, so every main site gets two coaches. The index runs on through both
  // rounds, which keeps the ages apart: 15 days, 32, 49 and so on.
  for (const [at, { merchNo, areaCode }] of [...mainSites, ...mainSites].entries()) {
    const approved = sample(newApplicant(areaCode), merchNo, '2', 15 + at * 17)
    makeCoach(approved, approved.applyTime)
    // Positions 1, 4, 7 and so on stay coaches without becoming examiners.
    if (at % 3 !== 1) makeExaminer(approved.applicant, at)
  }
  for (const [at, { merchNo, areaCode }] of mainSites.slice(0, 6).entries()) {
    // Positions 0 and 3 apply without a site. The position is also the age in days, so the first
    // applied today.
    sample(newApplicant(areaCode), at % 3 ? merchNo : '', '0', at)
  }
}
