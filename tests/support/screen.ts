import { expect, type Page, type Request } from '@playwright/test'
import type { App } from './app'
import type { Visit } from './row'

const STRAY_WORD = /.{0,20}(undefined|null|NaN|\[object|Invalid Date|加载失败).{0,20}/g
const LONGEST_PICTURE = 2600
const quickly = { intervals: [30, 60, 100] }

declare global {
  interface Window {
    /** The app empties a picture that failed, so its address is noted at that moment. */
    brokenPictures: Map<HTMLImageElement, string>
  }
}

function noteBrokenPictures() {
  window.brokenPictures = new Map()
  addEventListener(
    'error',
    ({ target }) => {
      if (target instanceof HTMLImageElement && target.getAttribute('src'))
        window.brokenPictures.set(target, target.src)
    },
    { capture: true },
  )
}

export function readText() {
  const fields = [...document.querySelectorAll<HTMLInputElement>('input, textarea')]
    .filter((field) => field.checkVisibility({ visibilityProperty: true }))
    .map(({ value, placeholder }) => value || placeholder)
  return [document.body.innerText, ...fields].join(' ').replace(/\s+/g, ' ')
}

/** Loads the pictures further down too. */
async function findBrokenPictures(view: Element) {
  const pictures = [...view.querySelectorAll('img')]
  for (const picture of pictures) picture.loading = 'eager'
  while (pictures.some(({ complete }) => !complete)) await new Promise(requestAnimationFrame)
  await new Promise(requestAnimationFrame)
  return [...window.brokenPictures].filter(([picture]) => view.contains(picture)).map(([, address]) => address)
}

/** The page's boxes cut off what sticks out, so the document itself is never wider. */
function measureOverhang(view: Element) {
  const boxes = [view, ...view.querySelectorAll('.page-body, .page-scroller')]
  return Math.max(...boxes.map((box) => box.scrollWidth - box.clientWidth))
}

const nextFrames = (page: Page) =>
  page.evaluate(() => new Promise((resolve) => requestAnimationFrame(() => requestAnimationFrame(resolve))))

/** Looks at the page in front as a user would. Call it before the app starts. */
export async function watchScreen(app: App) {
  const { page } = app
  const waiting = new Set<Request>()
  page.on('request', (request) => {
    if (request.isNavigationRequest() && request.frame() === page.mainFrame()) waiting.clear()
    else if (request.url().includes('/gateway/')) waiting.add(request)
  })
  page.on('requestfinished', (request) => waiting.delete(request))
  page.on('requestfailed', (request) => waiting.delete(request))
  await page.addInitScript(noteBrokenPictures)

  /** Until every call is answered and drawn, also those that an answer leads to. */
  async function settled() {
    const unanswered = async () => {
      if (!waiting.size) await nextFrames(page)
      return [...waiting].map((request) => request.url())
    }
    await expect.poll(unanswered, { message: 'calls without an answer', ...quickly }).toEqual([])
  }

  return {
    settled,

    async check(route: string, shows: Visit['shows']) {
      const text = () => page.evaluate(readText)
      for (const sample of [shows].flat())
        await expect.poll(text, { message: 'sample data on screen', ...quickly }).toMatch(sample)
      await settled()
      await app.isAt(route)
      expect(await app.top.evaluate(findBrokenPictures), 'broken pictures').toEqual([])
      expect((await text()).match(STRAY_WORD) ?? [], 'words that no user should read').toEqual([])
      expect(await app.top.evaluate(measureOverhang), 'pixels wider than the phone').toBeLessThanOrEqual(1)
    },

    /** A picture of the page in its whole length. */
    async save(path: string) {
      const size = page.viewportSize()!
      const below = await app.top.locator('.page-scroller').evaluate((box) => box.scrollHeight - box.clientHeight)
      await page.setViewportSize({ ...size, height: Math.min(size.height + below, LONGEST_PICTURE) })
      await page.screenshot({ path, scale: 'css', animations: 'disabled' })
      await page.setViewportSize(size)
    },
  }
}
