/*
 * Builds the teams that the sample world starts with. At load it enrols the sample people and
 * fills their sides up with sample players. `sampleTeams` then makes teams in two passes: fixed
 * entries of the sample people, and fields of clubs for the events in `games`. Both passes end in
 * `team`, which draws a number for the event, so the order of building decides who gets which
 * number. The regular sides are rationed through a set that outlives the call.
 */
import { MINUTE } from '../../src/common/lib/time'
import { nthOf } from '../core/lists'
import { athleteById, enrol } from './athletes'
import { hoursAgo, later, statusOf } from './calendar'
import { gameById, games, isIndividual, isYouth, type Division, type GameEvent, type Group } from './games'
import { personFor, type Person } from './people'
import { playersOf } from './players'
import { clubs, sampleClub, type Club } from './sample-clubs'
import { sampleName } from './sample-names'
import { newPlayer, newStaff, nextTeamNo } from './team-parts'
import type { Team } from './teams'

/** A club that one of the sample people leads. */
type Side = Club & { leader?: Person }

const mother = personFor('13800000002')
const coach = personFor('13800000003')
const captain = personFor('13800000008')
const veteran = personFor('13800000011')

const childrenOf = (person: Person) => playersOf(person).map((player) => enrol(person, player))
/**
 * The order of `playersOf` matters: this account's first player joins the u12 side below, the
 * second the u10 side.
 */
const [yinuo = '', yihang = ''] = childrenOf(mother)
const [gulimire = '', aili = ''] = childrenOf(veteran)

/** A sample club around the given players. */
function side(division: Division, teamName: string, userIds: string[], size: number, leader?: Person): Side {
  // The sample club supplies the remaining places: a size of 5 with one given player asks for 4.
  const club = sampleClub(division, size - userIds.length)
  // The given players stay in front, because `only` cuts from the end and `team` takes the first
  // one as registrant where there is no staff.
  return { ...club, teamName, leader, userIds: [...userIds, ...club.userIds] }
}

const eagles = side('open', '星火飞鹰', [enrol(captain)], 5, captain)
const leopards = side('open', '天山雪豹篮球战队', [enrol(veteran)], 4, veteran)
const flyers = side('u12', '朝阳小飞侠', [yinuo], 5, coach)

/** The sides of the sample people, which have played in most events of their division. */
const regulars: Partial<Record<Division, Side[]>> = {
  open: [eagles, leopards],
  u10: [side('u10', '朝阳小虎队', [yihang], 4)],
  u12: [flyers, side('u12', '红山小骏马', [aili], 4)],
  u14: [side('u14', '天山雪莲', [gulimire], 4, veteran)],
}

function team(event: GameEvent, group: Group, club: Side, signTime: string, state: Team['state'] = 'formed'): Team {
  const teamSignNo = nextTeamNo(event)
  // The digits behind the prefix, 2001 for QT2001, feed the made-up account, phone numbers, names
  // and sizes.
  const number = Number(teamSignNo.slice(2))
  // A side may be empty only where `hasStaff` holds; any other team takes its registrant from
  // `first`.
  const first = athleteById(club.userIds[0])
  const alone = isIndividual(event)
  const { leader } = club
  const hasStaff = isYouth(event) && !alone
  // Shirt numbers can't clash among the first six players, since each place has its own remainder
  // by 6. An id ending in 003 at place 1 gets (4 % 6) * 6 + 1 + 1 = 26.
  return {
    teamSignNo,
    event,
    group,
    teamName: alone ? first!.name : club.teamName,
    teamLogo: alone ? first!.idPhotoUrl : club.teamLogo,
    registerUserId: hasStaff ? (leader?.registerUserId ?? `69${number}`) : first!.registerUserId,
    createdTime: signTime,
    signTime,
    state,
    orderId: '',
    teamWhiteNo: '',
    players: club.userIds.map((userId, at) =>
      newPlayer(userId, {
        status: state === 'unpaid' ? '0' : '1',
        clothsNumber: String(((Number(userId.slice(-3)) + at) % 6) * 6 + at + 1),
        clothingSize: isYouth(event) ? '' : ['L', 'XL', '2XL'][(number + at) % 3]!,
      }),
    ),
    staff: hasStaff
      ? [
          newStaff(leader?.name ?? club.leaderName, leader?.phoneNumber ?? `1390000${number}`, '1'),
          newStaff(sampleName(number, '0').name, `1370000${number}`, '2'),
          ...(leader ? [newStaff(sampleName(number).name, `1360000${number}`, '3')] : []),
        ]
      : [],
  }
}

