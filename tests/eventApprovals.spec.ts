/*
 * Drives the approval pages in a real browser and checks what a decision changes for others.
 * walkRoads takes the kinds of approval as entries: an `apply` puts a request in place or names a
 * sample, and returns the headline to look for together with an `effect` to check afterwards. The
 * tests below it open single sample requests and compare the rows shown or the request bodies
 * collected by `sentTo`. Where an unusual value is needed, the true detail is fetched first,
 * changed in a few fields and given back as the answer.
 */
import { DAY, parseTime } from '@/common/lib/time'
import { finishedPage, pendingPage } from '@/pages_A/components/approvals/pages'
import type { EntryOrder, GameApplication } from '@/records/games'
import type { PaymentReply, RefundApplication } from '@/records/orders'
import type { App } from './support/app'
import { COMMITTEE, decide, OPERATIONS, walkRoads } from './support/approvals'
import { bar, pick, sentTo } from './support/forms'
import { managerOf, newMember, withProfile } from './support/people'
import { expect, test } from './test'

/**
 * Finds values by the exact text of their label, so 级别 does not also match 测试级别. A page with
 * several groups yields one match per group, which is why some tests compare with an array, in
 * page order, and a count of 0 means that the row is left out.
 */
const row = (app: App, label: string) => app.top.locator(`dl:has(dt:text-is("${label}")) dd`)
const note = (app: App) => app.top.getByPlaceholder('请输入审核说明')

/**
 * Counts from the present day, so that sign-up windows don't run out as the calendar moves on. A
 * negative count goes back: -1 is yesterday.
 */
const inDays = (days: number) => parseTime(Date.now() + days * DAY, '{y}-{m}-{d}')

/** A visitor finds the event in the list in front, and could sign up. */
async function isOpen(app: App, name: string) {
  await app.top.getByPlaceholder(/请输入.*名称/).fill(name)
  await app.tap('搜索')
  await app.top.getByText(name).click()
  // Either wording of the button will do, but it has to be enabled: an event that is merely listed
  // and takes no sign-ups fails here.
  await expect(app.top.getByRole('button', { name: /立即报名|创建球队/ })).toBeEnabled()
}

/** The events are samples: their organisers don't apply through the app. */
const sampleEvent = (headline: string, list: string, level: string) => async (app: App) => ({
  headline,
  async effect() {
    await app.start({ at: list })
    await isOpen(app, headline)
    // The level is the one picked in `choose` of the same entry, so the two must be changed
    // together. Seeing it here shows that the reviewer's choice was saved, not only that the event
    // became public.
    await app.shows(level)
  },
})

walkRoads([
  {
    tab: '晋级测试',
    page: 'addChallenge',
    twoSteps: true,
    async apply(app) {
      const headline = '之江新苗专场'
      // isOpen later looks for this name and wants an enabled button. The first window therefore
      // runs from yesterday to nine days ahead and contains today, while the second is a single
      // day two weeks off.
      await app.call(await managerOf(app, 'M5001'), 'POST', '/koru/mobile/koruExamApply/save', {
        examName: headline,
        areaCode: '330106',
        fullAddress: '之江路148号',
        recommendStatus: '0',
        startTime: inDays(-1),
        endTime: inDays(9),
        useStartTime: inDays(14),
        useEndTime: inDays(14),
        attrsInfo: '[{"LevelName":"U4-U9","Levelvalue":"1","paramSort":1}]',
      })
      async function effect() {
        await app.start({ at: '/pages_D/vivew/youthPage/index' })
        await app.tab('晋级测试')
        await isOpen(app, headline)
      }
      return { headline, effect }
    },
  },
  {
    tab: '退款',
    page: 'refund',
    twoSteps: true,
    // Builds a paid order by calls alone, and their order matters: the payment needs the new
    // order's id, the notification needs the address in the payment's reply, and the refund is
    // asked for last. The name parts 司马 and 退赛 together make the headline returned below.
    async apply(app) {
      const as = await withProfile(app, newMember(), '司马', '退赛')
      const post = <Data>(path: string, body: object) => app.call<Data>(as, 'POST', `/koru/mobile/${path}`, body)
      const { orderId } = await post<EntryOrder>('ththOrderInfo/ththCreate', {
        goodsId: 'T1037',
        attrId: 'T10371',
        teamName: '司马队',
        height: '180',
        weight: '75',
        idPhotoUrl: '/files/sample/portrait/3.jpg',
      })
      // A reply without payInfo becomes an empty string, on which JSON.parse throws, so the road
      // stops at the next line and not later at a refund that cannot be found.
      const { payInfo = '' } = await post<PaymentReply>('koruOrderInfo/payment', { orderId })
      // Plays the payment provider, which reports a payment to the address named in the payment's
      // reply. It is a plain request and not an app.call, since no member sends it.
      await app.page.request.post(app.address + JSON.parse(payInfo).notifyUrl)
      await post('koruRefundApply/apply', { orderId, refundAuditInfo: '临时出差' })
      async function effect() {
        await app.start({ as, at: '/pages_A/vivew/order/orederDetitel', query: { orderId: orderId! } })
        await app.shows('退款成功')
      }
      return { headline: '司马退赛', effect }
    },
  },
  {
    tab: '3x3赛事',
    page: 'Match',
    choose: (app) => pick(app, '级别', 'L2'),
    apply: sampleEvent('周末3x3擂台赛', '/pages_D/vivew/ththList/ththList', 'L2'),
  },
  {
    tab: '青训赛事',
    page: 'youthGame',
    twoSteps: true,
    // The level is picked in the first step, where `step` is 0. In the later one it is only looked
    // for, which shows that the first reviewer's choice has reached the second.
    choose: (app, step) => (step ? app.shows('城市赛') : pick(app, '级别', '城市赛')),
    apply: sampleEvent('少年3x3新星杯', '/pages_D/vivew/youthGame/ththList/ththList', '城市赛'),
  },
])

