import { locate } from '@/platform/phone/location'
import { readStored, store as keep } from '@/platform/phone/storage'
import { useStore } from '@/store'
import type { Location } from '@/store/types'
import { $commonData } from './constants'

/** A city that is its own province may come without a name of its own. */
export const cityName = (place?: Location): string => place?.city || place?.province || ''

/** The code of a city in the organisation's own list; empty when the list lacks it. */
const updateCityFun = (city: string): string =>
  readStored('obtainCityList')?.find(({ name }) => name === city)?.code ?? ''

/** Finds out in which city the user is. True when it is known now; a failure leaves the last known place. */
export async function getWarpweft(): Promise<boolean> {
  const store = useStore()
  const key = store.getParamsValue('GDMapKey')?.value1
  try {
    const place = await locate(Number(key) === 0 || !key ? $commonData.mapKey : key)
    const matchCitycode = updateCityFun(place.city)
    store.setAddress({ ...place, citycode: matchCitycode || `${place.adcode.slice(0, 4)}00`, matchCitycode })
    return true
  } catch {
    keep('disableLocation', 2)
    return false
  }
}
