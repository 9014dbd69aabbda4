/*
 * Sends raw bytes to a real server with `servePush` on it, to see that a bad connection is closed
 * while the process and the push service live on.
 */
import { once } from 'node:events'
import { createServer } from 'node:http'
import { connect, type AddressInfo } from 'node:net'
import { afterAll, expect, test } from 'vitest'
import { WebSocket } from 'ws'
import { servePush } from './push'

const server = createServer().listen(0, '127.0.0.1')
servePush(server)
await once(server, 'listening')
const { port } = server.address() as AddressInfo
afterAll(() => void server.close())

const upgrade = (path: string) =>
  `GET ${path} HTTP/1.1\r\nHost: here\r\nConnection: Upgrade\r\nUpgrade: websocket\r\n` +
  `Sec-WebSocket-Version: 13\r\nSec-WebSocket-Key: ${Buffer.alloc(16).toString('base64')}\r\n\r\n`

test.each([
  ['a malformed frame', `${upgrade('/push')}\xff\xff\xff\xff`],
  ['an upgrade for "//"', upgrade('//')],
])('%s ends its own connection and no more', async (_case, sent) => {
  // Without `resume` the unread answer could hold back the "close" event that the test waits for.
  const socket = connect(port, '127.0.0.1').resume()
  // As latin1 each \xff is one byte; UTF-8 would make it two.
  socket.write(sent, 'latin1')
  await once(socket, 'close')

  const phone = new WebSocket(`ws://127.0.0.1:${port}/push`)
  expect(String(await once(phone, 'message'))).toContain('clientId')
  phone.close()
})
