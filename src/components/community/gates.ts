import { isCode } from '@/common/lib/codes'
import { common, type RequestOptions } from '@/common/lib/request'
import { getAccByRegisterUserId, isSignedIn, LOGIN_PAGE } from '@/common/lib/session'
import { navigateTo, type Query } from '@/platform/pages'
import { alert, confirm, toast, withLoading } from '@/platform/ui'
import { useStore } from '@/store'

// A gate is true when the user may pass, and otherwise says why not or offers the way to what is missing.

/** The member's community account number; empty for a visitor. */
export function myAccNo(): string {
  const { communityInfo } = useStore()
  return communityInfo ? communityInfo.conAccNo : ''
}

/** The organisation that a shared link names, or else the member's own; the app's for a visitor. */
export const memberOrgCode = ({ orgCode }: Query = {}): string =>
  orgCode || useStore().userInfo.user?.orgCode || common.orgCode

export const isMine = (conAccNo: string) => Boolean(conAccNo) && String(conAccNo) === String(myAccNo())

/** Reads the member's account anew. A login may have come without it, and a mute may have begun or ended since. */
export async function refreshAccount(options?: RequestOptions): Promise<void> {
  const store = useStore()
  const { user } = store.userInfo
  const account = user && (await getAccByRegisterUserId(user.registerUserId, options))
  if (account && isSignedIn()) store.setCommunityInfo(account)
}

export async function accountGate(): Promise<boolean> {
  if (!myAccNo() && isSignedIn()) await withLoading(() => refreshAccount())
  if (myAccNo()) return true
  if (await confirm('您还未登录，是否去登录？')) await navigateTo(LOGIN_PAGE)
  return false
}

/** Asks for complete personal information: the stream and the member's own page do it in different words. */
export async function communityProfileGate(on: 'stream' | 'home'): Promise<boolean> {
  if (!isCode(useStore().userInfo.user?.isPerfect, 0)) return true
  const agreed =
    on === 'stream'
      ? await confirm('您还未完善个人信息，请完善个人信息后再进行操作', { confirmText: '去完善' })
      : await confirm('您暂未完成个人信息，去完善？', { title: '任务操作', confirmText: '去完善' })
  if (agreed) await navigateTo('/pages_A/vivew/information/information_gr')
  else if (on === 'home') toast('取消操作')
  return false
}

/** Tests the stored community account. */
export async function muteGate(): Promise<boolean> {
  const account = useStore().communityInfo
  if (!account || !isCode(account.permissionStatus, 1, 2)) return true
  const title = isCode(account.permissionStatus, 1)
    ? `您的账号存在违规已被禁言至${account.unblockTime ?? ''}`
    : '您的账号存在违规已被永久禁言'
  await alert('', { title, confirmText: '确认' })
  return false
}

export async function postingGate(on: 'stream' | 'home'): Promise<boolean> {
  if (!(await accountGate()) || !(await communityProfileGate(on))) return false
  const { communityInfo } = useStore()
  // A mute that is stored may have ended since.
  if (communityInfo && isCode(communityInfo.permissionStatus, 1, 2)) await withLoading(() => refreshAccount())
  return muteGate()
}
