import type { TestOrTraining, TestOrTrainingQuery } from '@/records/events'
import { useModule } from './module'

/** The promotion tests or trainings of the city. */
export function useTestsOrTrainings(wishes: () => Partial<TestOrTrainingQuery>) {
  return useModule<TestOrTraining>(
    '/koru/mobile/koruGoodsInfo/queryGoodsInfoListOfMobile',
    (appletCityCode, merchNo) => ({ ...wishes(), appletCityCode, merchNo }),
  )
}
