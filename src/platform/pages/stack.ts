import { nextTick, shallowReactive, watch, type Component } from 'vue'
import { confirm } from '../ui'
import { tellMissingCode } from '../ui/missingCode'
import { ToldFailure } from '../ui/told'
import { followStack, readOpenPages, type HistoryEntry, type KeptPage } from './history'
import { covers, createPage, holdsBack, runHooks, type Page } from './page'
import { toQuery } from './query'
import type { ChannelEnd } from './channel'
import type { PageLayerOptions, Query, QueryInput } from './types'

/** A route that can't be opened: unknown, a tab that was pushed, or a switch to a page that is no tab. */
export class RouteError extends Error {}

let options: PageLayerOptions
let syncHistory = () => {}
let foreground = true
let front: Page | undefined

/** The open pages, the one in front last. */
const stack = shallowReactive<Page[]>([])
/** Every page that is drawn: the stack, the tabs that wait beside it, and pages on their way out. */
export const livePages = shallowReactive<Page[]>([])

export const standIn = (page: Page) => options.standIn(page.route)
export const topPage = (): Page => stack.at(-1)!
export const openPages = (): readonly Page[] => stack
export const isInFront = (page: Page): boolean => page === topPage()
export const hasPageBelow = (page: Page): boolean => stack.indexOf(page) > 0

export function startPages(given: PageLayerOptions): Promise<void> {
  options = given
  const left = readOpenPages().flatMap(bringBack)
  const base = left[0]?.route.meta.isTabBar
    ? left.shift()!
    : createPage(options.routes.get(options.entry)!, {}, options.defaults)
  for (const page of [base, ...left]) add(page).waits = true
  // After a reload the phone may be somebody else's by now.
  topPage().linked = left.length > 0 && !history.state
  syncHistory = followStack(readStack, pressBackFromBrowser)
  watch([() => stack.map(({ letters, address }) => [letters.at(-1), address]), holdsFirstPage], () => syncHistory())
  const { route, query, letters } = topPage()
  const reopen = () => show(add(createPage(route, query, given.defaults, letters)))
  // A reload shows the open page first, then the tab at the bottom. What lies between may ask questions or lead on by itself.
  return show(topPage())
    .catch(() => void (route.meta.isTabBar || offerAgain(reopen)))
    .then(() => {
      if (base.waits) void prepare(base)
    })
}

export function openLink(route: string, query: QueryInput): Promise<ChannelEnd> {
  const opened = navigateTo(route, query)
  topPage().linked = true
  return opened
}

/** A page that a link has opened is nowhere in the app to be tapped again. */
export async function offerAgain(open: () => Promise<unknown>): Promise<void> {
  // The tab below may fail too, and give way to the first one.
  const agreed = await confirm('网络异常，页面没有打开', { confirmText: '重试', lasting: true })
  if (agreed) await open().catch(() => offerAgain(open))
}

/** A page from before the reload; none when the app no longer has it. */
function bringBack({ path, query, letters }: KeptPage): Page[] {
  const route = options.routes.get(path)
  return route ? [createPage(route, route.meta.isTabBar ? {} : query, options.defaults, letters)] : []
}

/** Going back from the first page leaves the app, unless a sheet or a question over it is there to be closed. */
const holdsFirstPage = () => stack.length === 1 && (covers.size > 0 || stack[0]!.hooks.backPress.size > 0)

function readStack(): HistoryEntry[] {
  const pages = stack.map(({ route, query, letters }) => ({ path: route.path, query, letters: [...letters] }))
  const entries = stack.map(({ id, address }, at) => ({ ...pages[at]!, id, address, below: pages.slice(0, at) }))
  return holdsFirstPage() ? [...entries, ...entries] : entries
}

function add(page: Page): Page {
  stack.push(page)
  livePages.push(page)
  return page
}

// A page whose code is here is drawn with its frame, in one go.
const code = new Map<string, Component>()

async function fetchCode(path: string): Promise<Component> {
  const component = code.get(path) ?? (await options.load(path))
  code.set(path, component)
  return component
}

