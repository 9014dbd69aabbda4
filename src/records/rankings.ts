import type { PageQuery } from './envelope'
import type { Figure, MyMatch } from './schedules'

type Text = string | null

export interface RankingQuery extends PageQuery {
  orgCode: string
  /** Points of 1 3x3 competitions, 3 junior 3x3, 4 promotion tests, 5 challenges. */
  integralType: number
  provinceCode: string
  cityCode: string
  schoolNo: string
  merchNo: string
  sex: string | number
  userName: string
  /** The stage in which best results count. */
  attrStage: string
  /** The last place that is listed. */
  rank: string
}

export interface RankedPlayer {
  userId: string
  registerUserId: string
  userName: Text
  idPhotoUrl: Text
  /** 1 male. */
  sex: Figure
  provinceName: Text
  cityName: Text
  merchName: Text
}

export interface PlayerRank extends RankedPlayer {
  userRank: Figure
  integral: Figure
}

/** A player's best result in the challenges. */
export interface ResultRank extends RankedPlayer {
  signRank: Figure
  optimalResult: Figure
}

/** A youth player's points of all kinds. */
export interface TotalRank extends RankedPlayer {
  playerRank: Figure
  integral: Figure
}

export interface SchoolRank {
  schoolNo: string
  schoolName: Text
  schoolRank: Figure
  schoolIntegral: Figure
}

export interface CityRank {
  cityCode: string
  provinceName: Text
  cityName: Text
  cityRank: Figure
  cityIntegral: Figure
}

interface ScoreRank {
  realName: Text
  score: Figure
  siteRank: Figure
  provinceRank: Figure
  countryRank: Figure
}

/** A row of any ranking, with the fields of its kind. */
export type RankingRow = Partial<
  PlayerRank & TotalRank & ResultRank & ScoreRank & SchoolRank & CityRank & OutsidePlayer
>

/** A player's points of one kind, and the places that they give. */
interface PointsOfKind {
  integralType: Figure
  integral: Figure
  userRank: Figure
  userProvinceRank: Figure
}

interface Profile {
  userId: string
  name: Text
  idPhotoUrl: Text
  countryName: Text
  sex: Figure
  age: Figure
  provinceName: Text
  cityName: Text
}

export interface PlayerProfile extends Profile {
  height: Figure
  weight: Figure
  schoolName: Text
  userRegisterRankDetail: PointsOfKind[] | null
}

export interface YouthProfile extends Profile {
  merchName: Text
  /** The campus. */
  merchSubName: Text
  userIntegralRankDetail: { integralTotal: Figure } | null
  userIntegralTypeRankDetail: PointsOfKind[] | null
}

/** A 3x3 competition in a player's profile. */
export interface HistoryRow extends Pick<
  MyMatch,
  'goodsId' | 'goodsName' | 'goodsLevel' | 'attrName' | 'useEndTime' | 'teamName' | 'rank' | 'rankPoints'
> {
  /** When the points stop counting. */
  expiringDate: Text
}

/** A player in the outside 3x3 player service. What the service lacks is null or missing. */
export interface OutsidePlayer {
  PlayerId?: string
  PlayerProfileImage?: Text
  PlayerFirstName?: Text
  PlayerLastName?: Text
  PlayerNationalityIoc?: Text
  PlayerHomeCity?: Text
  /** A value of the dictionary "gender". */
  PlayerGender?: Text
  PlayerDateOfBirth?: Text
  PlayerHeight?: number | null
  PlayerWeight?: number | null
  PlayerRankingPoints?: number | null
  PlayerWorldRankCombined?: number | null
  /** Among the men or among the women. */
  PlayerWorldRankGenderSpecific?: number | null
  PlayerNationalRankCombined?: number | null
}

/** What the service is searched by; empty is all. */
export interface OutsideSearch {
  /** Given name and family name, with a blank between them. */
  SearchPhrase: string
  NationalityIoc: string
  Gender: '' | 'Male' | 'Female'
}

export interface OutsideFindings {
  Results: OutsidePlayer[] | null
  Total: number | null
}

export interface OutsideEvent {
  EventName?: Text
  EventStartDate?: Text
  CategoryName?: Text
  CategoryLevel?: number | null
  FinalStanding?: number | null
  TeamName?: Text
  RankingPoints?: number | null
  RankingPointsExpiryDate?: Text
}

/** The organisation's copies of the service's records, each as JSON text. */
export interface PlayerCopy {
  idPhotoUrl: Text
  koruThthUserInfo: Text
}

export interface EventCopy {
  koruHistoricalEvents: Text
}
