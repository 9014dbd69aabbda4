import type { PageQuery } from './envelope'
import type { Game } from './events'

/** A score, a place or a code: a number, a text, or nothing yet. */
export type Figure = number | string | null | undefined

export interface Stage {
  /** 1 is the round in pools, which schedules don't name. */
  stageCode: number | string
  stageName: string
}

/** How a group of an event is played. */
export interface GroupPlan {
  /** Codes of its pools, named by the dictionary of the same name. */
  scheduleGroup?: string[] | null
  /** 0 until the draw has put teams into the schedule. */
  goodsScheHaveTeam?: Figure
  ththGoodsStageInfoList?: Stage[] | null
  /** Youth games give their plans apart from the event, by `detailAdded`. */
  qxGoodsStageInfoList?: Stage[] | null
}

export interface GroupQuery extends PageQuery {
  goodsId: string
  attrId: string
  merchNo: string
  orgCode: string
}

export interface ScheduleQuery extends GroupQuery {
  teamSignNo: string
  sort: 'sortGroupAsc' | 'sortGroupDesc'
  /** Joined by ",". */
  stageCodes: string
}

/** What a match says of itself in schedules and on its own page. */
export interface MatchFacts {
  scheduleNo: string
  serialNum: Figure
  matchTime: string | null
  /** The pool; empty in the knockout stages. */
  groupCode: string | null
  stageCode: Figure
  /** The court. */
  siteName: string | null
  /** Stands for a side until it is known: "A组第1名". */
  hostArrange: string | null
  guestArrange: string | null
  /** 3x3 competitions. */
  hostTeamScore?: Figure
  guestTeamScore?: Figure
  /** Youth games. */
  hostTeamFinalResult?: Figure
  guestTeamFinalResult?: Figure
}

export interface ScheduledMatch extends MatchFacts {
  id: string
  stageName: string | null
  /** Empty until the side is known. */
  hostTeamSignNo: string | null
  hostTeamName: string | null
  hostTeamLogo: string | null
  guestTeamSignNo: string | null
  guestTeamName: string | null
  guestTeamLogo: string | null
  /** Youth games: "1" when the match has a page. */
  isJump?: Figure
}

export interface ScheduleDay {
  date: string | null
  week: string | null
  schedules: ScheduledMatch[] | null
}

/** Points, and the shots that made them. */
export interface Shots {
  totalScore: Figure
  oneScore: Figure
  twoScore: Figure
  penaltyKickScore: Figure
}

/** A figure that a youth game records. */
export interface ScoreModel {
  id: string
  modelNo: number | string
  modelName: string
  modelShortName: string
  /** "1" a column of the score tables, "2" a figure beside the side's name. */
  modelCategory: number | string
  unit: string | null
}

/** What a side or a player has reached in a youth match. */
export interface ModelScores {
  totalScore?: Figure
  qxScoreResultList?: { modelNo: number | string; singleScore: Figure }[] | null
}

export interface RosterPlayer extends ModelScores {
  id: string
  userId: string
  userName: string
  idPhotoUrl: string | null
  isLeader: Figure
  clothsNumber: Figure
  ththUserScoreResult?: Shots | null
}

/** A team, or a player who has entered alone and stands here with name and photo. */
export interface Entrant {
  teamSignNo: string
  teamName: string
  teamLogo: string | null
  idPhotoUrl: string | null
}

export interface Roster extends Entrant, ModelScores {
  goodsCategory?: Game['goodsCategory'] | null
  ththTeamUserList?: RosterPlayer[] | null
  qxTeamUserList?: RosterPlayer[] | null
}

export interface MatchDetail extends MatchFacts {
  goodsId: string
  goodsName: string
  attrName: string
  ththGoodsStageInfo?: Stage | null
  qxGoodsStageInfo?: Stage | null
  hostTeamSignupInfo: Roster | null
  guestTeamSignupInfo: Roster | null
  /** Scores are kept 1 for the side, 2 for each player, 3 (youth games) not at all. */
  hostScoringType: Figure
  guestScoringType: Figure
}

export interface Standing extends Entrant {
  goodsId: string
  attrId: string
  /** Over all stages. */
  rank?: Figure
  /** Within the pool. */
  rankNumGroup?: Figure
  teamWinRate: Figure
  teamSucField: Figure
  teamLoseField: Figure
  teamAverageScore: Figure
  teamTotalScore: Figure
  /** Against the others of the pool, each named by its `teamSignNo`. */
  scoreList?: { teamSignNo: string; result: string; resultName: string }[] | null
}

export interface Scorer extends Shots {
  rankNumGroup: Figure
  userId: string
  userName: string
  teamName: string
  idPhotoUrl: string | null
  /** Matches played. */
  totalCount: Figure
}

interface PlayedEvent {
  goodsId: string
  goodsName: string
  goodsLevel: string | null
  attrId: string
  attrName: string | null
  useEndTime: string | null
  teamName: string | null
  rank: Figure
}

/** A 3x3 competition that a player took part in. */
export interface MyMatch extends PlayedEvent {
  useStartTime: string | null
  teamLogo: string | null
  teamTotalField: Figure
  teamSucField: Figure
  teamWinRate: Figure
  rankPoints: Figure
  userIdPhotoUrl: string | null
  /** "2" when each player's shots were counted. */
  scoringType: Figure
  userTotalCount: Figure
  userTwoScore: Figure
  userOneScore: Figure
  userPenaltyKickScore: Figure
  userAverageScore: Figure
}

/** A youth game or a promotion test that a player took part in. */
export interface YouthHistoryRow extends PlayedEvent {
  /** "1" youth game, "2" promotion test. */
  businessScene: '1' | '2'
  /** Of the test. */
  id: string
  goodsType: Figure
  goodsCategory: Figure
  maxResult: Figure
  integral: Figure
  /** When the points stop counting. */
  expiringDate: string | null
}

export interface PlayerHandOver {
  userId: string
  teamSignNo?: string
  /** The youth game that the player was found in. */
  goodsId?: string
}
