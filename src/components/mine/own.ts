import { shallowRef, watch } from 'vue'
import { isOk, type RequestOptions } from '@/common/lib/request'
import { onPullDownRefresh, onShow } from '@/platform/pages'
import type { UserRecord } from '@/records/account'
import type { Envelope } from '@/records/envelope'
import { useStore } from '@/store'
import { useLatest } from '@/composables/latest'

/** Each time the page comes to the front, and whenever the user pulls it down. */
export function atEachLook(run: () => unknown): void {
  onShow(run)
  onPullDownRefresh(run)
}

/**
 * Something that belongs to the signed-in user: nothing is asked for a visitor, only the latest answer counts, and it
 * never outlives the login. A refusal leaves `empty`; `keeps` names the answers that change nothing.
 */
export function useOwn<Data>(
  empty: Data,
  ask: (user: UserRecord, options: RequestOptions) => Promise<Envelope<Data>>,
  keeps: (reply: Envelope<Data>) => boolean = () => false,
) {
  const store = useStore()
  const data = shallowRef(empty)
  const latest = useLatest()

  async function load(): Promise<void> {
    const signal = latest()
    const { user } = store.userInfo
    if (!user) return
    const reply = await ask(user, { signal })
    if (signal.aborted || keeps(reply)) return
    data.value = isOk(reply) ? (reply.data ?? empty) : empty
  }

  watch(
    () => store.userInfo.user?.registerUserId,
    () => {
      latest()
      data.value = empty
    },
    { flush: 'sync' },
  )
  return { data, load }
}
