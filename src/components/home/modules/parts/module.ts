import { shallowRef, watch } from 'vue'
import { untilDone } from '@/common/lib/once'
import { $H, common } from '@/common/lib/request'
import { useHomeCity } from '@/components/home/city'
import { useLatest } from '@/composables/latest'
import type { CatalogEntry } from '@/records/catalog'
import { useStore } from '@/store'

interface ModuleOptions {
  /** False for a module that is loaded once, whatever the city. */
  follows?: boolean
}

/**
 * The rows of a home module: loaded when it appears, when the city changes and at a pull-down. A newer load drops the
 * answer to the one before, and one that fails leaves the rows as they are.
 */
export function useModule<Row>(
  path: string,
  query: (cityCode: string, merchNo: string) => object,
  { follows = true }: ModuleOptions = {},
) {
  const store = useStore()
  const { city, onRefresh } = useHomeCity()
  /** Undefined until the first answer. */
  const rows = shallowRef<Row[]>()

  const latest = useLatest()
  async function serchlistFun(): Promise<void> {
    const signal = latest()
    try {
      const body = { orgCode: common.orgCode, ...query(city.value.code, store.getMerchNo()) }
      rows.value = await $H.load<Row[]>('post', path, body, { signal })
    } finally {
      // Neither a failure nor an answer without a list keeps the module waiting.
      if (!signal.aborted) rows.value ??= []
    }
  }

  const load = follows ? serchlistFun : untilDone(serchlistFun)
  watch(city, load, { immediate: true })
  onRefresh(load)

  return { rows, city, serchlistFun }
}

/** How many rows the organisation wants in a module; 0 means that it leaves it to the app. */
export const rowsAsked = ({ showSize }: CatalogEntry, usual = 6) => (Number(showSize) ? String(showSize) : usual)

/** How tests, trainings and news are asked for: here a size of 0 goes out as it is, and only the city filters. */
export const contentQuery = ({ showSize }: CatalogEntry) => ({
  provinceCode: '',
  cityCode: '',
  areaCode: '',
  identityType: '',
  status: '',
  useTime: '',
  pageNum: '1',
  pageSize: showSize ?? '6',
})
