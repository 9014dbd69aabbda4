import type { Sex } from './account'
import type { Maybe, PageQuery } from './envelope'
import type { ScoredSignup, ScoreGroup } from './scores'

/** A sign-up for a test or a training in the office's lists. */
export interface SignupRow extends ScoredSignup {
  id: string
  nameSpell: string
  createdTime: string
  /** Where the player trains. */
  userMerchName: string
  userSubMerchName: string
}

interface WholeSignup extends SignupRow {
  sex: Sex
  countryName: string
  birthday: string
  idPhotoUrl: string
  identityTypeName: string
  referrerUserName: string
  /** JSON text with a trainee's `experience`. */
  subjectUserInfo: string
  /** The note on a training's result. */
  bak1?: Maybe<string>
}

export interface SignupDetail {
  koruGoodsInfo?: Maybe<{ goodsShortName: string }>
  koruSignupInfo?: Maybe<WholeSignup>
  /** The account that ordered it. */
  koruUserRegister?: Maybe<{ phoneNumber: string }>
  koruScoreResult?: Maybe<{ children: Maybe<ScoreGroup[]> }[]>
  koruCertificate?: Maybe<{ certImgUrl: string }>
}

export interface SignupQuery extends PageQuery {
  goodsId: string
  identityLevel: string
  identityType: string
  /** Part of a name or of an ID number. */
  keyWords: string
  orgCode?: string
  merchNo?: string
  status?: string
}
