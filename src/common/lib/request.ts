import { isInFront, topPage, type Page } from '@/platform/pages'
import { readStored } from '@/platform/phone/storage'
import { sendRequest, TransportError, type HttpRequest } from '@/platform/phone/http'
import { alert, toast, withLoading } from '@/platform/ui'
import { ToldFailure } from '@/platform/ui/told'
import { timeouts } from '@/config/app'
import type { Envelope } from '@/records/envelope'
import { matches } from './matches'
import { common } from './settings'
import { scautographFun, type Method } from './signature'
import { parseTime, serverNow, setServerClock } from './time'

export { common }

/** The server has ended the login; whoever listens signs the user out. */
let onLoginEnd = () => {}
export const whenLoginEnds = (run: () => void): void => void (onLoginEnd = run)

/**
 * Why a call brought nothing. "unanswered" and "broken" (the server failed) leave open whether it did what it was asked;
 * "dropped" is a call that nobody waits for any more.
 */
type Reason = 'refused' | 'unanswered' | 'broken' | 'signedOut' | 'dropped'

/** A call that brought nothing. */
export class RequestFailed extends ToldFailure {
  constructor(
    readonly reply?: Envelope,
    readonly reason: Reason = reply ? 'refused' : 'dropped',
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

/** What has come of a change that may have happened `since` then, a time as the server writes it. */
type LookUp<Data> = (since: string) => Promise<Data | false | undefined>

/** For a change that must not happen twice. It goes on when its page closes, so nothing aborts it. */
export interface ChangeOptions<Data> extends Omit<RequestOptions, 'signal'> {
  signal?: never
  /**
   * Reads in the server's own records what came of the change, when its answer was lost. What it gives counts as the
   * answer; undefined or false means that the user may try again. It sends no change itself, and says yes only to what it
   * has read: a refused or missing record proves nothing.
   */
  lookUp: LookUp<Data>
  /** Where a page makes several changes on one path: names this one. Without it there is one, and all that is sent counts. */
  about?: string
}

type Options<Data> = (RequestOptions & { lookUp?: undefined }) | ChangeOptions<Data>

const UNANSWERED = '网络异常,请重试'
const FAILED = '服务端失败'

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
    throw new RequestFailed(undefined, 'unanswered')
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
  throw new RequestFailed(undefined, 'signedOut')
}

function fail(reply: Envelope | undefined, status: number, options: RequestOptions): never {
  if (options.toast !== false && !options.silent) toast(reply?.msg || FAILED)
  throw new RequestFailed(reply, status === 200 ? 'refused' : status < 500 ? 'unanswered' : 'broken')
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

/** A change that may have happened, since no answer came. */
interface Doubt<Data> {
  path: string
  data: object
  /** What makes another try the same one. */
  sent: string
  since: string
  lookUp: LookUp<Data>
  /** The page that has sent it. */
  page: Page
}

// eslint-disable-next-line @typescript-eslint/no-explicit-any
let doubts: Doubt<any>[] = []
const settle = (isIt: (doubt: Doubt<unknown>) => boolean) => void (doubts = doubts.filter((doubt) => !isIt(doubt)))

function hearClock({ headers }: Response): void {
  const date = Date.parse(headers.get('Date') ?? '')
  if (date) setServerClock(date)
}

/** The present time as the server writes it, or a little earlier, but never later. */
export const serverTime = () => parseTime(new Date(serverNow(-60_000) - 1000))

const found = <Data>(data: Data): Envelope<Data> => ({ code: 200, msg: '操作成功', data })

/** Whether it is left open what the server did. */
const isOpen = (error: unknown): error is RequestFailed =>
  error instanceof RequestFailed && (error.reason === 'unanswered' || error.reason === 'broken')

/**
 * Whoever has left the page meanwhile may have done the same again, and that is what would be found: nothing can be
 * concluded any more.
 */
async function look<Data>(page: Page, { since, lookUp }: Pick<Doubt<Data>, 'since' | 'lookUp'>) {
  const looked = page.closed ? undefined : withLoading(() => lookUp(since), '未收到答复，正在核对')
  const made = await looked?.catch((error) => {
    // A look-up that is refused tells as little as one without an answer.
    throw error instanceof RequestFailed && error.reply ? new RequestFailed(undefined, 'unanswered') : error
  })
  if (page.closed) throw new RequestFailed(undefined, 'unanswered')
  return made === false ? undefined : made
}

/** The same before something is sent. Without an answer, that ends here. */
const lookFirst: typeof look = (page, doubt) =>
  look(page, doubt).catch((error) => {
    if (isOpen(error)) toast(UNANSWERED)
    throw error
  })

/** Tells what has to be read on this page. Whoever has another in front by now isn't held up by it. */
export async function tellOn(page: Page, message: string): Promise<void> {
  if (isInFront(page)) await alert(message)
  else toast(message)
}

export const EARLIER_STANDS = '上一次的提交已成功，这一次未提交'

/**
 * For the entry of a person in an event, where the server is asked for leave first, and would refuse what is done already.
 * Gives the answer that an earlier try has had after all, also one of a page that has closed; `marks` are what its body
 * holds. It stands as it was sent, and the user is told so, unless what is to be `sent` now is the same.
 */
export async function earlierEntry<Data>(path: string, marks: object, sent?: object): Promise<Data | undefined> {
  const page = topPage()
  const earlier: Doubt<Data> | undefined = doubts.find((doubt) => doubt.path === path && matches(doubt.data, marks))
  if (!earlier) return undefined
  const made = await lookFirst(page, earlier)
  settle((doubt) => doubt === earlier)
  if (made !== undefined && !(sent && matches(earlier.data, sent))) await tellOn(page, EARLIER_STANDS)
  return made
}

/** The answer that a change has had after all, for a caller that remembers its try beyond a reload. */
export async function lateAnswer<Data>(path: string, lookUp: LookUp<Data>, since: string): Promise<Data | undefined> {
  const made = await lookFirst(topPage(), { since, lookUp })
  if (made !== undefined) settle((doubt) => doubt.path === path)
  return made
}

/** Sends a change that must not happen twice. What the same page has sent to this path without an answer is looked up first. */
async function change<Data>(
  method: Method,
  path: string,
  data: object = {},
  { lookUp, about, ...options }: ChangeOptions<Data>,
): Promise<Envelope<Data>> {
  const page = topPage()
  const sent = about ?? JSON.stringify(data)
  const isEarlier = (doubt: Doubt<unknown>) =>
    doubt.path === path && doubt.page === page && (about === undefined || doubt.sent === sent)
  const earlier: Doubt<Data> | undefined = doubts.find(isEarlier)
  if (earlier) {
    const made = await lookFirst(page, earlier)
    settle((doubt) => doubt === earlier)
    if (made !== undefined && earlier.sent === sent) return found(made)
    if (made !== undefined) {
      // Whoever wants this one too taps again.
      await tellOn(page, EARLIER_STANDS)
      throw new RequestFailed()
    }
  }

  const since = earlier?.sent === sent ? earlier.since : serverTime()
  const doubt = { path, data, sent, since, lookUp, page }
  let refusal: Envelope<Data> | undefined
  let failure = new RequestFailed(undefined, 'unanswered')
  try {
    const answer = await request<Data>(method, path, data, { ...options, silent: true })
    settle((other) => other.path === path && other.sent === sent)
    if (method !== 'GET' || page.closed || (isOk(answer) && answer.data !== false)) return answer
    // A browser repeats a GET by itself when its connection breaks, and the refusal may be that of the repeat.
    refusal = answer
  } catch (error) {
    if (!isOpen(error)) throw error
    failure = error
  }

  try {
    const made = await look(page, doubt)
    if (made !== undefined) return found(made)
    if (refusal) return refusal
  } catch (error) {
    // The user has been told that the login is over.
    if (!isOpen(error)) throw error
  }
  doubts.push(doubt)
  if (!options.silent)
    toast(failure.reason === 'broken' ? failure.reply?.msg || FAILED : (options.unanswered ?? UNANSWERED))
  // Without its reply, which would pass for a refusal.
  throw new RequestFailed(undefined, failure.reason)
}

type Call = <Data>(path: string, data?: object, options?: Options<Data>) => Promise<Envelope<Data>>
const call =
  (method: Method): Call =>
  (path, data, options = {}) =>
    options.lookUp ? change(method, path, data, options) : request(method, path, data, options)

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
    options?: Options<Data>,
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
