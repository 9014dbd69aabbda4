/*
 * Checks that `needs` throws an error with the offending field's name in it, and lets a matching
 * body through.
 */
import { expect, test } from 'vitest'
import { filled, needs, present } from './forms'

const wanted = { signNo: 'S1', payAmt: 60, size: ['', 'XL'], teamName: filled, merchNo: present }
/**
 * `needs` compares both sides as trimmed texts, so '60' fits the wanted 60. `size` may be missing
 * because its list holds an empty text.
 */
const body = { signNo: 'S1', payAmt: '60', teamName: '飞鹰', merchNo: '', more: true }

test.each([
  ['a missing field', { signNo: undefined }, 'signNo'],
  ['another value', { payAmt: 0 }, 'payAmt'],
  ['a value that is not in the list', { size: 'S' }, 'size'],
  ['an empty text', { teamName: ' ' }, 'teamName'],
  ['a missing field that may be empty', { merchNo: undefined }, 'merchNo'],
])('%s is refused by its name', (_case, slip, field) => {
  expect(() => needs({ ...body, ...slip }, wanted)).toThrow(field)
})

test('further fields pass, and so do empty ones that may be', () => {
  expect(() => needs(body, wanted)).not.toThrow()
})
