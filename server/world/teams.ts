import type { MemberStatus, TeamStatus } from '@/records/games'
import { refuse } from '../core/envelope'
import { athleteById, type Athlete } from './athletes'
import { isYouth, type GameEvent, type Group } from './games'
import type { Person } from './people'
import { sampleTeams } from './sample-teams'

/** A player's place in a team. Who they are is `athleteOf(player)`. */
export interface TeamPlayer {
  id: string
  userId: string
  status: MemberStatus
  clothsNumber: string
  clothingSize: string
  /** The player's own order, where each player pays. */
  orderId: string
}

/** A leader or coach of a youth team. */
export interface TeamStaff {
  id: string
  name: string
  /** Whoever signs in with this number has the rights of the level. */
  phoneNumber: string
  /** "1" leader, "2" assistant leader, "3" and "4" coaches. */
  level: string
}

/** A team in a group of an event. Where players enter one by one, each is a team of one. */
export interface Team {
  teamSignNo: string
  event: GameEvent
  group: Group
  teamName: string
  teamLogo: string
  /** The account that signed it up: the captain of a 3x3 team, the leader of a youth team, or a player's guardian. */
  registerUserId: string
  createdTime: string
  /** When it was paid, or created free; from then on its time to form runs. */
  signTime: string
  /** It moves with payments, joins and time: see `entries.ts`. A formed team stays formed. */
  state: 'unpaid' | 'forming' | 'formed' | 'failed'
  /** The order of the whole team; empty where each player pays. */
  orderId: string
  teamWhiteNo: string
  /** Both in the team's own order. */
  players: TeamPlayer[]
  staff: TeamStaff[]
}

/** Of both sides, the oldest first. */
export const teams: Team[] = sampleTeams()

export const teamByNo = (teamSignNo?: string) => teams.find((each) => each.teamSignNo === teamSignNo)

const statuses = { unpaid: '0', forming: '0', formed: '1', failed: '2' } as const

export const teamStatusOf = (team: Team): TeamStatus => statuses[team.state]

/** It holds a place in its group. */
export const isEntered = ({ state }: Team) => state === 'forming' || state === 'formed'

/** The teams that hold a place in an event, or in one of its groups. */
export const enteredTeams = (of: GameEvent | Group) =>
  teams.filter((team) => (team.event === of || team.group === of) && isEntered(team))

/** Those that a schedule is made for. */
export const formedTeams = (of: GameEvent | Group) => enteredTeams(of).filter(({ state }) => state === 'formed')

/** Who is in the team: not those who have yet to pay, or have left. */
export const playersIn = ({ players }: Team) => players.filter(({ status }) => status === '1' || status === '4')

export const athleteOf = ({ userId }: TeamPlayer): Athlete => athleteById(userId)!

/** The captain of a 3x3 team; youth teams have none. */
export const isCaptain = (team: Team, player: TeamPlayer) =>
  !isYouth(team.event) && athleteOf(player).registerUserId === team.registerUserId

/** Someone's place among the leaders and coaches. */
export const staffOf = (team: Team, { phoneNumber }: Person) =>
  team.staff.find((each) => each.phoneNumber === phoneNumber)

/** The players of an account in a team: the holder, or their youth players. */
export const ownPlayers = (team: Team, { registerUserId }: Person) =>
  team.players.filter((player) => player.status !== '2' && athleteOf(player).registerUserId === registerUserId)

/** Signed it up, leads or coaches it, or has a player in it. */
export const belongsTo = (team: Team, person: Person) =>
  team.registerUserId === person.registerUserId || !!staffOf(team, person) || ownPlayers(team, person).length > 0

/** The captain of a 3x3 team, or the leader or an assistant leader of a youth team: they change it and invite to it. */
export const leads = (team: Team, person: Person) =>
  team.registerUserId === person.registerUserId || ['1', '2'].includes(staffOf(team, person)?.level ?? '')

/** Refuses a name that a new team of the group, or the `renamed` one, can't have. */
export function checkTeamName(teamName: string, group: Group, renamed?: Team) {
  if (!teamName) refuse('请输入球队名称')
  if ([...teamName].length > 8) refuse('球队名称不能超过8个字')
  const others = teams.filter((team) => team !== renamed && team.group === group && team.state !== 'failed')
  if (others.some((team) => team.teamName === teamName)) refuse('该球队名称已被使用')
}
