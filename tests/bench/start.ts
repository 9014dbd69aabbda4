/*
 * Measures the start of the app in two fresh, slowed browsers per run: one is left alone until the
 * packages are fetched ahead, the other gets a tap straight away. In the first, watchStart is
 * installed before the app starts and leaves marks and long tasks in the page, which readStart
 * collects at the end.
 */
import { onPhone, untilFetchedAhead, type Phone } from './phone'
import { timeTap } from './stopwatch'
import { medians, type Figure, type Settings } from './table'

declare global {
  interface Window {
    /**
     * On window because watchStart and readStart are sent to the page separately and share no
     * variables.
     */
    longTasks: PerformanceEntry[]
  }
}

/** Runs in the browser. Notes when the home tab has been on screen for the first time, and every task over 50 ms. */
function watchStart() {
  window.longTasks = []
  new PerformanceObserver((tasks) => window.longTasks.push(...tasks.getEntries())).observe({ type: 'longtask' })
  const look = () => {
    if (!document.querySelector('.tab-bar')) return void requestAnimationFrame(look)
    // Set before the frame with the tab bar is painted, so files that arrive during the painting
    // don't count as needed for it.
    performance.mark('home begun')
    requestAnimationFrame(() => performance.mark('home'))
  }
  look()
}

function readStart() {
  const [begun, drawn] = ['home begun', 'home'].map((name) => performance.getEntriesByName(name)[0]!.startTime)
  // A transferSize of 0 means the cache, so a file fetched ahead and then used isn't counted
  // twice.
  const files = performance
    .getEntriesByType('resource')
    .filter((file) => file instanceof PerformanceResourceTiming)
    .filter(({ name, transferSize }) => /\.(js|css)$/.test(name) && transferSize)
  const kilobytes = (some: typeof files) => some.reduce((sum, file) => sum + file.encodedBodySize, 0) / 1024
  const ahead = files.filter(({ initiatorType }) => initiatorType === 'fetch')
  // A task already under way counts too: with the first fetch at 1000 ms, one from 900 to 1020 is
  // in.
  const tasks = window.longTasks.filter(({ startTime, duration }) => startTime + duration > ahead[0]!.startTime)
  return {
    drawn: drawn!,
    early: kilobytes(files.filter(({ responseEnd }) => responseEnd <= begun!)),
    ahead: kilobytes(ahead),
    fetched: Math.max(...ahead.map(({ responseEnd }) => responseEnd)),
    longest: Math.max(50, ...tasks.map(({ duration }) => duration)),
  }
}

async function leftAlone({ app, page }: Phone): Promise<Figure[]> {
  await page.addInitScript(watchStart)
  await app.start({ as: '13800000002' })
  await untilFetchedAhead(page)
  const { drawn, early, ahead, fetched, longest } = await page.evaluate(readStart)
  return [
    { name: 'script and style before home is drawn, gzipped', value: early, unit: 'KB', aim: 110 },
    { name: 'home drawn after', value: drawn, unit: 'ms' },
    { name: 'fetched ahead, gzipped', value: ahead, unit: 'KB' },
    { name: 'all of it there after', value: fetched, unit: 'ms' },
    { name: 'longest task meanwhile (50: none was longer)', value: longest, unit: 'ms', aim: 100 },
  ]
}

/** Someone who taps as soon as they see what they came for, while the home tab still fills. */
async function inAHurry({ app }: Phone): Promise<Figure[]> {
  await app.start()
  const { frame, content } = await timeTap(app.top.getByText('活动报名').first(), {
    route: '/pages_D/vivew/activityManage/activityList',
    shows: '少年控球训练营',
  })
  return [
    { name: 'a tap before any code is fetched: frame', value: frame, unit: 'ms', aim: 100 },
    { name: 'a tap before any code is fetched: content, with the server', value: content, unit: 'ms' },
  ]
}

/**
 * Each part gets its own browser, as the second must not find packages in the first one's cache.
 */
export const start = ({ address, runs }: Settings): Promise<Figure[]> =>
  medians(runs, async () => [...(await onPhone(address, leftAlone)), ...(await onPhone(address, inAHurry))])
