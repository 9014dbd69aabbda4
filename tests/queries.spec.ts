/*
 * Walks through the office's query pages (players, examiners, coaches, sign-ups, campuses,
 * recommenders) and its statistics. Most tests enter through fromOffice() as one kind of account,
 * set filters, and compare the queries that the app sends with the rows it shows. sentTo() yields
 * a list that grows with the requests, whereas sent() waits for a single one, so both have to be
 * set up before the action they observe. Many checks are about what a changed filter, a pull or a
 * failure does to the filters and rows already there.
 */
import type { App } from './support/app'
import { pick, sent, sentTo } from './support/forms'
import { lostAnswers } from './support/lost'
import { fromOffice } from './support/office'
import { pullDown, scrollToEnd } from './support/scroll'
import { expect, test } from './test'

const office = '/pages_A/vivew/mobileoffice'
const site = '13800000004'
const organisation = '13800000005'
/**
 * Players, examiners and coaches all come from this one list. Players are asked for with userType
 * '1' and examiners with '3', so a fault on this path hits whichever of these pages is open.
 */
const members = '/koru/mobile/koruUserMember/list'

test.use({ expectedError: lostAnswers })

const shown = (app: App, text: string | RegExp) => expect(app.top.getByText(text).first()).toBeVisible()

async function search(app: App, word: string) {
  await app.top.getByRole('searchbox').fill(word)
  await app.tap('搜索')
}

test('players by site and campus: another site clears the campus, a pull everything', async ({ app }) => {
  const queries = sentTo(app, members)
  // The last query is looked up anew at each poll, because the expected one may not have been sent
  // yet.
  const asks = (query: Record<string, unknown>) => expect.poll(() => queries.at(-1)).toMatchObject(query)
  await fromOffice(app, organisation, '球员查询')
  // The word is typed but not searched for, so turning to page 3 must still send an empty
  // queryKeyWord.
  await app.top.getByRole('searchbox').fill('尚未搜索')
  await app.top.locator('.van-pagination').getByText('3', { exact: true }).click()
  await asks({ pageNum: 3, queryKeyWord: '', userType: '1', userMerchNo: '' })
  // Nobody has to wait for the whole list.
  await app.fault({ path: members, kind: 'delay', ms: 60_000 })
  await app.top.getByRole('searchbox').fill('')

  await app.tap('全部站点')
  await app.tap(/KORU朝阳训练中心/)
  await app.tap('全部校区')
  await app.isAt(`${office}/PlayerQuery/AllCampusDetails`, { merchNo: 'M1001' })
  await app.tap(/朝阳实验小学校区/)
  await asks({ pageNum: 1, userMerchNo: 'M1001', userSubMerchNo: 'M100102' })
  await app.tap(/林一航/)
  await shown(app, 'P800022')
  await app.page.goBack()

  await app.tap('KORU朝阳训练中心')
  await app.tap(/海淀青少年篮球公园/)
  await pick(app, '全部等级', 'U10')
  // The campus M100102 belongs to M1001, so choosing M1002 has to clear it; otherwise the query
  // would join a site to another site's campus and find nobody.
  await asks({ userMerchNo: 'M1002', userSubMerchNo: '', userTypeLevel: '7' })
  await shown(app, '全部校区')
  await search(app, '无此人')
  await shown(app, '暂无数据')

  await pullDown(app)
  await asks({ queryKeyWord: '', userMerchNo: '', userTypeLevel: '' })
  await app.tap('全部校区')
  // The campus page gets its site from the filter, so an empty merchNo shows that the pull cleared
  // the site there as well.
  await app.isAt(`${office}/PlayerQuery/AllCampusDetails`, { merchNo: '' })
})

test("a pull brings a site's staff back to their site, by name and by number", async ({ app }) => {
  await fromOffice(app, site, '考官查询')
  await shown(app, '周立群')
  await app.answer('/koru/mobile/koruExamMerchApply/list', [{ merchNo: 'M2001', merchName: '浦东滨江篮球馆' }])
  await app.tap('KORU朝阳训练中心')
  await app.tap(/浦东滨江篮球馆/)
  await app.isAt(`${office}/ExaminerQuery/ExaminerQueryIndex`)
  await shown(app, '周立群')
  const query = sent(app, members)
  // This account starts out with a site of its own, so the pull must restore M1001 and not an
  // empty site. The heading is checked too, because name and number could drift apart.
  await pullDown(app)
  expect(await query).toMatchObject({ userMerchNo: 'M1001', userType: '3', isHaveCertificate: '1' })
  await expect(app.top.locator('.filter-head')).toContainText('KORU朝阳训练中心')
})

