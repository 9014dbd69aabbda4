import { inject, onScopeDispose, provide, shallowReadonly, shallowRef, watch, type InjectionKey, type Ref } from 'vue'
import { cityName } from '@/common/lib/location'
import { useStore } from '@/store'
import type { City, Location } from '@/store/types'

interface HomeCity {
  /** The city that the home tab shows. Both fields are empty while none is known: no filter. */
  city: Readonly<Ref<City>>
  /** Runs at every pull-down; the refresh mark stays until the promise that `run` returns is settled. */
  onRefresh: (run: () => unknown) => void
}

const key: InjectionKey<HomeCity> = Symbol('home city')

const cityOf = (place?: Location): City => ({ code: place?.citycode ?? '', name: cityName(place) })

/** The home tab's city: where the phone is, or the one chosen by hand until the phone is found in another place. */
export function provideHomeCity() {
  const store = useStore()
  const city = shallowRef(cityOf(store.addressComponent))
  const runs = new Set<() => unknown>()

  watch(
    () => store.addressComponent?.citycode,
    () => void (city.value = cityOf(store.addressComponent)),
  )

  provide(key, {
    city: shallowReadonly(city),
    onRefresh: (run) => {
      runs.add(run)
      onScopeDispose(() => runs.delete(run))
    },
  })

  return { city, refresh: () => Promise.allSettled([...runs].map((run) => run())) }
}

/** For whatever stands on the home tab: `watch(city, load, { immediate: true })` and `onRefresh(load)`. */
export function useHomeCity(): HomeCity {
  const homeCity = inject(key, undefined)
  if (!homeCity) throw new Error('useHomeCity works only in components of the home tab.')
  return homeCity
}
