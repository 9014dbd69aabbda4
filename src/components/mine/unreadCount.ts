import { $H, isOk } from '@/common/lib/request'
import { onShow } from '@/platform/pages'
import { useOwn } from './own'

/** How many messages wait for the user, counted whenever the page shows. A visitor has none. */
export function useUnreadCount() {
  const { data: notReadNum, load: notRead } = useOwn<number>(
    0,
    (_, options) => $H.get('/koru/mobile/koruUserMessage/unreadCount', {}, { ...options, toast: false }),
    (reply) => !isOk(reply),
  )
  onShow(notRead)

  return { notReadNum, notRead }
}
