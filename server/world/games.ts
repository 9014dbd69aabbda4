import type { Game, YouthGame } from '@/records/events'
import { planOf, timesOf } from './calendar'
import { inCities, townOf, type Venue } from './venues'

type Sample<Event> = Omit<Event, 'status'>

const game = (venue: Venue, number: number, name: string, goodsLevel: string): Omit<Sample<Game>, 'goodsId'> => ({
  ...venue,
  ...timesOf(planOf(number)),
  goodsName: `${new Date().getFullYear()} ${name}（${townOf(venue)}站）`,
  goodsShortName: `${townOf(venue)} ${name}`,
  goodsLevel,
  goodsCategory: '2',
  // Now and then nobody has chosen a picture.
  thumbnail: number % 13 ? `/files/sample/banner/${number}.jpg` : '',
  saleNum: (number * 7) % 30,
})

const competitionSeries = [
  ['城市联赛', '4'],
  ['街头之夜', '1'],
  ['大学生3x3邀请赛', '5'],
  ['企业3x3精英赛', '3'],
  ['滨江公开赛', '6'],
  ['女子3x3公开赛', '4'],
  ['三对三篮球冠军赛暨全国城市邀请赛大区总决赛', '8'],
  ['新秀赛', '0'],
] as const

export const competitions: readonly Sample<Game>[] = inCities(
  {
    ...{ 北京市: 8, 上海市: 7, 广州市: 5, 深圳市: 3, 成都市: 4, 杭州市: 2 },
    ...{ 武汉市: 1, 西安市: 5, 天津市: 1, 重庆市: 4, 南京市: 3 },
  },
  (venue, nth, number) => {
    const [name, level] = competitionSeries[nth % competitionSeries.length]!
    return { ...game(venue, number, name, level), goodsId: `T${1000 + number}` }
  },
)

const youthSeries = [
  ['少年3x3联赛', '2', '3'],
  ['控球挑战赛', '1', '1'],
  ['少年3x3城市赛', '3', '3'],
  ['投篮挑战赛', '', '1'],
  ['暑期少年3x3邀请赛', '2', '3'],
  ['体能挑战赛', '1', '1'],
  ['少年3x3总决赛', '5', '3'],
] as const

export const youthGames: readonly Sample<YouthGame>[] = inCities(
  {
    ...{ 北京市: 7, 上海市: 5, 广州市: 3, 深圳市: 4, 成都市: 1 },
    ...{ 杭州市: 6, 武汉市: 2, 西安市: 1, 青岛市: 2, 南京市: 4 },
  },
  (venue, nth, number) => {
    const [name, level, goodsType] = youthSeries[nth % youthSeries.length]!
    return {
      ...game(venue, number + 40, name, level),
      goodsId: `Q${1000 + number}`,
      goodsType,
      goodsCategory: goodsType === '3' ? '2' : '1',
    }
  },
)
