import { mkdir, writeFile } from 'node:fs/promises'
import { join } from 'node:path'
import { steps } from './support/walk'
import { hasWebKit } from './support/webkit'
import { test } from './test'

// For whoever changes what slides, scrolls, is fixed or drawn: each row once more, in the engine of iPhones.
test.skip(!hasWebKit(), 'WebKit is missing: apt-get install webkit2gtk-driver xvfb')
test.describe.configure({ timeout: 90_000 })

const folder = process.env.PICTURES ?? 'test-results/webkit'

for (const { row, name, picture } of steps) {
  // What a row does on its page, it does in Chromium only.
  if (row.act) continue
  test(name, async ({ app, webkit }) => {
    const { shows, ...opening } = { ...row, ...(await row.prepare?.(app)) }
    await webkit.open(app, row.route, opening)
    try {
      await webkit.shows(shows)
    } finally {
      await mkdir(folder, { recursive: true })
      await writeFile(join(folder, picture), await webkit.picture())
    }
  })
}
