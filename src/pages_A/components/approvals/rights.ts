import { isCode, type Code } from '@/common/lib/codes'
import type { Decision } from '@/records/audit'
import type { MenuNode } from '@/records/office'

/** What the office menu must say for a user to get the buttons of a kind. */
export interface Rights {
  /** The task type whose codes count: while the application waits for its first step, and for its second. */
  nodes: readonly [string] | readonly [string, string]
  /** Any of these codes grants the first of two steps. */
  first?: readonly string[]
  /** The code that grants the last step, or the only one. */
  last: string
}

/** "不通过" and "通过" of one step, by what they send. Where there are two steps, each pair is shown under its name. */
export interface ButtonPair {
  name?: string
  reject: Decision['auditStatus']
  pass: Decision['auditStatus']
}

const firstPair: ButtonPair = { name: '初审', reject: '4', pass: '1' }
const lastPair: ButtonPair = { reject: '3', pass: '2' }

export function grantedPairs({ nodes, first, last }: Rights, state: Code, types?: MenuNode[] | null): ButtonPair[] {
  const node = nodes.find((_, step) => isCode(state, step))
  const type = types?.filter(({ path }) => path === node).at(-1)
  const listed = type?.meta.permissions ?? []
  // Where one step decides, only the node's first code counts.
  const codes = first ? listed : listed.slice(0, 1)
  return [
    ...(isCode(state, 0) && first?.some((code) => codes.includes(code)) ? [firstPair] : []),
    ...(codes.includes(last) ? [{ ...lastPair, name: first && '终审' }] : []),
  ]
}
