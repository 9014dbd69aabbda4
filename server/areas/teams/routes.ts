/*
 * Maps the adult and youth team endpoints onto shared operations. A handler first resolves the
 * team number on its own side, adult or youth, then hands user and team to an operation that does
 * the checking and throws its refusal, so the success message after it is reached only when the
 * change was made. Reordering and youth removal get no team number and work from row ids.
 */
import type { OwnTeam, StaffForm, TeamChange, Teammate, TeammateQuery } from '@/records/teams'
import { area } from '../../core/area'
import { told } from '../../core/envelope'
import { needs } from '../../core/forms'
import { isYouth } from '../../world/games'
import { teamByNo } from '../../world/teams'
import { addStaff, ownTeam, removeAdult, removeYouth, rename, reorder } from './changes'
import { adultTeam, youthTeam } from './records'

/**
 * A team of the other kind comes back as undefined, just like an unknown number, so an adult
 * endpoint cannot be used on a youth team or the reverse.
 */
const onSide = (youthful: boolean) => (teamSignNo?: string) => {
  const team = teamByNo(teamSignNo)
  return team && isYouth(team.event) === youthful ? team : undefined
}
const adult = onSide(false)
const youth = onSide(true)

export default area(({ get, post }) => {
  // ownTeam runs first and turns away anyone outside the team before a record is built.
  get('/koru/mobile/ththTeamSignupInfo/queryTeamMemberByTeamSignNo/:no', ({ user, params }) =>
    adultTeam(ownTeam(user, adult(params.no)), user),
  )

  post<TeammateQuery>('/koru/mobile/qxSignupInfo/queryTeamMemberByTeamSignNo', ({ user, body }) => {
    // Two status lists are accepted as they stand, the short one for what members may see and the
    // long one for the staff view. A different mix or order is not among them.
    needs(body, { registerUserId: user.registerUserId, status: ['1,4', '0,1,2,4'] })
    // A blank or missing status falls back to '1,4'. The list is merely a wish, as youthTeam
    // narrows it again by the viewer's role.
    return youthTeam(ownTeam(user, youth(body.teamSignNo)), user, String(body.status || '1,4').split(','))
  })

  post<TeamChange>('/koru/mobile/ththTeamSignupInfo/updateTeamInfo', ({ user, body }) =>
    rename(user, adult(body.teamSignNo), body),
  )
  post<TeamChange>('/koru/mobile/qxSignupInfo/updateTeamInfo', ({ user, body }) =>
    rename(user, youth(body.teamSignNo), body),
  )

  post<OwnTeam>('/koru/mobile/ththTeamUser/updateUserPosition', ({ user, body }) =>
    reorder(user, body.ththTeamUserList),
  )
  post<OwnTeam>('/koru/mobile/qxTeamUser/updateUserPosition', ({ user, body }) => reorder(user, body.qxTeamUserList))

  post<Teammate>('/koru/mobile/ththTeamUser/deleteTeamMember', ({ user, body }) => {
    removeAdult(user, adult(body.teamSignNo), body.userId)
    return told('移除成功', true)
  })

  post<Teammate>('/koru/mobile/qxTeamUser/deleteTeamMember', ({ user, body }) => {
    removeYouth(user, body.id)
    return true
  })

  post<StaffForm>('/koru/mobile/qxTeamUser/addManagement', ({ user, body }) => {
    addStaff(user, youth(body.teamSignNo), body)
    return told('添加成功', true)
  })
})
