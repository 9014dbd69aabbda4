/*
 * Enters results as a site's staff and follows them into the places that read them: the sheet, the
 * ranking, the player's own page and the certificates. Further tests cover who may see or enter
 * what, which values are refused, and sorting. The server's data is shared, so the first test
 * builds up one sign-up step by step and the refusals mostly use others.
 */
import { expect, test } from 'vitest'
import type { IssuedCertificate } from '@/records/certificates'
import type { TestOrTraining, TestResult } from '@/records/events'
import type { BoundPlayer } from '@/records/mine'
import type { ScoredSignup, ScoreSheet } from '@/records/scores'
import { testServer } from '../../testing'
import { fromNow, timeText } from '../../world/calendar'

const { post } = await testServer()
const staff = { phone: '13800000004' }

const paths = {
  list: '/koru/mobile/koruSignupInfo/findSignupInfoChildParam',
  sheet: '/koru/mobile/koruScoreModel/getScoreModelChildren',
  save: '/koru/mobile/koruSignupInfo/saveSignup',
}

/**
 * The same penalty goes with every value of a call, so a test that wants it on one drill saves
 * that drill alone. It is JSON within the body, as the app sends it.
 */
const save = (signNo: string, values: Record<string, string>, { penalty = '', as = staff } = {}) => {
  const koruScoreResultSub = { violationValue: JSON.stringify({ violationValue2: penalty }) }
  const koruScoreResultList = Object.entries(values).map(([paramCode, singleValue]) => ({
    paramCode,
    singleValue,
    koruScoreResultSub,
  }))
  return post(paths.save, { signNo, koruScoreResultList }, as)
}

test('a whole sheet makes the score, which ranking, mine tab and certificates read; penalties count', async () => {
  const signNo = 'S5003P800021'
  const signup = async () => (await post<ScoreSheet>(paths.sheet, { signNo }, staff)).data.signupInfo
  const certified = async () =>
    (
      await post<IssuedCertificate[]>('/koru/mobile/koruCertificate/queryCertificateOfUserId', { userId: 'P800021' })
    ).data.some(({ certLevelName }) => certLevelName === '晋级测试-U12')

  // Five of the seven drills are not enough: there is no score and no certificate until the last
  // two arrive. The second call sends only those two, so it also shows that earlier values are
  // kept.
  await save(signNo, { longJump: '260', sprint: '3', skipping: '120', passing: '40', shots: '20' })
  expect(await signup()).not.toHaveProperty('score')
  expect(await certified()).toBe(false)

  await save(signNo, { slalom: '9', layup: '12' })
  expect(await signup()).toMatchObject({ score: 100, result: '1' })
  expect(await certified()).toBe(true)
  const board = await post<TestResult[]>('/koru/mobile/koruSignupInfo/newRankingList', { identityLevel: '9' })
  expect(board.data[0]).toMatchObject({ signNo, score: 100, siteRank: 1, countryRank: 1 })
  const mine = await post<BoundPlayer[]>(
    '/koru/mobile/koruUserMember/queryMyPlayerNewGoodsInfo',
    {},
    { phone: '13800000002' },
  )
  expect(mine.data[0]).toMatchObject({ signNo, type: '1', cardInfo: { score: 100, rank: 1 } })
  // Both times are text in one sortable format, so `<=` compares them in order of time.
  expect(mine.data[0]!.cardInfo!.useEndTime <= timeText(), 'a score is not dated ahead').toBe(true)

  // The slalom time is unchanged and only the penalty is new. 85.7 is 600 / 7 to one decimal, as
  // if six drills kept their 100 and the slalom fell to 0.
  await save(signNo, { slalom: '9' }, { penalty: '60' })
  expect(await signup()).toMatchObject({ score: 85.7 })
})

test("a site's staff see its own recent tests, and nobody else's players", async () => {
  // An empty time of day leaves the date with a space after it, which `trim` removes.
  const today = fromNow(0, '').trim()
  const query = { category: '0', dateDiff: '7', useStartTime: today, useEndTime: today }
  const recent = await post<TestOrTraining[]>('/koru/mobile/koruGoodsInfo/getLatelyKoruGoods', query, staff)
  // The exact list matters: a test of another site or an older one would show up as an extra id.
  expect(recent.data.map(({ id }) => id)).toEqual(['5003'])
  expect((await post(paths.list, { goodsId: 'G5102' }, staff)).msg).toBe('没有权限查看')
  expect((await post(paths.sheet, { signNo: 'S5102P800021' }, staff)).msg).toBe('没有权限查看')
  // A coach of the site is none of its staff.
  expect((await post(paths.list, { goodsId: 'G5003' }, { phone: '13800000003' })).msg).toBe('没有权限查看')
})

// Each case breaks one rule, so that its message can't come from another check. A 0 is refused for
// the slalom because it is timed.
test.each([
  ['at another site', 'S5102P800021', { shots: '9' }, staff, '没有权限查看'],
  ['without the right', 'S5003P800022', { shots: '9' }, { phone: '13800000006' }, '没有权限录入成绩'],
  ['before the test', 'S50050100', { shots: '9' }, staff, '测试尚未开始'],
  ['that is no number', 'S5003P800022', { shots: '-9' }, staff, '请填写正确格式的一分钟投篮'],
  ['of no time at all', 'S5003P800022', { slalom: '0' }, staff, '请填写正确格式的绕桩运球'],
])('a result %s is refused', async (_, signNo, values, as, msg) => {
  expect((await save(signNo, values, { as })).msg).toBe(msg)
})

test('sign-ups are sorted by score either way', async () => {
  const scores = async (scoreSort: string) =>
    (await post<ScoredSignup[]>(paths.list, { goodsId: 'G5101', scoreSort }, staff)).data.map(({ score }) => score!)
  const rising = await scores('ASC')
  // Without this, a list of equal scores would pass the next check even if nothing were sorted.
  expect(rising[0]).toBeLessThan(rising.at(-1)!)
  expect(await scores('DESC')).toEqual([...rising].reverse())
})
