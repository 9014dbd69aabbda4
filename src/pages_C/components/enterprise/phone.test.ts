/*
 * Checks that a number reads with its calling code set apart, and is sent with exactly one code in
 * front.
 */
import { expect, test } from 'vitest'
import { phoneText, withCallingCode } from './phone'

/**
 * `+1` also begins `+1242`, so the Bahamas row passes only if the longest matching code wins.
 */
const codes = ['+86', '+1', '+1242', '+65', '+852'].map((phoneCode) => ({ countryName: '', phoneCode }))

// `+358` isn't in the list, so that number stays whole.
test.each([
  ['13800000002', '13800000002', '+8613800000002'],
  ['+8613800000002', '13800000002', '+8613800000002'],
  ['+6581234567', '+65 81234567', '+6581234567'],
  ['+85251234567', '+852 51234567', '+85251234567'],
  ['+12425551234', '+1242 5551234', '+12425551234'],
  ['+35850123456', '+35850123456', '+35850123456'],
])('%s reads "%s" and is sent as %s', (number, text, sent) => {
  expect(phoneText(number, codes)).toBe(text)
  expect(withCallingCode(number, codes)).toBe(sent)
})

test('without the list of codes a number is one of the mainland', () => {
  expect(withCallingCode('13800000002', [])).toBe('+8613800000002')
  expect(phoneText('+8613800000002', [])).toBe('13800000002')
})
