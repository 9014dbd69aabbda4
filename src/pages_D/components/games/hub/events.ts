import { reactive, ref, watch, type Ref } from 'vue'
import { common } from '@/common/lib/request'
import type { RegionChoice } from '@/components/events/RegionFilter.vue'
import { onLoad, type Query } from '@/platform/pages'
import { useStore } from '@/store'

export const gameStates = ['4', '5', '7', '8', '9']

/** The city that a page was opened for. Some links write "undefined" for a missing name. */
export const regionOf = ({ citycode, appletCityCode, regText }: Query): RegionChoice => ({
  provinceCode: '',
  cityCode: citycode || appletCityCode || '',
  name: regText && regText !== 'undefined' ? regText : '举办地',
})

/**
 * What a list of events is narrowed by. `restart` runs when the page loads, for a search and for every change of a
 * filter, also of those that `more` gives.
 */
export function useEventFilters(region: Ref<RegionChoice>, restart: () => Promise<void>, more = () => ({})) {
  const merchNo = useStore().getMerchNo()
  const typed = ref('')
  const filters = reactive({ goodsTime: '', status: '' })
  /** What was searched, whatever has been typed since. */
  let keywords = ''

  function search() {
    keywords = typed.value
    return restart()
  }
  onLoad(search)
  watch([region, () => JSON.stringify([filters, more()])], search)

  const serchList = () => ({
    orgCode: common.orgCode,
    provinceCode: region.value.provinceCode,
    cityCode: region.value.cityCode,
    areaCode: '',
    goodsLevel: '',
    orderByType: '1',
    recommend: 0,
    merchNo,
    keywords,
    ...filters,
    ...more(),
  })

  return { typed, filters, search, serchList }
}

export type EventQuery = ReturnType<ReturnType<typeof useEventFilters>['serchList']>
