import { createPrivateKey, randomInt, sign } from 'node:crypto'
import type { Envelope } from '@/records/envelope'
import { ensureSettings } from '../build/settings'
import { services } from './app'
import { personFor } from './world/people'
import { openSession } from './core/sessions'

const key = createPrivateKey({
  key: Buffer.from(ensureSettings().VITE_SIGNING_KEY, 'base64'),
  format: 'der',
  type: 'pkcs8',
})

/** The headers with which the app signs a request. */
export function signed(method: string, path: string, changes: Record<string, string> = {}, by = key) {
  const headers = {
    HTTPMETHOD: method,
    HTTPURI: `/gateway${path}`,
    NONCE: Array.from({ length: 22 }, () => randomInt(10)).join(''),
    TIMESTAMP: new Date().toISOString().slice(0, 19).replace('T', ' '),
    ...changes,
  }
  return { ...headers, SIGNATURE: sign('RSA-SHA1', Buffer.from(JSON.stringify(headers)), by).toString('base64') }
}

/** Who calls: a phone number, signed in now, or a login token. */
type Caller = { phone: string } | { token: string }

const tokenOf = (caller?: Caller) =>
  caller ? ('token' in caller ? caller.token : openSession(personFor(caller.phone))) : ''

/** The server without a port, and calls to it as the app makes them. */
export async function testServer() {
  const app = await services({ developer: true })

  async function call<Data>(method: string, path: string, as?: Caller, body?: BodyInit, type?: Record<string, string>) {
    const headers = { ...signed(method, path.replace(/\?.*/, '')), token: tokenOf(as), ...type }
    const response = await app.request(`/gateway${path}`, { method, headers, body })
    return (await response.json()) as Envelope<Data>
  }

  return {
    app,
    get: <Data>(path: string, query: Record<string, string> = {}, as?: Caller) =>
      call<Data>('GET', `${path}?${new URLSearchParams(query)}`, as),
    post: <Data>(path: string, body: object = {}, as?: Caller) =>
      body instanceof FormData
        ? call<Data>('POST', path, as, body)
        : call<Data>('POST', path, as, JSON.stringify(body), { 'content-type': 'application/json' }),
  }
}
