/*
 * Checks the course of an application through `decide` and the functions that `applicationsFor`
 * returns, on a kind with two steps. The kind gets its own small rules, whose form doubles as a
 * probe: `open` counts how often the effect ran, and `fails` makes it refuse. The committee takes
 * the first step and operations the second.
 */
import { expect, test } from 'vitest'
import { refuse } from '../core/envelope'
import { applicationsFor, decide, tasksOf } from './applications'
import { messagesOf } from './messages'
import { personFor } from './people'

const operations = personFor('13800000006')
const committee = personFor('13800000007')
const applicant = personFor('13911110003')
const stranger = personFor('13911110004')

const tests = applicationsFor<{ open: number; fails?: boolean }>('test', {
  row: () => ({}),
  page: ({ id }) => ({ url: 'pages/test', extras: { id } }),
  approved: ({ form }) => (form.fails ? refuse('不能生效') : void form.open++),
})
/**
 * With the task types of both steps asked for, only the state and a person's rights decide who
 * finds the application.
 */
const tasks = ['koru:apply:challengeregion', 'koru:apply:challenge']

test('each step is taken once, by the right person, and the last one has the effect', () => {
  const application = tests.submit(applicant, { open: 0 })
  const waitsFor = () => [committee, operations].filter((person) => tasksOf(person, tasks).includes(application))
  expect(waitsFor()).toEqual([committee])
  expect(() => decide(applicant, application, { auditStatus: '1' })).toThrow('权限')
  // '2' covers every step still open, so neither of the two can give it while both steps wait.
  expect(() => decide(operations, application, { auditStatus: '2' })).toThrow('权限')
  expect(() => decide(committee, application, { auditStatus: '2' })).toThrow('权限')
  // The state may come as a number, as `decide` compares it as a string. The note is for the next
  // reviewer and must not reach the applicant.
  decide(committee, application, { auditStatus: 1, auditInfo: '请核对合同原件' })
  expect(messagesOf(applicant)[0]!.messageContext).not.toMatch('合同')
  expect([waitsFor(), application.form.open]).toEqual([[operations], 0])
  // '4' and '1' belong to the first step; once that is taken, no step is left for them to cover.
  expect(() => decide(committee, application, { auditStatus: '4', auditInfo: '不行' })).toThrow('已处理')
  decide(operations, application, { auditStatus: '2' })
  expect(() => decide(operations, application, { auditStatus: '2' })).toThrow('已处理')
  expect([waitsFor(), application.form.open]).toEqual([[], 1])
  expect(messagesOf(applicant)[0]).toMatchObject({
    messageTitle: '晋级测试申请审核通过',
    redirectUrl: 'pages/test',
    extrasInfo: `{"id":"${application.id}"}`,
  })
})

test('rejected or revoked, it is sent again by its applicant only, and keeps its history', () => {
  const application = tests.submit(applicant, { open: 0 })
  const { id } = application
  expect(() => tests.submit(applicant, { open: 0 }, id)).toThrow('不能修改')
  // A note of blanks counts as none, and a rejection needs one.
  expect(() => decide(committee, application, { auditStatus: '4', auditInfo: ' ' })).toThrow('审核说明')
  decide(committee, application, { auditStatus: '4', auditInfo: '场地不符' })
  expect(() => tests.revoke(applicant, id)).toThrow('不能撤销')
  for (const attempt of [() => tests.submit(stranger, { open: 0 }, id), () => tests.shownTo(stranger, id)]) {
    expect(attempt).toThrow('没有权限')
  }
  // Sending again keeps the id but clears the note of the rejection.
  expect(tests.submit(applicant, { open: 0 }, id)).toMatchObject({ id, auditStatus: '0', auditInfo: '' })
  tests.revoke(applicant, id)
  // These are the result codes of the history, not states of the application: '2' sent, '0'
  // rejected, '2' sent again, '3' revoked.
  expect(application.history.map(({ auditStatus }) => auditStatus)).toEqual(['2', '0', '2', '3'])
})

test('an effect that fails leaves the application waiting', () => {
  const application = tests.submit(applicant, { open: 0, fails: true })
  // One person with the rights for both steps decides at once. The effect runs before the state
  // moves, so its refusal leaves '0' in place.
  expect(() => decide(personFor('13800000005'), application, { auditStatus: '2' })).toThrow('不能生效')
  expect(application.auditStatus).toBe('0')
})
