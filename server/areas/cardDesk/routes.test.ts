/*
 * Tests the card desk of site M1001: checking, recharging, debiting and issuing cards, and who is
 * kept from it. The calls go through the server, while the transactions are read straight from the
 * shared world state, so each look at the last one must directly follow the call it belongs to.
 */
import { expect, test } from 'vitest'
import type { CardCheck, MemberCard } from '@/records/cards'
import { testServer } from '../../testing'
import { transactions } from '../../world/cards'

const { post } = await testServer()
const clerk = { phone: '13800000004' }
const desk = <Data = MemberCard>(call: string, body: object, as = clerk) =>
  post<Data>(`/et/mobile/etCardInfo/${call}`, body, as)

// Each row holds the job, the phone or card number, the model and the expected flag. The issue
// rows send the job as a number, which must count like the text '1'. For 13800000002, CM101 gives
// '1' because the site already issued that model, while CM106 gives '0'. The card of 13800000008
// is elsewhere and not shared: a recharge answers '3', an issue '0'.
test.each([
  ['2', '13800000002', '', '1'],
  ['3', '601000001371', '', '1'],
  ['2', '13800000001', '', '0'],
  ['3', '', '', '0'],
  ['2', '13800000011', '', '2'],
  ['2', '13800000008', '', '3'],
  [1, '13800000002', 'CM101', '1'],
  [1, '13800000002', 'CM106', '0'],
  [1, '13800000011', 'CM101', '2'],
  [1, '13800000008', 'CM101', '0'],
])('the check of type %o for "%s" %s answers %s', async (type, paramCode, modelNo, flag) => {
  expect((await desk<CardCheck>('cardCheck', { type, paramCode, modelNo })).data.flag).toBe(flag)
})

test("another site's card is recharged only when shared, never debited, and its holder's number stays hidden", async () => {
  const { data } = await desk('cardCharge', { id: 'K57', tradeNum: '1' })
  expect(data).toMatchObject({ remainingNum: 320, userPhone: '137****0052', tagName: '' })
  // The recharge is booked to the site that served it, not to the card's own.
  expect(transactions.at(-1)?.merchNo).toBe('M1001')

  expect((await desk('cardConsume', { id: 'K57', tradeNum: '1' })).msg).toBe('您暂无该会员卡消费权限')
  expect((await desk('cardCharge', { id: 'K4', tradeNum: '1' })).msg).toBe('您暂无该会员卡消费权限')
  // Even the exact card number finds nothing here, because a debit is left to the card's own site.
  expect((await desk('getUserCards', { type: '3', paramCode: data.cardNo })).data).toEqual([])
  expect((await post('/koru/mobile/commonUserMember/getUserMemberByPhone', { phone: '13800000011' }, clerk)).code).toBe(
    400,
  )
})

test.each(['13800000002', '13800000003', '13800000007'])('%s has no desk', async (phone) => {
  // One body has the fields for all five calls, so the same refusal must come from each.
  const body = { id: 'K1', tradeNum: '1', type: '2', paramCode: '13800000002', merchNo: 'M1001', cardModelNo: 'CM101' }
  for (const call of ['cardCheck', 'getUserCards', 'save', 'cardCharge', 'cardConsume'])
    expect((await desk(call, body, { phone })).msg).toBe('您暂无权限')
})

test("a holder gets one card of each of the site's active models", async () => {
  const form = { userName: '王小虎', userPhone: '13900000001', chargeNum: '0', validity: '0', cardModelNo: 'CM101' }
  // Each round spoils one field of a form that is accepted below, so the failure is due to that
  // field. These come before the first good save, after which a second card of the model is
  // refused anyway.
  for (const wrong of [{ cardModelNo: 'CM102' }, { cardModelNo: 'CM107' }, { chargeNum: '-1' }, { validity: '999' }])
    expect((await desk('save', { ...form, ...wrong })).code).toBe(400)
  expect((await desk('save', form)).data).toMatchObject({ merchNo: 'M1001', remainingNum: 0, expireTime: '' })
  expect((await desk('save', form)).msg).toBe('该会员已有此卡，请前往充值')
})

test("a debit names only the holder's own members", async () => {
  const form = { id: 'K1', tradeNum: '1', consumerType: '2', consumerName: '别人' }
  expect((await desk('cardConsume', { ...form, consumerUserId: 'P800111' })).msg).toBe('该卡未绑定成员')
  await desk('cardConsume', { ...form, consumerUserId: 'P800022' })
  // The name is taken from the member's number; the one sent in the form is ignored.
  expect(transactions.at(-1)?.consumerName).toBe('林一航')
})
