import type { Maybe } from '@/records/envelope'

const MINUTE = 60_000
const HOUR = 60 * MINUTE
const DAY = 24 * HOUR
const WEEK = 7 * DAY
const MONTH = 30 * DAY

type DateInput = Date | string | number | null | undefined

/** The whole part of a figure of a clock or a date, with at least two digits. */
export const pad = (value: number) => String(Math.floor(value)).padStart(2, '0')

/** Reads the server's local date text, a date, or a moment in seconds (ten digits) or milliseconds. */
export function readDate(value: DateInput): Date {
  if (value instanceof Date) return value
  const text = String(value ?? '')
  if (/^\d+$/.test(text)) return new Date(Number(text) * (text.length === 10 ? 1000 : 1))
  // Only with "/" is a date without a time local time, and read by every browser.
  return new Date(text.includes('T') ? text : text.replaceAll('-', '/'))
}

const isDate = (date: Date) => !Number.isNaN(date.getTime())

/** {y} {m} {d} {h} {i} {s}, and {a} for the weekday. */
export function parseTime(time?: DateInput, pattern = '{y}-{m}-{d} {h}:{i}:{s}'): string {
  const date = readDate(time)
  if (!isDate(date)) return ''
  const parts: Record<string, string> = {
    y: String(date.getFullYear()),
    m: pad(date.getMonth() + 1),
    d: pad(date.getDate()),
    h: pad(date.getHours()),
    i: pad(date.getMinutes()),
    s: pad(date.getSeconds()),
    a: '日一二三四五六'.charAt(date.getDay()),
  }
  return pattern.replace(/\{([ymdhisa])\1*\}/g, (_, key: string) => parts[key] ?? '')
}

/** The server's time text as pages show it. */
export const slashTime = (time: Maybe<string>): string => (time ?? '').replaceAll('-', '/')

/** The date of a time, as "2024/05/03". */
export const slashDate = (time: Maybe<string>): string => slashTime(time).slice(0, 10)

/** yyyy MM dd hh mm ss; a single letter gives the plain number. */
export function dateStrFormat(time: DateInput, pattern: string): string {
  const date = readDate(time)
  if (!isDate(date)) return ''
  const write = (value: number) => (run: string) => (run.length > 1 ? pad(value) : String(value))
  return pattern
    .replace(/y+/, (run) => String(date.getFullYear()).slice(-run.length))
    .replace(/M+/, write(date.getMonth() + 1))
    .replace(/d+/, write(date.getDate()))
    .replace(/h+/, write(date.getHours()))
    .replace(/m+/, write(date.getMinutes()))
    .replace(/s+/, write(date.getSeconds()))
}

/** Today, as date pickers and queries write it. */
export const getNowDay = (): string => parseTime(new Date(), '{y}-{m}-{d}')

/** Whole calendar days from today: 0 for any time today, 1 for any time tomorrow. */
export const getDiffDay = (time: DateInput): number =>
  Math.round((readDate(time).setHours(0, 0, 0, 0) - new Date().setHours(0, 0, 0, 0)) / DAY)

/** How long ago: minutes to months, and the date after some three months. */
export function timeago(time: DateInput): string {
  const date = readDate(time)
  const age = Date.now() - date.getTime()
  // The phone's clock may be a little behind the server's.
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
  const age = Date.now() - date.getTime()
  // The phone's clock may be a little behind the server's.
  if (age < 1000) return '刚刚'
  if (parseTime(date, '{y}-{m}-{d}') !== getNowDay()) return parseTime(date)
  if (age < MINUTE) return `${Math.floor(age / 1000)}秒前`
  if (age < HOUR) return `${Math.floor(age / MINUTE)}分钟前`
  return parseTime(date, '{h}:{i}')
}

/** How long ago by the calendar: days, weeks, months, years. */
function Difference(time: DateInput): string {
  const date = readDate(time)
  const today = new Date()
  let days = today.getDate() - date.getDate()
  let months = (today.getFullYear() - date.getFullYear()) * 12 + today.getMonth() - date.getMonth()
  if (days < 0) {
    months -= 1
    days += new Date(today.getFullYear(), today.getMonth(), 0).getDate()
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
