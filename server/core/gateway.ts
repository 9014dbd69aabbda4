/*
 * Turns the routes of the areas into one Hono app under "/gateway". A call passes the size limit
 * and then any planned fault; its route checks the signature if it is a signed one, runs the
 * chores and hands the handler a `Call`. What the handler returns becomes an envelope with code
 * 200, while what it throws ends in `onError`. Calls that can't be served are noted in the journal
 * on the way.
 */
import type { HttpBindings } from '@hono/node-server'
import { Hono, type Context } from 'hono'
import { bodyLimit } from 'hono/body-limit'
import type { Envelope } from '@/records/envelope'
import type { Call, Route } from './area'
import { Answer, FieldRefusal, Refusal } from './envelope'
import { playFault } from './faults'
import { takeAsBrief } from './forms'
import { journal } from './journal'
import { answerText } from './nulls'
import { userOf, visitorOf } from './sessions'
import { REPEATED, type signatureChecker } from './signature'
import { doChores } from './upkeep'

/**
 * Partial because a call made straight to the app, as in the signature test, has no Node socket
 * behind it; hence `incoming?.` below.
 */
type Env = { Bindings: Partial<HttpBindings> }

const prefix = '/gateway'

/** The organisation's server: every route of every area, signed and in envelopes. */
export function gateway(routes: readonly Route[], checkSignature: ReturnType<typeof signatureChecker>) {
  const app = new Hono<Env>().basePath(prefix)
  app.use(
    bodyLimit({ maxSize: 120 * 1024 * 1024, onError: (c) => c.json(envelope({ code: 413, msg: '内容过大' }), 413) }),
  )

  app.use(async (c, next) => {
    // `next` is the work of a "lose" fault: the handler runs to its end before the connection
    // closes. A delay resolves to undefined, so the call then goes on as usual.
    const spoiled = await playFault(appPath(c), () => c.env.incoming?.socket.destroy(), next)
    if (spoiled) return spoiled
    await next()
  })

  for (const route of routes) {
    app.on(route.method, route.path, async (c) => {
      // Falsy for an unsigned route as well as for a good signature; otherwise the reason as text.
      // The check remembers the nonce, so a second check of the same POST would report a repeat.
      const wrong = route.signed && checkSignature(c.req.raw)
      if (wrong) {
        // Browsers repeat a call by themselves when its connection breaks. The user must not read the answer to that.
        if (wrong === REPEATED) c.env.incoming?.socket.destroy()
        else journal.add({ kind: 'unsigned', method: c.req.method, path: appPath(c), detail: wrong })
        return c.json(envelope({ code: 403, msg: wrong }), 403)
      }
      doChores()
      return reply(c, await route.answer(await callOf(c)))
    })
  }

  // Has to be registered after the routes: Hono tries handlers in the order of registration, and
  // this one matches every path.
  app.all('*', (c) => {
    journal.add({ kind: 'unknown', method: c.req.method, path: appPath(c), detail: '' })
    return c.json(envelope({ code: 404, msg: '接口不存在' }), 404)
  })

  app.onError((error, c) => {
    // A `FieldRefusal` is a `Refusal` too, so it is noted here and still answered by the next
    // line, with HTTP 200.
    if (error instanceof FieldRefusal)
      journal.add({ kind: 'field', method: c.req.method, path: appPath(c), detail: error.message })
    if (error instanceof Refusal) return c.json(envelope({ code: error.code, msg: error.message, data: error.data }))
    journal.add({ kind: 'failed', method: c.req.method, path: appPath(c), detail: error.stack ?? error.message })
    return c.json(envelope({ code: 500, msg: '服务端失败' }), 500)
  })

  return app
}

const appPath = (c: Context<Env>) => c.req.path.slice(prefix.length)

const envelope = ({ code, msg, ...more }: Pick<Envelope, 'code' | 'msg'> & Partial<Envelope>): Envelope => ({
  code,
  msg,
  data: null,
  ...more,
})

async function callOf(c: Context<Env>): Promise<Call> {
  const token = c.req.header('token') ?? ''
  const isJson = c.req.header('content-type')?.includes('json') ?? false
  const sent: unknown = isJson && c.req.method !== 'GET' ? await c.req.json().catch(() => null) : null
  const body = isRecord(sent) ? sent : {}
  // Marks the very object that the handler gets: `needs` recognises a brief body by identity, so a
  // copy of it would be checked in full.
  if (c.req.header('brief')) takeAsBrief(body)
  return {
    body,
    query: c.req.query(),
    params: c.req.param(),
    token,
    origin: new URL(c.req.url).origin,
    request: c.req.raw,
    // Looked up only when a handler reads it, so a route that never does so answers without a
    // login. Reading it without a token throws the refusal 401.
    get user() {
      return userOf(token)
    },
    get visitor() {
      return visitorOf(token)
    },
  }
}

const isRecord = (value: unknown): value is Record<string, unknown> => typeof value === 'object' && value !== null

function reply(c: Context<Env>, result: unknown): Response {
  if (result instanceof Response) return result
  const { data, extra } = result instanceof Answer ? result : new Answer(result, {})
  const text = answerText(envelope({ code: 200, msg: '', data: data ?? null, ...extra }))
  // Sample data names its files "/files/…", alone, in lists, JSON texts, HTML and queries; the app gets full addresses.
  const { origin } = new URL(c.req.url)
  return c.body(text.replace(/(?<=["',(=])\/files\//g, `${origin}/files/`), 200, { 'content-type': 'application/json' })
}
