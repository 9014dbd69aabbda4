/*
 * Runs the storage functions over a localStorage that fails, so the value has to come from memory.
 */
import { afterEach, expect, it, vi } from 'vitest'
import { readStored, removeStored, store } from './storage'

declare module './storage' {
  interface StoredValues {
    answer: number
  }
}

const refuse = () => {
  throw new DOMException('No storage here.')
}

afterEach(() => vi.unstubAllGlobals())

it.each([
  ['refuses everything', { getItem: refuse, setItem: refuse, removeItem: refuse }],
  ['is full and keeps an older value', { getItem: () => '1', setItem: refuse, removeItem: () => {} }],
])('remembers the latest value while the storage %s', (_, localStorage) => {
  vi.stubGlobal('localStorage', localStorage)
  store('answer', 42)
  expect(readStored('answer')).toBe(42)
  removeStored('answer')
  // The full storage still gives its older 1, as its removal does nothing; the 42 in memory must
  // go.
  expect(readStored('answer')).not.toBe(42)
})
