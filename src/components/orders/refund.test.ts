/*
 * Runs tables of cases through `refundAction` and `endsTeam`, to pin down which refund step a paid
 * order offers and which refunds take a team out.
 */
import { expect, test, vi } from 'vitest'
import type { EntryKeys } from '@/records/games'
import type { RefundApply, RefundState } from '@/records/orders'
import { endsTeam, refundAction } from './refund'

vi.mock('@/platform/phone/storage')

const apply: RefundApply = {
  orderId: 'O1',
  applyNo: 'A1',
  applyTime: '',
  applyAmount: 80,
  refundAuditInfo: '生病',
  refundAuditImg: '[]',
}

test.each<[RefundState, string | undefined]>([
  [{}, 'apply'],
  [{ refundStatus: '2', koruRefundApplyList: [apply] }, 'apply'],
  [{ refundButton: '0' }, 'late'],
  [{ refundButton: '2' }, undefined],
  [{ payAmt: '0.00' }, undefined],
  [{ refundStatus: '1' }, undefined],
  [{ refundStatus: '3', refundButton: '0', koruRefundApplyList: [apply] }, 'withdraw'],
  [{ refundStatus: '3', koruRefundApplyList: null }, undefined],
])('a paid order with %j offers %s', (state, action) => {
  // Each row overrides a paid order of 80 with no refund, so `{}` gives "apply"; status 3 is
  // decided before the button, so "0" there still gives "withdraw".
  expect(refundAction({ payAmt: 80, refundStatus: '0', refundButton: '1', ...state })).toBe(action)
})

// Only category 1 or fee model 2 rules a team out, so an entry with neither field counts as one,
// while no entry doesn't.
test.each<[string, Partial<EntryKeys> | undefined, boolean]>([
  ['a test or a course', undefined, false],
  ['a 3x3 team', { teamSignNo: 'T1' }, true],
  ['a youth team', { goodsCategory: '2', feeModel: '1' }, true],
  ['a player who pays to join one', { goodsCategory: '2', feeModel: '2' }, false],
  ['a player who enters alone', { goodsCategory: '1', feeModel: '1' }, false],
])('the refund of %s (%j) takes a team out: %s', (_, entry, ends) => {
  expect(endsTeam(entry)).toBe(ends)
})
