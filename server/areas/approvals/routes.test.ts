/*
 * Takes applications through their review and checks what the people involved see: pending and
 * finished lists, the office's count, messages and pushes. Applications are submitted, decided and
 * revoked directly in the world modules while the lists are read through the server's calls, so
 * both work on the same state in one process. The three applicants have a phone number each, which
 * keeps their messages apart.
 */
import { expect, test, vi } from 'vitest'
import type { MenuNode } from '@/records/office'
import type { Task } from '@/records/tasks'
import { push } from '../../core/push'
import { testServer } from '../../testing'
import { decide } from '../../world/applications'
import { levelApplications } from '../../world/levelApplications'
import { messagesOf } from '../../world/messages'
import { personFor } from '../../world/people'
import { commentApplications } from '../../world/posts'

// With spy, push keeps its real behaviour and only has its calls recorded.
vi.mock('../../core/push', { spy: true })

const { get, post } = await testServer()
const admin = '13800000005'
const operations = '13800000006'
const committee = '13800000007'

const form = { merchNo: 'M1003', applyLevelGroup: '2', voucherUrl: '', effectStatus: '0' } as const

const pending = async (phone: string, applyCate: string) =>
  (await post<Task[]>('/koru/mobile/applyResult/list', { applyCate }, { phone })).data

test('the pending list holds what the office counts, the newest first, and nothing for others', async () => {
  const menu = await get<MenuNode[]>('/koru/mobile/userLogin/getSysMenuTreeDataApp', {}, { phone: admin })
  // The types to ask for are taken from the admin's own menu, so the list and the count are
  // compared for exactly what the office shows.
  const applyCate = menu.data[0]!.children![0]!.children!.map(({ path }) => path).join()
  const times = (await pending(admin, applyCate)).map(({ applyTime }) => applyTime)
  const count = await post<number>('/koru/mobile/applyResult/pendingCount', { applyCate }, { phone: admin })
  expect(times).toHaveLength(count.data)
  expect(times).toEqual(times.toSorted().reverse())
  expect(await pending('13800000004', applyCate)).toBeNull()
})

test('a task of two steps moves from list to list, and each reviewer is told in turn', async () => {
  const finished = (phone: string, auditType: string) =>
    post<Task[]>('/koru/mobile/koruExamMerchLevelApply/getFinishList', { auditType }, { phone })
  const application = levelApplications.submit(personFor('13911110021'), form)
  const { id } = application
  const told = () =>
    [admin, operations, committee].map(
      (phone) => messagesOf(personFor(phone)).filter(({ extrasInfo }) => extrasInfo.includes(id)).length,
    )
  // Counts the application in four lists: pending and finished for the committee, then the same
  // for operations. It moves from the first to the second and third on approval. After the last
  // decision it stays in the committee's finished list, because the first step's list also takes
  // the final states.
  const places = async () =>
    [
      await pending(committee, 'koru:apply:merch:level:committee'),
      (await finished(committee, '1')).data,
      await pending(operations, 'koru:apply:merch:level:operation'),
      (await finished(operations, '2')).data,
    ].map((rows) => rows.filter((row) => row.id === id).length)

  expect(told()).toEqual([1, 0, 1])
  expect(await places()).toEqual([1, 0, 0, 0])
  decide(personFor(admin), application, { auditStatus: '1' })
  expect(told()).toEqual([1, 1, 1])
  expect(await places()).toEqual([0, 1, 1, 0])
  decide(personFor(operations), application, { auditStatus: '2' })
  expect(await places()).toEqual([0, 1, 0, 1])
  expect((await finished(committee, '2')).msg).toBe('您暂无权限')
})

test('a push opens its page by itself, so none goes to reviewers, nor to the writer of a comment', () => {
  // The spy is shared by the tests here, and the decisions made above would otherwise be counted
  // too.
  vi.mocked(push).mockClear()
  const applicant = personFor('13911110022')
  decide(personFor(committee), levelApplications.submit(applicant, form), { auditStatus: '1' })
  const comment = commentApplications.submit(applicant, commentApplications.all[0]!.form)
  decide(personFor(operations), comment, { auditStatus: '2' })
  expect(vi.mocked(push).mock.calls.map(([{ title }, to]) => [title, to])).toEqual([
    ['级别追加申请初审通过', { person: applicant }],
  ])
  // Both decisions leave a message, though only the one on the level application was pushed.
  expect(messagesOf(applicant)).toHaveLength(2)
})

test('a reviewer learns that an application was revoked meanwhile', () => {
  const applicant = personFor('13911110023')
  const application = levelApplications.revoke(applicant, levelApplications.submit(applicant, form).id)
  expect(() => decide(personFor(committee), application, { auditStatus: '1' })).toThrow('申请人已撤销该申请')
})
