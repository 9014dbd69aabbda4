/*
 * Answers the requests of the mine tab from the sample tables, for the user that the server passes
 * in. Lists that belong to the account are looked up directly, while certificates and sign-ups
 * name a member and first go through ownMember. Card and sign-up lists are cut into pages by
 * paged, which takes the paging from the body.
 */
import type { CertificateQuery, MemberCardQuery, SignupQuery, SiteMembership } from '@/records/mine'
import { area } from '../../core/area'
import { paged, refuse } from '../../core/envelope'
import type { Person } from '../../core/people'
import { siteOf } from '../../core/sites'
import { cardsOf, certificates, coachApplications, memberOf, playersOf, points, trainings } from './data'

export default area(({ get, post }) => {
  post<{ isPlayer: string }>('/koru/mobile/koruUserMember/queryBindingPlayer', ({ user, body }) =>
    body.isPlayer === '1' ? playersOf(user) : [memberOf(user)],
  )

  post('/koru/mobile/koruUserMember/queryMyPlayerNewGoodsInfo', ({ user }) => playersOf(user))

  get(
    '/koru/mobile/koruUserMemberIntegral/getUserRegisterIntegralTypeRankDetail',
    ({ user }) => points[user.registerUserId] ?? [],
  )

  post<SiteMembership>('/koru/mobile/koruIdentityMerchRef/saveOrDeleteUserMerch', ({ user, body }) => {
    // An unknown site is refused before the user is touched, so a failed request leaves the old
    // site in place.
    const { merchNo, merchName } = siteOf(body.merchNo ?? '') ?? refuse('站点不存在')
    Object.assign(user, { merchNo, merchName })
    return { merchNo, merchName }
  })

  post<MemberCardQuery>('/et/mobile/etCardInfo/list', ({ user, body }) => {
    const { merchNo } = body
    // Without a merchNo in the body the cards of every site are listed.
    return paged(
      cardsOf(user).filter((card) => !merchNo || card.merchNo === merchNo),
      body,
    )
  })

  post<CertificateQuery>('/koru/mobile/koruCertificate/queryUserMemberCertificateOfUserId', ({ user, body }) => ({
    certificateList: certificates[ownMember(user, body.userId)] ?? [],
  }))

  post<SignupQuery>('/koru/mobile/koruSignupInfo/list', ({ user, body }) => {
    // The member is checked before the category, so a foreign userId is refused even where the
    // list would be empty.
    const signups = trainings[ownMember(user, body.userId)] ?? []
    return paged(body.category === '1' ? signups : [], body)
  })

  post('/koru/mobile/koruCoachApply/applyRecordlist', ({ user }) => coachApplications[user.registerUserId] ?? [])
})

/** Records are open to the member and to the account that a player is bound to. */
function ownMember(user: Person, userId = user.userId): string {
  // A request without a userId falls back to the caller's own, which passes the first test.
  // Otherwise the id must belong to one of the players bound to the account.
  const isOwn = userId === user.userId || playersOf(user).some((player) => player.userId === userId)
  return isOwn ? userId : refuse('没有权限查看')
}
