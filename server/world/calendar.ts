import type { EventPlace, EventStage, EventTimes } from '@/records/events'
import { ageOf, clockAt, DAY, HOUR, readDate } from '../../src/common/lib/time'
import { fits } from '../core/filters'

/** The moment, in milliseconds, that a text names. */
export const momentOf = (time: string): number => readDate(time).getTime()

/** A moment as the server writes it. The samples have thousands, and a pattern would hold up the start. */
export const timeText = (moment = Date.now()): string => clockAt(moment).toJSON()?.slice(0, 19).replace('T', ' ') ?? ''

export const later = (time: string, milliseconds: number): string => timeText(momentOf(time) + milliseconds)

export const fromNow = (days: number, time: string) => timeText(Date.now() + days * DAY).slice(0, 11) + time

export const hoursAgo = (hours: number) => timeText(Date.now() - hours * HOUR)

export const thisYear = () => Number(timeText().slice(0, 4))

/** In whole years. */
export const ageToday = (birthday: string) => ageOf(birthday) ?? 0

export const endOfDay = (time: string) => `${time.slice(0, 10)} 23:59:59`

/** The last moment of the same day some months later; a shorter month ends on its last day. */
export function monthsAfter(time: string, months: number): string {
  const date = clockAt(momentOf(time))
  const day = date.getUTCDate()
  date.setUTCMonth(date.getUTCMonth() + months)
  if (date.getUTCDate() !== day) date.setUTCDate(0)
  return endOfDay(date.toJSON())
}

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
