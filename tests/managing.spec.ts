/*
 * Plays a staff member's work in the mobile office: campuses, exam sites, applications for tests,
 * and contracts with their payment vouchers. The focus is on writing, and on what the pages do
 * when an answer is refused, late or lost. A fault is arranged just before the tap whose request
 * it should meet, and the outcome is then read from the list, the recorded request body or a
 * direct call to the server. Where an answer is lost, the list or a fresh query has to tell
 * whether the write took place.
 */
import { getNowDay } from '@/common/lib/time'
import type { Campus } from '@/records/campuses'
import type { App } from './support/app'
import { choose, plain } from './support/files'
import { pick, sent, sentTo } from './support/forms'
import { lostAnswers } from './support/lost'
import { fromOffice } from './support/office'
import { managerOf } from './support/people'
import { expect, test } from './test'

const staff = '13800000004'
const office = '/pages_A/vivew/mobileoffice'
const campuses = '/koru/mobile/koruExamSubMerch'
const rounds = '/koru/mobile/koruExamApply'
const contractQuery = '/koru/mobile/koruExamMerchApply/queryAdoptAuditExamInfo'

/**
 * Fields are found by their exact label, so a label that is part of another does not match both.
 */
async function fill(app: App, fields: Record<string, string>) {
  for (const [name, text] of Object.entries(fields))
    await app.top.getByRole('textbox', { name, exact: true }).fill(text)
}

test.use({ expectedError: lostAnswers })

/**
 * The name matches in part, so this finds the entries of a list by a piece of their text as well
 * as plain buttons. A click fails if several match.
 */
const card = (app: App, name: string) => app.top.getByRole('button', { name })

test('a campus is added, can be chosen for a player, is edited and deleted', async ({ app }) => {
  // This is a function so that the server is asked anew each time, before and after the campus is
  // disabled.
  const choosable = () =>
    app.call<Campus[]>(undefined, 'POST', `${campuses}/getExamSubMerchList`, { merchSubName: '芍药居' })
  await fromOffice(app, staff, '校区管理')
  await app.tap('新增校区')
  await app.tap('新增')
  await app.says('请输入校区名称')
  await fill(app, { 校区名称: '芍药居校区', 联系人: '孙晓雯', 联系方式: '13812345678', 详细地址: '文学馆路45号' })
  await pick(app, '所在地区', '朝阳区')
  // The refusal must leave the form filled, because the next attempt sends it without typing
  // anything again.
  await app.fault({ path: `${campuses}/addExamSubMerch`, kind: 'refuse', msg: '系统繁忙' })
  await app.tap('新增')
  await app.says('系统繁忙')
  // Two quick clicks must add one campus; the length of 1 below would be 2 if both had been sent.
  await card(app, '新增').dblclick()
  await app.isAt(`${office}/CampusManagement/campusIndex`)
  // The number 13812345678 is shown with its middle four digits hidden.
  await expect(card(app, '芍药居校区')).toContainText('138****5678')
  expect(await choosable()).toHaveLength(1)

  await card(app, '芍药居校区').click()
  await app.tap('编辑')
  await pick(app, '所在地区', '海淀区')
  await app.top.getByRole('radio', { name: '停用' }).click()
  // The wait for the request starts before the tap and is read after it, so the body is not
  // missed.
  const saved = sent(app, '/updateExamSubMerch')
  await app.tap('保存')
  await app.says('保存成功')
  expect(await saved).toMatchObject({ areaCode: '110108', areaName: '海淀区', status: '0' })
  await expect(card(app, '芍药居校区')).toContainText(/停用.*海淀区/)
  // Once disabled, the campus can no longer be chosen for a player, though it remains in the
  // office list.
  expect(await choosable()).toEqual([])

  await card(app, '芍药居校区').click()
  await app.tap('删除校区')
  await app.tap('取消')
  await app.says('取消删除')
  // Without an answer, only the list can tell.
  await app.fault({ path: `${campuses}/deleteExamSubMerch`, kind: 'lose' })
  await app.tap('删除校区')
  await app.tap('确认')
  await expect(app.page.getByText('未收到答复，请在列表中核对')).toBeVisible()
  await app.tap('确定')
  // Another campus is awaited first, so that the absence of the deleted one is not read from a
  // list still loading.
  await expect(card(app, '垡头校区')).toBeVisible()
  await expect(card(app, '芍药居校区')).toHaveCount(0)
})

