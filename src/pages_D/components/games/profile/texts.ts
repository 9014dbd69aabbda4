import { thousands } from '@/common/lib/numbers'
import { readDate, serverNow } from '@/common/lib/time'
import type { Maybe } from '@/records/envelope'
import type { YouthProfile } from '@/records/rankings'
import type { Figure } from '@/records/schedules'

/** The server works a profile out while the app waits. */
export const PROFILE_TIMEOUT = 90_000

export interface Standing {
  label: string
  value: string
  note?: string
}

/** An event in a player's history. Dates and points are as the server gives them. */
export interface PlayedLine {
  name: Maybe<string>
  date: Maybe<string>
  group: Maybe<string>
  rank: Figure
  team: Maybe<string>
  points: Figure
  /** When the points stop counting. */
  expiry: Maybe<string>
  expired?: boolean
}

export const placeText = (place: Figure): string => (Number(place) ? `第${place}名` : '-')

/** Without points there is nothing that could run out. */
export function pointsUntil(points: Figure, expiringDate: Maybe<string>, now = serverNow()) {
  const expiry = Number(points) ? expiringDate : null
  return { points, expiry, expired: now >= readDate(expiry).getTime() }
}

const kindNames: Partial<Record<string, string>> = { 3: '少年3X3积分', 4: '晋级考试积分', 5: '挑战赛积分' }

/** Points of one kind stand alone with their places; several kinds stand in columns under their total. */
export function youthPointsOf(player: Partial<YouthProfile>): { main: Standing[]; columns: Standing[] } {
  const { provinceName, userIntegralRankDetail: total } = player
  const entries = player.userIntegralTypeRankDetail ?? []
  const kinds = entries.flatMap((entry) => {
    const label = kindNames[String(entry.integralType)]
    return label ? { label, value: thousands(entry.integral), entry } : []
  })

  if (entries.length === 1) {
    const main = kinds.flatMap(({ label, value, entry }) => [
      { label, value },
      { label: '全国排名', value: placeText(entry.userRank) },
      ...(provinceName ? [{ label: `全省排名：${provinceName}`, value: placeText(entry.userProvinceRank) }] : []),
    ])
    return { main, columns: [] }
  }
  return {
    main: total ? [{ label: '总积分', value: thousands(total.integralTotal) }] : [],
    columns: kinds.map(({ label, value, entry }) => ({ label, value, note: placeText(entry.userRank) })),
  }
}
