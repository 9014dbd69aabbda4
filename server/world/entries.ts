/*
 * Ties game sign-ups to the orders that pay for them and moves teams through their states.
 * `addTeam` and `addPlayer` place orders in one order book, whose callbacks change the team or
 * player once an order is paid, ended or refunded. The `teams` list is shared state: new teams are
 * pushed here, and those that stay `forming` too long are dissolved. `describe` and `signupRecord`
 * turn the same entries into records for orders and for a person's view of a team. On loading, the
 * sample teams get their orders, so `teams` must be filled by then.
 */
import type { SignUpPerson } from '@/records/events'
import type { SignupRecord } from '@/records/games'
import type { OrderLine } from '@/records/orders'
import { businesses } from '../../src/common/lib/businesses'
import { pick } from '../../src/common/lib/pick'
import { takeOut } from '../core/lists'
import { beforeEachCall } from '../core/upkeep'
import { momentOf, timeText } from './calendar'
import { teamRecord } from './game-records'
import { isIndividual, isYouth } from './games'
import { notify } from './messages'
import { endOrder, orderBook, orderRecord, refundOrder, type Order, type SignupDescription } from './orders'
import { timeLimit } from './params'
import { personById, signUpFields, type Person } from './people'
import { refundFields, sampleRefund } from './refunds'
import { person } from './sample-people'
import { athleteOf, belongsTo, isCaptain, ownPlayers, playersIn, teams, type Team, type TeamPlayer } from './teams'

/** What an order is for: a team with its captain or its one player, or a player's place where each pays. */
interface Entry {
  team: Team
  player?: TeamPlayer
}

/**
 * Fee model '1' means one order for the whole team; otherwise each player has their own. The
 * callbacks below use this to decide whether to change the team or a single player.
 */
const teamPays = ({ event }: Team) => event.feeModel === '1'

/**
 * Only a `forming` team can become `formed`, so a late player can't revive a failed one. With a
 * minimum of 3, the third player that `playersIn` counts completes the team.
 */
function formIfFull(team: Team) {
  if (team.state === 'forming' && playersIn(team).length >= team.group.teamUserMin) team.state = 'formed'
}

const book = orderBook<Entry>({
  family: 'signup',
  window: 'invalidSeconds',
  // This calls the function `describe` further down, not this property; function declarations are
  // hoisted, so it can be used here.
  describe: ({ item }) => describe(item),
  // The team must leave `unpaid` before `formIfFull` runs, which ignores any state but `forming`.
  // An individual entry has a minimum of 1, so it can go from `unpaid` to `formed` in one call.
  // `signTime` starts the time limit checked further down.
  paid({ item: { team, player } }) {
    if (team.state === 'unpaid') Object.assign(team, { state: 'forming', signTime: timeText() } satisfies Partial<Team>)
    if (player) player.status = '1'
    formIfFull(team)
  },
  // An ended order removes what it was for, the team or the one player. A refund only changes a
  // state and keeps the record.
  ended({ item: { team, player } }) {
    if (teamPays(team)) takeOut(teams, team)
    else if (player) takeOut(team.players, player)
  },
  refunded({ item: { team, player } }) {
    if (teamPays(team)) team.state = 'failed'
    // A team that has failed keeps its list.
    else if (player && team.state !== 'failed') player.status = '2'
  },
  refundUntil: ({ item }) => item.team.event.buyEndTime,
})

export const entryOrders: readonly Order<Entry>[] = book.all

/** The order that a team's or a player's `orderId` names. */
export const entryOrder = (orderId?: string) => book.all.find((order) => order.orderId === orderId)

export const unpaidEntries = (buyer: Person) =>
  book.all.filter((order) => order.buyer === buyer && order.state === 'unpaid').map(({ item }) => item)

/**
 * Shared by real and sample orders, so both charge the group's present price, not its list price.
 */
const sale = (buyer: Person, item: Entry) => {
  const { event, group } = item.team
  return { buyer, item, title: event.goodsName, merchNo: event.merchNo, price: group.presentPrice }
}

function place(buyer: Person, entry: Entry, couponDistriNo?: string) {
  const { event } = entry.team
  const purchase = {
    bussType: isYouth(event) ? businesses.youthGame : businesses.competition,
    subBussType: event.goodsType,
    goodsId: event.goodsId,
  }
  return book.place({ ...sale(buyer, entry), coupon: { ...purchase, userId: entry.player?.userId, couponDistriNo } })
}

