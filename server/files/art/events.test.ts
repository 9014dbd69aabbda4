/*
 * Draws 56 pictures of every kind and fails if a broken value was written into the shapes as text.
 */
import { expect, test } from 'vitest'
import { events } from './events'

test.each(Object.entries(events))('every %s is drawn whole', (_, draw) => {
  const shapes = Array.from({ length: 56 }, (_, n) => draw(n).shapes).join('')
  expect(shapes).not.toMatch(/NaN|undefined|\[object|Infinity/)
})
