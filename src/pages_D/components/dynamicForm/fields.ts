// The server reads forms with these rules too, so only types come by "@/".
import type { BookingDay, FieldConfig, FieldRecord, FormAnswer, FormOption } from '@/records/activities'
import { isCode, withTexts } from '../../../common/lib/codes'
import { birthdayOf } from '../../../common/lib/identity'
import { readJsonList, readJsonRecord } from '../../../common/lib/json'
import { readDate, serverNow, slashTime } from '../../../common/lib/time'

export type Kind =
  | ('text' | 'choice' | 'cascade' | 'ticks' | 'pictures' | 'crop' | 'videos' | 'date' | 'time')
  | ('country' | 'school' | 'region' | 'booking' | 'idCard' | 'birthday' | 'unknown')

/** One row of a form, and one answer. Each member of a group is a field of its own. */
export interface Field {
  kind: Kind
  compKey: string
  label: string
  hint: string
  required: boolean
  config: FieldConfig
  value: string
  /** Members of one group have the same number. */
  group?: number
}

const HOME_COUNTRY = '中国'

type Kinds = Partial<Record<string, Kind>>
const plainKinds: Kinds = { 1: 'text', 2: 'choice', 3: 'cascade', 4: 'ticks', 5: 'pictures', 6: 'videos', 7: 'time' }
const specialKinds: Kinds = {
  spec_countryName: 'country',
  spec_school: 'school',
  spec_region: 'region',
  spec_reserveDate: 'booking',
}
const groups: Partial<Record<string, Kinds>> = {
  spec_countryNameIdCard: { countryName: 'country', idCard: 'idCard' },
  spec_countryNameIdCardBirthday: { countryName: 'country', idCard: 'idCard', birthday: 'birthday' },
}

function kindOf(key: string, { compCategory, compType, isCrop, fileMaxNumber, format }: FieldConfig): Kind | undefined {
  if (isCode(compCategory, 2)) return specialKinds[key]
  const kind = plainKinds[String(compType)]
  if (kind === 'pictures' && isCrop && !(Number(fileMaxNumber) > 1)) return 'crop'
  return kind === 'time' && format === 'yyyy-MM-dd' ? 'date' : kind
}

const fieldOf = (compKey: string, config: FieldConfig, kind: Kind = 'unknown'): Field => ({
  kind,
  compKey,
  label: config.label ?? '',
  hint: config.placeholder ?? '',
  required: Boolean(config.required),
  config,
  value: kind === 'country' ? HOME_COUNTRY : '',
})

/** The fields as a form begins: empty, but for the country and for the user as contact. */
export function initFun(records: readonly FieldRecord[], user?: { name: string; phoneNumber: string }): Field[] {
  const contact: Partial<Record<string, string>> = {
    quick_contactsName: user?.name,
    quick_contactsPhone: user?.phoneNumber,
  }
  return records.flatMap(({ compKey, compJson }, group): Field[] => {
    const config = typeof compJson === 'string' ? readJsonRecord<FieldConfig>(compJson) : compJson
    if (!config) return []
    const key = config.compKey || compKey
    const members = groups[key]
    if (members) {
      return (config.children ?? []).map((child) => ({
        ...fieldOf(child.compKey ?? '', child, members[child.compKey ?? '']),
        group,
      }))
    }
    const field = fieldOf(compKey, config, kindOf(key, config))
    return [{ ...field, value: contact[key] || field.value }]
  })
}

const follows = (child: Field, parent: Field) =>
  child !== parent && child.kind === 'choice' && isCode(child.config.parentComKey || null, parent.config.formId ?? '')

export const parentOf = (field: Field, form: Field[]): Field | undefined => form.find((each) => follows(field, each))

/** What a choice offers; nothing yet while the choice that it follows is open. */
export function entriesOf(field: Field, form: Field[]): FormOption[] | undefined {
  const parent = parentOf(field, form)
  if (parent && !parent.value) return undefined
  const at = parent ? entriesOf(parent, form)?.findIndex(({ label }) => label === parent.value) : 0
  return (field.config.options?.[at ?? -1]?.value ?? []).map((entry) => withTexts(entry, ['label']))
}

export const treeOf = ({ config }: Field): FormOption[] =>
  (config.options ?? []).map(({ label, children }) => ({ label: label ?? '', children }))

/** Another value empties the choices that follow this one, and those that follow them. */
export function setValue(field: Field, value: string, form: Field[]): void {
  if (field.value === value) return
  field.value = value
  for (const child of form) if (follows(child, field)) setValue(child, '', form)
}

const memberOf = ({ group }: Field, kind: Kind, form: Field[]) =>
  form.find((each) => each.group === group && each.kind === kind)

/** Whether a member of a group speaks of someone with an ID card. */
export const hasIdCard = (member: Field, form: Field[]): boolean =>
  memberOf(member, 'country', form)?.value === HOME_COUNTRY

/** An ID card tells the birthday; a member that its group doesn't know has no row. */
export const isAsked = (field: Field, form: Field[]): boolean =>
  field.kind === 'birthday' ? !hasIdCard(field, form) : field.kind !== 'unknown' || field.group === undefined

/** As "1988/04/12". */
const getBirthday = (idCard = ''): string => ([15, 18].includes(idCard.length) ? slashTime(birthdayOf(idCard)) : '')

/** The values that a day of a booking field can give: one for each of its times, or the day alone. */
export const bookingsOf = ({ date, children }: BookingDay): string[] =>
  children?.length ? children.map(({ timeRange }) => `${date} ${timeRange}`) : [date]

/** A time can be booked until it is over, since it may take all day; so can a day alone. */
export function isAhead(booking: string): boolean {
  const times = booking.match(/\d?\d:\d\d/g) ?? ['23:59:59']
  return times.some((time) => readDate(`${booking.split(' ')[0]} ${time}`).getTime() > serverNow())
}

export const judgeDay = (day: BookingDay): boolean => bookingsOf(day).some(isAhead)

/** What is sent as `signupAllFormInfo`. */
export function writeAnswers(form: Field[]): string {
  const answers = form.map((field): FormAnswer => {
    const isTold = field.kind === 'birthday' && hasIdCard(field, form)
    const value = isTold ? getBirthday(memberOf(field, 'idCard', form)?.value) : field.value
    return { label: field.label, compKey: field.compKey, value, compType: field.config.compType ?? '' }
  })
  return JSON.stringify(answers)
}

export const readAnswers = (signupAllFormInfo: string | null | undefined): FormAnswer[] =>
  readJsonList<FormAnswer>(signupAllFormInfo).map((answer) => withTexts(answer, ['value']))
