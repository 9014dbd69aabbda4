import { Hono } from 'hono'
import { outsideEvents, outsidePlayer } from '../world/outside-players'
import { findParam } from '../world/params'

/** Stands in for the outside 3x3 player service: it knows the organisation's own ranked players, and wants its key. */
export const playerService = new Hono()
  .basePath('/player-service')
  .use(async (c, next) =>
    c.req.header('x-application-key') === findParam('KoruApplication')?.value2
      ? next()
      : c.json({ Message: 'Unknown application key' }, 401),
  )
  .get('/v1/Player/:id', (c) => {
    const player = outsidePlayer(c.req.param('id'))
    return player ? c.json(player) : c.json({ Message: 'Unknown player' }, 404)
  })
  .get('/v1/Player/:id/Activity', (c) => c.json(outsideEvents(c.req.param('id'))))
