import { existsSync, readdirSync } from 'node:fs'
import type { Route } from './area'

const folder = new URL('../areas/', import.meta.url)

/** The routes of every `server/areas/<name>/routes.ts`. */
export async function allRoutes(): Promise<Route[]> {
  const names = readdirSync(folder).filter((name) => existsSync(new URL(`${name}/routes.ts`, folder)))
  const owners = new Map<string, string>()
  const areas = await Promise.all(
    names.map(async (name) => {
      const { default: routes } = (await import(new URL(`${name}/routes.ts`, folder).href)) as { default: Route[] }
      return { name, routes }
    }),
  )
  for (const { name, routes } of areas) {
    for (const { method, path } of routes) {
      const owner = owners.get(`${method} ${path}`)
      if (owner) throw new Error(`${method} ${path} is answered by the areas "${owner}" and "${name}"`)
      owners.set(`${method} ${path}`, name)
    }
  }
  return areas.flatMap(({ routes }) => routes)
}
