/*
 * Holds sample member cards and hands a person their own. Each entry is numbered and given
 * defaults when the module loads; the holder's name and phone number are added on each call.
 */
import type { MemberCard } from '@/records/mine'
import { fromNow } from '../../world/calendar'
import type { Person } from '../../world/people'
import { siteOf } from '../../world/sites'

/**
 * Numbers follow the order of the list below, so a card inserted in the middle changes the id,
 * number and image of those after it.
 */
let lastCard = 0
/**
 * The first card becomes K1 with number 601000000000 + 1371 = 601000001371. `more` is spread last
 * and so wins over the defaults.
 */
const card = (of: string, merchNo: string, more: Pick<MemberCard, 'modelName' | 'modelType'> & Partial<MemberCard>) => {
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
    expireTime: fromNow(96, '23:59:59'),
  }),
  card('800002', 'M1002', { modelName: '球馆储值卡', modelType: '3', remainingNum: 860.5 }),
  card('800002', 'M1001', {
    modelName: '暑期畅打卡',
    modelType: '2',
    merchShortName: '朝阳训练中心',
    useStatus: 2,
    expireTime: fromNow(-12, '23:59:59'),
  }),
  card('800008', 'M3001', {
    modelName: '俱乐部年卡',
    modelType: '2',
    remainingNum: 212,
    expireTime: fromNow(212, '23:59:59'),
  }),
  card('800011', 'M1002', {
    modelName: '青少年篮球公园家庭共享训练与比赛全年无限次会员卡',
    modelType: '1',
    remainingNum: 128640,
  }),
]

/**
 * Returns fresh objects without `registerUserId`, which serves only to match the holder.
 */
export const cardsOf = ({ registerUserId, name, phoneNumber }: Person): MemberCard[] =>
  cards
    .filter((each) => each.registerUserId === registerUserId)
    .map(({ registerUserId: _, ...each }) => ({ ...each, userName: name, userPhone: phoneNumber }))
