/** A value as a text without the blanks around it: "10.00" is 10, and nothing is an empty text. */
const plain = (value: unknown) =>
  String(value ?? '')
    .trim()
    .replace(/^(-?\d+(?:\.\d*[1-9])?)\.?0*$/, '$1')

/** Whether a stored record holds all of these values, to tell what was just sent from what is older. */
export const matches = <Stored extends object>(record: Stored, sent: { [Key in keyof Stored]?: unknown }): boolean =>
  Object.entries(sent).every(([key, value]) => plain(record[key as keyof Stored]) === plain(value))