/** Takes a new team in. Its order, where the team pays, may be paid already because there was nothing to pay. */
export function addTeam(buyer: Person, team: Team, couponDistriNo?: string): Order | undefined {
  // With nothing to pay, the `paid` callback may have moved the team on before `place` returns, so
  // the state isn't touched again after an order. A team whose players pay for themselves has no
  // order and starts as `forming`.
  const order = teamPays(team) ? place(buyer, { team, player: team.players[0] }, couponDistriNo) : undefined
  if (order) team.orderId = order.orderId
  else team.state = 'forming'
  teams.push(team)
  return order
}

/** Takes a player into a team, with an order of their own where each pays. */
export function addPlayer(buyer: Person, team: Team, player: TeamPlayer, couponDistriNo?: string): Order | undefined {
  // The status has to be set before the order is placed: a free order may come back paid, and a
  // later '0' would overwrite the '1' from `paid`.
  player.status = teamPays(team) ? '1' : '0'
  const order = teamPays(team) ? undefined : place(buyer, { team, player }, couponDistriNo)
  player.orderId = order?.orderId ?? ''
  team.players.push(player)
  // Counts again because a `paid` callback during `place` ran before this player was in the list.
  // With two players in and a minimum of 3, a free third place fills the team only here.
  formIfFull(team)
  return order
}

/** Takes a player out of a team. Their own order is paid back, or ends if it wasn't paid. */
export function dismissPlayer(player: TeamPlayer) {
  const order = entryOrder(player.orderId)
  // Ending is tried first, and only if that fails is the order refunded. A player without an
  // order, because the team paid, just gets the new status.
  if (order && !endOrder(order)) refundOrder(order)
  player.status = '2'
}

/** Everyone who has paid for the team gets the money back. */
function dissolve(team: Team) {
  // The state must change before the refunds, because the `refunded` callback leaves players'
  // statuses alone only in a failed team. Orders that are unpaid or cost nothing go to `endOrder`,
  // as there is no amount to return.
  team.state = 'failed'
  for (const order of book.all.filter(({ item }) => item.team === team)) {
    if (order.state === 'paid' && order.payAmt) refundOrder(order)
    else endOrder(order)
  }
}

beforeEachCall(() => {
  // `filter` makes a new list, so the loop skips nobody if ending an order takes a team out of
  // `teams`.
  for (const team of teams.filter(({ state }) => state === 'forming')) {
    const allowed = timeLimit(isYouth(team.event) ? 'qxTeamInvalidSeconds' : 'teamInvalidSeconds')
    // Both sides are in milliseconds, and a team whose age equals the limit is already dissolved.
    if (Date.now() - momentOf(team.signTime) < allowed) continue
    dissolve(team)
    const leader = personById(team.registerUserId)
    const text = `“${team.teamName}”未在规定时间内达到${team.group.teamUserMin}人，已支付的费用将原路返回。`
    if (leader) notify(leader, { title: '组队失败', text, url: 'pages_A/vivew/order/orderList?activeIndex=1' })
  }
})

function personOf(player: TeamPlayer): SignUpPerson {
  return pick(athleteOf(player), ...signUpFields)
}

/** What only the player's own account may know. */
function playerFields(player?: TeamPlayer) {
  if (!player) return {}
  const { name, height, weight } = athleteOf(player)
  const { clothsNumber, clothingSize } = player
  const userMemberInfo = personOf(player)
  return {
    ...userMemberInfo,
    userMemberInfo,
    userName: name,
    height,
    weight,
    clothsNumber,
    clothingSize,
  }
}

