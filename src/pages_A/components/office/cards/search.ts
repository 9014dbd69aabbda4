import { reactive, shallowRef } from 'vue'
import { $H, common, isOk } from '@/common/lib/request'
import { bareNumber } from '@/common/lib/text'
import { useList } from '@/composables/list'
import { onLoad, onPullDownRefresh } from '@/platform/pages'
import type { CardSearch, SearchField } from '@/records/cards'
import { useStore } from '@/store'

export interface SearchType {
  field: SearchField
  label: string
  hint: string
}

export const byHolder: SearchType[] = [
  { field: 'userPhone', label: '手机号', hint: '请输入手机号搜索' },
  { field: 'userName', label: '姓名', hint: '请输入姓名搜索' },
  { field: 'cardNo', label: '卡号', hint: '请输入卡号搜索' },
]

interface Kind<Row> {
  path: string
  /** It tells the rows apart, and marks the row of totals. */
  key: keyof Row
  types: SearchType[]
  /** Sent as they stand with each page: `initList` after a change. */
  filters: Omit<CardSearch, 'orgCode' | 'merchNo'>
  start?: { field?: string; text?: string }
}

/** The office's list of cards or of transactions. */
export function useCardSearch<Row>({ path, key, types, filters, start }: Kind<Row>) {
  const office = { orgCode: common.orgCode, merchNo: useStore().getMobileMerchNo() }
  const search = reactive({
    types,
    type: types.find(({ field }) => field === start?.field) ?? types[0]!,
    text: start?.text ?? '',
  })
  const totals = shallowRef<Row>()
  /** Further pages are those of the search that was made, whatever has been typed since. */
  let searched = {}

  const list = useList<Row>(
    async (page, options) => {
      const query: CardSearch = { ...office, ...page, ...filters, ...searched }
      const reply = await $H.post<Row[] | null>(path, query, options)
      const rows = reply.data ?? []
      const sums = rows.find((row) => row[key] === '合计')
      if (isOk(reply) && !options.signal?.aborted) totals.value = sums
      return { ...reply, data: rows.filter((row) => row !== sums) }
    },
    { pageSize: 20, key },
  )

  function initList() {
    const { field } = search.type
    // Days and amounts are no copied numbers: theirs may have a sign.
    searched = { [field]: field.endsWith('Less') ? search.text.trim() : bareNumber(search.text) }
    totals.value = undefined
    return list.restart()
  }
  onLoad(initList)
  onPullDownRefresh(initList)

  return { search, list, totals, initList }
}
