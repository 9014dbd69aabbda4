import { $throTtle } from '@/common/lib/throttle'
import { navigateTo } from '@/platform/pages'
import type { TestOrTraining } from '@/records/events'

export const openTestOrTraining = $throTtle(({ id, category }: Pick<TestOrTraining, 'id' | 'category'>) =>
  navigateTo('/pages_A/vivew/activity/activityDetitel', { id, category }),
)
