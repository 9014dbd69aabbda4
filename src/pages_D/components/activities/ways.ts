import { businesses } from '@/common/lib/businesses'
import { isSignedIn, signinFun } from '@/common/lib/session'
import { navigateTo } from '@/platform/pages'
import { toast } from '@/platform/ui'
import { placesLeft } from './texts'

export const MY_ACTIVITIES = '/pages_D/vivew/activityManage/myActivitiesList'

export const openActivity = (id: string) => navigateTo('/pages_D/vivew/activityManage/activityDetitel', { id })

/** The query of an activity's result page. */
export const resultQuery = (succeeded: boolean, orgCode: string, commTypeSub: string) => ({
  isArt: succeeded ? 1 : 2,
  orgCode,
  commType: businesses.activity,
  commTypeSub,
})

interface Places {
  presetNum: number
  salesNum: number
}

/**
 * True when a place is free and the user is signed in. Nobody is asked to sign in for a place that isn't there. `isSettled`
 * leads on from a sign-up that the user has already, and is true then: it may hold the last place.
 */
export async function placeGate({ presetNum, salesNum }: Places, isSettled: () => Promise<boolean>): Promise<boolean> {
  if (isSignedIn() && (await isSettled())) return false
  if (placesLeft(presetNum, salesNum) > 0) return signinFun()
  toast('当前活动报名人数已满')
  return false
}
