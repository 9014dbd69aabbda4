/*
 * Builds one Hono app from the gateway, file, map and player services, with the developer's routes
 * on request, and tells by path which requests belong to it.
 */
import type { HttpBindings } from '@hono/node-server'
import { Hono } from 'hono'
import { compress } from 'hono/compress'
import { verifyingKey } from '../build/settings'
import { allRoutes } from './core/areas'
import { gateway } from './core/gateway'
import { mapService } from './core/map'
import { playerService } from './core/playerService'
import { signatureChecker } from './core/signature'
import { developerDesk } from './dev/routes'
import { fileService } from './files/serve'

/** Everything that the app reaches over HTTP, beside the app itself. */
export async function services({ developer }: { developer: boolean }) {
  const app = new Hono<{ Bindings: Partial<HttpBindings> }>()
  // Stands before the gateway's routes because Hono runs handlers in the order of registration.
  app.use('/gateway/*', compress())
  app.route('/', gateway(await allRoutes(), signatureChecker(verifyingKey())))
  app.route('/', fileService)
  app.route('/', mapService)
  app.route('/', playerService)
  if (developer) app.route('/', developerDesk)
  return app
}

/**
 * The name must end there: `/map?x=1` matches, `/mapping` does not.
 */
export const isService = (path: string) => /^\/(gateway|files|map|player-service|dev)(\/|\?|$)/.test(path)
