/*
 * Checks that a like given on a news page reaches the list beneath, and that albums follow the
 * named city and load on as one scrolls.
 */
import { newMember } from './support/people'
import { expect, test } from './test'

test('a like on the news page shows in the list beneath', async ({ app, page }) => {
  // A new member has not liked the item yet; with one who had, the tap could take the like back.
  await app.start({ as: newMember() })
  await app.open('/pages_C/vivew/informationList/informationList', { name: '资讯' })
  const card = app.top.getByRole('article').filter({ hasText: '裁判员公益讲座回顾' })
  await card.getByRole('heading').click()
  await app.isAt('/pages_C/vivew/information/information', { id: '807' })
  await app.tap(/点赞/)
  await expect(app.top.getByRole('button', { name: /点赞/ })).toHaveAttribute('aria-pressed', 'true')
  await page.goBack()
  await expect(card.getByRole('button', { name: '点赞' })).toHaveAttribute('aria-pressed', 'true')
})

test('albums are those of the named city, and one pages through its photos and films', async ({ app }) => {
  const albums = '/pages_A/vivew/flashBack/flashBackIndex'
  await app.start()
  await app.open(albums, { appletCityCode: '440300', regText: '' })
  await expect(app.top.getByText('请选择地区')).toBeVisible()
  await expect(app.top.getByRole('article').first()).toContainText('北京')

  await app.open(albums, { appletCityCode: '440300', regText: '深圳市' })
  await app.top.getByRole('article').getByText('深圳').click()
  await app.isAt('/pages_A/vivew/flashBack/flashBackDetails')
  // Each round scrolls to the status line, which may load more and push it down; the short 500 ms
  // limit makes a failed round scroll again soon.
  await expect(async () => {
    await app.top.getByRole('status').scrollIntoViewIfNeeded()
    await expect(app.top.getByRole('status')).toHaveText('—— 到底了 ——', { timeout: 500 })
  }).toPass()
  expect(await app.top.getByRole('button', { name: '查看图片' }).count()).toBeGreaterThan(24)
  await app.tap('播放视频')
  await expect(app.page.locator('video')).toBeVisible()
})
