/*
 * Feeds `passesCheck` made-up server replies and checks whether the sign-up goes on, which page
 * opens and what is toasted. Requests, dialogs, pages and the store are faked, so `agrees` is the
 * user's answer to the confirm dialog.
 */
import { expect, test, vi } from 'vitest'
import { passesCheck } from './gates'

const fakes = vi.hoisted(() => ({ confirm: vi.fn(), toast: vi.fn(), navigateTo: vi.fn() }))
vi.mock('@/common/lib/request', () => ({ isOk: ({ code }: { code: unknown }) => Number(code) === 200 }))
vi.mock('@/platform/ui', () => fakes)
vi.mock('@/platform/pages', () => fakes)
vi.mock('@/store', () => ({}))

const ORDERS = '/pages_A/vivew/order/orderList'

test.each([
  { code: 200, data: true, agrees: false, goesOn: true },
  { code: 701, data: null, agrees: true, goesOn: false, opens: ORDERS },
  { code: 200, data: '701', agrees: true, goesOn: false, opens: ORDERS },
  { code: 701, data: null, agrees: false, goesOn: false },
  { code: 400, data: 702, agrees: true, goesOn: false, opens: '/pages_A/vivew/player/addPlayer' },
  { code: 703, data: null, agrees: true, goesOn: true },
  { code: 703, data: null, agrees: false, goesOn: false },
  { code: 400, data: null, agrees: true, goesOn: false, told: '名额已满' },
])('code $code with data $data, the user agreeing: $agrees', async ({ code, data, agrees, goesOn, opens, told }) => {
  // Without this, `lastCall` would still hold the page or message of an earlier row.
  vi.clearAllMocks()
  fakes.confirm.mockResolvedValue(agrees)
  expect(await passesCheck({ code, data, msg: '名额已满' }, { userId: 'P1' })).toBe(goesOn)
  // A row without `opens` expects undefined, which `lastCall?.[0]` gives only if no page was
  // opened; `told` works alike.
  expect(fakes.navigateTo.mock.lastCall?.[0]).toBe(opens)
  expect(fakes.toast.mock.lastCall?.[0]).toBe(told)
})
