import { readStored } from '@/platform/phone/storage'
import { sendRequest, TransportError, type HttpRequest } from '@/platform/phone/http'
import { toast, withLoading } from '@/platform/ui'
import { ToldFailure } from '@/platform/ui/told'
import { timeouts } from '@/config/app'
import type { Envelope } from '@/records/envelope'
import { common } from './settings'
import { scautographFun, type Method } from './signature'
import { parseTime } from './time'

export { common }

/** The server has ended the login; whoever listens signs the user out. */
let onLoginEnd = () => {}
export const whenLoginEnds = (run: () => void): void => void (onLoginEnd = run)

/** A call that brought nothing. */
export class RequestFailed extends ToldFailure {
  constructor(
    readonly reply?: Envelope,
    /** HTTP's; 0 where no answer of the server's came. */
    readonly status = 200,
  ) {
    super(reply?.msg ?? 'The request failed.')
  }
}

export interface RequestOptions {
  /** Milliseconds. */
  timeout?: number
  /** False: no message when the server refuses or fails. */
  toast?: boolean
  /** No message at all, not even without a network: for what a page can do without. */
  silent?: boolean
  /** What the user is told when no answer comes, in place of the usual words. */
  unanswered?: string
  /** Aborts the call, silently. */
  signal?: AbortSignal
  /** Lets the call outlive the app's closing. */
  keepalive?: boolean
  /** Speaks for a login that isn't stored yet. */
  token?: string
}

type LookUp<Data> = (since: string) => Promise<Data | false | undefined>

/** For a change that must not happen twice. */
export interface ChangeOptions<Data> extends RequestOptions {
  /**
   * Reads in the server's own records what came of the change, when its answer was lost. What it gives counts as the
   * answer; undefined or false means that the user may try again. Only what matches the change in every field that tells
   * it from an older one, and was made `since` then (a time as the server writes it), may be counted.
   */
  lookUp?: LookUp<Data>
}

const UNANSWERED = '网络异常,请重试'

const isOutside = (path: string) => /^https?:/.test(path)

export const isOk = ({ code }: Envelope): boolean => Number(code) === 200

/** The headers that only the organisation's server may see. A file goes with the signature alone. */
async function ownHeaders(
  method: Method,
  path: string,
  data: object | undefined,
  token: string,
): Promise<Record<string, string>> {
  const signature = await scautographFun(method, path)
  if (data instanceof FormData) return signature
  return { 'x-application-key': '1', ...signature, token, version: common.ediTion }
}

const withoutEmpty = (data: object) =>
  Object.entries(data).flatMap(([key, value]) => (value === undefined || value === null ? [] : [[key, String(value)]]))

function encode(method: Method, path: string, data: object | undefined): Pick<HttpRequest, 'url' | 'body'> {
  const url = isOutside(path) ? path : common.baseUrl + path
  if (data instanceof FormData) return { url, body: data }
  if (method !== 'GET') return { url, body: JSON.stringify(data ?? {}) }
  const query = new URLSearchParams(withoutEmpty(data ?? {})).toString()
  return { url: query ? `${url}${url.includes('?') ? '&' : '?'}${query}` : url }
}

async function send<Body>(
  method: Method,
  path: string,
  data: object | undefined,
  {
    timeout = timeouts.request,
    signal,
    keepalive,
    silent,
    unanswered,
    token = readStored('Token') ?? '',
  }: RequestOptions,
  read: (response: Response) => Promise<Body>,
) {
  const headers = isOutside(path) ? {} : await ownHeaders(method, path, data, token)
  if (!(data instanceof FormData)) headers['Content-Type'] = 'application/json;charset=UTF-8'
  try {
    const call = { method, ...encode(method, path, data), headers, timeout, signal, keepalive }
    return await sendRequest(call, (response) => {
      if (!isOutside(path)) hearClock(response)
      return read(response)
    })
  } catch (error) {
    if (!(error instanceof TransportError) || error.aborted) throw new RequestFailed()
    if (!silent) toast(unanswered ?? UNANSWERED)
    throw new RequestFailed(undefined, 0)
  }
}

