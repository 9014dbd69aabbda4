/*
 * Drives the upload page with taps, file choosers, raw touch events and staged failures, and
 * checks what the form shows afterwards. Every test but the one about permissions enters through
 * `start` and then works inside a `section` of the page. Uploads are made to fail, or to drag,
 * through `app.fault` or an aborted route. The cropping test paints a picture with `marked`,
 * handles it with fingers, and compares `findColours` of the screen with `findColours` of the
 * uploaded file.
 */
import { open, readFile } from 'node:fs/promises'
import sharp from 'sharp'
import type { App } from './support/app'
import { choose, plain, type ChosenFile } from './support/files'
import { expect, test } from './test'

/**
 * Permissions are granted before the app loads, so the picker opens without its explanation. The
 * test of that explanation must therefore not come through here.
 */
const start = async (app: App) => {
  // A permission given once is asked for no more, and needs no explanation.
  await app.page.context().grantPermissions(['camera', 'microphone'])
  await app.start({ as: '13800000002' })
  await app.open('/workbench/upload')
}

const section = (app: App, title: string) =>
  app.top.locator('section', { has: app.page.getByRole('heading', { name: title, exact: true }) })

test('uploads several pictures at once, and tells of one that is refused', async ({ app, page }) => {
  // Listening starts before any picture is picked, or the request could be gone by the time it is
  // awaited.
  const sending = page.waitForRequest('**/filemanage/upload')
  await start(app)
  const form = section(app, '校区环境')
  await app.fault({ path: '/filemanage/upload', kind: 'refuse', msg: '图片不符合要求' })
  const pictures = await Promise.all([1, 2, 3].map((n) => plain(`${n}.jpg`, 100 * n, 100)))
  await choose(app, form.getByRole('button', { name: '点击上传' }), '从手机相册选择', pictures)
  await app.says('图片不符合要求')
  // The file service gets the signature, and no login.
  const headers = (await sending).headers()
  expect(headers).toHaveProperty('signature')
  expect(headers).not.toHaveProperty('token')
  await expect(form.getByRole('img')).toHaveCount(2)
  await form.getByRole('button', { name: '删除' }).first().tap()
  await expect(form.getByRole('img')).toHaveCount(1)
  // One image is left and four are picked, the last a repeat of the first. That would make five,
  // but the form must end with four and no add button.
  await choose(app, form.getByRole('button', { name: '点击上传' }), '从手机相册选择', [...pictures, pictures[0]!])
  await app.tap('确定')
  await expect(form.getByRole('button', { name: '点击上传' })).toBeHidden()
  await expect(form.getByRole('img')).toHaveCount(4)
})

test('camera and album are explained until the user has agreed, not at every pick', async ({ app, page }) => {
  await app.start({ as: '13800000002' })
  await app.open('/workbench/upload')
  const place = app.top.locator('.photo-open').first()
  // Cancelling must not count as consent: the second click has to bring the dialog back, or the
  // wait for '去使用' would time out. Only after that answer does the sheet open.
  for (const answer of ['取消', '去使用']) {
    await place.click()
    await page
      .getByRole('dialog')
      .filter({ hasText: '相机及存储权限使用说明' })
      .getByRole('button', { name: answer })
      .click()
  }
  await expect(page.getByText('从相册中选择')).toBeVisible()
  await app.open('/workbench/upload')
  await place.click()
  await expect(page.getByText('从相册中选择')).toBeVisible()
})

test('a double tap opens one sheet, and the back key ends an upload in place of the page', async ({ app, page }) => {
  await start(app)
  const form = section(app, '校区环境')
  const add = form.getByRole('button', { name: '点击上传' })
  // Raw taps at fixed coordinates don't wait for the button to be reachable. `add.tap()` would
  // hold the second tap back once the sheet covered the button.
  const { x, y } = (await add.boundingBox())!
  await page.touchscreen.tap(x + 9, y + 9)
  await page.touchscreen.tap(x + 9, y + 9)
  const album = page.getByText('从手机相册选择')
  await expect(album).toHaveCount(1)
  await app.fault({ path: '/filemanage/upload', kind: 'delay', ms: 5000 })
  const chooser = page.waitForEvent('filechooser')
  await album.tap()
  await (await chooser).setFiles([await plain('1.jpg', 100, 100)])
  await app.says('上传中...')
  await page.goBack()
  await expect(page.locator('.van-toast')).toBeHidden()
  // Adding still works here, so the back key did not leave the page. One image, not two, shows
  // that the interrupted picture was not added.
  await choose(app, add, '从手机相册选择', [await plain('2.jpg', 100, 100)])
  await expect(form.getByRole('img')).toHaveCount(1)
})

