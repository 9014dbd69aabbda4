/*
 * Runs `amountFault` and `withDefaults` against the three real job definitions. The modules behind
 * their imports are mocked, so only the rules themselves are exercised.
 */
import { expect, test, vi } from 'vitest'
import { withDefaults } from './defaults'
import { amountFault, consuming, issuing, recharging } from './jobs'

// Vitest hoists these mocks above the imports, so the real modules aren't run when `jobs` is
// loaded.
vi.mock('@/common/lib/settings', () => ({ common: {} }))
vi.mock('@/platform/pages', () => ({}))
vi.mock('@/common/lib/request', () => ({}))
vi.mock('@/store', () => ({}))

const jobs = { issuing, recharging, consuming }

// The text '0' was entered and passes for issuing and recharging; the number 0 was not and gets
// the hint. Cards of type 3 take 2.5 but not 2.555, the other types here want whole numbers, and
// the type may come as a number or a text.
test.each([
  ['issuing', '1', '0', undefined],
  ['issuing', '1', '0.5', '充值量请输入正整数'],
  ['issuing', 3, '-5', '充值量输入格式有误'],
  ['recharging', '1', '0', undefined],
  ['recharging', '1', 0, '请输入充值量'],
  ['recharging', 3, '2.5', undefined],
  ['recharging', '3', '2.555', '充值量输入格式有误'],
  ['consuming', '1', '', '请输入消费量'],
  ['consuming', '2', '0', '消费量请输入正整数'],
  ['consuming', '1', '-1', '消费量请输入正整数'],
  ['consuming', '3', '0.00', '消费量输入格式有误'],
] as const)('%s with a card of type %o, %o gives %s', (job, modelType, amount, fault) =>
  expect(amountFault(jobs[job], { modelType }, amount)).toBe(fault),
)

const form = { modelNo: 'B', amount: '30', validity: '6' }

test('one model at most is the default, and an entry keeps what is not ticked', () => {
  const entries = [
    { modelNo: 'B', default: 0, validity: '12', chargeNum: '10' },
    { modelNo: 'A', default: 1, validity: '', chargeNum: '5' },
  ]
  // The amount isn't ticked, so B keeps its 10 and not the form's 30, and A gives up being the
  // default.
  expect(withDefaults(issuing, entries, { ...form, ticked: ['model', 'validity'] })).toEqual([
    { modelNo: 'B', default: 1, validity: '6', chargeNum: '10' },
    { modelNo: 'A', default: 0, validity: '', chargeNum: '5' },
  ])
  // The model isn't ticked, so A stays the default.
  expect(withDefaults(issuing, entries, { ...form, modelNo: 'A', ticked: ['amount'] })).toEqual([
    entries[0],
    { modelNo: 'A', default: 1, validity: '', chargeNum: '30' },
  ])
})

// What isn't ticked starts as 0 or empty. Only issuing has `default`, and consuming has no
// validity choices and so no such field.
test.each([
  ['issuing', 'validity', { default: 0, validity: '6', chargeNum: '' }],
  ['recharging', 'validity', { validity: '6', tradeNum: '' }],
  ['consuming', 'amount', { tradeNum: '30' }],
] as const)('%s appends an entry with its own fields', (job, box, fields) =>
  expect(withDefaults(jobs[job], [{ modelNo: 'A' }], { ...form, ticked: [box] })).toEqual([
    { modelNo: 'A' },
    { modelNo: 'B', ...fields },
  ]),
)
