/*
 * Browser tests of the document preview, from opening a file out of a message to zooming,
 * downloading and reporting failures. The files are samples from the server or are built in the
 * test and served through a route that only its page knows. A preview is a page with notices and
 * buttons around a frame that draws the document, so checks look either at the outer page or into
 * that frame. The last group feeds documents with script in them and records whether anything ran,
 * was stored or was requested.
 */
import type { FrameLocator, Locator } from '@playwright/test'
import { Document, ExternalHyperlink, Packer, Paragraph, TextRun } from 'docx'
import ExcelJS from 'exceljs'
import JSZip from 'jszip'
import { once } from 'node:events'
import { createServer } from 'node:http'
import sharp from 'sharp'
import type { App } from './support/app'
import { documentOf, previewOf, previewRoute, sampleAddress } from './support/documents'
import { expect, test } from './test'

test.describe.configure({ timeout: 60_000 })

/** The server writes a sample when it is first asked for. */
const patiently = { timeout: 20_000 }
const BROKEN = '文件无法打开'
const RELATIONS = 'http://schemas.openxmlformats.org/officeDocument/2006/relationships'

const preview = (app: App, url: string, type = '') => app.start({ at: previewRoute, query: { url, type } })

/** Opens a file that only this test knows. */
async function previewOwn(app: App, name: string, body: Buffer | string) {
  // The route has to exist before the preview asks for the file. No type is passed along, so the
  // name and the content are all that tell the format.
  await app.page.route(`**/own/${name}`, (route) => route.fulfill({ body }))
  await preview(app, `${app.address}/own/${name}`)
  return documentOf(app)
}

/**
 * The width as laid out on the screen, scaling included. A canvas has a width of its own in
 * pixels, which can differ: 1428 against 714 in the zoom test.
 */
const widthOf = (element: Locator) => element.evaluate((box) => Math.round(box.getBoundingClientRect().width))
const scrollToEnd = (view: FrameLocator) => view.locator('.well').evaluate((box) => box.scrollTo(0, box.scrollHeight))

/** Whether a canvas has dark pixels in the band between two parts of its height. */
const hasInk = (canvas: Locator, band = [0, 1]) =>
  canvas.evaluate((canvas: HTMLCanvasElement, [from = 0, to = 1]) => {
    const { width, height } = canvas
    // A canvas emptied to width 0 has no ink, and getImageData would throw on an empty area.
    if (!width) return false
    // Reads from a copy, so the canvas of the view and its context are left alone.
    const copy = new OffscreenCanvas(width, height).getContext('2d')!
    copy.drawImage(canvas, 0, 0)
    const { data } = copy.getImageData(0, from * height, width, (to - from) * height)
    // A pixel takes four values, so every fourth one is its red, and the one three places on is
    // its opacity. Asking for 255 there matters because untouched pixels are all zeros and would
    // otherwise pass for black.
    return data.some((value, at) => at % 4 === 0 && value < 90 && data[at + 3] === 255)
  }, band)

async function showsPicture(view: FrameLocator) {
  await expect(view.getByAltText('图片')).toHaveJSProperty('complete', true)
  // Read only after complete is true, since naturalWidth is 0 before the picture has loaded. A
  // picture wider than 400 must then be fitted to the 390 of the view.
  expect(await view.getByAltText('图片').evaluate((image: HTMLImageElement) => image.naturalWidth)).toBeGreaterThan(400)
  await expect.poll(() => widthOf(view.getByAltText('图片'))).toBe(390)
}

/**
 * The key is the title in the message list, and the check gets the frame of the opened document.
 * The loop below makes one test of each entry.
 */
