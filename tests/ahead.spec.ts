/*
 * Checks which built files the browser fetches before a page needs them: one at a time on an
 * ordinary line, none when data is to be saved. The expected names come from dist/packages.json,
 * so the app has to be built before these tests run. watchFiles must be attached before app.start,
 * or the earliest requests go uncounted.
 */
import type { Page, Request } from '@playwright/test'
import { readFileSync } from 'node:fs'
import { gzipSync } from 'node:zlib'
import { expect, test } from './test'

const filesOf = (name: string): string[] => JSON.parse(readFileSync('dist/packages.json', 'utf8'))[name]

/** The app's files that were fetched ahead, and how many of them at once. */
function watchFiles(page: Page) {
  const seen = { fetched: [] as string[], mostAtOnce: 0 }
  const underWay = new Set<Request>()
  // A request counts as under way until its response begins, not until its body has been read.
  page.on('response', (response) => underWay.delete(response.request()))
  page.on('request', (request) => {
    const file = new URL(request.url()).pathname.slice(1)
    // Scripts and stylesheets loaded through tags have another resource type, so only files
    // requested with fetch() are recorded.
    if (request.resourceType() !== 'fetch' || !/^(assets\/|packages\.json)/.test(file)) return
    seen.fetched.push(file)
    seen.mostAtOnce = Math.max(seen.mostAtOnce, underWay.add(request).size)
  })
  return seen
}

test('no package carries a large library, which its page has to load with import()', () => {
  const files = ['pages', 'pages_A', 'pages_B', 'pages_C', 'pages_D'].flatMap(filesOf)
  expect(files.filter((file) => gzipSync(readFileSync(`dist/${file}`)).length > 140_000)).toEqual([])
})

test.describe('on an ordinary line', () => {
  test.use({ saveData: false, expectedError: /ERR_INTERNET_DISCONNECTED/ })

  test('the home tab fetches its packages one by one; their pages then open without a network', async ({
    app,
    page,
  }) => {
    test.slow()
    const seen = watchFiles(page)
    await app.start({ as: '13800000002' })
    await page.locator('link[rel=stylesheet][href*="/pages_C-"]').waitFor({ state: 'attached' })
    // The Set drops files that packages share but keeps the order of first mention, so the
    // comparison below also fixes the sequence.
    const wanted = new Set(['pages', 'pages_A', 'pages_D', 'pages_C'].flatMap(filesOf))
    expect(seen.fetched).toEqual(['packages.json', ...wanted])
    expect(seen.mostAtOnce).toBe(1)

    await page.context().setOffline(true)
    await app.tap('我的')
    await expect(app.top.getByText('一诺妈妈')).toBeVisible()
  })
})

test('a phone that saves data fetches nothing ahead', async ({ app, page }) => {
  const seen = watchFiles(page)
  await page.clock.install()
  await app.start()
  await expect(app.top.getByText('证书查询')).toBeVisible()
  // With the clock installed before the start, this fires five seconds' worth of timers, so a
  // fetch that is merely postponed would show.
  await page.clock.runFor(5000)
  await page.waitForLoadState('networkidle')
  expect(seen.fetched).toEqual([])
  await expect(page.locator('link[href*="/shared-"], link[href*="/pages"]')).toHaveCount(0)
})
