/*
 * Follows applications by sites, for further levels and by companies through their review, and
 * checks what an approval brings about. Each of the three entries given to walkRoads files a fresh
 * application in apply and returns the headline to find it by, with an effect that holds only
 * after approval. The other tests cover what reviewers meet on the way: missing regions, a
 * colleague who was faster, folded records, previews and the filters of the site query.
 */
import { finishedPage, pendingPage, type PageName } from '@/pages_A/components/approvals/pages'
import type { SiteApplication } from '@/records/applications'
import type { EnterpriseDetail } from '@/records/enterprise'
import type { App } from './support/app'
import { COMMITTEE, OPERATIONS, walkRoads } from './support/approvals'
import { bar, pick, sentTo } from './support/forms'
import { lostAnswers } from './support/lost'
import { fromOffice } from './support/office'
import { applyAsSite, newMember, withProfile } from './support/people'
import { expect, test } from './test'

const ADMIN = '13800000005'
const sites = '/koru/mobile/koruExamMerchApply'

/** An approved application stays on its pending page, without buttons; only a message leads on to its history. */
async function followMessage(app: App, page: PageName, id: string, query: object = { id }) {
  // The pending page takes a plain id for each kind of application, while the finished page may
  // get its query in another form; that is why the expected query is a parameter of its own.
  await app.start({ as: OPERATIONS, at: pendingPage(page), query: { id } })
  await app.shows(/审核状态\s*审核通过/)
  await expect(bar(app)).toBeHidden()
  await app.open(pendingPage('list'))
  // The message carries the path without its leading slash. It arrives while the list is open, so
  // the change of page can only come from the message.
  await app.push({ url: pendingPage(page).slice(1), extrasMap: { id } })
  await app.isAt(finishedPage(page), query)
}

walkRoads([
  {
    tab: '站点',
    page: 'addSite',
    twoSteps: true,
    async apply(app) {
      const headline = '塔尔寺篮球馆'
      const id = await applyAsSite(app, newMember(), headline)
      async function effect() {
        await followMessage(app, 'addSite', id, { data: JSON.stringify({ id }) })
        await app.shows(/所属区推\s*西北区推广中心/)
        // Asked without an account: the approved site has to be in the public directory, and to be
        // the single match for its name.
        const directory = await app.call(undefined, 'POST', `${sites}/queryMerchInfo`, { merchName: headline })
        expect(directory).toMatchObject([{ id }])
        await fromOffice(app, OPERATIONS, '站点查询')
        await app.tap(/塔尔寺篮球馆.*正常/)
        await app.shows('已生效')
      }
      return { headline, effect }
    },
    // The last step finds the choice of the first.
    choose: async (app, step) => step || pick(app, '请选择所属区推', '西北区推广中心'),
  },
  {
    tab: '级别追加',
    page: 'appendLevel',
    twoSteps: true,
    async apply(app) {
      const owner = newMember()
      const headline = '湟水河篮球馆'
      const site = await applyAsSite(app, owner, headline)
      // The site must be approved first, because the application for a level is made under the
      // merchNo that is read from its record afterwards.
      await app.desk('POST', 'decide', { id: site, auditStatus: '2' })
      const { merchNo } = await app.call<SiteApplication>(owner, 'GET', `${sites}/detail/${site}`)
      const form = { merchNo, applyLevelGroup: '2' }
      const id = await app.call<string>(owner, 'POST', '/koru/mobile/koruExamMerchLevelApply/apply', form)
      async function effect() {
        await followMessage(app, 'appendLevel', id)
        await app.shows(/可承办级别\s*U4-U9,U10-U16/)
      }
      return { headline, effect }
    },
  },
  {
    tab: '企业认证',
    page: 'Trade',
    async apply(app) {
      const path = '/context/mobile/conEntAccountApply'
      const as = await withProfile(app, newMember(), '王', '明')
      const headline = '青海高原雄鹰体育有限公司'
      // An existing application serves as a template. The fields in own come after it in the
      // spread, so they replace its applicant, telephone and status; the names are replaced last.
      const { apply } = await app.call<EnterpriseDetail>(ADMIN, 'POST', `${path}/getDetail`, { applyNo: 'APEA1' })
      const own = { applyUserId: undefined, contactsTel: undefined, auditStatus: '0' }
      const form = { ...apply, ...own, entName: headline, entShortName: '高原雄鹰' }
      const id = await app.call<string>(as, 'POST', `${path}/apply`, form)
      async function effect() {
        // The review knows this application by its number with AP in front, not by the bare one
        // that apply returned.
        await followMessage(app, 'Trade', `AP${id}`)
        // A new start as the applicant loads the account's details again, which now show the
        // company's short name and logo.
        await app.start({ as })
        expect(await app.stored('communityInfo')).toMatchObject({ userNickName: '高原雄鹰', userHeadImg: form.entLogo })
      }
      return { headline, effect }
    },
  },
])

