import type { PageQuery } from './envelope'
import type { RegionFields } from './places'

/** A branch of a site (`koruExamSubMerch`), as anyone may know it. */
export interface Campus extends RegionFields {
  merchSubNo: string
  merchSubName: string
  merchNo: string
  merchName: string
  /** It may repeat the names of the region. */
  detailAddr: string
  /** "1" in service, "0" not. */
  status: '0' | '1'
}

/** As staff know it. */
export interface CampusRecord extends Campus {
  id: string
  orgCode: string
  contactsName: string
  contactsTel: string
  createdTime: string
}

export interface CampusQuery {
  orgCode: string
  merchNo: string
  merchSubName: string
  provinceCode: string
  cityCode: string
}

/** Of the office's lists; each sends the filters that it has. */
export interface OfficeCampusQuery extends PageQuery, Partial<CampusQuery> {
  /** Part of the campus's name or of its site's. */
  queryKeyWord?: string
  status?: string
  provinceName?: string
  cityName?: string
  /** "1" the management asks, "2" the query. */
  officeType?: '1' | '2'
  userType?: string
}