const materials: Record<string, (view: FrameLocator) => Promise<unknown>> = {
  async U10训练计划(view) {
    await expect(view.getByRole('cell', { name: '基础' })).toHaveAttribute('rowspan', '2')
    await expect(view.locator('img').first()).toHaveJSProperty('naturalWidth', 900)
    await expect.poll(() => widthOf(view.locator('section.docx').first())).toBe(390)
  },
  async 三对三基础战术(view) {
    await expect(view.getByRole('cell', { name: '基础' })).toHaveAttribute('rowspan', '2')
    await expect(view.locator('img')).toHaveJSProperty('naturalWidth', 900)
    await expect(view.getByText('45%')).toBeVisible()
    await expect(view.getByText('秋季 第2周')).toBeVisible()
    await expect.poll(() => widthOf(view.locator('section').first())).toBe(390)
  },
  async 阶段测验成绩(view) {
    await view.getByRole('button', { name: '全国成绩' }).click()
    await expect(view.locator('.primary')).toHaveText('全国成绩')
    await scrollToEnd(view)
    await expect(view.getByText('K05000')).toBeInViewport()
    // Row K05000 is in view and still fewer than 600 cells exist, so the view may keep only the
    // cells near the visible part in the page.
    expect(await view.locator('[data-cell]').count()).toBeLessThan(600)
  },
  async 教练员手册(view) {
    // The heading is Chinese in a font that isn't embedded: without the character maps its band stays white.
    await expect.poll(() => hasInk(view.locator('#the_canvas1'), [0.1, 0.14])).toBe(true)
    expect(await widthOf(view.locator('#the_canvas1'))).toBe(390)
    // At the end of a hundred pages the last must be drawn and the first given up again. A canvas
    // set to width 0 lets go of its pixels, without which a long document would fill the memory.
    await scrollToEnd(view)
    await expect.poll(() => hasInk(view.locator('#the_canvas100'))).toBe(true)
    await expect(view.locator('#the_canvas1')).toHaveJSProperty('width', 0)
  },
  训练营海报: showsPicture,
  场地示意图: showsPicture,
  结营合影: showsPicture,
  家长须知: (view) => expect(view.locator('.code-area')).toContainText('提前十五分钟到场'),
  async 运球示范(view) {
    await expect(view.locator('video')).toHaveJSProperty('videoWidth', 640)
    // The video is loaded far enough to know its size, but must not start by itself.
    await expect(view.locator('video')).toHaveJSProperty('paused', true)
  },
}

for (const [name, check] of Object.entries(materials)) {
  test(`a message opens ${name}`, async ({ app, page }) => {
    // Collects the format libraries that the page requests, listening before the start so that
    // none is missed. An address that doesn't match adds nothing, and a document may need at most
    // one library.
    const scripts: string[] = []
    page.on('request', (request) =>
      scripts.push(...(/hybrid\/assets\/(docx|slides|sheet|pdf|tiff)-/.exec(request.url())?.slice(1) ?? [])),
    )
    await app.start({ as: '13800000002', at: '/pages_A/vivew/message/list' })
    await app.tap(new RegExp(`学习资料：${name}`))
    await app.isAt('/pages_A/vivew/message/detail')
    await app.tap(/点击查看/)
    await expect(documentOf(app).locator('#app > *').first()).toBeVisible(patiently)
    await check(documentOf(app))
    await expect(previewOf(app).locator('.notice')).toBeHidden()
    expect(scripts.length, 'libraries loaded').toBeLessThanOrEqual(1)
    await page.goBack()
    await app.isAt('/pages_A/vivew/message/detail')
  })
}

test('a sheet shows 0, false, results, merged cells and the rows below a gap', async ({ app }) => {
  const workbook = new ExcelJS.Workbook()
  // The empty sheet comes first because the first one is shown on opening. Its notice must appear,
  // while the only button offers the other sheet.
  workbook.addWorksheet('空表')
  const sheet = workbook.addWorksheet('数据')
  // Each address has the stored value and the text expected on the screen. 0 and false must not be
  // taken for empty cells, a formula shows its stored result, and 0.1 + 0.2, which is
  // 0.30000000000000004 in binary, has to read 0.3. Text with <b> in it must stay text.
  const cases: Record<string, [ExcelJS.CellValue, string]> = {
    A1: [0, '0'],
    B1: [false, 'FALSE'],
    C1: [{ formula: 'A1*2', result: 0 }, '0'],
    A2: [{ formula: '0.1+0.2', result: 0.1 + 0.2 }, '0.3'],
    B2: [{ richText: [{ text: '合' }, { text: '<b>并', font: { bold: true } }] }, '合<b>并'],
    A3: [new Date('2025-05-02T00:00:00Z'), '2025-05-02'],
    A4: [{ text: '官网', hyperlink: 'https://koru.example' }, '官网'],
    B4: [{ error: '#DIV/0!' }, '#DIV/0!'],
    A10: ['空行之后', '空行之后'],
  }
  for (const [address, [value]] of Object.entries(cases)) sheet.getCell(address).value = value
  // The area B2:C3 contains no other address of the cases. It is drawn as one cell two columns
  // wide, so C3 has no element of its own.
  sheet.mergeCells('B2:C3')
  sheet.getCell('B2').alignment = { horizontal: 'center', vertical: 'middle' }
  const view = await previewOwn(app, 'a.xlsx', Buffer.from(await workbook.xlsx.writeBuffer()))

  await expect(view.getByText('此工作表没有内容')).toBeVisible(patiently)
  await expect(view.getByRole('button')).toHaveText(['数据'])
  await view.getByRole('button').click()
  const cell = (address: string) => view.locator(`[data-cell=${address}]`)
  for (const [address, [, text]] of Object.entries(cases)) await expect(cell(address)).toHaveText(text)
  await expect(cell('B2')).toHaveClass('htCenter htMiddle')
  expect(await widthOf(cell('B2'))).toBe(200)
  await expect(cell('C3')).toHaveCount(0)
})

