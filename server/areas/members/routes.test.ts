/*
 * Sends requests to a test server and checks who may read, bind, edit and unbind a player. A call
 * acts for the account whose phone number it passes, and its answer is judged by code, msg or
 * data, with 200 for success. One server serves the whole file, so the tests that add players use
 * phone numbers and documents of their own and do not run into each other's bindings.
 */
import { expect, test } from 'vitest'
import type { UserRecord } from '@/records/account'
import type { Member } from '@/records/mine'
import type { PlayerRecord } from '@/records/players'
import { testServer } from '../../testing'
import { personFor } from '../../world/people'
import { belongsTo, teams } from '../../world/teams'

const { get, post, put } = await testServer()
const member = { phone: '13800000002' }
const stranger = { phone: '13800000008' }

test.each(['/koru/mobile/koruCertificate/queryUserMemberCertificateOfUserId', '/koru/mobile/koruSignupInfo/list'])(
  '%s opens a player to the own account only',
  async (path) => {
    // Both routes take this one query: the certificates go by userId, while the sign-up list also
    // looks at category.
    const query = { userId: 'P800021', isPlayer: '1', category: '1' }
    expect((await post(path, query, member)).code).toBe(200)
    expect((await post(path, query, stranger)).code).not.toBe(200)
  },
)

const path = '/koru/mobile/koruUserMember'
/**
 * The card number ends in a small x, which the server turns into a capital before it stores or
 * compares it. No birthday is sent, because for this country code it is read from the card.
 */
const form = {
  name: '周小雨',
  nameSpell: 'ZHOU XIAOYU',
  sex: '1',
  countryCode: '156',
  idCard: '11010520170305002x',
  merchSubNo: 'M100201',
  idPhotoUrl: '/files/sample/portrait/3.jpg',
}

test('a player belongs to one account at a time, and comes back as the same player', async () => {
  const mother = { phone: '13900000101' }
  const father = { phone: '13900000102' }
  const listOf = async (who: typeof mother) =>
    (await post<Member[]>(`${path}/queryBindingPlayer`, { isPlayer: '1' }, who)).data

  const userId = (await post<string>(`${path}/addPlayerInfo`, form, mother)).data
  expect(await listOf(mother)).toMatchObject([{ userId, name: '周小雨' }])
  expect((await post(`${path}/addPlayerInfo`, form, father)).msg).toBe('该球员已被其他账号绑定')
  // These calls look for the player among the caller's own, so an account without the binding is
  // refused even when it knows the userId.
  for (const call of ['queryUserMember', 'unbindingUserMember'])
    expect((await post(`${path}/${call}`, { userId }, father)).code).not.toBe(200)
  expect((await put(`${path}/updateUserMemberInfo`, { ...form, userId }, father)).code).not.toBe(200)

  await post(`${path}/unbindingUserMember`, { userId }, mother)
  expect(await listOf(mother)).toEqual([])
  // Tried while the player is free, so the refusal comes from the other name and not from an
  // existing binding. After the next line it would no longer prove that.
  expect((await post(`${path}/addPlayerInfo`, { ...form, name: '别人' }, father)).code).not.toBe(200)
  expect((await post(`${path}/addPlayerInfo`, form, father)).data).toBe(userId)
})

test('the ID card tells birthday and sex, and an edit changes the campus but not the document', async () => {
  const own = { phone: '13900000103' }
  // Digits 7 to 14 of the card, 20180809, give the birthday. The seventeenth digit, 4, is even and
  // gives sex '0', which wins over the '1' in the form.
  const userId = (await post<string>(`${path}/addPlayerInfo`, { ...form, idCard: '110105201808090040' }, own)).data
  // The form carries a different card number here, and the stored one must survive the edit.
  await put(`${path}/updateUserMemberInfo`, { ...form, userId, merchSubNo: 'M200101' }, own)
  expect((await post<PlayerRecord>(`${path}/queryUserMember`, { userId }, own)).data).toMatchObject({
    idCard: '110105201808090040',
    birthday: '2018-08-09',
    sex: '0',
    merchSubName: '浦东总部校区',
    merchNo: 'M2001',
  })
})

test('unbinding and binding again makes nobody younger', async () => {
  const own = { phone: '13900000104' }
  // With a country code other than China's, the birthday comes from the form, so a changed one has
  // to be caught against the earlier registration.
  const foreign = { ...form, countryCode: '392', countryName: '日本', idCard: 'TK7654321', birthday: '2012-01-02' }
  const userId = (await post<string>(`${path}/addPlayerInfo`, foreign, own)).data
  await post(`${path}/unbindingUserMember`, { userId }, own)
  const again = (birthday: string) => post<string>(`${path}/addPlayerInfo`, { ...foreign, birthday }, own)
  expect((await again('2016-01-02')).msg).toBe('球员信息与该证件号已登记的信息不符')
  expect((await again('2012-01-02')).data).toBe(userId)
})

test("a player's teams go with the player to the next account", async () => {
  const before = personFor('13800000011')
  const after = personFor('13900000105')
  const userId = 'P800112'
  // Teams registered by the first account itself are passed over, so that its tie to the team runs
  // through the player. The sample data must hold such a team, or the test fails on undefined.
  const team = teams.find(
    (each) => each.registerUserId !== before.registerUserId && each.players.some((player) => player.userId === userId),
  )!
  // Read before unbinding, since the route answers only for a player who is still bound. The whole
  // record then serves as the form for the next account.
  const record = (await post<PlayerRecord>(`${path}/queryUserMember`, { userId }, { phone: before.phoneNumber })).data
  await post(`${path}/unbindingUserMember`, { userId }, { phone: before.phoneNumber })
  await post(`${path}/addPlayerInfo`, record, { phone: after.phoneNumber })
  expect([before, after].map((person) => belongsTo(team, person))).toEqual([false, true])
})

test("the 3x3 registration in a user's record is the holder's own, never a child's", async () => {
  const listOf = async (who: typeof member) =>
    (await get<UserRecord>('/koru/mobile/userLogin/getUserInfo', {}, who)).data.ththUserRegMemberList
  // This account has a player bound to it, yet its list is empty.
  expect(await listOf(member)).toEqual([])
  expect(await listOf({ phone: '13800000011' })).toMatchObject([{ userId: 'U800011' }])
})
