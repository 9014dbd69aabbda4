/*
 * Decides what each entry of the mine tab does when it is followed. `jumpTo` sends users who
 * aren't signed in to the login page, and otherwise runs the action that the table holds for the
 * key. Guards wrap some actions and either call the next one or show a toast instead.
 */
import { phoneCall } from '@/common/lib/call'
import { isCode } from '@/common/lib/codes'
import { selectSysParamAll } from '@/common/lib/params'
import { $H } from '@/common/lib/request'
import { isSignedIn, LOGIN_PAGE } from '@/common/lib/session'
import { $throTtle } from '@/common/lib/throttle'
import { navigateTo } from '@/platform/pages'
import { alert, toast, withLoading } from '@/platform/ui'
import type { CoachApplication } from '@/records/applications'
import { useStore } from '@/store'

type Action = () => unknown

const to =
  (route: string): Action =>
  () =>
    navigateTo(route)

/** Applications carry the applicant's real name, so the personal information has to be complete. */
const verifiGr =
  (next: Action): Action =>
  () =>
    useStore().userInfo.user?.isPerfect === '0' ? toast('您还未完善个人信息，请完善个人信息后再进行操作') : next()

/** An app built for one merchant opens the office to its own people only. */
const ownMerchant =
  (next: Action): Action =>
  () => {
    // Read at each call, not when the table is built, so a later login or change of merchant
    // counts.
    const { uniMerch, userInfo } = useStore()
    const isStranger = uniMerch.state === 2 && userInfo.user?.merchNo !== uniMerch.uniMerchNo
    return isStranger ? toast('没有权限访问此功能') : next()
  }

async function applyAsSite() {
  const { value1, value2 } = await withLoading(() => selectSysParamAll('examMerchApplyMsg', '2'))
  // 1 and 2 open the form, 3 only shows the text in `value2`, and with another value nothing
  // happens.
  if (value1 === '1' || value1 === '2') await navigateTo('/pages_A/vivew/site/addSite')
  if (value1 === '3') await alert(value2)
}

async function applyAsCoach() {
  const applications = await withLoading(() =>
    $H.load<CoachApplication[] | null>('post', '/koru/mobile/koruCoachApply/applyRecordlist'),
  )
  // Only the first application counts; null or an empty list leads to a blank form.
  const current = applications?.[0]
  if (!current) return navigateTo('/pages_A/vivew/coach/addCoach')
  const page = isCode(current.auditStatus, '2') ? 'updateCoach' : 'addCoach'
  return navigateTo(`/pages_A/vivew/coach/${page}`, { id: current.id, operator: 'detail' })
}

const openPoints = () =>
  navigateTo('/pages_B/vivew/integral/integralPoints', {
    userId: useStore().userInfo.user?.registerUserId,
    currentText: 'my',
  })

/**
 * For `ydbg` the merchant guard is the outer one, so a stranger is refused before the profile is
 * looked at.
 */
const actions = {
  1: to('/pages_A/vivew/player/addPlayer'),
  2: verifiGr(applyAsSite),
  3: verifiGr(to('/pages_A/vivew/channel/addChannel')),
  4: verifiGr(applyAsCoach),
  ydbg: ownMerchant(verifiGr(to('/pages_A/vivew/mobileoffice/mobileoffice'))),
  gr: to('/pages_A/vivew/information/information_gr'),
  order: to('/pages_A/vivew/order/orderList'),
  course: to('/pages_D/vivew/onlineCourses/myCourse/courseHome'),
  activity: to('/pages_D/vivew/activityManage/myActivitiesList'),
  shoppingorder: to('/pages_C/vivew/shopping/shoppingOrder/shoppingOrderList'),
  message: to('/pages_A/vivew/message/list'),
  integrate: openPoints,
  phoneCall,
  setting: to('/pages_A/vivew/settingMage/settingMagelist'),
}

/**
 * The keys 1 to 4 are numbers in this type, so the string '1' doesn't compile as a key.
 */
export type EntryKey = keyof typeof actions

/** Follows an entry of the mine tab. All of them are for users who have signed in. */
export const jumpTo = $throTtle((key: EntryKey) => (isSignedIn() ? actions[key]() : navigateTo(LOGIN_PAGE)))
