/*
 * Checks over HTTP who can see or remove which exam sites and that codes are unique, using the
 * sample sites made at load.
 */
import { expect, test } from 'vitest'
import { testServer } from '../../testing'

const { get, post } = await testServer()
const path = '/koru/mobile/koruExamSite'
const site = { phone: '13800000004' }

test('the organisation sees every exam site, a site those that it entered', async () => {
  const query = { siteName: '海淀' }
  expect((await post(`${path}/pageList`, query, { phone: '13800000005' })).data).toMatchObject([{ id: '4001' }])
  expect((await post(`${path}/pageList`, query, site)).data).toEqual([])
  for (const call of ['getKoruExamSiteDetail', 'delete'])
    expect((await get(`${path}/${call}/4001`, {}, site)).msg).toBe('没有权限查看')
})

test('a code names one exam site', async () => {
  // Saving a site unchanged must not clash with its own code, while 'b1' clashes with the existing
  // 'B1' despite its case.
  const { data } = await get<object>(`${path}/getKoruExamSiteDetail/4016`, {}, site)
  expect((await post(`${path}/update`, data, site)).msg).toBe('保存成功')
  expect((await post(`${path}/update`, { ...data, siteCode: 'b1' }, site)).msg).toBe('该考点编号已被使用')
})
