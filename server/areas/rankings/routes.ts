/*
 * Answers the ranking, search, profile and history calls for 3x3 and youth players. A handler
 * first checks the body with needs, then has the tables or profiles compute the rows, and cuts
 * them to a page last. Public 3x3 profiles go through playerOf, which leaves youth events out;
 * points of an account are given to its owner. Nothing is kept between calls.
 */
import type { PageQuery } from '@/records/envelope'
import type { EventCopy, PlayerCopy, RankingQuery } from '@/records/rankings'
import { area } from '../../core/area'
import { paged, refuse } from '../../core/envelope'
import { mentions, reaches } from '../../core/filters'
import { filled, needs, present, textOf } from '../../core/forms'
import { isYouth } from '../../world/games'
import { outsideEvents, outsidePlayer } from '../../world/outside-players'
import { playersOf } from '../../world/players'
import { pointKinds, rankedPlayer, youthKinds } from '../../world/points'
import { orgCode } from '../../world/sample-people'
import { athleteOf, teams } from '../../world/teams'
import { accountPoints, history, playerProfile, youthProfile } from './profiles'
import { cityRanks, playerRanks, resultRanks, schoolRanks, totalRanks } from './tables'

type PlayerQuery = PageQuery & { orgCode: string; userId: string; registerUserId: string }

type PointsWish = { tradeTypes: string; integralTypes: string }

const points = '/koru/mobile/koruUserMemberIntegral'

/** A player of 3x3 competitions. Never a youth player: these profiles tell anyone the school, height and weight. */
function playerOf({ userId, registerUserId }: Partial<PlayerQuery>) {
  // Youth events drop out before the search, so somebody who plays only there is refused like an
  // unknown player. If both ids are sent, userId decides.
  const found = teams
    .flatMap((team) => (isYouth(team.event) ? [] : team.players))
    .find((each) => (userId ? each.userId === userId : athleteOf(each).registerUserId === registerUserId))
  return found ? athleteOf(found) : refuse('该球员不存在')
}

/** Those who are found keep their places in the whole country. */
function search(kinds: number[], query: Partial<RankingQuery>) {
  // The ranking is computed without the query and filtered afterwards; passing the query on could
  // count places within a narrower group.
  needs(query, { orgCode })
  return paged(
    playerRanks(kinds).filter(({ userName }) => mentions(query.userName, userName ?? '')),
    query,
  )
}

/** The rankings of the 3x3 hub. */
const hubRanks: Record<string, (query: Partial<RankingQuery>) => unknown[]> = {
  // The keys are the last part of the path, so renaming one changes the address clients call.
  getRegisterUserIntegralRankList: (query) => playerRanks([pointKinds.competitions], query),
  getSchoolIntegralRankList: schoolRanks,
  getCityIntegralRankList: cityRanks,
}

/** What is sent for 3x3 points, and by the boards, which say how deep they reach. */
const ofCompetitions = { orgCode, integralType: pointKinds.competitions }
const inDepth = { orgCode, rank: filled, provinceCode: present, merchNo: present }

