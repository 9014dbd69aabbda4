import { $commonData } from '@/common/lib/constants'
import { $H, isOk } from '@/common/lib/request'
import { $throTtle } from '@/common/lib/throttle'
import { isInFront, navigateTo, topPage } from '@/platform/pages'
import { geocode, openMap } from '@/platform/phone/map'
import { toast, withLoading } from '@/platform/ui'
import { useStore } from '@/store'

/** Shows an address on the phone's map. */
export const orientation = $throTtle(async (address: string) => {
  const page = topPage()
  const key = useStore().getParamsValue('GDMapKey')?.value2 || $commonData.webMapKey
  const point = await withLoading(() => geocode(key, address)).catch(() => undefined)
  if (!isInFront(page)) return
  if (point === 'failed') toast('导航服务异常')
  else if (point === 'unknown') toast('地址有误，导航失败')
  else if (point) await openMap(point, address, 18)
}, 2000)

/** Opens the public page of the site that runs an event, if it has one. With `tells`, a refusal is told to the user. */
export const openSite = $throTtle(async (merchNo: string, { tells = false } = {}) => {
  const page = topPage()
  const reply = await $H.post<{ id: string } | null>('/koru/mobile/koruExamMerchApply/detailByMerchNo', { merchNo })
  if (!isInFront(page)) return
  if (!isOk(reply)) return tells ? toast(reply.msg) : undefined
  if (reply.data) {
    await navigateTo('/pages_A/vivew/authenticationSite/authenSiteDetitel', { id: reply.data.id })
  }
})
