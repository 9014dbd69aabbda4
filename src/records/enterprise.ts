import type { Audited, AuditRecord } from './audit'
import type { RegionFields } from './places'

/** What a member sends to have their community account certified as an enterprise's. */
export interface EnterpriseForm extends RegionFields {
  entName: string
  /** Its name and its picture in the community. */
  entShortName: string
  entLogo: string
  detailAddr: string
  entLicenseUrl: string
  entCreditCode: string
  operatorName: string
  operatorIdNum: string
  /** With the calling code in front. */
  contactsTel: string
  operatorFrontUrl: string
  operatorBackUrl: string
  /** A picture of the letter that authorises the operator. */
  proveUrl: string
}

export interface EnterpriseApplication extends EnterpriseForm, Audited {
  applyUserId: string
  orgCode: string
  createdTime: string
}

export interface EnterpriseDetail {
  /** Null for a member who has never applied. */
  apply: EnterpriseApplication | null
  registerDetail: { name: string; phoneNumber: string; idCard: string }
  auditRecordList: AuditRecord[]
}