test('a 3x3 event needs its level either way, and its preview keeps what the reviewer has entered', async ({
  app,
  page,
}) => {
  await app.start({ as: OPERATIONS })
  await app.open(pendingPage('Match'), { id: 'TA1102' })
  // Collecting starts before the first tap. 不通过 is tapped three times in this test, and the single
  // body expected below proves that the two incomplete attempts sent nothing.
  const bodies = sentTo(app, '/ththGoodsInfo/audit')
  await app.tap('不通过')
  await app.says('请输入审核说明')
  await note(app).fill(' 场地未落实 ')
  await app.tap('不通过')
  await app.says('请选择赛事级别')
  await pick(app, '级别', 'L0')

  await app.tap(/查看赛事/)
  await app.isAt('/pages_D/vivew/competition/eventDetails', { goodsId: 'T1102', showBotBtn: 'false', isModal: 'true' })
  await app.shows('社区邻里杯')
  await expect(app.top.getByText('立即报名')).toHaveCount(0)
  await page.goBack()

  // Nothing is entered again after the return from the preview. The body below still has the note,
  // trimmed of its spaces, and the level L0 as '0'.
  await app.tap('不通过')
  await app.tap('确定')
  await app.says('审核成功')
  expect(bodies).toEqual([
    { id: 'TA1102', auditStatus: '3', auditInfo: '场地未落实', goodsLevel: '0', registerId: '800006' },
  ])

  await app.open(finishedPage('Match'), { id: 'TA1102' })
  await expect(row(app, '级别')).toHaveText('L0')
  await app.shows('审核意见：场地未落实')
})

test('a youth game passes without a level, and then waits for somebody else', async ({ app, page }) => {
  await app.start({ as: COMMITTEE })
  await app.open(pendingPage('youthGame'), { id: 'QA1103' })
  await expect(page.getByText('青训赛事审核(区推)')).toBeVisible()
  await app.tap(/赛事预览/)
  await app.isAt('/pages_D/vivew/youthGame/competition/eventDetails')
  await app.shows('少年3x3校际赛')
  await page.goBack()

  const bodies = sentTo(app, '/qxGoodsInfo/audit')
  await decide(app, '通过')
  await app.says('审核成功')
  // An approval goes out as status '1', where the refusal in the test above has '3'. The note and
  // the level left open are sent as empty strings, not left out.
  expect(bodies).toEqual([
    { id: 'QA1103', auditStatus: '1', auditInfo: '', goodsLevel: '', permission: 'qx:goods:committee' },
  ])

  await app.open(pendingPage('youthGame'), { id: 'QA1103' })
  // The match must be exact, because the title before the decision, 青训赛事审核(区推), contains this one
  // and would satisfy a loose search.
  await expect(page.getByText('青训赛事审核', { exact: true })).toBeVisible()
  await expect(bar(app)).toHaveCount(0)
})

