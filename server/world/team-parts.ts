/*
 * Numbers new teams, players and staff from counters in memory, which start again with each run.
 */
import { isYouth, type GameEvent } from './games'
import type { TeamPlayer, TeamStaff } from './teams'

/**
 * Raised before use, so the first member id is 50001; players and staff draw from one series.
 */
const last = { team: 2000, member: 50_000 }

export const nextTeamNo = (event: GameEvent) => `${isYouth(event) ? 'QT' : 'TT'}${++last.team}`

export const newPlayer = (userId: string, more: Partial<TeamPlayer> = {}): TeamPlayer => ({
  id: String(++last.member),
  userId,
  status: '1',
  clothsNumber: '',
  clothingSize: '',
  orderId: '',
  ...more,
})

export const newStaff = (name: string, phoneNumber: string, level: string): TeamStaff => ({
  id: String(++last.member),
  name,
  phoneNumber,
  level,
})
