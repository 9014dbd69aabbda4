import { matches } from '@/common/lib/matches'
import { pick } from '@/common/lib/pick'
import { $H, common, type RequestOptions } from '@/common/lib/request'
import { rowsOf } from '@/common/lib/rows'
import type { PageOfList } from '@/composables/list'
import type { ReservationForm, ReservationSignup } from '@/records/reservations'

/** The user's own, the newest first. */
export const queryMyReSign = (page: PageOfList, options: RequestOptions) =>
  $H.post<ReservationSignup[]>(
    '/koru/mobile/koruReservationStream/queryMyReSign',
    { orgCode: common.orgCode, ...page },
    options,
  )

/** Whether this person was signed up, although the answer was lost. */
export async function isSignedUp(sent: ReservationForm & { reId: string }, since: string): Promise<boolean> {
  const signups = await rowsOf(queryMyReSign({ pageNum: 1, pageSize: 10 }, { silent: true }))
  const texts = pick(sent, 'reId', 'custName', 'idCard', 'sex', 'fullAddress', 'birthday')
  // What was left empty may follow from the ID number.
  const entered = Object.fromEntries(Object.entries(texts).filter(([, text]) => text))
  return signups.some((signup) => (signup.createdTime ?? '') >= since && matches(signup, entered))
}
