/*
 * Checks both gradients: an angle stays as it is, and a bare side gains "to".
 */
import { expect, it } from 'vitest'
import { colorUtils } from './colors'

it('builds gradients from a colour', () => {
  expect(colorUtils.linearGradient('90deg', '#149CA7', 0.5)).toEqual({
    background: 'linear-gradient(90deg, #149CA7, rgba(20,156,167,0.5))',
  })
  // Red goes from 20 to 235 × 0.2 + 20 = 67, hex 43.
  expect(colorUtils.linearGradientColor('left', '#149CA7', 0.2)).toEqual({
    background: 'linear-gradient(to left, #149CA7, #43afb8)',
  })
})
