import type { Sex } from './account'
import type { TeamIdentity, TeamMember, TeamRecord } from './games'
import type { Amount } from './orders'

/** A member as the own team knows them. */
export interface Teammate extends TeamMember {
  sex?: Sex | null
  birthday?: string | null
  cityName?: string | null
  height?: string | null
  weight?: string | null
  /** -1 for none. */
  clothingSize?: string | number | null
  /** The player's own order, where each player pays. */
  orderNo?: string | null
  koruOrderInfo?: { payAmt?: Amount | null } | null
}

/** A team with its members, and the role in it of whoever asks. */
export interface OwnTeam extends TeamRecord {
  /** Of a 3x3 team: 1 for its captain. */
  isLeader?: number
  ththTeamUserList?: Teammate[] | null
  userTeamIdentity?: TeamIdentity
  userTeamIdentityLevel?: string
  /** Leaders, coaches and players together. */
  qxTeamUserList?: Teammate[] | null
  teamQrPosterCodeUrl?: string | null
}

export interface TeammateQuery {
  teamSignNo: string
  registerUserId: string
  /** The member states that are wanted, joined by ",". */
  status: string
}

export type TeamChange = Pick<TeamRecord, 'orgCode' | 'teamSignNo' | 'teamName' | 'teamLogo'>

/** A further leader or a coach. */
export interface StaffForm extends Pick<TeamRecord, 'orgCode' | 'teamSignNo'> {
  name: string
  phoneNumber: string
  userTeamIdentity: '1'
  userTeamIdentityLevel: string
}
