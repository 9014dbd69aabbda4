import { serveStatic } from '@hono/node-server/serve-static'
import { Hono } from 'hono'
import { compress } from 'hono/compress'
import { existsSync } from 'node:fs'
import { join } from 'node:path'

const root = process.env.APP_DIST ?? 'dist'

export const isBuilt = () => existsSync(join(root, 'index.html'))

/** The built app. Every address without a file of its own is one of the app's routes. */
export const builtApp = () =>
  new Hono()
    .use(compress())
    .use(
      serveStatic({
        root,
        precompressed: true,
        rewriteRequestPath: (path) => (/^\/hybrid\/.*\/[^.]+$/.test(path) ? `${path}.html` : path),
        onFound: (path, c) => {
          const kept = /[\\/]assets[\\/]/.test(path)
          c.header('cache-control', kept ? 'public, max-age=31536000, immutable' : 'no-cache')
        },
      }),
    )
    .get('*', async (c, next) => {
      // The app stands in for the web pages of shared links too: their query is a launch link.
      if (/\.\w+$/.test(c.req.path) && !c.req.path.startsWith('/share/')) return c.notFound()
      c.header('cache-control', 'no-cache')
      return serveStatic({ root, path: 'index.html' })(c, next)
    })
