import type { PageEvents } from './types'

type Listener = (payload: unknown) => void

/** One direction between two pages. What arrives before anyone listens waits, however long that takes. */
class Mailbox {
  private readonly listeners = new Map<string, Listener[]>()
  private readonly waiting = new Map<string, unknown[]>()

  add(event: string, listener: Listener): void {
    this.listeners.set(event, [...(this.listeners.get(event) ?? []), listener])
    const letters = this.waiting.get(event) ?? []
    this.waiting.delete(event)
    letters.forEach(listener)
  }

  send(event: string, payload: unknown): void {
    const listeners = this.listeners.get(event)
    if (listeners) listeners.forEach((listener) => listener(payload))
    else this.waiting.set(event, [...(this.waiting.get(event) ?? []), payload])
  }
}

export interface ChannelEnd {
  on<K extends keyof PageEvents>(event: K, listener: (payload: PageEvents[K]) => void): void
  emit<K extends keyof PageEvents>(event: K, payload: PageEvents[K]): void
}

/** Both ends of the line between a page and its opener. */
export function createChannel(): { opener: ChannelEnd; opened: ChannelEnd } {
  const toOpened = new Mailbox()
  const toOpener = new Mailbox()
  const end = (inbox: Mailbox, outbox: Mailbox): ChannelEnd => ({
    // Both ends read one table of events, so what is sent under a name is what is listened for.
    on: (event, listener) => inbox.add(event, listener as Listener),
    emit: (event, payload) => outbox.send(event, payload),
  })
  return { opener: end(toOpener, toOpened), opened: end(toOpened, toOpener) }
}
