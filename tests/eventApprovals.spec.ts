import type { GameApplication } from '@/records/games'
import type { RefundApplication } from '@/records/orders'
import type { App } from './support/app'
import { bar, pick, sentTo } from './support/forms'
import { expect, test } from './test'

const PENDING = '/pages_A/vivew/taskManage/taskUnfinish/taskUnfinish'
const FINISHED = '/pages_A/vivew/taskManage/taskFinish/taskFinish'
const [OPERATIONS, COMMITTEE] = ['13800000006', '13800000007']

const row = (app: App, label: string) => app.top.locator(`dl:has(dt:text-is("${label}")) dd`)
const note = (app: App) => app.top.getByPlaceholder('请输入审核说明')

test('a 3x3 event needs its level either way, and its preview keeps what the reviewer has entered', async ({
  app,
  page,
}) => {
  await app.start({ as: OPERATIONS })
  await app.open(`${PENDING}Match`, { id: 'TA1102' })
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

  await app.tap('不通过')
  await app.tap('确定')
  await app.says('审核成功')
  expect(bodies).toEqual([
    { id: 'TA1102', auditStatus: '3', auditInfo: '场地未落实', goodsLevel: '0', registerId: '800006' },
  ])

  await app.open(`${FINISHED}Match`, { id: 'TA1102' })
  await expect(row(app, '级别')).toHaveText('L0')
  await app.shows('审核意见：场地未落实')
})

test('a youth game passes without a level, and then waits for somebody else', async ({ app, page }) => {
  await app.start({ as: COMMITTEE })
  await app.open(`${PENDING}youthGame`, { id: 'QA1103' })
  await expect(page.getByText('青训赛事审核(区推)')).toBeVisible()
  await app.tap(/赛事预览/)
  await app.isAt('/pages_D/vivew/youthGame/competition/eventDetails')
  await app.shows('少年3x3校际赛')
  await page.goBack()

  const bodies = sentTo(app, '/qxGoodsInfo/audit')
  await app.tap('通过')
  await app.tap('确定')
  await app.says('审核成功')
  expect(bodies).toEqual([
    { id: 'QA1103', auditStatus: '1', auditInfo: '', goodsLevel: '', permission: 'qx:goods:committee' },
  ])

  await app.open(`${PENDING}youthGame`, { id: 'QA1103' })
  await expect(page.getByText('青训赛事审核', { exact: true })).toBeVisible()
  await expect(bar(app)).toHaveCount(0)
})

test('groups read well without their limits, and a level of 0 or an unknown one is told apart', async ({ app }) => {
  const path = '/koru/mobile/ththGoodsInfo/detail'
  const event = await app.call<GameApplication>(OPERATIONS, 'GET', `${path}/TA1103`)
  const goodsAttrInfoList = [
    { attrName: '甲组', allowMinAge: 8, allowMaxAge: null, allowSex: 1, stock: 0, presentPrice: 0, originalPrice: 0 },
    { attrName: '乙组', allowMaxAge: 12, allowSex: 0, stock: 16, presentPrice: 9.9, originalPrice: 20 },
    { attrName: '丙组', allowSex: null },
  ]
  await app.start({ as: OPERATIONS })
  await app.answer(path, { ...event, goodsLevel: 0, buyStartTime: null, buyEndTime: null, goodsAttrInfoList })
  await app.open(`${PENDING}Match`, { id: 'TA1103' })
  await expect(row(app, '年龄限制')).toHaveText(['8', '12', '不限'])
  await expect(row(app, '性别限制')).toHaveText(['男', '女', '不限'])
  await expect(row(app, '最大球队数量')).toHaveText(['不限', '16', '不限'])
  await expect(row(app, '现价')).toHaveText(['￥0', '￥9.9', '-'])
  await expect(row(app, '原价')).toHaveText(['-', '￥20', '-'])
  await expect(row(app, '报名时间')).toHaveCount(0)
  await app.shows('L0')

  await app.answer(path, { ...event, goodsLevel: 77 })
  await app.open(`${PENDING}Match`, { id: 'TA1103' })
  await app.shows('请选择赛事级别')
})

test("a refund's history is asked for at every opening of its sheet", async ({ app, page }) => {
  await app.start({ as: OPERATIONS, at: `${PENDING}refund`, query: { id: 'RF2010' } })
  const sheet = page.getByRole('dialog', { name: '审核详情' })
  await app.fault({ path: '/koru/mobile/koruAuditRecord/queryGoodsAuditRecord', kind: 'refuse', msg: '系统繁忙' })
  await app.tap(/审核详情/)
  await app.says('系统繁忙')
  await app.tap('关闭')
  await expect(sheet).toHaveCount(0)
  await app.tap(/审核详情/)
  await expect(sheet).toContainText('李振华 初审通过')
})

test('a refund shows what its order has', async ({ app }) => {
  const path = '/koru/mobile/koruRefundApply/detail'
  const refund = await app.call<RefundApplication>(OPERATIONS, 'GET', `${path}/RF2010`)
  const open = async (order: object) => {
    await app.answer(path, { ...refund, orderInfo: { orderId: 'KO1', orderAmt: 99, payAmt: 89, ...order } })
    await app.open(`${FINISHED}refund`, { data: '{"id":"RF2010"}' })
  }
  await app.start({ as: OPERATIONS })
  await open({ category: 3, discountAmt: 10, goodsAttrOrders: [{ goodsName: '运球入门' }] })
  await expect(row(app, '课程名称')).toHaveText('运球入门')
  await expect(row(app, '优惠金额')).toHaveText('10')
  await expect(app.top.getByText(/报名时间|支付时间/)).toHaveCount(0)

  await open({ category: 0, discountAmt: 0, signupInfo: { identityLevelName: 'U9', attrName: null } })
  await expect(row(app, '级别')).toHaveText('U9')
  await expect(row(app, '优惠金额')).toHaveCount(0)
})

test("a test's choices can't be changed at its second step, and levels that didn't come are asked for again", async ({
  app,
  page,
}) => {
  await app.start({ as: OPERATIONS })
  await app.fault({ path: '/system/mobile/param/getparameters', kind: 'refuse', msg: '系统繁忙' })
  await app.open(`${PENDING}addChallenge`, { id: 'T102' })
  await expect(page.getByText('晋级测试复核')).toBeVisible()
  await app.top.getByText('加载失败').click()
  await expect(app.top.getByRole('checkbox', { checked: true })).toHaveText(['教练员', '站点', 'U4-U9', 'U10-U16'])
  await expect(
    app.top.locator('[role=checkbox], [role=radio]').and(page.locator(':not([class*=disabled])')),
  ).toHaveCount(0)
})
