import { randomBytes } from 'node:crypto'
import type { Server } from 'node:http'
import { WebSocketServer, type WebSocket } from 'ws'
import type { PushFrame, PushMessage } from '@/records/push'
import type { Person } from '../world/people'
import { ownerOfPhone } from './sessions'

const clients = new Map<string, Set<WebSocket>>()

const send = (socket: WebSocket, frame: PushFrame) => socket.send(JSON.stringify(frame))

/** The push service: an installation connects to /push, with "?clientId=" once it has one. */
export function servePush(server: Server) {
  const sockets = new WebSocketServer({ noServer: true, maxPayload: 1024 })
  server.on('upgrade', (request, socket, head) => {
    // An error that nobody hears ends the process, and the data with it.
    socket.on('error', () => socket.destroy())
    const [path, query] = (request.url ?? '').split('?')
    if (path !== '/push') {
      // In development, hot reload listens here too.
      if (server.listenerCount('upgrade') === 1) socket.destroy()
      return
    }
    const known = new URLSearchParams(query).get('clientId') ?? ''
    const clientId = /^[0-9a-f]{32}$/.test(known) ? known : randomBytes(16).toString('hex')
    sockets.handleUpgrade(request, socket, head, (client) => {
      const open = clients.get(clientId) ?? new Set()
      clients.set(clientId, open.add(client))
      client.on('error', () => client.terminate())
      client.on('close', () => {
        open.delete(client)
        if (!open.size) clients.delete(clientId)
      })
      send(client, { clientId })
    })
  })
}

export const connectedClients = () =>
  [...clients.keys()].map((clientId) => ({ clientId, nickname: ownerOfPhone(clientId)?.nickname ?? '' }))

/** Sends a message to one installation, to the phones of a person, or to everyone; tells how many got it. */
export function push(message: PushMessage, to: { clientId: string } | { person: Person } | 'all'): number {
  const reached = [...clients].filter(([clientId]) => {
    if (to === 'all') return true
    return 'person' in to ? ownerOfPhone(clientId) === to.person : clientId === to.clientId
  })
  const sockets = reached.flatMap(([, open]) => [...open])
  for (const socket of sockets) send(socket, message)
  return sockets.length
}
