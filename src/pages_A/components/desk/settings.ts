import { shallowRef } from 'vue'
import { $H, RequestFailed, type RequestOptions } from '@/common/lib/request'
import type { DeskDefaults, DeskSetting } from '@/records/cards'
import { useStore } from '@/store'
import type { Job } from './jobs'

/** The site's defaults for a job, an entry for each card model. */
export function useDeskSettings({ busiType }: Job) {
  const store = useStore()
  const entries = shallowRef<DeskDefaults[]>([])

  async function ask(options: RequestOptions) {
    const query = { busiType, merchNo: store.getMobileMerchNo() }
    const found = await $H.load<DeskSetting | null>('post', '/et/mobile/etCardSetting/querySetting', query, options)
    return { busiType, merchNo: found?.merchNo || query.merchNo, data: found?.data ?? [] }
  }

  async function querySetting(options: RequestOptions) {
    entries.value = (await ask(options)).data
  }

  /** Tells only whether it worked. A save replaces the whole list, so it starts from what colleagues have saved since. */
  async function saveSetting(change: (entries: DeskDefaults[]) => DeskDefaults[]): Promise<boolean> {
    const options = { silent: true }
    entries.value = change(entries.value)
    try {
      const fresh = await ask(options)
      const setting: DeskSetting = { ...fresh, data: change(fresh.data) }
      await $H.load('post', '/et/mobile/etCardSetting/saveSetting', setting, options)
      await querySetting(options)
      return true
    } catch (error) {
      if (!(error instanceof RequestFailed)) throw error
      return false
    }
  }

  return { entries, querySetting, saveSetting }
}
