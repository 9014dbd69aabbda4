import { isCode } from '@/common/lib/codes'
import { parseTime, readDate, serverNow } from '@/common/lib/time'
import { signUpLabel, type StatusLabel } from '@/components/events/texts'
import type { Maybe } from '@/records/envelope'
import type { Activity } from '@/records/events'

/** "2024年5月3日 - 5月5日"; the end has its year where that is another. */
export function bothDays(start: Maybe<string>, end: Maybe<string>, between = ' - '): string {
  const sameYear = start?.slice(0, 4) === end?.slice(0, 4)
  return [parseTime(start, '{y}年{M}月{D}日'), parseTime(end, sameYear ? '{M}月{D}日' : '{y}年{M}月{D}日')]
    .filter(Boolean)
    .join(between)
}

/** The same for an activity, with one date for one day. */
export const activityDays = (
  { useStartTime, useEndTime }: Pick<Activity, 'useStartTime' | 'useEndTime'>,
  between?: string,
): string => bothDays(useStartTime, useStartTime?.slice(0, 10) === useEndTime?.slice(0, 10) ? '' : useEndTime, between)

/** Activities of one type are booked, not signed up for. */
export const actWord = ({ activityType }: Activity): string => (isCode(activityType, 1) ? '预约' : '报名')

export function signUpState({ status, buyStartTime, buyEndTime }: Activity): 'ahead' | 'open' | 'over' | 'withdrawn' {
  if (!isCode(status, 1)) return 'withdrawn'
  if (readDate(buyStartTime).getTime() > serverNow()) return 'ahead'
  return readDate(buyEndTime).getTime() <= serverNow() ? 'over' : 'open'
}

/** An offer of -1 places, or of none named, has no limit. */
export const placesLeft = (offered?: number | null, taken?: number | null): number =>
  isCode(offered ?? -1, -1) ? Infinity : Number(offered) - Number(taken ?? 0)

/** Many takers are worth telling; with few, the places left are, once there are at most `scarce`. */
export function placesText({ stock, salesNum }: { stock?: number; salesNum?: number }, scarce: number): string {
  const sold = Number(salesNum ?? 0)
  if (sold > 20) return `已售 ${sold}`
  const left = placesLeft(stock, sold)
  if (sold === 20 || left > scarce) return ''
  return left > 0 ? `剩余${left}` : '名额已满'
}

/** The badge on an activity's own page. */
export function badgeOf(activity: Activity): StatusLabel | undefined {
  const state = signUpState(activity)
  if (state === 'withdrawn') return undefined
  if (state === 'ahead') return signUpLabel(activity)
  const quiet = state === 'over'
  return { text: placesText(activity, 50) || (quiet ? '已结束' : signUpLabel(activity).text), quiet }
}
