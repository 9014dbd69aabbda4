/*
 * Covers the applicant's side of applications: the details that reviewers read, the rule against
 * applying twice, and sample people with their papers. Sample values are worked out from a running
 * number or from the digits of a phone number, so the order of the calls to `newApplicant` decides
 * who is who.
 */
import type { ApplicantFields, LegalFields } from '@/records/applications'
import { pick } from '../../src/common/lib/pick'
import { refuse } from '../core/envelope'
import { nthOf } from '../core/lists'
import type { Application } from './applications'
import { fromNow } from './calendar'
import { personFor, type Person } from './people'
import { samplePortrait } from './portraits'
import { spelled } from './sample-names'
import { regionOf } from './sites'

/** Who an applicant is, for those who decide. */
export const applicantFields = (person: Person): ApplicantFields => {
  return {
    ...pick(person, 'nameSpell', 'phoneNumber', 'countryName', 'idCard', 'fullAddress'),
    ...regionOf(person.areaCode),
  }
}

/** For what a person can be only once: an application that waits or has passed rules out another. */
export function refuseSecond(own: readonly Application[], what: string) {
  // Only '3' and '4' (rejected) and '5' (revoked) leave the way open. Any other state blocks, '6'
  // included, and an empty list passes.
  if (own.some(({ auditStatus }) => !['3', '4', '5'].includes(auditStatus)))
    refuse(`您已提交过${what}申请，请勿重复提交`)
}

export const legalFields = [
  'corName',
  'corId',
  'corIdFrontUrl',
  'corIdBackUrl',
  'entCreditCode',
  'entLicenseUrl',
] as const

/** The papers of a sample applicant. */
export const papersOf = ({ name, idCard, areaCode, phoneNumber }: Person): LegalFields => {
  // For a phone number ending in 005 this is 5: the cards are 4.jpg and 5.jpg, as 5 % 3 is 2, and
  // the licence is 25.jpg. A front always has an even number and its back the next one.
  const number = Number(phoneNumber.slice(-3))
  return {
    corName: name,
    corId: idCard,
    corIdFrontUrl: `/files/sample/card/${2 * (number % 3)}.jpg`,
    corIdBackUrl: `/files/sample/card/${2 * (number % 3) + 1}.jpg`,
    entCreditCode: `91${areaCode}MA0${phoneNumber.slice(-5)}XK`,
    entLicenseUrl: `/files/sample/certificate/${20 + (number % 6)}.jpg`,
  }
}

/**
 * With 17 last names and 12 first names, which share no divisor, a full name comes back only after
 * 204 people.
 */
const lastNames = spelled(
  '张:ZHANG 刘:LIU 杨:YANG 吴:WU 徐:XU 郭:GUO 高:GAO 罗:LUO 郑:ZHENG 梁:LIANG 谢:XIE 宋:SONG 唐:TANG 韩:HAN 冯:FENG 曹:CAO 邓:DENG',
)
// Women at the even places.
const firstNames = spelled(
  '雅琴:YAQIN 志强:ZHIQIANG 思敏:SIMIN 文博:WENBO 丽娜:LINA 浩然:HAORAN 晓彤:XIAOTONG 凯:KAI 婉婷:WANTING 俊峰:JUNFENG 悦:YUE 国栋:GUODONG',
)

let count = 0

/** One more sample person with a complete profile, who lives in this district. Their numbers run from 13710000001. */
export function newApplicant(areaCode: string): Person {
  const number = ++count
  const [lastName, lastSpell] = nthOf(lastNames, number)
  const [firstName, firstSpell] = nthOf(firstNames, number)
  // Number 1 gives 1982-02-11. Months stay within 01 to 09 and days within 10 to 27, so the date
  // always exists and keeps its two-digit parts.
  const birthday = `${1975 + ((number * 7) % 24)}-0${1 + (number % 9)}-${10 + (number % 18)}`
  // Odd numbers are men, which fits the order of the first names. That list must keep an even
  // length, or the sexes would no longer fit once it starts over.
  const sex = number % 2 ? '1' : '0'
  const photo = samplePortrait(number, sex)
  // Fills in the very record that `personFor` gives and returns it. In `idCard`, `100 + number`
  // keeps its three digits up to number 899 and is odd for men, as ID numbers have it.
  return Object.assign(personFor(String(13_710_000_000 + number)), {
    isPerfect: '1',
    createdTime: fromNow(-1 - ((number * 53) % 480), '10:00:00'),
    name: `${lastName}${firstName}`,
    nameSpell: `${lastSpell} ${firstSpell}`,
    lastName,
    firstName,
    sex,
    birthday,
    idCard: `${areaCode}${birthday.replaceAll('-', '')}${100 + number}${number % 10}`,
    headImg: photo,
    idPhotoUrl: photo,
    fullAddress: `建设路${number * 3}号`,
    ...regionOf(areaCode),
  } satisfies Partial<Person>)
}