export default area(({ post }) => {
  for (const [call, ranks] of Object.entries(hubRanks))
    post<RankingQuery>(`${points}/${call}`, ({ body }) => {
      needs(body, ofCompetitions)
      return paged(ranks(body), body)
    })
  post<RankingQuery>(`${points}/getUserIntegralRankList`, ({ body }) => {
    // Any one of the youth kinds will do, and the ranking is then made for that kind alone.
    needs(body, { ...inDepth, integralType: youthKinds })
    return paged(playerRanks([Number(body.integralType)], body), body)
  })
  post<RankingQuery>('/koru/mobile/qxRank/qxRankList', ({ body }) => {
    needs(body, inDepth)
    // The depth is applied before paging; the other way round, pages would be cut from the full
    // table and could come out short.
    return paged(
      resultRanks(body).filter(({ signRank }) => reaches(body.rank, signRank)),
      body,
    )
  })
  post<RankingQuery>(`${points}/getPlayerIntegralRank`, ({ body }) => {
    needs(body, inDepth)
    return paged(
      totalRanks(body).filter(({ playerRank }) => reaches(body.rank, playerRank)),
      body,
    )
  })

  post<RankingQuery>(`${points}/selectSchoolIntegralRankByNo`, ({ body }) => {
    needs(body, { ...ofCompetitions, schoolNo: filled })
    // Ranked without the query, so the school shows its place among all schools and not one within
    // a filter.
    return schoolRanks().find(({ schoolNo }) => schoolNo === body.schoolNo)
  })
  post<RankingQuery>(`${points}/selectCityIntegralRankByCityCode`, ({ body }) => {
    needs(body, { ...ofCompetitions, cityCode: filled })
    return cityRanks().find(({ cityCode }) => cityCode === body.cityCode)
  })

  post<RankingQuery>(`${points}/getSearchRegisterUserIntegralRankList`, ({ body }) =>
    search([pointKinds.competitions], body),
  )
  post<RankingQuery>(`${points}/getSearchUserIntegralRankList`, ({ body }) => search(youthKinds, body))

  // Anyone may ask for a player's 3x3 points; the other kinds are the asker's own.
  post<PlayerQuery & PointsWish>(`${points}/getRegisterUserIntegralRankDetail`, (call) => {
    const { tradeTypes, integralTypes } = call.body
    // Either sign is enough: trade types, or the coaching kind among the integral types. A missing
    // integralTypes has to pass through textOf before includes can be called on it.
    const isOwn = tradeTypes || textOf(integralTypes).includes(String(pointKinds.coaching))
    if (!isOwn) {
      needs(call.body, { integralTypes: pointKinds.competitions })
      return playerProfile(playerOf(call.body))
    }
    // The id must be the asker's own, and the points are then taken from the signed-in user and
    // not looked up by the id sent.
    needs(call.body, {
      registerUserId: call.user.registerUserId,
      ...(tradeTypes ? { tradeTypes: '0,1,2' } : { integralTypes: '1,2' }),
    })
    return accountPoints(call.user)
  })
  post<PlayerQuery & PointsWish>(`${points}/getUserIntegralRankDetail`, ({ body, visitor }) => {
    needs(body, { integralTypes: youthKinds.join() })
    // A call without a visitor is allowed; it just finds no player of one's own.
    const own = visitor && playersOf(visitor).find(({ userId }) => userId === body.userId)
    const ranked = rankedPlayer(body.userId)
    if (!own && !ranked) refuse('该球员不存在')
    // There are three outcomes: a ranked player of somebody else comes without a balance, one's
    // own unranked player with the balance alone, and one's own ranked player with both.
    return { ...(ranked && youthProfile(ranked)), availableIntegral: own?.availableIntegral }
  })
  post<PlayerQuery>('/koru/mobile/ththTeamSignupInfo/queryHistoryGoodsInFoByUser', ({ body }) => {
    needs(body, { orgCode })
    return paged(history(playerOf(body)), body)
  })

  post<PlayerQuery>('/koru/mobile/ththUserRegMember/queryKoruThThUserInfo', ({ body }): PlayerCopy => {
    needs(body, { orgCode, userId: filled })
    // playerOf comes first, so that a youth player is refused before the outside data is touched.
    const { userId, idPhotoUrl } = playerOf(body)
    const player = outsidePlayer(userId)
    // The field must be text: stringify gives undefined for undefined, so a missing player is sent
    // as the text 'null'.
    return { idPhotoUrl, koruThthUserInfo: JSON.stringify(player ?? null) }
  })
  post<PlayerQuery>('/koru/mobile/ththUserHistoricalEvents/list', ({ body }) => {
    needs(body, { orgCode, userId: filled })
    // Each event is packed as JSON text of its own, so paging still counts events.
    return paged(
      outsideEvents(playerOf(body).userId).map((event): EventCopy => ({ koruHistoricalEvents: JSON.stringify(event) })),
      body,
    )
  })
})
