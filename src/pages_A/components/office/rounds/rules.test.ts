/*
 * Checks how stored levels are found again among the current ones, and that the value wins where
 * value and name point to different levels.
 */
import { expect, test } from 'vitest'
import { levelsHeld } from './rules'

const levels = [
  { paramName: 'U4-U9', value1: '1' },
  { paramName: 'U10-U16', value1: '2' },
]

test.each([
  ['by value, though its name is now another level’s', { LevelName: 'U4-U9', Levelvalue: '2' }, ['2']],
  ['by name where its value is unknown', { LevelName: 'U4-U9', Levelvalue: '7' }, ['1']],
  ['nowhere when both are unknown', { LevelName: 'U18' }, []],
])('a stored level is found %s', (_, entry, values) => {
  expect(levelsHeld(levels, [entry]).map(({ value1 }) => value1)).toEqual(values)
})
