import { serverAddress } from './server'

interface PushMessage {
  clientId?: string
  payload?: unknown
}

const PATIENCE = [1_000, 5_000, 30_000]

/** A server that has no push messages refuses every time. */
const REFUSALS = 5

/**
 * Registers this installation with the push service and stays connected, so that messages arrive while the app runs.
 * The service gives a client id, and knows an installation again by it.
 */
export function registerPush(
  clientId: string,
  whenRegistered: (clientId: string) => void,
  onMessage: (payload: unknown) => void,
): void {
  let failures = 0
  let refusals = 0
  let id = clientId
  const connect = () => {
    const socket = new WebSocket(`${serverAddress.replace(/^http/, 'ws')}/push?clientId=${encodeURIComponent(id)}`)
    socket.addEventListener('message', ({ data }) => {
      const message: PushMessage = JSON.parse(String(data))
      if (message.clientId) {
        failures = 0
        refusals = -Infinity
        id = message.clientId
        whenRegistered(id)
      }
      if (message.payload) onMessage(message.payload)
    })
    socket.addEventListener('close', () => {
      if (navigator.onLine && ++refusals === REFUSALS) return
      setTimeout(connect, PATIENCE[Math.min(failures++, PATIENCE.length - 1)])
    })
  }
  connect()
}
