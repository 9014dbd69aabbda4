/*
 * Checks the goods list through a test server: what it holds, how a search narrows it and how it
 * is sorted. The default `pageSize` of 999 keeps the 300 goods on one page.
 */
import { expect, test } from 'vitest'
import type { GoodsQuery, GoodsRow } from '@/records/goods'
import { testServer } from '../../testing'
import { goodsById } from '../../world/goods'

const { post } = await testServer()
const list = async (query: Partial<GoodsQuery>) =>
  (await post<GoodsRow[]>('/shop/mobile/shopGoodsInfo/list', { pageNum: 1, pageSize: 999, ...query })).data

test('the list has what is on sale, and for a home merchant only its own', async () => {
  expect(await list({})).toHaveLength(300)
  const own = await list({ merchNo: 'M2001' })
  expect(new Set(own.map(({ goodsId }) => goodsById(goodsId)?.merchant.merchNo))).toEqual(new Set(['M2001']))
})

test('every word of a search has to fit, in any case', async () => {
  // The leading space makes an empty first word, which must not exclude anything. The array also
  // fixes the number of rows at one.
  expect(await list({ keyWords: ' 水壶 koru' })).toMatchObject([{ goodsId: 'SG1005', presentPriceMin: 29.5 }])
})

test.each([
  ['1', '', 'saleNum', -1],
  ['2', '0', 'presentPriceMin', -1],
  ['2', '1', 'presentPriceMin', 1],
] as const)('order %s "%s" goes by %s', async (orderType, orderSort, field, direction) => {
  // Only the sorted field is compared, so goods with equal values may come in either order.
  const values = (await list({ orderType, orderSort })).map((row) => Number(row[field]))
  expect(values).toEqual([...values].sort((a, b) => direction * (a - b)))
})
