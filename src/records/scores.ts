import type { PageQuery } from './envelope'

/** A level of performance, and the values that reach it: "0~10;21~30". */
export interface ScoreStandard {
  paramRange: string
  standardLevel: string
}

/** The penalty part of a timed result. */
interface PenaltyRecord {
  id: string
  singleValue: string
  /** `Penalties` as JSON text. */
  violationValue: string
}

/** Up to three times, each empty when not given. */
export type Penalties = Record<`violationValue${1 | 2 | 3}`, string>

export interface StoredResult {
  id: string
  singleValue: string
  singleResultLevel: string
  koruScoreResultSub?: PenaltyRecord | null
}

/** Something that a test measures. */
export interface ScoreItem {
  id: string
  name: string
  unit: string
  /** "2" a time with penalties, anything else a plain value. */
  standardType: string
  paramCode: string
  /** HTML. */
  scoreRuleDesc?: string | null
  koruScoreStandardList?: ScoreStandard[] | null
  koruScoreResult?: StoredResult | null
}

export interface ScoreGroup {
  name: string
  children: ScoreItem[] | null
}

/** "0" not assessed yet, "1" passed, "2" not passed. */
export type TestOutcome = '0' | '1' | '2'

/** A sign-up for a test as its staff see it. */
export interface ScoredSignup {
  signNo: string
  userId: string
  realName: string
  idCard: string
  goodsName: string
  attrName: string
  identityLevel: string
  identityLevelName: string
  /** The test as JSON text. */
  goodsInfo: string
  result: TestOutcome
  gradeUrl: string
  /** The total, once every item has its result. */
  score?: number | null
}

export interface ScoreSheet {
  koruScoreModelList: { children: ScoreGroup[] | null }[] | null
  signupInfo: ScoredSignup
}

/** What leads from a sign-up's row to its sheet. */
export interface SheetKey {
  signNo: string
  identityLevel: string
  validEndTime: string
}

export interface EnteredResult {
  /** That of the stored result; empty for a new one. */
  id: string
  paramCode: string
  paramName: string
  singleValue: string
  koruScoreResultSub?: PenaltyRecord
}

export interface SheetEntry extends ScoredSignup {
  koruScoreResultList: EnteredResult[]
}

/** The test whose results are entered, and perhaps one of its levels. */
export interface TestChoice {
  id: string
  goodsId: string
  goodsName: string
  attrName: string
  identityLevel: string
}

export interface RecentTestQuery extends PageQuery {
  orgCode: string
  merchNo: string
  provinceCode: string
  cityCode: string
  category: string
  identityType: string
  /** Days by which an event may have ended before `useStartTime`. */
  dateDiff: string
  useStartTime: string
  useEndTime: string
}

export interface ScoredSignupQuery extends Pick<TestChoice, 'goodsId' | 'identityLevel'> {
  orgCode: string
  merchNo: string
  scoreSort: 'ASC' | 'DESC'
  /** Part of a player's ID, ID number or name. */
  synthesize: string
}
