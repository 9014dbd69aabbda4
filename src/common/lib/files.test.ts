import { expect, it } from 'vitest'
import { readFiles, urlSplicing } from './files'

it.each([
  ['[{"url":"a.jpg","width":4,"height":3},{"width":1},null]', [{ url: 'a.jpg', width: 4, height: 3 }]],
  ['["a.jpg","b.jpg"]', [{ url: 'a.jpg' }, { url: 'b.jpg' }]],
  ['a.jpg, b.jpg,', [{ url: 'a.jpg' }, { url: 'b.jpg' }]],
  ['[{"url":"a.j', []],
  ['', []],
  [null, []],
])('finds the files in %s', (field, files) => {
  expect(readFiles(field)).toEqual(files)
})

it('adds a rendition to an address with and without a query', () => {
  expect(urlSplicing('a.mp4?id=3', '?type=3')).toBe('a.mp4?id=3&type=3')
  expect(urlSplicing('a.mp4', '?type=3')).toBe('a.mp4?type=3')
  expect(urlSplicing(undefined, '?type=3')).toBe('')
})
