/*
 * Sends a row of taps through `selectTag`, handing each one the draft that the one before
 * returned, and compares the text and tags left at the end.
 */
import { expect, test } from 'vitest'
import { selectTag, type Draft } from './draft'

const good = { paramName: '质量很好', value1: '1' }
const fast = { paramName: '物流很快', value1: '2' }
/**
 * With 质量很好 and its space that makes 48 + 5 = 53, over the limit of 50: the tag is chosen, but the
 * text stays as typed.
 */
const long = '好'.repeat(48)

test.each([
  ['names follow the order of the list', '', [fast, good], '质量很好 物流很快 ', [good, fast]],
  ['typed text stays', '孩子很喜欢', [fast], '物流很快 孩子很喜欢', [fast]],
  [
    'a second tap takes the name away, and only the name',
    '质量很好啊',
    [good, fast, good],
    '物流很快 质量很好啊',
    [fast],
  ],
  ['a full text loses nothing to a name', long, [good], long, [good]],
])('%s', (_case, typed, taps, text, tags) => {
  const start: Draft = { text: typed, tags: [], pictures: '', anonymous: false }
  expect(taps.reduce((draft, tag) => selectTag(draft, tag, [good, fast]), start)).toMatchObject({ text, tags })
})
