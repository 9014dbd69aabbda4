/*
 * Follows applications from sending to approval through the server's own calls, and checks what an
 * approval changes elsewhere: an identity, the directory, a level group, a membership. What
 * members do goes through `get` and `post` with the phone number of whoever asks, while decisions
 * go straight to `decide`. The tests share one world in memory, so a test that needs a fresh
 * member takes a phone number of its own. Within a test the steps build on each other and must
 * keep their order.
 */
import { expect, test } from 'vitest'
import type { UserRecord } from '@/records/account'
import type { Affiliation, CoachApplication, PublicSite, SiteApplication, SiteLevels } from '@/records/applications'
import { testServer } from '../testing'
import { applications, decide } from './applications'
import { certificates } from './certificates'
import { personFor } from './people'
import { recommenderApplications } from './recommenders'
import { applicationOfSite } from './siteApplications'
import { regionOf } from './sites'

const { get, post } = await testServer()

const director = { phone: '13800000005' }
const stranger = { phone: '13800000002' }
const coaches = '/koru/mobile/koruCoachApply'
const sites = '/koru/mobile/koruExamMerchApply'
const levels = '/koru/mobile/koruExamMerchLevelApply'
const joining = '/koru/mobile/koruUserMerchApply'

/**
 * Sending '2' takes the steps that are still open in one go, which `decide` allows only to someone
 * with the rights for each of them, so the director needs them for the kinds used here. With an
 * unknown id, `find` gives undefined and the test fails inside `decide`.
 */
const approve = (id: string) =>
  decide(
    personFor(director.phone),
    applications.find((each) => each.id === id)!,
    { auditStatus: '2' },
  )

test('an approved coach has the identity, the site and the certificate, and cannot apply again', async () => {
  const me = { phone: '13920000001' }
  const form = { idPhotoUrl: '/me.jpg', certSource: '1', certLevel: '3', certImg: '/a.jpg', merchNo: 'M2001' }
  expect((await post(`${coaches}/apply`, { ...form, certLevel: '9' }, me)).msg).toBe('请选择证书等级')
  // A state sent along with the form must have no effect: the detail below still shows '0'.
  const { data: id } = await post<string>(`${coaches}/apply`, { ...form, auditStatus: '2' }, me)
  expect((await get<CoachApplication>(`${coaches}/detail/${id}`, {}, me)).data.auditStatus).toBe('0')
  expect((await get(`${coaches}/detail/${id}`, {}, stranger)).msg).toBe('没有权限查看')

  approve(id)
  const { data: user } = await get<UserRecord>('/koru/mobile/userLogin/getUserInfo', {}, me)
  expect(user).toMatchObject({ registerUserIdentityType: '2', merchName: '浦东滨江篮球馆' })
  // `toMatchObject` compares the length of an array too, so this holds only with exactly one
  // certificate.
  expect(certificates[user.userId]).toMatchObject([
    { certImgUrl: '/a.jpg', certLevelNameMobile: '中国篮协教练员证书 C级' },
  ])
  // State '2' rules out a second application just as a waiting one does.
  expect((await post(`${coaches}/apply`, form, me)).msg).toContain('请勿重复提交')
})

test.each([
  ['a visitor', undefined, false],
  ['another member', stranger, false],
  ['the applicant', { phone: '13800000004' }, true],
  ['a reviewer', { phone: '13800000007' }, true],
])("the legal person's papers of a site, asked for by %s", async (_, as, given) => {
  const { data } = await get<SiteApplication>(`${sites}/detail/S1001`, {}, as)
  expect(data.merchName).toBe('KORU朝阳训练中心')
  // `Boolean` treats a missing field and an empty one alike, and the second argument of `expect`
  // names the field when a check fails.
  for (const field of ['corId', 'corIdFrontUrl', 'corIdBackUrl', 'entLicenseUrl', 'applyPhone'] as const) {
    expect(Boolean(data[field]), field).toBe(given)
  }
})

