/*
 * Gives rankings their starting stage and level, and the lists of both to choose from, read from
 * the parameter lists.
 */
import { paramsBelow, paramTree } from '@/common/lib/paramLists'
import type { Level } from '@/records/events'

/** The stage and the level that a ranking begins with. */
export const FINAL = '34'
export const U9: Level = { name: 'U9', value: '6' }

export async function askStages(): Promise<Level[]> {
  const stages = await paramsBelow('qxGoodsAttrStag', { toast: false })
  return stages.map(({ value1, paramName }) => ({ value: value1, name: paramName }))
}

export async function askLevels(): Promise<Level[]> {
  // A missing tree or null `children` gives an empty list.
  return (await paramTree<{ children: Level[] | null }>('IDType1'))?.children ?? []
}
