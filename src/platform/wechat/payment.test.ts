/*
 * Runs payments with a scripted sheet and server: the user's choice comes from the fetchOver mock,
 * and "paid" stands only when the server's reply confirms it.
 */
import { afterEach, expect, test, vi } from 'vitest'
import { fetchOver } from '../ui/overlay'
import { pay } from './payment'

vi.mock('../ui/overlay', () => ({ fetchOver: vi.fn() }))
vi.mock('../phone/server', () => ({ serverAddress: 'http://server' }))

const server = vi.fn<typeof fetch>()
const sheet = vi.mocked(fetchOver)
const order = (notifyUrl?: string) => JSON.stringify({ notifyUrl })

vi.stubGlobal('fetch', server)
afterEach(() => void vi.resetAllMocks())

test.each([
  ['books it', Response.json({ code: 200 }), 'paid'],
  ['books it, with its code as text', Response.json({ code: '200' }), 'paid'],
  ['refuses', Response.json({ code: 400, msg: '订单已过期' }), 'failed'],
  ['fails, whatever the body says', Response.json({ code: 200 }, { status: 502 }), 'failed'],
  ['answers with a web page', new Response('<html>'), 'failed'],
])('the user pays and the server %s', async (_case, response, result) => {
  sheet.mockResolvedValue('paid')
  server.mockResolvedValue(response)
  expect(await pay(order('/paid'))).toBe(result)
})

// The sheet says "paid" each time, so the order alone decides. Put straight after the server's
// address, the second text would make "server" a user name and elsewhere.example the host.
test.each([order(), order('@elsewhere.example/'), 'null', 'no JSON'])('%s is never paid', async (payInfo) => {
  sheet.mockResolvedValue('paid')
  expect(await pay(payInfo)).toBe('failed')
  expect(server).not.toHaveBeenCalled()
})

test('asking twice for one payment collects once; another order has an outcome of its own', async () => {
  // The second "/a" shares the first one's sheet, which leaves "failed" for "/b"; that one opens
  // its sheet later and never notifies the server.
  sheet.mockResolvedValueOnce('paid').mockResolvedValueOnce('failed')
  server.mockResolvedValue(Response.json({ code: 200 }))
  expect(await Promise.all(['/a', '/a', '/b'].map(order).map(pay))).toEqual(['paid', 'paid', 'failed'])
  expect(server).toHaveBeenCalledOnce()
})
