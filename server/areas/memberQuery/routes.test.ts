/*
 * Tests the member list, the detail and the unbinding of coaches as seen by a player's parent,
 * site staff and the organisation. The helpers ask as the organisation unless told otherwise, with
 * a page large enough that a missing id means it was filtered out and not cut off. Registering a
 * player and unbinding a coach change the server's data for the cases after them.
 */
import { expect, test } from 'vitest'
import type { MemberDetail, MemberRow } from '@/records/members'
import { testServer } from '../../testing'

const { get, post } = await testServer()
/**
 * The order of the digits fixes the roles: 2 has no rights over members, 4 is staff of site M1001,
 * and 5 belongs to the organisation.
 */
const [member, site, organisation] = ['2', '4', '5'].map((last) => ({ phone: `1380000000${last}` }))

const path = '/koru/mobile/koruUserMember'
const list = (query: object, as = organisation) => post<MemberRow[]>(`${path}/list`, { pageSize: 5000, ...query }, as)
const idsOf = async (query: object, as = organisation) => (await list(query, as)).data.map(({ userId }) => userId)

test('a player who has just been registered is found by name, pinyin, site and campus', async () => {
  const form = {
    name: '端木小雨',
    nameSpell: 'DUANMU XIAOYU',
    sex: '0',
    countryCode: '156',
    idCard: '11010520170305002x',
    merchSubNo: 'M100202',
    idPhotoUrl: '/files/sample/portrait/3.jpg',
  }
  const { data: userId } = await post<string>(`${path}/addPlayerInfo`, form, { phone: '13900000101' })
  // 'muxiao yu' differs from the stored 'DUANMU XIAOYU' in case and in where the space is, so it
  // matches only if both are normalised alike. It also begins in the middle of the name.
  for (const query of [{ queryKeyWord: '端木' }, { queryKeyWord: 'muxiao yu' }, { userSubMerchNo: 'M100202' }])
    expect(await idsOf({ userType: '1', ...query })).toEqual([userId])
  // Other players belong to this site too, so only the first place is checked: the newest comes
  // first.
  expect((await idsOf({ userType: '1', userMerchNo: 'M1002' }))[0]).toBe(userId)
  // The player is at M1002, so staff of M1001 must find nobody, though they name the right site.
  expect(await idsOf({ userType: '1', queryKeyWord: '端木', userMerchNo: 'M1002' }, site)).toEqual([])
})

test.each([
  ['1', '8', 'U11', 'P800021'],
  ['2', '22', '中级教练员', 'U800003'],
  ['3', '31', '晋级测试考官', 'U800003'],
])('members of kind %s are narrowed to level %s', async (userType, userTypeLevel, name, someone) => {
  const { data } = await list({ userType, userTypeLevel })
  // Comparing with a set of one name proves two things: no other level slipped in, and the list
  // isn't empty.
  expect(new Set(data.map(({ userTypeNewLever }) => userTypeNewLever))).toEqual(new Set([name]))
  expect(data.map(({ userId }) => userId)).toContain(someone)
})

test('only the certificates of the kind that is asked for count', async () => {
  // U800003 is a coach as well as an examiner. The expected array has one element, so a coach
  // certificate in the list would fail the test.
  const detail = await post<MemberDetail>(`${path}/queryUserDetail`, { userId: 'U800003', userType: '3' }, site)
  expect(detail.data.examCertificateList).toMatchObject([{ certLevelNameMobile: '晋级测试考官' }])
  // First shows that U800011 is on the roll, so that the absence below can only come from the
  // certificate filter.
  expect(await idsOf({ userType: '3' })).toContain('U800011')
  expect(await idsOf({ userType: '3', isHaveCertificate: '1' })).not.toContain('U800011')
})

test('the choice of an examiner leaves out those without a signature', async () => {
  const signing = await idsOf({ userType: '3', isHaveSignPhoto: '1' })
  expect(signing).toContain('U800003')
  expect(signing).not.toContain('U800011')
})

test("site staff get their own site whatever they ask for, and others nobody's", async () => {
  const { data } = await list({ userType: '2', userMerchNo: 'M2001' }, site)
  expect(new Set(data.map(({ merchNo }) => merchNo))).toEqual(new Set(['M1001']))

  // The seven requests only read and are all to be refused, so they can run side by side. They mix
  // lists and single records, because each route has to check rights by itself.
  const refused = await Promise.all([
    list({ userType: '1' }, member),
    post(`${path}/queryUserDetail`, { userId: 'P800112', userType: '1' }, site),
    post(`${path}/queryUserDetail`, { userId: 'U800003', userType: '2' }, member),
    post('/koru/mobile/koruSignupInfo/infoList', { goodsId: 'G5102', merchNo: 'M1002' }, site),
    get('/koru/mobile/koruSignupInfo/detail/S5206U800003', {}, site),
    get('/koru/mobile/koruSignupInfo/detail/S5206U800003', {}, member),
    post('/koru/mobile/koruChnMerchApply/list', {}, site),
  ])
  for (const { msg } of refused) expect(msg).toMatch(/权限/)
})

test('a coach is unbound by the staff of their site or of the organisation, once', async () => {
  // The coach is picked before any unbinding, since afterwards the list no longer has them.
  const [coach] = (await list({ userType: '2', userMerchNo: 'M2001' })).data
  const unbind = async (as = organisation, merchNo = 'M2001') => {
    const request = { registerUserId: coach!.registerUserId, merchNo, type: '2' }
    return (await post('/koru/mobile/koruIdentityMerchRef/saveOrDeleteUserMerch', request, as)).msg
  }
  expect(await unbind(member)).toBe('您暂无权限')
  // Staff of M1001 are refused for M2001 over their rights. For their own site the rights suffice,
  // and the answer is that the coach isn't there.
  expect(await unbind(site)).toBe('您暂无权限')
  expect(await unbind(site, 'M1001')).toBe('该教练员已不在该站点')
  expect(await unbind()).toBe('解绑成功')
  expect(await unbind()).toBe('该教练员已不在该站点')
  expect(await idsOf({ userType: '2', userMerchNo: 'M2001' })).not.toContain(coach!.userId)
})
