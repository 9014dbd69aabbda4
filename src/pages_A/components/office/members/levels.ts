import { computed, reactive } from 'vue'
import { $H, common } from '@/common/lib/request'
import { useLoaded } from '@/composables/loaded'
import type { Level } from '@/records/events'
import type { MemberKind } from '@/records/members'

interface Node extends Level {
  children?: Node[] | null
}

export const allLevels: Level = { name: '全部等级', value: '' }

const below = (node?: Node) => node?.children ?? []

/** The levels by which members of a kind can be looked for. */
export function useLevelOptions(kind: MemberKind) {
  const tree = useLoaded((_, options) => {
    const query = { orgCode: common.orgCode, parents: `IDType${kind}` }
    return $H.load<Node[] | null>('post', '/system/mobile/param/getParamTreeByParents', query, options)
  })

  const rows = computed(() => {
    const nodes = below(tree.data?.[0])
    // The coaches' levels stand in groups.
    return { 1: [allLevels, ...nodes], 2: [allLevels, ...nodes.flatMap(below)], 3: nodes }[kind]
  })

  /** Asks again for levels that didn't come. */
  const complete = () => tree.failed && tree.reload()

  return reactive({ rows, complete })
}
