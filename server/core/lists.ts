/** The nth of a list that goes round. */
export const pick = <Item>(items: readonly Item[], n: number): Item => items[n % items.length] ?? items[0]!

export function takeOut<Item>(list: Item[], item: Item) {
  if (list.includes(item)) list.splice(list.indexOf(item), 1)
}
