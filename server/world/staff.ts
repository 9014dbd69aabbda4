import { refuse } from '../core/envelope'
import type { Person } from './people'
import { siteOf } from './sites'

/** The organisation's staff work for every site, those of a site for their own. */
export const worksFor = ({ userType, merchNo }: Person, site: string) =>
  userType === '2' || (userType === '3' && merchNo === site)

/** The site that a list is narrowed to: a site's staff get their own whatever they ask for; empty is all. */
export function siteInView(user: Person, asked?: string): string {
  if (user.userType === '3') return user.merchNo
  return user.userType === '2' ? (asked ?? '') : refuse('您暂无权限')
}

/** The site whose office someone works in. */
export const ownSite = ({ userType, merchNo }: Person) => (userType === '3' && merchNo) || refuse('您暂无权限')

/** The same for what a site can only do once it is in force. */
export const ownSiteInForce = (user: Person) => siteOf(ownSite(user)) ?? refuse('您的站点未生效，请先提交汇款凭证')

export function checkRight({ permissions }: Person, code: string) {
  if (!permissions.includes(code)) refuse('您暂无权限')
}
