import type { Maybe } from '@/records/envelope'

export const MINUTE = 60_000
export const HOUR = 60 * MINUTE
export const DAY = 24 * HOUR
const WEEK = 7 * DAY
const MONTH = 30 * DAY

/** The server's clock less the phone's, as the request layer last heard it. */
let clockGap: number | undefined
export const setServerClock = (time: number): void => void (clockGap = time - Date.now())

/** The present moment by the server's clock. Answers from another host may keep that to themselves: then `unheard` is the gap. */
export const serverNow = (unheard = 0): number => Date.now() + (clockGap ?? unheard)

type DateInput = Date | string | number | null | undefined

/** The whole part of a figure of a clock or a date, with at least two digits. */
export const pad = (value: number) => String(Math.floor(value)).padStart(2, '0')

/**
 * The organisation's times are China's, eight hours ahead of UTC all year, wherever the phone or the server is.
 * The UTC fields of this date read as China's clock does at that moment.
 */
export const clockAt = (moment: number): Date => new Date(moment + 8 * HOUR)

/** Reads the server's date text, a date, or a moment in seconds (ten digits) or milliseconds. */
export function readDate(value: DateInput): Date {
  if (value instanceof Date) return value
  const text = String(value ?? '')
  if (/^\d+$/.test(text)) return new Date(Number(text) * (text.length === 10 ? 1000 : 1))
  const isChinas = /^\d{4}[-/]/.test(text) && !/T.*(Z|[+-]\d\d:?\d\d)$/.test(text)
  // Only with "/" do all browsers take a zone after it.
  return new Date(isChinas ? `${text.replaceAll('-', '/').replace('T', ' ')} GMT+0800` : text)
}

const isDate = (date: Date) => !Number.isNaN(date.getTime())

/** {y} {m} {d} {h} {i} {s}, and {a} for the weekday; {M} and {D} have no leading zero. */
export function parseTime(time?: DateInput, pattern = '{y}-{m}-{d} {h}:{i}:{s}'): string {
  const date = readDate(time)
  if (!isDate(date)) return ''
  const clock = clockAt(date.getTime())
  const month = clock.getUTCMonth() + 1
  const day = clock.getUTCDate()
  const parts: Record<string, string> = {
    y: String(clock.getUTCFullYear()),
    m: pad(month),
    M: String(month),
    d: pad(day),
    D: String(day),
    h: pad(clock.getUTCHours()),
    i: pad(clock.getUTCMinutes()),
    s: pad(clock.getUTCSeconds()),
    a: '日一二三四五六'.charAt(clock.getUTCDay()),
  }
  return pattern.replace(/\{([ymMdDhisa])\1*\}/g, (_, key: string) => parts[key] ?? '')
}

/** The server's time text as pages show it. */
export const slashTime = (time: Maybe<string>): string => (time ?? '').replaceAll('-', '/')

/** The date of a time, as "2024/05/03". */
export const slashDate = (time: Maybe<string>): string => slashTime(time).slice(0, 10)

/** Today, as date pickers and queries write it. */
export const getNowDay = (): string => parseTime(serverNow(), '{y}-{m}-{d}')

const dayOf = (date: Date) => Math.floor(clockAt(date.getTime()).getTime() / DAY)

/** Whole calendar days from today: 0 for any time today, 1 for any time tomorrow. */
export const daysAhead = (time: DateInput): number => dayOf(readDate(time)) - dayOf(new Date(serverNow()))

/** The same by the phone's own calendar, which decides on members' cards. */
export const getDiffDay = (time: DateInput): number =>
  Math.round((new Date(readDate(time)).setHours(0, 0, 0, 0) - new Date().setHours(0, 0, 0, 0)) / DAY)

/** In whole years; nothing without a date of birth. */
export function ageOf(birthday: Maybe<string>, today = getNowDay()): number | null {
  const born = (birthday ?? '').slice(0, 10)
  if (!parseInt(born)) return null
  return parseInt(today) - parseInt(born) - Number(today.slice(5) < born.slice(5))
}

/** How long ago: minutes to months, and the date after some three months. */
export function timeago(time: DateInput): string {
  const date = readDate(time)
  const age = serverNow() - date.getTime()
  // The clock may be a little behind the server's.
  if (!(age > -MINUTE)) return ''
  if (age < MINUTE) return '刚刚'
  if (age < HOUR) return ` ${Math.floor(age / MINUTE)}分钟前`
  if (age < DAY) return ` ${Math.floor(age / HOUR)}小时前`
  if (age < WEEK) return ` ${Math.floor(age / DAY)}天前`
  if (age < MONTH) return ` ${Math.floor(age / WEEK)}周前`
  if (age <= 3 * MONTH) return ` ${Math.floor(age / MONTH)}月前`
  return parseTime(date, '{y}/{m}/{d}')
}

/** When a message came: how long ago within the hour, the time for today, the whole date for earlier days. */
export function commentTimeHandle(time: DateInput): string {
  const date = readDate(time)
  const age = serverNow() - date.getTime()
  // The clock may be a little behind the server's.
  if (age < 1000) return '刚刚'
  if (parseTime(date, '{y}-{m}-{d}') !== getNowDay()) return parseTime(date)
  if (age < MINUTE) return `${Math.floor(age / 1000)}秒前`
  if (age < HOUR) return `${Math.floor(age / MINUTE)}分钟前`
  return parseTime(date, '{h}:{i}')
}

/** How long ago by the calendar: days, weeks, months, years. */
function Difference(time: DateInput): string {
  const date = readDate(time)
  const then = clockAt(date.getTime())
  const today = clockAt(serverNow())
  let days = today.getUTCDate() - then.getUTCDate()
  let months = (today.getUTCFullYear() - then.getUTCFullYear()) * 12 + today.getUTCMonth() - then.getUTCMonth()
  if (days < 0) {
    months -= 1
    days += new Date(Date.UTC(today.getUTCFullYear(), today.getUTCMonth(), 0)).getUTCDate()
  }
  if (!isDate(date) || months < 0) return ''
  if (months >= 12) return `${Math.floor(months / 12)}年前`
  if (months > 0) return `${months}月前`
  if (days === 0) return '今天'
  if (days <= 7) return `${days}天前`
  return days <= 14 ? '1周前' : days <= 22 ? '2周前' : '3周前'
}

export const $timeDifference = { timeago, Difference }

/** The length of a video: minutes and seconds, and hours from the first on. */
export function secondToTimeStr(seconds?: number | string | null): string {
  const total = Math.floor(Number(seconds))
  if (!total) return ''
  const hours = Math.floor(total / 3600)
  const minutes = Math.floor(total / 60) % 60
  return [...(hours ? [hours] : []), minutes, total % 60].map(pad).join(':')
}

/** A stopwatch that counts tenths: 75.5 is "01:15.5", 75 is "01:15". */
export function convertSeconds(seconds: number): string {
  const tenths = Math.round(seconds * 10)
  const rest = (tenths % 600) / 10
  return `${pad(tenths / 600)}:${rest < 10 ? '0' : ''}${rest}`
}
