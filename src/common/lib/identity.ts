import type { Rule } from './validate'

/** `countryCode` of China, whose ID cards tell the birth date. */
export const CHINA = '156'

export const idCardPattern = /\d{15}|\d{17}[\dXx]/

/** The birthday that an ID card tells, in its 18 digits or in the older 15. */
export const birthdayOf = (idCard: string): string =>
  (idCard.length === 15 ? `19${idCard.slice(6, 12)}` : idCard.slice(6, 14)).replace(/^(\d{4})(\d\d)(\d\d)$/, '$1-$2-$3')

export const sexOf = (idCard: string) => (Number(idCard[idCard.length === 15 ? 14 : 16]) % 2 ? '1' : '0')

interface Texts {
  /** "球员" where the form is about somebody else. */
  whose?: string
  /** Asks for the number of an ID card. */
  missingCard: string
  /** Asks for the number of a passport. */
  missingPassport: string
}

/** The rules for country, document and birth date. */
export function identityRules(
  countryCode: string,
  { whose = '', missingCard, missingPassport }: Texts,
): Rule<'countryCode' | 'idCard' | 'sex' | 'birthday'>[] {
  const country: Rule<'countryCode'> = { name: 'countryCode', type: 'required', errmsg: `请选择${whose}国家或地区` }
  return countryCode === CHINA
    ? [
        { name: 'idCard', type: 'required', errmsg: missingCard },
        { name: 'idCard', type: 'regex', regex: idCardPattern, errmsg: `请正确输入${whose}证件号` },
        country,
      ]
    : [
        { name: 'sex', type: 'required', errmsg: `请选择${whose}性别` },
        { name: 'birthday', type: 'required', errmsg: `请选择${whose}出生日期` },
        { name: 'idCard', type: 'required', errmsg: missingPassport },
        country,
      ]
}
