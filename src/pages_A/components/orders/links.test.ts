/*
 * Checks which page an order or a bought line opens, and with which query. The table varies
 * category, pay status and fee model over one youth entry; routes are matched by a part of them,
 * queries as a whole.
 */
import { expect, test, vi } from 'vitest'
import type { FeeModel } from '@/records/games'
import type { OrderCategory, PayStatus } from '@/records/orders'
import { eventPage, orderPage } from './links'

// These modules are replaced by empty ones, so importing the links doesn't run their code.
vi.mock('@/platform/ui', () => ({}))
vi.mock('@/platform/wechat', () => ({}))
vi.mock('@/common/lib/request', () => ({}))

const entry = { teamSignNo: 'T1', goodsId: 'G1', attrId: 'A1', goodsType: '1', goodsCategory: '2' } as const
/**
 * The order's own id goes out as `teamSignNo`, so "O1" is expected here and not the "T1" of the
 * entry.
 */
const byOrder = { teamSignNo: 'O1', userId: 'P1' }

test.each<[OrderCategory, PayStatus, FeeModel, string, object]>([
  ['1', '3', '1', 'order/payMentok', { category: '1', orderId: 'O1' }],
  ['2', '0', '1', 'vivew/competition/payConfirm', { teamSignNo: 'O1' }],
  ['3', '1', '1', 'courseOrderDetail/index', { orderId: 'O1' }],
  ['4', '0', '1', 'youthGame/competition/payConfirm', byOrder],
  ['4', '0', '2', 'youthGame/teamSuccess/teampayConfirm', byOrder],
  ['4', '2', '2', 'order/orederDetitel', { orderId: 'O1' }],
])('category %s, pay status %s, fee model %s opens %s', (category, payStatus, feeModel, page, query) => {
  const order = { orderId: 'O1', userId: 'P1', category, payStatus, qxSignupInfo: { ...entry, feeModel } }
  expect(orderPage(order)).toEqual([expect.stringContaining(page), query])
})

test("a course's line opens the course", () => {
  expect(eventPage('3', { goodsId: 'C1' })).toEqual([expect.stringContaining('courseInfo/index'), { courseNo: 'C1' }])
})
