import type { PageQuery } from '@/records/envelope'
import type { EventCopy, PlayerCopy, RankingQuery } from '@/records/rankings'
import { area } from '../../core/area'
import { paged, refuse } from '../../core/envelope'
import { mentions, reaches } from '../../core/filters'
import { needs, present, textOf } from '../../core/forms'
import { isYouth } from '../../world/games'
import { outsideEvents, outsidePlayer } from '../../world/outside-players'
import { playersOf } from '../../world/players'
import { pointKinds, rankedPlayer, youthKinds } from '../../world/points'
import { athleteOf, teams } from '../../world/teams'
import { accountPoints, history, playerProfile, youthProfile } from './profiles'
import { cityRanks, playerRanks, resultRanks, schoolRanks, totalRanks } from './tables'

type PlayerQuery = PageQuery & { userId: string; registerUserId: string }

type PointsWish = { tradeTypes: string; integralTypes: string }

const points = '/koru/mobile/koruUserMemberIntegral'

/** A player of 3x3 competitions. Never a youth player: these profiles tell anyone the school, height and weight. */
function playerOf({ userId, registerUserId }: Partial<PlayerQuery>) {
  const found = teams
    .flatMap((team) => (isYouth(team.event) ? [] : team.players))
    .find((each) => (userId ? each.userId === userId : athleteOf(each).registerUserId === registerUserId))
  return found ? athleteOf(found) : refuse('该球员不存在')
}

/** Those who are found keep their places in the whole country. */
function search(kinds: number[], query: Partial<RankingQuery>) {
  return paged(
    playerRanks(kinds).filter(({ userName }) => mentions(query.userName, userName ?? '')),
    query,
  )
}

export default area(({ post }) => {
  post<RankingQuery>([`${points}/getRegisterUserIntegralRankList`, `${points}/getUserIntegralRankList`], ({ body }) =>
    paged(playerRanks([Number(body.integralType)], body), body),
  )
  post<RankingQuery>(`${points}/getSchoolIntegralRankList`, ({ body }) => paged(schoolRanks(), body))
  post<RankingQuery>(`${points}/getCityIntegralRankList`, ({ body }) => paged(cityRanks(), body))
  post<RankingQuery>('/koru/mobile/qxRank/qxRankList', ({ body }) => {
    needs(body, { merchNo: present })
    return paged(
      resultRanks(body).filter(({ signRank }) => reaches(body.rank, signRank)),
      body,
    )
  })
  post<RankingQuery>(`${points}/getPlayerIntegralRank`, ({ body }) => {
    needs(body, { merchNo: present })
    return paged(
      totalRanks(body).filter(({ playerRank }) => reaches(body.rank, playerRank)),
      body,
    )
  })

  post<RankingQuery>(`${points}/selectSchoolIntegralRankByNo`, ({ body }) =>
    schoolRanks().find(({ schoolNo }) => schoolNo === body.schoolNo),
  )
  post<RankingQuery>(`${points}/selectCityIntegralRankByCityCode`, ({ body }) =>
    cityRanks().find(({ cityCode }) => cityCode === body.cityCode),
  )

  post<RankingQuery>(`${points}/getSearchRegisterUserIntegralRankList`, ({ body }) =>
    search([pointKinds.competitions], body),
  )
  post<RankingQuery>(`${points}/getSearchUserIntegralRankList`, ({ body }) => search(youthKinds, body))

  // Anyone may ask for a player's 3x3 points; the other kinds are the asker's own.
  post<PlayerQuery & PointsWish>(`${points}/getRegisterUserIntegralRankDetail`, (call) => {
    const { tradeTypes, integralTypes } = call.body
    const isOwn = tradeTypes || textOf(integralTypes).includes(String(pointKinds.coaching))
    return isOwn ? accountPoints(call.user) : playerProfile(playerOf(call.body))
  })
  post<PlayerQuery>(`${points}/getUserIntegralRankDetail`, ({ body, visitor }) => {
    const own = visitor && playersOf(visitor).find(({ userId }) => userId === body.userId)
    const ranked = rankedPlayer(body.userId)
    if (!own && !ranked) refuse('该球员不存在')
    return { ...(ranked && youthProfile(ranked)), availableIntegral: own?.availableIntegral }
  })
  post<PlayerQuery>('/koru/mobile/ththTeamSignupInfo/queryHistoryGoodsInFoByUser', ({ body }) =>
    paged(history(playerOf(body)), body),
  )

  post<PlayerQuery>('/koru/mobile/ththUserRegMember/queryKoruThThUserInfo', ({ body }): PlayerCopy => {
    const { userId, idPhotoUrl } = playerOf(body)
    const player = outsidePlayer(userId)
    return { idPhotoUrl, koruThthUserInfo: JSON.stringify(player ?? null) }
  })
  post<PlayerQuery>('/koru/mobile/ththUserHistoricalEvents/list', ({ body }) =>
    paged(
      outsideEvents(playerOf(body).userId).map((event): EventCopy => ({ koruHistoricalEvents: JSON.stringify(event) })),
      body,
    ),
  )
})
