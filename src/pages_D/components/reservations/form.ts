// The server checks a sign-up with these rules too, so only types come by "@/".
import type { ReservationForm, ReservationItem } from '@/records/reservations'
import { CHINA } from '../../../common/lib/identity'

export const emptyForm = (): ReservationForm => ({
  custName: '',
  countryCode: CHINA,
  idCard: '',
  sex: '',
  idPhoto: '',
  fullAddress: '',
  birthday: '',
})

/** People without an ID card give their birthday. */
export const isForeign = ({ countryCode }: ReservationForm): boolean => String(countryCode) !== CHINA

export const titleOf = ({ key, label }: ReservationItem, form: ReservationForm): string =>
  key === 'idCard' && !isForeign(form) ? '身份证号' : (label ?? '')

/** What to tell the user about the first entry that is missing. */
export function missingEntry(items: readonly ReservationItem[], form: ReservationForm): string | undefined {
  const values: Partial<Record<string, string>> = { ...form }
  const missing = items.find(({ key, required }) => required && !values[key])
  if (missing) return `${titleOf(missing, form)}不能为空`
  return isForeign(form) && !form.birthday ? '出生日期不能为空' : undefined
}
