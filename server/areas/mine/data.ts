/*
 * Supplies the data behind the mine tab: member records, bound players, points, cards,
 * certificates, trainings and coach applications. Most tables are keyed by account number such as
 * 800002, while certificates and trainings are keyed by member, such as U800003 or P800021. Small
 * builder functions fill in defaults and running numbers as the module loads, so the order of the
 * entries decides their ids. The routes look up the current user and must expect undefined for
 * keys without an entry.
 */
import dayjs from 'dayjs'
import type { BoundPlayer, Certificate, CoachApplication, Member, MemberCard, PointsRank, Signup } from '@/records/mine'
import type { Person } from '../../core/people'
import { siteOf } from '../../core/sites'

/**
 * Adds whole days to today and puts the given time behind the date, so -20 with 17:30:00 means
 * half past five in the afternoon twenty days ago. The tables call it at load, so their dates stay
 * fixed while the process runs.
 */
const daysFromNow = (days: number, time: string) => `${dayjs().add(days, 'day').format('YYYY-MM-DD')} ${time}`

/** The account holder's own member record. */
export const memberOf = (person: Person): Member => ({
  userId: person.userId,
  name: person.name,
  nameSpell: person.nameSpell,
  sex: person.sex,
  birthday: person.birthday,
  idPhotoUrl: person.idPhotoUrl,
  idCard: person.idCard,
  countryCode: person.countryCode,
  countryName: person.countryName,
  merchNo: person.merchNo,
  merchName: person.merchName,
  userIndentityList: person.registerUserIdentityType.split(',').filter(Boolean),
})

/** A youth player, with what the mine tab shows of the latest event. */
export type Player = Member & BoundPlayer

/**
 * These fields have no sensible default, so the compiler asks for them with every sample player.
 */
type Known = 'userId' | 'name' | 'nameSpell' | 'sex' | 'birthday' | 'idPhotoUrl'
/**
 * The known fields are spread last and replace the defaults. A player given without points gets
 * availableIntegral 0, while type, signNo and cardInfo stay absent unless they are given, which
 * marks a player without a latest event.
 */
const player = (known: Pick<Player, Known> & Partial<Player>): Player => ({
  idCard: '',
  countryCode: '156',
  countryName: '中国',
  merchNo: '',
  merchName: '',
  userIndentityList: [],
  availableIntegral: 0,
  ...known,
})

/** By the account that they are bound to. */
const players: Partial<Record<string, Player[]>> = {
  800002: [
    player({
      userId: 'P800021',
      name: '林一诺',
      nameSpell: 'LIN YINUO',
      sex: '0',
      birthday: '2014-06-18',
      idPhotoUrl: '/files/sample/portrait/7.jpg',
      idCard: '110105201406180024',
      merchNo: 'M1001',
      merchName: 'KORU朝阳训练中心',
      availableIntegral: 2360,
      type: '1',
      signNo: 'S800021',
      cardInfo: {
        goodsName: '朝阳站春季晋级测试',
        attrName: 'U10-U16 三级',
        useEndTime: daysFromNow(-20, '17:30:00'),
        score: 86.5,
        rank: 3,
        integral: 1200,
      },
    }),
    player({
      userId: 'P800022',
      name: '林一航',
      nameSpell: 'LIN YIHANG',
      sex: '1',
      birthday: '2016-11-02',
      idPhotoUrl: '/files/sample/portrait/14.jpg',
      idCard: '110105201611020015',
    }),
  ],
  800011: [
    player({
      userId: 'P800111',
      name: '古丽米热·阿不都热合曼',
      nameSpell: 'GULIMIRE ABUDUREHEMAN',
      sex: '0',
      birthday: '2012-03-09',
      idPhotoUrl: '',
      availableIntegral: 1286400,
      type: '3',
      signNo: 'S800111',
      cardInfo: {
        goodsName: '全国青少年三对三篮球冠军赛暨城市邀请赛西北大区总决赛',
        attrName: '女子U14精英组',
        useEndTime: daysFromNow(-3, '18:00:00'),
        score: 12.5,
        rank: 1024,
        integral: 0,
      },
    }),
    player({
      userId: 'P800112',
      name: '艾力',
      nameSpell: 'AILI',
      sex: '1',
      birthday: '2015-07-30',
      idPhotoUrl: '/files/sample/portrait/15.jpg',
      availableIntegral: 80,
      type: '2',
      signNo: 'S800112',
      cardInfo: { goodsName: '控球挑战赛', attrName: 'U10', useEndTime: daysFromNow(-45, '12:00:00'), score: 31.28 },
    }),
  ],
}

/**
 * An account without players gets a new empty array. Otherwise the stored array itself is
 * returned, so callers must not change it unless the change is meant to last.
 */
export const playersOf = ({ registerUserId }: Person): Player[] => players[registerUserId] ?? []

/** Ranking points by account. */
export const points: Partial<Record<string, PointsRank[]>> = {
  800003: [{ integralType: '2', integral: 8650, userRank: 128, userProvinceRank: 9, provinceName: '北京市' }],
  800008: [{ integralType: '1', integral: 12860.5, userRank: 36, userProvinceRank: 5, provinceName: '广东省' }],
  800011: [
    { integralType: '1', integral: 1286400, userRank: 1, userProvinceRank: 1, provinceName: '新疆维吾尔自治区' },
    { integralType: '2', integral: 0, provinceName: '新疆维吾尔自治区' },
  ],
}

