import { expect, test } from 'vitest'
import type { MemberCard } from '@/records/cards'
import { testServer } from '../../testing'

const { post } = await testServer()
const member = { phone: '13800000002' }
const stranger = { phone: '13800000008' }

test('cards belong to the login, whatever phone number the body names', async () => {
  const { data } = await post<MemberCard[]>('/et/mobile/etCardInfo/list', { userPhone: member.phone }, stranger)
  expect(data.map(({ userPhone }) => userPhone)).toEqual([stranger.phone])
  expect((await post('/et/mobile/etCardInfo/list', { userPhone: member.phone })).code).toBe(401)
})
