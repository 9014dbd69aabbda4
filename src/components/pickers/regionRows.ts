import { shallowRef } from 'vue'
import { getChildCodeNameMap } from '@/common/regions/service'
import { useLatest } from '@/composables/latest'

interface RegionChoice {
  code: string
  name: string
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

  function clear(): void {
    next()
    rows.value = first
  }

  async function load(parentCode?: string): Promise<void> {
    clear()
    rows.value = [...first, ...(await getChildCodeNameMap(level, parentCode, { path, signal: next() }))]
  }

  return { rows, load, clear }
}
