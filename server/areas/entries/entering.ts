/*
 * Carries out entries: one path builds a new team around its first player or leader, the other
 * adds a player to a team that exists. Each runs its check first, then enrols the athlete,
 * compares the rest of the wish with known facts, and only then hands the result to `addTeam` or
 * `addPlayer`. The order that comes back, if there is one, shapes the reply.
 */
import type { EntryOrder } from '@/records/games'
import { slashDate } from '../../../src/common/lib/time'
import { refuse } from '../../core/envelope'
import { filled, needs, present, textOf } from '../../core/forms'
import { enrol } from '../../world/athletes'
import { timeText } from '../../world/calendar'
import { addPlayer, addTeam } from '../../world/entries'
import { teamRecord } from '../../world/game-records'
import { isYouth } from '../../world/games'
import type { Order } from '../../world/orders'
import { identitiesOf, type Person } from '../../world/people'
import { newPlayer, newStaff, nextTeamNo } from '../../world/team-parts'
import type { Team } from '../../world/teams'
import { checkJoin, checkSignup, factsOf, type Side, type Wish } from './checks'

function measure(value: unknown, name: string, least: number, most: number) {
  // Text that is no number becomes NaN, which fails both comparisons and is refused. A height of
  // '18' fails the lower limit of 100.
  const figure = Number(textOf(value))
  return figure >= least && figure <= most ? String(figure) : refuse(`请输入正确的${name}`)
}

/** What an adult confirms with each entry goes into the profile. */
function enrolAdult(user: Person, wish: Wish) {
  // The set keeps identities unique, so a second entry does not add '4' again.
  const identities = new Set([...identitiesOf(user), '4'])
  // All values are worked out before `Object.assign` runs, so a refused weight or photo leaves the
  // whole profile as it was.
  Object.assign(user, {
    height: measure(wish.height, '身高', 100, 260),
    weight: measure(wish.weight, '体重', 25, 250),
    idPhotoUrl: textOf(wish.idPhotoUrl) || refuse('请上传证件照'),
    registerUserIdentityType: [...identities].join(),
    isRegisterThThPlayer: '1',
  } satisfies Partial<Person>)
  return enrol(user)
}

function answer(team: Team, order?: Order): EntryOrder {
  // Only an unpaid order is reported. Otherwise the reply has no orderId and an amount of 0, from
  // which the adult route sees that nothing is left to pay.
  const due = order?.state === 'unpaid' ? order : undefined
  return {
    orgCode: team.event.orgCode,
    orderId: due?.orderId,
    canpayAmt: due?.canpayAmt ?? 0,
    [isYouth(team.event) ? 'qxSignupInfo' : 'ththTeamSignupInfo']: teamRecord(team),
  }
}

export function create(side: Side, user: Person, wish: Wish): EntryOrder {
  const { event, group, player, white } = checkSignup(side, user, wish)
  // The kit is looked up by the user's own id, so someone missing from the qualified team's list
  // starts with no number or size.
  const kit = white?.ththTeamWhiteUserList?.find(({ userId }) => userId === user.userId)
  const { clothsNumber = '', clothingSize = '' } = kit ?? {}
  // Three cases: a lone player is enrolled, an adult creator is enrolled as first player, and the
  // creator of a youth team gives undefined. That last case starts the team without players and
  // lists the creator as staff.
  const first = player ? enrol(user, player) : side === 'adult' ? enrolAdult(user, wish) : undefined
  const assistant = white?.qxTeamWhiteUserList?.find(({ userTeamIdentity }) => userTeamIdentity === '2')
  needs(wish, {
    merchNo: event.merchNo,
    couponDistriNo: present,
    ...(player && factsOf(player)),
    ...(side === 'adult'
      ? { clothsNumber, clothingSize }
      : {
          goodsCategory: event.goodsCategory,
          userName: player ? '' : filled,
          assLeaderName: assistant?.userName,
          assLeaderPhoneNumber: assistant?.phoneNumber,
        }),
  })
  const team: Team = {
    teamSignNo: nextTeamNo(event),
    event,
    group,
    teamName: player?.name ?? textOf(wish.teamName),
    teamLogo: player?.idPhotoUrl ?? textOf(wish.teamLogo),
    registerUserId: user.registerUserId,
    createdTime: timeText(),
    signTime: timeText(),
    state: 'unpaid',
    orderId: '',
    teamWhiteNo: white?.teamWhiteNo ?? '',
    players: first ? [newPlayer(first, { status: '0', clothsNumber, clothingSize })] : [],
    staff: first ? [] : [newStaff(user.name, user.phoneNumber, '1')],
  }
  // The assistant joins the staff before `addTeam` gets the team, so the team is complete when it
  // is entered.
  if (assistant) team.staff.push(newStaff(assistant.userName, assistant.phoneNumber, '2'))
  return answer(team, addTeam(user, team, wish.couponDistriNo))
}

export function join(side: Side, user: Person, wish: Wish): EntryOrder {
  const { team, player } = checkJoin(side, user, wish)
  if (player) needs(wish, { birthday: slashDate(player.birthday) })
  // Joining asks an adult for height, weight and photo again and updates the profile, just as
  // creating a team does.
  const joining = newPlayer(player ? enrol(user, player) : enrolAdult(user, wish))
  needs(wish, {
    teamLogo: filled,
    // The sex has its name here, and its code where a player enters alone.
    ...(player
      ? { ...factsOf(player), sex: player.sex === '1' ? '男' : '女' }
      : { userId: user.userId, userName: user.name }),
  })
  return answer(team, addPlayer(user, team, joining, wish.couponDistriNo))
}
