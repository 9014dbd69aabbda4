/*
 * Plays entries through the HTTP routes of a test server, from creating a team over payment and
 * joining to failure and refund. The tests share one server and its data, so most of them use
 * newly made adults, and fixed people only where sample players or teams matter. Time limits are
 * reached by moving the clock forward, which is undone after each test. Payment takes two calls,
 * one to start it and one to report it as done.
 */
import { afterEach, describe, expect, test, vi } from 'vitest'
import type { EntryOrder, GameDetail, SignupRecord } from '@/records/games'
import type { Order, PaymentReply } from '@/records/orders'
import { testServer } from '../../testing'
import { giveCoupon } from '../../world/coupons'
import { messagesOf } from '../../world/messages'
import { personFor, type Person } from '../../world/people'

const { app, get, post } = await testServer()
// Without this, a test that moved the clock would leave the next ones hours ahead.
afterEach(() => void vi.useRealTimers())

/**
 * Only Date is faked, so real timers keep running and requests can finish. The hours count from
 * the current, perhaps already moved, time: `later(23)` and then `later(2)` end 25 hours ahead.
 */
const later = (hours: number) => vi.useFakeTimers({ toFake: ['Date'], now: Date.now() + hours * 3_600_000 })

type Caller = { phone: string }
const mother = { phone: '13800000002' }
const coach = { phone: '13800000003' }
const captain = { phone: '13800000008' }

let lastPhone = 13_922_220_000
/**
 * Each call takes the next phone number, the first being 13922220001, so no earlier test has
 * entered this person. The profile passes the checks unless `more`, which is applied last, changes
 * it.
 */
function adult(more: Partial<Person> = {}): Caller {
  const phone = String(++lastPhone)
  Object.assign(personFor(phone), { isPerfect: '1', name: `球员${phone.slice(-2)}`, birthday: '1996-04-01' }, more)
  return { phone }
}

const measures = { height: '180', weight: '75', idPhotoUrl: '/files/sample/portrait/1.jpg' }
/**
 * The event id is the group id without its last character: 'T10301' belongs to 'T1030'.
 */
const group = (attrId: string) => ({ attrId, goodsId: attrId.slice(0, -1) })

/**
 * The default name uses the last four digits of the phone, so different leaders get different team
 * names. `more` comes last and can replace the group, name or measures.
 */
const createTeam = (as: Caller, more = {}) =>
  post<EntryOrder>(
    '/koru/mobile/ththOrderInfo/ththCreate',
    { ...group('T10301'), teamName: `队${as.phone.slice(-4)}`, ...measures, ...more },
    as,
  )
const joinTeam = (as: Caller, teamSignNo: string) =>
  post('/koru/mobile/ththTeamSignupInfo/joinTeam', { teamSignNo, ...measures }, as)
const teamOf = async (as: Caller, teamSignNo: string) => {
  // Numbers that begin with Q belong to youth teams, which have their own route.
  const side = teamSignNo.startsWith('Q') ? 'qxSignupInfo' : 'ththTeamSignupInfo'
  return (await get<SignupRecord>(`/koru/mobile/${side}/querySignDetailByTeamSignNo/${teamSignNo}`, {}, as)).data
}
const orderOf = async (as: Caller, { orderId }: EntryOrder) =>
  (await get<Order>(`/koru/mobile/koruOrderInfo/detail/${orderId}`, {}, as)).data
const saleNum = async () => (await get<GameDetail>('/koru/mobile/ththGoodsInfo/detail/T1030')).data.saleNum

/**
 * Starting the payment does not settle the order. The test then calls the notify address from
 * payInfo, as the payment service would.
 */
async function pay(as: Caller, { orderId }: EntryOrder) {
  const { data } = await post<PaymentReply>('/koru/mobile/koruOrderInfo/payment', { orderId }, as)
  await app.request(JSON.parse(data.payInfo!).notifyUrl, { method: 'POST' })
}

async function paidTeam(leader: Caller) {
  const { data: order } = await createTeam(leader)
  await pay(leader, order)
  return { order, teamSignNo: order.ththTeamSignupInfo!.teamSignNo }
}

test('a team counts and invites once it is paid, forms with its third player and is full with the sixth', async () => {
  const leader = adult()
  const before = await saleNum()
  // The prices sent along must not count: the order still comes to 200.
  const { data: order } = await createTeam(leader, { presentPrice: 1, canpayAmt: 1 })
  const { teamSignNo } = order.ththTeamSignupInfo!
  expect(order.canpayAmt).toBe(200)
  // A different name does not help, because the leader's own unpaid order in the event blocks a
  // second team.
  expect((await createTeam(leader, { teamName: '另一队' })).code).toBe(701)
  expect((await joinTeam(adult(), teamSignNo)).msg).toBe('该球队不存在或已停止招募')
  expect(await saleNum()).toBe(before)

  await pay(leader, order)
  expect(await saleNum()).toBe(before + 1)
  const states = []
  // The leader is the first player, so `count` is the team's size after each join. Two players
  // leave it at '0', and from the third on it is '1'.
  for (let count = 2; count <= 6; count++) {
    await joinTeam(adult(), teamSignNo)
    states.push((await teamOf(leader, teamSignNo)).teamStatus)
  }
  expect(states).toEqual(['0', '1', '1', '1', '1'])
  expect((await joinTeam(adult(), teamSignNo)).msg).toBe('该球队人数已满')
  // A team that has formed must not fail once the time for gathering players is over.
  later(25)
  expect((await teamOf(leader, teamSignNo)).teamStatus).toBe('1')
})

