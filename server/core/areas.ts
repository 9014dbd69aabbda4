import { existsSync, readdirSync } from 'node:fs'
import type { Route } from './area'

const folder = new URL('../areas/', import.meta.url)

/** The routes of every `server/areas/<name>/routes.ts`. */
export async function allRoutes(): Promise<Route[]> {
  const names = readdirSync(folder).filter((name) => existsSync(new URL(`${name}/routes.ts`, folder)))
  const owners = new Map<string, string>()
  const all: Route[] = []
  // One by one: areas add samples as they load, and those get the same numbers at every start.
  for (const name of names.sort()) {
    const { default: routes }: { default: Route[] } = await import(new URL(`${name}/routes.ts`, folder).href)
    for (const { method, path } of routes) {
      const owner = owners.get(`${method} ${path}`)
      if (owner) throw new Error(`${method} ${path} is answered by the areas "${owner}" and "${name}"`)
      owners.set(`${method} ${path}`, name)
    }
    all.push(...routes)
  }
  return all
}
