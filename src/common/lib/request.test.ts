/*
 * Drives the request client against a faked `fetch` and checks what the caller gets, what the user
 * is told and when a login ends. The larger part is about changes whose answer was lost. Such a
 * change stays in doubt until a `lookUp` of the records settles it, and meanwhile it must not be
 * sent twice. Doubts live in the client between calls and belong to the page in front, so the
 * tests swap `page` to end them, and the order of calls within a test matters.
 */
import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { timeouts } from '@/config/app'
import { store as keep } from '@/platform/phone/storage'
import { alert, toast } from '@/platform/ui'
import { $H, earlierEntry, RequestFailed, whenLoginEnds } from './request'

vi.mock('@/platform/ui', () => ({
  alert: vi.fn(),
  toast: vi.fn(),
  // A plain function, so `resetAllMocks` can't take its behaviour away between tests.
  withLoading: async (work: () => unknown) => work(),
}))
// `page` is read when the client asks, not when the mock is made, so a test can put another page
// in front by assigning a new object.
vi.mock('@/platform/pages', () => ({ topPage: () => page, isInFront: (sender: object) => sender === page }))
vi.mock('./signature', () => ({ scautographFun: async () => ({}) }))
vi.mock('./settings', () => ({ common: { baseUrl: '/gateway', ediTion: '1' } }))

/** The page in front. */
let page: { closed?: boolean } = {}
const server = vi.fn<typeof fetch>()
const signOut = vi.fn()
/**
 * Builds a new response per call, because a body can be read only once.
 */
const ended = () => Response.json({ code: '100402', msg: '登录已失效' })

vi.stubGlobal('fetch', server)
whenLoginEnds(signOut)
beforeEach(() => keep('Token', 'first'))
afterEach(() => {
  // A fresh object is a different page, so a doubt left by one test doesn't hold up the next.
  page = {}
  vi.resetAllMocks()
  vi.useRealTimers()
})

test.each([
  ['HTTP 502 around a good envelope', 'get', Response.json({ code: 200, data: 1 }, { status: 502 }), '服务端失败'],
  ['HTTP 500 with a reason', 'get', Response.json({ code: 500, msg: '维护中' }, { status: 500 }), '维护中'],
  ["a hotspot's own page", 'get', new Response('<html>'), '服务端失败'],
  ['a refusal in place of a file', 'getBeff', Response.json({ code: 400, msg: '文件不存在' }), '文件不存在'],
  ['HTTP 404 in place of a file', 'getBeff', new Response('gone', { status: 404 }), '服务端失败'],
] as const)('%s is a failure that the user hears of', async (_case, verb, response, message) => {
  server.mockResolvedValue(response)
  await expect($H[verb]('/path')).rejects.toThrow(RequestFailed)
  expect(toast).toHaveBeenCalledExactlyOnceWith(message)
})

test('a file comes as its bytes', async () => {
  server.mockResolvedValue(new Response(Uint8Array.of(255, 216, 0)))
  expect([...new Uint8Array(await $H.getBeff('/path'))]).toEqual([255, 216, 0])
})

test.each(['get', 'getBeff'] as const)('"100402" to %s ends the login that asked, never a newer one', async (verb) => {
  // The token changes while the call is under way. The first answer therefore belongs to "first"
  // while "second" is stored, and must not sign out the newer login.
  server.mockImplementation(async () => (keep('Token', 'second'), ended()))
  await expect($H[verb]('/path')).rejects.toThrow(RequestFailed)
  expect(signOut).not.toHaveBeenCalled()
  // The stored token is "second" before and after this call, so here it is the outside address
  // that keeps the login alive.
  await expect($H[verb]('https://outside.example/')).rejects.toThrow(RequestFailed)
  expect(signOut).not.toHaveBeenCalled()
  // Same token before and after, and our own gateway: now the code does end the login.
  await expect($H[verb]('/path')).rejects.toThrow(RequestFailed)
  expect(signOut).toHaveBeenCalledOnce()
})

