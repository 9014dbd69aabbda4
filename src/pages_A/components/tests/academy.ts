import { isCode } from '@/common/lib/codes'
import { paramTree } from '@/common/lib/paramLists'
import { common } from '@/common/lib/request'
import { isInFront, type Page } from '@/platform/pages'
import { confirm } from '@/platform/ui'
import { openMiniProgram } from '@/platform/wechat'

/** Coaches sign up here unless the organisation has handed them to its partner academy; then it offers the way there. */
export async function coachGate(page: Page): Promise<boolean> {
  const status = await paramTree<{ value: string }>('coachSignupStatus')
  // Whoever has left meanwhile is asked nothing.
  if (!isInFront(page)) return false
  if (!isCode(status?.value, 0)) return true
  if (await confirm('是否前往"合作篮球学院"小程序报名教练员?')) await openMiniProgram(common.academyProgramId)
  return false
}
