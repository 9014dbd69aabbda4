/*
 * Serves schedules, match pages, rankings and player histories for competitions and youth games. A
 * call first finds its group or event, mostly by `attrId`, and checks the body against it; the
 * world modules then work out the matches or standings, and the records and histories modules
 * shape the answer. Many calls exist under two paths with one handler, which compares the path
 * used with the kind of event. Ranks are numbered before paging, so they run on across pages.
 */
import type { PageQuery } from '@/records/envelope'
import type { GroupQuery, ScheduleQuery, Scorer, Standing } from '@/records/schedules'
import { pick } from '../../../src/common/lib/pick'
import { area } from '../../core/area'
import { paged, refuse } from '../../core/envelope'
import { isAmong } from '../../core/filters'
import { filled, needs, textOf } from '../../core/forms'
import { athleteById } from '../../world/athletes'
import { gameById, groupById, isIndividual, isYouth, type GameEvent } from '../../world/games'
import { planRecord, poolTable, tournamentOf } from '../../world/matches'
import { ownMember } from '../../world/players'
import { orgCode } from '../../world/sample-people'
import { scoringTypeOf } from '../../world/scoring'
import { performancesIn, standingsOf } from '../../world/standings'
import { formedTeams } from '../../world/teams'
import { myMatches, youthHistory } from './histories'
import { matchDetail, rosterRecord, scheduleDays, scoreModels, shotsRecord, standingRecord } from './records'

const both = (call: string) => [`/koru/mobile/ththGoodsScheInfo/${call}`, `/koru/mobile/qxGoodsScheInfo/${call}`]

const groupOf = (attrId?: string) => groupById(attrId) ?? refuse('该组别不存在')

/** Competitions and youth games have calls of their own, which know nothing of each other. */
function checkSide({ url }: Request, event: GameEvent) {
  // The path alone tells which side is asking: `/qx` belongs to youth games. An event of the other
  // kind is refused as if it didn't exist.
  if (url.includes('/qx') !== isYouth(event)) refuse('该赛事不存在')
}

/** The group of an event whose results or entrants are asked for. */
function askedGroup(body: Partial<GroupQuery>) {
  // The group is found by `attrId` alone, and the ids of its event are then checked against those
  // in the body.
  const found = groupOf(body.attrId)
  needs(body, pick(found.event, 'goodsId', 'merchNo', 'orgCode'))
  return found
}

type PlayerQuery = PageQuery & { userId: string }
type RankQuery = GroupQuery & { groupCode: string; stageCode: string; orderByType: number }

