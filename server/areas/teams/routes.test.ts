/*
 * Drives the team endpoints through one test server, signing in by phone number as a leader, a
 * plain member or a stranger, and checks replies as well as the stored teams. The server and its
 * sample world are shared by the tests, so a removal or an added coach stays for those that
 * follow. For that reason the tests that change something mostly work on different teams or on
 * different players of a team.
 */
import { expect, test } from 'vitest'
import type { OwnTeam } from '@/records/teams'
import { testServer } from '../../testing'
import { entryOrder } from '../../world/entries'
import { teamByNo } from '../../world/teams'

const server = await testServer()
const mother = '13800000002'
const coach = '13800000003'
const captain = '13800000008'
const veteran = '13800000011'
const stranger = '13800000010'

/**
 * The phone number decides who is signed in for this one call, so a test can switch users from
 * line to line.
 */
const post = <Data>(phone: string, path: string, body: object) =>
  server.post<Data>(`/koru/mobile/${path}`, body, { phone })
/**
 * Asks for the four states at once, so that what is missing from the reply was held back by the
 * server and not by the query.
 */
const youthTeam = (phone: string, teamSignNo: string) =>
  post<OwnTeam>(phone, 'qxSignupInfo/queryTeamMemberByTeamSignNo', { teamSignNo, status: '0,1,2,4' })
/**
 * Fit for members of the team only: a refused reply has null data, and reading the list from it
 * throws.
 */
const membersOf = async (phone: string, teamSignNo: string) => (await youthTeam(phone, teamSignNo)).data.qxTeamUserList!
/**
 * The position in the given array becomes the new sort, from 1, so passing a reversed list asks
 * for the reversed order.
 */
const rowsOf = (members: { id: string }[]) => members.map(({ id }, at) => ({ id, sort: at + 1 }))
/**
 * Youth removal names just the row; the server has to find the team from that id, unlike the adult
 * call, which sends the team number too.
 */
const removeYouth = (phone: string, id: string) => post(phone, 'qxTeamUser/deleteTeamMember', { id })
const addStaff = (phone: string, teamSignNo: string, phoneNumber: string, userTeamIdentityLevel: string) =>
  post(phone, 'qxTeamUser/addManagement', { teamSignNo, name: '赵教练', phoneNumber, userTeamIdentityLevel })

test('only its members see a team', async () => {
  const adult = await server.get(
    '/koru/mobile/ththTeamSignupInfo/queryTeamMemberByTeamSignNo/TT2008',
    {},
    { phone: veteran },
  )
  // The same message is expected from the adult and the youth endpoint, together with null data,
  // so no part of the team leaks out with the refusal.
  for (const reply of [adult, await youthTeam(stranger, 'QT2002')]) {
    expect(reply).toMatchObject({ msg: '您不是该球队的成员', data: null })
  }
})

test('neither a stranger nor a plain member changes a team', async () => {
  const adult = teamByNo('TT2010')!
  const youth = teamByNo('QT2002')!
  // The two teams are the live stored objects, so a deep copy is needed to notice a change made in
  // place.
  const before = structuredClone([adult, youth])
  // Each row is tried twice below: by a plain member, who is told that a role is lacking, and by a
  // stranger, who is told of not belonging. The path is passed to expect as a label, so a failure
  // names the endpoint.
  const changes: [member: string, path: string, body: object][] = [
    [captain, 'ththTeamSignupInfo/updateTeamInfo', { teamSignNo: 'TT2010', teamName: '别人的队' }],
    [captain, 'ththTeamUser/updateUserPosition', { ththTeamUserList: rowsOf(adult.players.toReversed()) }],
    [captain, 'ththTeamUser/deleteTeamMember', { teamSignNo: 'TT2010', userId: adult.players[1]!.userId }],
    [mother, 'qxSignupInfo/updateTeamInfo', { teamSignNo: 'QT2002', teamName: '别人的队' }],
    [mother, 'qxTeamUser/updateUserPosition', { qxTeamUserList: rowsOf(youth.staff.toReversed()) }],
    [mother, 'qxTeamUser/deleteTeamMember', { id: youth.players[1]!.id }],
    [
      mother,
      'qxTeamUser/addManagement',
      { teamSignNo: 'QT2002', name: '陈静', phoneNumber: mother, userTeamIdentityLevel: '2' },
    ],
  ]
  for (const [member, path, body] of changes) {
    expect((await post(member, path, body)).msg, path).toMatch(/^只有/)
    expect((await post(stranger, path, body)).msg, path).toBe('您不是该球队的成员')
  }
  // One row belongs to the coach's team and one to another team. The order as a whole has to be
  // refused, and the comparison below also proves that the valid first row was not applied by
  // itself.
  const mixed = rowsOf([youth.players[1]!, teamByNo('QT2005')!.players[0]!])
  expect((await post(coach, 'qxTeamUser/updateUserPosition', { qxTeamUserList: mixed })).msg).toMatch('成员已变更')
  expect([adult, youth]).toEqual(before)
})

