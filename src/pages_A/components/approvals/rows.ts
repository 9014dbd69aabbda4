import { isCode, type Code } from '@/common/lib/codes'
import { placeNames, type Place } from '@/common/lib/text'
import { slashTime } from '@/common/lib/time'
import type { Maybe } from '@/records/envelope'
import type { RecordRow } from '../office/record'

export const genderRow = (gender: Code): RecordRow => ({ label: '性别', value: isCode(gender, 1) ? '男' : '女' })

export const regionRow = (place: Place, label = '所在地区'): RecordRow => ({
  label,
  value: placeNames(place).join(' '),
})

/** Left out without its times. Where the row is too narrow, it breaks between the two and never within one. */
export function periodRow(label: string, times: Maybe<string>[], between: string): RecordRow {
  const unbroken = times.filter(Boolean).map((time) => slashTime(time).replace(' ', '\u00a0'))
  return { label, value: unbroken.join(`\u00a0${between} `), optional: true }
}
