import { computed, reactive, ref, watch } from 'vue'
import { $H, common, type RequestOptions } from '@/common/lib/request'
import { useLoaded } from '@/composables/loaded'
import { scrollPageTo, usePage } from '@/platform/pages'
import type { SignupQuery } from '@/records/mine'
import type { ReportDetail, ReportGroups, ReportItem, ReportItemQuery, ReportKey, ReportRow } from '@/records/reports'

const ask = <Data>(call: string, body: object, options: RequestOptions) =>
  $H.load<Data | null>('post', `/koru/mobile/koruSignupInfo/${call}`, body, options)

/** A player's latest ten tests; null without any. */
export async function askReports(userId: string | undefined, options: RequestOptions) {
  if (!userId) return null
  const query: SignupQuery = { orgCode: common.orgCode, pageNum: '1', pageSize: '10', category: '0', userId }
  const rows = await ask<ReportRow[]>('list', query, options)
  return rows?.length ? rows : null
}

/** The report that the page's query names, or the player's latest. It opens on the group at `firstGroup`, if there is one. */
export function useReport(firstGroup = 0) {
  const page = usePage()

  const signup = useLoaded(async ({ userId = '', signNo }, options): Promise<ReportKey | undefined> => {
    const latest = (await askReports(userId, options))?.[0]
    return latest && { userId, signNo: signNo || latest.signNo }
  })
  const detail = useLoaded(async (_, options) => signup.data && ask<ReportDetail>('signupDetail', signup.data, options))
  const groups = useLoaded(async (_, options) => {
    const found = signup.data && (await ask<ReportGroups>('getScodeModel', signup.data, options))
    return found?.scoreModels?.length ? { signNo: found.signNo, scoreModels: found.scoreModels } : null
  })

  const tapped = ref<number>()
  const active = computed(() => tapped.value ?? (groups.data?.scoreModels[firstGroup] ? firstGroup : 0))

  // The items come with their group, so that they are never drawn in the style of another.
  const items = useLoaded(async (_, options) => {
    const group = groups.data?.scoreModels[active.value]
    if (!groups.data || !group) return null
    const query: ReportItemQuery = { paramCode: group.paramCode, signNo: groups.data.signNo }
    const fractionList = await ask<ReportItem[]>('getSingleScore', query, options)
    return fractionList?.length ? { group, fractionList } : null
  })

  // At once, or the report would seem loaded between two of its steps.
  watch(
    () => signup.data,
    () => Promise.all([detail.reload(), groups.reload()]),
    { flush: 'sync' },
  )
  watch(() => groups.data, items.reload, { flush: 'sync' })
  const loadStatus = computed(() => signup.loading || groups.loading || items.loading)

  function activeFun(index: number) {
    tapped.value = index
    void scrollPageTo(page, 0)
    return items.reload()
  }

  return reactive({
    signup,
    detail,
    groups,
    items,
    active,
    loadStatus,
    activeFun,
  })
}

export type Report = ReturnType<typeof useReport>
