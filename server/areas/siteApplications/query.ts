/*
 * Answers the office's search for approved sites. The merchNo that the user may see narrows the
 * applications first, then place and name do. The rest become public records, because status,
 * effectStatus and both times are tested on that public form.
 */
import type { OfficeSiteQuery } from '@/records/applications'
import { fits, mentions } from '../../core/filters'
import { textOf } from '../../core/forms'
import { latestFirst } from '../../core/lists'
import type { Person } from '../../world/people'
import { publicSite, siteApplications } from '../../world/siteApplications'
import { liesIn } from '../../world/sites'
import { siteInView } from '../../world/staff'

/** Both days of a range count whole. */
function fallsIn(range: unknown, time: string) {
  // A day without '~' leaves last empty, so it means from that day on; '~' and a day means up to
  // it.
  const [first = '', last = ''] = textOf(range).split('~')
  const day = time.slice(0, 10)
  // Without bounds even a site with no time passes; with one it drops out.
  return !(first || last) || (day !== '' && day >= first && (!last || day <= last))
}

/** The office's search, which also finds sites that are suspended or not yet in force. */
export function approvedSites(user: Person, query: Partial<OfficeSiteQuery>) {
  const merchNo = siteInView(user, query.merchNo)
  const order = query.orderByTime === '1' ? 'effectTime' : 'lastAuditTime'
  return siteApplications.all
    .filter(({ form }) => form.merchNo && fits(merchNo, form.merchNo))
    .filter(({ form }) => liesIn(form, query) && mentions(query.merchName, form.merchName))
    .map(publicSite)
    .filter((site) => fits(query.status, site.status) && fits(query.effectStatus, site.effectStatus))
    .filter((site) => fallsIn(query.effectTime, site.effectTime) && fallsIn(query.lastAuditTime, site.lastAuditTime))
    .sort(latestFirst(order))
}
