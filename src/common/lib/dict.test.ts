/*
 * Checks dictionary lookups against a mocked store and organisation code. The same entries serve
 * the general lookup, where an unknown code reads as itself, and the organisation's own, where it
 * reads as nothing.
 */
import { expect, test, vi } from 'vitest'
import { $getDict, $getDictName, nameOfCode } from './dict'

vi.mock('./settings', () => ({ common: { orgCode: '10000001' } }))
vi.mock('@/store', () => ({
  // Owners and values mix numbers with text, so lookups must compare them as text.
  useStore: () => ({
    textList: {
      empty: null,
      unit: [
        { orgCode: '00000000', dictValue: 0, dictName: '元' },
        { orgCode: '00000000', dictValue: '1', dictName: '次' },
        { orgCode: '00000000', dictValue: '2', dictName: null },
        { orgCode: 10000001, dictValue: 1, dictName: '课时' },
      ],
    },
  }),
}))

test.each([
  ['unit', '0', '元'],
  ['unit', 1, '次'],
  ['unit', 2, '2'],
  ['unit', 9, '9'],
  ['unit', null, ''],
  ['unit', undefined, ''],
  ['empty', 1, '1'],
  [null, 1, '1'],
])('in %s, %o reads "%s"', (type, value, name) => expect($getDictName(type, value)).toBe(name))

// Value 1 stays between 0 and 2, because setting a Map key again replaces its value but keeps its
// position.
test("an organisation's entry takes the place of the general one, and values are texts", () => {
  const entries = $getDict('unit', '10000001').map(({ dictValue, dictName }) => [dictValue, dictName])
  expect(entries).toEqual([
    ['0', '元'],
    ['1', '课时'],
    ['2', ''],
  ])
})

test("a code's name alone is the organisation's, and nothing for an unknown code", () => {
  expect([0, '1', 9, null].map((code) => nameOfCode('unit', code))).toEqual(['元', '课时', '', ''])
})
