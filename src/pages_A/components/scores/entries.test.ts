/*
 * Checks how typed and stored scores become levels, totals, faults and the body sent back. Two
 * items serve throughout: a jump graded by ranges and a timed slalom with penalties. `typed` feeds
 * an entry through the same functions as the inputs, while `stored` builds an item that already
 * has a result.
 */
import { expect, test } from 'vitest'
import type { ScoreItem } from '@/records/scores'
import { entryOf, faultOf, isSameEntry, numTwoFun, outcomeOf, resultOf, typePenalty, typeValue } from './entries'

const jump: ScoreItem = {
  id: '1',
  paramCode: 'jump',
  name: '跳远',
  unit: 'cm',
  standardType: '1',
  koruScoreStandardList: [
    { paramRange: '~10;11~20;25', standardLevel: '合格' },
    { paramRange: '21~30', standardLevel: '优秀' },
  ],
}
const slalom: ScoreItem = { id: '2', paramCode: 'slalom', name: '绕桩', unit: 's', standardType: '2' }

/**
 * The outer value of 99 differs from the inner one on purpose: a timed entry must take its time
 * from the inner record.
 */
const stored = (singleValue: string, violationValue = ''): ScoreItem => ({
  ...slalom,
  koruScoreResult: {
    id: 'R',
    singleValue: '99',
    singleResultLevel: '',
    koruScoreResultSub: { id: 'P', singleValue, violationValue },
  },
})

function typed(item: ScoreItem, value: string, penalties: string[] = []) {
  const entry = entryOf(item)
  typeValue(entry, value)
  // Penalties go in key by key because the steps matter: for "0.5" the first "0" is cleared, "."
  // then becomes "0.", and "5" completes it.
  for (const [at, time] of penalties.entries())
    for (const key of time) typePenalty(entry, at, entry.penalties[at] + key)
  return entry
}

test.each([
  ['007', '7'],
  ['00.5', '0.5'],
  ['.5', '0.5'],
  ['3.14159', '3.14'],
  ['1.2.3', '1.2'],
  ['-1a2', '12'],
  ['秒', ''],
])('typing %s gives %s', (text, value) => expect(numTwoFun(text)).toBe(value))

// 10.5 lies between the ranges ~10 and 11~20, so it has no level. A lone "25" has no upper end and
// holds nothing, which leaves 25 to the range 21~30.
test.each([
  [jump, '10', [], '合格'],
  [jump, '10.5', [], ''],
  [jump, '25', [], '优秀'],
  [jump, '', [], ''],
  [slalom, '12.5', ['2', '', '1'], '15.5s'],
  [slalom, '1.13', ['2.2'], '3.33s'],
  [slalom, '10', ['0.5', '0.05'], '10.55s'],
  [slalom, '', ['0.00'], ''],
])('level and total %#', (item, value, penalties, outcome) => {
  expect(outcomeOf(typed(item, value, penalties))).toBe(outcome)
})

// An untouched item without a result has no fault, but emptying a stored one has. Stored times may
// have three decimals, although typing stops at two.
test.each([
  [typed(slalom, ''), undefined],
  [typed(slalom, '12.'), '请填写正确格式的绕桩'],
  [typed(slalom, '', ['2']), '请填写绕桩的成绩'],
  [typed(slalom, '12', ['0.0']), '绕桩罚时1不能为0'],
  [typed(stored('12'), ''), '请填写绕桩的成绩'],
  [entryOf(stored('12.345', 'no JSON')), undefined],
  [entryOf(stored('12', '{"violationValue2":0}')), '绕桩罚时2不能为0'],
])('what keeps an entry from being sent %#', (entry, fault) => expect(faultOf(entry)).toBe(fault))

test('a result of 0 is not the same as none', () => {
  expect(isSameEntry(typed(jump, '0'), typed(jump, ''))).toBe(false)
  expect(isSameEntry(typed(slalom, '9.50', ['1.']), typed(slalom, '9.5', ['1']))).toBe(true)
})

test('a stored time comes back without its penalties', () => {
  expect(outcomeOf(entryOf(stored('12', '{"violationValue1":"2"}')))).toBe('14s')
})

test('a changed result goes back under the keys of the stored one', () => {
  // The untouched third penalty survives, "2." loses its point, and both ids are kept.
  expect(resultOf(typed(stored('12', '{"violationValue3":"1"}'), '11', ['2.']))).toEqual({
    id: 'R',
    paramCode: 'slalom',
    paramName: '绕桩',
    singleValue: '11',
    koruScoreResultSub: {
      id: 'P',
      singleValue: '11',
      violationValue: '{"violationValue1":"2","violationValue2":"","violationValue3":"1"}',
    },
  })
})
