/** More rows than the break number stand in pairs, so an odd one out is left to the whole list. */
export const inPairs = <Row>(rows: readonly Row[], breakNumber: number): readonly Row[] =>
  rows.length > Math.max(1, breakNumber) && rows.length % 2 ? rows.slice(0, -1) : rows
