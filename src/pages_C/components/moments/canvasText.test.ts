/*
 * Checks how poster texts shrink, wrap and get cut, with a made-up measure in place of a canvas.
 */
import { expect, test } from 'vitest'
import { clacTextSizeAndLine, cutLine, type Measure } from './canvasText'

const measure: Measure = (text, size) => [...text].reduce((sum, each) => sum + (each > 'ÿ' ? size : size / 2), 0)

// Seven wide characters take 7 × 75 = 525 at size 75, just over 524, so they settle at 74.
test.each([
  ['林一诺', 88, ['林一诺']],
  ['一二三四五六七', 74, ['一二三四五六七']],
  ['一二三四五六七八九十', 65, ['一二三四五六七八', '九十']],
  ['一二三四五六七八九十甲乙丙丁戊己庚', 65, ['一二三四五六七八', '九十甲乙丙丁戊....']],
  ['a'.repeat(40), 65, ['a'.repeat(15), `${'a'.repeat(14)}..`]],
])('the name %s is fitted', (name, fontSize, textList) => {
  const fitting = { size: 88, minSize: 65, maxWidth: 524, maxLines: 2 }
  expect(clacTextSizeAndLine(measure, name, fitting)).toEqual({ fontSize, textList })
})

// At 75 seven characters fit, and the seventh gives way to the dots.
test.each([
  [100, '一二三四五六七八九十'],
  [75, '一二三四五六...'],
  [5, '...'],
])('a line in a width of %i reads %s', (width, line) => {
  expect(cutLine(measure, '一二三四五六七八九十', 10, width)).toBe(line)
})
