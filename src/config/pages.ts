import type { Component } from 'vue'
import home from '@/pages/index/index.vue'
import { fetchFiles } from '@/platform/pages/fetchAhead'
import type { RouteEntry } from '@/platform/pages/types'
import { routes } from './routes'

type PageFiles = Partial<Record<string, () => Promise<Component>>>

// Pages for those who build the app: they show each widget in its states, and never leave this repo.
const benches: PageFiles =
  import.meta.env.MODE === 'production'
    ? {}
    : import.meta.glob<Component>('./*.vue', { base: '../workbench', import: 'default' })

/** Each package lists its own pages, so the start doesn't grow with them. */
const packages: Record<string, () => Promise<{ default: PageFiles }>> = {
  pages: () => import('@/pages/index.ts'),
  pages_A: () => import('@/pages_A/index.ts'),
  pages_B: () => import('@/pages_B/index.ts'),
  pages_C: () => import('@/pages_C/index.ts'),
  pages_D: () => import('@/pages_D/index.ts'),
  workbench: async () => ({ default: benches }),
}

export async function loadPackage(name: string): Promise<PageFiles> {
  const load = packages[name]!
  // After a dead spot, an iPhone fails once more by itself unless the files have come another way.
  const { default: files } = await load().catch(() => fetchFiles(name).then(load))
  return files
}

/** A page's file stands in the folders that its route names. */
export async function loadPage(path: string): Promise<Component> {
  // Nearly every start shows the home tab, so it comes with the app itself.
  if (path === '/pages/index/index') return home
  const [, name = '', ...folders] = path.split('/')
  const load = (await loadPackage(name))[`./${folders.join('/')}.vue`]
  return load ? load() : (await import('@/components/NotOpen.vue')).default
}

const benchRoutes = Object.keys(benches)
  .map((file) => `/workbench/${file.slice('./'.length, -'.vue'.length)}`)
  .map((path): RouteEntry => ({
    path,
    forMembers: false,
    meta: {},
    window: { navigationBarTitleText: path, enablePullDownRefresh: true },
  }))

export const allRoutes: ReadonlyMap<string, RouteEntry> = benchRoutes.length
  ? new Map([...routes, ...benchRoutes.map((route) => [route.path, route] as const)])
  : routes