test('a late deletion reaches the list, whatever stands open over it by then', async ({ app, page }) => {
  const campus = {
    merchSubName: '太平桥校区',
    contactsName: '孙晓雯',
    contactsTel: '13812345678',
    detailAddr: '太平桥1号',
  }
  const place = { provinceCode: '110000', cityCode: '110100', areaCode: '110106' }
  // Inside this test the name office means this record and hides the path of the same name above.
  const office = { orgCode: '10000001', merchNo: 'M1001', merchName: 'KORU朝阳训练中心', status: '1' }
  await app.call(staff, 'POST', `${campuses}/addExamSubMerch`, { ...campus, ...place, ...office })
  await fromOffice(app, staff, '校区管理')
  await card(app, '太平桥校区').click()
  // The answer takes a second, time enough to leave the campus and open the form for a new one.
  // The message then appears over that form, and the list beneath must still lose its entry.
  await app.fault({ path: `${campuses}/deleteExamSubMerch`, kind: 'delay', ms: 1000 })
  await app.tap('删除校区')
  await app.tap('确认')
  await page.goBack()
  await app.tap('新增校区')
  await app.says('删除成功')
  await page.goBack()
  await expect(card(app, '垡头校区')).toBeVisible()
  await expect(card(app, '太平桥校区')).toHaveCount(0)
})

test('an exam site is added, found and deleted', async ({ app }) => {
  await fromOffice(app, staff, '考点管理')
  await app.tap('新增考点')
  // The hyphen in the number must be rejected. Correcting that single field is enough afterwards,
  // since the others keep their text.
  await fill(app, { 考点编号: 'Z-', 考点名称: '太阳宫考点', 详细地址: '太阳宫中路6号' })
  await pick(app, '考点所在地', '朝阳区')
  await app.tap('新增')
  await app.says('考点编号只允许数字和字母组合')
  await fill(app, { 考点编号: 'Z9' })
  await app.tap('新增')
  // Both conditions must hold for the same element, so a form field with this placeholder is not
  // taken for the search field.
  await app.top.getByPlaceholder('请输入考点名称').and(app.top.getByRole('searchbox')).fill('太阳宫')
  await app.tap('搜索')
  await card(app, '太阳宫考点').click()
  await app.tap('删除考点')
  // The browser asks again by itself, and the site is gone by then.
  await app.fault({ path: '/koru/mobile/koruExamSite/delete', kind: 'lose' })
  await app.tap('确认')
  // The search for the deleted site still applies, so the list is now empty.
  await expect(app.top.getByText('暂无数据')).toBeVisible()
})

test('the buttons of a place follow the rights of the entry', async ({ app }) => {
  // The entry grants deletion and nothing else. The page must hide the button for adding, and the
  // footer must hold exactly one button.
  const data = JSON.stringify({ permissions: ['koru:apply:campus:delete'] })
  const stored = { mobileorgCode: '10000001', mobileMerchNo: 'M1001' }
  await app.start({ as: staff, stored, at: `${office}/CampusManagement/campusIndex`, query: { data } })
  await expect(card(app, '垡头校区')).toBeVisible()
  await expect(card(app, '新增校区')).toHaveCount(0)
  await card(app, '垡头校区').click()
  await expect(app.top.locator('footer button')).toHaveText(['删除校区'])
})

