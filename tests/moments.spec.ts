/*
 * Follows a photo from the list of moments through the poster maker to the finished image.
 * placePhoto does the common part and leaves the test in the maker with a labelled canvas; the
 * tests then turn, drag or swap things and look at the preview, the result or the downloaded
 * pixels. Photos and frames can be replaced on the way, by a route or, where browser caching
 * matters, by a small local server.
 */
import { once } from 'node:events'
import { createServer } from 'node:http'
import sharp from 'sharp'
import type { App } from './support/app'
import { expect, test } from './test'

const MOMENTS = '/pages_C/vivew/wonderfulPage/wonderfulPage'
const MAKER = '/pages_C/vivew/cropperPage/cropper'
const RESULT = '/pages_C/vivew/cropperResult/cropperResult'

// A reload forgets the drawn layers, one test withholds a frame, and one a CORS header.
test.use({ expectedError: /Failed to load resource|CORS policy/ })

/**
 * Needs a page that offers 生成海报 and at least one photo to choose. Adding a picture opens the
 * moments again in select mode, and choosing one returns to the maker. The canvas label is awaited
 * last; it ends in a date such as 2026.05.20.
 */
async function placePhoto(app: App) {
  await app.tap('生成海报')
  await app.tap('点击添加图片')
  await app.isAt(MOMENTS, { type: 'select', userId: 'P800021' })
  await app.top.getByAltText('照片').first().click()
  await app.isAt(MAKER)
  await expect(app.top.locator('canvas')).toHaveAttribute('aria-label', /^\S+ .+ \d{4}\.\d\d\.\d\d$/)
}

test('a photo is placed in a template and saved as a poster that shows what the preview showed', async ({
  app,
  page,
}) => {
  // Red above, blue below: a quarter turn to the left puts red on the left.
  const halves =
    '<svg width="600" height="600"><path d="M0 0H600V300H0Z" fill="red"/><path d="M0 300H600V600H0Z" fill="blue"/></svg>'
  const body = await sharp(Buffer.from(halves)).png().toBuffer()
  await page.route(/\/files\/sample\/reel\/\d+\.jpg$/, (route) => route.fulfill({ body, contentType: 'image/png' }))
  await app.start({ as: '13800000002' })
  await app.tap('我的')
  await app.top.getByText('精彩瞬间').first().click()
  await placePhoto(app)
  await app.tap('模板2')
  await app.tap('旋转')
  const box = (await app.top.locator('canvas').boundingBox())!
  // The drag stays at half height and goes from 0.3 to 0.55 of the width, so the photo moves right
  // by a quarter and its middle edge from 0.5 to 0.75.
  await page.mouse.move(box.x + box.width * 0.3, box.y + box.height / 2)
  await page.mouse.down()
  await page.mouse.move(box.x + box.width * 0.55, box.y + box.height / 2)
  await page.mouse.up()
  await app.tap('确定')

  await app.isAt(RESULT)
  const saved = page.waitForEvent('download')
  await app.tap('下载')
  const { data, info } = await sharp(await (await saved).path())
    .raw()
    .toBuffer({ resolveWithObject: true })
  expect([info.width, info.height]).toEqual([1300, 2312])
  const colourAt = (x: number, y: number) => {
    // Turns shares of the picture into a place in the flat buffer: 0.7 and 0.45 give column 910
    // and row 1040, that is pixel 1040 × 1300 + 910, times the channels.
    const at = (Math.round(y * info.height) * info.width + Math.round(x * info.width)) * info.channels
    // Rounding each channel to 0 or 1 absorbs small losses from compression: 250 of 255 counts as
    // 1, so red reads 100.
    return [...data.subarray(at, at + 3)].map((part) => Math.round(part / 255)).join('')
  }
  // The edge between the halves has moved from the middle to three quarters; the frame is white around the window.
  expect([colourAt(0.7, 0.45), colourAt(0.8, 0.45), colourAt(0.085, 0.45)]).toEqual(['100', '001', '111'])

  await app.tap('取消')
  await app.isAt(MAKER)
  await app.tap('确定')
  await expect(app.top.getByAltText('海报')).toBeVisible()
  await page.reload()
  await expect(app.top.getByText('图片合成失败')).toBeVisible()
})

