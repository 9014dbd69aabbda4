import { setTimeout } from 'node:timers/promises'
import type { RoutePath } from '@/config/routes'
import { onPhone, untilFetchedAhead, type Phone } from './phone'
import { medians, percentile, type Figure, type Settings } from './table'

interface List {
  at: RoutePath
  query?: Record<string, string>
  row: string
  rows: number
}

const lists: Record<string, List> = {
  goods: { at: '/pages/shopping/shopping', row: '.goods-card', rows: 300 },
  'youth ranking': {
    at: '/pages_D/vivew/youthPage/index',
    query: { activeIndex: '2', userPlayerIndex: '2' },
    row: '.rank-row',
    rows: 500,
  },
  posts: { at: '/pages/realTimeList/realTimeList', row: '.post-card', rows: 200 },
}

/** A brisk flick of the finger, after which the page rolls on for a while. */
async function swipe({ page, devtools }: Phone) {
  const touch = (type: 'touchStart' | 'touchMove' | 'touchEnd', y?: number) =>
    devtools.send('Input.dispatchTouchEvent', { type, touchPoints: y ? [{ x: 200, y }] : [] })
  await touch('touchStart', 720)
  // A finger doesn't wait for the page.
  for (let y = 680; y > 200; y -= 40) {
    void touch('touchMove', y)
    await setTimeout(16)
  }
  await touch('touchEnd')
  await page.waitForTimeout(400)
}

/** Runs in the browser. Keeps the length of each frame in which the page has moved, or has grown. */
function watchFrames(box: Element) {
  const lengths: number[] = []
  let last = performance.now()
  let moved = false
  box.addEventListener('scroll', () => (moved = true), { passive: true })
  new MutationObserver(() => (moved = true)).observe(box, { childList: true, subtree: true })
  let counts = false
  const note = (now: number) => {
    // A frame's work delays the one after it.
    if (moved || counts) lengths.push(now - last)
    counts = moved
    moved = false
    last = now
    requestAnimationFrame(note)
  }
  requestAnimationFrame(note)
  return lengths
}

/** Swipes from the first row to the last, with the further pages loading on the way. */
async function read(phone: Phone, name: string, { row, rows, ...opening }: List): Promise<Figure[]> {
  const { app, page } = phone
  await app.start({ as: '13800000002', ...opening })
  await app.top.locator(row).first().waitFor()
  await untilFetchedAhead(page)
  const box = await app.top.locator('.page-scroller').elementHandle()
  const frames = await box!.evaluateHandle(watchFrames)
  const isThrough = () =>
    box!.evaluate(
      (box, { row, rows }) => {
        const all = box.querySelectorAll(row)
        if (all.length < rows && box.querySelector('.list-footer')?.textContent.includes('到底了'))
          throw new Error(`The list ends after ${all.length} rows.`)
        return (all[rows - 1]?.getBoundingClientRect().top ?? Infinity) < innerHeight
      },
      { row, rows },
    )
  while (!(await isThrough())) await swipe(phone)
  const lengths = await frames.jsonValue()
  return [
    { name: `${name}, ${rows} rows: 95 of 100 frames within`, value: percentile(lengths, 0.95), unit: 'ms', aim: 33 },
    { name: `${name}, ${rows} rows: longest frame`, value: Math.max(...lengths), unit: 'ms' },
  ]
}

export async function scroll({ address, runs, only }: Settings): Promise<Figure[]> {
  const figures: Figure[] = []
  for (const [name, list] of Object.entries(lists)) {
    if (!name.includes(only)) continue
    figures.push(...(await medians(runs, () => onPhone(address, (phone) => read(phone, name, list)))))
  }
  return figures
}
