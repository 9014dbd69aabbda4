/*
 * Drives the page stack with the browser's history mocked: starting the pages hands their back
 * callback to `browser`, and the tests call it to play the browser's part. The stack is started
 * once and shared, so each case has to end with only /home open.
 */
import { expect, test, vi } from 'vitest'
import type { Page } from './page'
import { closePage, navigateBack, navigateTo, openPages, replacePage, startPages, topPage } from './stack'

vi.mock('../ui', () => ({}))
/**
 * Hoisted because the mock factory below runs before ordinary constants of this file exist.
 */
const browser = vi.hoisted(() => ({ back: (_pages: number, _slid: boolean) => {} }))
vi.mock('./history', () => ({
  readOpenPages: () => [{ path: '/home', query: {} }],
  followStack: (_readStack: unknown, onBack: typeof browser.back) => {
    browser.back = onBack
    return () => {}
  },
}))

const paths = ['/home', '/list', '/form', '/other']
await startPages({
  routes: new Map(
    paths.map((path) => [
      path,
      { path, forMembers: false, meta: path === '/home' ? { isTabBar: true } : {}, window: {} },
    ]),
  ),
  standIn: () => undefined,
  resolve: (path) => ({ path, query: {} }),
  load: async () => ({}),
  defaults: {},
  entry: '/home',
})

const open = async (path: string) => (await navigateTo(path), topPage())
const openPaths = () => openPages().map(({ route }) => route.path)

test.each([
  ['closePage', closePage, ['/home']],
  ['replacePage', (page: Page) => replacePage(page, '/form'), ['/home', '/form']],
])('%s does nothing once its page has gone, and waits for a page over it', async (_name, goOn, after) => {
  const list = await open('/list')
  const form = await open('/form')
  await navigateBack()
  await open('/other')
  await goOn(form)
  expect(openPaths()).toEqual(['/home', '/list', '/other'])
  const done = goOn(list)
  // A timer turn lets pending promise steps run, so an unchanged stack means `goOn` is really
  // waiting.
  await new Promise((resolve) => setTimeout(resolve))
  expect(openPaths()).toEqual(['/home', '/list', '/other'])
  await navigateBack()
  await done
  expect(openPaths()).toEqual(after)
  // Takes /form away after a replace; after a close only /home is left, which stays.
  await navigateBack()
})

test.each([
  ['/list', false, 'slide'],
  ['/form', true, ''],
])('%s, which the browser has slid away: %s, leaves by "%s"', async (path, slid, motion) => {
  const page = await open(path)
  // Closing happens before the first await inside, so the page can be checked at once.
  browser.back(1, slid)
  expect(page).toMatchObject({ closed: true, motion })
})
