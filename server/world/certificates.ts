import type { SignUpPerson } from '@/records/events'
import type { MemberKind } from '@/records/members'
import type { Certificate } from '@/records/mine'
import { personFor } from './people'
import { playerById } from './players'
import { sheetOf } from './results'
import { signups } from './signups'

/** A certificate makes its holder a player, a coach or an examiner of a level in the parameter "IDType" + `userType`. */
interface Graded extends Certificate {
  userType: MemberKind
  level: string
}

export interface Numbered extends Graded {
  officialCertNo: string
}

/** Those that were handed out, by member: account holders and players. */
export const certificates: Partial<Record<string, Numbered[]>> = {}
const holders = new Set<SignUpPerson>()
let lastNumber = 100_000

export function addCertificate(holder: SignUpPerson, certificate: Graded) {
  holders.add(holder)
  const own = (certificates[holder.userId] ??= [])
  own.unshift({ ...certificate, officialCertNo: `KORU${++lastNumber}` })
}

/** Whoever has passed a level holds its certificate from the first time on, for as long as the result stands. */
function earned() {
  const passes = signups
    .filter(({ goods, result, status }) => goods.category === '0' && result === '1' && status === '1')
    .sort((one, other) => other.goods.useEndTime.localeCompare(one.goods.useEndTime))
  const firsts = new Map(passes.map((signup) => [`${signup.person.userId} ${signup.option.identityLevel}`, signup]))
  return [...firsts.values()].map((signup) => {
    const { signNo, person, option } = signup
    const certificate: Numbered = {
      userType: '1',
      level: option.identityLevel,
      certImgUrl: pictures(40 + Number(option.identityLevel)),
      certLevelNameMobile: `晋级测试-${option.attrName}`,
      officialCertNo: `KORU${signNo.slice(1)}`,
      awardDate: sheetOf(signup)?.updatedTime.slice(0, 10),
    }
    return { holder: playerById(person.userId) ?? person, certificate }
  })
}

/** Every certificate with its holder, the latest first. */
export const allCertificates = (): { holder: SignUpPerson; certificate: Numbered }[] =>
  [
    ...earned(),
    ...[...holders].flatMap((holder) => certificates[holder.userId]!.map((certificate) => ({ holder, certificate }))),
  ].sort((one, other) => (other.certificate.awardDate ?? '').localeCompare(one.certificate.awardDate ?? ''))

const pictures = (...numbers: number[]) => numbers.map((number) => `/files/sample/certificate/${number}.jpg`).join(',')

const coach = personFor('13800000003')
const player = playerById('P800021')!
addCertificate(coach, { userType: '3', level: '31', certImgUrl: pictures(2, 3), certLevelNameMobile: '晋级测试考官' })
addCertificate(coach, {
  userType: '2',
  level: '22',
  certImgUrl: pictures(1),
  certLevelNameMobile: '中级教练员',
  awardDate: '2023-08-26',
})
addCertificate(player, {
  userType: '1',
  level: '6',
  certImgUrl: pictures(7),
  certLevelNameMobile: 'U4-U9 二级',
  awardDate: '2023-06-03',
})
addCertificate(player, {
  userType: '1',
  level: '7',
  certImgUrl: pictures(4, 5, 6),
  certLevelNameMobile: 'U10-U16 三级',
  awardDate: '2025-05-18',
})