test("a workbook in other writers' ways opens, with its dates and times", async ({ app }) => {
  const part = (root: string, body: string) => `<${root}>${body}</${root}>`
  const link = (Type: string, Target: string) =>
    part('Relationships', `<Relationship Id="r1" Type="${RELATIONS}/${Type}" Target="${Target}"/>`)
  // The number in s is a position in the formats below, counted from 0. Values count days: 45779
  // is 2025-05-02, 1.5 days are 36 hours, and 0.000145 of a day is 12.528 seconds, shown as 12.53.
  // A cell of type str keeps its text even in a date format.
  const cases: [attributes: string, content: string, shown: string][] = [
    ['s="1"', '<v>45779</v>', '2025-05-02'],
    ['s="1" t="str"', '<f>A9</f><v>待定</v>', '待定'],
    ['s="2"', '<v>172</v>', '172'],
    ['s="3"', '<v>1.5</v>', '36:00:00'],
    ['s="3"', '<v>0.000145</v>', '00:00:12.53'],
    ['t="d"', '<v>2025-05-02</v>', '2025-05-02'],
  ]
  // The elements have a prefix, and the rows and cells no address.
  const rows = cases.map(([attributes, content]) => `<row><c ${attributes}>${content}</c></row>`).join('')
  // The merged area reaches to the last column and row that a sheet can have, and the name defined
  // below reaches to the last row. Neither may add cells: the test expects just the six of column
  // A.
  const sheet = part('sheetData', rows) + part('mergeCells', '<mergeCell ref="B1:XFD1048576"/>')
  const formats = [0, 31, 176, 46].map((id) => `<xf numFmtId="${id}"/>`).join('')
  // The c and m are escaped, so they are plain letters. The m must not be read as a month, which
  // would turn 172 into a date.
  const unit = part('numFmts', '<numFmt numFmtId="176" formatCode="0\\c\\m"/>')
  const names = part('definedNames', '<definedName name="all">表!$A$1:$Z$1048576</definedName>')
  // The archive is written by hand because the workbook library wouldn't produce these forms.
  // Replacing each < or </ by itself and x: turns <row> into <x:row>. Targets that begin with a
  // slash count from the root of the archive, and the comments named in the last part are not in
  // it, which must not keep the sheet from opening.
  const zip = new JSZip()
    .file('xl/workbook.xml', part('workbook', part('sheets', '<sheet name="表" sheetId="1" r:id="r1"/>') + names))
    .file('xl/_rels/workbook.xml.rels', link('worksheet', '/xl/worksheets/sheet1.xml'))
    .file('xl/styles.xml', part('styleSheet', unit + part('cellXfs', formats)))
    .file('xl/worksheets/sheet1.xml', part('worksheet', sheet).replace(/<\/?/g, '$&x:'))
    .file('xl/worksheets/_rels/sheet1.xml.rels', link('comments', '/xl/comments/comment1.xml'))
  const view = await previewOwn(app, 'a.xlsx', await zip.generateAsync({ type: 'nodebuffer' }))

  await expect(view.locator('[data-cell]')).toHaveText(
    cases.map(([, , shown]) => shown),
    patiently,
  )
})

test('a text of one endless line is laid out in pieces, and loses nothing', async ({ app }) => {
  // 80,000 code units without a break. The ball takes two of them, so a cut at a fixed length
  // could split it, and the comparison of the whole text would then fail.
  const text = `${'球🏀a'.repeat(20_000)}\n\n完`
  const view = await previewOwn(app, 'a.json', text)
  await expect(view.locator('.code-area')).toHaveJSProperty('textContent', `  ${text}\n`, patiently)
  // More than five elements show that the line was divided; a single one would have to be laid out
  // as a whole.
  expect(await view.locator('.code-area > *').count()).toBeGreaterThan(5)
})