test.each([
  ['a visitor', '', {}, 1],
  ['someone who is just signing in', 'first', { token: 'second' }, 1],
  ['nobody when a visitor can do without the answer', '', { silent: true }, 0],
])('"100402" is told to %s, and ends no login', async (_who, stored, options, times) => {
  keep('Token', stored)
  server.mockResolvedValue(ended())
  await expect($H.get('/path', {}, options)).rejects.toThrow(RequestFailed)
  expect(toast).toHaveBeenCalledTimes(times)
  expect(signOut).not.toHaveBeenCalled()
})

test('a call that is never answered fails when its time is up', async () => {
  vi.useFakeTimers()
  // Nothing but the abort signal settles this promise, so the failure below proves that the client
  // gives up by itself.
  server.mockImplementation((_url, init) => new Promise((_, reject) => init?.signal?.addEventListener('abort', reject)))
  const failed = vi.fn()
  // Not awaited: the call can't settle until the fake clock is moved.
  $H.get('/path').catch(failed)
  await vi.advanceTimersByTimeAsync(timeouts.request - 1)
  expect(failed).not.toHaveBeenCalled()
  await vi.advanceTimersByTimeAsync(1)
  expect(failed).toHaveBeenCalledWith(expect.any(RequestFailed))
  expect(toast).toHaveBeenCalledWith('网络异常,请重试')
})

const lost = new TypeError('Failed to fetch')
const repeated = () => Response.json({ code: 403, msg: '请求重复' }, { status: 403 })

test.each([
  ['no answer', () => Promise.reject(lost)],
  ['an HTTP error for the repeat that a browser sends by itself', async () => repeated()],
])(
  'after %s a change counts as done when the records show it, and can be sent again when not',
  async (_case, answer) => {
    server.mockImplementation(answer)
    const lookUp = vi.fn<(since: string) => Promise<string | undefined>>().mockResolvedValueOnce('SO1')
    await expect($H.load('post', '/order', {}, { lookUp })).resolves.toBe('SO1')
    expect(toast).not.toHaveBeenCalled()

    // `reply` is undefined in both rows, so the HTTP 403 for a repeat counts as no answer, not as
    // a refusal.
    await expect($H.post('/order', {}, { lookUp })).rejects.toMatchObject({ reply: undefined })
    expect(toast).toHaveBeenCalledExactlyOnceWith('网络异常,请重试')
    expect(server).toHaveBeenCalledTimes(2)

    // The next try looks first, from the first one on, and sends only what hasn't happened.
    lookUp.mockResolvedValueOnce('SO2')
    await expect($H.load('post', '/order', {}, { lookUp })).resolves.toBe('SO2')
    // The third look-up starts from the same moment as the second. A later start could miss an
    // entry that the first try made.
    expect(lookUp.mock.calls[2]).toEqual(lookUp.mock.calls[1])
    expect(server).toHaveBeenCalledTimes(2)
  },
)

test.each([
  ['unanswered', () => Promise.reject(lost)],
  ['refused', async () => Response.json({ code: 500, msg: '系统繁忙' })],
])('while its look-up is %s, a change in doubt is not sent again', async (reason, answer) => {
  // Each row ends with its change still in doubt, so each gets a path of its own.
  const change = `/order/${reason}`
  // The change itself is lost; what follows, the look-ups, gets the row's answer.
  server.mockImplementation(answer).mockRejectedValueOnce(lost)
  const lookUp = () => $H.load<string>('get', '/orders', {}, { silent: true })
  await expect($H.post(change, {}, { lookUp })).rejects.toThrow(RequestFailed)
  await expect($H.post(change, {}, { lookUp })).rejects.toThrow(RequestFailed)
  // The change went out once. The second `post` looked first, got no result, and stopped there.
  expect(server.mock.calls.map(([path]) => path)).toEqual([`/gateway${change}`, '/gateway/orders', '/gateway/orders'])
  expect(toast).toHaveBeenCalledTimes(2)
})

/** A change whose answer is lost, and its first look-up too; the next one gives `made`. */
async function loseOrder(name: string, made?: string) {
  server.mockRejectedValueOnce(lost)
  // The failed first look-up keeps the order in doubt. From the second call on, this function
  // answers with `made`.
  const lookUp = vi.fn(async () => made).mockRejectedValueOnce(new RequestFailed(undefined, 'unanswered'))
  await expect($H.post('/order', { name }, { lookUp })).rejects.toThrow(RequestFailed)
  server.mockImplementation(async () => Response.json({ code: 200, data: 'SO2' }))
}
/**
 * Its own look-up finds nothing, so an alert can come only from the look-up of the order in doubt.
 */
