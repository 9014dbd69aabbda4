import { computed, ref, shallowRef } from 'vue'
import { readJsonRecord } from '@/common/lib/json'
import { $H } from '@/common/lib/request'
import type { SizeQuery, SizeSettings } from '@/records/tests'

/** By size, its measures by name. */
export type Sizes = Record<string, Record<string, string | number> | null>

/** The clothing sizes that a level offers, and the chosen one. */
export function useSizes(query: SizeQuery) {
  const settings = shallowRef<Partial<SizeSettings>>()
  const sizes = computed(() => readJsonRecord<Sizes>(settings.value?.clothingSize) ?? {})

  /** Asks for them, unless they are known. */
  async function getClothingSize(): Promise<void> {
    const path = '/koru/mobile/koruIdentityLevelParam/queryClothingSizeParam'
    settings.value ??= (await $H.load<SizeSettings | null>('post', path, query)) ?? {}
  }

  return {
    sizes,
    size: ref(''),
    /** Until the answer says otherwise, there is a size to choose. */
    showSizeCont: computed(() => !settings.value || Object.keys(sizes.value).length > 0),
    businessCode: computed(() => settings.value?.clothingBusinessCode),
    getClothingSize,
  }
}
