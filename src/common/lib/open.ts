import { resolveRoute, routes } from '@/config/routes'
import { navigateTo, switchTab, type QueryInput } from '@/platform/pages'

export const isWebAddress = (text: string): boolean => /^https?:\/\//i.test(text)

/**
 * Opens what the server, a link or a scanned code names: a tab, a page, or a web address inside the app.
 * With `redirectTo` it takes the place of the page in front.
 */
export async function openRoute(target: string, query: QueryInput = {}, open = navigateTo): Promise<void> {
  if (isWebAddress(target)) await open('/pages/index/aherf', { str: 'zx', url: target })
  else if (routes.get(resolveRoute(target).path)?.meta.isTabBar) await switchTab(target)
  // A route from outside has no page that it could be relative to.
  else await open(target.startsWith('/') ? target : `/${target}`, query)
}
