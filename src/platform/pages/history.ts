import type { Query } from './types'

export interface HistoryEntry {
  id: number
  path: string
  query: Query
}

interface HistoryState {
  depth: number
  path: string
  query: Query
}

const isState = (state: unknown): state is HistoryState =>
  typeof state === 'object' && state !== null && 'depth' in state && 'path' in state && 'query' in state

/** The page that was open when the browser reloaded, or the one that a shared address names. */
export function readOpenPage(): { path: string; query: Query } {
  const state: unknown = history.state
  const { pathname: path, search } = location
  return { path, query: isState(state) ? state.query : Object.fromEntries(new URLSearchParams(search)) }
}

/**
 * Keeps the browser's history in step with the page stack, so that the browser's and the phone's back key walk
 * through the pages. The stack is the truth and changes at once; the history follows, since going back in it takes
 * time. Queries hold names and phone numbers: they live in the entry's state, the address shows the route only.
 */
export function followStack(readStack: () => readonly HistoryEntry[], onBack: (pages: number) => void): () => Promise<void> {
  const state: unknown = history.state
  let depth = isState(state) ? state.depth : 0
  let shownId = 0
  let arrived: (() => void) | undefined
  let running: Promise<void> | undefined

  const write = (method: 'pushState' | 'replaceState', entry: HistoryEntry) => {
    const { path, query } = entry
    history[method]({ depth, path, query } satisfies HistoryState, '', path)
    shownId = entry.id
  }

  const goBack = (steps: number) =>
    new Promise<void>((resolve) => {
      arrived = resolve
      // Web pages shown inside the app leave steps of their own in the history; only an entry's key leads past them.
      const target = 'navigation' in window && navigation.entries()[navigation.currentEntry!.index - steps]
      if (target) navigation.traverseTo(target.key)
      else history.go(-steps)
    })

  async function follow() {
    for (;;) {
      const stack = readStack()
      const top = stack.at(-1)
      if (!top) return
      if (depth > stack.length - 1) {
        await goBack(depth - stack.length + 1)
        // Entries below the current one can't be written; each is mended when it is reached.
      } else if (depth < stack.length - 1) {
        depth++
        write('pushState', stack[depth]!)
      } else if (shownId !== top.id) {
        write('replaceState', top)
      } else return
    }
  }

  addEventListener('popstate', (event) => {
    const before = depth
    depth = isState(event.state) ? event.state.depth : 0
    shownId = 0
    if (arrived) {
      arrived()
      arrived = undefined
    } else if (depth < before) onBack(before - depth)
    // A step forward would show a page that is closed: the history returns to the stack instead.
    else void sync()
  })

  function sync(): Promise<void> {
    running ??= follow().finally(() => (running = undefined))
    return running
  }
  return sync
}
