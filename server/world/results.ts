import type { RankedTest, TestResult } from '@/records/events'
import { fits, statusOf } from './calendar'
import { goodsRow } from './signups'
import { levels, testsAndTrainings } from './tests'

export const rankedTests: readonly RankedTest[] = testsAndTrainings
  .filter((each) => each.category === '0' && statusOf(each) === '9')
  .map((each) => {
    const [tested, choice] = each.levelGroup === '1' ? [levels.slice(0, 6), levels[5]!] : [levels.slice(6), levels[7]!]
    return {
      ...goodsRow(each),
      identityLevelListName: tested,
      choiceIdentityLevel: choice.value,
      choiceIdentityLevelName: choice.name,
    }
  })

const familyNames = [...'王李张刘陈杨黄赵吴周徐孙马朱胡郭何林高罗', '欧阳', '古丽米热·阿布都']
const givenNames = [
  '梓涵',
  '浩然',
  '一鸣',
  '子轩',
  '雨桐',
  '思远',
  '乐',
  '嘉懿',
  '俊熙',
  '沐宸',
  '可欣',
  '天佑',
  '诗涵',
]

const pick = <Item>(items: readonly Item[], number: number) => items[number % items.length]!

interface Result extends Omit<TestResult, 'siteRank' | 'provinceRank' | 'countryRank'> {
  test: RankedTest
}

/** All results of a level, the best first. */
const resultsOf = (level: string): Result[] =>
  rankedTests
    .filter((test) => test.identityLevelListName.some(({ value }) => value === level))
    .flatMap((test, at) =>
      Array.from({ length: 3 + ((at * 7 + Number(level) * 5) % 16) }, (_, nth) => {
        const number = at * 97 + Number(level) * 31 + nth * 7
        return {
          test,
          signNo: `S${test.id}${level.padStart(2, '0')}${nth}`,
          userId: `P${900_000 + number}`,
          realName: pick(familyNames, number) + pick(givenNames, number >> 1),
          idPhotoUrl: `/files/sample/portrait/${number}.jpg`,
          score: 98 - nth * 2.5 - (number % 4) / 2,
          sign: 1 as const,
        }
      }),
    )
    .sort((one, other) => other.score - one.score)

const byLevel = new Map(levels.map(({ value }) => [value, resultsOf(value)]))

/** The ranking of a test, a province or the country. */
export function ranking(level: string, of: { goodsId?: string; provinceCode?: string }): TestResult[] {
  const everyone = byLevel.get(level) ?? []
  return everyone
    .filter(({ test }) => fits(of.goodsId, test.goodsId) && fits(of.provinceCode, test.provinceCode))
    .map((result) => {
      const { test, ...row } = result
      const placeAmong = (group: Result[]) => group.indexOf(result) + 1
      return {
        ...row,
        siteRank: placeAmong(everyone.filter((each) => each.test === test)),
        provinceRank: placeAmong(everyone.filter((each) => each.test.provinceCode === test.provinceCode)),
        countryRank: placeAmong(everyone),
      }
    })
}
