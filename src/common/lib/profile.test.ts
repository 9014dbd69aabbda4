/*
 * Covers the yearly lock on region and school, and the rules for personal information by country.
 * Each row changes one valid record, and the message shows which rule spoke first.
 */
import { expect, test } from 'vitest'
import { profileRules, timeText } from './profile'
import { $validate } from './validate'

// The time of day is dropped and the lock ends at midnight UTC, so a change late on 30 April 2023
// is already free. 29 February plus a year rolls over to 1 March.
test.each([
  ['', '每年可修改一次，请谨慎填写', false],
  ['2023-05-01 10:00:00', '可于2024年05月01日进行修改', true],
  ['2023-04-30 23:59:59', '每年可修改一次，请谨慎填写', false],
  ['2024-02-29 08:00:00', '可于2025年03月01日进行修改', true],
])('changed at "%s", seen on 30 April 2024', (time, tip, locked) => {
  expect(timeText(time, Date.UTC(2024, 3, 30))).toEqual({ tip, locked })
})

const chinese = {
  name: '陈静',
  nameSpell: 'CHEN JING',
  enlastName: 'CHEN',
  enfirstName: 'JING',
  sex: '',
  birthday: '',
  countryCode: '156',
  idCard: '11010519880412002x',
  areaCode: '110105',
}
/**
 * The apostrophe and the dot would break the spelling rule, which is added for country 156 alone.
 */
const foreign = {
  ...chinese,
  countryCode: '840',
  sex: '1',
  birthday: '1990-01-01',
  idCard: 'E-55',
  nameSpell: "O'NEIL J.",
}

test.each([
  [chinese, {}, ''],
  [chinese, { idCard: '110105880412002' }, ''],
  [chinese, { idCard: '1101051988041200' }, '请正确输入证件号'],
  [chinese, { idCard: '' }, '请输入身份证号'],
  [chinese, { enlastName: '', nameSpell: ' JING' }, '请输入姓拼音'],
  [chinese, { nameSpell: 'CHEN J1NG' }, '请正确输入姓名拼音'],
  [chinese, { areaCode: '' }, '请选择所在地区'],
  [foreign, {}, ''],
  [foreign, { birthday: '' }, '请选择出生日期'],
  [foreign, { idCard: '' }, '请正确输入护照号'],
])('%# %o: "%s"', (record, changes, message) => {
  const form = { ...record, ...changes }
  expect($validate.validate(form, profileRules(form.countryCode)).errmsg).toBe(message)
})
