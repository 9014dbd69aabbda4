import { refuse } from '../core/envelope'
import { present } from '../core/forms'
import type { Person } from './people'
import { siteOf } from './sites'

export const isOrganisationStaff = ({ userType }: Person) => userType === '2'
export const isSiteStaff = ({ userType }: Person) => userType === '3'
export const isStaff = (person: Person) => isOrganisationStaff(person) || isSiteStaff(person)

/** The organisation's staff work for every site, those of a site for their own. */
export const worksFor = (person: Person, site: string) =>
  isOrganisationStaff(person) || (isSiteStaff(person) && person.merchNo === site)

/** The site that a list is narrowed to: a site's staff get their own whatever they ask for; empty is all. */
export function siteInView(user: Person, asked?: string): string {
  if (isSiteStaff(user)) return user.merchNo
  return isOrganisationStaff(user) ? (asked ?? '') : refuse('您暂无权限')
}

/** For `needs`: what a call of the office repeats of its user. The organisation's staff choose any site, or none. */
export const officeOf = (user: Person) => ({
  orgCode: user.orgCode,
  merchNo: isSiteStaff(user) ? user.merchNo : present,
})

/** The site whose office someone works in. */
export const ownSite = (user: Person) => (isSiteStaff(user) && user.merchNo) || refuse('您暂无权限')

/** The same for what a site can only do once it is in force. */
export const ownSiteInForce = (user: Person) => siteOf(ownSite(user)) ?? refuse('您的站点未生效，请先提交汇款凭证')

export function checkRight({ permissions }: Person, code: string) {
  if (!permissions.includes(code)) refuse('您暂无权限')
}
