/*
 * Checks which page and query `orderPage` picks from an order's category, pay status and fee
 * model, and that a course line leads to its course. Navigation is mocked, so the tests compare
 * the chosen route and nothing opens.
 */
import { expect, test, vi } from 'vitest'
import { navigateTo } from '@/platform/pages'
import type { FeeModel } from '@/records/games'
import type { PayStatus } from '@/records/orders'
import { kindOf, orderPage } from './kinds'

vi.mock('@/common/lib/request', () => ({}))
vi.mock('@/platform/phone/storage')
vi.mock('@/platform/pages', () => ({ navigateTo: vi.fn() }))

const entry = { teamSignNo: 'T1', goodsId: 'G1', attrId: 'A1', goodsType: '1', goodsCategory: '2' } as const
/**
 * The page's `teamSignNo` gets the order's id O1, not the entry's own T1.
 */
const byOrder = { teamSignNo: 'O1', userId: 'P1' }

// The entry's goods category 2 makes it a team, so in category 4 the fee model alone picks between
// the two payment pages. Category 9 is unknown and falls back to the shared page.
test.each<[category: string, PayStatus, FeeModel, string, object]>([
  ['1', '3', '1', 'order/payMentok', { category: '1', orderId: 'O1' }],
  ['2', '0', '1', 'vivew/competition/payConfirm', { teamSignNo: 'O1' }],
  ['3', '1', '1', 'courseOrderDetail/index', { orderId: 'O1' }],
  ['4', '0', '1', 'youthGame/competition/payConfirm', byOrder],
  ['4', '0', '2', 'youthGame/teamSuccess/teampayConfirm', byOrder],
  ['4', '2', '2', 'order/orederDetitel', { orderId: 'O1' }],
  ['9', '0', '1', 'order/payMentok', { category: '9', orderId: 'O1' }],
])('category %s, pay status %s, fee model %s opens %s', (category, payStatus, feeModel, page, query) => {
  const order = { orderId: 'O1', userId: 'P1', category, payStatus, qxSignupInfo: { ...entry, feeModel } }
  expect(orderPage(order)).toEqual([expect.stringContaining(page), query])
})

test("a course's line opens the course", () => {
  kindOf('3').openEvent({ goodsId: 'C1' })
  expect(navigateTo).toHaveBeenCalledWith(expect.stringContaining('courseInfo/index'), { courseNo: 'C1' })
})
