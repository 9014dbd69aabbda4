import type { Maybe, PageQuery } from './envelope'

/** A code as servers send it. */
type Coded = string | number

/** What a card takes over from its model. */
export interface CardLook {
  modelName: string
  /** Named by the dictionary "etModelType", its unit by "cardUnit". "3" holds an amount, the others whole counts. */
  modelType: Coded
  modelImg: string
  orgCode: string
  merchNo: string
  merchName: string
  merchShortName: string
}

/** A card product of a site (`etCardModel`). */
export interface CardModel extends CardLook {
  modelNo: string
  /** "1" may be issued. */
  status: Coded
}

/** A label that a site gives its members (`etTagInfo`). */
export interface MemberTag {
  tagNo: string
  tagName: string
}

/** "1" in use, "0" stopped. */
export type CardStatus = '0' | '1'

/** "0" unused, "1" in use, "2" expired, "3" used up. */
export type CardUse = '0' | '1' | '2' | '3'

/** A prepaid or counted card that a site has issued (`etCardInfo`). */
export interface MemberCard extends CardLook {
  id: string
  cardNo: string
  cardModelNo: string
  userName: string
  userPhone: string
  totalNum: number
  usedNum: number
  remainingNum: number
  status: CardStatus
  useStatus: CardUse
  /** Empty for cards without end. */
  expireTime: Maybe<string>
  createdTime: string
  /** Numbers of member tags, joined by ",". */
  tagNo: Maybe<string>
  tagName: Maybe<string>
  remark: Maybe<string>
}

/** The holder's own cards, on the mine tab. */
export interface MemberCardQuery {
  orgCode: string
  merchNo: string
  pageNum: string
  pageSize: string
  /** Several joined by ",". */
  status: string
  userPhone: string
}

/** What staff search cards and transactions by, one at a time. The last two are for cards alone. */
export type SearchField = 'userPhone' | 'userName' | 'cardNo' | 'expireDayLess' | 'remainingNumLess'

/** A staff list of cards or of transactions; an empty text takes all. */
export interface CardSearch extends PageQuery, Partial<Record<SearchField, string>> {
  orgCode: string
  merchNo: string
  modelType: string
  useStatus?: string
  tradeType?: string
  /** Cards by 1 their balance, 2 their expiry. */
  sortMode?: number | ''
  /** 1 downward, 2 upward. */
  sortType?: 1 | 2 | ''
}

/** A transaction on a card (`etCardFlow`). */
export interface CardFlow {
  flowNo: string
  cardNo: string
  modelName: string
  modelType: Coded
  userName: string
  userPhone: string
  consumerName: Maybe<string>
  /** Named by "etTradeType"; 0 can't be revoked. */
  tradeType: Coded
  /** Below 0 where it takes from the card. */
  tradeNum: number
  tradeAfterNum: number
  /** Named by "etTradeChn". */
  tradeChn: Coded
  tradeTime: string
  tradeMerchName: string
  operUserName: string
  cardMerchName: string
  orgName: string
  remark: Maybe<string>
}

/** The desk's three jobs: "1" issuing, "2" recharging, "3" consuming. */
export type DeskJob = '1' | '2' | '3'

/** What a desk form starts with for one card model. */
export interface DeskDefaults {
  modelNo: string
  /** Issuing: 1 marks the model that is selected first. */
  default?: Coded
  validity?: Maybe<Coded>
  /** The amount of an issue. */
  chargeNum?: Maybe<Coded>
  /** The amount of a recharge or a debit. */
  tradeNum?: Maybe<Coded>
}

/** A site's defaults for one job (`etCardSetting`). */
export interface DeskSetting {
  merchNo: string
  busiType: DeskJob
  data: Maybe<DeskDefaults[]>
}

export interface CardCheckQuery {
  /** The job: a number from the issue page, else a text. */
  type: 1 | '2' | '3'
  /** A phone number or a card number. */
  paramCode: string
  orgCode: string
  merchNo: string
  modelNo?: string
}

/** What a desk learns of a card that another site has issued. */
export type OtherCard = Pick<MemberCard, 'cardNo' | 'merchName' | 'modelType' | 'remainingNum'>

export interface CardCheck {
  /** "0" no card, "1" one of this site, "2" only of other sites, "3" one that this site may not serve. */
  flag: '0' | '1' | '2' | '3'
  cards: Maybe<OtherCard[]>
}

export interface IssueForm extends Pick<CardLook, 'modelType' | 'merchNo' | 'orgCode'> {
  cardModelNo: string
  userName: string
  userPhone: string
  chargeNum: string
  validity: string
  tagNo: string
  remark: string
  cardPwd: ''
  cardPwd1: ''
}

/** Who uses up what is debited. */
export interface Consumer {
  /** "1" the holder, "2" a member bound to the holder, "3" someone named by hand. */
  consumerType: string
  consumerUserId: string
  consumerName: string
}

/** A recharge comes with `validity`, a debit with its consumer. */
export interface TradeForm extends Partial<Consumer> {
  id: string
  merchNo: string
  tradeNum: string
  remark: string
  validity?: string
}

export interface BoundMember {
  userId: string
  name: string
  idPhotoUrl: Maybe<string>
}
