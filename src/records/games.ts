import type { Sex } from './account'
import type { Audited } from './audit'
import type { Game, GameQuery, SignUpPerson } from './events'
import type { Amount, OrderState, RefundState } from './orders'
import type { GroupPlan } from './schedules'

/** "0" 3x3 competition; of the youth games "1" challenge and "3" junior 3x3. */
export type GoodsType = '0' | '1' | '3'

/** "1": a team pays when it is created and its players join free. "2": creating is free and each player pays. */
export type FeeModel = '1' | '2'

/** What a list of competitions or youth games is narrowed by; empty takes all. */
export interface GameSearch extends GameQuery {
  provinceCode: string
  goodsLevel: string
  goodsType: string | number
  /** A year, or a year and month: "2024-05". */
  goodsTime: string
  keywords: string
  /** 1 asks for what is worth seeing outside the region. */
  recommend: 0 | 1
}

/** A group of an event, which the server calls an attribute. */
export interface GameGroup {
  attrId: string
  attrName: string
  presentPrice: number
  originalPrice: number
  /** Places; null without a limit. */
  stock: number | null
  saleNum: number
  allowMinAge: number
  allowMaxAge: number
  /** Empty for both. */
  allowSex: Sex
  /** Players that a team needs to be formed. */
  teamUserMin: number
}

/** A 3x3 competition (`ththGoodsInfo`) or a youth game (`qxGoodsInfo`) in full. */
export interface GameDetail extends Game {
  goodsType: GoodsType
  feeModel: FeeModel
  /** "0": taken down. */
  publishStatus: '0' | '1'
  /** "1": only teams of the white list may enter. */
  teamWhiteModel: '0' | '1'
  /** "0": the organisation is host and the site organises. */
  merchStyle: '0' | '1'
  contactPhone: string
  /** Addresses joined by ",". */
  detailImg: string
  /** The notice, as HTML. */
  context: string
  signUserHeadImg: string[]
  presentPriceMin: number
  originalPriceMin: number
  /** Places of all groups; null without a limit. */
  stockSum: number | null
  /** Scores are kept 1 for each side, 2 for each player, 3 not at all. */
  scoringType: 1 | 2 | 3
  goodsAttrInfoList: (GameGroup & GroupPlan)[]
}

/** The same as those who decide on it get it, by the `id` of its application. */
export interface GameApplication extends GameDetail, Audited {
  /** When it was applied for. */
  createdTime: string
}

/** "0" forming, "1" formed, "2" failed. */
export type TeamStatus = '0' | '1' | '2'

/** "1" leader or coach, "3" player. */
export type TeamIdentity = '1' | '3'

/** "0" has yet to pay, "1" in the team, "2" has left it, "4" in the team and has asked for the fee back. */
export type MemberStatus = '0' | '1' | '2' | '4'

/** A row of `ththTeamUserList` or `qxTeamUserList`. */
export interface TeamMember {
  id: string
  teamSignNo: string
  userId: string
  userName: string
  idPhotoUrl: string
  clothsNumber: string
  isLeader: 0 | 1
  userTeamIdentity: TeamIdentity
  /** A value of the dictionary "teamIdentityLevel". */
  userTeamIdentityLevel: string
  /** "0" among the first four, "1" after them. */
  userPosition: '0' | '1'
  /** From 1. */
  sort: number
  status: MemberStatus
}

type EventOfTeam = Pick<
  GameDetail,
  | 'goodsId'
  | 'goodsName'
  | 'goodsLevel'
  | 'goodsType'
  | 'goodsCategory'
  | 'feeModel'
  | 'orgCode'
  | 'useStartTime'
  | 'useEndTime'
  | 'provinceName'
  | 'cityName'
  | 'areaName'
  | 'detailAddr'
>

