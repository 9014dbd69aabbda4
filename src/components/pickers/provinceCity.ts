import { reactive, shallowRef } from 'vue'
import { cityName } from '@/common/lib/location'
import { provinceCodeOf } from '@/common/regions'
import { useStore } from '@/store'
import { useRegionRows } from './regionRows'

const noProvince = { name: '请选择省', code: '' }
const noCity = { name: '请选择市', code: '' }

type Region = typeof noProvince

interface Options {
  /** Of the region service. */
  path?: string
  /** Both lists begin with a row that leaves them open. */
  hasAll?: boolean
  /** Without a province there are no cities to choose from, in place of all. */
  needsProvince?: boolean
}

/** The province and city that narrow a list, as `ProvinceCity` shows them. A new province forgets the city. */
export function useProvinceCity({ path, hasAll, needsProvince = false }: Options = {}) {
  const provinceList = useRegionRows('1', { path, open: hasAll ? '全国' : '' })
  const cityList = useRegionRows('2', { path, open: hasAll ? '全部' : '' })
  const province = shallowRef(noProvince)
  const city = shallowRef(noCity)

  function setProvince(chosen: Region = noProvince) {
    province.value = chosen
    city.value = noCity
    if (needsProvince && !chosen.code) cityList.clear()
    else void cityList.load(chosen.code)
  }

  const setCity = (chosen: Region) => void (city.value = chosen)

  /** Loads the lists, and begins in the province where the user is. */
  function start({ inOwnCity = false } = {}) {
    const place = useStore().addressComponent
    void provinceList.load()
    if (!place?.citycode) return setProvince()
    setProvince({ name: place.province, code: provinceCodeOf(place.citycode) })
    if (inOwnCity) setCity({ name: cityName(place), code: place.citycode })
  }

  return reactive({
    provinceList,
    cityList,
    province,
    city,
    needsProvince,
    setProvince,
    setCity,
    start,
  })
}
