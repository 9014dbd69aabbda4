/*
 * Checks the ranking routes against each other: the same points must come out of lists, searches,
 * profiles and histories. Further tests cover filters, the expiry of points, what profiles keep
 * back, and the key of the outside player service. Requests share one server, and the helpers ask
 * as one fixed member with a page large enough for whole lists.
 */
import { afterEach, expect, test, vi } from 'vitest'
import { pick } from '@/common/lib/pick'
import type { Game, TestResult } from '@/records/events'
import type { PointsRank } from '@/records/mine'
import type { SysParam } from '@/records/params'
import type { CityRank, HistoryRow, PlayerProfile, PlayerRank, ResultRank, YouthProfile } from '@/records/rankings'
import type { Figure, MyMatch, YouthHistoryRow } from '@/records/schedules'
import { testServer } from '../../testing'
import { timeText } from '../../world/calendar'

const { app, get, post } = await testServer()

/**
 * Totals are added up over whole lists, so a smaller page could cut rows off and make the sums
 * wrong.
 */
const all = { pageSize: 5000 }
const ask = async <Data>(path: string, body = {}) =>
  (await post<Data>(`/koru/mobile/${path}`, { ...all, ...body }, { phone: '13800000008' })).data
const points = <Data>(call: string, body = {}) => ask<Data>(`koruUserMemberIntegral/${call}`, body)
const players = (body = {}) => points<PlayerRank[]>('getRegisterUserIntegralRankList', { integralType: 1, ...body })
/**
 * Number turns null into 0 but undefined into NaN, so a value that is missing altogether makes the
 * comparison fail.
 */
const total = (figures: Figure[]) => figures.reduce<number>((sum, figure) => sum + Number(figure), 0)

/**
 * Expiry is compared as text. A null date becomes '', which is greater than no string, so such a
 * row never counts.
 */
const counts = ({ expiringDate }: { expiringDate: string | null }) => (expiringDate ?? '') > timeText()

// Puts the clock back even when a test fails, so that a moved date can't leak into the next one.
afterEach(() => void vi.useRealTimers())

test('ranking, search, profile, history, own matches and the mine tab tell of the same points', async () => {
  const who = { registerUserId: '800008' }
  const own = (rows: PlayerRank[]) => rows.find(({ registerUserId }) => registerUserId === who.registerUserId)!
  const row = own(await players())
  const { integral, userRank } = row
  // The place in the province is read from a ranking narrowed to that province, then expected
  // beside the national place in the profile.
  const places = { integral, userRank, userProvinceRank: own(await players({ provinceCode: '440000' })).userRank }
  expect(integral).toBeGreaterThan(0)

  // Equality with the whole row shows that a search keeps the national place and doesn't count
  // anew among its finds.
  expect(await points('getSearchRegisterUserIntegralRankList', { userName: '欧阳' })).toEqual([row])
  const profile = await points<PlayerProfile>('getRegisterUserIntegralRankDetail', who)
  expect(profile.userRegisterRankDetail).toMatchObject([places])
  expect(JSON.stringify(profile)).not.toMatch(/idCard|birthday/)

  const history = await ask<HistoryRow[]>('ththTeamSignupInfo/queryHistoryGoodsInFoByUser', who)
  const matches = await ask<MyMatch[]>('ththTeamSignupInfo/queryMyMatchList', { userId: row.userId })
  // The history also lists games whose points have expired; they have to be left out to reach the
  // ranking's figure.
  expect(total(history.filter(counts).map(({ rankPoints }) => rankPoints))).toBe(integral)
  // Matching two arrays also compares their length, so both lists need the same games in the same
  // order.
  expect(matches).toMatchObject(history.map((game) => pick(game, 'goodsId', 'rank', 'rankPoints')))

  const path = '/koru/mobile/koruUserMemberIntegral/getUserRegisterIntegralTypeRankDetail'
  expect((await get<PointsRank[]>(path, {}, { phone: '13800000008' })).data).toMatchObject([places])
})

test("a youth player's total is that of the games and tests in her history, and of the three rankings", async () => {
  const who = { userId: 'P800021' }
  const own = (rows: PlayerRank[]) => rows.find(({ userId }) => userId === who.userId)?.integral
  const sum = (await points<YouthProfile>('getUserIntegralRankDetail', who)).userIntegralRankDetail?.integralTotal
  const history = await ask<YouthHistoryRow[]>('qxSignupInfo/queryHistoryGoodsInFoByUser', who)
  const rankings = [3, 4, 5].map((integralType) => points<PlayerRank[]>('getUserIntegralRankList', { integralType }))

  expect(total(history.filter(counts).map(({ integral }) => integral))).toBe(sum)
  // She has to appear in each of the three rankings: one without her gives undefined, and the sum
  // becomes NaN.
  expect(total((await Promise.all(rankings)).map(own))).toBe(sum)
  expect(own(await points('getSearchUserIntegralRankList', { userName: '林一诺' }))).toBe(sum)
})

