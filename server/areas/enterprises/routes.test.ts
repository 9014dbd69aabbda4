/*
 * Follows an enterprise application from sending to approval, then checks who may see or withdraw
 * one. Requests go through the server, but the approval calls `decide` directly and the result is
 * read from the member's own object, so both must work on the same records.
 */
import { expect, test } from 'vitest'
import type { EnterpriseDetail } from '@/records/enterprise'
import { testServer } from '../../testing'
import { newApplicant } from '../../world/applicants'
import { decide } from '../../world/applications'
import { enterpriseApplications } from '../../world/enterprises'
import { personFor } from '../../world/people'

const { post } = await testServer()
const path = '/context/mobile/conEntAccountApply'
/**
 * Borrowed from a sample application. The telephone is cleared because it belongs to that
 * applicant, while the route accepts the sender's own.
 */
const form = {
  ...enterpriseApplications.all[0]!.form,
  entShortName: '东城飞鹰',
  entLogo: '/files/sample/logo/1.png',
  contactsTel: undefined,
}

test('a member has one application, in their own name, and its approval makes the account an enterprise', async () => {
  // A new person, so no earlier application gets in the way.
  const member = newApplicant('110101')
  const as = { phone: member.phoneNumber }
  const { data: id } = await post<string>(`${path}/apply`, form, as)
  expect((await post(`${path}/apply`, form, as)).msg).toContain('请勿重复提交')
  await post(`${path}/cancel`, { id }, as)
  // Withdrawing frees the member to send again, and the same id shows that the old application is
  // reused and not joined by a second.
  expect((await post(`${path}/apply`, form, as)).data).toBe(id)

  const { data } = await post<EnterpriseDetail>(`${path}/getDetail`, {}, as)
  expect(data.apply).toMatchObject({ operatorName: member.name, contactsTel: `+86${member.phoneNumber}` })

  // Checked before the approval, so the change below can only come from `decide`.
  expect(member.community.userType).toBe('0')
  decide(personFor('13800000006'), enterpriseApplications.byKey(id), { auditStatus: '2' })
  expect(member.community).toMatchObject({ userType: '1', userNickName: '东城飞鹰', userHeadImg: form.entLogo })
})

test('an application is shown to its applicant and to reviewers only, and withdrawn by nobody else', async () => {
  const { id, applyNo } = enterpriseApplications.of(personFor('13800000011'))[0]!
  const ask = (phone: string, body: object) => post<EnterpriseDetail>(`${path}/getDetail`, body, { phone })
  expect((await ask('13800000006', { applyNo })).data.registerDetail.phoneNumber).toBe('13800000011')
  expect((await ask('13800000002', { applyNo })).code).toBe(400)
  // Without an `applyNo` the named user must be the caller, so asking for someone else's gives no
  // data.
  expect((await ask('13800000002', { applyUserId: '800011' })).data).toBeNull()
  expect((await post(`${path}/cancel`, { id }, { phone: '13800000002' })).code).toBe(400)
})