test('an added assistant leader manages the players but not the staff, a coach only orders them, and a removed one is out', async () => {
  const assistant = '13900007001'
  const trainer = '13900007002'
  await addStaff(coach, 'QT2003', assistant, '2')
  await addStaff(coach, 'QT2003', trainer, '3')
  const rename = (phone: string) =>
    post(phone, 'qxSignupInfo/updateTeamInfo', { teamSignNo: 'QT2003', teamName: '新队名' })
  expect((await rename(trainer)).msg).toBe('只有领队可以管理球队')
  expect((await rename(assistant)).msg).toBe('修改成功')

  // This is the stored array itself, read after both additions. The comparison below therefore
  // holds only if reordering changes that array in place.
  const { staff } = teamByNo('QT2003')!
  // Swaps places 1 and 2 and leaves the rest, so with three or more staff before the additions the
  // assistant stays second from the end and the trainer last. The later removals by at(-1) and
  // at(-2) count on this.
  const order = [staff[0]!, staff[2]!, staff[1]!, ...staff.slice(3)]
  await post(trainer, 'qxTeamUser/updateUserPosition', { qxTeamUserList: rowsOf(order) })
  expect(staff).toEqual(order)

  expect((await addStaff(assistant, 'QT2003', '13900007003', '3')).msg).toMatch('只有领队')
  expect((await removeYouth(assistant, staff.at(-1)!.id)).msg).toMatch('只有领队')
  // Level '1' cannot be handed out by adding someone, not even by the leader.
  expect((await addStaff(coach, 'QT2003', '13900007003', '1')).msg).toBe('请选择身份等级')
  // The phone number is what must be unique in a team, so another level does not let the same
  // number in again.
  expect((await addStaff(coach, 'QT2003', trainer, '4')).msg).toBe('该手机号已在球队中')
  expect((await removeYouth(coach, staff[0]!.id)).msg).toBe('领队不能被删除')

  await removeYouth(coach, staff.at(-2)!.id)
  // The same rename succeeded earlier, so the refusal shows that the rights ended with the removal
  // and were not kept from sign-in.
  expect((await rename(assistant)).msg).toBe('您不是该球队的成员')
})

test('a removed player is paid back once, and only the leaders know of it', async () => {
  const player = teamByNo('QT2005')!.players[1]!
  expect((await removeYouth(coach, player.id)).code).toBe(200)
  // Removing the player also refunds the order, and the second removal is refused before it could
  // pay back again.
  expect(entryOrder(player.orderId)?.state).toBe('refunded')
  expect((await removeYouth(coach, player.id)).msg).toBe('该队员已不在球队中')

  expect((await membersOf(coach, 'QT2005')).at(-1)).toMatchObject({ id: player.id, status: '2' })
  const seen = await membersOf(mother, 'QT2005')
  // Keeps a row if it is the removed player or if it shows a payment, so an empty result proves
  // both points for the plain member.
  expect(seen.filter(({ id, koruOrderInfo }) => id === player.id || koruOrderInfo)).toEqual([])
})

test('a player whose refund waits for its decision stays until then', async () => {
  const { id, orderId } = teamByNo('QT2005')!.players[0]!
  await post(mother, 'koruRefundApply/apply', { orderId, refundAuditInfo: '生病', refundAuditImg: '[]' })
  // The refund has been asked for but not decided, which shows as '4' while the player is still in
  // the team.
  expect((await membersOf(coach, 'QT2005')).find((member) => member.id === id)?.status).toBe('4')
  expect((await removeYouth(coach, id)).msg).toBe('该球员的退款申请正在审核中')
})

test.each([
  ['TT2008', 0, '队长不能被移除'],
  ['TT2075', 1, '比赛已开始，不能移除队员'],
  ['TT2009', 0, '组队失败的球队不能修改'],
])('in %s player %i is not removed: %s', async (teamSignNo, at, msg) => {
  // The same captain sends the three requests, so the refusals come from the state of the team or
  // the player picked by index, not from a missing role.
  const { userId } = teamByNo(teamSignNo)!.players[at]!
  expect(await post(captain, 'ththTeamUser/deleteTeamMember', { teamSignNo, userId })).toMatchObject({ msg })
})

test('after sign-up has closed a team keeps its minimum', async () => {
  // The players are taken out of the list before the first removal, so third still means the same
  // person afterwards.
  const [, second, third] = teamByNo('TT2037')!.players
  const remove = (userId?: string) => post(veteran, 'ththTeamUser/deleteTeamMember', { teamSignNo: 'TT2037', userId })
  expect((await remove(second?.userId)).msg).toBe('移除成功')
  // The first removal was allowed and this one would go below three, so the sample team starts
  // with four players: 4 to 3 passes, 3 to 2 does not.
  expect((await remove(third?.userId)).msg).toBe('报名已截止，球员不能少于3人')
})
