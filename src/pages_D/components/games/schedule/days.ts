import { $H, type RequestOptions } from '@/common/lib/request'
import type { ScheduleDay } from '@/records/schedules'
import type { ScheduleTwin } from './twins'

/** A schedule comes whole. */
export const whole = { pageSize: Infinity }

export async function getSchedulesList(twin: ScheduleTwin, query: object, options: RequestOptions) {
  const reply = await $H.post<ScheduleDay[] | null>(`${twin.paths.matches}/getSchedules`, query, options)
  // An event without a schedule may answer with one day that has no date.
  return {
    ...reply,
    data: (reply.data ?? []).filter(({ date, schedules }) => date || (!twin.youth && schedules?.length)),
  }
}
