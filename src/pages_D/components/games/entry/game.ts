import { computed, reactive, ref, shallowRef } from 'vue'
import { cityName } from '@/common/lib/location'
import { RequestFailed, type RequestOptions } from '@/common/lib/request'
import { isCode } from '@/common/lib/codes'
import { useLoaded } from '@/composables/loaded'
import { closePage, navigateTo, usePage } from '@/platform/pages'
import { confirm } from '@/platform/ui'
import type { TeamInvitation } from '@/records/home'
import { useStore } from '@/store'
import { getDetailData } from '../twins'
import type { EntryTwin } from './twins'

/** The event that the page was opened for, by its query or by a team's code, and the group that is chosen. */
export function useGame(twin: EntryTwin) {
  const page = usePage()
  const { query } = page
  const store = useStore()
  const sacanData = shallowRef<TeamInvitation>()
  const goodsId = computed(() => sacanData.value?.goodsId ?? query.goodsId ?? '')
  const attrId = ref(query.attrId)

  async function offerOthers() {
    if (!(await confirm('当前赛事已结束'))) return
    const place = store.addressComponent
    await navigateTo(`${twin.folder}/ththList/ththList`, { citycode: place?.citycode ?? '', regText: cityName(place) })
  }

  async function loadEvent(options: RequestOptions) {
    try {
      const event = await getDetailData(twin, goodsId.value, options)
      if (isCode(event?.publishStatus, 0) && !query.isModal) void offerOthers()
      return event
    } catch (error) {
      if (twin.youth && error instanceof RequestFailed && error.reply?.msg === '该赛事不存在') void closePage(page)
      throw error
    }
  }

  const loaded = useLoaded(async (_, options) => (goodsId.value ? loadEvent(options) : undefined))

  page.opener.on('addTeam', (invitation) => {
    sacanData.value = invitation
    attrId.value = invitation.attrId
    void loaded.reload()
  })

  const groups = computed(() => loaded.data?.goodsAttrInfoList ?? [])
  const active = computed(() => groups.value.findIndex((group) => isCode(group.attrId, attrId.value ?? '')))
  const group = computed(() => groups.value[active.value])

  return reactive({
    twin,
    loaded,
    goodsId,
    sacanData,
    event: computed(() => loaded.data ?? undefined),
    groups,
    /** Position of the chosen group; -1 for none. */
    active,
    group,
    /** Before a choice, that of the first group. */
    presentPrice: computed(() => (group.value ?? groups.value[0])?.presentPrice ?? 0),
    /** Off in the previews of the approval pages. */
    showBotBtn: query.showBotBtn === undefined || (twin.youth && query.showBotBtn === '1'),
    /** The group of a scanned team is fixed. */
    groupSelect(position: number) {
      if (!sacanData.value) attrId.value = groups.value[position]?.attrId
    },
  })
}

export type Game = ReturnType<typeof useGame>