test('a test is applied for, revoked, edited and sent again; once approved, members find it', async ({ app, page }) => {
  // Both saves of this test end up here: the first application at index 0 and the edited one at
  // index 1.
  const bodies = sentTo(app, `${rounds}/save`)
  await fromOffice(app, staff, '测试申请')
  await app.tap('申请晋级测试')
  await fill(app, { 测试名称: '三里屯专场U10-U16晋级测试', 详细地址: '三里屯路19号' })
  const today = getNowDay()
  // The test day is set to the first of January next year, which lies after today on any date. Run
  // on 2025-12-31 it becomes 2026-01-01.
  const nextYear = Number(today.slice(0, 4)) + 1
  for (const label of ['报名时间', '测试时间']) {
    // The registration time is confirmed as the picker offers it, which gives today as its end.
    // For the test time one date is picked, and the end follows the start, as the saved body
    // shows.
    await app.top.getByText(label, { exact: true }).click()
    if (label === '测试时间') {
      for (const name of [`${nextYear}年`, '01月', '01日'])
        await page.locator('.van-picker:visible').getByText(name).first().dispatchEvent('click')
    }
    await app.tap('下一步')
    await app.tap('确定')
    // The picker must have closed before the next label is tapped, or its visible columns could be
    // mistaken for the new ones.
    await expect(page.locator('.van-picker-group')).toBeHidden()
  }
  await pick(app, '举办地区', '朝阳区')
  await app.top.getByText('请选择测试考官').click()
  await app.top.getByText('周立群').click()
  await app.tap('提交申请')
  await app.says('请选择测试级别')
  // Whatever the order of the taps, a lost answer is found.
  for (const name of ['全选', 'U4-U9', 'U4-U9']) await app.top.getByRole('checkbox', { name }).click()
  await app.fault({ path: `${rounds}/save`, kind: 'lose' })
  await app.tap('提交申请')
  await expect(card(app, '三里屯专场')).toContainText('待审核')
  const newYear = `${nextYear}-01-01`
  // One entry in the array also means that the lost answer has not led to a second save.
  expect(bodies).toMatchObject([
    { endTime: today, useStartTime: newYear, useEndTime: newYear, examinerUserId: 'U800003' },
  ])

  await card(app, '三里屯专场').click()
  await app.tap('撤销申请')
  await app.tap('同意')
  await expect(card(app, '三里屯专场')).toContainText('已撤销')
  await card(app, '三里屯专场').click()
  await app.tap('编辑')
  // Unticking U4-U9 leaves U10 to U16, the seven ages expected at the end.
  await app.top.getByRole('checkbox', { name: 'U4-U9' }).click()
  // The list follows also for someone who goes back before the answer has come.
  await app.fault({ path: `${rounds}/save`, kind: 'delay', ms: 1000 })
  await app.tap('提交申请')
  await page.goBack()
  await expect(card(app, '三里屯专场')).toContainText('待审核')

  // The decision needs the id of the application, which the second save carried because it edited
  // an existing one.
  await app.desk('POST', 'decide', { id: bodies[1]!.id, auditStatus: '2' })
  const list = '/koru/mobile/koruGoodsInfo/newList'
  // The round is looked up without naming a user, and must be there under its name now that it is
  // approved.
  const [found] = await app.call<{ id: string }[]>(undefined, 'POST', list, { keywords: '三里屯专场' })
  expect(await app.call(undefined, 'GET', `/koru/mobile/koruGoodsInfo/detail/${found!.id}`)).toMatchObject({
    status: '5',
    goodsAttrInfoList: [10, 11, 12, 13, 14, 15, 16].map((age) => ({ attrName: `U${age}` })),
  })
})

test('unticking the last recommending type asks for one, and two are kept', async ({ app }) => {
  await fromOffice(app, staff, '测试申请')
  await card(app, '朝阳精英组').click()
  await app.tap('编辑')
  // Both ticked types are removed, so submitting must ask for one.
  for (const name of ['教练员', '站点']) await app.top.getByRole('checkbox', { name }).click()
  await app.tap('提交申请')
  await app.says('请选择推荐人员类型')
  // Two types are ticked this time. Opening the entry again shows whether both were stored and not
  // just the last.
  for (const name of ['推荐方', '站点']) await app.top.getByRole('checkbox', { name }).click()
  await app.tap('提交申请')
  await card(app, '朝阳精英组').click()
  await expect(app.top.getByRole('checkbox', { name: /推荐方|站点/, checked: true })).toHaveCount(2)
})

test('an application that a message opens can be edited, whatever office entry was opened last', async ({ app }) => {
  // The stored rights come from another entry and do not include editing; the button must appear
  // all the same.
  await app.start({ as: staff, stored: { permissionsList: ['koru:apply:campus:delete'] } })
  // The message gives its address without the leading slash, which slice removes.
  await app.push({ url: `${office.slice(1)}/roundapply/roundapplyAdd`, extrasMap: { id: 'T104' } })
  await app.tap('编辑')
  await expect(card(app, '提交申请')).toBeVisible()
})

test('a new application does not depend on the recommending types', async ({ app }) => {
  await fromOffice(app, staff, '测试申请')
  // The list is awaited before the fault is set, so that the fault is left for the form and not
  // spent on the page before it.
  await card(app, '申请晋级测试').waitFor()
  await app.fault({ path: '/system/mobile/param/selectSysParamAll', kind: 'refuse', msg: '参数不存在' })
  await app.tap('申请晋级测试')
  await app.says('参数不存在')
  // The failure is reported, yet the form still opens and can be sent.
  await expect(card(app, '提交申请')).toBeVisible()
})