test('coaches load on after a failed page, and an unbinding tells how it went', async ({ app, page }) => {
  await fromOffice(app, organisation, '教练员查询')
  await shown(app, /已加载\s10\s条/)
  await app.fault({ path: members, kind: 'refuse', msg: '系统繁忙' })
  await scrollToEnd(app)
  // The failed page must be asked for again, not skipped: the count goes from 10 to 20 and the
  // first rows stay.
  await app.top.getByText('加载失败，点此重试').click()
  await shown(app, /已加载\s20\s条/)

  // The locator is resolved at each use, so the same constant finds a row of the filtered list
  // later on.
  const coach = app.top.locator('.van-swipe-cell', { hasText: '武昌东湖篮球中心' }).last()
  const unbind = async () => {
    const at = (clientX: number) => ({ touches: [{ identifier: 0, clientX, clientY: 300 }] })
    // A swipe of 150 pixels to the left, from 300 to 150, uncovers the button. The events are
    // dispatched one by one because the cell listens to touches.
    await coach.dispatchEvent('touchstart', at(300))
    await coach.dispatchEvent('touchmove', at(150))
    await coach.dispatchEvent('touchend')
    await coach.getByRole('button', { name: '解绑' }).click()
    await expect(page.getByText('确定解绑武昌东湖篮球中心站点吗？')).toBeVisible()
    await app.tap('确定')
  }
  const path = '/koru/mobile/koruIdentityMerchRef'
  await app.fault({ path, kind: 'refuse', msg: '该教练员尚有课程' })
  await unbind()
  await app.says('该教练员尚有课程')
  // A refused unbinding must not reload the list from the start; reaching the last row may have
  // loaded a few more than 20.
  await shown(app, /已加载\s2\d\s条/)
  await pick(app, '全部等级', '二级指导员')
  // The drop is repeated often enough to outlast any retry and ends only when the faults are
  // deleted.
  await app.fault({ path, kind: 'drop', times: 999 })
  await unbind()
  await app.says('网络异常,请重试')
  await app.desk('DELETE', 'faults')
  await unbind()
  await app.says('解绑成功')
  // Waiting for a count other than zero comes first, since a list that is still loading would also
  // contain no such coach.
  await shown(app, /已加载\s[1-9]/)
  await expect(coach).toHaveCount(0)
})

test('from the place to a test, a level and the marks of one sign-up', async ({ app }) => {
  const queries = sentTo(app, '/infoList')
  await fromOffice(app, organisation, '测试报名')
  await app.top.getByText('测试名称', { exact: true }).click()
  await app.says('请先选择举办地')
  await app.tap('下一步')
  await app.says('请选择测试举办地')

  await pick(app, '测试举办地', '河北省', '石家庄市')
  // The tests of a place arrive some time after it is picked, and a tap before that does not yet
  // give this message, so tap and check are repeated together.
  await expect(async () => {
    await app.top.getByText('测试名称', { exact: true }).click()
    await expect(app.page.getByText('该举办地暂无测试')).toBeVisible({ timeout: 500 })
  }).toPass()

  // The oldest of the fourteen or more tests in Beijing.
  const events = app.page.waitForResponse(/getLatelyKoruGoods/)
  await pick(app, '测试举办地', '北京市')
  await events
  await app.top.getByText('测试名称', { exact: true }).click()
  // Pickers used earlier may remain in the page, hidden, hence :visible. The last item lies
  // outside the visible part of the wheel, where an ordinary click would not reach it.
  await app.page.locator('.van-picker:visible .van-picker-column__item').last().dispatchEvent('click')
  await app.tap('确定')
  await app.shows(/测试名称\d{4}\/\d\d\/\d\d /)
  await app.tap('下一步')
  await app.isAt(`${office}/signup/activitySignupList`)
  await app.top.locator('.van-pagination').getByText('2', { exact: true }).click()
  // Page 2 is opened first so that the tab has something to reset: the U5 query must start at
  // pageNum 1 again.
  await app.tab('U5')
  await expect
    .poll(() => queries.at(-1))
    .toMatchObject({ goodsId: 'G5107', identityLevel: '2', pageNum: 1, status: '1', orgCode: '10000001' })

  // The penalties travel as JSON text inside the answer. 12.3 plus 1 plus 0.5 gives the 13.8
  // expected below, and the empty second value is left out, so the row reads 1/0.5.
  const violationValue = JSON.stringify({ violationValue1: '1', violationValue2: '', violationValue3: '0.5' })
  const timed = {
    name: '绕桩运球',
    unit: 's',
    standardType: 2,
    koruScoreResult: { koruScoreResultSub: { singleValue: 12.3, violationValue } },
  }
  await app.answer('/koru/mobile/koruSignupInfo/detail', {
    koruSignupInfo: { result: 1, score: 85 },
    koruScoreResult: [{ children: [{ name: '运球', children: [timed, { name: '投篮', unit: '个' }] }] }],
  })
  await app.tap(/U5级/)
  // The second exercise has no result at all and must show a dash.
  await expect(app.top.getByRole('group')).toHaveText(['绕桩运球（s）12.313.8s罚时1/0.5', '投篮（个）-'])
  await expect(app.top.getByText(/联系电话|证书信息/)).toHaveCount(0)
})

