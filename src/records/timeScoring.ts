import type { Maybe } from './envelope'
import type { Figure } from './schedules'

export type Seat = 'host' | 'guest'

/** A field that a schedule has once for each seat: `hostSeatNo` and `guestSeatNo`. */
type OfSeats<Name extends string, Value> = Partial<Record<`${Seat}${Name}`, Value>>

export interface RaceGame {
  gameId: string
  name: string
  attrName: Maybe<string>
  gameType: Figure
  gameCategory: Figure
  /** 2: every member of a team is scored separately. */
  scoringType: Figure
  /** First and last day, joined by "~". */
  raceRangeDate: Maybe<string>
  /** 0 not started, 1 in progress, 2 ended. */
  status: Figure
  orgCode: string
  merchNo: string
}

export interface RaceStage {
  /** 1 is the group stage. */
  stageCode: Figure
  name: Maybe<string>
}

export interface RaceGroup {
  code: Figure
  label: Maybe<string>
}

/** What the server keeps of an option, or of the stopwatch. */
export interface SavedRecord {
  modelNo: Figure
  /** An option's seconds while it is chosen; the stopwatch's time. */
  singleScore: Figure
  /** 1 chosen. */
  modelMeasure: Figure
}

/** The same as a console sends it. */
export interface ScoringRecord extends SavedRecord {
  orgCode: Maybe<string>
  gameId: string
  scheId: string
  merchNo?: string
  teamId: Maybe<string>
  memberId?: string
  modelValue: Figure
  seatNo: Figure
  scheQuater?: Figure
}

export interface RaceMember {
  memberId: string
  memberName: string
  teamId: string
  gameId: string
  records?: Maybe<SavedRecord[]>
}

export interface RaceTeam {
  teamId: string
  teamName: string
  records?: Maybe<SavedRecord[]>
  teamMemberList?: Maybe<RaceMember[]>
}

/** Start and end are milliseconds, as the consoles sent them. */
export type SeatFields = OfSeats<'SeatNo' | 'StartTime' | 'EndTime' | 'TotalScore', Figure> &
  OfSeats<'TeamId', Maybe<string>>

/** One match between a host seat and a guest seat. */
export interface RaceSchedule extends SeatFields, OfSeats<'Team', Maybe<RaceTeam>> {
  scheId: string
  scheSort: Figure
  gameId: string
  orgCode: string
  merchNo: string
  stageCode: Figure
  groupCode: Figure
  /** 0 not started, 1 in progress, 2 ended. */
  status: Figure
  /** As planned. */
  matchTime: Maybe<string>
  /** As it happened. */
  startTime: Maybe<string>
}

/** What a console sends to start, score, finish, give up or reset; the seat number says for which side. */
export interface SideRequest extends SeatFields {
  gameId: string
  scheId: string
  /** Empty without a big screen. */
  terminalNo: string
  records: ScoringRecord[]
}

export interface StartReply {
  nowTime: Figure
  startTime: Figure
}

export interface ScoreOption {
  modelNo: Figure
  modelName: string
  /** Seconds off the time. */
  value: Figure
  /** 0 can't be chosen. */
  modelEnabled: Figure
  orgCode: Maybe<string>
  scheQuater?: Figure
}

export interface RaceScoreModel {
  modelNo: Figure
  modelName: string
  /** "1" a project with its options, "3" the stopwatch. */
  scoreCategory: Figure
  children: Maybe<ScoreOption[]>
}

export interface RaceSetting {
  paramCode: string
  paramName: string
  paramConfigJson: Maybe<string>
}

export interface Music {
  sourceName: string
  /** 1 plays when the host starts. */
  isDefault?: Figure
}

/** A picture or a video of the game's library. */
export interface ScreenMedium {
  sourceUrl: Maybe<string>
  name: Maybe<string>
}

export interface Atmosphere {
  name: Maybe<string>
  icon?: Maybe<{ url: Maybe<string> }>
}

export interface TeamRank {
  rank?: Figure
  rankNum?: Figure
  teamName: string
  teamStageName: Maybe<string>
  teamGroupName: Maybe<string>
  teamStageWinRate: Figure
  teamStageSucField: Figure
  teamStageTotalFieldReal: Figure
  teamStageAverageScore: Figure
  teamWinRate: Figure
  teamSucField: Figure
  teamTotalFieldReal: Figure
  teamAverageScore: Figure
}

export type CommandName =
  | 'connectionSuccessful'
  | 'downCount'
  | 'switchScore'
  | 'reckonTimeStatus'
  | 'finishGame'
  | 'playAudio'
  | 'playLottie'
  | 'playImageList'
  | 'loopImageList'
  | 'playVideoList'
  | 'switchBg'
  | 'playVideo'
  | 'switchRanking'
  | 'showGameResult'

export interface ScreenCommand {
  equipmentType: string
  controlIdentityType: string
  sendTime: number
  commndType: CommandName
  params: object
}

/** The host addresses its terminal, the guest its schedule. */
export interface Transmission {
  terminalNo?: string
  scheId?: string
  map: ScreenCommand
}
