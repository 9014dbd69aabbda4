import { $throTtle } from '@/common/lib/throttle'
import { navigateTo } from '@/platform/pages'
import type { TestOrTraining, TestOrTrainingQuery } from '@/records/events'
import { useModule } from './module'

/** The promotion tests or trainings of the city, and the way to one of them. */
export function useTestsOrTrainings(wishes: () => Partial<TestOrTrainingQuery>) {
  const list = useModule<TestOrTraining>(
    '/koru/mobile/koruGoodsInfo/queryGoodsInfoListOfMobile',
    (appletCityCode, merchNo) => ({ ...wishes(), appletCityCode, merchNo }),
  )
  const openDetail = $throTtle(({ id, category }: TestOrTraining) =>
    navigateTo('/pages_A/vivew/activity/activityDetitel', { id, category }),
  )
  return { ...list, openDetail }
}
