import { onShow, usePage } from '@/platform/pages'

/** For a page that leads on after a pause: `await inFront()` lets the user finish a page opened in the meantime. */
export function useInFront(): () => Promise<void> {
  const page = usePage()
  const waiting: (() => void)[] = []
  onShow(() => waiting.splice(0).forEach((goOn) => goOn()))
  return () => new Promise((resolve) => (page.shown ? resolve() : waiting.push(resolve)))
}
