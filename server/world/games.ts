/*
 * Builds the events that people can enter, from short series descriptions combined with venues and
 * day plans. `game` makes one event with its groups; the competition and youth lists call it for
 * each venue slot, and `games` joins both lists. `publishGame` adds an approved event later, and
 * the lookups at the end search only what is public. Status, lowest prices and counts are left out
 * of the stored events because they are worked out when a record is made.
 */
import type { EventStage } from '@/records/events'
import type { GameDetail, GameGroup } from '@/records/games'
import { nthOf } from '../core/lists'
import { planOf, timesOf, type Plan } from './calendar'
import { inCities, townOf, type Venue } from './venues'

/** Who plays against whom. */
export const divisions = {
  open: { attrName: '公开组', allowMinAge: 18, allowMaxAge: 55 },
  college: { attrName: '大学生组', allowMinAge: 18, allowMaxAge: 24 },
  women: { attrName: '女子组', allowMinAge: 18, allowMaxAge: 50 },
  u10: { attrName: 'U10组', allowMinAge: 9, allowMaxAge: 10 },
  u12: { attrName: 'U12组', allowMinAge: 11, allowMaxAge: 12 },
  u14: { attrName: 'U14组', allowMinAge: 13, allowMaxAge: 14 },
}

export type Division = keyof typeof divisions

export interface Group extends Omit<GameGroup, 'saleNum'> {
  division: Division
  teamUserMax: number
}

/**
 * Fields left out of `GameEvent`, so that no stored value can disagree with the one computed for a
 * record.
 */
type WorkedOut = 'status' | 'saleNum' | 'signUserHeadImg' | 'presentPriceMin' | 'originalPriceMin' | 'stockSum'

/** A 3x3 competition or a youth game. What the app gets of it is `gameRecord` or `gameDetail`. */
export interface GameEvent extends Omit<GameDetail, WorkedOut | 'goodsAttrInfoList' | 'scoringType' | 'context'> {
  groups: Group[]
}

export const isYouth = ({ goodsType }: GameEvent) => goodsType !== '0'

/** Players enter one by one, not as teams. */
export const isIndividual = ({ goodsCategory }: GameEvent) => goodsCategory === '1'

export interface Series extends Partial<
  Pick<GameEvent, 'goodsType' | 'goodsCategory' | 'feeModel' | 'teamWhiteModel'>
> {
  name: string
  goodsLevel: string
  /** Present and list price of each group. */
  prices: Partial<Record<Division, [present: number, original?: number]>>
}

/**
 * The position here becomes part of a group's id: `women` is third, so its id in T1002 is T10023.
 * Add new divisions at the end, or existing ids shift.
 */
const allDivisions: Division[] = ['open', 'college', 'women', 'u10', 'u12', 'u14']

export function game(goodsId: string, series: Series, venue: Venue, number: number, plan: Plan): GameEvent {
  const { name, prices, ...kind } = series
  const alone = kind.goodsCategory === '1'
  const groups = allDivisions.flatMap((division, at): Group[] => {
    // A division without a price gets no group. The check is for undefined, not for a falsy value,
    // because 0 is a valid price for a free group. Without a list price the present price serves
    // as both.
    const [presentPrice, originalPrice = presentPrice] = prices[division] ?? []
    if (presentPrice === undefined || originalPrice === undefined) return []
    return [
      {
        ...divisions[division],
        attrId: `${goodsId}${at + 1}`,
        division,
        allowSex: division === 'women' ? '0' : '',
        presentPrice,
        originalPrice,
        stock: number % 5 ? (alone ? 60 : 32) : null,
        teamUserMin: alone ? 1 : 3,
        teamUserMax: alone ? 1 : 6,
      },
    ]
  })
  // Competitions leave `goodsType` out of their series and so get the `duel` pictures.
  const kinds = kind.goodsType ? ['youth', 'venue', 'review'] : ['duel', 'venue', 'review']
  const pictures = kinds.map((path) => `/files/sample/${path}/${number}.jpg`)
  const times = timesOf(plan)
  // `kind` is spread after the defaults so that a series can override them. A competition series
  // usually names none and stays a team event of type '0' with one fee per team.
  return {
    ...venue,
    ...times,
    goodsId,
    goodsName: `${times.useStartTime.slice(0, 4)} ${name}（${townOf(venue)}站）`,
    goodsShortName: `${townOf(venue)} ${name}`,
    goodsType: '0',
    goodsCategory: '2',
    feeModel: '1',
    teamWhiteModel: '0',
    publishStatus: '1',
    merchStyle: venue.merchNo ? '0' : '1',
    contactPhone: number % 6 ? '400-000-0303' : '',
    // For some that are over nobody has chosen a picture.
    thumbnail: number % 13 || plan[3] >= 0 ? pictures[0]! : '',
    detailImg: pictures.join(),
    ...kind,
    groups,
  }
}