async function load(page: Page): Promise<void> {
  page.waits = false
  page.component ??= await fetchCode(page.route.path)
  await nextTick()
}

/** Sets up a page that isn't reached yet. Where that fails, it is tried again when the user comes to it. */
async function prepare(page: Page): Promise<void> {
  try {
    await load(page)
  } catch {
    page.waits = true
    if (isInFront(page)) settle()
  }
}

/** After a reload the page below another one would only be set up when it is reached. */
export async function setUpBelow(page: Page): Promise<void> {
  const below = stack[stack.indexOf(page) - 1]
  if (below && !below.offers) await prepare(below)
}

/** Ends the masks, sheets and questions of the page in front. */
export function clearFront(): void {
  if (front) void runHooks(front, 'leave')
}

/** Ties something on screen to the page in front: `end` runs when that is left. The answer unties it. */
export function endWithFront(end: () => void): () => void {
  const leave = front?.hooks.leave
  const hook = { owner: null, run: end }
  leave?.add(hook)
  return () => leave?.delete(hook)
}

/** Brings what is shown, the history and the page hooks in step with the stack. */
function settle(): void {
  const top = topPage()
  if (top !== front) clearFront()
  front = top
  const shown = foreground ? top : undefined
  for (const page of livePages) {
    if (page.shown && page !== shown) {
      page.shown = false
      void runHooks(page, 'hide')
    }
  }
  top.covered = false
  if (!top.motion) coverBelow(top)
  if (shown && !shown.shown) {
    shown.shown = true
    void runHooks(shown, 'show')
  }
  syncHistory()
  if (top.waits) void show(top).catch(() => {})
}

/** Once a page has slid in, the pages behind it cost nothing to draw. */
export function coverBelow(page: Page): void {
  if (page !== topPage()) return
  for (const other of livePages) if (other !== page && !other.closed) other.covered = true
}

function close(pages: readonly Page[], motion: Page['motion'] = ''): void {
  for (const page of pages) {
    page.motion = motion
    if (page.shown) {
      page.shown = false
      void runHooks(page, 'hide')
    }
    void runHooks(page, 'unload')
    page.hooks.unload.clear()
    page.closed = true
  }
}

export function forget(page: Page): void {
  const place = livePages.indexOf(page)
  if (place >= 0) livePages.splice(place, 1)
}

function findRoute(text: string, input: QueryInput): { path: string; query: Query } {
  const { path, query } = options.resolve(text, topPage().route.path)
  if (!options.routes.has(path)) throw new RouteError(`No such page: ${path}`)
  return { path, query: { ...query, ...toQuery(input) } }
}

function findPushed(text: string, input: QueryInput): Page {
  const { path, query } = findRoute(text, input)
  const route = options.routes.get(path)!
  if (route.meta.isTabBar) throw new RouteError(`A tab is switched to, not opened: ${path}`)
  return createPage(route, query, options.defaults)
}

/** Shows the page's frame at once and fills it when its code is there; a page that can't be loaded goes again. */
async function show(page: Page): Promise<ChannelEnd> {
  page.waits = false
  const before = livePages.find((other) => other.shown && other !== page)
  page.component ??= code.get(page.route.path)
  settle()
  try {
    await load(page)
  } catch (error) {
    if (import.meta.env.MODE !== 'production') console.warn(error)
    // Nobody waits for a page that has been left.
    if (page.closed) return page.opened
    withdraw(page, before)
    void tellMissingCode()
    throw new ToldFailure(`This page could not be loaded: ${page.route.path}`)
  }
  return page.opened
}

/** Takes a page away again. Under a tab there is none, so the tab before it returns. */
function withdraw(page: Page, before?: Page): void {
  const place = stack.indexOf(page)
  if (place > 0) stack.splice(place, 1)
  else if (place === 0 && before) stack.splice(0, 1, before)
  else if (place === 0) void switchTab(options.entry)
  // Otherwise the user has left the tab before it came.
  if (place >= 0) {
    topPage().motion = ''
    settle()
  }
  close([page], page.motion)
}

/** The second half of a double tap comes within this time. */
const DOUBLE_TAP = 500
let opening: { page: Page; since: number; done: Promise<ChannelEnd> } | undefined

