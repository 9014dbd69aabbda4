/*
 * Lists the walk's rows for the competition hubs, adult and youth, with their rankings, searches
 * and player profiles. `hub` and `youthHub` build rows for the two main pages, where the query
 * picks the tab. Ranking rows first ask the server for a school or city, because its number isn't
 * written down here.
 */
import type { CityRank, SchoolRank } from '@/records/rankings'
import type { App } from '../support/app'
import type { Row } from '../support/row'

const adult = '/pages_D/vivew/ththList'
const youth = '/pages_D/vivew/youthPage'

const events = (app: App) => app.tab('赛事信息')
/**
 * The name goes into the path, so 'School' calls getSchoolIntegralRankList. It is called without
 * an account, and the caller's `Rank` type is taken on trust.
 */
const ranking = <Rank>(app: App, of: string) =>
  app.call<Rank[]>(undefined, 'POST', `/koru/mobile/koruUserMemberIntegral/get${of}IntegralRankList`, {})

const hub = (variant: string, query: Row['query'], shows: Row['shows']): Row => ({
  route: `${adult}/ththList`,
  variant,
  query,
  shows,
})
/**
 * Takes the same arguments as `hub`, and its route must come after the spread to replace the adult
 * one.
 */
const youthHub = (...row: Parameters<typeof hub>): Row => ({ ...hub(...row), route: `${youth}/index` })

/**
 * The last entry is 11 characters repeated to 33, so a very long search term is part of the
 * history on both search pages.
 */
const history = {
  stored: { playerSearchHistory: ['欧阳杰', '林', '古丽米热·阿不都热合曼'.repeat(3)] },
  shows: '欧阳杰',
}
const player = { route: `${adult}/playerProfile`, query: { registerUserId: '800008' } } as const
const youthPlayer = {
  route: '/pages_D/vivew/youthGame/scheduleResults/playerProfile',
  events: { personalData: { userId: 'P800021' } },
} as const
/**
 * The 'copied events' row sets its own `query`, which replaces this one whole, so `isKoru` is gone
 * there and not merged in.
 */
const outside = {
  route: '/pages_D/vivew/youthGame/ththList/playerProfile',
  query: { PlayerId: 'U800008', isKoru: 'true' },
} as const

export default [
  hub('competitions', {}, ['城市联赛', '报名中', '举办地']),
  hub('players', { activeIndex: '1' }, ['阿不都热合曼', '新疆维吾尔自治区 乌鲁木齐市']),
  hub('schools', { activeIndex: '1', userPlayerIndex: '1' }, '体育学院'),
  hub('cities', { activeIndex: '1', userPlayerIndex: '2' }, '上海市'),
  {
    route: `${adult}/ranNokList`,
    variant: 'school',
    // The expected texts depend on which school leads the ranking, so `prepare` returns `shows` as
    // well and the list below stays empty.
    async prepare(app) {
      const [best] = await ranking<SchoolRank>(app, 'School')
      return { query: { schoolNo: best!.schoolNo }, shows: [best!.schoolName!, '第1名', '到底了'] }
    },
    shows: [],
  },
  {
    route: `${adult}/ranNokList`,
    variant: 'city',
    // Looked up by name and not by place, so the row holds wherever the city ranks. It throws if
    // the city isn't in the ranking.
    async prepare(app) {
      const { cityCode } = (await ranking<CityRank>(app, 'City')).find(({ cityName }) => cityName === '广州市')!
      return { query: { cityCode } }
    },
    shows: ['广东省·广州市', '欧阳杰'],
  },
  { route: `${adult}/search`, ...history },
  { route: `${adult}/searchResult`, query: { inputValue: '王' }, shows: ['全国排名', /王\S+/, '到底了'] },
  { ...player, variant: 'person', shows: ['欧阳杰', '全省排名：广东省'] },
  { ...player, variant: 'events', act: events, shows: ['星火飞鹰', '公开组'] },

  youthHub('games', {}, ['少年3x3联赛', '全部赛事']),
  youthHub('tests', { activeIndex: '1', citycode: '110100', regText: '北京市' }, /\d+月U\S+晋级测试/),
  youthHub('points', { activeIndex: '2' }, ['古丽米热', 'KORU朝阳训练中心']),
  youthHub('results', { activeIndex: '2', userPlayerIndex: '1', rankIndex: '1' }, ['决赛', /\d+\.\d\d/]),
  youthHub('scores', { activeIndex: '2', userPlayerIndex: '2', rankIndex: '1' }, ['U9', 'KORU朝阳训练中心']),
  { route: `${youth}/search`, ...history },
  { route: `${youth}/searchResult`, query: { inputValue: '林' }, shows: ['总积分', '林一诺', '林一航'] },
  { ...youthPlayer, variant: 'person', shows: ['林一诺', '晋级考试积分', '第2名'] },
  { ...youthPlayer, variant: 'events', act: events, shows: ['朝阳小飞侠', '晋级测试'] },
  {
    route: '/pages_D/vivew/youthGame/ththList/ththList',
    variant: 'games',
    query: { citycode: '440100', regText: '广州市' },
    shows: ['广州 控球挑战赛', '相关推荐'],
  },
  {
    route: '/pages_D/vivew/youthGame/ththList/ththList',
    variant: 'players',
    // This page gets no query for a tab, so the players are reached by switching to theirs.
    act: (app) => app.tab('3x3球员'),
    shows: ['世界排名', 'CHN', 'FRA'],
  },

  { ...outside, variant: 'person', shows: ['OUYANG', '男', '国籍排名：CHN'] },
  { ...outside, variant: 'copied events', query: { PlayerId: 'U800008' }, act: events, shows: ['OUYANG', '星火飞鹰'] },
] satisfies Row[]