test('a site that may hold no tests is told why, and cannot apply', async ({ app }) => {
  await fromOffice(app, await managerOf(app, 'M4001'), '测试申请')
  // The reason is awaited first, so the missing button is not merely one that has yet to appear.
  await expect(app.top.getByText('本站点暂无承办晋级测试的资格')).toBeVisible()
  await expect(card(app, '申请晋级测试')).toHaveCount(0)
})

test('a site reads its contract and hands in the voucher', async ({ app, page, context }) => {
  await context.grantPermissions(['camera'])
  await fromOffice(app, staff, '合同管理')
  await card(app, '模板下载').first().click()
  await app.isAt('/pages_A/vivew/learningMaterials/appPdf')
  await page.goBack()
  await app.tap('提交')
  await app.says('请上传汇款凭证')
  await choose(app, card(app, '点击上传汇款凭证'), '从手机相册选择', [await plain('voucher.jpg', 120, 90)])
  await expect(card(app, '查看图片')).toHaveCount(1)
  const body = sent(app, '/uploadRemittanceVoucher')
  await app.tap('提交')
  // The voucher travels as a JSON text inside the body, with the uploader and a time for each
  // picture.
  expect(JSON.parse((await body).voucherUrl)).toMatchObject([{ upBy: '800004', upTime: expect.any(String) }])
  await expect(app.top.getByText('7个工作日')).toBeVisible()
  // After a reload the page knows just what the server kept: the picture is there, and there is
  // nothing left to send.
  await page.reload()
  await expect(card(app, '查看图片')).toHaveCount(1)
  await expect(app.top.getByText(/模板下载|提交|点击上传/)).toHaveCount(0)
})

test('a voucher stays on the page after a refusal, but not when an earlier one has arrived', async ({
  app,
  context,
}) => {
  await context.grantPermissions(['camera'])
  await fromOffice(app, '13800000012', '合同管理')
  const path = '/koru/mobile/koruExamMerchApply/uploadRemittanceVoucher'
  const pictures = card(app, '查看图片')
  const add = async () =>
    choose(app, card(app, '点击上传汇款凭证'), '从手机相册选择', [await plain('voucher.jpg', 120, 90)])
  await add()
  await expect(pictures).toHaveCount(1)
  // After a plain refusal nothing was stored, and the picture stays for another attempt.
  await app.fault({ path, kind: 'refuse', msg: '系统繁忙' })
  await app.tap('提交')
  await app.says('系统繁忙')

  // The upload reaches the server but its answer is lost, and the query that could settle the
  // matter is dropped each time. The page therefore cannot tell, and reports a network error.
  await app.fault({ path, kind: 'lose' })
  await app.fault({ path: contractQuery, kind: 'drop', times: 999 })
  await app.tap('提交')
  await app.says('网络异常,请重试')
  await app.desk('DELETE', 'faults')
  await add()
  // The page now holds the picture already sent and a new one. Sending again must notice that the
  // earlier attempt arrived and hold back this one.
  await expect(pictures).toHaveCount(2)
  await app.tap('提交')
  await expect(app.page.getByText('上一次的提交已成功，这一次未提交')).toBeVisible()
  await app.tap('确定')
  // The single picture left is the one from the attempt that arrived.
  await expect(pictures).toHaveCount(1)
})

test('a site that is not yet in force is asked for its voucher; extensions count without case', async ({ app }) => {
  const url = `${app.address}/files/platsource/contract-U4-U9.pdf`
  // The ending is in capitals, yet the document must open as type "pdf".
  const examMerchContractTemplateList = [
    { examMerchContractTemplateName: '合同.PDF', examMerchContractTemplateUrl: url },
  ]
  // The voucher field holds a plain word instead of a JSON list. The page must cope with that and
  // still ask for the voucher.
  const data = { id: 'S1', effectStatus: 0, voucherUrl: '无', examMerchContractTemplateList }
  await app.answer(contractQuery, data, 2)
  await fromOffice(app, staff, '合同管理')
  await expect(app.top.getByText('您的站点未生效，请补充汇款凭证。')).toBeVisible()
  await card(app, '模板下载').click()
  await app.isAt('/pages_A/vivew/learningMaterials/appPdf', { url, type: 'pdf', title: '合同模板' })
})
