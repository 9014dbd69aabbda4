/*
 * Drives the profile and account routes through a test server and reads the record back to see
 * what was kept. The tests share that server and its people, so a change saved in one is still
 * there in the next.
 */
import { expect, test } from 'vitest'
import type { UserRecord } from '@/records/account'
import type { ProfileSaved } from '@/records/profile'
import { personFor } from '../../world/people'
import { regionOf } from '../../world/sites'
import { testServer } from '../../testing'

const { get, post } = await testServer()

const member = { phone: '13800000002' }
const record = async (as = member) => (await get<UserRecord>('/koru/mobile/userLogin/getUserInfo', {}, as)).data
/**
 * The profile route takes a complete form, so the current record is fetched anew each time and
 * just the changes are laid over it.
 */
const save = async (changes: Partial<UserRecord>, as = member) =>
  post<ProfileSaved>('/koru/mobile/koruUserRegister/perfectUserRegisterInfo', { ...(await record(as)), ...changes }, as)

test('a complete profile keeps its document, and changes its region once a year', async () => {
  expect((await save({ idCard: '110105198804120030' })).code).not.toBe(200)
  expect((await save({ areaCode: '110101' })).code).toBe(200)
  expect(await record()).toMatchObject({ areaName: '东城区', idCard: '110105198804120022' })
  // The save before set the time of change, so a second region is refused. The spelling still
  // saves afterwards, because an unchanged region isn't measured against the year.
  expect((await save({ areaCode: '110102' })).msg).toMatch(/^所在地区可于\d{4}年/)
  expect((await save({ nameSpell: 'CHEN JINGJING' })).code).toBe(200)
  expect(await record()).toMatchObject({ areaName: '东城区', nameSpell: 'CHEN JINGJING' })
})

test('the first complete profile of somebody named in a 3x3 team makes a player, once', async () => {
  const guest = { phone: '13900000031' }
  // Stands in for being named in a team: registerPlayer looks for identity '4'.
  personFor(guest.phone).registerUserIdentityType = '4'
  const profile = {
    name: '张伟',
    lastName: '张',
    firstName: '伟',
    nameSpell: 'ZHANG WEI',
    idCard: '11010119900307002X',
    ...regionOf('110101'),
  }
  // A refused form must not use up the one registration, which the next line still expects to
  // happen.
  expect((await save({ ...profile, nameSpell: '' }, guest)).msg).toBe('请输入姓名拼音')
  expect((await save(profile, guest)).data.firstRegisterThThPlayer).toBe('1')
  expect((await save({}, guest)).data.firstRegisterThThPlayer).toBe('0')
  expect(await record(guest)).toMatchObject({ isPerfect: '1', birthday: '1990-03-07' })
})

test('names with a dot, or from before the limit, go back as they came', async () => {
  const owner = { phone: '13800000011' }
  expect((await save({}, owner)).code).toBe(200)
  const { nickname } = await record(owner)
  const rename = (nickname: string) => post('/koru/mobile/userLogin/editUserInfo', { nickname, headImg: '' }, owner)
  // This name exceeds 20 characters and passes because it is unchanged; one more character makes
  // it a new name, held to the limit.
  expect((await rename(nickname)).code).toBe(200)
  expect((await rename(`${nickname}们`)).code).not.toBe(200)
})

test('an enterprise account keeps its certified name', async () => {
  const change = { nickname: '别的名字', headImg: '', contInfo: '1' }
  expect((await post('/koru/mobile/userLogin/editUserInfo', change, { phone: '13800000009' })).code).not.toBe(200)
  // With contInfo '1' the community name changes, while the account's own nickname stays as it
  // was.
  expect((await post('/koru/mobile/userLogin/editUserInfo', change, member)).code).toBe(200)
  expect(await record()).toMatchObject({ nickname: '一诺妈妈' })
})