test('a PDF zooms in steps, also while it is being drawn', async ({ app, page }) => {
  await page.goto(
    `${app.address}/hybrid/html/index.html?${new URLSearchParams({ url: sampleAddress(app, 'handbook.pdf'), type: '手册.pdf' })}`,
  )
  const view = page.frameLocator('iframe')
  const first = view.locator('#the_canvas1')
  for (const [sign, width] of [
    ['➕', 714],
    ['➖', 595],
  ] as const) {
    // Three quick clicks don't wait for the drawing in between, so a drawing under way has to give
    // way to the last size. The canvas then has two pixels for each one shown: 1428 for 714, 1190
    // for 595.
    await view.getByText(sign).click({ clickCount: 3 })
    await expect(first).toHaveJSProperty('width', 2 * width)
    expect(await widthOf(first)).toBe(width)
    expect(await hasInk(first)).toBe(true)
  }
})

test('two fingers enlarge a document, and a double tap fits it again', async ({ app, page }) => {
  await preview(app, sampleAddress(app, 'training-plan.docx'), 'DOCX')
  const sheet = documentOf(app).locator('section.docx').first()
  await expect(sheet).toBeVisible(patiently)
  await expect(previewOf(app).locator('.notice')).toBeHidden()
  // Playwright's own touchscreen can only tap, so the two fingers are sent through the browser's
  // debugging protocol.
  const device = await page.context().newCDPSession(page)
  // The fingers lie on both sides of x = 195, the middle of the view. A span of 100 puts them at
  // 145 and 245, and the ids keep each finger the same through the moves.
  const fingers = (span: number) => [-1, 1].map((side, id) => ({ id, x: 195 + (side * span) / 2, y: 300 }))
  await device.send('Input.dispatchTouchEvent', { type: 'touchStart', touchPoints: fingers(100) })
  for (const span of [140, 170, 200])
    await device.send('Input.dispatchTouchEvent', { type: 'touchMove', touchPoints: fingers(span) })
  await device.send('Input.dispatchTouchEvent', { type: 'touchEnd', touchPoints: [] })
  // The span grows from 100 to 200, so the sheet doubles from 390 to 780.
  await expect.poll(() => widthOf(sheet)).toBe(780)
  await page.mouse.dblclick(195, 300)
  await expect.poll(() => widthOf(sheet)).toBe(390)
})

test("a file comes from a server that admits only the app's origin, with its progress", async ({ app }) => {
  // Two bytes repeated 786,432 times are 1,572,864 bytes, which is 1.50M. The announced length is
  // twice that, so the notice stands at half until finish sends the rest.
  const half = 'a\n'.repeat(786_432)
  let finish = () => {}
  const server = createServer((_, response) => {
    response
      .writeHead(200, { 'access-control-allow-origin': app.address, 'content-length': 2 * half.length })
      .write(half)
    finish = () => response.end(half)
  }).listen(0, '127.0.0.1')
  try {
    // Port 0 lets the system choose a free one, which is known only when the server listens.
    await once(server, 'listening')
    const place = server.address()
    await preview(app, `http://127.0.0.1:${typeof place === 'object' && place?.port}/big.log?token=a&b=%20`)
    await expect(previewOf(app).getByText('文件加载中...1.50M/3.00M')).toBeVisible()
    finish()
    await expect(documentOf(app).locator('.code-area')).toBeVisible(patiently)
  } finally {
    // close alone waits for open connections, so a request still unfinished after a failed check
    // would keep the server alive.
    server.close().closeAllConnections()
  }
})

test('of posted files only the last stays, and only those of the named origin count', async ({ app, page }) => {
  const post = (...texts: string[]) =>
    page.evaluate((texts) => {
      for (const text of texts) postMessage(new Blob([text]), '*')
      // A message that isn't a file follows the files each time, and must neither replace the last
      // one nor count as one.
      postMessage('no file', '*')
    }, texts)
  const open = (from: string) =>
    page.goto(`${app.address}/hybrid/html/index.html?${new URLSearchParams({ from, name: 'a.txt' })}`)
  let release = () => {}
  const held = new Promise<void>((resolve) => (release = resolve))
  // Holds back the script that shows texts, so the first file is still on its way when two more
  // are posted. After the release only the last may appear, and just once.
  await page.route('**/assets/text-*', (route) => held.then(() => route.continue()))

  await open(app.address)
  await post('第一份')
  await expect(page.locator('iframe')).toHaveCount(1)
  await post('第二份', '第三份')
  release()
  await expect(page.frameLocator('iframe').locator('.code-area')).toHaveText('第三份')
  await expect(page.locator('#content > *')).toHaveCount(1)
  await expect(page.locator('.notice')).toBeHidden()

  // An origin has no slash at the end, so this name doesn't equal the sender's and the posted file
  // is ignored.
  await open(`${app.address}/`)
  await post('第四份')
  // Nothing announces an ignored message, so a short wait gives a wrongly accepted file time to
  // appear.
  await page.waitForTimeout(300)
  await expect(page.locator('#content')).toBeEmpty()
  await expect(page.locator('iframe')).toHaveCount(0)
})

