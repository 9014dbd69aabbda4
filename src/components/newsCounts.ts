/*
 * Sends a count for the current news item and, once the server call resolves, passes one and the
 * same event to the caller and to `clacSendPage`; if that call rejects, neither hears of it. A
 * like takes the same path after the sign-in.
 */
import { clacSendPage } from '@/common/lib/clacSendPage'
import { isCode } from '@/common/lib/codes'
import type { CountEvent } from '@/common/lib/counts'
import { $H, common } from '@/common/lib/request'
import { signinFun } from '@/common/lib/session'
import { useSubmit } from '@/composables/submit'
import { usePage } from '@/platform/pages'
import type { NewsItem } from '@/records/news'
import { useStore } from '@/store'

/** Counts what the reader does with a piece of news, then tells `counted` and the pages below. */
export function useNewsCounts(item: () => NewsItem | undefined, counted: (event: CountEvent) => void) {
  const page = usePage()

  async function calCount(countType: CountEvent['countType']) {
    const id = item()?.id
    if (!id) return
    const event = { id, countType }
    const registerUserId = useStore().userInfo.user?.registerUserId
    await $H.load('post', '/context/mobile/conInfo/calCount', { ...event, registerUserId, orgCode: common.orgCode })
    counted(event)
    clacSendPage(event, page)
  }

  const { submit: like } = useSubmit(async () => {
    // The status is read only after the sign-in: 1 sends type 4, anything else type 3.
    if (await signinFun()) await calCount(isCode(item()?.likeStatus, 1) ? 4 : 3)
  })

  return { calCount, like }
}
