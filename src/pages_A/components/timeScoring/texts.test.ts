/*
 * Checks how date ranges and averages are written: the year is repeated only when it changes, and
 * zero is a figure while blank gives a dash.
 */
import { expect, test } from 'vitest'
import { averageText, rangeText } from './texts'

test.each([
  ['2024-05-01~2024-05-03', '2024.05.01 - 05.03'],
  ['2023-12-30~2024-01-02', '2023.12.30 - 2024.01.02'],
  [null, ''],
])('the days %s read %j', (range, text) => expect(rangeText(range)).toBe(text))

test.each([
  [0, '1', '0.00'],
  [0, 2, '0'],
  ['', 1, '-'],
  [null, 5, '-'],
])('an average of %j in a game of type %j reads %s', (average, type, text) =>
  expect(averageText(average, type)).toBe(text),
)