test('a format without a view and an address that is none are named as such', async ({ app, page }) => {
  const url = sampleAddress(app, 'notes.txt')
  const cases: [Record<string, string>, string][] = [
    [{ url, type: 'PDF' }, '不支持.PDF格式的在线预览，请下载后预览或转换为支持的格式'],
    [{ url, type: 'a.<b>x</b>' }, '不支持.<b>x</b>格式的在线预览'],
    [{ url: 'data:text/plain,a', type: 'txt' }, '文件地址无效'],
  ]
  for (const [query, text] of cases) {
    await page.goto(`${app.address}/hybrid/html/index.html?${new URLSearchParams(query)}`)
    // The text is searched with its tags as written, so a type that contains markup has to be
    // shown as text and not become an element.
    await expect(page.getByText(text)).toBeVisible()
  }

  await preview(app, url, 'doc')
  // The wait for the download starts before the tap, or a quick one could be missed.
  const download = page.waitForEvent('download')
  await app.tap('下载')
  expect((await download).suggestedFilename()).toBe('notes.txt')
})

test.describe('failures', () => {
  // Each library reports a broken file in its own words, so any message is expected here.
  test.use({ expectedError: /./ })

  for (const format of ['docx', 'pptx', 'xlsx', 'pdf', 'png', 'tiff']) {
    test(`a broken ${format} says so`, async ({ app }) => {
      // Archives such as docx, pptx and xlsx begin with PK, so a look at the first letters isn't
      // enough to find this file broken.
      await previewOwn(app, `broken.${format}`, 'PK this is no document')
      await expect(previewOf(app).getByText(BROKEN)).toBeVisible(patiently)
    })
  }

  test('a tiff in a compression that has no decoder says so', async ({ app }) => {
    const picture = sharp({ create: { width: 8, height: 8, channels: 3, background: 'red' } })
    await previewOwn(app, 'a.tiff', await picture.tiff({ compression: 'webp' }).toBuffer())
    await expect(previewOf(app).getByText(BROKEN)).toBeVisible(patiently)
  })

  test('a missing file says so', async ({ app }) => {
    await preview(app, sampleAddress(app, 'gone.pdf'))
    await expect(previewOf(app).getByText('文件下载失败')).toBeVisible()
    await app.tap('下载')
    await expect(app.page.getByText('是否在浏览器中打开')).toBeVisible()
  })

  test('after a loss of the network, file and view are fetched again', async ({ app, page }) => {
    // A request is aborted as long as its pattern is in this set, so deleting one brings that part
    // of the network back. The file goes first and the script of the view second.
    const lost = new Set([/notes\.txt$/, /assets\/text-/])
    for (const part of lost)
      await page.route(
        ({ pathname }) => part.test(pathname),
        (route) => (lost.has(part) ? route.abort() : route.continue()),
      )
    await preview(app, sampleAddress(app, 'notes.txt'))
    // Goes through a copy, because the loop deletes from the set. The position picks the message:
    // 文件下载失败 for the file, 网络异常 for the script. Each retry then gets one step further.
    for (const [at, part] of [...lost].entries()) {
      await expect(previewOf(app).getByText(['文件下载失败', '网络异常'][at]!)).toBeVisible()
      lost.delete(part)
      await previewOf(app).getByRole('button', { name: '重试' }).click()
    }
    await expect(documentOf(app).getByText('家长须知')).toBeVisible()
  })
})