test('a pass needs a promotion region, a rejection none, and regions that did not come are asked for again', async ({
  app,
}) => {
  // Refuses the list of regions once. The later pick can succeed only if the app asks for the list
  // again.
  await app.fault({ path: '/koru/mobile/koruRegionPromotion/list', kind: 'refuse', msg: '系统繁忙' })
  await app.start({ as: ADMIN, at: pendingPage('addSite'), query: { id: 'SA1' } })
  await app.top.getByPlaceholder('请输入审核说明').fill('材料不全')
  await app.tap('不通过')
  // A rejection gets as far as its confirmation without a region. It is cancelled here, and the
  // pass below is left unconfirmed, so SA1 stays pending for the preview test.
  await app.tap('取消')
  await app.tap('通过')
  await app.says('请选择所属区推')
  await pick(app, '请选择所属区推', '西北区推广中心')
  await app.tap('通过')
  await expect(app.page.getByText('确定审核通过吗？')).toBeVisible()
})

test.describe('without an answer', () => {
  test.use({ expectedError: lostAnswers })

  test("the promotion region that a colleague has chosen takes the place of the reviewer's", async ({ app }) => {
    const id = await applyAsSite(app, newMember(), '贵德黄河篮球馆')
    await app.start({ as: ADMIN, at: pendingPage('addSite'), query: { id } })
    await pick(app, '请选择所属区推', '西北区推广中心')
    await app.top.getByPlaceholder('请输入审核说明').fill('材料齐全')
    const decision = { id, permission: 'koru:apply:merch:committee', auditStatus: '1', regionNo: 'R01' }
    // The colleague decides while the reviewer's page is open with a different region chosen, so
    // that page is now out of date.
    await app.call(COMMITTEE, 'POST', `${sites}/audit`, decision)
    // The reviewer's own pass gets no answer, after which the page reads the application again: it
    // takes over the colleague's region, keeps the typed remark and offers the final step.
    await app.fault({ path: `${sites}/audit`, kind: 'lose' })
    await bar(app).getByRole('group', { name: '初审' }).getByRole('button', { name: '通过', exact: true }).click()
    await app.tap('确定')
    await app.says('网络异常,请重试')
    await app.shows(/所属区推\s*华北区推广中心/)
    await expect(app.top.getByPlaceholder('请输入审核说明')).toHaveValue('材料齐全')
    await expect(bar(app)).toHaveText(/^终审/)
  })
})

test("a level application unfolds its site's record, with the venue's video", async ({ app }) => {
  await app.start({ as: ADMIN, at: finishedPage('appendLevel'), query: { id: 'LA1' } })
  await app.tap(/KORU朝阳训练中心/)
  await expect(app.top.getByRole('button', { name: '播放视频' })).toBeVisible()
  // The second tap on the same name folds the record up again.
  await app.tap(/KORU朝阳训练中心/)
  await expect(app.top.getByText('法人信息')).toBeHidden()
})

test('the two sides of an identity card are previewed together while pending, and alone afterwards', async ({
  app,
}) => {
  const preview = app.page.locator('.van-image-preview')
  // The last button in the row is the second side of the card. The locator looks in the page on
  // top, so it serves the pending and the finished page alike.
  const back = app.top.locator('.fact-row', { hasText: '法人身份证' }).getByRole('button').last()
  await app.start({ as: ADMIN, at: pendingPage('addSite'), query: { id: 'SA1' } })
  await back.click()
  await expect(preview).toContainText('2 / 2')
  await app.open(finishedPage('addSite'), { data: '{"id":"SA7"}' })
  await back.click()
  await expect(preview.locator('.van-swipe-item')).toHaveCount(1)
})

test('every filter of the site query starts at page 1, and the reset clears them all', async ({ app, page }) => {
  test.slow()
  const queries = sentTo(app, `${sites}/list`)
  // Polls the latest query, since it goes out some time after the tap.
  const asks = (query: Record<string, unknown>) => expect.poll(() => queries.at(-1)).toMatchObject(query)
  // Leaves page 1 before a filter is changed; otherwise a filter that forgot to reset the page
  // would go unnoticed.
  const turnPage = async () => {
    await app.top.locator('.van-pagination').getByText('2', { exact: true }).click()
    await asks({ pageNum: 2 })
  }
  await fromOffice(app, ADMIN, '站点查询')
  await turnPage()
  // The untouched first query is kept as the measure for the reset, which must restore it in full.
  const [first] = queries
  await pick(app, '审批时间降序', '生效时间降序')
  await asks({ pageNum: 1, orderByTime: '1' })
  await turnPage()
  await pick(app, '全部状态', '未生效')
  // One menu fills two fields: not yet in effect is an empty status with effectStatus 0, while
  // disabled, further down, is status 0 with effectStatus 1.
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
  // Backing out of the picker keeps the day.
  await page.getByRole('region', { name: '生效时间' }).getByRole('button').last().click()
  await app.tap('取消')
  await expect(page.locator('.van-picker:visible')).toBeHidden()
  await app.tap('确定')
  await app.shows('暂无数据')
  // The pattern's text ends in $, so it can close both expressions: a range with only an end reads
  // like ~2030-01-31, one with only a start like 2030-01-31.
  const day = /\d{4}-\d\d-\d\d$/.source
  await asks({ effectTime: expect.stringMatching(`^~${day}`), lastAuditTime: expect.stringMatching(`^${day}`) })

  await app.tap('筛选')
  await app.tap('重置')
  await expect.poll(() => queries.at(-1)).toEqual(first)
  await expect(page.getByText('请选择结束时间')).toHaveCount(2)
})
