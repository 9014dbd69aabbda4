import type { Sex } from './account'
import type { Audited } from './audit'
import type { Certificate, Member } from './mine'
import type { RegionFields, SiteQuery } from './places'

/** What enterprises and sites say of who stands behind them. */
export interface LegalFields {
  corName: string
  corId: string
  corIdFrontUrl: string
  corIdBackUrl: string
  entCreditCode: string
  entLicenseUrl: string
}

export interface CoachForm {
  name: string
  idPhotoUrl: string
  /** Type and level are children of the parameter "certificateOther": value, code and name of each. */
  certSource: string
  certSourceCode: string
  certSourceName: string
  certLevel: string
  certLevelCode: string
  certLevelName: string
  certNo: string
  /** Addresses joined by ",". */
  certImg: string
  /** The affiliated site, if any. */
  merchNo: string
  merchName: string
}

/** Who an applicant is, for those who decide. */
export interface ApplicantFields extends RegionFields, Pick<Member, 'nameSpell' | 'countryName' | 'idCard'> {
  phoneNumber: string
  fullAddress: string
}

/** `koruCoachApply` */
export interface CoachApplication extends CoachForm, ApplicantFields, Audited {
  gender: Sex
}

export interface RecommenderForm extends RegionFields, LegalFields {
  /** "1" an enterprise, "0" a person. */
  merchType: '0' | '1'
  merchName: string
  /** An approved recommender's own number, which its code carries. */
  merchNo: string
  detailAddr: string
  countryCode: string
  countryName: string
  sex: Sex
}

/** `koruChnMerchApply` */
export interface RecommenderApplication extends RecommenderForm, Audited {
  gender: RecommenderForm['sex']
  /** Once approved: "1" active, "0" disabled. */
  status: '0' | '1'
  contactsName: string
  contactsPhone: string
}

/** What anyone may know of a site. */
interface SiteFace extends RegionFields {
  /** By the dictionary of that name. */
  merchIdentityType: string
  merchName: string
  /** Given with the approval. */
  merchNo: string
  detailAddr: string
  logoUrl: string
  /** Campus pictures: a JSON list of `name`, `url` and `show`. */
  pitchUrl: string
  videoUrl: string
  introduction: string
  /** The level groups that the site may host, joined by ",". */
  identityLevelGroup: string
}

export interface SiteForm extends SiteFace, LegalFields {
  studentUrl: string
  /** Addresses joined by ",". */
  coachResumeUrl: string
  /** The recommender whose code led to the application. */
  recChnMerchNo: string
  /** Its promotion region, which reviewers choose. */
  regionNo?: string
}

/** What a new application carries besides: the same for every site. */
export interface NewSiteForm extends SiteForm {
  merchType: '1'
  sex: '1'
  countryCode: string
  countryName: string
}

export interface PromotionRegion {
  regionNo: string
  regionName: string
}

/** `koruExamMerchApply` as the public gets it. */
export interface PublicSite extends SiteFace, Pick<Audited, 'id' | 'auditStatus' | 'applyTime'> {
  orgCode: string
  /** "1" in force. */
  effectStatus: '0' | '1'
  /** When it was approved. */
  lastAuditTime: string
  effectTime: string
  /** Once approved: "1" in service, "0" suspended. */
  status: '0' | '1' | ''
}

/** What the office asks of the approved sites. */
export interface OfficeSiteQuery extends SiteQuery {
  /** Values of the dictionary "identityLevelGroup" joined by ",". */
  identityLevelGroup: string
  auditStatus: '2'
  status: string
  /** Newest first: "2" by approval, "1" by coming into force. */
  orderByTime: string
  /** Ranges of days: "2026-05-01~2026-05-31", open at one end as "2026-05-01" or "~2026-05-31". */
  effectTime: string
  lastAuditTime: string
}

/** `koruExamMerchApply` as its applicant and staff get it. */
export interface SiteApplication extends SiteForm, PublicSite, Audited {
  contactsName: string
  contactsTel: string
  regionName: string
}

export interface LevelForm {
  merchNo: string
  /** A value of the dictionary "identityLevelGroup". */
  applyLevelGroup: string
  /** Addresses of the remittance voucher joined by ",". */
  voucherUrl: string
  /** "1" once the contract is in force. */
  effectStatus: '0' | '1'
}

/** `koruExamMerchLevelApply` */
export interface LevelApplication extends LevelForm, Audited {}

export interface LevelDetail extends LevelApplication {
  examMerchApply: SiteApplication
}

export interface SiteLevels {
  examMerchApply: SiteApplication
  /** The site's latest one. */
  examMerchLevelApply: LevelApplication | null
}

/** A site that a member belongs to. */
export interface Affiliation extends RegionFields {
  merchNo: string
  merchName: string
  /** Since when. */
  createdTime: string
}

export interface JoiningForm extends RegionFields {
  /** "1" joins the site, "0" leaves it. */
  applyType: '0' | '1'
  merchNo: string
  merchName: string
  /** The reason for leaving. */
  untieInfo: string
}

/** `koruUserMerchApply` */
export interface JoiningApplication extends JoiningForm, Audited {
  orgCode: string
  certLevelName: string
  koruExamMerchApply?: PublicSite
  koruUserMember: Member & ApplicantFields & { coachCertificateList?: Certificate[] }
}