test('a youth player is at her own site wherever she was tested, and her profile names the campus', async () => {
  const who = { userId: 'P800021' }
  const profile = await points<YouthProfile>('getUserIntegralRankDetail', who)
  expect(profile).toMatchObject({ merchName: 'KORU朝阳训练中心', merchSubName: '朝阳总部校区' })

  const scores = await ask<TestResult[]>('koruSignupInfo/newRankingList', { identityLevel: '8' })
  const sites = scores.filter(({ userId }) => userId === who.userId).map(({ merchName }) => merchName)
  // Comparing sets allows any number of results but one site. No results at all would fail too, as
  // an empty set differs from one with a member.
  expect(new Set(sites)).toEqual(new Set([profile.merchName]))
})

test("the 3x3 profile doesn't give a child's school away", async () => {
  const children = await points<PlayerRank[]>('getUserIntegralRankList', { integralType: 3 })
  const { userId, registerUserId } = children.find((each) => each.userId?.startsWith('P7'))!
  // Both ways of naming the child are tried, since playerOf searches by either of them.
  for (const who of [{ userId }, { registerUserId }])
    expect(await points('getRegisterUserIntegralRankDetail', who)).toBeNull()
})

test("a city's points are its players', and women are ranked apart when asked", async () => {
  const [city] = await points<CityRank[]>('getCityIntegralRankList')
  // The first city's total must equal the sum over the players listed for its code.
  expect(total((await players({ cityCode: city!.cityCode })).map(({ integral }) => integral))).toBe(city!.cityIntegral)

  const women = await players({ sex: 0 })
  expect(new Set(women.map(({ sex }) => sex))).toEqual(new Set(['0']))
  // Places start at 1 again among the women, unlike in a search, where national places are kept.
  expect(women[0]!.userRank).toBe(1)
})

test('best results count by stage', async () => {
  const inStage = (attrStage: string) => ask<ResultRank[]>('qxRank/qxRankList', { attrStage })
  const pools = await inStage('1')
  const finals = await inStage('34')
  // More than one final is asked for, so that the comparison with the pools isn't won against an
  // empty list.
  expect(finals.length).toBeGreaterThan(1)
  expect(pools.length).toBeGreaterThan(finals.length)
})

test('points run out', async () => {
  // Only Date is replaced, so real timers keep working for the requests. The clock moves 500 days
  // ahead, past the expiry of the points in this ranking.
  vi.useFakeTimers({ toFake: ['Date'], now: Date.now() + 500 * 86_400_000 })
  expect(await points('getUserIntegralRankList', { integralType: 4 })).toEqual([])
})

test.each<[string, object, (game: Game) => boolean]>([
  ['thth', { provinceCode: '440000' }, ({ provinceName }) => provinceName === '广东省'],
  ['thth', { goodsLevel: '0' }, ({ goodsName }) => goodsName.includes('新秀赛')],
  ['thth', { keywords: '女子3X3' }, ({ goodsName }) => goodsName.includes('女子')],
  ['qx', { goodsType: 1 }, ({ goodsName }) => goodsName.includes('挑战赛')],
  ['qx', { cityCode: '110100', recommend: 1 }, ({ cityName, status }) => cityName !== '北京市' && status < '7'],
])('the %s list narrowed by %o', async (family, filter, fits) => {
  const list = (body = {}) => ask<Game[]>(`${family}GoodsInfo/newList`, body)
  const found = await list(filter)
  // Without this check, a filter that finds nothing would pass whenever the test's own condition
  // also matches nothing.
  expect(found).not.toEqual([])
  // The full list, narrowed by the test's own condition, shows both that nothing foreign came in
  // and that nothing was lost, in the same order.
  expect(found).toEqual((await list()).filter(fits))
})

test('the outside player service answers only to its key', async () => {
  const { data } = await post<SysParam>('/system/mobile/param/selectSysParamAll', { paramCode: 'KoruApplication' })
  // Goes to the app directly because the key travels in a header of its own.
  const status = async (key: string) =>
    (await app.request(`${data.value1}/v1/Player/U800008`, { headers: { 'x-application-key': key } })).status
  expect([await status(data.value2), await status('1')]).toEqual([200, 401])
})