const order = (name: string) => $H.load('post', '/order', { name }, { lookUp: async () => undefined })

test.each([
  ['after a look-up that finds nothing', undefined, 'SO2'],
  ['only at the second tap when the first has arrived, which the user is told', 'SO1', undefined],
])('with one order in doubt, its page sends another %s', async (_case, made, answer) => {
  await loseOrder('red', made)
  // A rejected first tap becomes undefined here, which is what the row with "SO1" expects.
  await expect(order('blue').catch(() => undefined)).resolves.toBe(answer)
  expect(alert).toHaveBeenCalledTimes(made ? 1 : 0)
  await expect(order('blue')).resolves.toBe('SO2')
})

test('a doubt ends with its page, but for whoever asks for an earlier entry', async () => {
  await loseOrder('red', 'SO1')
  page = {}
  await expect(earlierEntry('/order', { name: 'blue' })).resolves.toBeUndefined()
  await expect(earlierEntry('/order', { name: 'red' })).resolves.toBe('SO1')
  expect(alert).toHaveBeenCalledOnce()
  // Once handed out, the entry is gone: asking again finds no doubt.
  await expect(earlierEntry('/order', { name: 'red' })).resolves.toBeUndefined()
  await loseOrder('red', 'SO1')
  page = {}
  // The doubt belonged to the page before, so this order is sent at once and gets "SO2", not the
  // old "SO1".
  await expect(order('red')).resolves.toBe('SO2')
})

test('a look-up that ends after its page was closed concludes nothing', async () => {
  server.mockRejectedValue(lost)
  const lookUp = async () => {
    // The page closes during the look-up, so even the "SO1" that it finds may not turn the failure
    // into a success.
    page.closed = true
    return 'SO1'
  }
  await expect($H.post('/order', {}, { lookUp })).rejects.toThrow(RequestFailed)
  expect(toast).toHaveBeenCalledExactlyOnceWith('网络异常,请重试')
})

test("a look-up begins at the server's time, however wrong the phone's clock is", async () => {
  const serverTime = Date.parse('2026-01-05T04:00:00Z')
  const headers = { Date: new Date(serverTime).toUTCString() }
  // One good answer carries the server's `Date` header; every later call is lost, which forces the
  // look-up.
  server.mockResolvedValueOnce(Response.json({ code: 200 }, { headers })).mockRejectedValue(lost)
  await $H.get('/path')
  const lookUp = vi.fn(async (_since: string) => true)
  await $H.post('/comment', {}, { lookUp })
  // 04:00 UTC is written as 12:00, eight hours ahead. The pattern leaves room for a second before
  // and up to nine after, since the test itself takes time.
  expect(lookUp.mock.calls[0]![0]).toMatch(/^2026-01-05 (11:59:59|12:00:0\d)$/)
})

test('a refused GET counts as done when the records show it, since a browser repeats it by itself', async () => {
  server.mockImplementation(async () => Response.json({ code: 400, msg: '不存在' }))
  await expect($H.load('get', '/delete/1', {}, { lookUp: async () => true })).resolves.toBe(true)
  // When the records don't show the change, the original refusal reaches the caller.
  await expect($H.load('get', '/delete/1', {}, { lookUp: async () => false })).rejects.toThrow('不存在')
})

test('a refusal is no doubt: nothing is looked up', async () => {
  // HTTP 200 with a refusing code is a final answer to a POST, unlike the HTTP 403 for a repeat
  // above.
  server.mockResolvedValue(Response.json({ code: 400, msg: '名额已满' }))
  const lookUp = vi.fn()
  await expect($H.load('post', '/signUp', {}, { lookUp })).rejects.toThrow('名额已满')
  expect(lookUp).not.toHaveBeenCalled()
  expect(toast).toHaveBeenCalledExactlyOnceWith('名额已满')
})
