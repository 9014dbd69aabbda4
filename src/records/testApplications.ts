import type { Audited } from './audit'
import type { RegionFields } from './places'

/** A level that can be tested: a child of the parameter "identityType1". */
export interface TestLevel {
  paramName: string
  value1: string
  paramSort?: string | number
}

/** The same as an application keeps it. */
export interface LevelEntry {
  LevelName: string
  Levelvalue: string
  paramSort?: string | number
}

export interface TestForm extends RegionFields {
  merchNo: string
  examName: string
  /** First and last day of the sign-up, as "2026-05-02". */
  startTime: string
  endTime: string
  /** The same of the test. */
  useStartTime: string
  useEndTime: string
  /** The exam site, where one is named. */
  siteCode: string
  siteName: string
  fullAddress: string
  contactsName: string
  contactsTel: string
  /** "1": players need a recommendation. */
  recommendStatus: string
  /** Who may recommend: values of the parameter "recommendType" joined by ",". */
  recommendUserType: string
  examinerUserId: string
  examinerUserName: string
  /** A JSON list of `LevelEntry`. */
  attrsInfo: string
}

/** A site's application to hold a promotion test (`koruExamApply`). */
export interface TestApplication extends TestForm, Audited {
  orgCode: string
  merchName: string
  applyUserName: string
  phoneNumber: string
}
