import { pagesBelow, type Page } from '@/platform/pages'

/** A page that shows what the pages above it change. */
export interface Reloads {
  initList: () => unknown
}

/** Tells all of them, since the user may have gone back any number of pages by the time a change is answered. */
export function reloadBelow(page: Page) {
  for (const below of pagesBelow<Reloads>(page)) void below.initList?.()
}