test.describe('where something is missing', () => {
  test.use({ expectedError: /filemanage\/upload|nothing\.jpg/ })

  test('an upload without network says so and leaves the form usable', async ({ app, page }) => {
    await start(app)
    const form = section(app, '校区环境')
    const add = form.getByRole('button', { name: '点击上传' })
    // `times: 1` aborts the first upload alone, so the same picture gets through on the second
    // try.
    await page.route('**/filemanage/upload', (route) => route.abort(), { times: 1 })
    await choose(app, add, '从手机相册选择', [await plain('1.jpg', 100, 100)])
    await app.says('网络异常')
    await choose(app, add, '从手机相册选择', [await plain('1.jpg', 100, 100)])
    await expect(form.getByRole('img')).toHaveCount(1)
  })

  test('a cropped photo stays when its upload finds no network, and goes at the next tap', async ({ app, page }) => {
    await start(app)
    const form = section(app, '照片')
    await page.route('**/filemanage/upload', (route) => route.abort(), { times: 1 })
    await choose(app, form.getByRole('button', { name: '上传照片' }), '从相册中选择', [await plain('1.jpg', 400, 500)])
    await page.locator('.crop-frame').waitFor()
    await app.tap('确定')
    await app.says('上传失败,请检查您的网络是否连接')
    // The cropper is still open and the single abort is used up, so this tap sends the photo again
    // without a new pick.
    await app.tap('确定')
    await expect(form.locator('img').first()).toHaveAttribute('src', /personsource/)
  })

  test('draws the cover of a share card, and leaves no mask when there is no picture', async ({ app, page }) => {
    await start(app)
    const form = section(app, '分享封面')
    const missing = page.waitForResponse(/nothing\.jpg/)
    await form.getByRole('button', { name: '无' }).tap()
    // The missing picture must have been answered before the next tap. A mask left over the page
    // would then block the tap on '宽' and fail the test.
    await missing
    await form.getByRole('button', { name: '宽' }).tap()
    const cover = form.getByRole('img', { name: '封面' })
    await expect(cover).toHaveJSProperty('naturalWidth', 450)
    await expect(cover).toHaveJSProperty('naturalHeight', 360)
  })
})

test('takes a video of 50 MiB and refuses one that is a byte longer', async ({ app }, info) => {
  await start(app)
  const form = section(app, '场地视频')
  const sample = await readFile('server/files/sample.mp4')
  const film = async (name: string, size: number) => {
    const path = info.outputPath(name)
    const file = await open(path, 'w')
    await file.write(sample)
    // The rest is a box that players skip.
    const filling = Buffer.from('\0\0\0\0free')
    // The length counts the box's own eight-byte header, so it is everything after the sample.
    // `truncate` then fills the file with zeros up to `size`.
    filling.writeUInt32BE(size - sample.length)
    await file.write(filling)
    await file.truncate(size)
    await file.close()
    return path
  }
  const add = form.getByRole('button', { name: '上传视频' })
  // 52,428,801 bytes are refused and 52,428,800 are taken, so the limit itself is allowed.
  await choose(app, add, undefined, await film('long.mp4', 50 * 1024 * 1024 + 1))
  await app.says('上传视频的大小不能超过50M')
  await choose(app, add, undefined, await film('border.mp4', 50 * 1024 * 1024))
  await expect(form.getByRole('button', { name: '播放视频' })).toBeVisible({ timeout: 20_000 })
})

/**
 * Any two of these differ by at least 170 in some channel, so with the tolerance of 40 in
 * `findColours` no pixel counts as two colours, and black counts as none.
 */
const colours = { red: [220, 30, 30], green: [30, 200, 30], blue: [30, 30, 220], yellow: [220, 200, 30] } as const

/** A photo with a colour in each quarter. */
async function marked(width: number, height: number): Promise<ChosenFile> {
  // Red lands top left, green top right, blue bottom left, yellow bottom right. Width and height
  // must be even: 870 by 1150 gives quarters of 435 by 575.
  const quarters = Object.values(colours).map(([r, g, b], index) => ({
    input: { create: { width: width / 2, height: height / 2, channels: 3, background: { r, g, b } } } as const,
    left: index % 2 ? width / 2 : 0,
    top: index > 1 ? height / 2 : 0,
  }))
  const sheet = sharp({ create: { width, height, channels: 3, background: '#000' } }).composite(quarters)
  return { name: 'marked.png', mimeType: 'image/png', buffer: await sheet.png().toBuffer() }
}

