/*
 * Feeds the app content and addresses that come from outside it, and checks what is left of them
 * on the screen. openArticle answers the article request with given HTML and returns the rendered
 * element, which the first two tests examine. The others try launch links, page addresses and
 * pushed messages.
 */
import type { App } from './support/app'
import { expect, test } from './test'

const WEB_PAGE = '/pages/index/aherf'

async function openArticle(app: App, contentInfo: string) {
  await app.start()
  await app.answer('/mobile/conEassyList', [{ contentInfo }])
  await app.open(WEB_PAGE, { str: 'wz', id: '1' })
  const article = app.top.getByRole('article')
  await article.waitFor()
  return article
}

test('server HTML runs nothing, leads nowhere by itself and covers nothing', async ({ app, page }) => {
  const article = await openArticle(
    app,
    `<p onclick="alert(1)">正文</p><script>alert(1)</script><iframe></iframe><form><input></form>
     <a href="javascript:alert(1)">链接</a><map name="m"><area shape="default" href="https://outside.example/"></map>
     <p style="position: fixed; inset: 0">浮层</p><div class="van-overlay"></div>`,
  )
  // Waits for the text first: the counts of 0 below would also hold for an article that is still
  // empty.
  await expect(article).toContainText('正文')
  await expect(article.locator('script, iframe, form, input, area, [onclick], [href]')).toHaveCount(0)
  await expect(article.getByText('浮层')).toHaveCSS('position', 'static')
  // The app's own classes are no way out either.
  expect(await page.locator('article .van-overlay').boundingBox()).toEqual(await article.boundingBox())
})

test('server HTML keeps merged cells, sizes, colours and the controls of a video', async ({ app }) => {
  const html =
    '<table><tbody><tr><td colspan="2" rowspan="3" width="80" align="center"><font color="red">尺码</font></td></tr>' +
    '</tbody></table><video controls="controls"></video>'
  // The comparison is exact, so the sample is written as a browser prints it back, with a tbody
  // and with controls="controls".
  expect(await (await openArticle(app, html)).innerHTML()).toBe(html)
})

test('half an address and a made-up launch link open nothing', async ({ app, page }) => {
  await app.remember({})
  // `constructor` is a name that plain JavaScript objects inherit, so a careless lookup in a table
  // of link types would find something under it.
  await page.goto(`${app.address}/?urlType=constructor`)
  await app.isAt('/pages/index/index')
  await app.open(WEB_PAGE, { str: 'http://' })
  await expect(app.top.getByText('这不是网页地址')).toBeVisible()
})

test('a message needs no route for a post, and says so when its page is unknown', async ({ app }) => {
  await app.start({ as: '13800000002' })
  await app.push({ url: null, extrasMap: { id: '5' } })
  await app.push({ url: 'pages/nowhere', extrasMap: { id: '5' } })
  await app.says('该页面暂时无法打开')
  // This message has no url at all and still opens a page, with its id kept and a status of 2.
  await app.push({ extrasMap: { id: '5', createStyle: 3 } })
  await app.isAt('/pages_C/vivew/videoInfo/videoInfo', { id: '5', status: '2' })
})
