/*
 * Drives WebKit through permission questions, a pull past the top, going back after a logout, and
 * the painting of bars. Each test opens a page, changes or measures it from inside through
 * webkit.run, and then waits with until or a poll, since the effect comes some time later.
 */
import sharp from 'sharp'
import { hasWebKit } from './support/webkit'
import { expect, test } from './test'

// What the engine of iPhones does in its own way.
test.skip(!hasWebKit(), 'WebKit is missing: apt-get install webkit2gtk-driver xvfb')
// One window is enough for all.
test.describe.configure({ mode: 'default', timeout: 90_000 })

declare global {
  interface Window {
    chooserOpened?: boolean
  }
}

test('the camera opens once it is allowed', async ({ app, webkit }) => {
  await webkit.open(app, '/pages_A/vivew/information/information_sz', { as: '13800000002' })
  await webkit.shows('更换头像')
  await webkit.run(() => {
    // The question takes its time, as on a phone; this machine has no camera to say yes to.
    const query = navigator.permissions.query.bind(navigator.permissions)
    // Calls the saved query, or it would call itself, and gets a real status whatever was asked.
    // state is read-only, so defineProperty lays 'granted' over it where an assignment wouldn't.
    navigator.permissions.query = async () => {
      const status = await query({ name: 'geolocation' })
      return Object.defineProperty(status, 'state', { value: 'granted' })
    }
    // A driven browser closes every chooser at once.
    addEventListener('cancel', () => (window.chooserOpened = true), { capture: true })
  })
  await webkit.tap('更换头像')
  await webkit.tap('拍照')
  await webkit.until(() => window.chooserOpened === true)
})

test('a pull refreshes a page that bounces', async ({ app, webkit }) => {
  await webkit.open(app, '/pages/shopping/shopping')
  await webkit.shows('推荐')
  await webkit.run(() => {
    const box = document.querySelector('.page-scroller')!
    // Stands for the bounce: assigning -20 to scrollTop would be clamped to 0, so a fixed value is
    // defined on the element.
    Object.defineProperty(box, 'scrollTop', { value: -20 })
    const touch = (type: string, clientY: number) => {
      const event = Object.assign(new Event(type, { bubbles: true }), { touches: [{ clientX: 200, clientY }] })
      box.firstElementChild!.dispatchEvent(event)
    }
    touch('touchstart', 200)
    touch('touchmove', 260)
    // Now 200 pixels below the start. No touchend follows, so the pull is still held when
    // .page-pull is looked for.
    touch('touchmove', 400)
  })
  await webkit.until(() => document.querySelector('.page-pull') !== null)
})

test('the back key brings back nothing of a login that has ended since', async ({ app, webkit }) => {
  await webkit.open(app, '/pages_A/vivew/information/information_gr', { as: '13800000002' })
  await webkit.shows('陈静')
  // The timeout lets run return before the page it runs in goes away.
  await webkit.run(() => void setTimeout(() => location.assign('/static/img/zw_2.png')))
  await webkit.until(() => location.pathname.endsWith('.png'))
  await webkit.run(() => {
    // Done on the picture's page, which shares the storage, while the page with the name on it
    // lies behind in the history.
    localStorage.removeItem('Token')
    localStorage.removeItem('userData')
    setTimeout(() => history.back())
  })
  await webkit.until(() => location.pathname === '/pages/index/index' && !document.body.innerText.includes('陈静'))
})

for (const { route, shows, bar } of [
  { route: '/pages/index/index', shows: '报名中', bar: '.tab-bar' },
  { route: '/pages/realTimeList/realTimeList', shows: '一诺妈妈', bar: '.nav-bar' },
  { route: '/pages/onlineCourses/onlineCoursesList', shows: '技术训练', bar: '.nav-bar' },
])
  test(`${route} paints its ${bar} where it stands`, async ({ app, webkit }) => {
    await webkit.open(app, route)
    await webkit.shows(shows)
    const place = await webkit.run((bar) => {
      const style = document.createElement('style')
      style.textContent = `${bar} { background: #f0f !important }`
      document.head.append(style)
      const { x, y, width, height } = document.querySelector(bar)!.getBoundingClientRect()
      // Rounds so that top and bottom stay within the bar: y 600.5 and height 50 give rows 601 to
      // 649, short of 650.5. The picture needs one pixel for each CSS pixel, as these numbers cut
      // it directly.
      return { left: Math.ceil(x), top: Math.ceil(y), width: Math.floor(width), height: Math.floor(height) - 1 }
    }, bar)
    const green = async () => {
      const painted = await sharp(await webkit.picture())
        .extract(place)
        .toBuffer()
      // stats reads its input and ignores a pending extract, hence the buffer in between.
      const { channels } = await sharp(painted).stats()
      // Channel 1 is green: #f0f has 0 there and white 255, so a mean below 40 allows about 15%
      // white.
      return channels[1]!.mean
    }
    // The page is light, and this bar has no green in it but for a few signs.
    await expect.poll(green, { message: 'green in its place' }).toBeLessThan(40)
  })
