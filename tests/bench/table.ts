export interface Figure {
  name: string
  value: number
  unit: string
  /** The most that it may be. */
  aim?: number
}

export interface Settings {
  address: string
  runs: number
  /** Leaves out the roads, lists and walk files whose name lacks this. */
  only: string
}

/** The value that this share of all doesn't exceed. */
export const percentile = (values: number[], share: number): number =>
  values.toSorted((a, b) => a - b)[Math.ceil(values.length * share) - 1]!

/** Measures so many times, one after the other, and gives the median of each figure. */
export async function medians(runs: number, measure: () => Promise<Figure[]>): Promise<Figure[]> {
  const all: Figure[][] = []
  while (all.length < runs) all.push(await measure())
  const valuesAt = (place: number) => all.map((figures) => figures[place]!.value)
  return all[0]!.map((figure, place) => ({ ...figure, value: percentile(valuesAt(place), 0.5) }))
}

export function print(heading: string, figures: Figure[]): void {
  console.log(`\n${heading}`)
  for (const { name, value, unit, aim } of figures) {
    const shown = value.toFixed(Number.isInteger(value) || unit === 'ms' ? 0 : 1)
    const verdict = aim === undefined ? '' : `aim ${aim}${Number(shown) > aim ? '  MISSED' : ''}`
    console.log(`  ${name.padEnd(64)}${shown.padStart(7)} ${unit.padEnd(4)}${verdict}`.trimEnd())
  }
}