test('a recommender, once approved, brings in a site that enters the directory with its own approval', async () => {
  const recommender = { phone: '13920000002' }
  const owner = { phone: '13920000003' }
  const papers = {
    ...applicationOfSite('M1001').form,
    ...regionOf('540102'),
    merchType: '1',
    merchName: '拉萨高原球馆',
  }
  approve((await post<string>('/koru/mobile/koruChnMerchApply/apply', papers, recommender)).data)
  // The site's application carries this number as `recChnMerchNo`, and the list below finds the
  // site by it.
  const recChnMerchNo = recommenderApplications.of(personFor(recommender.phone))[0]!.form.merchNo
  const { data: id } = await post<string>(`${sites}/apply`, { ...papers, recChnMerchNo }, owner)

  const inLhasa = async () => (await post<PublicSite[]>(`${sites}/queryEffectExamList`, { areaCode: '540102' })).data
  // This needs a district without sample sites: one added in 540102 would break it.
  expect(await inLhasa()).toEqual([])
  expect((await get(`${sites}/detail/${id}`)).msg).toBe('没有权限查看')
  expect((await post(`${sites}/list`, { recChnMerchNo }, recommender)).data).toMatchObject([{ id, auditStatus: '0' }])
  expect((await post(`${sites}/list`, { recChnMerchNo }, stranger)).msg).toBe('没有权限查看')

  approve(id)
  const [site] = await inLhasa()
  expect(site).toMatchObject({ id, merchName: '拉萨高原球馆', effectStatus: '1' })
  // The papers start from the form of M1001, so a number that they bring along must not become the
  // new site's.
  expect(site!.merchNo).not.toBe(papers.merchNo)
  expect(personFor(owner.phone)).toMatchObject({ merchNo: site!.merchNo, userType: '3' })
})

test('a site has one pending level application, and holds the group after its approval', async () => {
  const owner = { phone: '13800000009' }
  const apply = (applyLevelGroup: string, as = owner) =>
    post<string>(`${levels}/apply`, { merchNo: 'M3001', applyLevelGroup }, as)
  // Neither of these two refusals may leave an application behind, or the valid one after them
  // would be turned away as a second.
  expect((await apply('2', stranger)).msg).toBe('只有站点的申请人可以追加级别')
  expect((await apply('1')).msg).toBe('该站点已可承办此级别')
  const { data: id } = await apply('2')
  expect((await apply('2')).msg).toContain('已有待审核的追加申请')
  expect((await post(`${levels}/saveVoucher`, { applyNo: id, voucherUrl: '/v.jpg' }, owner)).code).toBe(400)
  approve(id)
  const { data } = await get<SiteLevels>(`${levels}/levelApplyMerchDetail/M3001`, {}, owner)
  // The approved group joins the one held before: '1' and then '2' give '1,2'.
  expect(data.examMerchApply.identityLevelGroup).toBe('1,2')
})

test('a membership changes with the approval, and never for those who run a site', async () => {
  const me = { phone: '13920000004' }
  // `applyType` '1' asks to join and '0' to leave; the site is M1002 unless the body names
  // another.
  const save = (body: object, as = me) =>
    post<string>(`${joining}/saveJoinMerchApply`, { merchNo: 'M1002', ...body }, as)
  const mine = async () => (await post<Affiliation[]>(`${joining}/queryIdentityMerchRef`, {}, me)).data
  const { data: id } = await save({ applyType: '1' })
  expect(await mine()).toEqual([])
  approve(id)
  expect(await mine()).toMatchObject([{ merchNo: 'M1002' }])
  // Leaving goes through an application and its approval, as joining does.
  approve((await save({ applyType: '0', untieInfo: '搬家' })).data)
  expect(await mine()).toEqual([])

  const staff = { phone: '13800000004' }
  // Both ways are closed to someone who runs a site: the application here and the direct change
  // below.
  expect((await save({ applyType: '1' }, staff)).code).toBe(400)
  expect(
    (await post('/koru/mobile/koruIdentityMerchRef/saveOrDeleteUserMerch', { merchNo: 'M1002' }, staff)).code,
  ).toBe(400)
})
