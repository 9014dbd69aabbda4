import { isCode } from '@/common/lib/codes'
import { matches } from '@/common/lib/matches'
import { pick } from '@/common/lib/pick'
import { $H, common } from '@/common/lib/request'
import { findOrder, findTeam, loadOrder } from '@/components/orders/own'
import { isUnpaid } from '@/components/orders/states'
import type { EntryOrder, PayInfo, SignupRecord } from '@/records/games'
import type { MyTeam, Order } from '@/records/orders'
import { competitionTeams, youthTeams } from '../team/twins'
import type { EntryTwin } from './twins'

// For `lookUp`: what the server has made of an entry whose answer was lost.

/** All that was sent, and the name of the group, by which an order knows it. */
type SentEntry = Partial<PayInfo> & Pick<PayInfo, 'goodsId'>

/** What a 3x3 player confirms with each entry. A youth player's facts are the profile's. */
const measures = ({ youth }: EntryTwin) => (youth ? [] : (['height', 'weight', 'idPhotoUrl'] as const))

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
  if (!team) return undefined
  const path = twin.paths.team + encodeURIComponent(team.teamSignNo)
  const record = await $H.load<SignupRecord | null>('get', path, {}, { silent: true })
  if (!record || !matches(record, pick(sent, 'teamLogo', ...measures(twin)))) return undefined
  if (!isUnpaid(team)) return answerOfTeam(twin, team)
  const order = await loadOrder({ orderId: team.orderNo }, { silent: true })
  return order ? { ...answerOfTeam(twin, team), ...pick(order, 'orderId', 'canpayAmt') } : undefined
}

/** Someone who joins a team: with an order of their own, or free. */
export async function findJoined(twin: EntryTwin, sent: SentEntry, since: string): Promise<EntryOrder | undefined> {
  const order = twin.youth && (await findPlayersOrder(since, sent))
  if (order) return answerOf(order)
  const team = await findTeam(({ teamSignNo }) => teamSignNo === sent.teamSignNo)
  if (!team) return undefined
  // Another child of the user's may have been in it before.
  const { members, queryTeamMemberByTeamSignNo } = twin.youth ? youthTeams : competitionTeams
  const query = { teamSignNo: team.teamSignNo, teamManage: 'look' }
  const joined = (await queryTeamMemberByTeamSignNo(query, { silent: true }))?.[members]
  const isIn = joined?.some((member) => matches(member, pick(sent, 'userId', ...measures(twin))))
  return isIn ? answerOfTeam(twin, team) : undefined
}
