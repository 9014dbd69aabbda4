/*
 * Sends requests through the whole test server and judges them mostly by their HTTP status. The
 * cases cover what the signature has to match, how far a phone's clock may be off, which calls may
 * be repeated, how the signed query relates to the sent one, and a route that needs no signature.
 */
import { generateKeyPairSync } from 'node:crypto'
import { expect, test } from 'vitest'
import { signed } from '../signed'
import { testServer } from '../testing'
import { hoursAgo } from '../world/calendar'

const path = '/koru/dictCountry/getPhoneCode'
const { app } = await testServer()

const statusOf = async (headers: Record<string, string>, method = 'GET') =>
  (await app.request(`/gateway${path}`, { method, headers })).status

/**
 * A valid key of its own, but not the one whose public half the server checks with.
 */
const strangersKey = generateKeyPairSync('rsa', { modulusLength: 1024 }).privateKey

// The nonce case replaces the header after signing, so the signed text no longer matches. The
// checker tolerates less than three hours either way: one hour late passes, eight hours do not.
test.each([
  ['as the app makes it', signed('GET', path), 200],
  ['without any header', {}, 403],
  ['signed with another key', signed('GET', path, {}, strangersKey), 403],
  ['with another nonce than was signed', { ...signed('GET', path), NONCE: '1'.repeat(22) }, 403],
  ['signed for another path', signed('GET', '/koru/mobile/userLogin/getUserInfo'), 403],
  ['signed for another method', signed('POST', path), 403],
  ['by a phone that is an hour late', signed('GET', path, { TIMESTAMP: hoursAgo(1) }), 200],
  ["by the clock of the phone's own zone", signed('GET', path, { TIMESTAMP: hoursAgo(8) }), 403],
  ['without a readable time', signed('GET', path, { TIMESTAMP: 'now' }), 403],
])('a request %s', async (_case, headers, status) => {
  expect(await statusOf(headers)).toBe(status)
})

test.each([
  ['changes something once', 'POST', '/system/mobile/dict/getAllNew', 403],
  ['may read again, as browsers do when a connection breaks', 'GET', path, 200],
])('a signature %s', async (_case, method, path, status) => {
  // The empty bindings matter: for a repeated call the gateway reads `c.env.incoming`, which needs
  // an object to read from.
  const send = () => app.request(`/gateway${path}`, { method, headers }, {})
  // Signed once for both calls, so that they share a nonce.
  const headers = signed(method, path)
  expect([(await send()).status, (await send()).status]).toEqual([200, status])
})

// Each signed pair must be among those sent, while further ones such as `pageNum=2` may be added.
test.each([
  ['?name=张 三&id=1', '?name=张 三&id=1&pageNum=2', 200],
  ['?id=1', '?id=2', 403],
])('a path signed with the query %s and sent with %s', async (own, sent, status) => {
  const headers = signed('GET', path + own)
  // A header value can't hold characters beyond one byte, so the UTF-8 bytes travel as latin1; the
  // checker turns them back.
  headers.HTTPURI = Buffer.from(headers.HTTPURI).toString('latin1')
  expect((await app.request(`/gateway${path}${sent}`, { headers })).status).toBe(status)
})

test('the agreement page outside the app reads its article unsigned', async () => {
  const response = await app.request('/gateway/context/mobile/conArticle/queryConArticleByBusinessCode', {
    method: 'POST',
    headers: { 'content-type': 'application/json' },
    body: JSON.stringify({ businessCode: 'privacy_koru_002' }),
  })
  expect(await response.json()).toMatchObject({ code: 200, data: { contentTitle: '安全隐私协议' } })
})
