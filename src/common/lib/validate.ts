export type Check =
  | { type?: 'required' | 'phone' | 'email' | 'numberPure' | 'numberDecimal' }
  | { type: 'lengthRange' | 'range'; min: number; max: number }
  | { type: 'regex'; regex: RegExp | string }

/** A field's check, and what to say when it fails. An empty field fails only where it is required. */
export type Rule<Field extends string = string> = Check & { name: Field; errmsg: string; required?: boolean }

function isEmpty(value: unknown) {
  if (typeof value === 'string') return !value.trim()
  return value === undefined || value === null || (Array.isArray(value) && !value.length)
}

/** A pattern speaks for the whole text, whether it says so or not. */
const matches = (text: string, pattern: RegExp | string) => {
  const { source, flags } = new RegExp(pattern)
  return new RegExp(`^(?:${source})$`, flags.replace(/[gy]/g, '')).test(text)
}

const isPhone = (text: string): boolean => /^1[3-9]\d{9}$/.test(text)
/** An amount: no sign, at most two decimals. */
const isNum = (text: string | number): boolean => /^\d+(\.\d{1,2})?$/.test(String(text))
/** A positive whole number. */
const isInt = (text: string | number): boolean => /^[1-9]\d*$/.test(String(text))

function passes(value: unknown, rule: Rule) {
  if (isEmpty(value)) return !rule.required && rule.type !== 'required'
  const text = String(value)
  switch (rule.type) {
    case 'lengthRange':
      // As the fields count that limit what is typed: an emoji is one.
      return [...text].length >= rule.min && [...text].length <= rule.max
    case 'range':
      return Number(text) >= rule.min && Number(text) <= rule.max
    case 'regex':
      return matches(text, rule.regex)
    case 'phone':
      return isPhone(text)
    case 'email':
      return /^[^\s@]+@[^\s@]+\.[^\s@]+$/.test(text)
    case 'numberPure':
      return /^\d+$/.test(text)
    case 'numberDecimal':
      return /^-?\d+(\.\d+)?$/.test(text)
    default:
      return true
  }
}

/** Tries the rules in their order; `errmsg` is that of the first that fails. */
function validate<Form extends object>(
  form: Form,
  rules: Rule<keyof Form & string>[],
): { isOk: boolean; errmsg: string } {
  const failed = rules.find((rule) => !passes(form[rule.name], rule))
  return { isOk: !failed, errmsg: failed?.errmsg ?? '' }
}

export const $validate = { validate, isPhone, isNum, isInt }
