import { computed, ref, shallowRef } from 'vue'
import { getWarpweft } from '@/common/lib/location'
import { getChildCodeNameMap } from '@/common/regions/service'
import { explainPermission, getPermission, hasPermission, isRefused } from '@/platform/phone/permission'
import { readStored, store as keep } from '@/platform/phone/storage'
import { platform } from '@/platform/phone/system'
import { useStore } from '@/store'

/** The organisation's cities, and the way to the one that the user is in. */
export function useHomeLocation() {
  const store = useStore()
  const obtainList = shallowRef(readStored('obtainCityList') ?? [])
  const activeCity = computed(() => obtainList.value.find(({ name }) => name === store.addressComponent?.city))
  const showLocation = ref(false)
  let missed = false

  async function getChild() {
    obtainList.value = await getChildCodeNameMap('2', '')
    keep('obtainCityList', obtainList.value)
  }

  /** Finds the user where that is allowed; otherwise offers it, once. */
  async function start() {
    // A place gets its city code from the list.
    await getChild().catch(() => (missed = true))
    if (await hasPermission('location')) await getWarpweft()
    // An iPhone doesn't ask a second time.
    else if (platform !== 'ios' || !(await isRefused('location')))
      showLocation.value = readStored('disableLocation') !== 2
  }

  /** After a start without network: the cities, and with them the user's own. */
  async function catchUp() {
    if (!missed) return
    await getChild()
    missed = false
    if (await hasPermission('location')) await getWarpweft()
  }

  async function myGetWarpweft() {
    const reason = '用于推荐您附近的赛事以及活动信息'
    if (!(await explainPermission(['location'], '获取定位权限使用说明', reason))) return
    const answer = await getPermission('location', true)
    showLocation.value = false
    if (answer === 1) await getWarpweft()
    else keep('disableLocation', 2)
  }

  return {
    obtainList,
    activeCity,
    showLocation,
    getChild,
    start,
    catchUp,
    myGetWarpweft,
  }
}
