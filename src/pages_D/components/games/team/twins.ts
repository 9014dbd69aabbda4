/*
 * Holds the two tables, one for 3x3 teams and one for youth teams, that let shared team code work
 * without knowing which kind it has. A table's query loads a team, and its rightsOf then derives
 * from that team what the viewer may do. The sorting check builds on the same rights and on the
 * member field that the table names.
 */
import { isCode } from '@/common/lib/codes'
import { $H, type RequestOptions } from '@/common/lib/request'
import type { WindowKey } from '@/components/orders/windows'
import type { Query } from '@/platform/pages'
import type { OwnTeam, Teammate, TeammateQuery } from '@/records/teams'
import { useStore } from '@/store'
import { adult, youth, type Twin } from '../twins'

/** What the viewer may do with a team. */
export interface Rights {
  manages: boolean
  edits: boolean
  invites: boolean
  addsStaff: boolean
  removes: (member: Teammate) => boolean
}

/** All in which the management of 3x3 teams and of youth teams differs. */
export interface TeamTwin extends Twin {
  paths: Record<'updateTeamInfo' | 'updateUserPosition' | 'deleteTeamMember', string>
  texts: Record<'viewTitle' | 'editTitle' | 'noName' | 'invite', string>
  /** The field that holds the members. */
  members: 'ththTeamUserList' | 'qxTeamUserList'
  /** The time in which the team must form, and the field that tells its start. */
  within: WindowKey
  since: 'signTime' | 'createTeamTime'
  queryTeamMemberByTeamSignNo: (query: Query, options: RequestOptions) => Promise<OwnTeam | null>
  rightsOf: (team: OwnTeam) => Rights
}

export const isStaff = (member: Teammate): boolean => isCode(member.userTeamIdentity, 1)

export const hasFailed = ({ teamStatus }: OwnTeam): boolean => isCode(teamStatus, 2)
export const isOver = ({ goodsStatus }: OwnTeam) => isCode(goodsStatus, 9)

export const competitionTeams: TeamTwin = {
  ...adult,
  paths: {
    updateTeamInfo: '/koru/mobile/ththTeamSignupInfo/updateTeamInfo',
    updateUserPosition: '/koru/mobile/ththTeamUser/updateUserPosition',
    deleteTeamMember: '/koru/mobile/ththTeamUser/deleteTeamMember',
  },
  texts: { viewTitle: '查看队员', editTitle: '修改', noName: '球队报名不能为空', invite: '查看组队邀请码' },
  members: 'ththTeamUserList',
  within: 'teamInvalidSeconds',
  since: 'signTime',
  queryTeamMemberByTeamSignNo({ teamSignNo = '' }, options) {
    // Encoding keeps a slash or question mark in the number from changing the path.
    const path = `/koru/mobile/ththTeamSignupInfo/queryTeamMemberByTeamSignNo/${encodeURIComponent(teamSignNo)}`
    return $H.load('get', path, undefined, options)
  },
  rightsOf(team) {
    const manages = isCode(team.isLeader, 1)
    // Here isOver doesn't end editing, as it does for youth teams; it only stops removal and
    // sorting.
    const edits = manages && !hasFailed(team)
    return {
      manages,
      edits,
      invites: edits,
      addsStaff: false,
      // The leader's own row can't be removed, even by the leader.
      removes: (member) => edits && !isOver(team) && !isCode(member.isLeader, 1),
    }
  },
}

export const youthTeams: TeamTwin = {
  ...youth,
  paths: {
    updateTeamInfo: '/koru/mobile/qxSignupInfo/updateTeamInfo',
    updateUserPosition: '/koru/mobile/qxTeamUser/updateUserPosition',
    deleteTeamMember: '/koru/mobile/qxTeamUser/deleteTeamMember',
  },
  texts: {
    viewTitle: '查看球队',
    editTitle: '信息变更',
    noName: '球队名称不能为空',
    invite: '下载入队码，邀请球员扫码入队',
  },
  members: 'qxTeamUserList',
  within: 'qxparamTimeData',
  since: 'createTeamTime',
  queryTeamMemberByTeamSignNo({ teamSignNo = '', teamManage }, options) {
    // The viewer's ID is read from the store at each call, and an absent one goes out as an empty
    // text. Only a teamManage of exactly 'look' narrows the statuses.
    const query: TeammateQuery = {
      teamSignNo,
      registerUserId: useStore().userInfo.user?.registerUserId ?? '',
      status: teamManage === 'look' ? '1,4' : '0,1,2,4',
    }
    return $H.load('post', '/koru/mobile/qxSignupInfo/queryTeamMemberByTeamSignNo', query, options)
  },
  // A viewer with identity 1 and level 2 can invite, edit and remove players, but neither add nor
  // remove staff: that takes level 1. Once isOver holds, editing and removing end, while inviting
  // stays.
  rightsOf(team) {
    const manages = isCode(team.userTeamIdentity, 1)
    const invites = isCode(team.userTeamIdentityLevel, 1, 2) && !hasFailed(team)
    const edits = invites && !isOver(team)
    const addsStaff = manages && invites && isCode(team.userTeamIdentityLevel, 1)
    // Staff of level 1 can't be removed by anyone, and a player can't once the status is 2.
    const isRemovable = (member: Teammate) =>
      isStaff(member) ? addsStaff && !isCode(member.userTeamIdentityLevel, 1) : !isCode(member.status, 2)
    // The identity is checked again for removal, since edits rests on the level alone.
    return { manages, edits, invites, addsStaff, removes: (member) => manages && edits && isRemovable(member) }
  },
}

/** The first four start, so only a larger team has an order to set. */
export function isSortable(twin: TeamTwin, team: OwnTeam, userId?: string): boolean {
  const members = team[twin.members] ?? []
  const isMember = !!userId && members.some((member) => isCode(member.userId, userId))
  // Four members give false and five can pass, provided the viewer is among them and manages the
  // team.
  return members.length > 4 && isMember && twin.rightsOf(team).manages && !isOver(team)
}
