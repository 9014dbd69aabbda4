/*
 * Works out the figures of the data report afresh from the world's records on each call. A route
 * hands its maker to report, which settles whose records count and passes that on as a predicate.
 * The makers turn the matching records into pairs of time and amount, and the period helpers add
 * these up for today, this month and this year. Money comes from two sources that must not
 * overlap: orders, and what was paid at a site's desk without one.
 */
import type { BasicData, Families, FamilyFigures, Turnover, WaitingItems } from '@/records/statistics'
import { area } from '../../core/area'
import { fits } from '../../core/filters'
import { needs } from '../../core/forms'
import { latestFirst } from '../../core/lists'
import { applications, nameOf, nextStep } from '../../world/applications'
import { certificates } from '../../world/certificates'
import { entryOrders } from '../../world/entries'
import { games, isYouth, type GameEvent } from '../../world/games'
import { orders } from '../../world/orders'
import { people, type Person } from '../../world/people'
import { mayTake, reviews } from '../../world/reviews'
import { adultPlayers, rollOf } from '../../world/roll'
import { amountOf, deliveries, sellsFor, type Part } from '../../world/shop-orders'
import { signupOrders, signups, type Signup } from '../../world/signups'
import { siteApplications, standingOf } from '../../world/siteApplications'
import { isOrganisationStaff, siteInView } from '../../world/staff'
import { isEntered, playersIn, teams } from '../../world/teams'
import { testsAndTrainings } from '../../world/tests'
import { countOf, heldOf, sumsOf, type Dated } from './periods'

/** Whether a record of this merchant counts: a site's staff get the figures of their site alone. */
type Counts = (record: { merchNo: string }) => boolean

/**
 * A part with no parcel yet waits for shipping unless it has a refund in a status other than '2'.
 */
const awaitsShipping = ({ parcels, refund }: Part) => !parcels.length && (!refund || refund.status === '2')

/** What the user can decide or ship. */
const waitingItems = (user: Person): WaitingItems => ({
  applyCount: applications
    .filter((application) => {
      // An application without a next step is decided and waits for nobody. One that has a step is
      // shown to those who may take it.
      const step = nextStep(application)
      return step && mayTake(user, step)
    })
    .sort(latestFirst('applyTime'))
    .map(({ kind, applicant, applyTime }) => ({
      businessName: `${nameOf(applicant)}的${reviews[kind].name}`,
      businessType: reviews[kind].name,
      applyTime,
    })),
  shopCount: deliveries()
    .filter(({ part }) => sellsFor(user, part.merchant) && awaitsShipping(part))
    .map(({ order, part }) => ({
      goodsName: part.lines.map(({ goods }) => goods.goodsShortName).join('、'),
      createdTime: order.addTime,
      receiveAddress: order.item.receiver.receiveAddress,
      receiveName: order.item.receiver.receiveName,
    })),
})

function siteFigures(): BasicData['merchMap'] {
  // A merchNo marks an approved site. Of 10 such sites with 7 in force, effectMerch is 7 and
  // notEffectMerch 3.
  const approved = siteApplications.all.filter(({ form }) => form.merchNo)
  const inForce = approved.filter((each) => standingOf(each).effectStatus === '1')
  // A site counts as added at the time of the last entry in its history, and just while it is in
  // force. The history must therefore not be empty.
  const added = countOf(inForce.map(({ history }) => history.at(-1)!.createdTime))
  return {
    todayAdd: added.day,
    thisMonthAdd: added.month,
    notEffectMerch: approved.length - inForce.length,
    effectMerch: inForce.length,
  }
}

/** Coaches or examiners count once they have their certificate, as in the office's search. */
const certified = (kind: '2' | '3', counts: Counts) =>
  rollOf(kind).filter(
    (member) => counts(member) && certificates[member.userId]?.some(({ userType }) => userType === kind),
  ).length

function basicData(counts: Counts, user: Person): BasicData {
  const users = people.filter(counts)
  const { day, month, year } = countOf(users.map(({ createdTime }) => createdTime))
  // merchMap stays undefined for a site's staff, and JSON leaves such a field out of the answer.
  return {
    merchMap: isOrganisationStaff(user) ? siteFigures() : undefined,
    userRegisterMap: { todayAdd: day, thisMonthAdd: month, yearAdd: year, userRegisterTotal: users.length },
    playerMap: { playerTotal: rollOf('1').filter(counts).length },
    ththPlayerMap: { playerTotal: adultPlayers().filter(counts).length },
    coachMap: { userTypeTotal: certified('2', counts) },
    examMap: { userTypeTotal: certified('3', counts) },
  }
}

/**
 * An unpaid order has an empty lastPayTime, which matches no period, so callers needn't filter
 * unpaid orders out.
 */
const payment = ({ lastPayTime, payAmt }: { lastPayTime: string; payAmt: number }): Dated => [lastPayTime, payAmt]

/** What was paid at the sites' desks for teams, or for their players. */
const deskEntries = (isAmong: (event: GameEvent) => boolean) =>
  teams
    .filter((team) => isAmong(team.event) && isEntered(team))
    .flatMap((team) => {
      // With feeModel '2' the price is due for each player, otherwise once for the team: at a
      // price of 100, five players make 500 and a team makes 100.
      const payers = team.event.feeModel === '2' ? playersIn(team) : [team]
      // Whoever has an orderId paid through an order, which the callers add separately. Counting
      // them here too would double the amount.
      return payers.filter(({ orderId }) => !orderId).map((): Dated => [team.signTime, team.group.presentPrice])
    })

