/*
 * Follows applications for events through their review and checks what the public sees before and
 * after. The 3x3 event needs one approval, the youth game two, and both change the shared data for
 * good, so the steps within a test depend on their order.
 */
import { expect, test } from 'vitest'
import type { Game } from '@/records/events'
import type { GameApplication } from '@/records/games'
import { testServer } from '../../testing'

const { get, post } = await testServer()
const member = { phone: '13800000008' }
const operations = { phone: '13800000006' }
const committee = { phone: '13800000007' }

/**
 * The large page size is meant to bring the whole list at once, so undefined means that the event
 * is not public.
 */
const listed = async (family: string, goodsId: string) =>
  (await post<Game[]>(`/koru/mobile/${family}/list`, { pageSize: 999 })).data.find((each) => each.goodsId === goodsId)

test('a 3x3 event is unknown to the public until it is approved, and then open at the chosen level', async () => {
  const path = '/koru/mobile/ththGoodsInfo'
  const wish = { goodsId: 'T1102', attrId: 'T11021', teamName: '邻里一队' }
  const check = async () => (await post('/koru/mobile/ththTeamSignupInfo/checkSignup', wish, member)).code
  const seenBy = async (as?: { phone: string }) => (await get(`${path}/detail/T1102`, {}, as)).code
  const pass = (goodsLevel: string, as = operations) =>
    post(`${path}/audit`, { id: 'TA1102', auditStatus: '2', goodsLevel }, as)

  // In order: a visitor, a member, the operations reviewer, and a member trying to enter. Only the
  // reviewer finds the event.
  expect([await seenBy(), await seenBy(member), await seenBy(operations), await check()]).toEqual([400, 400, 200, 400])
  // A refused attempt must leave the application open, or the approval with level '0' further down
  // would fail.
  for (const level of ['', '11']) expect((await pass(level)).msg).toBe('请选择赛事级别')
  expect((await pass('5', committee)).code).toBe(400)
  expect(await listed('ththGoodsInfo', 'T1102')).toBeUndefined()

  expect((await pass('0')).code).toBe(200)
  expect((await pass('7')).msg).toBe('该申请已处理，请勿重复审核')
  // The second review with level '7' was refused, so the level is still '0'.
  expect(await listed('ththGoodsInfo', 'T1102')).toMatchObject({ goodsLevel: '0', status: '5' })
  expect([await seenBy(), await check()]).toEqual([200, 200])
})

test('a youth game keeps the level of its first step, and is public only after the second', async () => {
  const pass = (auditStatus: string, goodsLevel: string, as: { phone: string }) =>
    post('/koru/mobile/qxGoodsInfo/audit', { id: 'QA1103', auditStatus, goodsLevel }, as)
  await pass('1', '4', committee)
  expect(await listed('qxGoodsInfo', 'Q1103')).toBeUndefined()
  // The second step sends no level, which a 3x3 event would refuse; here the '4' from the first
  // step has to remain.
  await pass('2', '', operations)
  expect(await listed('qxGoodsInfo', 'Q1103')).toMatchObject({ goodsLevel: '4', status: '5' })
})

test("a public event tells nobody its applicant's number or its review", async () => {
  const detail = (key: string, as = member) => get<GameApplication>(`/koru/mobile/ththGoodsInfo/detail/${key}`, {}, as)
  // One route takes both kinds of key: 'TA1001' names the application, which only the reviewer may
  // read, and 'T1001' the public event made from it.
  expect((await detail('TA1001', operations)).data).toMatchObject({ goodsId: 'T1001', applyPhone: '13800000004' })
  expect((await detail('TA1001')).code).toBe(400)
  expect((await detail('T1001')).data).not.toHaveProperty('applyPhone')
})
