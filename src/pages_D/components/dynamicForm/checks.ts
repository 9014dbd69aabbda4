/*
 * Goes through a form in row order and gives the first field with a message, where an empty
 * message means that the field is in order. For each field `failureOf` asks first whether it
 * applies, then whether it is missing, and only then looks at its form. The organiser's numbered
 * checks are turned into rules for `$validate`.
 */
import type { FieldCheck } from '@/records/activities'
import { $validate, type Check } from '../../../common/lib/validate'
import { hasIdCard, isAhead, isAsked, judgeDay, type Field } from './fields'

const looseIdCard = /\d{15}|\d{17}[\dXx]/
/**
 * Takes 18 characters with a month from 01 to 12, so a number of 15 digits fails here though
 * `looseIdCard` takes it.
 */
const idCardWithDate = /[1-9]\d{5}(18|19|[23]\d)\d{2}(0[1-9]|10|11|12)([0-2][1-9]|10|20|30|31)\d{3}[\dXx]/

const fixedChecks: Partial<Record<string, Check>> = {
  1: { type: 'phone' },
  2: { type: 'regex', regex: looseIdCard },
  3: { type: 'email' },
  4: { type: 'numberPure' },
  5: { type: 'numberDecimal' },
}

/**
 * A bound of 0 counts, while null or an empty text leaves that side open. Texts become numbers, or
 * "100" would sort below "9".
 */
const bound = (value: number | string | null | undefined, open: number) => (value || value === 0 ? Number(value) : open)

const regularFun = ({ checkMethod, param }: FieldCheck): Check =>
  String(checkMethod) === '6'
    ? { type: 'range', min: bound(param?.min, -Infinity), max: bound(param?.max, Infinity) }
    : (fixedChecks[checkMethod] ?? {})

function misshapen(field: Field, checks: Check[]): string {
  const errmsg = `请输入正确格式的${field.label}`
  const rules = checks.map((check) => ({ ...check, name: 'value' as const, required: field.required, errmsg }))
  return $validate.validate(field, rules).errmsg
}

/** The message of a field that fails the checks that the organiser chose for it; else the empty text. */
export const formatFailure = (field: Field): string =>
  field.group === undefined ? misshapen(field, (field.config.checkMethod ?? []).map(regularFun)) : ''

/**
 * The last fallback keeps the message from being empty, which would let a missing field pass.
 */
function missingText({ kind, label, hint, config }: Field): string {
  if (kind === 'pictures' || kind === 'crop' || kind === 'videos') return `请上传${label}`
  if (kind === 'booking' && !config.params?.some(judgeDay)) return '预约日期已过期,无法报名'
  return hint || label || '请填写完整的报名信息'
}

function failureOf(field: Field, form: Field[]): string {
  if (!isAsked(field, form)) return ''
  if (field.required && !field.value.trim()) return missingText(field)
  // A form may stay open for hours.
  if (field.kind === 'booking' && field.value && !isAhead(field.value)) return `${field.label}已过，请重新选择`
  // An optional ID number, or one from another country, goes on to `formatFailure`, which passes
  // members of a group.
  if (field.kind === 'idCard' && field.required && hasIdCard(field, form)) {
    return misshapen(field, [{ type: 'regex', regex: idCardWithDate }])
  }
  return formatFailure(field)
}

/** The first field that isn't in order, and what to tell the user. */
export const firstFailure = (form: Field[]): { field: Field; message: string } | undefined =>
  form.map((field) => ({ field, message: failureOf(field, form) })).find(({ message }) => message)
