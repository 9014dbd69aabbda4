/*
 * Describes the ranking boards as data: each has a title, a picture, the path of its rows and a
 * `board` that turns a row into rank, name and value. `boardOf` supplies what they share, so a
 * kind adds only its last heading and its way of reading a row.
 */
import { formatResult, isBlank } from '@/common/lib/numbers'
import { openYouthPlayer } from '@/components/events/open'
import type { Board } from '@/components/rankings/board'

/** How far a board is narrowed. Only promotion tests are ranked by test. */
export type Reach = 'country' | 'province' | 'test'

/**
 * `rules` also tells which reaches a kind has: a reach without a key there, such as `test` for
 * challenges, has no parameter.
 */
interface Kind {
  name: string
  picture: string
  path: string
  /** The parameters that say how deep the board reaches. */
  rules: Partial<Record<Reach, string>>
  board: (reach: Reach) => Board
}

const boardOf = (head: string, line: Board['line']): Board => ({
  heads: ['排名', '球员', head],
  photo: 'framed',
  line,
  open: ({ userId = '' }) => openYouthPlayer({ userId }),
})

/**
 * A row of the tests carries a rank for each reach, and this names the field to read: `province`
 * takes `provinceRank`.
 */
const places = { country: 'countryRank', province: 'provinceRank', test: 'siteRank' } as const

export const tests: Kind = {
  name: '晋级测试排行榜',
  picture: '/static/img/rank/test.png',
  path: '/koru/mobile/koruSignupInfo/newRankingList',
  rules: { country: 'countryShow', province: 'provinceShow', test: 'examShow' },
  board: (reach) => boardOf('得分', (row) => ({ rank: row[places[reach]], name: row.realName, value: row.score })),
}

export const challenges: Kind = {
  name: '挑战赛排行榜',
  picture: '/static/img/rank/challenge.png',
  path: '/koru/mobile/qxRank/qxRankList',
  rules: { country: 'qxCountryShow', province: 'qxProvinceShow' },
  // These rows have a single rank, so the reach isn't needed. A blank result stays null and isn't
  // formatted as a number; others show two decimals, as 9.5 would read "9.50".
  board: () =>
    boardOf('成绩', ({ signRank, userName, optimalResult }) => ({
      rank: signRank,
      name: userName,
      value: isBlank(optimalResult) ? null : formatResult(optimalResult).toFixed(2),
    })),
}

const points: Kind = {
  name: '积分排行榜',
  picture: '/static/img/rank/points.png',
  path: '/koru/mobile/koruUserMemberIntegral/getPlayerIntegralRank',
  rules: { country: 'integralCountryShow', province: 'integralProvinceShow' },
  board: () => boardOf('积分', (row) => ({ rank: row.playerRank, name: row.userName, value: row.integral })),
}

/** In the order of their numbers, by which links name them. */
export const kinds = [tests, challenges, points]
