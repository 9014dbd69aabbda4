import { computed, watch } from 'vue'
import { urlSplicing } from '@/common/lib/files'
import { serchImg } from '@/common/lib/params'
import { $H } from '@/common/lib/request'
import { getAccByRegisterUserId } from '@/common/lib/session'
import { memberOrgCode, myAccNo } from '@/components/community/gates'
import { useLoaded } from '@/composables/loaded'
import { onLoad, onShow } from '@/platform/pages'
import type { AccountDetail } from '@/records/community'
import { useStore } from '@/store'

/** The head of a home page. It is read again on every return to the page, and after a login. */
export function useAccountDetail(conAccNo: () => string) {
  const store = useStore()

  const detail = useLoaded(async (query, options) => {
    if (!conAccNo()) return null
    const body = { orgCode: memberOrgCode(query), conAccNo: conAccNo(), myConAccNo: myAccNo() }
    return $H.load<AccountDetail | null>('post', '/context/mobile/conEntUserAcc/getDetailByAcc', body, options)
  })
  onShow(detail.next)
  watch(myAccNo, detail.reload)

  // A login may have come without its community account.
  onLoad(async () => {
    const { user } = store.userInfo
    if (user && !myAccNo()) store.setCommunityInfo((await getAccByRegisterUserId(user.registerUserId)) ?? '')
  })

  const defaults = computed(() => store.mobilebackgroundImg.conAccountBackground)
  onLoad(() => defaults.value ?? serchImg())

  const background = computed(() => {
    const address = detail.data && (detail.data.acc?.userBackgroundImg || defaults.value?.backgroundImg)
    return urlSplicing(address, '?type=1&size=1024')
  })
  const sharePicture = computed(() => detail.data?.acc?.userHeadImg || defaults.value?.headImg)

  return { detail, background, sharePicture }
}