/** And for tests and trainings. */
const deskFees = (isAmong: (goods: Signup['goods']) => boolean) =>
  signups
    .filter(({ account, goods, status }) => !account && status === '1' && isAmong(goods))
    .map(({ addTime, option }): Dated => [addTime, option.presentPrice])

function turnover(counts: Counts): Turnover {
  // An order of the shop is shared among its merchants.
  const whole = orders.filter((order) => order.rules.family !== 'shop' && counts(order))
  // A shop order is split here, so each merchant is credited with its own part and not with the
  // whole payment.
  const parts = deliveries().filter(({ part }) => counts(part.merchant))
  // These are gross amounts. A refund doesn't reduce them but is summed on its own below.
  const paid = sumsOf([
    ...whole.map(payment),
    ...deskFees(counts),
    ...deskEntries(counts),
    ...parts.map(({ order, part }): Dated => [order.lastPayTime, amountOf(part)]),
  ])
  // Refunds count on the day they were made, not on the day of payment. Whole orders that were
  // never refunded get an empty time and fall out. A shop refund gives two amounts, for goods and
  // for freight, both at the same time.
  const refunded = sumsOf([
    ...whole.map(({ refundTime = '', payAmt }): Dated => [refundTime, payAmt]),
    ...parts.flatMap(({ part: { refund } }) =>
      refund ? [refund.goodsAmt, refund.freightAmt].map((amount): Dated => [refund.at, amount]) : [],
    ),
  ])
  return {
    dayTotal: paid.day,
    monthTotal: paid.month,
    yearTotal: paid.year,
    dayRefundAmountTotal: refunded.day,
    monthRefundAmountTotal: refunded.month,
    yearRefundAmountTotal: refunded.year,
  }
}

/**
 * Gives every family the same shape from three sources: events by the days on which they are held,
 * entries by the time of sign-up, and payments by the time of payment. An event in May that was
 * paid for in April thus shows up in different months.
 */
function family(
  icon: number,
  events: Parameters<typeof heldOf>[0],
  entries: Dated[],
  payments: Dated[],
): FamilyFigures {
  const held = heldOf(events)
  const signed = sumsOf(entries)
  const paid = sumsOf(payments)
  return {
    logo: `/files/sample/icon/${icon}.png`,
    dayGoodsCount: held.day,
    monthGoodsCount: held.month,
    yearGoodsCount: held.year,
    daySignCount: signed.day,
    monthSignCount: signed.month,
    yearSignCount: signed.year,
    dayOrderTotal: paid.day,
    monthOrderTotal: paid.month,
    yearOrderTotal: paid.year,
  }
}

/** Youth games count their players, 3x3 competitions their teams. */
function gameFigures(counts: Counts, youth: boolean) {
  // The teams and orders below are matched to these very event objects by identity, so a copy of
  // an event would find none of them.
  const events = games.filter((event) => counts(event) && isYouth(event) === youth)
  return family(
    youth ? 5 : 1,
    events,
    teams
      .filter((team) => events.includes(team.event) && isEntered(team))
      .map((team) => [team.signTime, youth ? playersIn(team).length : 1]),
    [
      ...entryOrders.filter(({ item }) => events.includes(item.team.event)).map(payment),
      ...deskEntries((event) => events.includes(event)),
    ],
  )
}

function testFigures(counts: Counts) {
  // The list also holds trainings; category '0' keeps them out of these figures.
  const tests = testsAndTrainings.filter((goods) => counts(goods) && goods.category === '0')
  // A sign-up counts while its status is '1', so one that loses this status disappears from the
  // count, though its payment stays in the order total.
  return family(
    6,
    tests,
    signups.filter(({ goods, status }) => status === '1' && tests.includes(goods)).map(({ addTime }) => [addTime, 1]),
    [
      ...signupOrders.all.filter(({ item }) => tests.includes(item.goods)).map(payment),
      ...deskFees((goods) => tests.includes(goods)),
    ],
  )
}

const families = (counts: Counts): Families => ({
  qxData: gameFigures(counts, true),
  examData: testFigures(counts),
  ththData: gameFigures(counts, false),
})

/**
 * All four routes pass through here. The orgCode sent must be the user's own, and the predicate
 * compares each record's merchNo with the site that the user has in view.
 */
function report<Data>(user: Person, sent: { orgCode?: unknown }, make: (counts: Counts, user: Person) => Data) {
  const site = siteInView(user)
  needs(sent, { orgCode: user.orgCode })
  return make(({ merchNo }) => fits(site, merchNo), user)
}

const path = '/koru/mobile/koruDataReport'

export default area(({ get, post }) => {
  // What waits depends on what the user may decide or ship, so the predicate isn't used here.
  post(`${path}/getWaitEvents`, ({ user, body }) => report(user, body, () => waitingItems(user)))
  post(`${path}/getBasicData`, ({ user, body }) => report(user, body, basicData))
  get(`${path}/getAmountTotalData`, ({ user, query }) => report(user, query, turnover))
  post(`${path}/getGoodsInfo`, ({ user, body }) => report(user, body, families))
})