test('a training is chosen by type, place and name; another type starts again', async ({ app }) => {
  await fromOffice(app, organisation, '培训报名')
  await app.tap('下一步')
  await app.says('请选择培训类型')
  await pick(app, '培训举办地', '上海市')
  await pick(app, '培训类型', '教练员培训')
  // The place was picked before the type, and choosing the type has discarded it, so the form asks
  // for it again.
  await app.tap('下一步')
  await app.says('请选择培训举办地')
  await pick(app, '培训举办地', '上海市')
  await pick(app, '培训名称', /上海初级教练员培训班/)
  const query = sent(app, '/infoList')
  await app.tap('下一步')
  // toEqual admits no further fields, so this also proves that nothing from the other kind of
  // sign-up, such as status or orgCode, is sent along.
  expect(await query).toEqual({
    goodsId: 'G5206',
    identityLevel: '',
    identityType: '',
    keyWords: '',
    pageNum: 1,
    pageSize: 10,
  })
  await search(app, '110108198509030031')
  // The ID number is masked to its first three and last four digits: 3 + 11 + 4 gives the 18
  // characters searched for.
  await expect(app.top.locator('.row-card')).toHaveText(/周立群.*通过.*110\*{11}0031/)
  await app.tap(/周立群/)
  await shown(app, '培训结果')
})

test('campuses by region: a city loads at once, and another province forgets it', async ({ app, page }) => {
  const queries = sentTo(app, '/koruExamSubMerch/list')
  await fromOffice(app, organisation, '校区查询')
  await app.tap('全国')
  await app.tap('广东')
  await app.tap('深圳')
  // Choosing a city closes the panel at once; a province alone leaves it open for the city.
  await expect(page.getByText('所在省')).toBeHidden()
  await pick(app, '全部状态', '停用')
  await expect(app.top.locator('.row-card')).toHaveText(/南山少年宫校区/)

  await app.tap('深圳')
  await app.tap('浙江')
  // Going back closes the panel with only 浙江 chosen. The province then counts by itself, without
  // the 深圳 picked before.
  await page.goBack()
  await expect(app.top.locator('.row-card')).toHaveText(/西湖少年宫校区/)
  // Four queries in all: tapping 广东 sends none of its own, and the status '0' outlives the change
  // of province. join() turns a missing value into an empty string, so absent and empty look alike
  // here.
  expect(queries.map(({ provinceName, cityName, status }) => [provinceName, cityName, status].join())).toEqual([
    ',,',
    '广东,深圳,',
    '广东,深圳,0',
    '浙江,,0',
  ])
  await app.tap(/西湖少年宫校区/)
  await shown(app, 'M500104')
})

test('a committee member looks up a recommender and its licence', async ({ app }) => {
  await fromOffice(app, '13800000007', '推荐方查询')
  await search(app, '星火')
  await app.tap(/广州星火/)
  await app.tap('查看图片')
  await expect(app.page.locator('.van-image-preview')).toBeVisible()
})

test('the figures replace each other; a block that failed can be asked for again', async ({ app, page }) => {
  const reports = '/koru/mobile/koruDataReport'
  await app.start({ as: organisation, at: `${office}/mobileoffice` })
  await app.fault({ path: `${reports}/getAmountTotalData`, kind: 'refuse', msg: '报表生成中' })
  await app.tap('数据统计')
  await app.says('报表生成中')
  await app.top.getByText('加载失败，点此重试').click()
  await shown(app, '当年退款金额')
  await app.tap(/待审批/)
  await expect(page.getByRole('dialog', { name: '待审批事项' })).toContainText(/教练员申请.*到底了/)
  await page.goBack()

  // One order and no list of approvals: the counters must read 1 and 0, and the zero answers a tap
  // with a message instead of an empty dialog.
  await app.answer(`${reports}/getWaitEvents`, { shopCount: [{ goodsName: '篮球', receiveAddress: '建国路1号' }] })
  await app.answer(`${reports}/getGoodsInfo`, { ththData: { daySignCount: 7 } })
  await pullDown(app)
  // The exact list of headings and the single 累计用户 show that refreshed blocks take the place of
  // the old ones instead of being added below them.
  await expect(app.top.getByRole('heading', { level: 2 })).toHaveText(['站点', '注册用户', '交易额', '3x3赛事'])
  await expect(app.top.getByText('累计用户')).toHaveCount(1)
  await app.tap(/待审批\s*0/)
  await app.says('暂无待审批')
  await app.tap(/待发货\s*1/)
  await expect(page.getByRole('dialog', { name: '待发货订单' })).toContainText('篮球建国路1号')
})

test('without an organisation the dashboard asks for nothing', async ({ app }) => {
  const asked = sentTo(app, '/getBasicData')
  await app.start({ as: organisation, at: '/pages_B/vivew/dataStatistics/dataStatistics' })
  await pullDown(app)
  await expect(app.top.getByRole('definition')).toHaveText(['0', '0', '0', '0'])
  // Checked last, because an empty list only says something once the pull is over and the zeros
  // are on the page.
  expect(asked).toEqual([])
})
