import { expect, it } from 'vitest'
import { isNewer } from './version'

it.each([
  ['2.5.0', true],
  ['3.0', true],
  ['2.10.0', true],
  ['2.4.0.1', true],
  ['2.4', false],
  ['2.4.0', false],
  ['2.3.99', false],
  ['', false],
])('%s after 2.4.0: %s', (version, newer) => {
  expect(isNewer(version, '2.4.0')).toBe(newer)
})
