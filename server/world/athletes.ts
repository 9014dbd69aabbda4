import type { SignUpPerson } from '@/records/events'
import type { RegionFields } from '@/records/places'
import { divisions, type Division } from './games'
import type { Person } from './people'
import type { Player } from './players'
import { samplePortrait } from './portraits'
import { mainSites, sites } from './sites'

/** Someone who plays in competitions or youth games. */
export interface Athlete extends SignUpPerson, RegionFields {
  /** The athlete's own account, or the one that a youth player is bound to now: none after an unbinding. */
  registerUserId: string
  height: string
  weight: string
  schoolName: string
  schoolNo: string
  merchNo: string
  merchName: string
}

const known = new Map<string, () => Athlete>()

/** Anyone who has ever been in a team, as they are now. */
export const athleteById = (userId?: string) => known.get(userId ?? '')?.()

/** Makes the account holder, or a youth player of the account, an athlete. The answer is their `userId`. */
export function enrol(person: Person, player?: Player): string {
  const who = player ?? person
  // Read anew each time, so that a changed profile shows in every team.
  known.set(who.userId, () => {
    const { userId, name, nameSpell, sex, countryCode, countryName, idCard, birthday, idPhotoUrl } = who
    const { height = '', weight = '', schoolName = '', schoolNo = '' } = player ? {} : person
    return {
      ...{ userId, name, nameSpell, sex, countryCode, countryName, idCard, birthday, idPhotoUrl },
      ...{ height, weight, schoolName, schoolNo, merchNo: who.merchNo, merchName: who.merchName },
      ...regionOf(person),
      registerUserId: who.registerUserId,
    }
  })
  return who.userId
}

function regionOf({ provinceCode, provinceName, cityCode, cityName, areaCode, areaName }: RegionFields): RegionFields {
  return { provinceCode, provinceName, cityCode, cityName, areaCode, areaName }
}

/** Years reached in this calendar year, which is what groups go by. */
export const ageOf = ({ birthday }: Pick<Athlete, 'birthday'>) =>
  new Date().getFullYear() - Number(birthday.slice(0, 4))

const spelled = (list: string) => list.split(' ').map((pair) => pair.split(':'))

const familyNames = spelled(
  '王:WANG 李:LI 张:ZHANG 刘:LIU 陈:CHEN 杨:YANG 黄:HUANG 赵:ZHAO 吴:WU 周:ZHOU 徐:XU 孙:SUN 朱:ZHU 胡:HU 郭:GUO ' +
    '何:HE 高:GAO 罗:LUO 郑:ZHENG 梁:LIANG 谢:XIE 宋:SONG 唐:TANG 韩:HAN 冯:FENG 邓:DENG 曹:CAO 彭:PENG 司徒:SITU',
)
const givenNames = {
  0: spelled(
    '雨桐:YUTONG 思琪:SIQI 可欣:KEXIN 诗涵:SHIHAN 婧:JING 若曦:RUOXI 佳怡:JIAYI 晓彤:XIAOTONG 悦:YUE 欣妍:XINYAN ' +
      '子晴:ZIQING 梦洁:MENGJIE 安然:ANRAN',
  ),
  1: spelled(
    '浩然:HAORAN 子轩:ZIXUAN 一鸣:YIMING 思远:SIYUAN 俊熙:JUNXI 天佑:TIANYOU 磊:LEI 嘉豪:JIAHAO 宇航:YUHANG 博文:BOWEN ' +
      '志强:ZHIQIANG 沐宸:MUCHEN 凯:KAI 泽楷:ZEKAI 明哲:MINGZHE 睿:RUI 承恩:CHENGEN 晨阳:CHENYANG 振东:ZHENDONG',
  ),
}

const pick = <Item>(items: readonly Item[], number: number) => items[number % items.length]!
const two = (number: number) => String(number).padStart(2, '0')

/** A name of the kind that the samples have, the same for the same number. */
export function sampleName(number: number, sex: Athlete['sex'] = '1') {
  const [family, given] = [pick(familyNames, number * 7), pick(givenNames[sex], number)]
  return { name: `${family[0]}${given[0]}`, nameSpell: `${family[1]} ${given[1]}` }
}

let lastNumber = 0

function sampleAthlete(division: Division, site: (typeof sites)[number]): string {
  const number = ++lastNumber
  const { allowMinAge, allowMaxAge } = divisions[division]
  const age = allowMinAge + (number % Math.min(allowMaxAge - allowMinAge + 1, 15))
  const isChild = age < 18
  const sex = division === 'women' || (isChild && number % 4 === 0) ? '0' : '1'
  const birthday = `${new Date().getFullYear() - age}-${two((number % 12) + 1)}-${two(((number * 5) % 28) + 1)}`
  const height = (isChild ? 80 + age * 6 : sex === '0' ? 164 : 175) + ((number * 7) % 21)
  const town = site.cityName.replace('市', '')
  const school = isChild
    ? `${site.areaName}${age > 12 ? '第二中学' : '实验小学'}`
    : `${town}${pick(colleges, number >> 2)}`
  const athlete: Athlete = {
    ...sampleName(number, sex),
    ...regionOf(site),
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
  known.set(athlete.userId, () => athlete)
  return athlete.userId
}

const colleges = ['体育学院', '大学', '理工大学']
const schoolNumbers = new Map<string, string>()

function schoolNumber(name: string) {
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
  const site = pick(homes, number)
  return {
    teamName: `${site.areaName.replace(/新?区$/, '')}${pick(mascots, number)}`,
    teamLogo: number % 9 ? `/files/sample/logo/${number}.png` : '',
    cityCode: site.cityCode,
    leaderName: sampleName(number + 1000).name,
    userIds: Array.from({ length: size ?? pick([4, 4, 3, 4, 5], number) }, () => sampleAthlete(division, site)),
  }
}

const many = (division: Division, length: number) => Array.from({ length }, () => sampleClub(division))

export const clubs: Record<Division, Club[]> = {
  open: many('open', 28),
  college: many('college', 14),
  women: many('women', 14),
  u10: many('u10', 14),
  u12: many('u12', 14),
  u14: many('u14', 14),
}
