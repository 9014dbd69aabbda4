/*
 * Pins how a name becomes surname, given name and spelling, and how a stored spelling is read back
 * into its two parts. The real dictionary is used. A failed load gives empty spellings instead of
 * an error, so the first table needs pinyin-pro to be installed.
 */
import { expect, test } from 'vitest'
import { nameParts, spellingRule, splitSpelling } from './names'
import { $validate } from './validate'

// "欧阳" alone is cut after one character, because a compound surname counts only in a name of more
// than two.
test.each([
  ['张伟', '张', '伟', 'ZHANG WEI'],
  ['欧阳娜娜', '欧阳', '娜娜', 'OUYANG NANA'],
  ['欧阳', '欧', '阳', 'OU YANG'],
  ['吕思清', '吕', '思清', 'LYU SIQING'],
  ['单田芳', '单', '田芳', 'SHAN TIANFANG'],
  ['阿里木·买买提', '阿', '里木·买买提', 'A LIMUMAIMAITI'],
  ['王', '王', '', 'WANG '],
  ['', '', '', ' '],
])('%s', async (name, lastName, firstName, spelling) => {
  const parts = await nameParts({ name, lastName: '' })
  expect(parts).toMatchObject({ lastName, firstName, enName: '' })
  expect(`${parts.enlastName} ${parts.enfirstName}`).toBe(spelling)
})

test('a name in Latin letters stays whole, and only the surname of another name goes', async () => {
  const whole = { firstName: 'John Smith', enName: 'John Smith' }
  expect(await nameParts({ name: 'John Smith', lastName: 'Smith' })).toEqual(whole)
  // "张" isn't part of the name, so it is cleared along with its spelling.
  expect(await nameParts({ name: 'John Smith', lastName: '张' })).toEqual({ ...whole, lastName: '', enlastName: '' })
})

test.each([
  ['CHEN JING', 'CHEN', 'JING'],
  [' VAN  DER BERG ', 'VAN', 'DER BERG'],
  ['CHEN', 'CHEN', ''],
  ['CHEN undefined', 'CHEN', ''],
  [null, '', ''],
])('reads the spelling "%s"', (nameSpell, enlastName, enfirstName) => {
  expect(splitSpelling(nameSpell)).toEqual({ enlastName, enfirstName })
})

test('a spelling is words of letters with single blanks between them', () => {
  const isRight = (nameSpell: string) => $validate.validate({ nameSpell }, [spellingRule]).isOk
  expect(['CHEN JING', 'A B C'].filter(isRight)).toHaveLength(2)
  // The pattern has no anchors, so these refusals depend on `$validate` holding it to the whole
  // text.
  expect([' CHEN', 'CHEN ', 'CHEN  JING', 'CHEN J1', '陈 JING', `${'A'.repeat(50_000)}1`].filter(isRight)).toEqual([])
})
