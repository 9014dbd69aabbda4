import type { PublicSite, SiteApplication, SiteForm } from '@/records/applications'
import { pick } from '../../src/common/lib/pick'
import { DAY } from '../../src/common/lib/time'
import { refuse } from '../core/envelope'
import { applicationsFor, isReviewer, recordOf, type Application } from './applications'
import { later } from './calendar'
import { groupNames } from './params'
import type { Person } from './people'
import { orgCode, rights } from './sample-people'
import { promotionRegions, sitesInForce, sitesToBe, suspendedSites, unpaidSite } from './sample-sites'
import { addSite, regionOf, siteOf } from './sites'
import { isOrganisationStaff } from './staff'

/** Whoever applied for a site runs its office, unless they work in one already. */
function appoint(person: Person, { merchNo, merchName }: SiteForm) {
  if (person.userType) return
  const roles = [...person.roles, { roleCode: 'MERCH_ADMIN', roleShowName: '站点管理员' }]
  Object.assign(person, {
    merchNo,
    merchName,
    userType: '3',
    roles,
    permissions: rights.site,
  } satisfies Partial<Person>)
}

export const siteApplications = applicationsFor<SiteForm>('site', {
  row: ({ form }) => ({
    name: form.merchName,
    levelGroup: groupNames(form.identityLevelGroup || '1'),
    ...regionOf(form.areaCode),
  }),
  page: () => ({ url: 'pages_A/vivew/site/addSite' }),
  approved({ applicant, form }) {
    // A new site starts with the youngest group, and applies for more.
    Object.assign(form, { merchNo: addSite(form), identityLevelGroup: '1' })
    appoint(applicant, form)
  },
})

for (const { isKnown, ...sample } of sitesInForce) {
  siteApplications.sample(sample)
  if (!isKnown) appoint(sample.applicant, sample.form)
}
suspendedSites.forEach(siteApplications.sample)
sitesToBe.forEach(siteApplications.sample)
siteApplications.sample({ ...unpaidSite, state: '2' })
appoint(unpaidSite.applicant, unpaidSite.form)

/** The record behind an approved site. */
export const applicationOfSite = (merchNo: string | undefined) =>
  siteApplications.all.find(({ form }) => merchNo && form.merchNo === merchNo) ?? refuse('站点不存在')

/** Whether an approved site is in force and in service, and since when. */
export function standingOf({ form: { merchNo }, history }: Application<SiteForm>) {
  const site = siteOf(merchNo)
  const isSuspended = suspendedSites.some(({ form }) => form.merchNo === merchNo)
  const inForce = Boolean(site) || isSuspended
  const lastAuditTime = merchNo && history.at(-1)!.createdTime
  // The samples took up to three weeks over their contracts.
  const sampleTime = () => later(lastAuditTime, (1 + (Number(merchNo.slice(1)) % 20)) * DAY)
  return {
    lastAuditTime,
    effectStatus: inForce ? '1' : '0',
    effectTime: inForce ? (site?.since ?? sampleTime()) : '',
    status: merchNo && (isSuspended ? '0' : '1'),
  } satisfies Partial<PublicSite>
}

/** What anyone may know: nothing of the legal person, the papers or the review. */
export function publicSite(application: Application<SiteForm>): PublicSite {
  const { form } = application
  return {
    orgCode,
    ...pick(application, 'id', 'auditStatus', 'applyTime'),
    ...pick(
      form,
      'merchNo',
      'merchName',
      'merchIdentityType',
      'identityLevelGroup',
      'detailAddr',
      'logoUrl',
      'pitchUrl',
      'videoUrl',
      'introduction',
    ),
    ...regionOf(form.areaCode),
    ...standingOf(application),
  }
}

/** The whole record, for those whom `knowsAllOf` names. */
export function wholeSite(application: Application<SiteForm>): SiteApplication {
  const record = recordOf(application)
  return {
    ...record,
    ...publicSite(application),
    contactsName: record.applyName,
    contactsTel: record.applyPhone,
    regionName: promotionRegions.find(({ regionNo }) => regionNo === record.regionNo)?.regionName ?? '',
  }
}

export const knowsAllOf = (person: Person | undefined, { applicant }: Application<SiteForm>) =>
  person !== undefined && (person === applicant || isOrganisationStaff(person) || isReviewer(person, 'site'))
