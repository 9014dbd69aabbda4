/*
 * Pins down when a stored value equals a sent one.
 */
import { expect, test } from 'vitest'
import { matches } from './matches'

// As a Number, both long values would round to the same figure; compared as text they differ.
test.each([
  ['a figure, however it is written', 30.5, '30.50', true],
  ['nothing, however it comes', null, '', true],
  ['ten and a hundred', '100', '10', false],
  ['numbers too long for a figure', '4300123456789012345', '4300123456789012346', false],
  ['nothing and zero', null, 0, false],
])('%s', (_case, stored, sent, same) => {
  expect(matches({ value: stored, other: 1 }, { value: sent })).toBe(same)
})
