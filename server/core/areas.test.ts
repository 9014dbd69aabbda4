/*
 * Calls the handlers of all areas except GETs and the log-off directly, with bodies whose fields
 * all hold one odd value, and passes if each answers or refuses without any other error.
 */
import { expect, test } from 'vitest'
import { personFor } from '../world/people'
import { allRoutes } from './areas'
import { Refusal } from './envelope'

const routes = (await allRoutes()).filter(({ method, path }) => method !== 'GET' && !path.endsWith('/logOffUser'))
const user = personFor('13800000005')
const request = new Request('http://127.0.0.1')

// Each value is wrapped in an array because test.each spreads arrays into arguments; [null] would
// otherwise arrive as null.
test.each([7, null, {}, [null]].map((value) => [value]))('no call fails when every field is %j', async (value) => {
  const body = new Proxy({}, { get: () => value })
  const failures: string[] = []
  for (const { path, answer } of routes) {
    try {
      await answer({
        body,
        query: {},
        params: {},
        user,
        visitor: user,
        token: '',
        origin: '',
        request,
      })
    } catch (error) {
      if (!(error instanceof Refusal)) failures.push(`${path}: ${error}`)
    }
  }
  expect(failures).toEqual([])
})
