/**
 * Prints to the console, plain or wrapped in an ANSI colour that is reset at the end of the text.
 */
const colour = (code: number) => (text: string) => console.log(`\x1b[${code}m${text}\x1b[0m`)

export const terminal = {
  say: (text: string) => console.log(text),
  note: colour(36),
  alarm: colour(31),
}
