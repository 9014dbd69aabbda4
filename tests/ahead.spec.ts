import type { Page, Request } from '@playwright/test'
import { readFileSync } from 'node:fs'
import { expect, test } from './test'

const filesOf = (name: string): string[] => JSON.parse(readFileSync('dist/packages.json', 'utf8'))[name]

/** The app's files that were asked for, by how: "fetch" only keeps a file, "script" runs it. */
function watchFiles(page: Page) {
  const seen = { fetched: [] as string[], run: [] as string[], mostAtOnce: 0 }
  const underWay = new Set<Request>()
  page.on('response', (response) => underWay.delete(response.request()))
  page.on('request', (request) => {
    const file = new URL(request.url()).pathname.slice(1)
    if (request.resourceType() === 'script') seen.run.push(file)
    if (request.resourceType() !== 'fetch' || !/^(assets\/|packages\.json)/.test(file)) return
    seen.fetched.push(file)
    seen.mostAtOnce = Math.max(seen.mostAtOnce, underWay.add(request).size)
  })
  return seen
}

test.describe('on an ordinary line', () => {
  test.use({ saveData: false, expectedError: /ERR_INTERNET_DISCONNECTED/ })

  test('the home tab fetches its packages gently and runs none; their pages then open without a network', async ({
    app,
    page,
  }) => {
    test.slow()
    const seen = watchFiles(page)
    await app.start({ as: '13800000002' })
    const wanted = [...new Set([...filesOf('pages'), ...filesOf('pages_A')])]
    await expect.poll(() => seen.fetched.length, { timeout: 70_000 }).toBeGreaterThan(wanted.length)
    expect(seen.fetched.toSorted()).toEqual(['packages.json', ...wanted].toSorted())
    expect(seen.mostAtOnce).toBeLessThanOrEqual(2)
    expect(seen.run.filter((file) => /\/(my|resume|settingMagelist)-/.test(file))).toEqual([])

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
  await page.clock.runFor(5000)
  await page.waitForLoadState('networkidle')
  expect(seen.fetched).toEqual([])
})
