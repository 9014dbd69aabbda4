/*
 * Tries orders, refunds and teams as two members, to see that each can act only on what is theirs.
 * The tests share one server and its data, so a deletion in one would be seen by any that follow.
 */
import { expect, test } from 'vitest'
import type { MyTeam, Order } from '@/records/orders'
import { testServer } from '../../testing'

const { get, post } = await testServer()
const mother = { phone: '13800000002' }
const coach = { phone: '13800000003' }
const PAID = 'KO5002P800021'

const detail = async (orderId: string) =>
  (await get<Order>(`/koru/mobile/koruOrderInfo/detail/${orderId}`, {}, mother)).data

/**
 * The large page is meant to hold all the teams, since the last test compares lengths.
 */
const teamsOf = async (person: { phone: string }) =>
  (await post<MyTeam[]>('/koru/mobile/ththTeamSignupInfo/queryMyTeamList', { pageSize: 99 }, person)).data

test("nobody reads, pays, cancels or refunds another's order", async () => {
  const orders = (await post<Order[]>('/koru/mobile/koruOrderInfo/list', {}, mother)).data
  // Found by its status, so the sample must keep at least one unpaid order for this member.
  const { orderId } = orders.find(({ payStatus }) => payStatus === '0')!
  const { applyNo } = (await detail('KO5011P800021')).koruRefundApplyList![0]!
  // The replies keep the order of the calls, so the place of a wrong code tells which call let the
  // coach through.
  const replies = await Promise.all([
    get(`/koru/mobile/koruOrderInfo/detail/${orderId}`, {}, coach),
    get(`/koru/mobile/koruOrderInfo/cancel/${orderId}`, {}, coach),
    post('/koru/mobile/koruOrderInfo/payment', { orderId }, coach),
    post('/koru/mobile/koruRefundApply/apply', { orderId: PAID, refundAuditInfo: '有事' }, coach),
    get(`/koru/mobile/koruRefundApply/repeal/${applyNo}`, {}, coach),
  ])
  expect(replies.map(({ code }) => code)).toEqual([400, 400, 400, 400, 400])
})

test('a paid order is not cancelled', async () => {
  // The call itself succeeds and says no in `data`; the second look makes sure that the order kept
  // its state.
  expect(await get(`/koru/mobile/koruOrderInfo/cancel/${PAID}`, {}, mother)).toMatchObject({ code: 200, data: false })
  expect(await detail(PAID)).toMatchObject({ orderStatus: '2', payStatus: '2' })
})

test('only its founder deletes a team, and only while nobody has joined', async () => {
  const teams = await teamsOf(coach)
  const remove = async (qxTeamIsDelete: string, person = coach) => {
    // Picks from the rows read at the start, so the mother and the coach both aim at the same
    // deletable team.
    const { teamSignNo } = teams.find((team) => team.qxTeamIsDelete === qxTeamIsDelete)!
    return (await get(`/koru/mobile/qxSignupInfo/physicalDeleteTeam/${teamSignNo}`, {}, person)).code
  }
  // The calls run from left to right. The mother must try before the coach succeeds, or she would
  // be refused because the team is gone and not because it isn't hers.
  expect([await remove('1'), await remove('0', mother), await remove('0')]).toEqual([400, 400, 200])
  expect(await teamsOf(coach)).toHaveLength(teams.length - 1)
})
