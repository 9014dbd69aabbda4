/*
 * Describes the replies behind the statistics pages: items that wait, basic totals and turnover by
 * period. Key names are put together from literal types, and a figure may be absent, a number or a
 * string, so convert it before calculating.
 */
import type { Maybe } from './envelope'

type Figures<Name extends string> = Partial<Record<Name, Maybe<number | string>>>

type Period = 'day' | 'month' | 'year'

export interface WaitingItems {
  applyCount?: Maybe<{ businessName: string; businessType: string; applyTime: string }[]>
  shopCount?: Maybe<{ goodsName: string; createdTime: string; receiveAddress: string; receiveName: string }[]>
}

export interface BasicData {
  merchMap?: Maybe<Figures<'todayAdd' | 'thisMonthAdd' | 'notEffectMerch' | 'effectMerch'>>
  userRegisterMap?: Maybe<Figures<'todayAdd' | 'thisMonthAdd' | 'yearAdd' | 'userRegisterTotal'>>
  playerMap?: Maybe<Figures<'playerTotal'>>
  ththPlayerMap?: Maybe<Figures<'playerTotal'>>
  coachMap?: Maybe<Figures<'userTypeTotal'>>
  examMap?: Maybe<Figures<'userTypeTotal'>>
}

/**
 * Three periods times two endings give six keys, from `dayTotal` to `yearRefundAmountTotal`.
 */
export type Turnover = Figures<`${Period}${'Total' | 'RefundAmountTotal'}`>

/** Events held, sign-ups and turnover of one family of events. */
export interface FamilyFigures extends Figures<`${Period}${'GoodsCount' | 'SignCount' | 'OrderTotal'}`> {
  logo?: Maybe<string>
}

/** Youth games, promotion tests, 3x3 competitions. */
export type Families = Partial<Record<'qxData' | 'examData' | 'ththData', Maybe<FamilyFigures>>>
