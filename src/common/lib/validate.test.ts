/*
 * Tries each kind of rule on values that must pass and values that must fail, then the order of
 * rules in a form and the two number checks.
 */
import { expect, it } from 'vitest'
import { $validate, type Rule } from './validate'

/**
 * A form of one field, so that a single rule decides. The cast is needed because `Omit` on a union
 * keeps just the keys its members share, which drops `min`, `max` and `regex`.
 */
const check = (value: unknown, rule: Omit<Rule, 'name' | 'errmsg'>) =>
  $validate.validate({ value }, [{ ...rule, name: 'value', errmsg: '' } as Rule<'value'>]).isOk

it.each<[Omit<Rule, 'name' | 'errmsg'> & Record<string, unknown>, unknown[], unknown[]]>([
  [{ type: 'required' }, ['a', 0, false, ['a']], ['', '  ', undefined, null, []]],
  [{ required: true }, ['a'], ['']],
  [{ type: 'lengthRange', min: 2, max: 3 }, ['ab', 'abc', '', '🏀🏀🏀'], ['a', 'abcd', '🏀']],
  [{ type: 'range', min: 1, max: 10 }, ['1', 10], ['0', '11', 'a']],
  [
    { type: 'regex', regex: '\\d{15}|\\d{18}' },
    ['440106201001011234', ''],
    ['4401062010010112345', 'x440106201001011'],
  ],
  [{ type: 'regex', regex: /^[a-z]+$/gi, required: true }, ['Li'], ['', '李']],
  [{ type: 'phone' }, ['13812345678'], ['1381234567', '02088888888']],
  [{ type: 'email' }, ['a.b@c.cn'], ['a@b', 'a b@c.cn']],
  [{ type: 'numberPure' }, ['007'], ['1.5', '-1']],
  [{ type: 'numberDecimal' }, ['1.5', '-2', '3'], ['1.', '1e3']],
])('%o', (rule, good, bad) => {
  // Filtering for the wrong answers makes a failed test list the very samples that broke it.
  expect(good.filter((value) => !check(value, rule))).toEqual([])
  expect(bad.filter((value) => check(value, rule))).toEqual([])
})

it('reports the first failure', () => {
  // The filled phone passes its `required` rule, so the third rule is the first to fail and gives
  // the message.
  const rules: Rule<'name' | 'phone'>[] = [
    { name: 'name', type: 'required', errmsg: '请输入姓名' },
    { name: 'phone', type: 'required', errmsg: '请输入手机号' },
    { name: 'phone', type: 'phone', errmsg: '手机号格式有误' },
  ]
  expect($validate.validate({ name: '李雷', phone: '123' }, rules)).toEqual({ isOk: false, errmsg: '手机号格式有误' })
})

it('knows amounts from whole counts', () => {
  // "1." fails because a point needs a digit after it.
  expect(['12.50', '0.5', '-1', '1.234', '1.'].map($validate.isNum)).toEqual([true, true, false, false, false])
  expect(['12', '0', '1.5'].map($validate.isInt)).toEqual([true, false, false])
})
