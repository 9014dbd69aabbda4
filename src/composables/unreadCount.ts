import { ref } from 'vue'
import { $H, isOk } from '@/common/lib/request'
import { isSignedIn } from '@/common/lib/session'
import { onShow } from '@/platform/pages'

/** How many messages wait for the user, counted whenever the page shows. A visitor has none. */
export function useUnreadCount() {
  const notReadNum = ref(0)

  async function notRead() {
    if (!isSignedIn()) return void (notReadNum.value = 0)
    const reply = await $H.get<number>('/koru/mobile/koruUserMessage/unreadCount', {}, { toast: false })
    if (isOk(reply)) notReadNum.value = Number(reply.data)
  }
  onShow(notRead)

  return { notReadNum, notRead }
}
