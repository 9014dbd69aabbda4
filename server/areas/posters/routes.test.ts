import { expect, test } from 'vitest'
import { testServer } from '../../testing'

test("a player's results are open to the account that the player is bound to", async () => {
  const { post } = await testServer()
  const card = { userId: 'P800021', signNo: 'S800021' }
  const own = await post<object>('/koru/mobile/qxRank/queryUserRankBySignNoNew', card, { phone: '13800000002' })
  expect(own.data).toMatchObject({ userName: '林一诺', type: '1' })
  const foreign = await post('/koru/mobile/qxRank/queryUserRankBySignNoNew', card, { phone: '13800000001' })
  expect(foreign.data).toBeNull()
  const cover = await post('/koru/mobile/koruUserMember/getUserCardImage', card, { phone: '13800000001' })
  expect(cover).toMatchObject({ code: 400, data: null })
})

test('a result without photo or place still gets its cover', async () => {
  const { post } = await testServer()
  for (const signNo of ['S1024', 'S0'])
    expect((await post('/koru/mobile/koruRank/getRankImgUrl', { signNo })).data).toMatch(/\.jpg$/)
})
