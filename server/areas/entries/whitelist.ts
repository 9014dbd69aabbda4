/*
 * Keeps the teams that have qualified for events and finds those of one leader in one group. The
 * table is turned into full records once, when the module loads, and lookups filter these.
 */
import type { WhiteTeam } from '@/records/games'
import { pick } from '../../../src/common/lib/pick'
import { gameById, isYouth, type Division, type Group } from '../../world/games'
import { personFor, type Person } from '../../world/people'

/**
 * Group and leader serve only the lookup; `pick` leaves them out of what is returned.
 */
interface Qualified extends WhiteTeam {
  group: Group
  leader: Person
}

/**
 * The order of rows matters: numbers, kit and logos come from a row's position, so a row put in
 * the middle renumbers all after it.
 */
const rows: [phone: string, goodsId: string, Division, teamName: string][] = [
  ['13800000008', 'T1007', 'open', '星火飞鹰'],
  ['13800000008', 'T1007', 'open', '华南联队'],
  ['13800000011', 'T1007', 'open', '天山雪豹篮球战队'],
  ['13800000003', 'Q1007', 'u12', '朝阳小飞侠'],
  ['13800000003', 'Q1007', 'u12', '朝阳二队'],
  ['13800000003', 'Q1007', 'u14', '朝阳少年队'],
]

const qualified = rows.map(([phone, goodsId, division, teamName], at): Qualified => {
  const event = gameById(goodsId)!
  // The lookup compares people by identity, so `personFor` has to give the same object here as for
  // the logged-in user.
  const leader = personFor(phone)
  const members: Partial<WhiteTeam> = isYouth(event)
    ? {
        qxTeamWhiteUserList: [
          { userTeamIdentity: '1', userName: leader.name, phoneNumber: phone },
          { userTeamIdentity: '2', userName: '孙晓雯', phoneNumber: '13800000004' },
        ],
      }
    : { ththTeamWhiteUserList: [{ userId: leader.userId, clothsNumber: String(23 + at), clothingSize: 'XL' }] }
  // The first row becomes W101 with logo 200 and shirt number 23. Rows at index 1 and 4 get no
  // logo. The `!` relies on the event having a group of that division.
  return {
    ...members,
    teamWhiteNo: `W${101 + at}`,
    teamName,
    teamLogo: at % 3 === 1 ? '' : `/files/sample/logo/${200 + at}.png`,
    group: event.groups.find((each) => each.division === division)!,
    leader,
  }
})

/** The teams with which someone has qualified for a group. */
export const whiteTeamsOf = (user: Person, attrId?: string): WhiteTeam[] =>
  qualified
    .filter(({ leader, group }) => leader === user && group.attrId === attrId)
    .map((team) => pick(team, 'teamWhiteNo', 'teamName', 'teamLogo', 'ththTeamWhiteUserList', 'qxTeamWhiteUserList'))
