import { toValue, watch, type Ref, type WatchSource } from 'vue'
import { closePage, onBackPress, usePage, useTimers } from '@/platform/pages'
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

/** Asks whoever is about to lose what they have filled in. */
export const mayLose = (): Promise<boolean> =>
  confirm('填写的内容尚未提交，离开后不会保留', { confirmText: '离开', cancelText: '继续填写' })

/** A page closes only when the user agrees while something on it `isUnsent`. */
export function askBeforeLeaving(isUnsent: () => boolean): void {
  const page = usePage()
  const ask = async () => (await mayLose()) && closePage(page)
  onBackPress(() => {
    const asks = isUnsent()
    if (asks) void ask()
    return asks
  })
}

/** The same for a form: what stands in it when `editing` begins is not the user's. */
export function useUnsent(form: WatchSource<object>, editing: WatchSource<boolean>, busy: Ref<boolean>): void {
  const text = () => JSON.stringify(toValue(form))
  let opened = ''
  watch(editing, () => (opened = text()), { immediate: true })
  askBeforeLeaving(() => toValue(editing) && !busy.value && text() !== opened)
}
