export type Column = 'left' | 'right'

/**
 * Where the goods at a position of a new page goes, when the left column is `lead` pixels longer than the right one:
 * the shorter column catches up with the first few, then the two take turns.
 */
export function columnOf(position: number, lead: number): Column {
  const [shorter, longer] = lead > 0 ? (['right', 'left'] as const) : (['left', 'right'] as const)
  const gap = Math.abs(lead)
  const first = gap >= 600 ? 4 : lead >= 350 ? 3 : gap >= 350 ? 2 : 1
  return position < first || (position - first) % 2 ? shorter : longer
}
