/*
 * Holds the two readers of queries apart: routes give text and keep the last of equal keys,
 * scanned codes give true for a bare key and collect repeated ones. The last test sends a record
 * through writer and reader.
 */
import { expect, it } from 'vitest'
import { parseParam, parseQueryString, withQuery } from './query'

it.each([
  ['koru://open?urlType=2&goodsId=7', { urlType: '2', goodsId: '7' }],
  ['x?sign=YWJj==&id=9', { sign: 'YWJj==', id: '9' }],
  ['x?name=100%&city=%E5%B9%BF%E5%B7%9E', { name: '100%', city: '广州' }],
  ['x?id=1&id=2&massage&&sort=', { id: '2', massage: '', sort: '' }],
  ['x?', {}],
  ['x', {}],
])('reads the query of %s', (text, query) => {
  expect(parseQueryString(text)).toEqual(query)
})

// Pairs are cut before they are decoded, so "%26" stays inside its value. "?a=1" gives nothing
// because the pattern wants text before the "?".
it.each([
  ['https://a.cn/?a=1&a=2&b', { a: ['1', '2'], b: true }],
  [
    'https://a.cn/?v=3#/pages/index?homeOrgCode=10000002&homeMerchNo=7%2612',
    { homeOrgCode: '10000002', homeMerchNo: '7&12' },
  ],
  ['?a=1', {}],
  ['not a link', {}],
])('reads the code %s', (text, params) => {
  expect(parseParam(text)).toEqual(params)
})

it('writes a query that arrives as it was', () => {
  const row = { name: '李雷 & 韩梅梅', rate: '100%', link: 'https://a.cn/?x=1#y' }
  const address = withQuery('/pages/my/my?id=1', { row, count: 0, none: undefined, empty: '' })
  expect(parseQueryString(address)).toEqual({ id: '1', row: JSON.stringify(row), count: '0', empty: '' })
  expect(withQuery('/pages/my/my', { none: null })).toBe('/pages/my/my')
})
