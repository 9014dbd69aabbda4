/*
 * Checks who may see a refund, read its history and decide on it, by sending the same three
 * requests from different accounts.
 */
import { expect, test } from 'vitest'
import { testServer } from '../../testing'
import { refunds } from '../../world/refunds'

const { get, post } = await testServer()

test('a refund and its history are for its buyer and its reviewers, and the buyer decides nothing', async () => {
  const { id, applyNo } = refunds.all.find(({ form }) => form.order.orderId === 'KO5011P800021')!
  // The codes come back in the order of the requests: detail, history, decision.
  const answers = (phone: string) =>
    Promise.all([
      get(`/koru/mobile/koruRefundApply/detail/${id}`, {}, { phone }),
      post('/koru/mobile/koruAuditRecord/queryGoodsAuditRecord', { businessId: applyNo, auditCate: '7' }, { phone }),
      post('/koru/mobile/koruRefundApply/audit', { applyNo, auditStatus: '1' }, { phone }),
    ]).then((replies) => replies.map(({ code }) => code))
  // The account that may decide comes last, because its request really changes the refund; the
  // others have to meet it undecided.
  expect(await answers('13800000003')).toEqual([400, 400, 400])
  expect(await answers('13800000002')).toEqual([200, 200, 400])
  expect(await answers('13800000007')).toEqual([200, 200, 200])
})
