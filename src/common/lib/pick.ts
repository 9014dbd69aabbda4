/** These fields of a record, and no others. */
export function pick<Source extends object, Key extends keyof Source>(source: Source, ...keys: Key[]): Pick<Source, Key>
export function pick(source: Record<string, unknown>, ...keys: string[]) {
  return Object.fromEntries(keys.map((key) => [key, source[key]]))
}
