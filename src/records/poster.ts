import type { CardKind, EventCard } from './mine'

interface PosterRecord {
  signNo: string
  /** 0 female, anything else male. */
  sex: number | string
  idPhotoUrl: string
  age: number
  /** The site that ran the event. */
  merchName: string
}

/** A player's result in a promotion test, with its places in the province and the country and how many share them. */
export interface RankingRecord extends PosterRecord {
  realName: string
  goodsShortName: string
  identityLevelName: string
  score?: number | string
  siteRank?: number | string
  provinceRank?: number | string
  provinceTotalPeopleNums?: number | string
  countryRank?: number | string
  countryTotalPeopleNums?: number | string
}

export interface RankingQuery {
  orgCode: string
  signNo: string
}

export interface RankingCoverQuery extends RankingQuery {
  uniMerchNo: string
}

/** A youth player's result in a test, a challenge or a 3x3 game, with the points earned. */
export interface PointsRecord extends PosterRecord, Omit<EventCard, 'useEndTime'> {
  userName: string
  type: CardKind
}

export interface PointsCoverQuery {
  userId: string
  signNo?: string
  type?: CardKind
}

export interface PointsQuery extends PointsCoverQuery {
  merchNo: string
}

/** What a poster can advertise: goods, a course, an activity. */
export type PosterSubject = '5' | '6' | '8'

export interface RewardQuery {
  orgCode: string
  merchNo?: string
  commType: PosterSubject
  commTypeSub: ''
  goodsId: string
}

export interface PosterQuery {
  businessCategory: PosterSubject
  orgCode: string
  recommendUserId: string
  businessNo: string
  uniMerchNo: string
}
