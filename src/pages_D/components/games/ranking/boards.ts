/*
 * Describes each ranking as a `Board`: its column heads, how a row of the server becomes a line,
 * and which page a tap opens. The rows differ in their field names from ranking to ranking, and
 * `line` brings them to the same few keys. Variants are spread from a base board and replace only
 * what differs, so a change to `players` or `youthBoard` reaches those built on them.
 */
import { amountText, isBlank, thousands } from '@/common/lib/numbers'
import { placeNames } from '@/common/lib/text'
import { openYouthPlayer } from '@/components/events/open'
import type { Board } from '@/components/rankings/board'
import { navigateTo } from '@/platform/pages'
import { playerName } from '../profile/outside'

export const pointsPath = '/koru/mobile/koruUserMemberIntegral'

/**
 * Within the boards' own `open` functions this name still means `navigateTo`, since an object key
 * makes no variable.
 */
const open = navigateTo

export const players: Board = {
  heads: ['排名', '球员', '积分'],
  photo: 'marked',
  line: (row) => ({
    rank: row.userRank,
    name: row.userName,
    note: placeNames({ provinceName: row.provinceName, cityName: row.cityName }).join(' '),
    value: thousands(row.integral),
  }),
  open: ({ registerUserId }) => open('/pages_D/vivew/ththList/playerProfile', { registerUserId }),
}

/**
 * Only the heads differ; `line` and `open` are those of `players`.
 */
export const foundPlayers: Board = { ...players, heads: ['全国排名', '球员', '积分'] }

/** The players of one school or one city. */
export const members: Board = {
  ...players,
  photo: 'plain',
  // A missing place becomes an empty text, while a place of 0 would stay. Missing points read as
  // 0.
  line: (row) => ({ rank: row.userRank ?? '', name: row.userName, value: thousands(row.integral || 0) }),
}

export const schools: Board = {
  heads: ['排名', '院校', '积分'],
  line: (row) => ({ rank: row.schoolRank, name: row.schoolName, value: thousands(row.schoolIntegral) }),
  open: ({ schoolNo }) => open('/pages_D/vivew/ththList/ranNokList', { schoolNo }),
}

export const cities: Board = {
  heads: ['排名', '城市', '积分'],
  line: (row) => ({ rank: row.cityRank, name: row.cityName, value: thousands(row.cityIntegral) }),
  open: ({ cityCode }) => open('/pages_D/vivew/ththList/ranNokList', { cityCode }),
}

/** Players of the outside service, with their places among all or, for one sex alone, among its players. */
export const outsidePlayers = (ofOneSex: boolean): Board => ({
  heads: ['世界排名', '球员', '积分'],
  // The flag picks the field only. It must match how the rows were searched, or the places belong
  // to another ranking.
  line: (row) => ({
    rank: ofOneSex ? row.PlayerWorldRankGenderSpecific : row.PlayerWorldRankCombined,
    name: playerName(row),
    note: row.PlayerNationalityIoc,
    value: thousands(row.PlayerRankingPoints ?? 0),
  }),
  open: ({ PlayerId }) => open('/pages_D/vivew/youthGame/ththList/playerProfile', { PlayerId, isKoru: 'true' }),
})

const youthBoard = (head: string, line: Board['line']): Board => ({
  heads: ['排名', '球员', head],
  headsNeedRows: true,
  photo: 'marked',
  // What the given `line` returns comes last and wins, which is how `scores` puts `realName` in
  // place of `userName`.
  line: (row) => ({ name: row.userName, note: row.merchName, ...line(row) }),
  open: ({ userId = '' }) => openYouthPlayer({ teamSignNo: '', userId }),
})

export const youthPoints = youthBoard('积分', (row) => ({ rank: row.userRank, value: thousands(row.integral) }))

export const foundYouth: Board = { ...youthPoints, heads: ['全国排名', '球员', '总积分'] }

/**
 * A blank result stays null, so that it isn't formatted as an amount.
 */
export const bestResults = youthBoard('最佳成绩', ({ signRank, optimalResult }) => ({
  rank: signRank,
  value: isBlank(optimalResult) ? null : amountText(optimalResult),
}))

/** Of promotion tests: within a province, the places in that province. */
export const scores = (provinceCode: string) =>
  youthBoard('得分', (row) => ({
    rank: provinceCode ? row.provinceRank : row.countryRank,
    name: row.realName,
    value: row.score,
  }))
