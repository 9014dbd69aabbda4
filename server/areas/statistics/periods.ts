import type { EventTimes } from '@/records/events'
import { sumOf } from '../../core/lists'
import { timeText } from '../../world/calendar'

/** An amount and its time; without a time it hasn't happened. */
export type Dated = [time: string, amount: number]

/** A figure for today, this month and this year; `now` is as much of the time as names the period. */
function byPeriod(figure: (now: string) => number) {
  const now = timeText()
  return { day: figure(now.slice(0, 10)), month: figure(now.slice(0, 7)), year: figure(now.slice(0, 4)) }
}

export const sumsOf = (amounts: Dated[]) =>
  byPeriod((now) =>
    sumOf(
      amounts.filter(([time]) => time.startsWith(now)),
      ([, amount]) => amount,
    ),
  )

export const countOf = (times: string[]) => sumsOf(times.map((time) => [time, 1]))

/** The events that have a day in the period. */
export const heldOf = (events: readonly EventTimes[]) =>
  byPeriod(
    (now) => events.filter((event) => event.useStartTime.slice(0, now.length) <= now && now <= event.useEndTime).length,
  )