/** Every fourth open sign-up is in its last days. What is over lies up to 15 months back, so some points have expired. */
function gamePlan(number: number, status?: EventStage): Plan {
  const [opens, closes, begins, ends] = planOf(number, status)
  if (ends < 0) {
    // Moves a finished event back by whole weeks, which keeps its weekdays. Number 7 gives 371 %
    // 60 = 11, so 77 days; the most is 59 weeks, or 413 days. All four points move together, so
    // their order and distances stay.
    const earlier = 7 * ((number * 53) % 60)
    return [opens - earlier, closes - earlier, begins - earlier, ends - earlier]
  }
  // Only sign-ups that are open now are shortened: they have opened, have not closed, and the
  // number is a multiple of 4. These close in 2 days.
  return [opens, opens < 0 && closes > 0 && number % 4 === 0 ? 2 : closes, begins, ends]
}

const competitionSeries: Series[] = [
  { name: '城市联赛', goodsLevel: '4', prices: { open: [200, 260], college: [120], women: [160, 200] } },
  { name: '街头之夜', goodsLevel: '1', prices: { open: [99.9, 120], women: [0] } },
  { name: '大学生3x3邀请赛', goodsLevel: '5', prices: { college: [80], women: [80] } },
  { name: '企业3x3精英赛', goodsLevel: '3', prices: { open: [600, 800] } },
  { name: '滨江公开赛', goodsLevel: '6', prices: { open: [240], college: [150, 180] } },
  { name: '女子3x3公开赛', goodsLevel: '4', prices: { women: [160] } },
  {
    name: '三对三篮球冠军赛暨全国城市邀请赛大区总决赛',
    goodsLevel: '8',
    teamWhiteModel: '1',
    prices: { open: [300], women: [300] },
  },
  { name: '新秀赛', goodsLevel: '0', prices: { open: [0], college: [0] } },
]

export const competitions = inCities(
  {
    北京市: 8,
    上海市: 7,
    广州市: 5,
    深圳市: 3,
    成都市: 4,
    杭州市: 2,
    武汉市: 1,
    西安市: 5,
    天津市: 1,
    重庆市: 4,
    南京市: 3,
  },
  (venue, nth, number) => game(`T${1000 + number}`, nthOf(competitionSeries, nth), venue, number, gamePlan(number)),
)

/**
 * No fee model is named here, so `game` fills in '1': an individual entry is a team of one that
 * pays as a whole.
 */
export const challenge = { goodsType: '1', goodsCategory: '1' } as const
export const teamPays = { goodsType: '3', feeModel: '1' } as const
export const eachPays = { goodsType: '3', feeModel: '2' } as const

const youthSeries: Series[] = [
  { ...teamPays, name: '少年3x3联赛', goodsLevel: '2', prices: { u10: [300], u12: [360, 400], u14: [360, 400] } },
  { ...challenge, name: '控球挑战赛', goodsLevel: '1', prices: { u10: [60, 80], u12: [60, 80], u14: [80] } },
  { ...eachPays, name: '少年3x3城市赛', goodsLevel: '3', prices: { u10: [88], u12: [98, 128], u14: [98, 128] } },
  { ...challenge, name: '投篮挑战赛', goodsLevel: '', prices: { u10: [0], u12: [50] } },
  { ...eachPays, name: '少年3x3邀请赛', goodsLevel: '2', prices: { u12: [120], u14: [120] } },
  { ...challenge, name: '体能挑战赛', goodsLevel: '1', prices: { u10: [39.9], u12: [39.9], u14: [49.9] } },
  { ...teamPays, name: '少年3x3总决赛', goodsLevel: '5', teamWhiteModel: '1', prices: { u12: [500], u14: [500] } },
]

/** In this turn each kind of entry and each fee model is open in the first city. */
const youthStates = ['5', '5', '5', '8', '8', '9', '5', '9', '7', '4', '9'] as const

export const youthGames = inCities(
  {
    北京市: 7,
    上海市: 5,
    广州市: 3,
    深圳市: 4,
    成都市: 1,
    杭州市: 6,
    武汉市: 2,
    西安市: 1,
    青岛市: 2,
    南京市: 4,
  },
  (venue, nth, number) => {
    // The 40 added to the number changes only what `game` derives from it, such as pictures and
    // stock; the id and the plan use the plain number.
    const plan = gamePlan(number, nthOf(youthStates, number - 1))
    return game(`Q${1000 + number}`, nthOf(youthSeries, nth), venue, number + 40, plan)
  },
)

/** Those that are public. One that isn't approved yet is only in `gameApplications.ts`. */
export const games = [...competitions, ...youthGames]

export function publishGame(event: GameEvent) {
  // `games` is a copy made by spreading, so an event pushed to only one list would be missing from
  // the other. Nothing here checks for duplicates, so publish an event once.
  for (const list of [games, isYouth(event) ? youthGames : competitions]) list.push(event)
}

export const gameById = (goodsId?: string) => games.find((each) => each.goodsId === goodsId)

/** A group with the event that it belongs to. */
export function groupById(attrId?: string): { event: GameEvent; group: Group } | undefined {
  // Group ids begin with the event's id, so the first match is the only one as long as event ids
  // are unique.
  for (const event of games) {
    const group = event.groups.find((each) => each.attrId === attrId)
    if (group) return { event, group }
  }
  return undefined
}
