/** These fields of a record, and no others. */
export const pick = <Source extends object, Key extends keyof Source>(source: Source, ...keys: Key[]) =>
  Object.fromEntries(keys.map((key) => [key, source[key]])) as Pick<Source, Key>
