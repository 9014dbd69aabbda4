/*
 * Checks the card ledger by working on the same live `cards` and `transactions` arrays that the
 * samples fill. Most tests issue a card of their own, so they need no particular sample, but they
 * do share the arrays. The newest transaction is read from the end of the list, so it has to be
 * fetched before another booking follows.
 */
import { expect, test } from 'vitest'
import { fromNow } from './calendar'
import { cardRecord, cards, debit, issue, models, recharge, remainingOf, revoke, transactions } from './cards'
import { personById } from './people'
import './sample-cards'

const clerk = personById('800004')!
const counter = { operUserName: clerk.name, merchNo: 'M1001' }
const last = () => transactions.at(-1)!

function newCard(modelType: string, quantity: number) {
  const model = models.find((each) => each.merchNo === 'M1001' && each.modelType === modelType)!
  return issue(model, { userName: '测试', userPhone: '13900000000', quantity, months: 12 }, counter)
}

test('the samples have every state, and each balance is the sum of its transactions', () => {
  const records = cards.map((card) => cardRecord(card, clerk))
  expect(new Set(records.map(({ useStatus }) => useStatus)).size).toBe(4)
  for (const card of cards) {
    const own = transactions.filter((each) => each.card === card)
    // Plain addition of amounts may drift in the last binary digits, hence the tolerance here; the
    // balance itself goes through `calc`.
    expect(own.reduce((sum, { tradeNum }) => sum + tradeNum, 0)).toBeCloseTo(remainingOf(card))
    expect(own.at(-1)?.tradeAfterNum).toBe(remainingOf(card))
  }
})

test('amounts are exact, down to the last fen', () => {
  const card = newCard('3', 0.1)
  recharge(card, { quantity: '0.2', months: 0 }, counter)
  for (const quantity of ['0.1', '0.2']) debit(card, { quantity }, counter)
  // With ordinary floats 0.1 + 0.2 is 0.30000000000000004, which would fail this exact match and
  // leave a remainder, so the state would be "1" and not "3".
  expect(cardRecord(card, clerk)).toMatchObject({ totalNum: 0.3, usedNum: 0.3, remainingNum: 0, useStatus: '3' })
})

test.each([
  ['6', {}, '该卡剩余量不足'],
  ['-1', {}, '消费量输入格式有误'],
  ['1.5', {}, '消费量输入格式有误'],
  ['0', {}, '消费量须大于0'],
  ['1', { status: '0' }, '该卡已停用'],
  ['1', { expireTime: fromNow(-1, '23:59:59') }, '该卡已过期'],
])('a debit of %s from a card of 5 with %o is refused', (quantity, state, message) => {
  const card = Object.assign(newCard('1', 5), state)
  expect(() => debit(card, { quantity }, counter)).toThrow(message)
  // The newest entry is still the issue, type "1": a refused debit changes no figure and books
  // nothing.
  expect([remainingOf(card), last().tradeType]).toEqual([5, '1'])
})

test('an expired card is extended from today, and a revocation takes that back, once', () => {
  const expireTime = fromNow(-100, '23:59:59')
  const card = Object.assign(newCard('1', 5), { expireTime })
  recharge(card, { quantity: 10, months: 3 }, counter)
  // Three months from today are at least 89 days, whereas three months from the old end would
  // still lie in the past.
  expect(card.expireTime > fromNow(85, '00:00:00')).toBe(true)

  const booked = last()
  revoke(clerk, booked)
  expect(card).toMatchObject({ totalNum: 5, expireTime })
  expect(() => revoke(clerk, booked)).toThrow('该交易已撤销')
  // The newest entry is now the revocation itself, which cannot be undone in turn.
  expect(() => revoke(clerk, last())).toThrow('该交易不能撤销')
})

test("what is used up, another day's or another site's is not revoked", () => {
  const card = newCard('1', 5)
  const issued = last()
  debit(card, { quantity: 1 }, { ...counter, at: fromNow(-1, '23:59:59') })
  expect(() => revoke(clerk, last())).toThrow('只能撤销当天的交易')
  // Undoing the issue would take 5 from a card that has 4 left.
  expect(() => revoke(clerk, issued)).toThrow('剩余量不足')
  recharge(card, { quantity: 1, months: 0 }, { ...counter, merchNo: 'M1002' })
  expect(() => revoke(clerk, last())).toThrow('只能撤销本商户的交易')
})