const only = (club: Side, count: number): Side => ({ ...club, userIds: club.userIds.slice(0, count) })

/**
 * Never emptied, so a second call of `sampleTeams` finds the same engagements taken and leaves
 * those regulars out.
 */
const engaged = new Set<string>()

/** Of the events that begin on one day, they enter the first. */
function regularsFor({ useStartTime }: GameEvent, { division }: Group): Side[] {
  // The division is part of the key, so a u10 side and a u12 side can enter events with the same
  // start.
  const engagement = `${division} ${useStartTime}`
  if (engaged.has(engagement)) return []
  engaged.add(engagement)
  return regulars[division] ?? []
}

/** The clubs of the event's city come first, guests in turn after them. */
function field(event: GameEvent, group: Group, number: number): Side[] {
  const all = clubs[group.division]
  // `map` makes a new list, so the sort below leaves the shared `clubs` in their order.
  const turned = all.map((_, at) => nthOf(all, at + number * 3))
  const atHome = (club: Club) => Number(club.cityCode === event.cityCode)
  // The sort is stable, so the turn is kept among the home clubs and among the guests.
  const sorted = turned.sort((one, other) => atHome(other) - atHome(one))
  // This returns before `regularsFor`, so the event doesn't use up an engagement. Event 8 gets at
  // most two sides, event 6 none.
  if (statusOf(event) === '5') return sorted.slice(0, number % 6)
  // Every fourth event does without the regulars too, and leaves their engagement free for
  // another.
  const own = number % 4 === 0 ? [] : regularsFor(event, group)
  return [...own, ...sorted].slice(0, group.division === 'open' && number % 2 ? 12 : 8)
}

function entrants(event: GameEvent, number: number): Team[] {
  if (statusOf(event) === '4') return []
  return event.groups.flatMap((group) => {
    const sides = field(event, group, number)
    // Here people compete, not clubs: each club yields up to two sides of one player.
    const entries = isIndividual(event)
      ? sides.flatMap((club) => club.userIds.slice(0, 2).map((userId) => ({ ...club, userIds: [userId] })))
      : sides
    // `at` starts again in each group: the first entry signs 17 minutes after sales open, the
    // second after 450.
    return entries.map((club, at) => team(event, group, club, later(event.buyStartTime, (at * 433 + 17) * MINUTE)))
  })
}

/**
 * The event must exist and have a group of this division; neither look-up has a fallback.
 */
function entry(goodsId: string, division: Division, club: Side, hours: number, state: Team['state']) {
  const event = gameById(goodsId)!
  const group = event.groups.find((each) => each.division === division)!
  return team(event, group, club, hoursAgo(hours), state)
}

/** What the sample people have entered lately: a team in every state, on both sides and under both fee models. */
const lately = (): Team[] => [
  // QT2001: a youth team that looks for players.
  entry('Q1003', 'u12', { ...flyers, userIds: flyers.userIds.slice(1, 3) }, 5, 'forming'),
  entry('Q1001', 'u12', flyers, 70, 'formed'),
  entry('Q1012', 'u12', only(flyers, 0), 2, 'forming'),
  entry('Q1013', 'u12', only(flyers, 2), 120, 'failed'),
  entry('Q1023', 'u12', flyers, 96, 'formed'),
  entry('Q1014', 'u12', only(flyers, 1), 30, 'formed'),
  entry('T1002', 'open', only(eagles, 2), 3, 'forming'),
  entry('T1004', 'open', eagles, 50, 'formed'),
  entry('T1009', 'open', only(eagles, 1), 100, 'failed'),
  entry('T1016', 'open', { ...leopards, userIds: [...leopards.userIds, captain.userId] }, 75, 'formed'),
  entry('T1021', 'open', only(eagles, 1), 0, 'unpaid'),
]

/**
 * `lately` runs first, so its entries draw their numbers before the fields do. Sorting afterwards
 * moves teams in the list but changes no number.
 */
export const sampleTeams = (): Team[] =>
  [...lately(), ...games.flatMap((event, at) => entrants(event, at + 1))].sort((one, other) =>
    one.createdTime.localeCompare(other.createdTime),
  )
