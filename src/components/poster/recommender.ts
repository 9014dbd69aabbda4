import { recommender } from '@/common/lib/session'
import type { Query } from '@/platform/pages'
import { store } from '@/platform/phone/storage'

/** Keeps who shared the page, for the order. A link made without a user carries "undefined"; then an earlier one stays. */
export function keepRecommender({ recommendUserId }: Query): void {
  const isNamed = recommendUserId && recommendUserId !== 'undefined'
  store('recommendUserId', isNamed ? recommendUserId : recommender())
}
