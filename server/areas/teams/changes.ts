/*
 * Changes a team that already exists: its name and logo, the order of its members, and who belongs
 * to it. Each change first finds the team, then checks that the user may manage it, then that the
 * state of team and event still allows it, and writes last, since a refusal ends the call and must
 * leave the team as it was. Youth teams have staff with levels beside their players, and adult
 * teams are led by a captain. The changes are made directly on the shared team objects.
 */
import type { StaffForm, TeamChange, Teammate } from '@/records/teams'
import { refuse, told } from '../../core/envelope'
import { checked, needs, rowsOf, textsOf } from '../../core/forms'
import { takeOut } from '../../core/lists'
import { statusOf } from '../../world/calendar'
import { dismissPlayer } from '../../world/entries'
import { isIndividual, isYouth } from '../../world/games'
import type { Person } from '../../world/people'
import { newStaff } from '../../world/team-parts'
import { belongsTo, checkTeamName, isCaptain, leads, playersIn, staffOf, teams } from '../../world/teams'
import type { Team, TeamPlayer } from '../../world/teams'
import { awaitsRefund } from './records'

/** Refuses anyone who is not of the team. */
export function ownTeam(user: Person, team?: Team): Team {
  // Individual events also keep their entries as teams, but these can't be managed, so they are
  // treated as not found.
  if (!team || isIndividual(team.event)) refuse('该球队不存在')
  return belongsTo(team, user) ? team : refuse('您不是该球队的成员')
}

/**
 * Membership is checked before leadership, so an outsider learns that the team isn't theirs and a
 * plain member that leading it is required.
 */
function ledTeam(user: Person, found?: Team): Team {
  const team = ownTeam(user, found)
  if (!leads(team, user)) refuse(`只有${isYouth(team.event) ? '领队' : '队长'}可以管理球队`)
  return team
}

const checkStanding = ({ state }: Team) => state === 'failed' && refuse('组队失败的球队不能修改')
const checkNotOver = ({ event }: Team) => statusOf(event) === '9' && refuse('比赛已结束，不能修改球队')

/**
 * Stricter than ledTeam: the user must be on the staff with level '1'.
 */
function checkChief(team: Team, user: Person) {
  if (staffOf(team, user)?.level !== '1') refuse('只有领队可以添加或删除领队及教练')
}

/**
 * Finds the team by the id of a player or staff member, for calls that don't name the team. An id
 * that is no longer in a team is refused.
 */
const teamOfMember = (memberId?: string) =>
  teams.find(({ players, staff }) => [...players, ...staff].some(({ id }) => id === memberId)) ??
  refuse('该队员已不在球队中')

export function rename(user: Person, found: Team | undefined, change: Partial<TeamChange>) {
  const team = ledTeam(user, found)
  checkStanding(team)
  // An adult team may still be renamed once its event is over; a youth team may not.
  if (isYouth(team.event)) checkNotOver(team)
  needs(change, { orgCode: team.event.orgCode })
  const texts: Required<Omit<TeamChange, 'orgCode' | 'teamSignNo'>> = textsOf(change, ['teamName', 'teamLogo'])
  checkTeamName(texts.teamName, team.group, team)
  // Written once both texts and the name have passed, so a refused name doesn't leave a new logo
  // behind.
  Object.assign(team, texts)
  return told('修改成功', true)
}

/** Orders the players, or the leaders and coaches. Whoever has joined since the list was read stands last. */
export function reorder(user: Person, rows?: Teammate[] | null) {
  // The rows must be numbered from 1 in the order sent, the first four with userPosition '0' and
  // the rest with '1'. The new order itself is taken from the ids.
  const ids = rowsOf(rows).map((row, at) => {
    needs(row, { sort: at + 1, userPosition: at < 4 ? '0' : '1' })
    return row.id
  })
  // The first id stands for the whole list; an empty list has none and is refused as a member who
  // has left.
  const team = teamOfMember(ids[0])
  // The line-up is the coaches' business too.
  if (!staffOf(team, user)) ledTeam(user, team)
  checkNotOver(team)
  // All ids must lie in one group, so a list that mixes players with staff, or names someone who
  // has left, is refused.
  const group =
    [team.players, team.staff].find((members) => ids.every((id) => members.some((member) => member.id === id))) ??
    refuse('球队成员已变更，请重新排序')
  // Members not in the list share the place after its end, and the stable sort keeps their order:
  // with a, b, c, d in the team and c, a sent, the result is c, a, b, d.
  const placeOf = ({ id }: { id: string }) => (ids.includes(id) ? ids.indexOf(id) : ids.length)
  group.sort((one, other) => placeOf(one) - placeOf(other))
  return true
}

function removePlayer(team: Team, player?: TeamPlayer) {
  // A player with status '2' may still be in the list but counts as gone.
  if (!player || player.status === '2') refuse('该队员已不在球队中')
  if (isCaptain(team, player)) refuse('队长不能被移除')
  const status = statusOf(team.event)
  if (status === '8' || status === '9') refuse('比赛已开始，不能移除队员')
  // The schedule counts on the team once sign-up has closed.
  const { teamUserMin } = team.group
  // Counts who would remain: with a minimum of 4, a formed team of 4 would be left with 3 and is
  // refused once the status is '7'. Before that it may shrink further.
  const left = playersIn(team).filter((each) => each !== player).length
  if (status === '7' && team.state === 'formed' && left < teamUserMin)
    refuse(`报名已截止，球员不能少于${teamUserMin}人`)
  // An open refund request must be decided first, so this check stands before the dismissal.
  if (awaitsRefund(player)) refuse('该球员的退款申请正在审核中')
  dismissPlayer(player)
}

export function removeAdult(user: Person, found?: Team, userId?: string) {
  const team = ledTeam(user, found)
  checkStanding(team)
  removePlayer(
    team,
    playersIn(team).find((player) => player.userId === userId),
  )
}

export function removeYouth(user: Person, id?: string) {
  const team = ledTeam(user, teamOfMember(id))
  checkStanding(team)
  const staff = team.staff.find((each) => each.id === id)
  const player = team.players.find((each) => each.id === id)
  // teamOfMember has found the id among players and staff, so whoever isn't staff is a player and
  // follows the same rules as in an adult team.
  if (!staff) return removePlayer(team, player)
  checkChief(team, user)
  // Staff can be removed by the chief alone, and this keeps chiefs from removing themselves and
  // leaving the team without one.
  if (staff.level === '1') refuse('领队不能被删除')
  takeOut(team.staff, staff)
}

export function addStaff(user: Person, found: Team | undefined, form: Partial<StaffForm>) {
  const team = ledTeam(user, found)
  checkChief(team, user)
  checkStanding(team)
  needs(form, { orgCode: team.event.orgCode, userTeamIdentity: '1' })
  const { name, phoneNumber, userTeamIdentityLevel } = checked(
    textsOf(form, ['name', 'phoneNumber', 'userTeamIdentityLevel']),
    [
      { name: 'name', required: true, type: 'lengthRange', min: 1, max: 10, errmsg: '请输入10个字以内的姓名' },
      { name: 'phoneNumber', required: true, type: 'phone', errmsg: '请输入正确的手机号' },
      { name: 'userTeamIdentityLevel', required: true, type: 'regex', regex: /[234]/, errmsg: '请选择身份等级' },
    ],
  )
  // A phone number may occur once among the staff; the players' numbers aren't compared.
  if (team.staff.some((each) => each.phoneNumber === phoneNumber)) refuse('该手机号已在球队中')
  team.staff.push(newStaff(name, phoneNumber, userTeamIdentityLevel))
}
