import { expect, test, vi } from 'vitest'
import type { RefundApply, RefundState } from '@/records/orders'
import { refundAction } from './refund'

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
  expect(refundAction({ payAmt: 80, refundStatus: '0', refundButton: '1', ...state })).toBe(action)
})
