/*
 * Builds the app, serves it and times it in five slowed browser sessions, one after the other,
 * then prints the medians. Each session loads the home tab, waits for a mark that an init script
 * sets, adds up the script and style fetched by then, and times one tap to the login page. The
 * first session goes on to open and close that page 200 times and reads the memory on the way.
 */
import { chromium, type CDPSession, type Page } from '@playwright/test'
import { execFileSync } from 'node:child_process'
import { browserOptions, phone } from './support/browser'
import { App } from './support/app'
import { startServer } from './support/server'

const RUNS = 5
const LOGIN = '/pages/login/login-App'

/** What browsers' developer tools call "Fast 4G". */
const fast4G = { offline: false, latency: 165, downloadThroughput: 1_012_500, uploadThroughput: 168_750 }

/**
 * An odd count has one middle: five values give index 2. toSorted copies, so the caller's array
 * keeps its order.
 */
const median = (values: number[]) => values.toSorted((a, b) => a - b)[Math.floor(values.length / 2)]!

/** Notes when the home tab's frame has been on screen for the first time. */
function watchHome() {
  const look = () => {
    if (!document.querySelector('.tab-bar')) return void requestAnimationFrame(look)
    // The callback that finds the tab bar runs before its frame is painted, so the mark waits for
    // the next one.
    requestAnimationFrame(() => performance.mark('home'))
  }
  look()
}

/** Taps and counts the milliseconds until the frame in which the next page has content. */
const tapToNextPage = (page: Page) =>
  page.evaluate(async (route) => {
    const frame = () => new Promise((resolve) => requestAnimationFrame(resolve))
    const mine = [...document.querySelectorAll('button')].find((button) => button.innerText === '我的')
    const start = performance.now()
    mine?.click()
    while (!document.querySelector(`.page-view[data-route="${route}"] .page-scroller > *`)) await frame()
    // Content is found in a frame's callback, ahead of its painting, so one more frame has to
    // begin.
    await frame()
    return performance.now() - start
  }, LOGIN)

const goBack = (page: Page) =>
  page.evaluate(async (selector) => {
    document.querySelector<HTMLElement>(`${selector} .page-bar-back`)?.click()
    // Waits until the page is out of the document; otherwise the next tap would find its content
    // still there and stop the clock at once.
    while (document.querySelector(selector)) await new Promise((resolve) => requestAnimationFrame(resolve))
  }, `.page-view[data-route="${LOGIN}"]`)

async function readMemory(devtools: CDPSession) {
  // Without this the figures would include objects that nothing holds any more.
  await devtools.send('HeapProfiler.collectGarbage')
  const { usedSize } = await devtools.send('Runtime.getHeapUsage')
  const { nodes } = await devtools.send('Memory.getDOMCounters')
  return { kilobytes: usedSize / 1024, nodes }
}

async function openAndClose(page: Page, times: number) {
  for (let count = 0; count < times; count++) {
    await tapToNextPage(page)
    await goBack(page)
  }
}

async function run(address: string, withMemory: boolean) {
  const browser = await chromium.launch(browserOptions)
  const page = await (await browser.newContext(phone)).newPage()
  await new App(page, address).remember({})
  const devtools = await page.context().newCDPSession(page)
  await devtools.send('Network.enable')
  await devtools.send('Network.emulateNetworkConditions', fast4G)
  await devtools.send('Emulation.setCPUThrottlingRate', { rate: 4 })
  // tsx wraps named functions in a helper of its own, which the page doesn't have.
  await page.addInitScript('globalThis.__name = (named) => named')
  // Has to be registered before goto, as init scripts only reach documents loaded later.
  await page.addInitScript(watchHome)

  await page.goto(address)
  await page.waitForFunction(() => performance.getEntriesByName('home').length > 0)
  const { drawn, bytes } = await page.evaluate(() => {
    const drawn = performance.getEntriesByName('home')[0]!.startTime
    const files = performance.getEntriesByType('resource') as PerformanceResourceTiming[]
    // With home drawn at 1200 ms, a file that ends at 1300 ms isn't counted.
    const early = files.filter(({ name, responseEnd }) => /\.(js|css)$/.test(name) && responseEnd <= drawn)
    return { drawn, bytes: early.reduce((sum, { encodedBodySize }) => sum + encodedBodySize, 0) }
  })
  // The tap comes while packages are still being fetched ahead, as a user's would.
  await page.waitForFunction(() =>
    performance.getEntriesByType('resource').some(({ name }) => /login-App.*\.css/.test(name)),
  )
  const tap = await tapToNextPage(page)
  await goBack(page)

  const memory = []
  if (withMemory) {
    // Full speed, no added latency and less motion shorten the rounds; the timed figures are taken
    // already.
    await devtools.send('Emulation.setCPUThrottlingRate', { rate: 1 })
    await devtools.send('Network.emulateNetworkConditions', { ...fast4G, latency: 0 })
    await page.emulateMedia({ reducedMotion: 'reduce' })
    // The rounds add up, so the readings come after 20 and after 20 + 180 = 200.
    for (const times of [20, 180]) {
      await openAndClose(page, times)
      memory.push(await readMemory(devtools))
    }
  }
  await browser.close()
  return { drawn, bytes, tap, memory }
}

execFileSync('npx', ['vite', 'build', '--logLevel', 'error'], { stdio: 'inherit' })
const server = await startServer()
const results = []
// One at a time, as runs side by side would slow each other down.
for (let count = 0; count < RUNS; count++) results.push(await run(server.address, count === 0))
server.stop()

/**
 * Only the first run filled memory, with these two readings in this order.
 */
const [after20, after200] = results[0]!.memory
const show = (name: string, value: number, unit: string) =>
  console.log(`${name.padEnd(44)}${Math.round(value)} ${unit}`)
show('Script and style before home is drawn', median(results.map(({ bytes }) => bytes)) / 1024, 'KB gzipped')
show('Home drawn after', median(results.map(({ drawn }) => drawn)), 'ms')
show('From a tap to the next page drawn', median(results.map(({ tap }) => tap)), 'ms')
show('Memory after 20 pages opened and closed', after20!.kilobytes, `KB, ${after20!.nodes} nodes`)
show('Memory after 200 pages opened and closed', after200!.kilobytes, `KB, ${after200!.nodes} nodes`)
