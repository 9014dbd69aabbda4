/**
 * What the app keeps on the phone, by key. Areas add theirs:
 * `declare module '@/platform/phone/storage' { interface StoredValues { Token: string } }`
 */
// eslint-disable-next-line @typescript-eslint/no-empty-object-type
export interface StoredValues {}

type Key = keyof StoredValues

// Storage may be full, and private windows may refuse it; the app then remembers until it is closed.
const spare = new Map<string, string>()

export function readStored<K extends Key>(key: K): StoredValues[K] | undefined {
  try {
    return JSON.parse(spare.get(key) ?? localStorage.getItem(key) ?? 'null') ?? undefined
  } catch {
    return undefined
  }
}

export function store<K extends Key>(key: K, value: StoredValues[K]): void {
  const text = JSON.stringify(value)
  try {
    localStorage.setItem(key, text)
    spare.delete(key)
  } catch {
    spare.set(key, text)
  }
}

export function removeStored(...keys: Key[]): void {
  for (const key of keys) {
    spare.delete(key)
    try {
      localStorage.removeItem(key)
    } catch {
      // Nothing was kept there.
    }
  }
}

/** Runs when another tab of the browser has changed what is kept under a key, or may have. */
export function onStoredElsewhere(key: Key, run: () => void): void {
  addEventListener('storage', (event) => {
    if (event.key === key || event.key === null) run()
  })
  // An app that the browser had set aside, and brings back by the back key, has been told nothing meanwhile.
  addEventListener('pageshow', ({ persisted }) => persisted && run())
}
