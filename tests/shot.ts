import { chromium } from '@playwright/test'
import { parseArgs } from 'node:util'
import { App } from './support/app'
import { browserOptions, phone } from './support/browser'

// A picture of a page as a phone shows it, from a server that is running already:
// npx tsx tests/shot.ts /pages/my/my --as 13800000002 --query '{"id":"1"}' --tap 我的 --out my.png
// What the opener sends goes in --event '{"addTeam":{"teamId":"7"}}', what the phone has kept in --stored.
const { values, positionals } = parseArgs({
  allowPositionals: true,
  options: {
    server: { type: 'string', default: 'http://127.0.0.1:8080' },
    as: { type: 'string' },
    query: { type: 'string', default: '{}' },
    event: { type: 'string', default: '{}' },
    stored: { type: 'string', default: '{}' },
    tap: { type: 'string', multiple: true, default: [] },
    scroll: { type: 'string', default: '0' },
    location: { type: 'string' },
    out: { type: 'string', default: 'test-results/shot.png' },
  },
})

const browser = await chromium.launch(browserOptions)
const context = await browser.newContext(phone)
if (values.location) {
  const [latitude = 0, longitude = 0] = values.location.split(',').map(Number)
  await context.grantPermissions(['geolocation'])
  await context.setGeolocation({ latitude, longitude })
}
const page = await context.newPage()
page.on(
  'console',
  (message) => !['debug', 'verbose'].includes(message.type()) && console.log(`[${message.type()}] ${message.text()}`),
)
page.on('pageerror', (error) => console.log(`[uncaught] ${error.stack ?? error.message}`))

const app = new App(page, values.server)
await app.start({ as: values.as, stored: JSON.parse(values.stored) })
const [path] = positionals
if (path) await app.open(path, JSON.parse(values.query), JSON.parse(values.event))
await page.waitForLoadState('networkidle').catch(() => {})
for (const text of values.tap) {
  await app.page.getByText(text, { exact: true }).locator('visible=true').last().click()
  await page.waitForTimeout(600)
}
if (Number(values.scroll)) {
  await app.top.locator('.page-scroller').evaluate((box, top) => box.scrollTo(0, top), Number(values.scroll))
}
await page.waitForTimeout(700)
await page.screenshot({ path: values.out })
console.log(`${values.out}  ${await app.top.getAttribute('data-route')}`)
await browser.close()
