import type { Letter } from './channel'
import type { Query } from './types'

/** A page as it comes back after a reload. */
export interface KeptPage {
  path: string
  query: Query
  letters?: readonly Letter[]
}

export interface HistoryEntry extends KeptPage {
  id: number
  address?: string
  /** The pages under it, from the bottom up. */
  below: readonly KeptPage[]
}

interface HistoryState extends KeptPage {
  depth: number
  below?: readonly KeptPage[]
}

/** An entry is written again when its page, or one under it, has been sent something since. */
const versionOf = ({ id, address, letters, below }: HistoryEntry) => JSON.stringify([id, address, letters, below])

const isState = (state: unknown): state is HistoryState =>
  typeof state === 'object' && state !== null && 'depth' in state && 'path' in state && 'query' in state

/** The pages that were open when the browser reloaded, the one in front last, or the one that a shared address names. */
export function readOpenPages(): readonly KeptPage[] {
  const state: unknown = history.state
  if (isState(state)) return [...(state.below ?? []), state]
  const { pathname: path, search } = location
  return [{ path, query: Object.fromEntries(new URLSearchParams(search)) }]
}

/**
 * Keeps the browser's history in step with the page stack, so that the browser's and the phone's back key walk
 * through the pages. The stack is the truth and changes at once; the history follows, since going back in it takes
 * time. Queries hold names and phone numbers: they live in the entry's state, and the address shows the route alone, or
 * the link by which the page is shared.
 */
export function followStack(
  readStack: () => readonly HistoryEntry[],
  onBack: (pages: number, slid: boolean) => void,
): () => void {
  const state: unknown = history.state
  let depth = isState(state) ? state.depth : 0
  let shown = ''
  let returning = false
  /** Entries that the user's step back has just left, while the page decides whether it stays. */
  let ahead = 0

  const write = (method: 'pushState' | 'replaceState', entry: HistoryEntry) => {
    const { path, address = path, query, letters, below } = entry
    history[method]({ depth, path, query, letters, below } satisfies HistoryState, '', address)
    shown = versionOf(entry)
  }

  const go = (steps: number) => {
    returning = true
    // Web pages shown inside the app leave steps of their own in the history; only an entry's key leads past them, and
    // past a step that the user takes meanwhile.
    const target = 'navigation' in window && navigation.entries()[navigation.currentEntry!.index + steps]
    // The user's own step back, taken at the same moment, puts an end to this one.
    if (target) navigation.traverseTo(target.key).committed?.catch(() => (returning = false))
    else if (steps > 0) history.go(steps)
    else {
      // Without keys the way back goes on from wherever a step has led. Inside a web page it would lead to no event, so
      // it starts from an entry of the app's own.
      history.pushState(history.state, '')
      history.go(steps - 1)
    }
  }

  function sync() {
    const stack = readStack()
    const top = stack.at(-1)
    if (returning || !top) return
    // Entries below the current one can't be written; each is mended when it is reached.
    if (depth > stack.length - 1) return go(stack.length - 1 - depth)
    // A page that stays is returned to. Chrome takes an entry added without a tap for a trap: its next step back would
    // leave the app.
    if (ahead && depth < stack.length - 1) return go(ahead)
    while (depth < stack.length - 1) {
      depth++
      write('pushState', stack[depth]!)
    }
    if (shown !== versionOf(top)) write('replaceState', top)
  }

  addEventListener('popstate', (event) => {
    const before = depth
    depth = isState(event.state) ? event.state.depth : 0
    shown = ''
    const asked = returning
    returning = false
    if (!asked && depth < before) {
      ahead = before - depth
      onBack(ahead, Boolean(event.hasUAVisualTransition))
      ahead = 0
    }
    // A step forward would show a page that is closed: the history returns to the stack instead.
    else sync()
  })

  return sync
}