function describe({ team, player }: Entry): SignupDescription {
  const { event, group } = team
  const { goodsId, goodsName, goodsLevel, thumbnail } = event
  const goods = pick(
    event,
    'goodsName',
    'goodsShortName',
    'goodsLevel',
    'goodsType',
    'thumbnail',
    'useStartTime',
    'useEndTime',
    'provinceName',
    'cityName',
    'areaName',
    'detailAddr',
  )
  const option = { attrShortName: group.attrName, presentPrice: group.presentPrice }
  const line: OrderLine = { goodsId, goodsName, thumbUrl: thumbnail, attrName: group.attrName }
  const signup = { ...teamRecord(team), ...playerFields(player) }
  const athlete = player && athleteOf(player)
  // Without a player, the entry belongs to whoever registered the team and bears the name of its
  // captain or leader. Youth games and competitions carry the same contents under different keys,
  // so a change to one branch usually belongs in the other.
  return {
    goodsLevel,
    goodNum: '1',
    userId: player?.userId ?? team.registerUserId,
    realName: athlete?.name ?? signup.teamLeaderUserName,
    countryName: athlete?.countryName,
    clothingSize: player?.clothingSize,
    ...(isYouth(event)
      ? {
          category: '4',
          qxSignupInfo: signup,
          goodsAttrOrders: [{ ...line, qxGoodsInfo: goods, qxGoodsAttrInfo: option }],
        }
      : {
          category: '2',
          ththTeamSignupInfo: signup,
          goodsAttrOrders: [{ ...line, ththGoodsInfo: goods, ththGoodsAttrInfo: option }],
        }),
  }
}

/** The order with which someone has paid for a team or for a player in it. */
const ownEntryOrder = (team: Team, user: Person) =>
  book.all.find(({ item, buyer, state }) => item.team === team && buyer === user && state !== 'ended')

/** A team as this person may see it: with their own player and their own order. */
export function signupRecord(team: Team, user: Person, order = ownEntryOrder(team, user)): SignupRecord {
  // Outsiders get only the public record. The default `order` is the first of this buyer's that
  // hasn't ended, unpaid ones included; pass one explicitly when a buyer has ordered for several
  // players of a team.
  if (!order && !belongsTo(team, user)) return teamRecord(team)
  const own = order?.item.player ?? (isIndividual(team.event) ? ownPlayers(team, user)[0] : undefined)
  // Later entries win: the player's fields may replace the team's, and `registerUserId` comes last
  // so that it is the team's in any case.
  const record = {
    ...teamRecord(team),
    ...(own ? playerFields(own) : captainFields(team)),
    assTeamUserPhoneNumber: team.staff.find(({ level }) => level === '2')?.phoneNumber,
    registerUserId: team.registerUserId,
  }
  if (!order) return record
  const paid = orderRecord(order)
  return {
    ...record,
    ...pick(
      paid,
      'orderStatus',
      'payStatus',
      'addTime',
      'lastPayTime',
      'orderAmt',
      'discountAmt',
      'canpayAmt',
      'payAmt',
    ),
    ...refundFields(order),
    orderNo: order.orderId,
    couponDistriNo: order.coupon?.couponDistriNo,
    payCreateTime: paid.lastPayTime,
  }
}

/** What team-mates may know of their captain. */
function captainFields(team: Team) {
  const captain = team.players.find((player) => isCaptain(team, player))
  if (!captain) return {}
  const { name: userName, height, weight } = athleteOf(captain)
  const { clothsNumber, clothingSize } = captain
  return { userName, height, weight, clothsNumber, clothingSize }
}

function sampleOrder(buyer: Person, entry: Entry, orderId: string) {
  const { state, createdTime } = entry.team
  const order = book.sample(sale(buyer, entry), {
    state: state === 'unpaid' ? state : 'paid',
    at: createdTime,
    orderId,
  })
  // A failed team's order is first made as paid and then refunded, dated to its payment.
  if (state === 'failed') refundOrder(order, order.lastPayTime)
  return order.orderId
}

// Of the sample teams, those of the sample people have their orders.
for (const team of teams) {
  const leader = personById(team.registerUserId)
  if (teamPays(team)) {
    // A team with staff is ordered without a player; otherwise the order names the first one, as
    // in `addTeam`.
    const player = team.staff.length ? undefined : team.players[0]
    if (leader) team.orderId = sampleOrder(leader, { team, player }, `KO${team.teamSignNo.slice(2)}`)
    continue
  }
  for (const player of team.players) {
    const { registerUserId, name } = athleteOf(player)
    const guardian =
      personById(registerUserId) ?? (leader && person({ registerUserId, phoneNumber: '', nickname: `${name}家长` }))
    // An unknown guardian is replaced by a made-up person, but only in a team whose leader is
    // known. Other players stay without an order.
    if (guardian) player.orderId = sampleOrder(guardian, { team, player }, `KO${player.id}`)
  }
}

// These orders exist only after the loop above; the `!` would hide a changed sample number from
// the type checker.
sampleRefund(entryOrder('KO2010')!, '1', '两名队员受伤，球队无法参赛。')
sampleRefund(entryOrder('KO2006')!, '4')
