import {
  callWithAsyncErrorHandling,
  markRaw,
  shallowReactive,
  type Component,
  type ComponentInternalInstance,
} from 'vue'
import { createChannel, type ChannelEnd, type Letter, type OpenedEnd } from './channel'
import type { Query, RouteEntry, WindowSettings } from './types'

export interface HookFunctions {
  show: () => unknown
  hide: () => unknown
  unload: () => unknown
  /** What lies over the page has to go. Unlike `hide`, not when the app goes to the background. */
  leave: () => unknown
  reachBottom: () => unknown
  pullDownRefresh: () => unknown
  pageScroll: (scroll: { scrollTop: number }) => unknown
  /** Answering true keeps the page open. */
  backPress: () => boolean
}

interface Hook<K extends keyof HookFunctions> {
  run: HookFunctions[K]
  owner: ComponentInternalInstance | null
}

type Hooks = { [K in keyof HookFunctions]: Set<Hook<K>> }

/** One open page, with all that its window shows. It lives until it is closed, also under other pages. */
export interface Page {
  readonly id: number
  readonly route: RouteEntry
  readonly query: Query
  readonly window: WindowSettings
  readonly hooks: Hooks
  /** The line to the page that opened this one. */
  readonly opener: OpenedEnd
  /** The other end, handed to the opener. */
  readonly opened: ChannelEnd
  /** What the opener has sent. */
  readonly letters: readonly Letter[]

  component?: Component
  /** What the page offers others through `defineExpose`. */
  offers?: object
  scroller?: HTMLElement

  /** What a link to it looks like, where it can be shared. */
  address?: string
  /** A link has opened it. */
  linked?: boolean
  title: string
  barColor: string
  barText: 'black' | 'white'
  barLoading: boolean

  /** Back from before a reload, and not set up until it is reached. */
  waits: boolean
  /** On top, with the app in the foreground. */
  shown: boolean
  /** Wholly hidden by the page above it. */
  covered: boolean
  closed: boolean
  /** How many sheets hold the page still. */
  scrollLocks: number
  motion: 'slide' | 'fade' | ''
}

let count = 0

export function createPage(
  route: RouteEntry,
  query: Query,
  defaults: WindowSettings,
  before: readonly Letter[] = [],
): Page {
  const window = { ...defaults, ...route.window }
  const letters = shallowReactive([...before])
  const { opener, opened } = createChannel(letters)
  return shallowReactive<Page>({
    id: ++count,
    route,
    query,
    window,
    hooks: markRaw({
      show: new Set(),
      hide: new Set(),
      unload: new Set(),
      leave: new Set(),
      reachBottom: new Set(),
      pullDownRefresh: new Set(),
      pageScroll: new Set(),
      backPress: shallowReactive(new Set()),
    }),
    opener: opened,
    opened: opener,
    letters,
    title: window.navigationBarTitleText ?? '',
    barColor: window.navigationBarBackgroundColor ?? '#ffffff',
    barText: window.navigationBarTextStyle ?? 'black',
    barLoading: false,
    waits: false,
    shown: false,
    covered: false,
    closed: false,
    scrollLocks: 0,
    motion: '',
  })
}

// Vue's own code for an error in a component's event handler.
const EVENT_HANDLER = 5

/** Runs a page's hooks; an error in one of them reaches the app's error handler and stops no other. */
export function runHooks<K extends Exclude<keyof HookFunctions, 'backPress'>>(
  page: Page,
  name: K,
  ...args: Parameters<HookFunctions[K]>
): Promise<unknown> {
  const results = [...page.hooks[name]].map(({ run, owner }) =>
    callWithAsyncErrorHandling(run, owner, EVENT_HANDLER, args),
  )
  return Promise.allSettled(results)
}

/** What lies over all pages, such as a question. The back key goes to the latest. */
export const covers = shallowReactive(new Set<() => void>())

export function holdsBack(page: Page): boolean {
  const cover = [...covers].at(-1)
  if (cover) {
    cover()
    return true
  }
  // The latest one first: a sheet over a form answers before the form does.
  return [...page.hooks.backPress].reverse().some(({ run }) => run())
}
