/*
 * Turns events, groups, teams and players into the records that lists and detail pages show.
 * `gameDetail` builds on `gameRecord` and `groupRecord`, adding the notice, stock, scoring and
 * plan. Team records combine facts of the team, its event and its group. Numbers such as entries
 * sold are counted at each call, so nothing here has to be kept up to date.
 */
import type { GameDetail, GameGroup, TeamMember, TeamRecord } from '@/records/games'
import { pick } from '../../src/common/lib/pick'
import { statusOf } from './calendar'
import { games, isIndividual, isYouth, type GameEvent, type Group } from './games'
import { planRecord } from './matches'
import { personByPhone } from './people'
import { scoringTypeOf } from './scoring'
import { athleteOf, enteredTeams, isCaptain, playersIn, teamStatusOf, type Team, type TeamPlayer } from './teams'

/** An event as lists show it. */
export function gameRecord(event: GameEvent) {
  // `groups` stays out of the spread because it is the internal form; `gameDetail` adds the public
  // one. An event needs at least one group, since `Math.min` of nothing is Infinity.
  const { groups, ...facts } = event
  const lowest = (price: 'presentPrice' | 'originalPrice') => Math.min(...groups.map((group) => group[price]))
  return {
    ...facts,
    // Nobody can sign up for one that isn't approved.
    status: games.includes(event) ? statusOf(event) : ('3' as const),
    saleNum: enteredTeams(event).length,
    presentPriceMin: lowest('presentPrice'),
    originalPriceMin: lowest('originalPrice'),
  }
}

export function groupRecord(group: Group): GameGroup {
  return {
    ...pick(
      group,
      'attrId',
      'attrName',
      'presentPrice',
      'originalPrice',
      'stock',
      'teamUserMin',
      'allowMinAge',
      'allowMaxAge',
      'allowSex',
    ),
    saleNum: enteredTeams(group).length,
  }
}

function notice(event: GameEvent) {
  // The team size in the text comes from the first group and stands for the whole event, so its
  // groups should share the same limits.
  const { teamUserMin, teamUserMax } = event.groups[0]!
  const entering = isIndividual(event)
    ? '每名球员限报一个组别，由家长在本页面为已绑定的球员报名。'
    : `每队${teamUserMin}至${teamUserMax}名球员，每名球员只能代表一支球队参赛。创建球队后请分享入队码，邀请球员扫码加入。`
  const playing = isIndividual(event)
    ? '球员按抽签顺序上场，各项目得分之和为总成绩。'
    : '先进行小组循环赛，再进行淘汰赛。每场比赛10分钟，率先得到21分或时间结束时领先的球队获胜。'
  return [
    `<h3>报名办法</h3><p>${entering}</p>`,
    `<h3>竞赛办法</h3><p>${playing}</p>`,
    `<h3>参赛提示</h3><p>请于赛前30分钟凭报名证件检录${isYouth(event) ? '，球员须由家长或领队陪同' : ''}。</p>`,
    `<p><img src="${event.detailImg.split(',').at(-1)}" alt="比赛场地"></p>`,
  ].join('')
}

export function gameDetail(event: GameEvent): GameDetail {
  // A group with no stock figure counts as unlimited, which makes the whole sum unlimited: 32 and
  // 32 give 64, but 32 and null give Infinity and so null.
  const stocks = event.groups.map(({ stock }) => stock ?? Infinity)
  const stockSum = stocks.reduce((sum, stock) => sum + stock, 0)
  return {
    ...gameRecord(event),
    context: notice(event),
    signUserHeadImg: enteredTeams(event).map((team) => team.teamLogo || photoOf(team)),
    stockSum: Number.isFinite(stockSum) ? stockSum : null,
    scoringType: scoringTypeOf(event),
    goodsAttrInfoList: event.groups.map((group) => ({ ...groupRecord(group), ...planRecord(event, group) })),
  }
}

/** The photo of whoever stands for a team: its captain, its leader, or the one player. */
function photoOf(team: Team) {
  // A leader on the staff takes precedence and ends the search: if no person has that phone
  // number, the result is empty even when the captain has a photo.
  const leader = team.staff.find(({ level }) => level === '1')
  if (leader) return personByPhone(leader.phoneNumber)?.idPhotoUrl ?? ''
  const first = team.players.find((player) => isCaptain(team, player)) ?? team.players[0]
  return first ? athleteOf(first).idPhotoUrl : ''
}

/** What anyone may know of a team. */
export function teamRecord(team: Team): TeamRecord {
  const { event, group } = team
  // The captain's name is used as the leader's name when there is one; otherwise it comes from the
  // staff of level '1'. Missing staff give an empty name.
  const captain = team.players.find((player) => isCaptain(team, player))
  const nameOf = (level: string) => team.staff.find((each) => each.level === level)?.name ?? ''
  return {
    ...pick(team, 'teamSignNo', 'teamName', 'teamLogo', 'createdTime', 'signTime'),
    createTeamTime: team.signTime,
    ...pick(
      event,
      'goodsId',
      'goodsName',
      'goodsLevel',
      'goodsType',
      'goodsCategory',
      'feeModel',
      'orgCode',
      'useStartTime',
      'useEndTime',
      'provinceName',
      'cityName',
      'areaName',
      'detailAddr',
    ),
    goodsThumbnail: event.thumbnail,
    goodsStatus: statusOf(event),
    ...pick(group, 'attrId', 'attrName', 'teamUserMin'),
    idPhotoUrl: photoOf(team),
    teamLeaderUserName: captain ? athleteOf(captain).name : nameOf('1'),
    assTeamUserName: nameOf('2'),
    teamStatus: teamStatusOf(team),
    teamPlayerNum: String(playersIn(team).length),
  }
}

/** What anyone may know of a team's players, in their order. */
export const memberRecords = (team: Team, players: TeamPlayer[] = playersIn(team)): TeamMember[] =>
  players.map((player, at) => {
    // The place in the list decides the position: indexes 0 to 3 get '0' and the fifth player,
    // index 4, gets '1' with `sort` 5. Passing a filtered list therefore renumbers the players.
    const { name, idPhotoUrl } = athleteOf(player)
    return {
      ...pick(player, 'id', 'userId', 'status', 'clothsNumber'),
      idPhotoUrl,
      teamSignNo: team.teamSignNo,
      userName: name,
      isLeader: isCaptain(team, player) ? 1 : 0,
      userTeamIdentity: '3',
      userTeamIdentityLevel: '5',
      userPosition: at < 4 ? '0' : '1',
      sort: at + 1,
    }
  })
