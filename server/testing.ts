/*
 * Runs the app in process for tests: `get`, `post` and `put` all go through `call`, which signs
 * the request, adds the token and decodes the envelope without checking its code.
 */
import type { Envelope } from '@/records/envelope'
import { services } from './app'
import { signed } from './signed'
import { personFor } from './world/people'
import { openSession } from './core/sessions'

/** Who calls: a phone number, signed in now, or a login token. */
type Caller = { phone: string } | { token: string }

/**
 * A phone number opens a new session on each call; to stay in one session, pass its token. No
 * caller means an empty token.
 */
const tokenOf = (caller?: Caller) =>
  caller ? ('token' in caller ? caller.token : openSession(personFor(caller.phone))) : ''

const json = { 'content-type': 'application/json' }

/** The server without a port, and calls to it as the app makes them. */
export async function testServer() {
  const app = await services({ developer: true })

  async function call<Data>(method: string, path: string, as?: Caller, body?: BodyInit, type?: Record<string, string>) {
    // The signature covers the path without its query.
    const headers = { ...signed(method, path.replace(/\?.*/, '')), token: tokenOf(as), ...type }
    const response = await app.request(`/gateway${path}`, { method, headers, body })
    return (await response.json()) as Envelope<Data>
  }

  return {
    app,
    get: <Data>(path: string, query: Record<string, string> = {}, as?: Caller) =>
      call<Data>('GET', `${path}?${new URLSearchParams(query)}`, as),
    // A form goes without a content type, because the request itself adds one with the boundary
    // between the parts.
    post: <Data>(path: string, body: object = {}, as?: Caller) =>
      body instanceof FormData
        ? call<Data>('POST', path, as, body)
        : call<Data>('POST', path, as, JSON.stringify(body), json),
    put: <Data>(path: string, body: object, as?: Caller) => call<Data>('PUT', path, as, JSON.stringify(body), json),
  }
}
