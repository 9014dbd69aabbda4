import { isCode } from '@/common/lib/codes'
import { common, RequestFailed } from '@/common/lib/request'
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

/** An order with nothing to pay is complete, and answers name it no more. */
const answerOf = (order: Order): EntryOrder => ({ ...order, orderId: isUnpaid(order) ? order.orderId : undefined })

async function answerOfTeam({ youth }: EntryTwin, team: MyTeam): Promise<EntryOrder> {
  const order = isUnpaid(team) ? await loadOrder({ orderId: team.orderNo }, { silent: true }) : null
  // Without its order, an unpaid team would pass for a free one.
  if (isUnpaid(team) && !order) throw new RequestFailed(undefined, 'unanswered')
  return {
    orgCode: common.orgCode,
    ...(order && answerOf(order)),
    [youth ? 'qxSignupInfo' : 'ththTeamSignupInfo']: team,
  }
}

async function findPlayer(since: string, sent: SentEntry): Promise<EntryOrder | undefined> {
  const order = await findOrder(since, sent, ({ userId }) => isCode(userId, sent.userId ?? ''))
  return order && answerOf(order)
}

/** A new team, or a youth player who enters alone. */
export async function findCreated(twin: EntryTwin, sent: SentEntry, since: string): Promise<EntryOrder | undefined> {
  if (isCode(sent.goodsCategory, 1)) return findPlayer(since, sent)
  const team = await findTeam(
    ({ attrId, teamName, createdTime }) =>
      isCode(attrId, sent.attrId ?? '') && teamName === sent.teamName?.trim() && createdTime >= since,
  )
  return team && answerOfTeam(twin, team)
}

/** Someone who joins a team: with an order of their own, or free. */
export async function findJoined(twin: EntryTwin, sent: SentEntry, since: string): Promise<EntryOrder | undefined> {
  const order = twin.youth ? await findPlayer(since, sent) : undefined
  if (order) return order
  const team = await findTeam(({ teamSignNo }) => teamSignNo === sent.teamSignNo)
  if (!team) return undefined
  if (twin.youth) {
    // Another child of the user's may have been in it before.
    const query = { teamSignNo: team.teamSignNo, teamManage: 'look' }
    const members = (await youthTeams.queryTeamMemberByTeamSignNo(query, { silent: true }))?.qxTeamUserList
    if (!members?.some(({ userId }) => isCode(userId, sent.userId ?? ''))) return undefined
  }
  return answerOfTeam(twin, team)
}