/** Undefined for an answer that is none of the server's. Nothing, an empty list too, may come as an empty text. */
function parseEnvelope<Data>(text: string): Envelope<Data> | undefined {
  try {
    const reply = JSON.parse(text)
    return reply?.data === '' ? { ...reply, data: null } : reply
  } catch {
    return undefined
  }
}

/** The server's word in place of a file; it is short, and files are not read as text for it. */
function envelopeIn(bytes: ArrayBuffer): Envelope | undefined {
  const found = bytes.byteLength < 65_536 ? parseEnvelope(new TextDecoder().decode(bytes)) : undefined
  return found?.code === undefined ? undefined : found
}

/** Ends the caller's work when the server says that a login is over. `before` was stored when it was asked. */
function heedLoginEnd(reply: Envelope | undefined, path: string, options: RequestOptions, before?: string): void {
  if (Number(reply?.code) !== 100402) return
  // An answer to an older login must not end the one that has begun since.
  const isCurrent = !isOutside(path) && before === readStored('Token')
  const endsLogin = isCurrent && before && (options.token ?? before) === before
  if (endsLogin) onLoginEnd()
  // A visitor, or whoever is just signing in, loses nothing, but is told why the call brought nothing.
  if (endsLogin || (isCurrent && !options.silent)) toast(reply?.msg)
  throw new RequestFailed()
}

function fail(reply: Envelope | undefined, status: number, options: RequestOptions): never {
  if (options.toast !== false && !options.silent) toast(reply?.msg || '服务端失败')
  throw new RequestFailed(reply, status)
}

/** Sends a call and gives the server's whole reply, whatever its `code`. */
async function request<Data>(
  method: Method,
  path: string,
  data?: object,
  options: RequestOptions = {},
): Promise<Envelope<Data>> {
  const before = readStored('Token')
  const { status, body } = await send(method, path, data, options, (response) => response.text())
  const reply = parseEnvelope<Data>(body)
  heedLoginEnd(reply, path, options, before)
  return status === 200 && reply ? reply : fail(reply, reply ? status : 0, options)
}

/** Since when a change may have happened unseen: by its path, and by its path with what was sent. */
const doubts = new Map<string, string>()
const settle = (keys: string[]) => keys.forEach((key) => doubts.delete(key))

/** The server's clock less the phone's, as its last answer tells. Answers from another host may keep that to themselves. */
let clockGap: number | undefined

function hearClock({ headers }: Response): void {
  const date = Date.parse(headers.get('Date') ?? '')
  if (date) clockGap = date - Date.now()
}

/** The present time as the server writes it, or a little earlier, but never later. */
const serverTime = () => parseTime(new Date(Date.now() + (clockGap === undefined ? -60_000 : clockGap - 1000)))

const found = <Data>(data: Data): Envelope<Data> => ({ code: 200, msg: '操作成功', data })

/** What came of a change that may have happened `since` then. */
async function look<Data>(keys: string[], since: string, lookUp: LookUp<Data>): Promise<Envelope<Data> | undefined> {
  const stored = await withLoading(() => lookUp(since), '未收到答复，正在核对').catch((error) => {
    // A look-up that is refused tells as little as one without an answer.
    throw error instanceof RequestFailed && error.reply ? new RequestFailed(undefined, 0) : error
  })
  if (stored === undefined || stored === false) return undefined
  settle(keys)
  return found(stored)
}

/**
 * The answer that an earlier try of a change has had after all, if it is still in doubt. For a page that asks the server
 * for leave before it sends the change, since that would be refused for what is done already.
 */
