import { computed, reactive } from 'vue'
import { paramTree } from '@/common/lib/paramLists'
import { useLoaded } from '@/composables/loaded'
import type { Level } from '@/records/events'
import type { MemberKind } from '@/records/members'

interface Node extends Level {
  children?: Node[] | null
}

export const allLevels: Level = { name: '全部等级', value: '' }

const below = (node?: Node | null) => node?.children ?? []

/** The levels by which members of a kind can be looked for. */
export function useLevelOptions(kind: MemberKind) {
  const tree = useLoaded((_, options) => paramTree<Node>(`IDType${kind}`, options))

  const rows = computed(() => {
    const nodes = below(tree.data)
    // The coaches' levels stand in groups.
    return { 1: [allLevels, ...nodes], 2: [allLevels, ...nodes.flatMap(below)], 3: nodes }[kind]
  })

  /** Asks again for levels that didn't come. */
  const complete = () => tree.failed && tree.reload()

  return reactive({ rows, complete })
}
