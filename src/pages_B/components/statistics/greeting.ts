import type { UserRecord } from '@/records/account'

/** Each with the hour at which it ends. */
const partsOfDay = [
  [6, '凌晨'],
  [9, '早晨'],
  [12, '上午'],
  [14, '中午'],
  [17, '下午'],
  [20, '傍晚'],
] as const

export const isTimeBucket = (hour: number): string => partsOfDay.find(([end]) => hour < end)?.[1] ?? '晚上'

/** Whose figures a user sees. */
export function officeName({ userType, orgName, merchName }: UserRecord): string {
  if (userType === '2') return orgName
  return userType === '3' ? merchName || orgName : orgName || merchName
}
