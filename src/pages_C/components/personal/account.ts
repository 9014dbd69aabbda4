/*
 * Loads the account behind a home page and derives its background and share picture, falling back
 * on defaults from the store.
 */
import { computed, watch } from 'vue'
import { urlSplicing } from '@/common/lib/files'
import { serchImg } from '@/common/lib/params'
import { readAccount } from '@/components/community/follows'
import { myAccNo, refreshAccount } from '@/components/community/gates'
import { useLoaded } from '@/composables/loaded'
import { onLoad, onShow } from '@/platform/pages'
import { useStore } from '@/store'

/** The head of a home page. It is read again on every return to the page, and after a login. */
export function useAccountDetail(conAccNo: () => string) {
  const store = useStore()

  const detail = useLoaded(async (query, options) => {
    // The member's own account number may not be known yet, so it is refreshed before `conAccNo`
    // is read again below; on one's own page a failure here is final.
    if (!myAccNo())
      await refreshAccount(options).catch((error) => {
        // Another's page shows without it.
        if (!conAccNo()) throw error
      })
    if (!conAccNo()) return null
    return readAccount(conAccNo(), query, options)
  })
  onShow(detail.next)
  watch(myAccNo, detail.reload)

  const defaults = computed(() => store.mobilebackgroundImg.conAccountBackground)
  onLoad(() => defaults.value ?? serchImg())

  const background = computed(() => {
    // Without loaded data there is no address at all, so the default background doesn't show ahead
    // of the account's own.
    const address = detail.data && (detail.data.acc?.userBackgroundImg || defaults.value?.backgroundImg)
    return urlSplicing(address, '?type=1&size=1024')
  })
  const sharePicture = computed(() => detail.data?.acc?.userHeadImg || defaults.value?.headImg)

  return { detail, background, sharePicture }
}
