/*
 * Tracks which level of an event is chosen and fetches its time slots or lecturers. `activeGroup`
 * selects a level, clears what belonged to the former one and calls `complete`, which fills
 * `more`; the slots, lecturers and selected slot are all derived from that.
 */
import { computed, ref, shallowRef } from 'vue'
import { isCode } from '@/common/lib/codes'
import { $H, isOk } from '@/common/lib/request'
import { useLatest } from '@/composables/latest'
import type { GoodsDetail, LevelLecturers, LevelSlots, Places } from '@/records/tests'

/**
 * A stock of -1 passes without counting. Otherwise some must be left: 20 in stock with 20 sold
 * gives 0, so false.
 */
export const hasPlaces = ({ stock, saleNum }: Places): boolean => isCode(stock, -1) || stock - saleNum > 0

/** The chosen level of an event with what is asked for each level: a test's time slots, a training's lecturers. */
export function useLevel(event: () => GoodsDetail | null | undefined) {
  // At -1 the lookup finds no level, so nothing is chosen at first.
  const activityIndex = ref(-1)
  const level = computed(() => event()?.goodsAttrInfoList?.[activityIndex.value])
  const more = shallowRef<Partial<LevelSlots & LevelLecturers>>()
  const attrTimeId = ref('')

  // Days whose slots are null or empty are dropped.
  const attrTimesGroup = computed(() =>
    Object.entries(more.value?.attrTimesGroup ?? {}).flatMap(([day, slots]) => (slots?.length ? { day, slots } : [])),
  )
  const slots = computed(() => attrTimesGroup.value.flatMap((group) => group.slots))

  const latest = useLatest()
  /** Asks for what belongs to the level, unless it is there. */
  async function complete(): Promise<void> {
    if (!level.value || more.value) return
    const signal = latest()
    const { attrId, goodsId } = level.value
    const path = isCode(event()?.category, 0)
      ? '/koru/mobile/koruAttrTimes/queryAttrTimes'
      : '/koru/mobile/koruAttrTeachRef/queryTeachForGoodsIdAndAttrId'
    const reply = await $H.post<LevelSlots | LevelLecturers | null>(path, { attrId, goodsId }, { signal })
    // Leaves `more` undefined after an aborted or failed request, so that a later `complete` asks
    // again.
    if (signal.aborted || !isOk(reply)) return
    // Null data becomes an empty object, which counts as loaded and isn't asked for again.
    more.value = reply.data ?? {}
    attrTimeId.value = slots.value[0]?.id ?? ''
  }

  function activeGroup(index: number): Promise<void> {
    activityIndex.value = index
    // Must be cleared before `complete`, which returns at once while `more` is set.
    more.value = undefined
    attrTimeId.value = ''
    return complete()
  }

  return {
    activityIndex,
    level,
    identityLevel: computed(() => more.value?.identityLevel ?? level.value?.identityLevel ?? ''),
    attrTimesGroup,
    attrTimeId,
    slot: computed(() => slots.value.find(({ id }) => id === attrTimeId.value)),
    lecturers: computed(() => more.value?.teacherInfoList ?? []),
    activeGroup,
    complete,
  }
}
