import { calc } from '../../src/common/lib/numbers'

/** The nth of a list that goes round. */
export const nthOf = <Item>(items: readonly Item[], n: number): Item => items[n % items.length] ?? items[0]!

export function takeOut<Item>(list: Item[], item: Item) {
  if (list.includes(item)) list.splice(list.indexOf(item), 1)
}

/** For `sort`: by a field that holds a time as text. */
export const latestFirst =
  <Field extends string>(field: Field) =>
  (one: Record<Field, string>, other: Record<Field, string>) =>
    other[field].localeCompare(one[field])

/** Adds up without binary residue. */
export const sumOf = <Row>(rows: readonly Row[], amount: (row: Row) => number) =>
  rows.reduce((sum, row) => calc(sum, amount(row), '+'), 0)