const isSamePage = (one: Page, other: Page) =>
  one.route === other.route && JSON.stringify(one.query) === JSON.stringify(other.query)

/**
 * Opens a page on top, but only once for a double tap. The answer is the line to it: what is sent waits until the page
 * listens.
 */
export async function navigateTo(route: string, query: QueryInput = {}): Promise<ChannelEnd> {
  const page = findPushed(route, query)
  const since = performance.now()
  const isRepeat = opening && !opening.page.closed && since - opening.since < DOUBLE_TAP
  if (opening && isRepeat && isSamePage(opening.page, page)) return opening.done
  page.motion = page.window.animationType === 'fade-in' ? 'fade' : 'slide'
  const done = show(add(page))
  opening = { page, since, done }
  return done
}

/** Opens a page in place of the one in front. */
export async function redirectTo(route: string, query: QueryInput = {}): Promise<ChannelEnd> {
  const page = findPushed(route, query)
  close([stack.pop()!])
  return show(add(page))
}

/** Closes every page and opens this one, which may be a tab. */
export async function reLaunch(route: string, query: QueryInput = {}): Promise<void> {
  const { path, query: given } = findRoute(route, query)
  close(livePages)
  stack.length = 0
  await show(add(createPage(options.routes.get(path)!, given, options.defaults)))
}

/** Goes to a tab and closes the pages above it; the other tabs stay as they are. */
export async function switchTab(route: string): Promise<void> {
  const { path } = findRoute(route, {})
  if (!options.routes.get(path)!.meta.isTabBar) throw new RouteError(`This page is no tab: ${path}`)
  close(stack.filter((page) => !page.route.meta.isTabBar))
  stack.length = 0
  const open = livePages.find((page) => page.route.path === path && !page.closed)
  if (open) {
    open.motion = ''
    stack.push(open)
  } else add(createPage(options.routes.get(path)!, {}, options.defaults))
  await show(topPage())
}

/** Closes pages from the top; the first one always stays. */
export const navigateBack = (pages = 1): Promise<void> => closeTop(pages)

/** A page that the browser has `slid` away, as iPhones do after a swipe, only has to go. */
async function closeTop(pages: number, slid = false): Promise<void> {
  const closing = stack.splice(Math.max(1, stack.length - pages))
  if (!closing.length) return
  const top = closing.pop()!
  close(closing)
  const motion = top.window.animationType === 'fade-in' ? 'fade' : 'slide'
  close([top], slid ? '' : motion)
  topPage().motion = ''
  settle()
  await nextTick()
}

/** For code that has waited: a page opened over this one is the user's to finish first. False once this one is left. */
export async function backInFront(page: Page): Promise<boolean> {
  const isBelow = () => stack.includes(page) && !isInFront(page)
  while (isBelow()) await new Promise((resolve) => watch(isBelow, resolve, { once: true }))
  return isInFront(page)
}

/** Going back for such code: closes this page, or as many `pages` from it downwards, unless the user has left it. */
export async function closePage(page: Page, pages = 1): Promise<void> {
  if (await backInFront(page)) await navigateBack(pages)
}

/** Puts another page in its place, with the same care. */
export async function replacePage(page: Page, route: string, query: QueryInput = {}): Promise<void> {
  if (await backInFront(page)) await redirectTo(route, query)
}

/** The drawn arrow, the phone's back key and a swipe from the edge: a page may keep itself open. */
export function pressBack(): void {
  if (!holdsBack(topPage())) void navigateBack()
}

function pressBackFromBrowser(pages: number, slid: boolean): void {
  if (holdsBack(topPage())) syncHistory()
  else void closeTop(pages, slid)
}

/** Called when the app comes to the foreground or leaves it. */
export function setForeground(value: boolean): void {
  if (foreground === value) return
  foreground = value
  if (stack.length) settle()
}

/** Runs whenever another page comes to the front. */
export function onPageChange(run: (page: Page) => void): void {
  watch(
    () => stack.at(-1),
    (page) => page && run(page),
    { immediate: true },
  )
}
