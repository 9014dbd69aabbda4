import type { Business } from '@/records/orders'

/** The codes by which coupons (`bussType`), recommended goods (`commType`) and posters (`businessCategory`) tell what is sold. */
export const businesses = {
  test: '1',
  youthGame: '2',
  competition: '3',
  training: '4',
  shop: '5',
  course: '6',
  activity: '8',
} as const satisfies Record<string, Business>