test('an order that is not paid in time frees the name and the player', async () => {
  const leader = adult()
  await createTeam(leader)
  later(1)
  // The same leader gives the same team name, so this one success shows that both name and player
  // are free again.
  expect((await createTeam(leader)).code).toBe(200)
})

test('a team whose time runs out fails, its captain is told and gets the fee back', async () => {
  const leader = adult()
  const { order, teamSignNo } = await paidTeam(leader)
  await joinTeam(adult(), teamSignNo)
  // 23 hours after payment the team still gathers players; two more hours take it past its limit.
  later(23)
  expect((await teamOf(leader, teamSignNo)).teamStatus).toBe('0')
  later(2)
  expect((await orderOf(leader, order)).refundStatus).toBe('1')
  // The failed team still reports both players, but they no longer block a new entry, as the last
  // line shows for the leader.
  expect(await teamOf(leader, teamSignNo)).toMatchObject({ teamStatus: '2', teamPlayerNum: '2' })
  expect(messagesOf(personFor(leader.phone)).map(({ messageTitle }) => messageTitle)).toEqual(['组队失败'])
  expect((await joinTeam(adult(), teamSignNo)).code).not.toBe(200)
  expect((await createTeam(leader)).code).toBe(200)
})

test('where each player pays, a place counts once paid, and all get their money back if the team fails', async () => {
  const created = await post<EntryOrder>(
    '/koru/mobile/qxOrderInfo/qxCreate',
    { ...group('Q10184'), teamName: '小队' },
    coach,
  )
  const { teamSignNo } = created.data.qxSignupInfo!
  // Creating this team costs the coach nothing, so there is no order to pay; each player's place
  // gets an order of its own.
  expect(created.data.orderId).toBeUndefined()
  const join = (userId: string, more = {}) =>
    post<EntryOrder>('/koru/mobile/qxSignupInfo/joinTeam', { teamSignNo, userId, ...more }, mother)

  expect((await join('P800112')).msg).toBe('请选择已绑定的球员')
  // The coupon is the mother's but made out to P800021, so it must not pay for P800022.
  const hers = giveCoupon(personFor(mother.phone), {
    couponName: '券',
    bussType: '2',
    discountAmt: 8,
    userId: 'P800021',
  })
  expect((await join('P800022', { couponDistriNo: hers.couponDistriNo })).msg).toBe('优惠券不可用')
  const { data: order } = await join('P800022')
  // An unpaid place is not counted in the team's number; the same query gives 1 after payment.
  expect((await teamOf(coach, teamSignNo)).teamPlayerNum).toBe('0')
  await pay(mother, order)
  expect((await teamOf(coach, teamSignNo)).teamPlayerNum).toBe('1')

  // The refund has not started after 47 hours but has after 49. The paid amount of 88 stays on the
  // order.
  later(47)
  expect((await orderOf(mother, order)).refundStatus).toBe('0')
  later(2)
  expect(await orderOf(mother, order)).toMatchObject({ refundStatus: '1', payAmt: 88 })
})

describe('a 3x3 team is refused', () => {
  // Each row gives the expected message, what differs in the wish and, if needed, in the profile.
  // A new adult enters each time, so nothing but that difference should cause the refusal. W101,
  // for example, is a real qualified team, but of another leader.
  test.each<[string, object, Partial<Person>?]>([
    ['报名未开始', group('T10011')],
    ['报名已结束', group('T10051')],
    ['该赛事不存在', group('Q10014')],
    ['女子组仅限女性球员报名', group('T10303')],
    ['大学生组限18~24岁，您的年龄不符合要求', group('T10302')],
    ['您未晋级，无法报名！', { ...group('T10071'), teamWhiteNo: 'W101' }],
    ['该球队名称已被使用', { ...group('T10041'), teamName: '星火飞鹰' }],
    ['请输入正确的身高', { height: '18' }],
    ['请先完善个人信息', {}, { isPerfect: '0' }],
  ])('%s', async (message, wish, profile) => {
    expect((await createTeam(adult(profile), wish)).msg).toBe(message)
  })

  test('to someone who plays in the event already', async () => {
    expect((await createTeam(captain, group('T10041'))).msg).toBe('欧阳杰已报名该赛事，不能重复报名')
  })
})

test('orders, personal facts and the invite code go only to those whom they concern', async () => {
  const leader = adult({ idCard: '110101199604010011' })
  const mate = adult()
  const stranger = adult()
  const { order, teamSignNo } = await paidTeam(leader)
  await joinTeam(mate, teamSignNo)
  expect(await teamOf(leader, teamSignNo)).toMatchObject({ orderNo: order.orderId, idCard: '110101199604010011' })
  // A teammate gets no more than a stranger: order number, id card and member details stay with
  // the leader.
  for (const other of [mate, stranger]) {
    const record = await teamOf(other, teamSignNo)
    expect([record.orderNo, record.idCard, record.userMemberInfo]).toEqual([undefined, undefined, undefined])
    const byOrder = await get(`/koru/mobile/ththTeamSignupInfo/querySignDetailByOrderNo/${order.orderId}`, {}, other)
    expect(byOrder.msg).toBe('订单不存在')
    const poster = await post('/koru/mobile/ththTeamSignupInfo/getTeamQrCodeImgUrl', { teamSignNo }, other)
    expect(poster.msg).toBe('只有队长可以邀请球员')
  }
})