/** A team, or one player's entry (`ththTeamSignupInfo`, `qxSignupInfo`), as anyone may see it. */
export interface TeamRecord extends EventOfTeam, Pick<GameGroup, 'attrId' | 'attrName' | 'teamUserMin'> {
  teamSignNo: string
  goodsThumbnail: string
  goodsStatus: Game['status']
  /** Of one player's entry: the player's name and photo. */
  teamName: string
  teamLogo: string
  /** The captain's or the player's; stands in for a missing logo. */
  idPhotoUrl: string
  teamLeaderUserName: string
  assTeamUserName: string
  teamStatus: TeamStatus
  teamPlayerNum: string
  createdTime: string
  /** Start of the time in which the team must form, under both of its names. */
  signTime: string
  createTeamTime: string
}

/** What a form tells of a team and of the player who enters or joins. */
export interface EntryForm extends Partial<Omit<SignUpPerson, 'sex'>> {
  /** The code; of a player who joins a youth team, its name. */
  sex?: string
  teamName?: string
  teamLogo?: string
  /** The captain or the leader. */
  userName?: string
  /** A qualified player's name in the outside 3x3 player service. */
  koruThthName?: string
  assLeaderName?: string
  assLeaderPhoneNumber?: string
  height?: string
  weight?: string
  clothsNumber?: string
  clothingSize?: string
  /** The team that is joined. */
  teamSignNo?: string
}

/** What checks, creations and joins send. */
export interface EntryRequest extends EntryForm {
  goodsId: string
  attrId: string
  orgCode: string
  merchNo?: string
  goodsCategory?: Game['goodsCategory']
  teamWhiteNo?: string
  couponDistriNo?: string
}

type Shown = 'goodsName' | 'goodsLevel' | 'useStartTime' | 'useEndTime'
type Where = 'provinceName' | 'cityName' | 'areaName' | 'detailAddr'

/** From an event's page to the page that confirms the payment. */
export interface PayInfo extends EntryRequest, Pick<GameDetail, Shown | Where | 'thumbnail'> {
  goodsType?: GoodsType
  feeModel?: FeeModel
  attrName: string
  presentPrice: Amount
  /** What the coupon takes off; empty without one. */
  disPrice: Amount
}

/** A team with the player and the order of whoever asks; those outside the team get neither. */
export interface SignupRecord
  extends TeamRecord, Partial<Omit<SignUpPerson, 'idPhotoUrl'>>, Partial<OrderState>, Omit<RefundState, 'payAmt'> {
  createdTime: string
  userName?: string
  userMemberInfo?: SignUpPerson | null
  height?: string
  weight?: string
  clothsNumber?: string
  clothingSize?: string
  assTeamUserPhoneNumber?: string
  registerUserId?: string
  orderNo?: string
  couponDistriNo?: string
  payCreateTime?: string
}

export type EntryKeys = Pick<
  TeamRecord,
  'teamSignNo' | 'goodsId' | 'attrId' | 'goodsType' | 'goodsCategory' | 'feeModel' | 'orgCode'
>

type EnteredTeam = Pick<EntryKeys, 'teamSignNo'> & Partial<EntryKeys>

/** The answer to a creation or a join. Without an `orderId` there is nothing to pay. */
export interface EntryOrder {
  orgCode: string
  orderId?: string | null
  canpayAmt?: Amount | null
  ththTeamSignupInfo?: EnteredTeam | null
  qxSignupInfo?: EnteredTeam | null
}

/** A team that has qualified for an event which admits no others. */
export interface WhiteTeam {
  teamWhiteNo: string
  teamName: string
  teamLogo: string
  ththTeamWhiteUserList?:
    { userId: string; clothsNumber: string; clothingSize: string; ththUserRegMember?: EntryForm | null }[] | null
  /** `userTeamIdentity`: "1" the leader, "2" the assistant leader. */
  qxTeamWhiteUserList?: { userTeamIdentity: '1' | '2'; userName: string; phoneNumber: string }[] | null
}

export interface InviteQuery extends Pick<TeamRecord, 'orgCode' | 'goodsId' | 'attrId' | 'teamSignNo'> {
  uniMerchNo: string
}
