import dayjs from 'dayjs'
import type { PointsRecord, RankingRecord } from '@/records/poster'
import type { Person } from '../../world/people'
import { rankedTests, ranking } from '../../world/results'
import { playersOf } from '../../world/players'

const sample = (signNo: string, more: Partial<RankingRecord>): RankingRecord => ({
  signNo,
  realName: '林一航',
  sex: 1,
  age: 9,
  idPhotoUrl: '/files/sample/portrait/12.jpg',
  goodsShortName: '朝阳区晋级测试',
  identityLevelName: 'U9',
  merchName: 'KORU朝阳训练中心',
  ...more,
})

/** What the rankings never hold: a crowded test, and a result without a place. */
const samples: readonly RankingRecord[] = [
  sample('S1', {
    score: 85.5,
    siteRank: 1,
    provinceRank: 2,
    provinceTotalPeopleNums: 9999,
    countryRank: 36,
    countryTotalPeopleNums: 15_670,
  }),
  sample('S1024', {
    realName: '古丽米热·阿布都热合曼',
    sex: 0,
    idPhotoUrl: '',
    goodsShortName: '全国青少年篮球等级晋级测试暨校园篮球嘉年华乌鲁木齐站',
    score: 61.25,
    siteRank: 1024,
    provinceRank: 1000,
    provinceTotalPeopleNums: 15_670,
    countryRank: 98_321,
    countryTotalPeopleNums: 123_456_789,
    merchName: '新疆维吾尔自治区青少年篮球运动发展中心天山训练基地',
  }),
  sample('S0', {}),
]

/** A result with its test. */
export function resultOf(signNo: string | undefined): RankingRecord | undefined {
  for (const test of rankedTests) {
    for (const { name, value } of test.identityLevelListName) {
      const result = ranking(value, { goodsId: test.goodsId }).find((each) => each.signNo === signNo)
      if (!result) continue
      return {
        ...result,
        sex: Number(result.userId.slice(1)) % 2,
        age: Number(name.slice(1)),
        goodsShortName: test.goodsShortName,
        identityLevelName: name,
        provinceTotalPeopleNums: ranking(value, { provinceCode: test.provinceCode }).length,
        countryTotalPeopleNums: ranking(value, {}).length,
        merchName: test.merchName,
      }
    }
  }
  return samples.find((each) => each.signNo === signNo)
}

/** The latest event of a player bound to the account. */
export function eventCardOf(
  holder: Person,
  userId: string | undefined,
  signNo: string | undefined,
): PointsRecord | undefined {
  const player = playersOf(holder).find((each) => each.userId === userId && each.signNo === signNo)
  if (!player?.cardInfo || !player.type || !player.signNo) return undefined
  const { name, sex, birthday, idPhotoUrl, merchName, type } = player
  const age = dayjs().diff(birthday, 'year')
  return { ...player.cardInfo, signNo: player.signNo, userName: name, sex, age, idPhotoUrl, merchName, type }
}
