import type { RankedTest, TestResult } from '@/records/events'
import { fits, statusOf } from './calendar'
import { goodsRow, signups } from './signups'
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

interface Result extends Omit<TestResult, 'siteRank' | 'provinceRank' | 'countryRank'> {
  test: RankedTest
}

/** All results of a level, the best first. */
const resultsOf = (level: string): Result[] =>
  rankedTests
    .flatMap((test) =>
      signups
        .filter(({ goods, option, status }) => goods.id === test.id && option.identityLevel === level && status === '1')
        .map(({ signNo, person: { userId, name, idPhotoUrl } }, nth) => ({
          ...{ test, signNo, userId, idPhotoUrl },
          realName: name,
          score: 98 - ((nth * 7) % 17) * 2 - (Number(test.id) % 4) / 2,
          sign: 1 as const,
        })),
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
