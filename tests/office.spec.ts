/*
 * Checks the mobile office: how staff enter, what an entry stores for the page it opens, when the
 * badge is read again, and how a refused menu or a missing right is handled.
 */
import { expect, test } from './test'

const office = '/pages_A/vivew/mobileoffice/mobileoffice'
const menuPath = '/koru/mobile/userLogin/getSysMenuTreeDataApp'

test('site staff enter from the mine tab, and an entry hands its page the site and the rights', async ({ app }) => {
  // The stored site M2001 differs from the M1001 expected at the end, so the test fails if it is
  // not overwritten on the way.
  await app.start({ as: '13800000004', stored: { mobileMerchNo: 'M2001' } })
  await app.tap('我的')
  await app.top.getByText('移动办公').click()
  await app.isAt(office)
  await expect(app.top.getByText('站点管理员')).toBeVisible()
  await expect(app.top.getByText('未完成')).toBeHidden()
  await app.tap('成绩录入')
  await app.isAt('/pages_A/vivew/player/playerEntry/playerEntryselect')
  const keys = await Promise.all(['mobileorgCode', 'mobileMerchNo', 'permissionsList'].map((key) => app.stored(key)))
  expect(keys).toEqual(['10000001', 'M1001', ['koru:apply:entry:add']])
})

test('the badge counts what waits, and is read again on the way back', async ({ app, page }) => {
  const count = (data: number) => app.answer('/koru/mobile/applyResult/pendingCount', data)
  await app.start({ as: '13800000005' })
  await count(120)
  await app.open(office)
  const badge = app.top.locator('.van-badge')
  await expect(badge).toHaveText('120')
  await count(0)
  await app.tap('成绩录入')
  // Going back before the new page is on top could leave the office instead of returning to it, so
  // the change of route is awaited.
  await expect(app.top).not.toHaveAttribute('data-route', office)
  await page.goBack()
  await app.isAt(office)
  await expect(badge).toBeHidden()
})

test('a refused menu can be asked for again, and a closed gate changes no rights', async ({ app }) => {
  await app.start({ as: '13800000005', stored: { permissionsList: ['before'] } })
  await app.fault({ path: menuPath, kind: 'refuse', msg: '菜单维护中' })
  await app.open(office)
  await app.says('菜单维护中')
  const entry = { path: '', component: office, meta: { title: '站点专用', forUserType: '2', permissions: null } }
  // Set only after the refusal was seen, this menu answers the retry.
  await app.answer(menuPath, [{ meta: { title: '组' }, children: [entry] }])
  await app.top.getByText('加载失败，点此重试').click()
  await app.tap('站点专用')
  await app.says('您暂无权限')
  expect(await app.stored('permissionsList')).toEqual(['before'])
})
