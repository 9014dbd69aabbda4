/*
 * Two fetchers of one shape, so that the same list and form code can serve campuses and exam
 * sites. Both read the organisation anew at each call and pass the page and the searched name
 * along.
 */
import { officeOrgCode } from '@/common/lib/office'
import { $H, type RequestOptions } from '@/common/lib/request'
import type { PageOfList } from '@/composables/list'
import { readStored } from '@/platform/phone/storage'
import type { CampusRecord, OfficeCampusQuery } from '@/records/campuses'
import type { Envelope } from '@/records/envelope'
import type { ExamSite, ExamSiteQuery } from '@/records/examSites'
import { useStore } from '@/store'

/** A page of the places whose name has this in it. */
export type FetchPlaces<Row> = (name: string, page: PageOfList, options: RequestOptions) => Promise<Envelope<Row[]>>

export const fetchCampuses: FetchPlaces<CampusRecord> = (merchSubName, page, options) => {
  // Campuses are narrowed to the office's current site as well as its organisation; exam sites
  // below are asked for by organisation alone.
  const office = { orgCode: officeOrgCode(), merchNo: useStore().getMobileMerchNo() }
  const userType = readStored('userData')?.userType
  const serchList: OfficeCampusQuery = { ...office, ...page, merchSubName, officeType: '1', userType }
  return $H.post('/koru/mobile/koruExamSubMerch/list', serchList, options)
}

export const fetchExamSites: FetchPlaces<ExamSite> = (siteName, page, options) => {
  const query: ExamSiteQuery = { orgCode: officeOrgCode(), ...page, siteName }
  return $H.post('/koru/mobile/koruExamSite/pageList', query, options)
}
