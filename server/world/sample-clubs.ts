/*
 * Makes the clubs and players that stand ready for each division, worked out from running numbers
 * and not at random. A club takes the next number and a home site, has `sampleAthlete` hand its
 * players to `addAthlete`, and keeps just their ids. The two counters and the map of school
 * numbers are shared and not reset, so the order of calls decides who is who.
 */
import { thisYear } from './calendar'
import { regionFields } from '../../src/common/regions/fields'
import { nthOf } from '../core/lists'
import { addAthlete, type Athlete } from './athletes'
import { divisions, type Division } from './games'
import { samplePortrait } from './portraits'
import { sampleName } from './sample-names'
import { mainSites, sites } from './sites'
import { townOf } from './venues'

const two = (number: number) => String(number).padStart(2, '0')

let lastNumber = 0

function sampleAthlete(division: Division, site: (typeof sites)[number]): string {
  const number = ++lastNumber
  const { allowMinAge, allowMaxAge } = divisions[division]
  // Starts at the lowest allowed age and spreads over 15 years at most: limits of 18 and 40 give
  // ages from 18 to 32.
  const age = allowMinAge + (number % Math.min(allowMaxAge - allowMinAge + 1, 15))
  const isChild = age < 18
  const sex = division === 'women' || (isChild && number % 4 === 0) ? '0' : '1'
  // Days stop at 28, so the date exists in whatever month comes up; player 1 is born on 02-06.
  const birthday = `${thisYear() - age}-${two((number % 12) + 1)}-${two(((number * 5) % 28) + 1)}`
  const height = (isChild ? 80 + age * 6 : sex === '0' ? 164 : 175) + ((number * 7) % 21)
  const school = isChild
    ? `${site.areaName}${age > 12 ? '第二中学' : '实验小学'}`
    : `${townOf(site)}${nthOf(colleges, number >> 2)}`
  const athlete: Athlete = {
    ...sampleName(number, sex),
    ...regionFields(site),
    userId: `${isChild ? 'P' : 'U'}${700_000 + number}`,
    registerUserId: String(700_000 + number),
    sex,
    birthday,
    countryCode: '156',
    countryName: '中国',
    idCard: `${site.areaCode}${birthday.replaceAll('-', '')}${two(number % 100)}${sex}0`,
    idPhotoUrl: number % 17 ? samplePortrait(number, sex) : '',
    height: String(height),
    weight: String(height - 108 + (number % 9)),
    schoolName: school,
    schoolNo: schoolNumber(school),
    merchNo: site.merchNo,
    merchName: site.merchName,
  }
  addAthlete(athlete)
  return athlete.userId
}

const colleges = ['体育学院', '大学', '理工大学']
const schoolNumbers = new Map<string, string>()

function schoolNumber(name: string) {
  // The size is read before the name goes in, so the first school gets 20001. A name met again
  // keeps its number.
  if (!schoolNumbers.has(name)) schoolNumbers.set(name, String(20_001 + schoolNumbers.size))
  return schoolNumbers.get(name)!
}

/** Sample players who enter events together. */
export interface Club {
  teamName: string
  teamLogo: string
  cityCode: string
  /** The leader of a youth club, who doesn't play. */
  leaderName: string
  userIds: string[]
}

const mascots = '飞鹰 猛虎 闪电 烈火 雷霆 旋风 猎豹 蓝鲸 星辰 骑士 赤焰 破晓 远航 追光 磐石 飓风 青锋 极光 凌云'.split(
  ' ',
)
const homes = [
  ...mainSites,
  ...['M1201', 'M8001', 'M8101', 'M8201'].flatMap((no) => sites.filter((site) => site.merchNo === no)),
]

let lastClub = 0

export function sampleClub(division: Division, size?: number): Club {
  const number = ++lastClub
  const site = nthOf(homes, number)
  return {
    teamName: `${site.areaName.replace(/新?区$/, '')}${nthOf(mascots, number)}`,
    teamLogo: number % 9 ? `/files/sample/logo/${number}.png` : '',
    cityCode: site.cityCode,
    leaderName: sampleName(number + 1000).name,
    userIds: Array.from({ length: size ?? nthOf([4, 4, 3, 4, 5], number) }, () => sampleAthlete(division, site)),
  }
}

const many = (division: Division, length: number) => Array.from({ length }, () => sampleClub(division))

/**
 * Filled on loading, division after division: open takes clubs 1 to 28, college 29 to 42. A
 * changed count renames the clubs and players after it. This must stay below the counters and
 * lists that `sampleClub` reads.
 */
export const clubs: Record<Division, Club[]> = {
  open: many('open', 28),
  college: many('college', 14),
  women: many('women', 14),
  u10: many('u10', 14),
  u12: many('u12', 14),
  u14: many('u14', 14),
}
