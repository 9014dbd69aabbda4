/** A coded value as the server sends it: number or text, or nothing. */
export type Code = string | number | null | undefined

/** What a value can be compared with: its own codes, as text or number; a plain text or number with any. */
type CodeOf<Value> = Value extends string
  ? string extends Value
    ? string | number
    : Value | (Value extends `${infer Figure extends number}` ? Figure : never)
  : Value extends number
    ? number extends Value
      ? string | number
      : Value | `${Value}`
    : never

/** Whether a value is one of these codes, be it number or text. A missing value is none of them. */
export const isCode = <Value extends Code>(value: Value, ...codes: CodeOf<NonNullable<Value>>[]): boolean =>
  value !== null && value !== undefined && codes.some((code) => String(code) === String(value))

/** A record with the named fields as the app counts on them: a number as its text, null as the empty text. */
export const withTexts = <Row extends object>(record: Row, fields: readonly (keyof Row)[]): Row => ({
  ...record,
  ...Object.fromEntries(fields.map((field) => [field, String(record[field] ?? '')])),
})

/** A record on its way back to the server: a number or null that was made a text goes as it came, unless it was changed. */
export const asLoaded = <Row extends object>(record: Row, loaded?: object | null): Row => ({
  ...record,
  ...Object.fromEntries(
    Object.entries(loaded ?? {}).filter(([field, value]) => Reflect.get(record, field) === String(value ?? '')),
  ),
})
