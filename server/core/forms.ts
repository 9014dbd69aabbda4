import { $validate, type Rule } from '../../src/common/lib/validate'
import { refuse } from './envelope'

/** A value of a body that has to be one of these codes. */
export const codeOf = <Code extends string>(value: unknown, codes: readonly Code[], errmsg: string): Code =>
  codes.find((code) => code === textOf(value)) ?? refuse(errmsg)

/** A value of a body as a trimmed text; what is neither text nor number is empty. */
export const textOf = (value: unknown) =>
  typeof value === 'string' || typeof value === 'number' ? String(value).trim() : ''

/** A list of a body, without what is no record; what is no list is empty. */
export const rowsOf = <Row extends object>(list?: Row[] | null): Row[] =>
  Array.isArray(list) ? list.filter((row) => typeof row === 'object' && row !== null) : []

/** The named fields of a body and no others, each as a trimmed text. */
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
