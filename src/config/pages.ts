import home from '@/pages/index/index.vue'
import type { PageFile, RouteEntry } from '@/platform/pages/types'
import { routes } from './routes'

const files = import.meta.glob<PageFile>([
  '/src/pages/**/*.vue',
  '/src/pages_*/vivew/**/*.vue',
  '!/src/pages/index/index.vue',
])

// Pages for those who build the app: they show each widget in its states, and never leave this repo.
const benches = import.meta.env.MODE === 'production' ? {} : import.meta.glob<PageFile>('/src/workbench/*.vue')

/** The page files by route: each stands in the folders that its route names. */
const pageLoaders: Record<string, () => Promise<PageFile>> = {
  // Nearly every start shows the home tab, so it comes with the app itself.
  '/pages/index/index': async () => ({ default: home }),
  ...Object.fromEntries(
    Object.entries({ ...files, ...benches }).map(([file, load]) => [file.slice('/src'.length, -'.vue'.length), load]),
  ),
}

export const loadPage = (path: string) => pageLoaders[path]?.() ?? import('@/components/NotOpen.vue')

const benchRoutes = Object.keys(pageLoaders)
  .filter((path) => path.startsWith('/workbench/'))
  .map((path): RouteEntry => ({
    path,
    meta: {},
    window: { navigationBarTitleText: path, enablePullDownRefresh: true },
  }))

export const allRoutes: ReadonlyMap<string, RouteEntry> = benchRoutes.length
  ? new Map([...routes, ...benchRoutes.map((route) => [route.path, route] as const)])
  : routes
