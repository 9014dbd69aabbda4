import dayjs from 'dayjs'
import type { EventPlace, EventStage, EventTimes } from '@/records/events'
import { fits } from '../core/filters'

/** A moment as the server writes it. The samples have thousands, and `format` would hold up the start. */
export function timeText(moment?: dayjs.ConfigType): string {
  const date = dayjs(moment).toDate()
  const local = new Date(date.getTime() - date.getTimezoneOffset() * 60_000)
  return local.toJSON()?.slice(0, 19).replace('T', ' ') ?? ''
}

export const fromNow = (days: number, time: string) => timeText(dayjs().add(days, 'day')).slice(0, 11) + time

export const hoursAgo = (hours: number) => timeText(Date.now() - Math.round(hours * 3600) * 1000)

/** In whole years. */
export const ageToday = (birthday: string) => dayjs().diff(birthday, 'year')

/** The last moment of the same day a year later. */
export const aYearAfter = (time: string) => dayjs(time).add(1, 'year').format('YYYY-MM-DD 23:59:59')

/** In days from today: first and last day of the sign-up, and of the event. */
export type Plan = readonly [number, number, number, number]

export const timesOf = ([opens, closes, begins, ends]: Plan): EventTimes => ({
  buyStartTime: fromNow(opens, '09:00:00'),
  buyEndTime: fromNow(closes, '23:59:59'),
  useStartTime: fromNow(begins, '09:00:00'),
  useEndTime: fromNow(ends, '17:30:00'),
})

const plans: Record<EventStage, Plan> = {
  4: [4, 18, 27, 28],
  5: [-9, 6, 14, 14],
  7: [-30, -2, 5, 6],
  8: [-45, -9, -1, 1],
  9: [-80, -50, -41, -40],
}

/** Every state comes by, the open sign-up most often; `number` also moves the days a little. */
export function planOf(number: number, status = (['5', '4', '5', '8', '5', '7', '9'] as const)[number % 7]!): Plan {
  const [opens, closes, begins, ends] = plans[status]
  const later = status === '5' ? number % 5 : 0
  return [opens, closes + later, begins + 2 * later, ends + 2 * later + (number % 3 ? 0 : 1)]
}

export function statusOf({ buyStartTime, buyEndTime, useStartTime, useEndTime }: EventTimes): EventStage {
  const now = timeText()
  if (now > useEndTime) return '9'
  if (now >= useStartTime) return '8'
  if (now > buyEndTime) return '7'
  return now < buyStartTime ? '4' : '5'
}

interface Wishes {
  cityCode?: string
  merchNo?: string
  status?: string
}

const order = '54879'

/** What people can still join goes first, and of what is over the latest. */
const byInterest = (one: EventTimes & { status: string }, other: EventTimes & { status: string }) =>
  order.indexOf(one.status) - order.indexOf(other.status) ||
  one.useStartTime.localeCompare(other.useStartTime) * (one.status === '9' ? -1 : 1)

/** The events that a query asks for. */
export const select = <Event extends EventPlace & EventTimes>(events: readonly Event[], wishes: Wishes) =>
  events
    .map((event) => ({ ...event, status: statusOf(event) }))
    .filter(
      (event) =>
        fits(wishes.cityCode, event.cityCode) &&
        fits(wishes.merchNo, event.merchNo) &&
        fits(wishes.status, event.status),
    )
    .sort(byInterest)

/** The home tab names its city apart from the region that a page filters by. */
export const inCity = <Query extends { cityCode?: string; appletCityCode?: string }>(query: Query) => ({
  ...query,
  cityCode: query.cityCode || query.appletCityCode,
})
