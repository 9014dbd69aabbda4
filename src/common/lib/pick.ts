/** These fields of a record, and no others. */
export function pick<Source extends object, Key extends keyof Source>(source: Source, ...keys: Key[]): Pick<Source, Key>
export function pick(source: Record<string, unknown>, ...keys: string[]) {
  const picked: Record<string, unknown> = {}
  for (const key of keys) picked[key] = source[key]
  return picked
}