export default area(({ post }) => {
  post<GroupQuery>('/koru/mobile/qxGoodsInfo/detailAdded', ({ body }) => {
    const { event, group } = groupOf(body.attrId)
    return planRecord(event, group)
  })

  post<GroupQuery>(
    ['/koru/mobile/ththTeamSignupInfo/queryAllTeamList', '/koru/mobile/qxSignupInfo/queryAllTeamList'],
    ({ body, request }) => {
      const { event, group } = askedGroup(body)
      checkSide(request, event)
      return paged(
        formedTeams(group).map((team) => rosterRecord(team)),
        body,
      )
    },
  )

  post<ScheduleQuery>(both('getSchedules'), ({ body, request }) => {
    const { attrId, teamSignNo, stageCodes, sort } = body
    // Among the results it has filters; the schedule of a team or a group comes without.
    const { event, group } = stageCodes ? askedGroup(body) : groupOf(attrId)
    checkSide(request, event)
    // A sort order belongs to the results list only, where it must be one of the two; without
    // `stageCodes` it has to stay empty.
    needs(body, { goodsId: event.goodsId, sort: stageCodes ? ['sortGroupAsc', 'sortGroupDesc'] : '' })
    // With a `teamSignNo`, a match is kept if the team is on either side. A knockout whose teams
    // aren't known yet is therefore missing from a team's schedule, but not from the group's.
    const matches = tournamentOf(event, group).matches.filter(
      ({ stage, host, guest }) =>
        isAmong(stageCodes, String(stage.stageCode)) &&
        (!teamSignNo || [host, guest].some((side) => side.team()?.teamSignNo === teamSignNo)),
    )
    // `reverse` changes the array in place, which is fine as `filter` has just made it. The days
    // turn round too, since scheduleDays takes them in the order of the matches.
    return scheduleDays(event, sort === 'sortGroupDesc' ? matches.reverse() : matches)
  })

  post<{ scheduleNo: string }>(both('selectScheTeamUserInfo'), ({ body: { scheduleNo }, request }) => {
    // A match number starts with its group's `attrId`, up to the first hyphen, so the group
    // needn't be sent. An unknown group and an unknown match get the same refusal.
    const { event, group } = groupById(textOf(scheduleNo).split('-')[0]) ?? refuse('该场比赛不存在')
    checkSide(request, event)
    const match = tournamentOf(event, group).matches.find((each) => each.scheduleNo === scheduleNo)
    return matchDetail(event, group, match ?? refuse('该场比赛不存在'))
  })

  post<{ goodsId: string }>('/koru/mobile/qxScoreModel/getQxScoreModel', ({ body }) =>
    scoreModels(gameById(body.goodsId) ?? refuse('该赛事不存在')),
  )

  post<RankQuery>(both('selectTeamRankOfMobile'), ({ body, request }) => {
    const { event, group } = askedGroup(body)
    checkSide(request, event)
    needs(body, { orderByType: 2 })
    // Teams come in order of standing, and the position gives the rank. One that hasn't played yet
    // keeps its row but has a null rank.
    const rows = standingsOf(event, group).map((form, at): Standing => ({
      ...standingRecord(form),
      rank: form.outings.length ? at + 1 : null,
    }))
    return paged(rows, body)
  })

  post<RankQuery>(both('selectTeamScoreGroupRank'), ({ body, request }) => {
    const { event, group } = askedGroup(body)
    checkSide(request, event)
    // Pools are asked for by `groupCode`, and the stage code sent along has to be the same.
    needs(body, { orderByType: 3, stageCode: body.groupCode })
    const { pools, matches } = tournamentOf(event, group)
    const pool = pools.find(({ code }) => code === body.groupCode) ?? refuse('该小组不存在')
    // The table is worked out from the pool and the matches of the whole group. Each outing gives
    // one entry against its opponent, with the team's own points first: a 21 to 15 win reads
    // `21:15` here and `15:21` in the opponent's row. Individual events show only won or lost.
    return poolTable(pool, matches).map((form, at): Standing => ({
      ...standingRecord(form),
      rankNumGroup: form.outings.length ? at + 1 : null,
      scoreList: form.outings.map(({ opponent, own, against, won }) => ({
        teamSignNo: opponent.teamSignNo,
        result: won ? '1' : '0',
        resultName: isIndividual(event) ? (won ? '胜' : '负') : `${own.points}:${against.points}`,
      })),
    }))
  })

  post<GroupQuery>('/koru/mobile/ththUserScoreResult/selectUserScoreResultOfMobile', ({ body }) => {
    const { event, group } = askedGroup(body)
    // Events of another scoring type have no shots by player, so their list is empty. Among equal
    // scorers the one with fewer matches comes first.
    const scorers = performancesIn(event, group)
      .filter(({ played }) => played && scoringTypeOf(event) === 2)
      .sort((one, other) => other.scored - one.scored || one.played - other.played)
    // The rank is the place of the first player with the same score, so totals of 30, 25, 25 and
    // 20 give 1, 2, 2 and 4. Matches played affect the order but not the rank.
    const rows = scorers.map(({ userId, team, scored, counts, played }): Scorer => {
      const { name, idPhotoUrl } = athleteById(userId)!
      return {
        ...shotsRecord(scored, counts),
        userId,
        idPhotoUrl,
        userName: name,
        teamName: team.teamName,
        totalCount: played,
        rankNumGroup: scorers.findIndex((other) => other.scored === scored) + 1,
      }
    })
    return paged(rows, body)
  })

  // ownMember settles whose matches are read, and a user who asks for somebody else's player is
  // refused.
  post<PlayerQuery>('/koru/mobile/ththTeamSignupInfo/queryMyMatchList', ({ user, body }) =>
    paged(myMatches(ownMember(user, body.userId)), body),
  )

  // Open to all: a player's profile shows it too.
  post<PlayerQuery & { orgCode: string; isRank: string }>(
    '/koru/mobile/qxSignupInfo/queryHistoryGoodsInFoByUser',
    ({ body }) => {
      needs(body, { userId: filled })
      // `orgCode` and `isRank` are checked as soon as either is sent; a call with neither skips
      // them.
      if (body.orgCode || body.isRank) needs(body, { orgCode, isRank: 2 })
      return paged(youthHistory(body.userId ?? ''), body)
    },
  )
})
