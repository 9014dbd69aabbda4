import { expect, test } from 'vitest'
import type { UserRecord } from '@/records/account'
import type { PlayerRecord } from '@/records/players'
import { testServer } from '../../testing'

const { get, post, put } = await testServer()
const member = { phone: '13800000002' }
const stranger = { phone: '13800000008' }

test.each(['/koru/mobile/koruCertificate/queryUserMemberCertificateOfUserId', '/koru/mobile/koruSignupInfo/list'])(
  '%s opens a player to the own account only',
  async (path) => {
    const query = { userId: 'P800021', isPlayer: '1', category: '1' }
    expect((await post(path, query, member)).code).toBe(200)
    expect((await post(path, query, stranger)).code).not.toBe(200)
  },
)

const path = '/koru/mobile/koruUserMember'
const form = {
  ...{ name: '周小雨', nameSpell: 'ZHOU XIAOYU', sex: '1', countryCode: '156', idCard: '11010520170305002x' },
  ...{ merchSubNo: 'M100201', idPhotoUrl: '/files/sample/portrait/3.jpg' },
}

test('a player belongs to one account at a time, and comes back as the same player', async () => {
  const [mother, father] = [{ phone: '13900000101' }, { phone: '13900000102' }]
  const listOf = async (who: typeof mother) =>
    (await get<UserRecord>('/koru/mobile/userLogin/getUserInfo', {}, who)).data.ththUserRegMemberList

  const userId = (await post<string>(`${path}/addPlayerInfo`, form, mother)).data
  expect(await listOf(mother)).toEqual([{ userId, userName: '周小雨' }])
  expect((await post(`${path}/addPlayerInfo`, form, father)).msg).toBe('该球员已被其他账号绑定')
  for (const call of ['queryUserMember', 'unbindingUserMember'])
    expect((await post(`${path}/${call}`, { userId }, father)).code).not.toBe(200)
  expect((await put(`${path}/updateUserMemberInfo`, { ...form, userId }, father)).code).not.toBe(200)

  await post(`${path}/unbindingUserMember`, { userId }, mother)
  expect(await listOf(mother)).toEqual([])
  expect((await post(`${path}/addPlayerInfo`, { ...form, name: '别人' }, father)).code).not.toBe(200)
  expect((await post(`${path}/addPlayerInfo`, form, father)).data).toBe(userId)
})

test('the ID card tells birthday and sex, and an edit changes the campus but not the document', async () => {
  const own = { phone: '13900000103' }
  const userId = (await post<string>(`${path}/addPlayerInfo`, { ...form, idCard: '110105201808090040' }, own)).data
  await put(`${path}/updateUserMemberInfo`, { ...form, userId, merchSubNo: 'M200101' }, own)
  expect((await post<PlayerRecord>(`${path}/queryUserMember`, { userId }, own)).data).toMatchObject({
    ...{ idCard: '110105201808090040', birthday: '2018-08-09', sex: '0' },
    ...{ merchSubName: '浦东总部校区', merchNo: 'M2001' },
  })
})
