import { isCode } from '@/common/lib/codes'
import { pick } from '@/common/lib/pick'
import { common } from '@/common/lib/request'
import { findOrder, findTeam, loadOrder } from '@/components/orders/own'
import { isUnpaid } from '@/components/orders/states'
import type { EntryOrder, EntryRequest } from '@/records/games'
import type { MyTeam, Order } from '@/records/orders'
import { youthTeams } from '../team/twins'
import type { EntryTwin } from './twins'

// For `lookUp`: what the server has made of an entry whose answer was lost.

/** What tells an entry from others. */
export interface SentEntry extends Partial<
  Pick<EntryRequest, 'attrId' | 'goodsCategory' | 'teamName' | 'userId' | 'teamSignNo'>
> {
  goodsId: string
  attrName?: string
}

/** An order with nothing to pay is complete, and answers name it no more. The list tells too little of the entry. */
async function answerOf({ orderId }: Order): Promise<EntryOrder | undefined> {
  const order = await loadOrder({ orderId }, { silent: true })
  return order ? { ...order, orderId: isUnpaid(order) ? orderId : undefined } : undefined
}

const answerOfTeam = ({ youth }: EntryTwin, team: MyTeam): EntryOrder => ({
  orgCode: common.orgCode,
  [youth ? 'qxSignupInfo' : 'ththTeamSignupInfo']: team,
})

/** The order of a player who enters alone, or who pays for a place in a team. */
const findPlayersOrder = (since: string, sent: SentEntry) =>
  findOrder(
    since,
    sent,
    ({ userId, qxSignupInfo }) =>
      isCode(userId, sent.userId ?? '') && (!sent.teamSignNo || qxSignupInfo?.teamSignNo === sent.teamSignNo),
  )

/** A new team, or a player who enters alone. */
export async function findCreated(twin: EntryTwin, sent: SentEntry, since: string): Promise<EntryOrder | undefined> {
  if (twin.youth && isCode(sent.goodsCategory, 1)) {
    const order = await findPlayersOrder(since, sent)
    return order && answerOf(order)
  }
  // A team names its order, but an order doesn't surely name its team.
  const team = await findTeam(
    ({ attrId, teamName, teamStatus, createdTime }) =>
      isCode(attrId, sent.attrId ?? '') &&
      teamName?.trim() === sent.teamName?.trim() &&
      !isCode(teamStatus, 2) &&
      createdTime >= since,
  )
  if (!team || !isUnpaid(team)) return team && answerOfTeam(twin, team)
  const order = await loadOrder({ orderId: team.orderNo }, { silent: true })
  return order ? { ...answerOfTeam(twin, team), ...pick(order, 'orderId', 'canpayAmt') } : undefined
}

/** Someone who joins a team: with an order of their own, or free. */
export async function findJoined(twin: EntryTwin, sent: SentEntry, since: string): Promise<EntryOrder | undefined> {
  const order = twin.youth && (await findPlayersOrder(since, sent))
  if (order) return answerOf(order)
  const team = await findTeam(({ teamSignNo }) => teamSignNo === sent.teamSignNo)
  if (team && twin.youth) {
    // Another child of the user's may have been in it before.
    const query = { teamSignNo: team.teamSignNo, teamManage: 'look' }
    const members = (await youthTeams.queryTeamMemberByTeamSignNo(query, { silent: true }))?.qxTeamUserList
    if (!members?.some(({ userId }) => isCode(userId, sent.userId ?? ''))) return undefined
  }
  return team && answerOfTeam(twin, team)
}
