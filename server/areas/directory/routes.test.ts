/*
 * Checks the directory's limits: which sites a search finds, which it recommends instead, and
 * whose certificates it shows.
 */
import { expect, test } from 'vitest'
import type { MemberCertificate, SiteRow } from '@/records/directory'
import { testServer } from '../../testing'

const { post } = await testServer()

test('recommends the sites of the province that a search left out, and shows no papers of either', async () => {
  const ask = async (more: object) =>
    (await post<SiteRow[]>('/koru/mobile/koruExamMerchApply/queryMerchInfo', { cityCode: '440100', ...more })).data
  const found = await ask({})
  // The same city with `isReal: 0` turns the result around: other cities of the province, and not
  // the city itself.
  const recommended = await ask({ isReal: 0 })
  expect(new Set(found.map(({ cityName }) => cityName))).toEqual(new Set(['广州市']))
  expect(new Set(recommended.map(({ cityName }) => cityName))).toEqual(new Set(['深圳市', '佛山市', '东莞市']))
  // Looks at field names, not values, so a newly added field for papers would fail here too.
  expect(Object.keys(found[0]!).join()).not.toMatch(/legal|idCard|licen[cs]e/i)
})

test("a coach's certificates are public, a child's are not", async () => {
  const ask = (userId: string) => post<MemberCertificate[]>('/koru/mobile/koruUserMember/queryCertByUser', { userId })
  expect((await ask('U800003')).data).toHaveLength(2)
  expect(await ask('P800021')).toMatchObject({ msg: '没有权限查看', data: null })
})
