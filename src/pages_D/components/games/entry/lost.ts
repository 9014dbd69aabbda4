import { isCode } from '@/common/lib/codes'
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

const findPlayersOrder = (since: string, sent: SentEntry) =>
  findOrder(since, sent, ({ userId }) => isCode(userId, sent.userId ?? ''))

/** Orders of teams name their team. */
const isOfTeam =
  ({ teamName }: SentEntry) =>
  ({ qxSignupInfo, ththTeamSignupInfo }: Order) => {
    const team = qxSignupInfo ?? ththTeamSignupInfo
    return !team?.teamName || team.teamName === teamName?.trim()
  }

/** A new team, or a player who enters alone. */
export async function findCreated(twin: EntryTwin, sent: SentEntry, since: string): Promise<EntryOrder | undefined> {
  const isPlayer = twin.youth && isCode(sent.goodsCategory, 1)
  const order = isPlayer ? await findPlayersOrder(since, sent) : await findOrder(since, sent, isOfTeam(sent))
  if (order) return answerOf(order)
  const team = await findTeam(
    ({ attrId, teamName, createdTime }) =>
      isCode(attrId, sent.attrId ?? '') && teamName === sent.teamName?.trim() && createdTime >= since,
  )
  // Only a free team has no order.
  return team && !(isCode(team.orderStatus, 2) && isUnpaid(team)) ? answerOfTeam(twin, team) : undefined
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
