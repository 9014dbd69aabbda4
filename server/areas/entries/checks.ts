/*
 * Decides who may enter an event, either with a new team or lone player or by taking a place in an
 * existing team. Both main checks settle the event and group first, then go through the switch,
 * the dates, the profile or bound player, open orders and the athlete. The first rule that fails
 * ends the check through `refuse`, so later steps can rely on the earlier ones. On success they
 * return the event objects and player they found, and the caller works on with those instead of
 * the raw wish.
 */
import type { EntryRequest } from '@/records/games'
import { pick } from '../../../src/common/lib/pick'
import { slashDate } from '../../../src/common/lib/time'
import { refuse } from '../../core/envelope'
import { filled, needs, textOf } from '../../core/forms'
import { ageOf } from '../../world/athletes'
import { statusOf } from '../../world/calendar'
import { unpaidEntries } from '../../world/entries'
import { groupById, isIndividual, isYouth, type GameEvent, type Group } from '../../world/games'
import { findParam } from '../../world/params'
import type { Person } from '../../world/people'
import { playersOf, type Player } from '../../world/players'
import { checkTeamName, isEntered, teamByNo, teams, type Team } from '../../world/teams'
import { whiteTeamsOf } from './whitelist'

export type Side = 'adult' | 'youth'
export type Wish = Partial<EntryRequest>

export const isOn = (side: Side, event: GameEvent) => isYouth(event) === (side === 'youth')

/** Those that hold a place, or will once they are paid. */
const standing = () => teams.filter(({ state }) => state !== 'failed')

function checkSwitch(side: Side) {
  // The `!` takes both parameters as present. A value1 of '3' closes entries for that side, and
  // value2 is the message shown.
  const { value1, value2 } = findParam(side === 'youth' ? 'qxMobileSignUp' : 'ththMobileSignUp')!
  if (value1 === '3') refuse(value2)
}

const checkProfile = (user: Person) => user.isPerfect === '1' || refuse('请先完善个人信息')

/**
 * Searches only the players bound to this user, so the id of another family's child is refused
 * just like an unknown one.
 */
const boundPlayer = (user: Person, { userId }: Wish) =>
  playersOf(user).find((player) => player.userId === userId) ?? refuse('请选择已绑定的球员')

function checkUnpaid(user: Person, event: GameEvent, player?: Player) {
  // With a player, only that player's open order blocks, so a guardian can have unpaid entries for
  // two children in one event. Without one, any open order of the user in the event blocks.
  const isOpen = unpaidEntries(user).some(
    (entry) => entry.team.event === event && (!player || entry.player?.userId === player.userId),
  )
  if (isOpen) refuse('该赛事存在未完成的订单，请先到“我的报名”中处理', 701)
}

/**
 * Both limits are inclusive: in a group for 18 to 24, ages 18 and 24 fit and 25 does not.
 */
const fitsAge = (who: Person | Player, { allowMinAge, allowMaxAge }: Group) =>
  ageOf(who) >= allowMinAge && ageOf(who) <= allowMaxAge

const ageRule = ({ attrName, allowMinAge, allowMaxAge }: Group) => `${attrName}限${allowMinAge}~${allowMaxAge}岁`

function checkAthlete(who: Person | Player, event: GameEvent, group: Group) {
  // A player with status '2' no longer counts as playing, and `standing` leaves out failed teams,
  // so either way the person can enter the event again.
  const plays = (team: Team) => team.players.some(({ userId, status }) => userId === who.userId && status !== '2')
  if (standing().some((team) => team.event === event && plays(team))) refuse(`${who.name}已报名该赛事，不能重复报名`)
  if (group.division === 'women' && who.sex !== '0') refuse('女子组仅限女性球员报名')
  // Youth events skip the age here because `warnOfAge` asks about it separately, with a code that
  // lets the guardian go on.
  if (!isYouth(event) && !fitsAge(who, group)) refuse(`${ageRule(group)}，您的年龄不符合要求`)
}

/** A youth player may play in another age group, once the guardian has been asked. */
export function warnOfAge({ player, group }: { player?: Player; group: Group }) {
  if (player && !fitsAge(player, group)) refuse(`${ageRule(group)}，${player.name}的年龄不符，是否继续报名？`, 704)
  return true
}