/** Where each colour begins and ends in a picture that is drawn at this width. */
async function findColours(picture: Buffer, width: number) {
  const { data, info } = await sharp(picture)
    .flatten({ background: '#000' })
    .raw()
    .toBuffer({ resolveWithObject: true })
  // The drawn size of one pixel: 783 pixels drawn 156.6 wide give 0.2. Pictures of different
  // resolution thus become comparable.
  const unit = width / info.width
  return Object.entries(colours).map(([name, colour]) => {
    // A colour that isn't found keeps `Infinity` at its left and top, so the comparison gives
    // `Infinity` or `NaN` and fails even when both pictures lack it.
    const edges = { name, left: Infinity, top: Infinity, right: 0, bottom: 0 }
    for (let place = 0; place < info.width * info.height; place++) {
      if (colour.some((value, channel) => Math.abs(data[place * info.channels + channel]! - value) > 40)) continue
      const x = (place % info.width) * unit
      const y = Math.floor(place / info.width) * unit
      edges.left = Math.min(edges.left, x)
      edges.right = Math.max(edges.right, x + unit)
      edges.top = Math.min(edges.top, y)
      edges.bottom = Math.max(edges.bottom, y + unit)
    }
    return edges
  })
}

test('the cropped picture is what the box showed', async ({ app, page }) => {
  await start(app)
  const form = section(app, '照片')
  await choose(app, form.getByRole('button', { name: '上传照片' }), '从相册中选择', [await marked(870, 1150)])
  const frame = async () => {
    const { x, y, width, height } = (await page.locator('.crop-frame').boundingBox())!
    return { x, y, width, height, middle: { x: x + width / 2, y: y + height / 2 } }
  }
  const { middle, ...full } = await frame()
  expect(full).toMatchObject({ width: 174, height: 230 })

  const fingers = await page.context().newCDPSession(page)
  // The index serves as `id`, so a finger keeps its identity from one event to the next.
  // `touchEnd` lists no points, as all fingers are lifted.
  const touch = (type: 'touchStart' | 'touchMove' | 'touchEnd', ...touchPoints: { x: number; y: number }[]) =>
    fingers.send('Input.dispatchTouchEvent', { type, touchPoints: touchPoints.map((point, id) => ({ ...point, id })) })
  const apart = (distance: number) => [
    { x: middle.x - distance, y: middle.y },
    { x: middle.x + distance, y: middle.y },
  ]

  // A pinch around the middle: the fingers go from 240 to 180 to 132 pixels apart.
  await touch('touchStart', ...apart(120))
  await touch('touchMove', ...apart(90))
  await touch('touchMove', ...apart(66))
  await touch('touchEnd')
  await touch('touchStart', middle)
  await touch('touchMove', { x: middle.x + 13, y: middle.y - 21 })
  await touch('touchEnd')
  await page.getByRole('button', { name: '旋转' }).tap()

  // Pulls the top left corner in by a tenth each way, from 174 by 230 to 156.6 by 207.
  await touch('touchStart', { x: full.x, y: full.y })
  await touch('touchMove', { x: full.x + 17.4, y: full.y + 23 })
  await touch('touchEnd')
  expect((await frame()).middle.x).toBeGreaterThan(middle.x)
  // The smaller box returns to the middle, and takes along what it frames.
  await expect.poll(async () => (await frame()).middle.x).toBeCloseTo(middle.x)
  // Read only when the box is at rest, because it is both the clip of the screenshot and the scale
  // for the two measurements.
  const box = await frame()

  const shown = await findColours(await page.screenshot({ clip: box }), box.width)
  await page.getByRole('button', { name: '确定' }).tap()
  const picture = form.locator('img').first()
  await expect(picture).toHaveAttribute('src', /personsource/)
  const cut = await (await page.request.get((await picture.getAttribute('src'))!)).body()
  // Nine tenths of 870 by 1150, like the box, so the file has five pixels to each pixel of the
  // box.
  expect(await sharp(cut).metadata()).toMatchObject({ width: 783, height: 1035, format: 'png' })
  for (const [index, colour] of (await findColours(cut, box.width)).entries()) {
    for (const edge of ['left', 'top', 'right', 'bottom'] as const) {
      expect(Math.abs(colour[edge] - shown[index]![edge]), `${colour.name} ${edge}`).toBeLessThan(1)
    }
  }
})

test('a form may show its own preview, and the back key closes it before the page', async ({ app, page }) => {
  await start(app)
  await section(app, '身份证').getByRole('button', { name: '查看图片' }).last().tap()
  const preview = page.locator('.van-image-preview')
  await expect(preview).toContainText('2 / 2')
  await page.goBack()
  await expect(preview).toBeHidden()
  await app.isAt('/workbench/upload')
})
