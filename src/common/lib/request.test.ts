import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { timeouts } from '@/config/app'
import { store as keep } from '@/platform/phone/storage'
import { toast } from '@/platform/ui'
import { $H, RequestFailed, whenLoginEnds } from './request'

vi.mock('@/platform/ui', () => ({ toast: vi.fn() }))
vi.mock('./signature', () => ({ scautographFun: async () => ({}) }))
vi.mock('./settings', () => ({ common: { baseUrl: '/gateway', ediTion: '1' } }))

const server = vi.fn<typeof fetch>()
const signOut = vi.fn()
const ended = () => Response.json({ code: '100402', msg: '登录已失效' })

vi.stubGlobal('fetch', server)
whenLoginEnds(signOut)
beforeEach(() => keep('Token', 'first'))
afterEach(() => {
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
  server.mockImplementation(async () => (keep('Token', 'second'), ended()))
  await expect($H[verb]('/path')).rejects.toThrow(RequestFailed)
  expect(signOut).not.toHaveBeenCalled()
  await expect($H[verb]('https://outside.example/')).rejects.toThrow(RequestFailed)
  expect(signOut).not.toHaveBeenCalled()
  await expect($H[verb]('/path')).rejects.toThrow(RequestFailed)
  expect(signOut).toHaveBeenCalledOnce()
})

test('a call that is never answered fails when its time is up', async () => {
  vi.useFakeTimers()
  server.mockImplementation((_url, init) => new Promise((_, reject) => init?.signal?.addEventListener('abort', reject)))
  const failed = vi.fn()
  $H.get('/path').catch(failed)
  await vi.advanceTimersByTimeAsync(timeouts.request - 1)
  expect(failed).not.toHaveBeenCalled()
  await vi.advanceTimersByTimeAsync(1)
  expect(failed).toHaveBeenCalledWith(expect.any(RequestFailed))
  expect(toast).toHaveBeenCalledWith('网络异常,请重试')
})
