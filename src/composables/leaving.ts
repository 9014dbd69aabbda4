import { closePage, usePage, useTimers } from '@/platform/pages'
import { confirm } from '@/platform/ui'

/** How the page of a form or an application ends. */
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
