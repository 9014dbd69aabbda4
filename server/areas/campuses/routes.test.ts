/*
 * Checks who may see and change a site's campuses, and what happens to their numbers. The clerk in
 * site works for M1001, and campus 100202 belongs to another site.
 */
import { expect, test } from 'vitest'
import type { Campus } from '@/records/campuses'
import { testServer } from '../../testing'

const { get, post } = await testServer()
const path = '/koru/mobile/koruExamSubMerch'
const site = { phone: '13800000004' }
const campus = { merchSubName: '新校区', contactsName: '孙', contactsTel: '1', areaCode: '110105', detailAddr: '1号' }

test('site staff reach the campuses of their own site only', async () => {
  const { data } = await post<Campus[]>(`${path}/list`, {}, site)
  expect(new Set(data.map(({ merchNo }) => merchNo))).toEqual(new Set(['M1001']))
  expect((await get(`${path}/100202`, {}, site)).msg).toBe('没有权限查看')
  for (const call of ['updateExamSubMerch', 'deleteExamSubMerch'])
    expect((await post(`${path}/${call}`, { ...campus, id: '100202' }, site)).msg).toBe('没有权限查看')
  // The district name sent is wrong on purpose: the one kept must come from areaCode 110105.
  const added = await post<string>(`${path}/addExamSubMerch`, { ...campus, areaName: '别处' }, site)
  expect((await get(`${path}/${added.data}`, {}, site)).data).toMatchObject({ merchNo: 'M1001', areaName: '朝阳区' })
})

test('members get no contacts, and staff without the right change nothing', async () => {
  expect((await post(`${path}/list`, {}, { phone: '13800000003' })).msg).toBe('您暂无权限')
  // This list is open to members, so its rows must lack the contacts that the office list has.
  expect((await post<Campus[]>(`${path}/getExamSubMerchList`, {})).data[0]).not.toHaveProperty('contactsTel')
  expect((await post(`${path}/deleteExamSubMerch`, { id: '100105' }, { phone: '13800000006' })).msg).toBe('您暂无权限')
})

// The refusal and the deletion use the same call, so the difference lies in the players alone. The
// new campus is deleted before another is added, which would show an id being reused.
test('a campus with players stays, and the number of a deleted one is not given again', async () => {
  expect((await post(`${path}/deleteExamSubMerch`, { id: '100102' }, site)).msg).toBe('该校区还有球员，只能停用')
  const { data: id } = await post(`${path}/addExamSubMerch`, campus, site)
  expect((await post(`${path}/deleteExamSubMerch`, { id }, site)).msg).toBe('删除成功')
  expect((await post(`${path}/addExamSubMerch`, campus, site)).data).not.toBe(id)
})
