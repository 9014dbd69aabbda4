import { reactive, shallowRef } from 'vue'
import { getChildCodeNameMap } from '@/common/regions/service'
import { useLatest } from '@/composables/latest'

interface RegionChoice {
  code: string
  name: string
  shortName?: string
}

interface RegionRowsOptions {
  /** Name of a first row that leaves the level open. */
  open?: string
  path?: string
}

/** One level of the server's regions in a filter, under the parent that was asked for last. */
export function useRegionRows(level: '1' | '2' | '3', { open, path }: RegionRowsOptions = {}) {
  const rows = shallowRef<RegionChoice[]>([])
  const next = useLatest()
  const first = open ? [{ code: '', name: open }] : []
  let missing: (() => Promise<void>) | undefined

  function clear(): void {
    next()
    missing = undefined
    rows.value = first
  }

  async function load(parentCode?: string): Promise<void> {
    clear()
    const signal = next()
    try {
      rows.value = [...first, ...(await getChildCodeNameMap(level, parentCode, { path, signal }))]
    } catch (error) {
      if (!signal.aborted) missing = () => load(parentCode)
      throw error
    }
  }

  /** Asks again for rows that didn't come. */
  const complete = () => missing?.()

  return reactive({ rows, load, clear, complete })
}