export async function lateAnswer<Data>(path: string, lookUp: LookUp<Data>): Promise<Data | undefined> {
  const since = doubts.get(path)
  if (!since) return undefined
  try {
    const keys = [...doubts.keys()].filter((key) => key === path || key.startsWith(`${path} `))
    return (await look(keys, since, lookUp))?.data
  } catch (error) {
    if (error instanceof RequestFailed && error.status !== 200) toast(UNANSWERED)
    throw error
  }
}

/**
 * The same for a change that may have happened although no answer came. A browser repeats a call by itself when its
 * connection breaks, and then gets an HTTP error for the repeat, which says as little about the first one.
 */
async function requestOnce<Data>(
  method: Method,
  path: string,
  data: object | undefined,
  lookUp: LookUp<Data>,
  options: RequestOptions,
): Promise<Envelope<Data>> {
  // What was sent may be mended before the next try. And it stays in doubt while something else is sent in between.
  const keys = [`${path} ${JSON.stringify(data)}`, path]
  const started = serverTime()
  const earlier = keys.map((key) => doubts.get(key)).find(Boolean)
  try {
    // Without a network this fails, and nothing is sent.
    const answer =
      (earlier && (await look(keys, earlier, lookUp))) ||
      (await request<Data>(method, path, data, { ...options, silent: true }))
    settle(keys)
    const refused = !isOk(answer) || answer.data === false
    // A browser repeats a GET by itself when its connection breaks, and the refusal may be that of the repeat.
    const done = method === 'GET' && refused && (await lookUp(started).catch(() => undefined))
    return done ? found(done) : answer
  } catch (error) {
    if (!(error instanceof RequestFailed) || error.status === 200) throw error
    const since = earlier ?? started
    for (const key of keys) doubts.set(key, since)
    const answer = await look(keys, since, lookUp).catch((failure) => {
      // The user has been told that the login is over.
      if (failure instanceof RequestFailed && failure.status === 200) throw failure
      return undefined
    })
    if (answer) return answer
    if (!options.silent)
      toast(error.status < 500 ? (options.unanswered ?? UNANSWERED) : error.reply?.msg || '服务端失败')
    // Without its reply, which would pass for a refusal.
    throw new RequestFailed(undefined, error.status)
  }
}

type Call = <Data>(path: string, data?: object, options?: ChangeOptions<Data>) => Promise<Envelope<Data>>
const call =
  (method: Method): Call =>
  (path, data, { lookUp, ...options } = {}) =>
    lookUp ? requestOnce(method, path, data, lookUp, options) : request(method, path, data, options)

/** Every call to the organisation's server. */
export const $H = {
  common,
  get: call('GET'),
  post: call('POST'),
  put: call('PUT'),
  del: call('DELETE'),

  /** Gives just the data. A refusal is shown to the user and ends the caller's work. */
  async load<Data>(
    verb: 'get' | 'post' | 'put' | 'del',
    path: string,
    data?: object,
    options?: ChangeOptions<Data>,
  ): Promise<Data> {
    const reply = await $H[verb]<Data>(path, data, options)
    if (isOk(reply)) return reply.data
    if (options?.toast !== false && !options?.silent) toast(reply.msg)
    throw new RequestFailed(reply)
  },

  /** The record whose key ends the path. A page opened without its key asks nothing, and has none. */
  async record<Data>(path: string, key: string | undefined, options?: RequestOptions): Promise<Data | null> {
    return key ? $H.load<Data | null>('get', `${path}/${encodeURIComponent(key)}`, {}, options) : null
  },

  /** The bytes of a file. A refusal in its place is shown to the user and ends the caller's work. */
  async getBeff(path: string, data?: object, options: RequestOptions = {}): Promise<ArrayBuffer> {
    const before = readStored('Token')
    const { status, body } = await send('GET', path, data, options, (response) => response.arrayBuffer())
    const reply = envelopeIn(body)
    heedLoginEnd(reply, path, options, before)
    return status === 200 && (!reply || isOk(reply)) ? body : fail(reply, status, options)
  },
}
