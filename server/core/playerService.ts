/*
 * Serves a small player API from the data in `outside-players`. Each call has its key compared
 * with a stored parameter first; then a search checks its query field by field before it is passed
 * on, and the other two routes look up one player or that player's events by id.
 */
import { Hono } from 'hono'
import type { OutsideSearch } from '@/records/rankings'
import { outsideEvents, outsidePlayer, searchOutsidePlayers } from '../world/outside-players'
import { findParam } from '../world/params'

const genders: OutsideSearch['Gender'][] = ['', 'Male', 'Female']

/**
 * Stands in for the outside 3x3 player service: it knows the organisation's own ranked players and some of other
 * countries, and wants its key.
 */
export const playerService = new Hono()
  .basePath('/player-service')
  .use(async (c, next) =>
    c.req.header('x-application-key') === findParam('KoruApplication')?.value2
      ? next()
      : c.json({ Message: 'Unknown application key' }, 401),
  )
  .get('/v1/Player', (c) => {
    const { PageSize, PageIndex, SearchPhrase, NationalityIoc, Gender } = c.req.query()
    // Narrows the text to a known gender. The empty one is valid too, so the check below compares
    // with undefined.
    const gender = genders.find((each) => each === Gender)
    // Written as a negated comparison so that NaN, from a missing or unreadable number, is refused
    // along with 0 and less.
    if (!(Number(PageSize) > 0)) return c.json({ Message: 'PageSize is missing' }, 400)
    if (!(Number(PageIndex) > 0)) return c.json({ Message: 'PageIndex is missing' }, 400)
    // The phrase may be empty, but it has to be sent.
    if (SearchPhrase === undefined) return c.json({ Message: 'SearchPhrase is missing' }, 400)
    if (NationalityIoc === undefined) return c.json({ Message: 'NationalityIoc is missing' }, 400)
    if (gender === undefined) return c.json({ Message: 'Gender is missing or unknown' }, 400)
    const wish = { SearchPhrase, NationalityIoc, Gender: gender }
    return c.json(searchOutsidePlayers(wish, Number(PageSize), Number(PageIndex)))
  })
  .get('/v1/Player/:id', (c) => {
    const player = outsidePlayer(c.req.param('id'))
    return player ? c.json(player) : c.json({ Message: 'Unknown player' }, 404)
  })
  .get('/v1/Player/:id/Activity', (c) => c.json(outsideEvents(c.req.param('id'))))
