import { $validate, type Rule } from '../../src/common/lib/validate'
import { FieldRefusal, refuse } from './envelope'

/** A value of a body that has to be one of these codes. */
export const codeOf = <Code extends string>(value: unknown, codes: readonly Code[], errmsg: string): Code =>
  codes.find((code) => code === textOf(value)) ?? refuse(errmsg)

/** A value of a body as a trimmed text; what is neither text nor number is empty. */
export const textOf = (value: unknown) =>
  typeof value === 'string' || typeof value === 'number' ? String(value).trim() : ''

/** A list of a body, without what is no record; what is no list is empty. */
export const rowsOf = <Row extends object>(list?: Row[] | null): Row[] =>
  Array.isArray(list) ? list.filter((row) => typeof row === 'object' && row !== null) : []

/**
 * The named fields of a body and no others, each as a trimmed text.
 * Type a form that is kept as `Required<…>` of its record: a field that the record gains is then asked for here.
 */
export function textsOf<Field extends string>(
  body: Partial<Record<NoInfer<Field>, unknown>>,
  fields: readonly Field[],
) {
  const entries = fields.map((field) => [field, textOf(body[field])])
  return Object.fromEntries(entries) as Record<Field, string>
}

/** Refuses a form with the words of the first rule that it breaks. */
export function checked<Form extends object>(form: Form, rules: Rule<keyof Form & string>[]): Form {
  const { isOk, errmsg } = $validate.validate(form, rules)
  return isOk ? form : refuse(errmsg)
}

const brief = new WeakSet<object>()

/** Has `needs` let a body leave fields out: a test that calls the server past the app says only what it is about. */
export function takeAsBrief(body: unknown) {
  if (typeof body !== 'object' || body === null) return
  brief.add(body)
  Object.values(body).forEach(takeAsBrief)
}

/** For `needs`: any value but an empty one. */
export const filled = /\S/

/** For `needs`: any value, an empty one too, as long as the field is there. */
export const present = /(?!)/

/** For `needs`: what a field has to be. An empty text among the values lets it be empty or missing. */
type Wanted = string | number | null | undefined | readonly (string | number)[] | RegExp

/** Refuses by its name a field that the app always sends, but that is missing or has a value the records don't know. */
export function needs<Field extends string>(
  body: Partial<Record<NoInfer<Field>, unknown>>,
  fields: Partial<Record<Field, Wanted>>,
) {
  for (const field in fields) {
    const wanted: Wanted = fields[field]
    if (body[field] === undefined ? brief.has(body) : wanted === present) continue
    const value = textOf(body[field])
    const fits = wanted instanceof RegExp ? wanted.test(value) : [wanted].flat().some((each) => textOf(each) === value)
    if (!fits) throw new FieldRefusal(`参数有误：${field}`, 400, null)
  }
}
