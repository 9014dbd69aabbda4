import { shallowRef } from 'vue'
import { $H } from '@/common/lib/request'
import { useLatest } from '@/composables/latest'
import type { GoodsDetail, GoodsLevel } from '@/records/tests'

/** The levels of the test that was asked for last; without an `id`, none. */
export function useLevels() {
  const levelList = shallowRef<GoodsLevel[]>([])
  const latest = useLatest()

  async function serchLevelFun(id = '') {
    const signal = latest()
    levelList.value = []
    if (!id) return
    const path = `/koru/mobile/koruGoodsInfo/detail/${encodeURIComponent(id)}`
    const test = await $H.load<GoodsDetail | null>('get', path, {}, { signal })
    levelList.value = test?.goodsAttrInfoList ?? []
  }

  return { levelList, serchLevelFun }
}
