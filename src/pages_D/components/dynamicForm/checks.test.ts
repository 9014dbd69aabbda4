/*
 * Builds forms from configs as the app does, fills them through `setValue`, and compares what
 * `firstFailure`, `entriesOf` and `writeAnswers` make of them. Values go to fields by position, so
 * their order in a case is the order of the rows. The cases for bookings lean on the clock: they
 * use today at 00:00, which is already over, and years far off on either side.
 */
import { expect, test } from 'vitest'
import { getNowDay } from '@/common/lib/time'
import type { FieldCheck, FieldConfig, FieldRecord } from '@/records/activities'
import { firstFailure } from './checks'
import { entriesOf, initFun, readAnswers, setValue, writeAnswers } from './fields'

/**
 * Each config goes in as JSON text, so reading it is tested too.
 */
const formOf = (...configs: FieldConfig[]) =>
  initFun(configs.map((each) => ({ compKey: each.compKey ?? 'key', compJson: JSON.stringify(each) })))

/**
 * The case's config is spread last, so that a `placeholder: null` replaces the default. A group
 * ignores these defaults, since its rows come from its children.
 */
function filled(config: FieldConfig, values: string[]) {
  const form = formOf({ label: '某项', placeholder: '请填某项', compType: '1', ...config })
  values.forEach((value, at) => setValue(form[at]!, value, form))
  return form
}

const required = true
const by = (checkMethod: FieldCheck['checkMethod'], param?: object) => ({ checkMethod: [{ checkMethod, param }] })
const wrong = '请输入正确格式的某项'
/**
 * The key counts as a booking only with `compCategory` 2. Without times, the day can be booked
 * until 23:59:59.
 */
const booking = (date: string, ...times: string[]): FieldConfig => ({
  required,
  compCategory: '2',
  compKey: 'spec_reserveDate',
  params: [{ date, children: times.map((timeRange) => ({ timeRange })) }],
})

/**
 * One record gives three rows, so the values stand for country, ID number and birthday.
 */
const group = (isRequired: boolean): FieldConfig => ({
  compKey: 'spec_countryNameIdCardBirthday',
  children: ['countryName', 'idCard', 'birthday'].map((compKey) => ({
    compKey,
    label: compKey,
    placeholder: `no ${compKey}`,
    required: isRequired,
  })),
})

// A chosen booking is judged by its own time, not by the days on offer: today's 00:00 is over
// although 2999 is offered. With nothing chosen, the message turns on whether any offered day is
// still ahead. A group begins with 中国 as its country, so without values the number is the first
// thing missing, and no birthday is asked for. The value 1.5 passes check 5 but fails 4, which is
// enough to fail the field.
test.each<[string, FieldConfig, string[], string | undefined]>([
  ['a required text of blanks', { required }, [' '], '请填某项'],
  ['one without a placeholder', { required, placeholder: null }, [], '某项'],
  ['required pictures', { required, compType: '5' }, [], '请上传某项'],
  ['an optional empty field isn’t checked', by('1'), [], undefined],
  ['an optional filled one is', by('1'), ['1380000'], wrong],
  ['phone', by('1'), ['13800000002'], undefined],
  ['an ID number of 15', by('2'), ['110105880412002'], undefined],
  ['an ID number of 16', by('2'), ['1101058804120021'], wrong],
  ['e-mail', by('3'), ['a@b'], wrong],
  ['digits', by('4'), ['1.5'], wrong],
  ['a decimal', by('5'), ['1.5'], undefined],
  ['a bound given as text', by('6', { min: '9', max: '100' }), ['100'], undefined],
  ['below a bound of 0', by('6', { min: 0, max: null }), ['-1'], wrong],
  ['no upper bound', by('6', { min: 0, max: null }), ['7'], undefined],
  ['every check counts', { checkMethod: [{ checkMethod: '5' }, { checkMethod: '4' }] }, ['1.5'], wrong],
  ['a booking ahead', booking('2999-01-01'), [], '请填某项'],
  ['a booking that has run out', booking('2020-01-01'), [], '预约日期已过期,无法报名'],
  ['one whose only time is over', booking(getNowDay(), '00:00-00:00'), [], '预约日期已过期,无法报名'],
  ['a time that has ended since', booking('2999-01-01'), [`${getNowDay()} 00:00~00:00`], '某项已过，请重新选择'],
  ['an unknown special field', { required, compCategory: '2', compKey: 'spec_new' }, [], '请填某项'],
  ['a group without a number', group(true), [], 'no idCard'],
  ['an ID card with a 13th month', group(true), ['中国', '110105201513120027'], '请输入正确格式的idCard'],
  ['an ID card needs no birthday', group(true), ['中国', '11010520150612002x'], undefined],
  ['a passport does', group(true), ['新加坡', 'K1'], 'no birthday'],
  ['an optional ID card has any form', group(false), ['中国', '12'], undefined],
])('%s', (_, config, values, message) => {
  expect(firstFailure(filled(config, values))?.message).toBe(message)
})

