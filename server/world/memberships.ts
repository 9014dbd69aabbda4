import type { JoiningForm } from '@/records/applications'
import { refuse } from '../core/envelope'
import { applicationsFor, nameOf } from './applications'
import { ageToday, timeText } from './calendar'
import { certificates } from './certificates'
import type { Person } from './people'
import { siteOf } from './sites'
import { isSiteStaff } from './staff'

/** When a member joined their site, by account. The site itself is the person's `merchNo`: one at a time. */
export const joinedAt = new Map<string, string>()

/** The office works for a person's site, so those who run one would run any that they joined. */
export function refuseStaff(person: Person) {
  if (isSiteStaff(person)) refuse('站点工作人员不能变更归属站点')
}

/** Moves a member to a site, or with an empty number to none. */
export function moveToSite(person: Person, merchNo: string) {
  if (person.merchNo === merchNo) return
  refuseStaff(person)
  const merchName = merchNo && (siteOf(merchNo) ?? refuse('站点不存在')).merchName
  Object.assign(person, { merchNo, merchName })
  joinedAt.set(person.registerUserId, timeText())
}

export const joiningApplications = applicationsFor<JoiningForm>('joining', {
  row: ({ applicant }) => ({
    name: nameOf(applicant),
    age: applicant.birthday ? ageToday(applicant.birthday) : undefined,
    certName: certificates[applicant.userId]?.[0]?.certLevelNameMobile,
  }),
  page: ({ id }) => ({ url: 'pages_A/vivew/belongToSite/addToSite?operator=detail', extras: { id } }),
  approved({ applicant, form: { applyType, merchNo } }) {
    if (applyType === '1') moveToSite(applicant, merchNo)
    // The member may have moved on while the application waited.
    else if (applicant.merchNo === merchNo) moveToSite(applicant, '')
  },
})
