/*
 * Checks how many rows `inPairs` keeps.
 */
import { expect, it } from 'vitest'
import { inPairs } from './pairs'

it.each([
  [4, { 1: 1, 3: 3, 4: 4, 5: 4, 7: 6, 8: 8 }],
  [0, { 0: 0, 1: 1, 2: 2, 3: 2 }],
])('with the break number %i leaves out the odd event of two rows', (breakNumber, shown) => {
  // With 4, five rows lose one, but three don't exceed it and stay.
  for (const [count, left] of Object.entries(shown)) {
    expect(inPairs(Array(Number(count)).fill(0), breakNumber), count).toHaveLength(left)
  }
})
