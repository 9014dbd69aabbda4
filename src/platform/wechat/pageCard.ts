import { watchEffect } from 'vue'
import { usePage } from '../pages'

/** What the phone's own share menu sends of a page. */
interface PageCard {
  title: string
  webUrl: string
  /** The page's route, with what it takes to open it. */
  path: string
}

const appTitle = document.title

/** A browser's share menu reads the document's title and canonical address, so a page in front keeps its own there. */
export function offerPageCard(read: () => PageCard): void {
  const page = usePage()
  watchEffect((onCleanup) => {
    if (!page.shown) return
    const { title, webUrl, path } = read()
    const link = document.head.appendChild(document.createElement('link'))
    link.rel = 'canonical'
    link.href = webUrl
    document.title = title
    // Browsers inside chat apps send the page's address itself.
    const { pathname, search } = new URL(path, location.origin)
    if (!page.route.meta.isTabBar) page.address = pathname + search
    onCleanup(() => {
      link.remove()
      // The page that comes to the front may have set its own already.
      if (!document.querySelector('link[rel=canonical]')) document.title = appTitle
    })
  })
}