test('a frame that cannot be fetched is told, and another template still works', async ({ app, page }) => {
  await page.route(/\/frame\/0\.png/, (route) => route.abort())
  await app.start({ as: '13800000002' })
  await app.open(MOMENTS, { userId: 'P800021' })
  await placePhoto(app)
  await app.tap('确定')
  await app.says('模板加载失败')
  await app.isAt(MAKER)
  await app.tap('模板3')
  await app.tap('确定')
  await expect(app.top.getByAltText('海报')).toBeVisible()
})

test('the photo keeps its place when the screen changes, and starts anew when it is chosen again', async ({
  app,
  page,
}) => {
  await app.start({ as: '13800000002' })
  await app.open(MOMENTS, { userId: 'P800021' })
  await placePhoto(app)
  // Measures a share rather than pixels, as the preview itself can change size with the screen.
  // After the turn it is about 1.78, and closeness to one digit allows less than 0.05 either way.
  const shareOfPreview = async () => {
    const [photo, preview] = await Promise.all(
      [app.top.getByAltText('照片'), app.top.locator('canvas')].map((each) => each.boundingBox()),
    )
    return photo!.width / preview!.width
  }
  await app.tap('旋转')
  await expect.poll(shareOfPreview).toBeCloseTo(16 / 9, 1)
  await page.setViewportSize({ width: 390, height: 560 })
  await expect.poll(shareOfPreview).toBeCloseTo(16 / 9, 1)

  await app.tap('选照片')
  await app.isAt(MOMENTS)
  await app.top.getByAltText('照片').first().click()
  await app.isAt(MAKER)
  // A share of 1 shows that the turn was dropped with the new choice.
  await expect.poll(shareOfPreview).toBeCloseTo(1, 1)
})

test('a photo on another host makes a poster, also after it was looked at', async ({ app, page }) => {
  const body = await sharp({ create: { width: 60, height: 60, channels: 3, background: 'red' } })
    .png()
    .toBuffer()
  // Like a file store, it sends the CORS header only to those who ask; a routed answer would never be cached.
  const host = createServer(({ headers: { origin } }, response) =>
    response
      .writeHead(200, { 'cache-control': 'max-age=600', ...(origin && { 'access-control-allow-origin': '*' }) })
      .end(body),
  ).unref()
  // Port 0 lets the system pick a free port, which is known only once the server listens.
  await once(host.listen(0, '127.0.0.1'), 'listening')
  const address = host.address()
  const photo = `http://127.0.0.1:${typeof address === 'object' && address?.port}/photo.png`
  const event = { goodsShortName: '城市联赛', useEndTime: '2026-05-20 18:30:00', imageList: [photo] }
  const data = { userInfo: { name: '林一诺' }, datas: [{ time: '2026年05月', goodsInfos: [event] }] }

  await app.start({ as: '13800000002' })
  await app.answer('/koru/mobile/moment/playerMoment', data, 2)
  await app.open(MOMENTS, { userId: 'P800021' })
  const shown = page.waitForResponse(photo)
  await app.top.getByAltText('照片').click()
  // finished waits for the whole body, so the reply can enter the cache before the poster asks for
  // the same address.
  await (await shown).finished()
  await page.goBack()
  await placePhoto(app)
  await app.tap('确定')
  await expect(app.top.getByAltText('海报')).toBeVisible()
  host.close()
})

test.describe('in a browser that drops downloads', () => {
  test.use({
    userAgent: 'Mozilla/5.0 (Linux; Android 14) AppleWebKit/537.36 Chrome/120.0 Mobile MicroMessenger/8.0.50',
  })

  test('a poster opens, to be saved by a long press', async ({ app, page }) => {
    await app.start({ as: '13800000002' })
    await app.open(MOMENTS, { userId: 'P800021' })
    await placePhoto(app)
    await app.tap('确定')
    await app.tap('下载')
    await app.says('请长按图片保存')
    await expect(page.locator('.van-image-preview img')).toHaveAttribute('src', /^data:image\/jpeg/)
  })
})
