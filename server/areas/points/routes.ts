/*
 * Serves an account's own ranking totals and the flow lists of the account or of a player bound to
 * it. For a list, the form is checked first, then `flowsOf` checks the owner and picks the source,
 * and the route filters by trade type, sorts newest first and pages.
 */
import type { PointFlowQuery } from '@/records/points'
import { area } from '../../core/area'
import { pagedAs, refuse } from '../../core/envelope'
import { fits } from '../../core/filters'
import { filled, needs, textOf } from '../../core/forms'
import type { Person } from '../../world/people'
import { playersOf } from '../../world/players'
import { ownPoints } from '../../world/points'
import { accountExchanges, accountRankings, playerExchanges, playerRankings, type Flow } from './flows'

const path = '/koru/mobile/koruUserMemberIntegral'

function flowsOf(user: Person, { userId, integralType, rankIntegralTypes }: Partial<PointFlowQuery>): Flow[] {
  const player = playersOf(user).find((each) => each.userId === userId)
  // A bound player needs no further check; without one, the number must be the account's own.
  if (!player && textOf(userId) !== user.registerUserId) refuse('没有权限查看')
  if (textOf(integralType) === '1') return player ? playerExchanges(player) : accountExchanges(user)
  // The set drops repeated kinds, whose flows would otherwise be listed twice: '1,1,2' reads 1 and
  // 2.
  const kinds = new Set(textOf(rankIntegralTypes).split(',').map(Number))
  return [...kinds].flatMap((kind) => (player ? playerRankings(player, kind) : accountRankings(user, kind)))
}

export default area(({ get, post }) => {
  get(`${path}/getUserRegisterIntegralTypeRankDetail`, ({ user }) => ownPoints(user))

  post<PointFlowQuery>(`${path}/getUserIntegralFlowList`, ({ user, body }) => {
    needs(body, {
      tradeType: ['', '0', '1'],
      ...(body.integralType === '1'
        ? { tradeTypes: '0,1,2', rankIntegralTypes: '' }
        : { integralType: '2', tradeTypes: '', rankIntegralTypes: filled }),
    })
    // Sorting is stable, so the reversal also turns round flows of the same time. A balancing
    // expense, appended after the latest flow with the same time, thus comes out first, as the
    // newest.
    const flows = flowsOf(user, body)
      .filter(({ tradeType }) => fits(textOf(body.tradeType), tradeType))
      .sort((one, other) => one.createdTime.localeCompare(other.createdTime))
      .reverse()
    return pagedAs(flows, body, (flow) => ({ ...flow, expiringDate: flow.expiringDate?.slice(0, 10) }))
  })
})
