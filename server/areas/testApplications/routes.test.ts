/*
 * Follows test applications from saving through refusal and approval to a player's sign-up, over
 * one test server with a shared sample world. The form of a stored application is read back
 * through the API and sent again with small changes, so each case differs from a valid form in a
 * known way. The last test goes past the endpoints and approves directly in the store, since the
 * goods it then buys exist only after approval.
 */
import { expect, test } from 'vitest'
import type { TestApplication } from '@/records/testApplications'
import { testServer } from '../../testing'
import { decide } from '../../world/applications'
import { personFor } from '../../world/people'
import { applicationOfSite } from '../../world/siteApplications'
import { regionOf } from '../../world/sites'
import { testApplications } from '../../world/testApplications'
import { testsAndTrainings } from '../../world/tests'

const { get, post } = await testServer()
const path = '/koru/mobile/koruExamApply'
const site = { phone: '13800000004' }
const otherSite = { phone: applicationOfSite('M1002').applicant.phoneNumber }
/**
 * Reads as the site that owns the sample applications, because another site would be refused.
 */
const stored = async (id: string) => (await get<TestApplication>(`${path}/detail/${id}`, {}, site)).data

test('an application is for its own site and the reviewers', async () => {
  expect((await get(`${path}/detail/T101`, {}, otherSite)).msg).toBe('没有权限查看')
  expect((await get(`${path}/repeal/T101`, {}, otherSite)).msg).toBe('没有权限查看')
  // The office sent has to match the one that the server derives from the user, so these values
  // belong to the second site and not to the first.
  const office = { orgCode: '10000001', merchNo: 'M1002' }
  expect((await get(`${path}/getSelfApplyList`, office, otherSite)).data).toMatchObject([{ merchNo: 'M1002' }])
  expect((await get(`${path}/detail/T101`, {}, { phone: '13800000007' })).data).toMatchObject({
    applyUserName: '孙晓雯',
  })
})

test('a saved application waits, whatever state it claims, and is then no longer edited', async () => {
  // The claimed '2' must have no effect. The region is replaced as a set, so that its codes and
  // names agree with each other.
  const edited = { ...(await stored('T105')), auditStatus: '2', ...regionOf('310104') }
  await post(`${path}/save`, edited, site)
  expect(await stored('T105')).toMatchObject({ auditStatus: '0', cityName: '上海市' })
  // The first save put the application back to waiting, and that alone makes the identical second
  // save fail.
  expect((await post(`${path}/save`, edited, site)).msg).toBe('该申请当前不能修改')
})

// Each change breaks one rule: a sign-up end before its start, a text that is no date, a person
// who is no examiner, an empty level list, and a level that the sending site does not hold.
test.each([
  [{ endTime: '2000-01-01' }, '请选择报名时间'],
  [{ useStartTime: '明天' }, '请选择测试时间'],
  [{ examinerUserId: 'U800002' }, '考官不存在'],
  [{ attrsInfo: '[]' }, '请选择测试级别'],
  [{ attrsInfo: '[{"Levelvalue":"2"}]' }, '本站点尚不能承办U10-U16级别，请先申请追加级别'],
])('%o is refused', async (change, msg) => {
  // The blank id makes this a new application, so the stored T101 stays untouched although its
  // form is reused.
  expect((await post(`${path}/save`, { ...(await stored('T101')), id: '', ...change }, otherSite)).msg).toBe(msg)
})

test('a player signs up for an approved test', async () => {
  const { data: id } = await post(`${path}/save`, { ...(await stored('T101')), id: '', examName: '加场' }, site)
  decide(personFor('13800000005'), testApplications.byKey(id), { auditStatus: '2' })
  // Found by the name given above, as the goods have an id of their own that the save did not
  // return. Without the approval before it, nothing would be found and the destructuring would
  // throw.
  const { goodsId, options } = testsAndTrainings.find(({ goodsShortName }) => goodsShortName === '加场')!
  const signup = { goodsId, attrId: options[5]!.attrId, userId: 'P800022', clothingSize: '150' }
  expect(await post('/koru/mobile/koruOrderInfo/create', signup, { phone: '13800000002' })).toMatchObject({ code: 200 })
})
