/*
 * Follows a test result from the staff's entry to the report, the ranking list and the choice of
 * ranked tests. The first test enters marks in two steps to show a partial report and then a full
 * one. The tests share one world, so marks entered by one remain for those after it.
 */
import { expect, test } from 'vitest'
import { pick } from '@/common/lib/pick'
import type { RankedTest, TestResult } from '@/records/events'
import type { ReportDetail, ReportItem, ReportRow } from '@/records/reports'
import { testServer } from '../../testing'
import { statusOf } from '../../world/calendar'
import { drills } from '../../world/score-model'
import { enter } from '../../world/results'
import { signups } from '../../world/signups'

const { post } = await testServer()

/**
 * The default account is the one that the player in the first test is bound to; staff calls and
 * strangers pass their own phone.
 */
const ask = <Data>(call: string, body: object, phone = '13800000002') =>
  post<Data>(`/koru/mobile/koruSignupInfo/${call}`, body, { phone })

test('what the staff enter makes the report, mark by mark, with the places of the board', async () => {
  const key = { userId: 'P800021', signNo: 'S5003P800021' }
  const latest = async () => (await ask<ReportRow[]>('list', { ...key, category: '0' })).data[0]!.signNo
  const detail = async () => (await ask<ReportDetail>('signupDetail', key)).data
  const results = async (paramCode: string) =>
    (await ask<ReportItem[]>('getSingleScore', { ...key, paramCode })).data.map((item) => item.koruScoreResult)
  const save = (values: Record<string, string>) => {
    // The violations are JSON text inside the field, and each drill that is saved gets the same
    // one.
    const koruScoreResultSub = { violationValue: '{"violationValue1":"1"}' }
    const koruScoreResultList = Object.entries(values).map(([paramCode, singleValue]) => ({
      paramCode,
      singleValue,
      koruScoreResultSub,
    }))
    return ask('saveSignup', { ...key, koruScoreResultList }, '13800000004')
  }
  // Before any mark is entered the player's other test heads the list; the first mark below brings
  // this one to the top.
  expect(await latest()).toBe('S5006P800021')

  await save({ slalom: '8' })
  expect(await latest()).toBe(key.signNo)
  // One drill alone opens the report but gives no place yet.
  expect(await detail()).toMatchObject({ koruScoreRank: null, gradeUrl: '' })
  // The value 8 with one violation is reported as 9. The second drill of the group has no mark, so
  // its result is null.
  expect(await results('dribbling')).toMatchObject([{ singleValue: 9, optimumScore: 9, limt: 100 }, null])

  // These six complete the sheet together with the slalom saved before, which this second call
  // doesn't repeat.
  await save({ longJump: '260', sprint: '3', skipping: '120', layup: '12', passing: '40', shots: '0' })
  const [passing, shots] = await results('shooting')
  expect(passing).toMatchObject({ optimumScore: 40, limt: 100, commentInfo: expect.stringContaining('优秀') })
  // A value of 0 has to come out as a result with the lowest verdict, not as a missing one.
  expect(shots).toMatchObject({ singleValue: 0, limt: 0, commentInfo: expect.stringContaining('暂未达到') })

  // The page is large so that the player's row is found without turning pages.
  const board = await ask<TestResult[]>('newRankingList', { identityLevel: '9', pageSize: 999 })
  const own = board.data.find(({ signNo }) => signNo === key.signNo)!
  // The report has to give the same places as the board, with the board's total as text.
  expect((await detail()).koruScoreRank).toMatchObject({
    ...pick(own, 'score', 'siteRank', 'provinceRank', 'countryRank'),
    countryTotalPeopleNums: String(board.totalCount),
  })
})

test.each(['signupDetail', 'getScodeModel', 'getSingleScore'])("%s is for the player's own account", async (call) => {
  const body = { userId: 'U800008', signNo: 'S5006P800021', paramCode: 'fitness' }
  expect(await ask(call, body, '13800000008')).toMatchObject({ msg: '没有权限查看', data: null })
})

test('a test that begins later can be chosen from its first score on, at the level of that score', async () => {
  // Needs a sign-up for a test that is still in status 7, at level U13, so that the score alone
  // can bring the test into the list.
  const signup = signups.find(({ goods, option }) => statusOf(goods) === '7' && option.attrName === 'U13')!
  const offered = async () => {
    const { data } = await post<RankedTest[]>('/koru/mobile/koruGoodsInfo/queryHomePageGoodsInfo', { pageSize: 99 })
    return data.find(({ goodsId }) => goodsId === signup.goods.goodsId)
  }
  expect(await offered()).toBeUndefined()
  // Marks go straight into the world here, one for each drill, without the staff's call.
  enter(
    signup,
    drills.map((drill) => [drill, { value: '10', penalties: [] }]),
  )
  expect(await offered()).toMatchObject({ choiceIdentityLevelName: 'U13', identityLevelListName: { length: 7 } })
})
