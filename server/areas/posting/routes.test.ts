/*
 * Checks the way of a post from draft to publication and deletion. The calls go through the
 * routes, but their effect is read directly from `posts` and `postApplications`, which the server
 * shares with the test.
 */
import { expect, test } from 'vitest'
import { testServer } from '../../testing'
import { postApplications, posts } from '../../world/posts'

const { get, post } = await testServer()
const path = '/context/mobile/conInformation'
/**
 * A hundred of these emoji have a `length` of 200, so the saves succeed only if the limit counts
 * characters.
 */
const idea = { createStyle: '1', subTitle: '🏀'.repeat(100), contentCategory: '1' }
const save = (phone: string, more: object) => post<{ id: string }>(`${path}/save`, { ...idea, ...more }, { phone })
const waiting = (id: string) => postApplications.all.filter((application) => application.id === id)

test('a draft is one record, only its author’s, and is published once', async () => {
  const before = posts.length
  const { id } = (await save('13800000008', { status: 0, id: '' })).data
  expect((await save('13800000003', { status: 0, id })).code).toBe(400)
  // A publication refused for its missing topic must not leave an application behind.
  expect((await save('13800000008', { status: 1, id, contentCategory: '' })).msg).toBe('至少选择一个话题')
  expect(waiting(id)).toEqual([])

  // The `auditStatus` sent along must have no effect: the application still starts at '0'.
  expect((await save('13800000008', { status: 1, id, auditStatus: '2' })).data).toEqual({ id })
  // Several saves with one id have added a single post.
  expect(posts).toHaveLength(before + 1)
  expect(waiting(id)).toMatchObject([{ auditStatus: '0' }])
  expect((await save('13800000008', { status: 0, id })).msg).toBe('该内容已发布，不能修改')

  expect((await get(`${path}/delete/${id}`, {}, { phone: '13800000005' })).code).toBe(400)
  await get(`${path}/delete/${id}`, {}, { phone: '13800000008' })
  expect(posts).toHaveLength(before)
  expect(waiting(id)).toEqual([])
})

test('a muted member keeps drafts and publishes nothing', async () => {
  const { id } = (await save('13800000010', { status: 0 })).data
  expect((await save('13800000010', { status: 1, id })).msg).toContain('禁言')
})
