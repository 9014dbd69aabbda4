/*
 * Checks around the thresholds of `lead` how a page's goods are dealt to the columns.
 */
import { expect, test } from 'vitest'
import { columnOf } from './columns'

test.each([
  [600, 'rrrrlrl'],
  [599, 'rrrlrlr'],
  [350, 'rrrlrlr'],
  [1, 'rlrlrlr'],
  [0, 'lrlrlrl'],
  [-349, 'lrlrlrl'],
  [-350, 'llrlrlr'],
  [-600, 'llllrlr'],
])('with the left column %i px longer, a page goes %s', (lead, columns) => {
  // The expected string's length sets how many positions are asked for.
  expect(Array.from(columns, (_, at) => columnOf(at, lead)[0]).join('')).toBe(columns)
})
