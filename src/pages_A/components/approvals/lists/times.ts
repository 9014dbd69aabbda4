import { clockAt, daysAhead, parseTime, readDate, serverNow, slashTime } from '@/common/lib/time'
import { dateRange } from '@/components/events/texts'
import type { Maybe } from '@/records/envelope'

/** A time as seen from now: minutes within half an hour, then the day, the weekday within this week, or the date. */
export function sumo_time(time: Maybe<string>): string {
  if (!time) return ''
  const distance = readDate(time).getTime() - serverNow()
  const minutes = Math.floor(Math.abs(distance) / 60_000)
  const days = daysAhead(time)

  if (distance > 0) {
    if (minutes <= 30) return `${minutes}分钟后`
    if (days <= 1) return `${days ? '明天' : '今天'}${time.slice(10, 16)}`
  } else {
    if (minutes <= 30) return minutes <= 5 ? '刚刚' : `${minutes}分钟前`
    if (days >= -1) return days ? '昨天' : '今天'
  }
  const sinceMonday = ((clockAt(serverNow()).getUTCDay() + 6) % 7) + days
  return sinceMonday >= 0 && sinceMonday < 7 ? parseTime(time, '周{a}') : slashTime(time).slice(0, 16)
}

/** "2024/05/01~2024/05/03", or the one day; nothing unless both are known. */
export const timeFilter = (start: Maybe<string>, end: Maybe<string>): string =>
  start && end ? dateRange(start, end, '~') : ''
