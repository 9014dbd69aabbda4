/** The name of a column, counted from 0. */
export function letters(col: number): string {
  return (col < 26 ? '' : letters(Math.floor(col / 26) - 1)) + String.fromCharCode(65 + (col % 26))
}

/** Where a cell such as "B2" lies, counted from 0. */
export function placeOf(address: string): { row: number; col: number } {
  const name = address.replace(/\d/g, '')
  const col = [...name].reduce((sum, letter) => 26 * sum + letter.charCodeAt(0) - 64, 0)
  return { row: Number(address.slice(name.length)) - 1, col: col - 1 }
}
