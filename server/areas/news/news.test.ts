/*
 * Sends likes through the server's routes and reads them back from the news list, as two members
 * and as a visitor.
 */
import { expect, it } from 'vitest'
import type { NewsItem } from '@/records/news'
import { testServer } from '../../testing'

const { post } = await testServer()

it('counts a like once for each member, and none of a visitor', async () => {
  const reader = { phone: '13800000002' }
  const other = { phone: '13800000003' }
  const count = (countType: number, as?: typeof reader) =>
    post('/context/mobile/conInfo/calCount', { id: '801', countType }, as)
  // Article 801 comes first for a visitor too, as it belongs to no city, so a page of one is
  // enough.
  const seenBy = async (as?: typeof reader) => {
    const { data } = await post<NewsItem[]>('/context/mobile/conInfo/list', { pageSize: 1 }, as)
    return [data[0]?.likeNumber, data[0]?.likeStatus]
  }

  // Read first, so that the test depends on differences and not on the sample's starting number.
  const [before = 0] = await seenBy()
  expect(await count(3)).toMatchObject({ code: 401 })
  // The reader's two calls add the same account to a set, so three calls raise the number by two.
  await Promise.all([count(3, reader), count(3, reader), count(3, other)])
  expect(await seenBy(reader)).toEqual([before + 2, 1])
  await count(4, reader)
  expect(await seenBy(reader)).toEqual([before + 1, 0])
  expect(await seenBy(other)).toEqual([before + 1, 1])
})
