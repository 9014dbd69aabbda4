/*
 * Lists a person's teams for the app and lets a founder delete one. `teamsOf` narrows the shared
 * `teams`, and `rowOf` joins a team's record with the person's order and their standing in it.
 * `isDeletable` sets the flag in the row and is asked again by `deleteTeam`, so both follow one
 * rule.
 */
import type { MyTeam } from '@/records/orders'
import { pick } from '../../../src/common/lib/pick'
import { refuse } from '../../core/envelope'
import { takeOut } from '../../core/lists'
import { teamRecord } from '../../world/game-records'
import { isIndividual, isYouth } from '../../world/games'
import { orderRecord, orders } from '../../world/orders'
import type { Person } from '../../world/people'
import { belongsTo, ownPlayers, staffOf, teamByNo, teams, type Team } from '../../world/teams'

/** A youth team for which nobody has paid, or is about to. */
const isDeletable = ({ event, players }: Team) =>
  isYouth(event) && !isIndividual(event) && event.feeModel === '2' && players.every(({ status }) => status === '2')

/** What this person has ordered for the team: its entry, or a player's place. */
function orderFields(team: Team, person: Person) {
  const orderIds = [team, ...ownPlayers(team, person)].map(({ orderId }) => orderId)
  // Buyers are compared as objects, so `person` must be the very one that the order holds. If
  // several orders match, the first in `orders` wins.
  const order = orders.find(({ orderId, buyer }) => buyer === person && orderIds.includes(orderId))
  if (!order) return {}
  const record = orderRecord(order)
  return { orderNo: record.orderId, ...pick(record, 'orderStatus', 'payStatus', 'addTime') }
}

function rowOf(team: Team, person: Person): MyTeam {
  // A staff member keeps their own level. A founder who isn't on the staff gets identity 1 and
  // level 1, and anyone else 3 and 5.
  const staff = staffOf(team, person)
  const isFounder = team.registerUserId === person.registerUserId
  return {
    ...teamRecord(team),
    ...orderFields(team, person),
    orderCategory: isYouth(team.event) ? '4' : '2',
    registerUserId: team.registerUserId,
    isLeader: Number(isFounder),
    userTeamIdentity: staff || isFounder ? '1' : '3',
    userTeamIdentityLevel: staff?.level ?? (isFounder ? '1' : '5'),
    qxTeamIsDelete: isDeletable(team) ? '0' : '1',
  }
}

/** The newest first. Who enters alone has an order and no team. */
export const teamsOf = (person: Person, merchNo?: string): MyTeam[] =>
  teams
    .filter(({ event }) => !isIndividual(event) && (!merchNo || event.merchNo === merchNo))
    .filter((team) => belongsTo(team, person))
    .map((team) => rowOf(team, person))
    .reverse()

export function deleteTeam(person: Person, teamSignNo?: string) {
  const team = teamByNo(teamSignNo) ?? refuse('球队不存在')
  if (team.registerUserId !== person.registerUserId) refuse('只有创建者可以删除球队')
  // The team may have changed since its row was sent. A team with no players passes this part of
  // the rule, as `every` is true for an empty list.
  if (!isDeletable(team)) refuse('球队已有球员报名，无法删除')
  takeOut(teams, team)
}
