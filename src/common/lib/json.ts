function parse(text: string | null | undefined) {
  try {
    return JSON.parse(text ?? '')
  } catch {
    return undefined
  }
}

const isRecord = (value: unknown): boolean => typeof value === 'object' && value !== null

/** The record that a field holds as JSON text; nothing when it can't be read. */
export function readJsonRecord<Value extends object>(text: string | null | undefined): Value | undefined {
  const value = parse(text)
  return isRecord(value) ? value : undefined
}

/** The same for a list of records; unreadable text is an empty list. */
export function readJsonList<Row extends object>(text: string | null | undefined): Row[] {
  const value = parse(text)
  return Array.isArray(value) ? value.filter(isRecord) : []
}
