import type { SiteApplication } from '@/records/applications'
import type { EnterpriseDetail } from '@/records/enterprise'
import type { App } from './support/app'
import { bar, pick, sent, sentTo } from './support/forms'
import { fromOffice } from './support/office'
import { applyAsSite, newMember, withProfile } from './support/people'
import { expect, test } from './test'

const pending = '/pages_A/vivew/taskManage/taskUnfinish/taskUnfinish'
const finished = '/pages_A/vivew/taskManage/taskFinish/taskFinish'
const sites = '/koru/mobile/koruExamMerchApply'
const [director, operations, committee] = ['13800000005', '13800000006', '13800000007']
const massage = '"xi"'

async function review(app: App, as: string, page: string, id: string) {
  await app.start({ as })
  await app.open(pending + page, { id })
}

async function pass(app: App) {
  await app.tap('通过')
  await app.tap('确定')
  await app.says('审核成功')
}

test('a site gets its promotion region at the first step, keeps it at the last, and is then found', async ({ app }) => {
  const id = await applyAsSite(app, newMember(), '塔尔寺篮球馆')
  const decisions = sentTo(app, `${sites}/audit`)
  // The picker asks again when it is opened.
  await app.fault({ path: '/koru/mobile/koruRegionPromotion/list', kind: 'refuse', msg: '系统繁忙' })
  await review(app, committee, 'addSite', id)
  await app.tap('通过')
  await app.says('请选择所属区推')
  await pick(app, '请选择所属区推', '西北区推广中心')
  await pass(app)

  await review(app, operations, 'addSite', id)
  await app.shows('西北区推广中心')
  await pass(app)
  expect(decisions).toEqual([
    { id, auditStatus: '1', auditInfo: '', regionNo: 'R06', permission: 'koru:apply:merch:committee' },
    { id, auditStatus: '2', auditInfo: '', regionNo: 'R06', permission: 'koru:apply:merch:operation' },
  ])

  await app.start({ as: operations, at: `${pending}addSite`, query: { id, massage } })
  await app.isAt(`${finished}addSite`, { data: JSON.stringify({ id }) })
  await app.shows(/所属区推\s*西北区推广中心.*何雨桐 审核通过/)

  await fromOffice(app, operations, '站点查询')
  await app.tap(/塔尔寺篮球馆.*正常/)
  await app.shows('已生效')
})

test('the two sides of an identity card are previewed together while pending, and alone afterwards', async ({
  app,
}) => {
  const preview = app.page.locator('.van-image-preview')
  const back = app.top.locator('.fact-row', { hasText: '法人身份证' }).getByRole('button').last()
  await review(app, director, 'addSite', 'SA1')
  await back.click()
  await expect(preview).toContainText('2 / 2')
  await app.open(`${finished}addSite`, { data: '{"id":"SA7"}' })
  await back.click()
  await expect(preview.locator('.van-swipe-item')).toHaveCount(1)
})

test("a level application unfolds its site's record, and two passes give the site the group", async ({ app }) => {
  const owner = newMember()
  const site = await applyAsSite(app, owner)
  await app.desk('POST', 'decide', { id: site, auditStatus: '2' })
  const { merchNo } = await app.call<SiteApplication>(owner, 'GET', `${sites}/detail/${site}`)
  const path = '/koru/mobile/koruExamMerchLevelApply'
  const id = await app.call<string>(owner, 'POST', `${path}/apply`, { merchNo, applyLevelGroup: '2' })

  await review(app, committee, 'appendLevel', id)
  await app.tap(/青海湖球馆/)
  await expect(app.top.getByRole('button', { name: '播放视频' })).toBeVisible()
  await app.tap(/青海湖球馆/)
  await expect(app.top.getByText('法人信息')).toBeHidden()
  const decision = sent(app, `${path}/audit`)
  await pass(app)
  expect(await decision).toMatchObject({ applyNo: `AP${id}`, auditStatus: '1' })

  await review(app, committee, 'appendLevel', id)
  await app.shows('审核说明')
  await expect(bar(app)).toHaveCount(0)
  await review(app, operations, 'appendLevel', id)
  await pass(app)
  await app.start({ as: operations, at: `${pending}appendLevel`, query: { id, massage } })
  await app.isAt(`${finished}appendLevel`, { id })
  await app.shows(/可承办级别\s*U4-U9,U10-U16/)
})

test('an approved enterprise has its name in the community; only a message leads on to its history', async ({
  app,
}) => {
  const path = '/context/mobile/conEntAccountApply'
  const member = await withProfile(app, newMember(), '王', '明')
  const sample = await app.call<EnterpriseDetail>(director, 'POST', `${path}/getDetail`, { applyNo: 'APEA1' })
  const id = `AP${await app.call<string>(member, 'POST', `${path}/apply`, { ...sample.apply, entShortName: '高原雄鹰' })}`
  await review(app, operations, 'Trade', id)
  await pass(app)

  await review(app, operations, 'Trade', id)
  await app.shows('审核说明')
  await expect(bar(app)).toHaveCount(0)
  await app.start({ as: operations, at: `${pending}Trade`, query: { id, massage } })
  await app.isAt(`${finished}Trade`, { id })

  await app.start({ as: member })
  expect(await app.stored('communityInfo')).toMatchObject({
    userNickName: '高原雄鹰',
    userHeadImg: sample.apply!.entLogo,
  })
})

test('every filter of the site query starts at page 1, and the reset clears them all', async ({ app, page }) => {
  const queries = sentTo(app, `${sites}/list`)
  const asks = (query: Record<string, unknown>) => expect.poll(() => queries.at(-1)).toMatchObject(query)
  const turnPage = async () => {
    await app.top.locator('.van-pagination').getByText('2', { exact: true }).click()
    await asks({ pageNum: 2 })
  }
  await fromOffice(app, director, '站点查询')
  await turnPage()
  const [first] = queries
  await pick(app, '审批时间降序', '生效时间降序')
  await asks({ pageNum: 1, orderByTime: '1' })
  await turnPage()
  await pick(app, '全部状态', '未生效')
  await asks({ pageNum: 1, status: '', effectStatus: '0' })
  await pick(app, app.top.locator('.filter-head').getByText('未生效'), '停用')
  await app.tap('全国')
  await app.tap('辽宁')
  await app.tap('大连')
  await asks({ status: '0', effectStatus: '1', provinceCode: '210000', cityCode: '210200' })
  await expect(app.top.locator('.row-card')).toHaveText([/大连金石滩海滨球场.*停用/])

  await app.top.getByRole('searchbox').fill('金石')
  await app.tap('筛选')
  await pick(app, page.getByRole('region', { name: '生效时间' }).getByText('请选择结束时间'))
  await pick(app, page.getByRole('region', { name: '审批通过时间' }).getByText('请选择开始时间'))
  await app.tap('确定')
  await app.shows('暂无数据')
  const day = /\d{4}-\d\d-\d\d$/.source
  await asks({ effectTime: expect.stringMatching(`^~${day}`), lastAuditTime: expect.stringMatching(`^${day}`) })

  await app.tap('筛选')
  await app.tap('重置')
  await expect.poll(() => queries.at(-1)).toEqual(first)
  await expect(page.getByText('请选择结束时间')).toHaveCount(2)
})
