import type { PageEvents } from './types'

type Listener = (payload: unknown) => void

/** An event as the history keeps it: the payload is JSON text. */
export interface Letter {
  event: string
  payload: string
}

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

export interface OpenedEnd extends ChannelEnd {
  /** After a reload the page gets this in place of what its opener sent under that name. */
  keep<K extends keyof PageEvents>(event: K, payload: PageEvents[K]): void
}

/** Both ends of the line between a page and its opener. `letters` is what the page gets, also from before a reload. */
export function createChannel(letters: Letter[]): { opener: ChannelEnd; opened: OpenedEnd } {
  const toOpened = new Mailbox()
  const toOpener = new Mailbox()
  for (const { event, payload } of letters) toOpened.send(event, JSON.parse(payload))
  // Both ends read one table of events, so what is sent under a name is what is listened for.
  const on =
    (inbox: Mailbox): ChannelEnd['on'] =>
    (event, listener) =>
      inbox.add(event, listener as Listener)
  return {
    opener: {
      on: on(toOpener),
      emit: (event, payload) => {
        toOpened.send(event, payload)
        letters.push({ event, payload: JSON.stringify(payload ?? null) })
      },
    },
    opened: {
      on: on(toOpened),
      emit: (event, payload) => toOpener.send(event, payload),
      keep: (event, payload) => {
        const others = letters.filter((letter) => letter.event !== event)
        letters.splice(0, letters.length, ...others, { event, payload: JSON.stringify(payload) })
      },
    },
  }
}
