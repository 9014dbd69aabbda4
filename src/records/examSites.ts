import type { PageQuery } from './envelope'
import type { RegionFields } from './places'

export interface ExamSiteFields extends RegionFields {
  /** Two letters or digits. */
  siteCode: string
  siteName: string
  /** It may repeat the names of the region. */
  fullAddress: string
  remark: string
}

/** A place where promotion tests are held (`koruExamSite`). */
export interface ExamSite extends ExamSiteFields {
  id: string
  orgCode: string
}

export interface ExamSiteQuery extends PageQuery {
  orgCode: string
  siteName: string
}
