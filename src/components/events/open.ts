import { $H } from '@/common/lib/request'
import { $throTtle } from '@/common/lib/throttle'
import { navigateTo, type QueryInput } from '@/platform/pages'
import type { TestOrTraining } from '@/records/events'
import type { PlayerHandOver } from '@/records/schedules'

declare module '@/platform/pages/types' {
  interface PageEvents {
    /** To a youth player's profile: whom it shows. */
    personalData: PlayerHandOver
  }
}

export const openYouthPlayer = $throTtle(async (player: PlayerHandOver) => {
  const profile = await navigateTo('/pages_D/vivew/youthGame/scheduleResults/playerProfile')
  profile.emit('personalData', player)
})

export const openTestOrTraining = ({ id, category }: Partial<Pick<TestOrTraining, 'id' | 'category'>>) =>
  navigateTo('/pages_A/vivew/activity/activityDetitel', { id, category })

/** The page of a 3x3 competition or of a youth game. */
export const gamePage = (youth: boolean) => `/pages_D/vivew${youth ? '/youthGame' : ''}/competition/eventDetails`

export const openGame = (goodsId: string, youth: boolean, more?: QueryInput) =>
  navigateTo(gamePage(youth), { goodsId, ...more })

/** Opens the review of a past event, and reports the view. */
export const openReview = $throTtle(async ({ id }: { id: string }) => {
  await navigateTo('/pages_A/vivew/flashBack/flashBackDetails', { orderId: id })
  await $H.get(`/koru/mobile/koruWonderfulReview/clickCount/${encodeURIComponent(id)}`)
})
