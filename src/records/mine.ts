import type { Sex } from './account'
import type { TestOrTraining } from './events'
import type { TestOutcome } from './scores'

/** A member record: the account holder's own, or that of a youth player bound to the account. */
export interface Member {
  userId: string
  name: string
  nameSpell: string
  sex: Sex
  birthday: string
  idPhotoUrl: string
  idCard: string
  countryCode: string
  countryName: string
  /** The site that the member belongs to; empty without one. */
  merchNo: string
  merchName: string
  /** "2" coach, "3" examiner, "4" 3x3 player. */
  userIndentityList: string[]
}

/** "1" promotion test, "2" challenge, "3" youth 3x3; named by the dictionary "playerCardType". */
export type CardKind = '1' | '2' | '3'

/** What a player achieved in an event. */
export interface EventCard {
  goodsName: string
  attrName: string
  useEndTime: string
  score?: number | string
  rank?: number | string
  integral?: number | string
}

/** A bound player with the latest event. */
export interface BoundPlayer extends Pick<Member, 'userId' | 'name' | 'sex' | 'birthday' | 'idPhotoUrl'> {
  /** Exchangeable points. */
  availableIntegral: number
  type?: CardKind
  signNo?: string
  cardInfo?: EventCard
}

/** Ranking points of the account holder and what place they give. */
export interface PointsRank {
  /** "1" as a 3x3 player, "2" as a coach. */
  integralType: '1' | '2'
  integral?: number | string
  userRank?: number | string
  userProvinceRank?: number | string
  provinceName?: string
}

export interface Certificate {
  /** Addresses joined by ",". */
  certImgUrl: string
  certLevelNameMobile: string
  awardDate?: string
}

export interface CertificateQuery {
  userId: string
  /** "0" the account holder's own, "1" a bound player's. */
  isPlayer: string
}

/** The sign-up for a test or a training (`koruSignupInfo`). */
export interface Signup {
  signNo: string
  koruGoodsInfo: {
    goodsShortName: string
    thumbnail: string
    useStartTime: string
    useEndTime: string
  }
  /** The event's `id` and `category` as JSON text. */
  goodsInfo: string
  result?: TestOutcome | null
  identityLevelName: string
  provinceName: string
  cityName: string
}

export interface SignupQuery {
  orgCode: string
  pageNum: string
  pageSize: string
  category: TestOrTraining['category']
  userId: string
}

export interface SiteMembership {
  registerUserId: string
  merchNo: string
  /** The site left behind. */
  merchNoBefore: string
  /** "1" joins or changes, "2" leaves. */
  type: '1' | '2'
}
