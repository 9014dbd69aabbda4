import type { Sex, UserRecord } from './account'
import type { PageQuery } from './envelope'
import type { RegionFields } from './places'

/** Where something takes place, and the site that runs it; without a site the organisation does. */
export interface EventPlace extends RegionFields {
  merchNo: string
  merchName: string
  orgCode: string
  orgName: string
}

/** Local times such as "2026-05-02 09:30:00". */
export interface EventTimes {
  /** When one can sign up. */
  buyStartTime: string
  buyEndTime: string
  /** When it takes place. */
  useStartTime: string
  useEndTime: string
}

/** Sign-up: "4" not open yet, "5" open, "7" closed. Then "8" in play and "9" over. */
export type EventStage = '4' | '5' | '7' | '8' | '9'

/** "3" closes the sign-up too, and has no label. */
export type EventStatus = EventStage | '3'

/** A 3x3 competition (`ththGoodsInfo`) as lists show it. */
export interface Game extends EventPlace, EventTimes {
  goodsId: string
  goodsName: string
  goodsShortName: string
  /** "0" to "10"; for youth games "1" to "5", or empty. */
  goodsLevel: string
  /** "1" players sign up, "2" teams do. */
  goodsCategory: '1' | '2'
  status: EventStatus
  thumbnail: string
  detailAddr: string
  /** Players or teams that have signed up. */
  saleNum: number
}

/** `qxGoodsInfo`. */
export interface YouthGame extends Game {
  /** "1" challenge, "3" junior 3x3. */
  goodsType: '1' | '3'
}

export interface GameQuery extends PageQuery {
  orgCode: string
  merchNo: string
  /** Empty for all. */
  cityCode: string
  status: string
  orderByType: string
  /** "1" when the home tab asks. */
  isHome: string
}

/** A promotion test or a training (`koruGoodsInfo`) as lists show it. */
export interface TestOrTraining extends EventPlace, EventTimes {
  id: string
  goodsId: string
  /** "0" test, "1" training. */
  category: '0' | '1'
  /** Whom it is for: "1" players, "2" coaches, "3" examiners; trainings may have further types. */
  identityType: string
  goodsName: string
  goodsShortName: string
  status: EventStatus
  /** Addresses joined by ",". */
  thumbnail: string
  /** May begin with the names of province, city and district. */
  fullAddress: string
  address: string
  saleNum: number
  originalPriceMin: number
  presentPriceMin: number
}

export interface TestOrTrainingQuery extends PageQuery {
  orgCode: string
  merchNo: string
  category: string
  identityType: string
  status: string
  useTime: string
  /** The year in which sign-up opens. */
  buyTime: string
  ignoreCityCode: string
  provinceCode: string
  cityCode: string
  areaCode: string
  /** The home tab's city. */
  appletCityCode: string
}

export interface Level {
  name: string
  value: string
}

/** A test whose results are ranked, with the levels that were tested and the one to begin with. */
export interface RankedTest extends Omit<TestOrTraining, 'status'> {
  identityLevelListName: Level[]
  choiceIdentityLevel: string
  choiceIdentityLevelName: string
}

export interface RankedTestQuery extends PageQuery {
  orgCode: string
  merchNo: string
  /** "1" when the home tab asks. */
  type: string
  provinceCode: string
  cityCode: string
  goodsShortName: string
}

export interface TestRankingQuery extends PageQuery {
  orgCode: string
  merchNo: string
  goodsId: string
  provinceCode: string
  identityLevel: string
  /** The last place that is listed. */
  rank: string
}

/** A player's result in a test, and its places in that test, in the province and in the country. */
export interface TestResult {
  signNo: string
  userId: string
  realName: string
  sex: Sex
  merchName: string
  idPhotoUrl: string
  score: number
  siteRank: number
  provinceRank: number
  countryRank: number
  /** 1: the place is final. */
  sign: 0 | 1
}

/** An activity with online sign-up (`activReserveInfo`) as lists show it. */
export interface Activity extends EventPlace, EventTimes {
  activityNo: string
  activityName: string
  activityType: string
  /** One line for the picture. */
  activityTags: string
  thumbnail: string
  fullAddress: string
  /** 1: takes place. */
  status: number
  price: number
  /** Places; -1 without a limit. */
  stock: number
  /** Places taken. */
  salesNum: number
}

export interface ActivityQuery extends PageQuery {
  orgCode: string
  merchNo: string
  cityCode: string
  /** The home tab's city; a page of its own sends `currentCityCode`. */
  appletCityCode: string
  currentCityCode: string
}

/** Whom a sign-up is for: one of the user's players, or the user. */
export type SignUpPerson = Pick<
  UserRecord,
  'userId' | 'name' | 'nameSpell' | 'sex' | 'countryCode' | 'countryName' | 'idCard' | 'birthday' | 'idPhotoUrl'
>
