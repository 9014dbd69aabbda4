import type { PageQuery } from './envelope'
import type { TestOrTraining } from './events'
import type { TestOutcome } from './scores'

/** An event for which the user has recommended players. */
export interface RecommendedEvent extends TestOrTraining {
  recommendPlayerSum: number
  /** The user's poster for it, once there is one. */
  posterUrl?: string
}

export interface RecommendableQuery extends PageQuery {
  orgCode: string
  /** Asks for this event alone. */
  goodsId: string
  provinceCode: string
  cityCode: string
  category: string
  status: string
  queryKeyWord: string
}

/** Players recommended, and those of them who passed. */
export interface PlayerFigures {
  recommendPlayerSum: number
  recommendSuccessPlayerSum: number
}

export interface RecommendedPlayer {
  userId: string
  realName: string
  result: TestOutcome
}

/** Sites recommended, and those of them that were approved. */
export interface SiteFigures {
  recommendExamSum: number
  recommendSuccessExamSum: number
}
