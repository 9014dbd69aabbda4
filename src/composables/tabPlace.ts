import { watchEffect } from 'vue'
import { usePage } from '@/platform/pages'
import { useStore } from '@/store'

/** Keeps the tab bar's highlight on the tab page that uses it, also when the tabs arrive later. Home is first, mine last. */
export function useTabPlace(): void {
  const store = useStore()
  const page = usePage()
  watchEffect(() => {
    if (!page.shown) return
    const { path } = page.route
    const place = store.tabList.findIndex(({ catalogUrl }) => catalogUrl === path)
    if (path === '/pages/index/index') store.tabCurrent = 0
    else if (path === '/pages/my/my') store.tabCurrent = store.tabList.length + 1
    else if (place >= 0) store.tabCurrent = place + 1
  })
}