/**
 * Shared by all calls of card, so it has to be declared before the cards list is built.
 */
let lastCard = 0
/**
 * The holder's number is kept on the card for filtering only. An unknown site gives an empty
 * merchName, and whatever stands in more overrides the defaults, such as useStatus 2 for one of
 * the cards.
 */
const card = (of: string, merchNo: string, more: Pick<MemberCard, 'modelName' | 'modelType'> & Partial<MemberCard>) => {
  // Counts from 1, and the number goes into the id, the picture and the card number. The first
  // card becomes K1 with number 601000001371 and the second K2 with 601000002742, so a card
  // inserted in the middle renumbers those after it.
  const number = ++lastCard
  const merchName = siteOf(merchNo)?.merchName ?? ''
  return {
    registerUserId: of,
    id: `K${number}`,
    cardNo: String(6_010_000_000_00 + number * 1_371),
    modelImg: `/files/sample/backdrop/${number}.jpg`,
    merchNo,
    merchName,
    merchShortName: '',
    remainingNum: 0,
    useStatus: 1,
    ...more,
  }
}

/** Cards by their holder; name and phone number are the holder's. */
const cards = [
  card('800002', 'M1001', {
    modelName: '青训二十四次卡',
    modelType: '1',
    merchShortName: '朝阳训练中心',
    remainingNum: 17,
    expireTime: daysFromNow(96, '23:59:59'),
  }),
  card('800002', 'M1002', { modelName: '球馆储值卡', modelType: '3', remainingNum: 860.5 }),
  card('800002', 'M1001', {
    modelName: '暑期畅打卡',
    modelType: '2',
    merchShortName: '朝阳训练中心',
    useStatus: 2,
    expireTime: daysFromNow(-12, '23:59:59'),
  }),
  card('800008', 'M3001', {
    modelName: '俱乐部年卡',
    modelType: '2',
    remainingNum: 212,
    expireTime: daysFromNow(212, '23:59:59'),
  }),
  card('800011', 'M1002', {
    modelName: '青少年篮球公园家庭共享训练与比赛全年无限次会员卡',
    modelType: '1',
    remainingNum: 128640,
  }),
]

/**
 * Takes the holder's number off each copy and adds the name and phone number from the person at
 * the time of the call, so a changed name shows on the cards at once. The stored cards are left as
 * they are.
 */
export const cardsOf = ({ registerUserId, name, phoneNumber }: Person): MemberCard[] =>
  cards
    .filter((each) => each.registerUserId === registerUserId)
    .map(({ registerUserId: _, ...each }) => ({ ...each, userName: name, userPhone: phoneNumber }))

/**
 * Several pictures share one string, split by commas: 2 and 3 give two paths with a comma between
 * them, and a single number gives a path without one.
 */
const pictures = (...numbers: number[]) => numbers.map((number) => `/files/sample/certificate/${number}.jpg`).join(',')

/** By member: account holders and players. */
export const certificates: Partial<Record<string, Certificate[]>> = {
  U800003: [
    { certImgUrl: pictures(1), certLevelNameMobile: '中级教练员', awardDate: '2023-08-26' },
    { certImgUrl: pictures(2, 3), certLevelNameMobile: '晋级测试考官' },
  ],
  P800021: [
    { certImgUrl: pictures(4, 5, 6), certLevelNameMobile: 'U10-U16 三级', awardDate: '2025-05-18' },
    { certImgUrl: pictures(7), certLevelNameMobile: 'U4-U9 二级', awardDate: '2023-06-03' },
  ],
}

/**
 * Must stand before the trainings table, whose entries raise it one by one.
 */
let lastTraining = 0
/**
 * Start and end are days from today: 12 and 15 lie ahead, -1 and 1 are under way, -80 and -78 are
 * over. The result stays undefined when it is left out, as for the trainings that have not ended.
 */
const training = (
  goodsShortName: string,
  identityLevelName: string,
  [provinceName, cityName]: [string, string],
  [start, end]: [number, number],
  result?: number,
): Signup => {
  // Raises the counter before the thumbnail reads it, so T1 goes with picture 1 and sign-up number
  // ST1. The goodsInfo field is a JSON string and has to be parsed by its reader.
  const id = `T${++lastTraining}`
  return {
    signNo: `S${id}`,
    koruGoodsInfo: {
      goodsShortName,
      thumbnail: `/files/sample/court/${lastTraining}.jpg`,
      useStartTime: daysFromNow(start, '09:00:00'),
      useEndTime: daysFromNow(end, '17:00:00'),
    },
    goodsInfo: JSON.stringify({ id, category: '1' }),
    result,
    identityLevelName,
    provinceName,
    cityName,
  }
}

/** Training sign-ups by member. */
export const trainings: Partial<Record<string, Signup[]>> = {
  U800003: [
    training('高级教练员培训班', '高级教练员', ['北京市', '北京市'], [12, 15]),
    training('青少年体能训练专题培训', '中级教练员', ['浙江省', '杭州市'], [-1, 1]),
    training('中级教练员培训班', '中级教练员', ['北京市', '北京市'], [-80, -78], 1),
    training('晋级测试考官培训', '考官培训', ['上海市', '上海市'], [-200, -200], 2),
  ],
}

/** By account, the current one first. */
export const coachApplications: Partial<Record<string, CoachApplication[]>> = {
  800003: [{ id: 'CA1', auditStatus: '2' }],
  800010: [{ id: 'CA2', auditStatus: '3' }],
}
