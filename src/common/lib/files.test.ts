/*
 * Covers reading a field's files, extending an address and telling pictures from videos.
 */
import { expect, it } from 'vitest'
import { isPicture, readFiles, urlSplicing } from './files'

// The trailing comma leaves an empty address, which is dropped. Text starting with "[" is only
// tried as JSON, so the cut-off list gives nothing instead of fragments.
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

// The name decides before the address, and `type` has no say; without a name, the address counts
// up to its query.
it.each([
  [{ name: 'a1.JPG', url: '/files/7', type: '1' }, true],
  [{ name: 'a1.mp4', url: '/files/7', type: 'image' }, false],
  [{ url: '/files/a1.png?type=1&size=200' }, true],
])('%o is a picture: %s', (file, picture) => {
  expect(isPicture(file)).toBe(picture)
})
