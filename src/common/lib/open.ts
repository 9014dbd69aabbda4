import { resolveRoute, routes } from '@/config/routes'
import { navigateTo, RouteError, switchTab, type QueryInput } from '@/platform/pages'
import { isWebAddress } from '@/platform/phone/links'
import { toast } from '@/platform/ui'
import { ToldFailure } from '@/platform/ui/told'

export { isWebAddress }

/** Whether a route from outside names a tab: going there closes the pages over it. */
export const isTab = (target: string) => Boolean(routes.get(resolveRoute(target).path)?.meta.isTabBar)

/**
 * Opens what the server, a link or a scanned code names: a tab, a page, or a web address inside the app.
 * With `redirectTo` it takes the place of the page in front. Of a page that this version lacks, the user is told.
 */
export async function openRoute(target: string, query: QueryInput = {}, open = navigateTo): Promise<void> {
  try {
    if (isWebAddress(target)) await open('/pages/index/aherf', { str: 'zx', url: target })
    else if (isTab(target)) await switchTab(target)
    // A route from outside has no page that it could be relative to.
    else await open(target.startsWith('/') ? target : `/${target}`, query)
  } catch (error) {
    if (!(error instanceof RouteError)) throw error
    toast('该页面暂时无法打开')
    throw new ToldFailure(error.message)
  }
}
