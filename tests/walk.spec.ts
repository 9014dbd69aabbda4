import { readdirSync } from 'node:fs'
import { join } from 'node:path'
import { watchScreen } from './support/screen'
import { steps } from './support/walk'
import { expect, test } from './test'

// Each row starts the app twice. Coarse pixels are quicker to draw, and enough for the pictures.
test.describe.configure({ timeout: 90_000 })
test.use({ deviceScaleFactor: 1 })

test('every page has a row in tests/walk', () => {
  const walked = new Set<string>(steps.map(({ row }) => row.route))
  const pages = readdirSync('src', { recursive: true, encoding: 'utf8' })
    .filter((file) => /^pages(_\w)?\/.*\.vue$/.test(file) && !file.includes('/components/'))
    .map((file) => `/${file.slice(0, -'.vue'.length)}`)
  expect(pages.filter((route) => !walked.has(route))).toEqual([])
})

for (const { row, name, picture } of steps) {
  test(name, async ({ app, page }) => {
    const screen = await watchScreen(app)
    const { shows, ...opening } = { ...row, ...(await row.prepare?.(app)) }
    const visit = async () => {
      await app.start({ ...opening, at: row.route })
      await row.act?.(app)
      await screen.check(row.route, shows)
    }

    try {
      await visit()
    } finally {
      if (process.env.PICTURES) await screen.save(join(process.env.PICTURES, picture))
    }

    await test.step('with null or an empty text for whatever is empty', async () => {
      // The app keeps dictionaries and records, and would not ask for them again.
      await app.remember({})
      await page.evaluate(() => localStorage.clear())
      await app.sendNulls()
      await visit()
    })
  })
}
