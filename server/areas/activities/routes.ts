import type { ActivityQuery } from '@/records/events'
import { area } from '../../core/area'
import { paged } from '../../core/envelope'
import { activities } from '../../world/activities'
import { inCity, select } from '../../world/calendar'

export default area(({ post }) => {
  post<ActivityQuery>('/activity/mobile/activReserveInfo/getReserveInfoListPageData', ({ body }) =>
    paged(
      select(activities, inCity(body)).map((activity) => ({ ...activity, status: 1 })),
      body,
    ),
  )
})
