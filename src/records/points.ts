import type { Maybe, PageQuery } from './envelope'

type Figure = Maybe<number | string>

/** Ranking points of one kind, and the places that they give. */
export interface KindPoints {
  /** 1 3x3 competitions, 2 coaching, 3 junior 3x3, 4 promotion tests, 5 challenges; 0 is none. */
  integralType: Figure
  integral?: Figure
  userRank?: Figure
  userProvinceRank?: Figure
}

export interface AccountPoints {
  /** Exchangeable points. */
  availableIntegral: Figure
  /** Ranking points of all kinds. */
  integral: Figure
  provinceName: Maybe<string>
  userRegisterRankDetail: Maybe<KindPoints[]>
}

export interface PlayerPoints {
  availableIntegral: Figure
  userIntegralTypeRankDetail: Maybe<KindPoints[]>
}

export interface PointFlowQuery extends PageQuery {
  /** An account's `registerUserId`, or a player's `userId`. */
  userId: string
  /** "1" exchangeable points, by `tradeTypes`; "2" ranking points, by `rankIntegralTypes`. */
  integralType: '1' | '2'
  tradeTypes: string
  rankIntegralTypes: string
  /** "1" gains, "0" uses; empty is all. */
  tradeType: '0' | '1' | ''
}

/** A gain or a use of points. */
export interface PointFlow {
  integralSource: Maybe<string>
  createdTime: Maybe<string>
  /** "1" a gain. */
  tradeType: Figure
  integral: Figure
  expiringDate?: Maybe<string>
  /** Where a gain was earned: "1" in the youth game, "2" in the promotion test `goodsId`. */
  businessScene?: Figure
  goodsId?: Maybe<string>
}
