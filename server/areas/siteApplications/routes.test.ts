/*
 * Runs the site application routes against one test server, signed in by phone number as different
 * people. The list tests go through the office's search with auditStatus '2' and compare merchNo
 * values. The last test changes the shared application SA3, and its calls build on one another in
 * order.
 */
import { expect, test } from 'vitest'
import type { PublicSite } from '@/records/applications'
import { testServer } from '../../testing'

const { get, post } = await testServer()
const path = '/koru/mobile/koruExamMerchApply'

const query = (filters: object, phone = '13800000005') =>
  post<PublicSite[]>(`${path}/list`, { auditStatus: '2', pageNum: 1, pageSize: 100, ...filters }, { phone })
const numbers = async (filters: object, phone?: string) =>
  (await query(filters, phone)).data.map(({ merchNo }) => merchNo)

// The expected numbers stand in the order of the answer, latest first, so these cases check the
// sorting as well.
test.each([
  [{ status: '0', effectStatus: '1' }, ['M8503', 'M6004']],
  [{ effectStatus: '0' }, ['M8951']],
  [{ provinceCode: '210000', status: '1' }, ['M8502', 'M8501']],
  [{ cityCode: '210200', merchName: '金石' }, ['M8503']],
  [{ merchName: '首钢园' }, []],
])('the office finds approved sites by %o', async (filters, found) => {
  expect(await numbers(filters)).toEqual(found)
})

test.each([
  ['effectTime', '1'],
  ['lastAuditTime', '2'],
] as const)('%s sorts the sites, and a range of it takes both its days whole', async (field, orderByTime) => {
  // Times come latest first, so the first two days are the two latest. The checks below need days
  // that differ near both ends of the list.
  const times = (await query({ orderByTime })).data.map((site) => site[field])
  expect(times).toEqual(times.toSorted().reverse())
  const days = times.filter(Boolean).map((time) => time.slice(0, 10))
  const daysIn = async (range: string) =>
    (await query({ orderByTime, [field]: range })).data.map((site) => site[field].slice(0, 10))
  // A single day is an open range from that day on, so the second latest day finds itself and the
  // latest.
  expect(await daysIn(days[1]!)).toEqual(days.slice(0, 2))
  expect(await daysIn(`~${days.at(-2)}`)).toEqual(days.slice(-2))
  expect(await daysIn(`${days[1]}~${days[1]}`)).toEqual([days[1]])
})

test("a site's staff find their own site only, a member none, and pickers no suspended one", async () => {
  // The merchNo asked for gives way to the one of the staff's own site.
  expect(await numbers({ merchNo: 'M2001' }, '13800000004')).toEqual(['M1001'])
  expect((await query({}, '13800000002')).msg).toBe('您暂无权限')
  expect((await post(`${path}/list`, { merchName: '金石滩', effectStatus: '1' })).totalCount).toBe(0)
})

test('a pass needs a promotion region and keeps it; a refused decision changes none', async () => {
  const audit = async (phone: string, auditStatus: string, regionNo: string) =>
    (await post(`${path}/audit`, { id: 'SA3', auditStatus, regionNo }, { phone })).msg
  const record = async () => (await get(`${path}/detail/SA3`, {}, { phone: '13800000005' })).data
  // The refusal for an unknown region leaves SA3 undecided, so the next call can still pass it.
  expect(await audit('13800000007', '1', 'R99')).toBe('请选择所属区推')
  expect(await audit('13800000007', '1', 'R01')).toBe('审核成功')
  expect(await audit('13800000007', '2', 'R02')).toBe('您暂无该环节的审核权限')
  expect(await record()).toMatchObject({ auditStatus: '1', regionName: '华北区推广中心' })
  expect((await post('/koru/mobile/koruRegionPromotion/list', {}, { phone: '13800000004' })).msg).toBe('您暂无权限')
})
