/*
 * Checks the letters that names are looked up by, including characters with special readings and
 * signs.
 */
import { expect, it } from 'vitest'
import { lettersOf } from './letters'

it.each([
  ['重庆市', 'CQS'],
  ['厦门市', 'XMS'],
  ['日照市', 'RZS'],
  ['吕梁市', 'LLS'],
  ['阿坝藏族羌族自治州', 'ABZZQZZZZ'],
  ['单小明', 'SXM'],
  ['中国 (CHN)', 'ZGCHN'],
])('looks %s up under %s', (text, letters) => expect(lettersOf(text)).toBe(letters))
