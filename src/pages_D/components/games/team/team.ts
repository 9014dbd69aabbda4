import { computed, watchEffect } from 'vue'
import { isCode } from '@/common/lib/codes'
import { $getDict } from '@/common/lib/dict'
import { report } from '@/common/lib/report'
import { $H, common, isOk } from '@/common/lib/request'
import { useLoaded } from '@/composables/loaded'
import { useSubmit } from '@/composables/submit'
import { usePage } from '@/platform/pages'
import { confirm, toast, withLoading } from '@/platform/ui'
import type { Teammate } from '@/records/teams'
import { useStore } from '@/store'
import { isSortable, isStaff, type TeamTwin } from './twins'

export const identityLevels = () => $getDict('teamIdentityLevel', common.orgCode)

/** The name of a member's rank; none for a rank that the dictionary lacks. */
export const identityLevelFun = ({ userTeamIdentityLevel }: Teammate): string =>
  identityLevels().find(({ dictValue }) => isCode(userTeamIdentityLevel, dictValue))?.dictName ?? ''

/** Tells how a removal went, and ends when the user has read it. */
type Tell = (notice: { title: string; succeeded: boolean }) => Promise<void> | undefined

/** The team that a page is opened with, and what its leader does to the members. */
export function useTeam(twin: TeamTwin, tell: Tell) {
  const page = usePage()
  const store = useStore()
  const team = useLoaded(twin.queryTeamMemberByTeamSignNo)

  const members = computed(() => team.data?.[twin.members] ?? [])
  const staff = computed(() => (twin.youth ? members.value.filter(isStaff) : []))
  const players = computed(() => members.value.filter((member) => !twin.youth || isCode(member.userTeamIdentity, 3)))
  const rights = computed(() => team.data && twin.rightsOf(team.data))
  const userLeader = computed(() => !!team.data && isSortable(twin, team.data, store.userInfo.user?.userId))

  watchEffect(() => {
    if (rights.value) page.title = rights.value.manages ? '管理队员' : twin.texts.viewTitle
  })

  /** Saves the new order of one list. It shows at once, and is taken back unless the server keeps it. */
  const { submit: updateUserPosition } = useSubmit(async (list: Teammate[]) => {
    const info = team.data
    const before = members.value
    if (!info) return
    const numbered = list.map((member, at): Teammate => ({ ...member, userPosition: at < 4 ? '0' : '1', sort: at + 1 }))
    info[twin.members] = [...before.filter((member) => !list.includes(member)), ...numbered]
    const reply = await withLoading(() => $H.post(twin.paths.updateUserPosition, { [twin.members]: numbered })).catch(
      (error: unknown) => {
        info[twin.members] = before
        throw error
      },
    )
    if (isOk(reply)) return
    info[twin.members] = before
    toast(reply.msg, { duration: 1000 })
    await team.reload()
  }, team.reload)

  /** The row goes with the answer: the team that is read afterwards may be slow to come, or fail. */
  async function deleteTeamMember(member: Teammate, key: object) {
    const reply = await withLoading(() => $H.post(twin.paths.deleteTeamMember, key))
    if (isOk(reply) && team.data) team.data[twin.members] = members.value.filter((each) => each !== member)
    return reply
  }

  async function removeAdult(member: Teammate) {
    if (!(await confirm('是否确认移除该队员?', { confirmText: '确认' }))) return
    await report(deleteTeamMember(member, { userId: member.userId, teamSignNo: page.query.teamSignNo }))
    await team.reload()
  }

  async function removeYouth(member: Teammate) {
    const userName = member.userName ?? ''
    const who = userName + identityLevelFun(member)
    const question = isStaff(member) ? `您确定要删除${who}吗?` : `您确定要取消${who}的报名吗?`
    if (!(await confirm(question, { confirmText: '确认', cancelText: isStaff(member) ? '取消' : '不取消' }))) return
    const reply = await deleteTeamMember(member, { id: member.id })

    const hasPaid = member.orderNo && Number(member.koruOrderInfo?.payAmt) > 0
    if (!isOk(reply)) await tell({ title: reply.msg, succeeded: false })
    else if (isStaff(member)) toast(`${who}删除成功！`)
    else if (!hasPaid) toast(`${userName}球员取消报名成功`)
    else await tell({ title: `已提交${userName}球员取消报名，支付费用稍后将原路返回`, succeeded: true })
    await team.reload()
  }

  const { submit: deletePlayer } = useSubmit(twin.youth ? removeYouth : removeAdult, team.reload)

  return {
    team,
    staff,
    players,
    rights,
    userLeader,
    updateUserPosition,
    deletePlayer,
  }
}