function whiteTeam(user: Person, { attrId }: Group, { teamWhiteNo }: Wish) {
  const white = whiteTeamsOf(user, attrId).find((each) => each.teamWhiteNo === teamWhiteNo)
  if (!white) refuse('您未晋级，无法报名！')
  // A qualified team enters once. An unpaid entry already uses up its number, while a failed one
  // gives it back.
  if (standing().some((team) => team.teamWhiteNo === teamWhiteNo)) refuse('该球队已报名')
  return white
}

/** Under which an entry names whoever makes it. */
export const keyOf = (side: Side, { userId, registerUserId }: Person) => (side === 'adult' ? userId : registerUserId)

/** For `needs`: a player's photo, which old records lack. */
const photoOf = ({ idPhotoUrl }: Player) => idPhotoUrl && filled

/** For `needs`: what an entry repeats of a youth player. */
export const factsOf = (player: Player) => ({
  ...pick(player, 'name', 'nameSpell', 'countryCode', 'countryName', 'idCard'),
  idPhotoUrl: photoOf(player),
})

/** Refuses unless this person may enter a new team, or a player alone. */
export function checkSignup(side: Side, user: Person, wish: Wish) {
  const { event, group } = groupById(wish.attrId) ?? refuse('该组别不存在')
  // The wish names the event and the group separately, so the two must agree, and the event must
  // belong to the side whose route was called.
  if (event.goodsId !== wish.goodsId || !isOn(side, event)) refuse('该赛事不存在')
  checkSwitch(side)
  if (statusOf(event) !== '5') refuse(statusOf(event) === '4' ? '报名未开始' : '报名已结束')

  // A player is set only for an individual event. The steps below read its absence as "a team is
  // being entered".
  const player = isIndividual(event) ? boundPlayer(user, wish) : undefined
  if (!player) checkProfile(user)
  checkUnpaid(user, event, player)
  // Whoever enters a youth team only leads it, so no athlete is checked; an adult who creates a
  // team also plays in it.
  if (player || side === 'adult') checkAthlete(player ?? user, event, group)
  const white = event.teamWhiteModel === '1' ? whiteTeam(user, group, wish) : undefined
  needs(wish, {
    orgCode: event.orgCode,
    userId: player?.userId ?? keyOf(side, user),
    teamWhiteNo: white?.teamWhiteNo,
    ...(player && {
      ...pick(player, 'nameSpell', 'sex', 'countryCode', 'countryName', 'idCard'),
      birthday: slashDate(player.birthday),
      teamName: player.name,
      teamLogo: photoOf(player),
    }),
  })
  if (!player) checkTeamName(textOf(wish.teamName), group)
  // Unpaid teams take a place too. With a stock of 16 and 16 standing teams the next is refused; a
  // group without a stock has no limit.
  if (standing().filter((team) => team.group === group).length >= (group.stock ?? Infinity)) refuse('该组别名额已满')
  return { event, group, player, white }
}

/** The team that a code invites to. */
export function invitingTeam(side: Side, teamSignNo?: string): Team {
  const team = teamByNo(teamSignNo)
  const invites = team && isOn(side, team.event) && !isIndividual(team.event) && isEntered(team)
  return invites ? team : refuse('该球队不存在或已停止招募')
}

/** Refuses unless this person, or the youth player they name, may join the team. */
export function checkJoin(side: Side, user: Person, wish: Wish) {
  const team = invitingTeam(side, wish.teamSignNo)
  const { event, group } = team
  checkSwitch(side)
  // Status '7' still lets players join, although `checkSignup` takes no new team then.
  if (!['5', '7'].includes(statusOf(event))) refuse('比赛已开始，不能再加入球队')

  // In youth teams the caller is the guardian and the named child takes the place; adults join for
  // themselves.
  const player = side === 'youth' ? boundPlayer(user, wish) : undefined
  if (!player) checkProfile(user)
  checkUnpaid(user, event, player)
  checkAthlete(player ?? user, event, group)
  // The team may have been renamed since its code was scanned.
  needs(wish, { goodsId: event.goodsId, attrId: group.attrId, orgCode: event.orgCode, teamName: filled })
  // Players with status '2' free their places. With a limit of 6, a sixth player gets in while
  // five count, and a seventh is refused.
  if (team.players.filter(({ status }) => status !== '2').length >= group.teamUserMax) refuse('该球队人数已满')
  return { team, group, player }
}
