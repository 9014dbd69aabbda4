import type { RankedTest, TestResult } from '@/records/events'
import type { Signup as SignupRow } from '@/records/mine'
import type { ReportRow } from '@/records/reports'
import { pick } from '../../src/common/lib/pick'
import { fits } from '../core/filters'
import { statusOf, timeText } from './calendar'
import { playerById } from './players'
import { drills, gradeOf, PASS, pointsFor, valueFor, type Drill } from './score-model'
import { goodsRow, signups, type Signup } from './signups'
import { testsAndTrainings } from './tests'

/** What was measured in a drill. A timed one has three penalty times, each empty when not given. */
export interface Mark {
  value: string
  penalties: string[]
}

/** The results of a sign-up for a test. */
interface Sheet {
  marks: ReadonlyMap<Drill, Mark>
  /** The mean of the drills' points, once all have their mark. */
  score?: number
  updatedTime: string
}

const sheets = new Map<Signup, Sheet>()

export const sheetOf = (signup: Signup) => sheets.get(signup)

/** The value that counts: with its penalties. */
export const totalOf = ({ value, penalties }: Mark) =>
  Number([value, ...penalties].reduce((sum, each) => sum + Number(each), 0).toFixed(3))

/** Adds marks to a sign-up's sheet, in place of earlier ones of their drills. A whole sheet decides the test. */
export function enter(signup: Signup, entered: [Drill, Mark][], updatedTime = timeText()) {
  const marks = new Map([...(sheets.get(signup)?.marks ?? []), ...entered])
  const sheet: Sheet = { marks, updatedTime }
  sheets.set(signup, sheet)
  if (marks.size < drills.length) return
  const points = [...marks].map(([drill, mark]) => pointsFor(drill, signup.option.identityLevel, totalOf(mark)))
  sheet.score = Number((points.reduce((sum, each) => sum + each) / points.length).toFixed(1))
  signup.result = sheet.score < PASS ? '2' : '1'
}

/** Every sign-up that has its score, the best first. */
export const scored = (): { signup: Signup; score: number }[] =>
  [...sheets]
    .flatMap(([signup, { score }]) => (score === undefined || signup.status !== '1' ? [] : { signup, score }))
    .sort((one, other) => other.score - one.score)

/** The ranking of a test, a province or the country. Equal scores share a place. */
export function ranking(level: string, of: { goodsId?: string; provinceCode?: string }): TestResult[] {
  const everyone = scored().filter(({ signup }) => signup.option.identityLevel === level)
  return everyone
    .filter(({ signup: { goods } }) => fits(of.goodsId, goods.goodsId) && fits(of.provinceCode, goods.provinceCode))
    .map(({ signup: { signNo, person, goods }, score }) => {
      const better = everyone.filter((other) => other.score > score).map(({ signup }) => signup.goods)
      return {
        signNo,
        score,
        ...pick(person, 'userId', 'idPhotoUrl', 'sex'),
        realName: person.name,
        merchName: (playerById(person.userId) ?? goods).merchName,
        siteRank: better.filter((test) => test === goods).length + 1,
        provinceRank: better.filter((test) => test.provinceCode === goods.provinceCode).length + 1,
        countryRank: better.length + 1,
        sign: statusOf(goods) === '9' ? 1 : 0,
      }
    })
}

/** A sign-up's score and places, once it has them. */
export const resultOf = ({ signNo, goods, option }: Signup): TestResult | undefined =>
  ranking(option.identityLevel, { goodsId: goods.goodsId }).find((each) => each.signNo === signNo)

/** Among how many a sign-up has its places. */
export const rivalsOf = ({ goods, option }: Signup) => ({
  provinceTotalPeopleNums: ranking(option.identityLevel, { provinceCode: goods.provinceCode }).length,
  countryTotalPeopleNums: ranking(option.identityLevel, {}).length,
})

/** A sign-up as its member's lists show it, with what has become of it. */
export function listedSignup(signup: Signup): SignupRow & ReportRow {
  const { signNo, person, goods, option, result } = signup
  const { score, updatedTime = signup.addTime } = sheets.get(signup) ?? {}
  const event = goodsRow(goods)
  return {
    signNo,
    result,
    updatedTime,
    ...pick(goods, 'goodsName', 'provinceName', 'cityName'),
    userId: person.userId,
    koruGoodsInfo: event,
    goodsInfo: JSON.stringify(event),
    identityLevelName: option.attrName,
    gradeUrl: score === undefined ? '' : `/files/sample/grade/${gradeOf(score)}.png`,
  }
}

/** U9 and U11: where a ranking of the younger and of the older group begins. */
const usualLevels = ['6', '8']

/** The tests that have a ranking, each opening on a level that has one. */
export function rankedTests(): RankedTest[] {
  const ranked = new Set(scored().map(({ signup }) => signup.option))
  return testsAndTrainings.flatMap((test) => {
    const options = test.options.filter((option) => ranked.has(option))
    const choice = options.find(({ identityLevel }) => usualLevels.includes(identityLevel)) ?? options[0]
    if (!choice) return []
    return {
      ...goodsRow(test),
      identityLevelListName: test.options.map(({ attrName, identityLevel }) => ({
        name: attrName,
        value: identityLevel,
      })),
      choiceIdentityLevel: choice.identityLevel,
      choiceIdentityLevelName: choice.attrName,
    }
  })
}

/** A player of some talent, who is a little better at one drill than at the next. */
function sampleMarks({ option, account }: Signup, number: number): [Drill, Mark][] {
  const talent = (account ? 82 : 54) + ((number * 37) % (account ? 11 : 43))
  return drills.map((drill, at) => {
    const value = String(valueFor(drill, option.identityLevel, talent + (((number + 3) * (at + 2) * 7) % 19) - 9))
    const faults = (number + at) % 5
    return [drill, { value, penalties: drill.timed ? [faults < 2 ? '1' : '', faults ? '' : '2', ''] : [] }]
  })
}

const begun = testsAndTrainings.filter((each) => each.category === '0' && ['8', '9'].includes(statusOf(each)))

// Of a test that is under way, every third player is still to come, and so are those of the sample accounts.
for (const test of begun) {
  const isOver = statusOf(test) === '9'
  for (const [number, signup] of signups.entries()) {
    if (signup.goods !== test || signup.status !== '1') continue
    if (isOver || (number % 3 && !signup.account))
      enter(signup, sampleMarks(signup, number), isOver ? test.useEndTime : test.useStartTime)
  }
}
