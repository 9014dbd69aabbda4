/** A coded value as the server sends it: number or text, or nothing. */
export type Code = string | number | null | undefined

/** Whether a value is one of these codes, be it number or text. A missing value is none of them. */
export const isCode = (value: Code, ...codes: (string | number)[]): boolean =>
  value !== null && value !== undefined && codes.some((code) => String(code) === String(value))
