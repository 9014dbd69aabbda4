import type { Sex } from './account'
import type { PageQuery } from './envelope'
import type { RegionFields } from './places'

/** A site as the public directory lists it. */
export interface SiteRow extends RegionFields {
  /** Key of the site's record. */
  id: string
  merchName: string
  logoUrl: string
  detailAddr: string
}

export interface SiteDetail extends SiteRow {
  merchNo: string
  orgCode: string
  /** JSON text of pictures; those with `show` "1" are public. */
  pitchUrl: string
  introduction: string
}

export interface DirectoryQuery extends PageQuery {
  orgCode: string
  merchName: string
  /** A province's code. */
  provice: string
  cityCode: string
  /** 0 asks for recommendations in place of matches. */
  isReal: number
}

export interface SiteMember {
  user_id: string
  name: string
  sex: Sex
  id_photo_url?: string
  /** Joined by ",": "2" coach, "3" examiner. */
  userType: string
}

export interface MemberCertificate {
  /** Addresses joined by ",". */
  cert_img_url?: string
}
