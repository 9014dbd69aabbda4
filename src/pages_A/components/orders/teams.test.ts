/*
 * Checks a team's buttons and its countdown. Each case spreads one of the base teams below and
 * overrides what it is about, and the buttons are joined by spaces, so their order is tested too.
 */
import { expect, test, vi } from 'vitest'
import type { MyTeam } from '@/records/orders'
import { teamActions, teamWindow } from './teams'

vi.mock('@/common/lib/request', () => ({}))
vi.mock('@/platform/phone/storage')

const adult: Partial<MyTeam> = { orderCategory: '2', teamStatus: '1', isLeader: 1, payStatus: '2' }
const youth: Partial<MyTeam> = {
  orderCategory: '4',
  teamStatus: '0',
  userTeamIdentity: '1',
  userTeamIdentityLevel: '1',
}
/**
 * Meets every condition for deletion when the user is "me". The two cases after it change the
 * owner and then the fee model, and each alone takes the delete button away.
 */
const empty: Partial<MyTeam> = {
  ...youth,
  registerUserId: 'me',
  feeModel: '2',
  qxTeamIsDelete: '0',
  teamPlayerNum: '0',
}

test.each<[Partial<MyTeam>, string]>([
  [adult, '查看赛程 管理队员'],
  [{ ...adult, teamStatus: '0', isLeader: 0 }, '查看队员'],
  [{ ...adult, teamStatus: '2' }, '查看队员'],
  [{ ...adult, payStatus: '3' }, ''],
  [empty, '删除球队 下载入队码 球队管理'],
  [{ ...empty, registerUserId: 'another' }, '下载入队码 球队管理'],
  [{ ...empty, feeModel: '1' }, '下载入队码 球队管理'],
  [{ ...youth, teamStatus: '1', userTeamIdentityLevel: '3' }, '查看赛程 球队管理'],
  [{ ...youth, userTeamIdentity: '3' }, '查看球队'],
  [{ ...youth, teamStatus: '2' }, ''],
])('%j offers "%s"', (team, buttons) => {
  expect(teamActions(team, 'me').join(' ')).toBe(buttons)
})

test('an unpaid team counts down its payment, any other the time that its side allows for forming', () => {
  // Words stand for the times because `teamWindow` hands them on without reading them. Only the
  // first team is unpaid, so only it counts from `addTime`, though all three have the same
  // `orderStatus`.
  const times: Partial<MyTeam> = { registerUserId: 'me', orderStatus: '2', addTime: 'ordered', signTime: 'signed' }
  const teams: Partial<MyTeam>[] = [{ ...adult, payStatus: '0' }, adult, youth]
  expect(teams.map((team) => teamWindow({ ...times, ...team }))).toEqual([
    { within: 'paramTimeData', since: 'ordered' },
    { within: 'teamInvalidSeconds', since: 'signed' },
    { within: 'qxparamTimeData', since: 'signed' },
  ])
})
