/*
 * Connects the entry routes with the checks and with the code that makes entries. Adult and youth
 * routes that differ only in their paths are registered by one loop, with the side passed on to
 * the shared functions; the rest stand below it. The check routes run the same checks as the later
 * entry but store nothing, and the entry runs them again, because places, names and orders can
 * change in between.
 */
import type { EntryRequest, InviteQuery } from '@/records/games'
import type { TeamInvitation } from '@/records/home'
import { area } from '../../core/area'
import { refuse, told } from '../../core/envelope'
import { filled, needs, present } from '../../core/forms'
import { drawPoster } from '../../files/poster'
import { entryOrder, signupRecord } from '../../world/entries'
import { groupRecord } from '../../world/game-records'
import { groupById } from '../../world/games'
import type { Person } from '../../world/people'
import { leads, teamByNo } from '../../world/teams'
import { checkJoin, checkSignup, invitingTeam, isOn, keyOf, warnOfAge, type Side } from './checks'
import { create, join } from './entering'
import { whiteTeamsOf } from './whitelist'

/**
 * `as const` keeps 'adult' and 'youth' as literal types, so that `side` is accepted as a Side.
 */
const sides = [
  { side: 'adult', signups: 'ththTeamSignupInfo', white: 'ththTeamWhiteInfo' },
  { side: 'youth', signups: 'qxSignupInfo', white: 'qxTeamWhiteInfo' },
] as const

function byOrder(user: Person, orderNo?: string) {
  const order = entryOrder(orderNo)
  // An order of someone else gets the same answer as one that does not exist, so the reply does
  // not reveal which numbers are in use.
  return order?.buyer === user ? signupRecord(order.item.team, user, order) : refuse('订单不存在')
}

function invitePoster(side: Side, user: Person, query: Partial<InviteQuery>) {
  const { teamSignNo, uniMerchNo } = query
  const team = invitingTeam(side, teamSignNo)
  const { event, group } = team
  // `invitingTeam` has already made sure that the team takes players; this adds that only its
  // leader hands out the code.
  if (!leads(team, user)) refuse(`只有${side === 'youth' ? '领队' : '队长'}可以邀请球员`)
  const { goodsId, orgCode } = event
  needs(query, { orgCode, goodsId, attrId: group.attrId, uniMerchNo: present })
  // The background number is the event id without its letter, so 'T1030' gives 1030. The date is
  // the first ten characters of the start time, with slashes for hyphens.
  return drawPoster({
    title: event.goodsName,
    subtitle: `${group.attrName} · ${event.useStartTime.slice(0, 10).replaceAll('-', '/')}`,
    person: { name: team.teamName, photo: team.teamLogo },
    footer: '打开KORU篮球，扫码加入球队',
    background: Number(goodsId.slice(1)),
    code: { qrCodeType: side === 'youth' ? 6 : 4, teamSignNo, attrId: group.attrId, goodsId, orgCode, uniMerchNo },
  })
}

export default area(({ get, post }) => {
  for (const { side, signups, white } of sides) {
    post<EntryRequest>(`/koru/mobile/${white}/selectUserTeamWhite`, ({ user, body }) => {
      needs(body, { attrId: filled, goodsId: groupById(body.attrId)?.event.goodsId, userId: keyOf(side, user) })
      return whiteTeamsOf(user, body.attrId)
    })

    post<EntryRequest>(`/koru/mobile/${signups}/checkSignup`, ({ user, body }) => {
      const checked = checkSignup(side, user, body)
      // A youth team has no player at this point, so the wish must carry a userName instead.
      if (side === 'youth' && !checked.player) needs(body, { userName: filled })
      // The age question comes last, so it is asked only when nothing else stands in the way.
      // Without a player there is nothing to ask and the answer is true.
      return warnOfAge(checked)
    })

    post<EntryRequest>(`/koru/mobile/${signups}/joinTeam`, ({ user, body }) => told('入队成功', join(side, user, body)))

    get(`/koru/mobile/${signups}/querySignDetailByTeamSignNo/:no`, ({ user, params }) => {
      const team = teamByNo(params.no)
      // The side must match too: a youth team's number is unknown on the adult route, and the
      // other way round.
      return team && isOn(side, team.event) ? signupRecord(team, user) : refuse('该球队不存在')
    })

    post<InviteQuery>(`/koru/mobile/${signups}/getTeamQrCodeImgUrl`, ({ user, body }) => invitePoster(side, user, body))
  }

  get('/koru/mobile/ththGoodsInfo/getGoodsAttrInfo/:id', ({ params }) =>
    groupRecord(groupById(params.id)?.group ?? refuse('该组别不存在')),
  )

  post<EntryRequest>('/koru/mobile/ththOrderInfo/ththCreate', ({ user, body }) => {
    const order = create('adult', user, body)
    // Complete without a payment, which this call tells by its code.
    return order.orderId ? order : refuse('报名成功', 710, order)
  })

  // Unlike the adult route, this one answers an entry without payment as a plain success that has
  // no orderId.
  post<EntryRequest>('/koru/mobile/qxOrderInfo/qxCreate', ({ user, body }) => create('youth', user, body))

  post<TeamInvitation>('/koru/mobile/qxSignupInfo/scanCheck', ({ user, body }) => {
    void user
    const { event, group } = invitingTeam('youth', body.teamSignNo)
    const keys = { goodsId: event.goodsId, attrId: group.attrId }
    needs(body, { ...keys, qrCodeType: '6' })
    return keys
  })

  post<EntryRequest>('/koru/mobile/qxSignupInfo/checkJoinTeam', ({ user, body }) => {
    // Nothing is stored here; `join` goes through the same check again when the player really
    // enters.
    const checked = checkJoin('youth', user, body)
    needs(body, { userName: filled })
    return warnOfAge(checked)
  })

  get('/koru/mobile/ththTeamSignupInfo/querySignDetailByOrderNo/:no', ({ user, params }) => byOrder(user, params.no))
  post<{ orderNo: string; userId: string }>('/koru/mobile/qxSignupInfo/querySignDetailByOrderNo', ({ user, body }) => {
    const entry = byOrder(user, body.orderNo)
    // The expected user is the player where the record has member details, and otherwise whoever
    // registered the team.
    needs(body, { userId: entry.userMemberInfo?.userId ?? entry.registerUserId })
    return entry
  })
})
