import { isOk, RequestFailed } from '@/common/lib/request'
import { closePage, usePage, useTimers } from '@/platform/pages'
import { confirm, toast } from '@/platform/ui'
import type { Envelope } from '@/records/envelope'

/** Tells the user the server's answer to a change. A refusal ends the caller's work. */
export async function report(request: Promise<Envelope>): Promise<void> {
  const reply = await request
  toast(reply.msg, isOk(reply) ? { icon: 'success' } : {})
  if (!isOk(reply)) throw new RequestFailed(reply)
}

/** How the page of an application ends. */
export function useLeaving() {
  const page = usePage()
  const { pause } = useTimers()
  return {
    /** Once the user has had `ms` to read the answer. */
    async leave(ms = 600, pages = 1) {
      await pause(ms)
      await closePage(page, pages)
    },

    /** True when the user wants to revoke. Who doesn't has nothing more to do here, and leaves. */
    async confirmRevoking(question: string) {
      const agreed = await confirm(question, { title: '任务操作', confirmText: '同意' })
      if (!agreed) await closePage(page)
      return agreed
    },
  }
}
