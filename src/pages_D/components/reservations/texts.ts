/*
 * Words a reservation's state and place for the user, leaving dictionary names, addresses and the
 * countdown's wording to shared helpers.
 */
import { isCode } from '@/common/lib/codes'
import { $getDictName } from '@/common/lib/dict'
import { common } from '@/common/lib/request'
import { readDate, serverNow } from '@/common/lib/time'
import { addressLine, endingLabel, type StatusLabel } from '@/components/events/texts'
import type { Reservation, ReservationSignup } from '@/records/reservations'

export function badgeOf({ reSignStatus, endTime }: Reservation): StatusLabel | undefined {
  if (isCode(reSignStatus, 0)) return { text: '报名未开始', quiet: true }
  if (isCode(reSignStatus, 2)) return { text: '报名已结束', quiet: true }
  // The status can still be 1 when the end time has passed; with nothing left, there is no badge
  // rather than a countdown of zero or less.
  const left = readDate(endTime).getTime() - serverNow()
  return isCode(reSignStatus, 1) && left > 0 ? endingLabel(left) : undefined
}

export const stateName = ({ status }: ReservationSignup): string => $getDictName('streamStatus', status, common.orgCode)

export const placeOf = (signup: ReservationSignup): string => addressLine(signup, signup.configFullAddress)
