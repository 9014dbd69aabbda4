/*
 * Decides what a row in the user's teams offers: which countdown runs and which buttons appear.
 * Both depend on whether the team is a youth team, and neither changes the team or asks the
 * server.
 */
import { isCode } from '@/common/lib/codes'
import { isUnpaid } from '@/components/orders/states'
import type { WindowKey } from '@/components/orders/windows'
import type { MyTeam } from '@/records/orders'

export const isYouthTeam = (team: Partial<MyTeam>): boolean => isCode(team.orderCategory, 4)

/** The time to pay while the team's order is unpaid, and after that the time to fill it. */
export function teamWindow(team: Partial<MyTeam>): { within: WindowKey; since?: string } {
  // All three must hold; otherwise the time for forming the team counts, from `signTime`.
  if (team.registerUserId && isCode(team.orderStatus, 2) && isUnpaid(team)) {
    return { within: 'paramTimeData', since: team.addTime }
  }
  return { within: isYouthTeam(team) ? 'qxparamTimeData' : 'teamInvalidSeconds', since: team.signTime }
}

export type TeamAction = '删除球队' | '下载入队码' | '查看赛程' | '球队管理' | '查看球队' | '管理队员' | '查看队员'

/** The buttons that the user's role and the team's state allow. */
export function teamActions(team: Partial<MyTeam>, registerUserId?: string): TeamAction[] {
  const schedule: TeamAction[] = isCode(team.teamStatus, 1) ? ['查看赛程'] : []
  const failed = isCode(team.teamStatus, 2)
  if (!isYouthTeam(team)) {
    // An adult team with pay status 3 has no buttons. Otherwise there is just one for the players:
    // managing them takes a leader and a team that hasn't failed.
    return isCode(team.payStatus, 3) ? [] : [...schedule, isCode(team.isLeader, 1) && !failed ? '管理队员' : '查看队员']
  }
  if (failed) return []
  if (!isCode(team.userTeamIdentity, 1)) return isCode(team.userTeamIdentity, 3) ? [...schedule, '查看球队'] : []
  // Deleting is offered only for a team with no players, under fee model 2, and to the user who
  // registered it.
  const isEmpty = isCode(team.qxTeamIsDelete, 0) && isCode(team.feeModel, 2) && isCode(team.teamPlayerNum, 0)
  const remove: TeamAction[] = isEmpty && team.registerUserId === registerUserId ? ['删除球队'] : []
  const invite: TeamAction[] = isCode(team.userTeamIdentityLevel, 1, 2) ? ['下载入队码'] : []
  return [...remove, ...invite, ...schedule, '球队管理']
}