test.describe('foreign content', () => {
  test.use({ expectedError: /Content Security Policy|net::ERR_BLOCKED/ })

  // Leaves two marks when it runs, a line in the console and a stored entry, which watchAttacks
  // looks for.
  const attack = `console.log('ATTACK');localStorage.setItem('attacked','true')`

  async function hostileDocx() {
    const link = (text: string, link: string) =>
      new Paragraph({ children: [new ExternalHyperlink({ link, children: [new TextRun(text)] })] })
    const children = [link('脚本链接', `javascript:${attack}`), link('外部链接', 'https://evil.example/')]
    const zip = await JSZip.loadAsync(await Packer.toBuffer(new Document({ sections: [{ children }] })))
    // Puts the text in front of the first place where before occurs and writes the part back into
    // the archive.
    const insert = async (path: string, before: string, text: string) =>
      zip.file(path, (await zip.file(path)!.async('string')).replace(before, text + before))
    // The embedded web page needs three things that fit together: this element, a relation with
    // the same id, page, and the file page.html that the relation names.
    await insert('word/document.xml', '<w:sectPr', '<w:altChunk r:id="page"/>')
    await insert(
      'word/_rels/document.xml.rels',
      '</Relationships>',
      `<Relationship Id="page" Type="${RELATIONS}/aFChunk" Target="page.html"/>`,
    )
    zip.file(
      'word/page.html',
      `<p>内嵌网页</p><script>${attack}</script><img src="https://evil.example/a.png" onerror="${attack}">`,
    )
    return zip.generateAsync({ type: 'nodebuffer' })
  }

  /** Gives what a document has managed to do. */
  async function watchAttacks(app: App) {
    // Has to be set up before the document opens, since the listeners catch only what comes later.
    // Requests to the foreign host are noted and answered here, so none of them leaves the
    // browser.
    const deeds: string[] = []
    app.page.on('console', (message) => message.text() === 'ATTACK' && deeds.push('ran'))
    await app.page.route('https://evil.example/**', (route) => {
      deeds.push(route.request().url())
      return route.fulfill({ body: '' })
    })
    return async () => {
      // An unwanted deed may come a little late, and there is no event for its absence, hence the
      // wait before the list is read.
      await app.page.waitForTimeout(300)
      return (await app.stored('attacked')) ? [...deeds, 'stored'] : deeds
    }
  }

  test('a docx with script shows its text, and nothing of it runs or leads away', async ({ app }) => {
    const deeds = await watchAttacks(app)
    const view = await previewOwn(app, 'a.docx', await hostileDocx())
    // Clicking also tries the links: a script address would run and an outer one would show up
    // among the requests.
    for (const text of ['脚本链接', '外部链接', '内嵌网页']) await view.getByText(text).click()
    await expect(view.locator('#app').locator('script, iframe, [onerror], [href]')).toHaveCount(0)
    expect(await deeds()).toEqual([])
  })

  test('an svg with script shows, and nothing of it runs', async ({ app }) => {
    const deeds = await watchAttacks(app)
    const svg = `<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 600 400" onload="${attack}"><script>${attack}</script><image href="https://evil.example/a.png"/><circle r="99"/></svg>`
    const view = await previewOwn(app, 'a.svg', svg)
    // The picture names no width, only a viewBox, and must still fill the view. Waiting for that
    // also makes sure it was shown before the deeds are counted.
    await expect.poll(() => widthOf(view.getByAltText('图片'))).toBe(390)
    expect(await deeds()).toEqual([])
  })

  test('what slipped through the cleaning could neither run nor reach storage or the network', async ({ app }) => {
    const deeds = await watchAttacks(app)
    const view = await previewOwn(app, 'a.html', `<script>${attack}</script>`)
    await expect(view.locator('.code-area')).toContainText('<script>')
    // The page itself shows the script as text, so the test now puts live markup into the frame,
    // to see what holds when cleaning has let something through.
    const refusals = await view.locator('body').evaluate(async (body, attack) => {
      body.insertAdjacentHTML('beforeend', `<img src="data:," onerror="${attack}">`)
      body.append(Object.assign(document.createElement('script'), { text: attack }))
      // The async wrappers turn an error thrown at once into a rejection, so one refusal doesn't
      // end the run. Each attempt must be rejected: a single success would add fulfilled to the
      // set and fail the comparison.
      const attempts = [
        async () => localStorage.length,
        async () => parent.localStorage.length,
        async () => document.cookie,
        async () => indexedDB.open('a'),
        () => fetch('https://evil.example/', { mode: 'no-cors' }),
      ]
      return (await Promise.allSettled(attempts.map((attempt) => attempt()))).map(({ status }) => status)
    }, attack)
    expect(new Set(refusals)).toEqual(new Set(['rejected']))
    // Comes last, as leaving the document would end the other attempts. A request to the foreign
    // host would appear among the deeds.
    await view.locator('body').evaluate(() => location.assign('https://evil.example/'))
    expect(await deeds()).toEqual([])
  })
})
