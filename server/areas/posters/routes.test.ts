/*
 * Checks that a result card and its cover are given only to the account that the player is bound
 * to, and that a missing photo doesn't prevent a cover.
 */
import { expect, test } from 'vitest'
import { testServer } from '../../testing'

const { post } = await testServer()

test("a player's results are open to the account that the player is bound to", async () => {
  const card = { userId: 'P800021', signNo: 'S5102P800021' }
  const own = await post<object>('/koru/mobile/qxRank/queryUserRankBySignNoNew', card, { phone: '13800000002' })
  expect(own.data).toMatchObject({ userName: '林一诺', type: '1' })
  // For a foreign account the query answers with null data, while the cover, having nothing to
  // draw, is refused with code 400.
  const foreign = await post('/koru/mobile/qxRank/queryUserRankBySignNoNew', card, { phone: '13800000001' })
  expect(foreign.data).toBeNull()
  const cover = await post('/koru/mobile/koruUserMember/getUserCardImage', card, { phone: '13800000001' })
  expect(cover).toMatchObject({ code: 400, data: null })
})

test('a player without photo still gets a cover', async () => {
  const cover = await post(
    '/koru/mobile/koruUserMember/getUserCardImage',
    { userId: 'P800111' },
    { phone: '13800000011' },
  )
  expect(cover.data).toMatch(/\.jpg$/)
})