test('groups read well without their limits, and a level of 0 or an unknown one is told apart', async ({ app }) => {
  const path = '/koru/mobile/ththGoodsInfo/detail'
  const event = await app.call<GameApplication>(OPERATIONS, 'GET', `${path}/TA1103`)
  // The groups mix null, missing and 0, which read differently by field. A stock of 0 means no
  // limit, a present price of 0 is shown as ￥0, but an original price of 0 becomes a dash. For
  // allowSex, 0 is 女, 1 is 男 and null is no limit.
  const goodsAttrInfoList = [
    { attrName: '甲组', allowMinAge: 8, allowMaxAge: null, allowSex: 1, stock: 0, presentPrice: 0, originalPrice: 0 },
    { attrName: '乙组', allowMaxAge: 12, allowSex: 0, stock: 16, presentPrice: 9.9, originalPrice: 20 },
    { attrName: '丙组', allowSex: null },
  ]
  await app.start({ as: OPERATIONS })
  await app.answer(path, { ...event, goodsLevel: 0, buyStartTime: null, buyEndTime: null, goodsAttrInfoList })
  await app.open(pendingPage('Match'), { id: 'TA1103' })
  await expect(row(app, '年龄限制')).toHaveText(['8', '12', '不限'])
  await expect(row(app, '性别限制')).toHaveText(['男', '女', '不限'])
  await expect(row(app, '最大球队数量')).toHaveText(['不限', '16', '不限'])
  await expect(row(app, '现价')).toHaveText(['￥0', '￥9.9', '-'])
  await expect(row(app, '原价')).toHaveText(['-', '￥20', '-'])
  await expect(row(app, '报名时间')).toHaveCount(0)
  await app.shows('L0')

  // The level 0 above is a real choice, shown as L0, and must not be taken for an empty one. An
  // unknown 77 leaves the prompt to choose.
  await app.answer(path, { ...event, goodsLevel: 77 })
  await app.open(pendingPage('Match'), { id: 'TA1103' })
  await app.shows('请选择赛事级别')
})

test("a refund's history is asked for at every opening of its sheet", async ({ app, page }) => {
  await app.start({ as: OPERATIONS, at: pendingPage('refund'), query: { id: 'RF2010' } })
  const sheet = page.getByRole('dialog', { name: '审核详情' })
  await app.fault({ path: '/koru/mobile/koruAuditRecord/queryGoodsAuditRecord', kind: 'refuse', msg: '系统繁忙' })
  await app.tap(/审核详情/)
  await app.says('系统繁忙')
  await app.tap('关闭')
  // The first sheet has to be gone before the next tap, or its old content could be mistaken for
  // that of the new opening.
  await expect(sheet).toHaveCount(0)
  await app.tap(/审核详情/)
  await expect(sheet).toContainText('李振华 初审通过')
})

test('a refund shows what its order has', async ({ app }) => {
  const path = '/koru/mobile/koruRefundApply/detail'
  const refund = await app.call<RefundApplication>(OPERATIONS, 'GET', `${path}/RF2010`)
  const open = async (order: object) => {
    // `order` is spread last, so a case can add fields to the basic order or replace them.
    await app.answer(path, { ...refund, orderInfo: { orderId: 'KO1', orderAmt: 99, payAmt: 89, ...order } })
    await app.open(finishedPage('refund'), { data: '{"id":"RF2010"}' })
  }
  await app.start({ as: OPERATIONS })
  // The amounts fit together: 99 less the discount of 10 is the 89 paid. The next case has a
  // discount of 0, and its row disappears instead of showing 0.
  await open({ category: 3, discountAmt: 10, goodsAttrOrders: [{ goodsName: '运球入门' }] })
  await expect(row(app, '课程名称')).toHaveText('运球入门')
  await expect(row(app, '优惠金额')).toHaveText('10')
  await expect(app.top.getByText(/报名时间|支付时间/)).toHaveCount(0)

  await open({ category: 0, discountAmt: 0, signupInfo: { identityLevelName: 'U9', attrName: null } })
  await expect(row(app, '级别')).toHaveText('U9')
  await expect(row(app, '优惠金额')).toHaveCount(0)

  await open({ category: 1, signupInfo: null })
  await expect(row(app, '订单编号')).toHaveText('KO1')
  await expect(app.top.getByText('报名信息')).toHaveCount(0)
})

test("a test's choices read by their names, and levels that didn't come are asked for again", async ({ app, page }) => {
  await app.start({ as: OPERATIONS })
  // The refusal is set before the page opens, so the first request for the levels meets it. The
  // tap on 加载失败 then asks again, and only with that answer can the level be shown by name.
  await app.fault({ path: '/system/mobile/param/getparameters', kind: 'refuse', msg: '系统繁忙' })
  await app.open(pendingPage('addChallenge'), { id: 'T102' })
  await expect(page.getByText('晋级测试复核')).toBeVisible()
  await app.top.getByText('加载失败').click()
  await expect(row(app, '测试级别')).toHaveText('U4-U9、U10-U16')
  await expect(row(app, '是否需要被推荐')).toHaveText('需要推荐')
  await expect(row(app, '推荐人员类型')).toHaveText('教练员、站点')
})
