import { eliminateAddress, placeNames, type Place } from '@/common/lib/text'
import { DAY, daysAhead, HOUR, parseTime, readDate, serverNow, slashDate } from '@/common/lib/time'
import type { Maybe } from '@/records/envelope'
import type { EventTimes } from '@/records/events'

export interface StatusLabel {
  text: string
  /** Nothing to be done about it now. */
  quiet?: boolean
}

/** By `status`; one that isn't here has no label. */
type Labels = Partial<Record<string, StatusLabel>>

export const gameLabels: Labels = {
  4: { text: '未开始' },
  5: { text: '报名中' },
  7: { text: '报名结束', quiet: true },
  8: { text: '比赛中' },
  9: { text: '比赛结束', quiet: true },
}

const signUpLabels = (notYet: string): Labels => {
  const closed = { text: '报名结束', quiet: true }
  return { 4: { text: notYet, quiet: true }, 5: { text: '报名中' }, 7: closed, 8: closed, 9: closed }
}

export const testLabels = signUpLabels('报名未开始')
export const trainingLabels = signUpLabels('未开始')

/** For cards that count down while one can sign up. */
export const closedLabels: Labels = {
  4: { text: '报名未开始', quiet: true },
  ...Object.fromEntries([7, 8, 9].map((status) => [status, { text: '报名已结束', quiet: true }])),
}

/** The milliseconds that a sign-up has left, in days, or on its last in hours. */
export const endingLabel = (left: number): StatusLabel => ({
  text: `还剩${left > DAY ? `${Math.ceil(left / DAY)}天` : `${Math.ceil(left / HOUR)}小时`}结束`,
})

/** Whether one can sign up, and how long still when it ends within three days. */
export function signUpLabel({ buyStartTime, buyEndTime }: EventTimes, now = serverNow()): StatusLabel {
  const left = readDate(buyEndTime).getTime() - now
  if (readDate(buyStartTime).getTime() > now) return { text: '报名未开始', quiet: true }
  if (left <= 0) return { text: '报名已结束', quiet: true }
  return left <= 3 * DAY ? endingLabel(left) : { text: '报名中' }
}

/** First and last day as "05月03日-05月04日", or the one day. */
export const dayRange = (start: Maybe<string>, end: Maybe<string>): string =>
  [...new Set([start, end].flatMap((time) => (time ? `${time.slice(5, 7)}月${time.slice(8, 10)}日` : [])))].join('-')

/** The same in full: "2024年5月3日", "5月3日至5月5日", "12月30日至2025年1月2日". */
export function reTimeFun(first: Maybe<string>, last: Maybe<string>): string {
  const start = first || last
  const end = last || first
  if (!start || !end) return ''
  if (start.slice(0, 10) === end.slice(0, 10)) return parseTime(start, '{y}年{M}月{D}日')
  const sameYear = start.slice(0, 4) === end.slice(0, 4)
  return `${parseTime(start, '{M}月{D}日')}至${parseTime(end, sameYear ? '{M}月{D}日' : '{y}年{M}月{D}日')}`
}

/** "2024/05/03-2024/05/05", or the one day. */
export const dateRange = (start: Maybe<string>, end: Maybe<string>, between = '-'): string =>
  [...new Set([start, end].map(slashDate))].filter(Boolean).join(between)

/** The moment at which sign-up ends; a last day counts whole, and may come with midnight as its time. */
export const signUpEnd = (buyEndTime: Maybe<string>): number =>
  readDate(buyEndTime?.replace(/^(\S{10})( 00:00:00)?$/, '$1 23:59:59')).getTime()

/** The same, from the third day before its last on: then a detail page counts down to it. */
export const nearSignUpEnd = (buyEndTime: Maybe<string>): number | undefined =>
  daysAhead(buyEndTime) <= 3 ? signUpEnd(buyEndTime) : undefined

/** The whole address with every name once: province (unless it is the city), city, district and street. */
export const addressLine = (place: Place, street: Maybe<string>, between = ''): string =>
  [...placeNames(place), eliminateAddress(street, place)].filter(Boolean).join(between)

/** The same from the city on. */
export const cityAddress = (place: Place, street: Maybe<string>, between = ''): string =>
  [place.cityName, place.areaName, eliminateAddress(street, place)].filter(Boolean).join(between)

/** Province and city, or the city alone where both would be too long for a card. */
export function regionName({ provinceName, cityName }: Place): string {
  const both = placeNames({ provinceName, cityName }).join(' ')
  return both.length > 12 && cityName ? cityName : both
}
