import { isCode } from '@/common/lib/codes'
import { isOk } from '@/common/lib/request'
import { navigateTo } from '@/platform/pages'
import { confirm, toast } from '@/platform/ui'
import type { Envelope } from '@/records/envelope'
import { useStore } from '@/store'

declare module '@/platform/pages/types' {
  interface PageEvents {
    /** Opens the personal information for editing at once, whatever the value. */
    Index: boolean
  }
}

const PROFILE = '/pages_A/vivew/information/information_gr'

export const openProfile = () => navigateTo(PROFILE)

/** The form of a player, or an empty one. */
export const openPlayerForm = (userId?: string) => navigateTo('/pages_A/vivew/player/addPlayer', { userId })

// Like `signinFun`, a gate is true when the user may pass, and otherwise offers the way to what is missing.

/** With `index` the profile is told to open for editing. */
export async function profileGate(index?: boolean): Promise<boolean> {
  if (!isCode(useStore().userInfo.user?.isPerfect, 0)) return true
  if (!(await confirm('个人信息暂未完善，请先完善个人信息'))) return false
  const profile = await navigateTo(PROFILE)
  if (index !== undefined) profile.emit('Index', index)
  return false
}

export async function playerGate(players: readonly unknown[]): Promise<boolean> {
  if (players.length) return true
  if (await confirm('暂无球员信息,是否去添加球员?')) openPlayerForm()
  return false
}

interface CheckOptions {
  /** Where an unfinished order is found. */
  orders?: string
  /** The player whose record may turn out to be incomplete. */
  userId?: string
}

/** Deals with the server's answer to a sign-up check. True when the sign-up goes on. */
export async function passesCheck(reply: Envelope, options: CheckOptions = {}): Promise<boolean> {
  const { orders = '/pages_A/vivew/order/orderList', userId } = options
  // Some checks put these codes into `data`.
  const says = (code: number) => isCode(reply.code, code) || String(reply.data) === String(code)

  if (says(701)) {
    if (await confirm('该活动存在未完成的订单,是否前往查看', { confirmText: '查看订单' })) await navigateTo(orders)
  } else if (says(702) && userId) {
    if (await confirm('暂未完善成员信息，是否完善成员信息?', { confirmText: '确认' })) openPlayerForm(userId)
  } else if (says(703)) return confirm(reply.msg, { confirmText: '确认' })
  else if (isOk(reply) && !says(702)) return true
  else toast(reply.msg)
  return false
}
