/*
 * Searches the roll of players, coaches or examiners and shows one member in detail. Both routes
 * settle the site that the user may see and the kind of member, then take the members from
 * `rollOf` and their certificates from `certificatesOf`. The list filters by site, campus, name,
 * level, signature and certificate before rows are made. `rowOf` serves both, so a member's level
 * reads the same in the list and in the detail.
 */
import type { MemberDetail, MemberKind, MemberQuery, MemberRow } from '@/records/members'
import { pick } from '../../../src/common/lib/pick'
import { area } from '../../core/area'
import { pagedAs, refuse } from '../../core/envelope'
import { bare, fits } from '../../core/filters'
import { codeOf, filled, needs, present, textOf } from '../../core/forms'
import { ageToday } from '../../world/calendar'
import { allCertificates, type Numbered } from '../../world/certificates'
import { findParam } from '../../world/params'
import { personById } from '../../world/people'
import { homeNames, rollOf, type Enrolled } from '../../world/roll'
import { regionOf } from '../../world/sites'
import { isSiteStaff, siteInView } from '../../world/staff'

const kindOf = (userType: unknown) => codeOf(userType, ['1', '2', '3'], '会员类型不正确')

/** The certificates of a kind by their holders, the latest first. */
function certificatesOf(kind: MemberKind) {
  // Grouping is done once per call, and the returned function only looks up. Certificates stay in
  // the order in which `allCertificates` gives them, on which everything that reads the first as
  // the latest depends.
  const held = new Map<string, Numbered[]>()
  for (const { holder, certificate } of allCertificates()) {
    if (certificate.userType === kind) held.set(holder.userId, [...(held.get(holder.userId) ?? []), certificate])
  }
  return ({ userId }: Enrolled) => held.get(userId) ?? []
}

function rowOf(member: Enrolled, kind: MemberKind, certificates: Numbered[]): MemberRow {
  const { userId, registerUserId = '', birthday } = member
  // A coach's level 22 is looked up as `IDType2_22`. A level without such a parameter is dropped,
  // and the set removes repeats but keeps the order, so `levels[0]` is the latest that has a name.
  const levels = [...new Set(certificates.flatMap(({ level }) => findParam(`IDType${kind}_${level}`)?.paramName ?? []))]
  return {
    id: userId,
    userId,
    registerUserId,
    ...pick(member, 'name', 'nameSpell', 'sex', 'idPhotoUrl', 'merchNo'),
    ...homeNames(member),
    age: birthday ? ageToday(birthday) : undefined,
    userTypeNewLever: levels[0] ?? '',
    identityTypeMap: { [`IDType${kind}`]: levels.join('、') },
  }
}

/** The choice of a test's examiner asks for this level, which every examiner has reached. */
const ANY_EXAMINER = '30'

export default area(({ post }) => {
  post<MemberQuery>('/koru/mobile/koruUserMember/list', ({ user, body }) => {
    const site = siteInView(user, textOf(body.userMerchNo))
    const kind = kindOf(body.userType)
    const heldBy = certificatesOf(kind)
    const word = bare(body.queryKeyWord)
    const level = textOf(body.userTypeLevel)
    // The choice of a test's examiner looks among all sites, whoever makes it.
    const isChoice = textOf(body.isHaveSignPhoto) === '1'
    needs(body, {
      orgCode: user.orgCode,
      officeUserType: isChoice ? '2' : user.userType,
      userMerchNo: isSiteStaff(user) && !isChoice ? filled : present,
      userTypeLevel: isChoice ? ANY_EXAMINER : present,
      queryKeyWord: present,
      ...(kind === '1' ? { userSubMerchNo: present } : { isHaveCertificate: '1' }),
    })

    // A coach has all their levels; a player or an examiner is at the one reached last.
    const isAtLevel = (held: Numbered[]) =>
      (kind === '2' ? held : held.slice(0, 1)).some((each) => each.level === level)
    // An empty search word is part of every name and so excludes nobody. Level '30' skips the
    // level test, which keeps examiners without certificates too. For certificates 22 and then 21,
    // a coach is found under both, while a player with 8 and then 7 is found only under 8.
    const found = rollOf(kind).filter(
      (member) =>
        fits(site, member.merchNo) &&
        fits(textOf(body.userSubMerchNo), member.merchSubNo ?? '') &&
        [member.name, member.nameSpell].some((name) => bare(name).includes(word)) &&
        (!level || level === ANY_EXAMINER || isAtLevel(heldBy(member))) &&
        (!isChoice || member.signPhoto) &&
        (textOf(body.isHaveCertificate) !== '1' || heldBy(member).length > 0),
    )
    return pagedAs(found, body, (member) => rowOf(member, kind, heldBy(member)))
  })

  post<Pick<MemberRow, 'userId'> & Pick<MemberQuery, 'userType'>>(
    '/koru/mobile/koruUserMember/queryUserDetail',
    ({ user, body }): MemberDetail => {
      // No site is asked for here, so the result depends on the user alone and is compared with
      // the member's site below.
      const site = siteInView(user)
      const kind = kindOf(body.userType)
      const member = rollOf(kind).find(({ userId }) => userId === body.userId) ?? refuse('会员不存在')
      // This has to come before the answer is built, which holds the identity card, phone number
      // and address.
      if (!fits(site, member.merchNo)) refuse('没有权限查看')
      const held = certificatesOf(kind)(member)
      const { registerUserId = '' } = member
      // A member for whom no person is found still gets a detail, with phone and address empty and
      // no area code.
      const { phoneNumber = '', fullAddress = '', areaCode } = personById(registerUserId) ?? {}
      // The object at the end is indexed by kind, so just one of the three certificate lists is
      // spread into the answer: kind '3' adds `examCertificateList` alone.
      return {
        ...rowOf(member, kind, held),
        ...pick(member, 'birthday', 'countryName', 'idCard'),
        phoneNumber,
        fullAddress,
        ...regionOf(areaCode),
        ...{ 1: { playerCertificateList: held }, 2: { coachCertificateList: held }, 3: { examCertificateList: held } }[
          kind
        ],
      }
    },
  )
})