// With 中国 the birthday comes from the number, even over a typed one: 880412 in 15 digits gives
// 1988/04/12. A number of 2 characters gives none. For another country the number isn't read and
// the typed birthday is sent.
test.each([
  [['中国', '110105201506120027', '2000-01-01'], '2015/06/12'],
  [['中国', '110105880412002'], '1988/04/12'],
  [['中国', '12'], ''],
  [['新加坡', '110105201506120027', '2000-01-01'], '2000-01-01'],
])('a group of %j sends the birthday %j', (values, birthday) => {
  const answers = readAnswers(writeAnswers(filled(group(false), values)))
  expect(answers.map(({ value }) => value)).toEqual([values[0], values[1], birthday])
})

test('linked choices follow their parent, and another parent empties the whole chain', () => {
  // Each string is one list of entries, and the parent's chosen position picks the list.
  const choice = (formId: string, parentComKey: string, ...lists: string[]): FieldConfig => ({
    compType: '2',
    formId,
    parentComKey,
    options: lists.map((list) => ({ value: [...list].map((label) => ({ label })) })),
  })
  const form = formOf(choice('1', '', 'ABC'), choice('2', '1', 'ab', 'cd'), choice('3', '2', 'x', 'y'))
  const offered = () => form.map((field) => entriesOf(field, form)?.map(({ label }) => label))
  expect(offered()).toEqual([['A', 'B', 'C'], undefined, undefined])
  ;[...'Bdy'].forEach((value, at) => setValue(form[at]!, value, form))
  // B is second in ABC, which picks "cd"; d is second there, which picks "y".
  expect(offered().slice(1)).toEqual([['c', 'd'], ['y']])
  setValue(form[0]!, 'C', form)
  expect(form.map(({ value }) => value)).toEqual(['C', '', ''])
  // C is third, but only two lists follow it, so the second choice offers nothing. The third waits
  // for its emptied parent and gives undefined.
  expect(offered().slice(1)).toEqual([[], undefined])
})

test('entries and answers that come as numbers are texts', () => {
  const form = initFun([{ compKey: 'size', compJson: '{"compType":2,"options":[{"value":[{"label":130}]}]}' }])
  expect(entriesOf(form[0]!, form)).toEqual([{ label: '130' }])
  expect(readAnswers('[{"value":130},{"value":[]},{"value":null}]').map(({ value }) => value)).toEqual(['130', '', ''])
})

test('a field that can’t be read leaves the others standing', () => {
  const records: FieldRecord[] = [
    { compKey: 'broken', compJson: '{"label' },
    { compKey: 'quick_contactsName', compJson: { compType: '1' } },
  ]
  // The match also compares lengths, so the broken record must leave no row. The other one's
  // config has no key, and the name is found by the record's key.
  expect(initFun(records, { name: '陈静', phoneNumber: '' })).toMatchObject([{ kind: 'text', value: '陈静' }])
})
