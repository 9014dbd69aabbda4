import {
  callWithAsyncErrorHandling,
  getCurrentInstance,
  inject,
  nextTick,
  onBeforeMount,
  onBeforeUnmount,
  onMounted,
  onScopeDispose,
  type ComponentInternalInstance,
  type InjectionKey,
} from 'vue'
import type { HookFunctions, Page } from './page'
import { closePage, openPages, setUpBelow } from './stack'
import type { Query } from './types'

export const pageKey: InjectionKey<Page> = Symbol('page')

/** The page that a component stands in: its query, title and bar colours, and the line to its opener. */
export function usePage(): Page {
  const page = inject(pageKey, undefined)
  if (!page) throw new Error('usePage works only in setup, in a page or in a component inside one.')
  return page
}

interface FirstRun {
  load: (() => unknown)[]
  show: (() => unknown)[]
}

const firstRuns = new WeakMap<ComponentInternalInstance, FirstRun>()
const BEFORE_MOUNT = 'bm' as never

/** Collects what runs between setup and the first drawing, so that loading always comes before showing. */
function atFirst(page: Page): FirstRun {
  const owner = getCurrentInstance()!
  const known = firstRuns.get(owner)
  if (known) return known
  const first: FirstRun = { load: [], show: [] }
  firstRuns.set(owner, first)
  onBeforeMount(() => {
    const hooks = page.shown ? [...first.load, ...first.show] : first.load
    for (const hook of hooks) void callWithAsyncErrorHandling(hook, owner, BEFORE_MOUNT)
  })
  return first
}

function hookUp<K extends keyof HookFunctions>(name: K, run: HookFunctions[K]): Page {
  const page = usePage()
  const hook = { run, owner: getCurrentInstance() }
  page.hooks[name].add(hook)
  onScopeDispose(() => page.hooks[name].delete(hook))
  return page
}

/** Once, before the first drawing, with what the page was opened with. */
export function onLoad(run: (query: Query) => unknown): void {
  const page = usePage()
  atFirst(page).load.push(() => run(page.query))
}

/** Each time the page comes to the front: opened, uncovered, or the app back in the foreground. */
export function onShow(run: () => unknown): void {
  atFirst(hookUp('show', run)).show.push(run)
}

/** Once, after the first drawing. */
export function onReady(run: () => unknown): void {
  onMounted(() => void run())
}

/** Another page covers this one, the app goes to the background, or the page closes. */
export const onHide = (run: () => unknown): void => void hookUp('hide', run)

/** The page closes, or the component that asked leaves it. */
export function onUnload(run: () => unknown): void {
  const { unload } = usePage().hooks
  const hook = { run, owner: getCurrentInstance() }
  unload.add(hook)
  onBeforeUnmount(() => {
    if (unload.delete(hook)) void run()
  })
}

export const onReachBottom = (run: () => unknown): void => void hookUp('reachBottom', run)

/** The refresh mark goes when the promise that `run` returns is settled. */
export const onPullDownRefresh = (run: () => unknown): void => void hookUp('pullDownRefresh', run)

export const onPageScroll = (run: HookFunctions['pageScroll']): void => void hookUp('pageScroll', run)

/** The phone's back key and the drawn arrow ask here; `true` keeps the page open. Going back from code does not ask. */
export const onBackPress = (run: () => boolean): void => void hookUp('backPress', run)

/**
 * What the page below offers (`defineExpose`), to tell it of a change: `pageBelow<TaskHost>()?.searchData?.()`.
 * `levels` 2 is the page two below. A page without the member is passed over.
 */
export function pageBelow<Host extends object>(levels = 1): Partial<Host> | undefined {
  return openPages().at(-1 - levels)?.offers as Partial<Host> | undefined
}

/** What every open page below `page` offers, from the bottom up. Without one, below the page in front. */
export function pagesBelow<Host extends object>(page?: Page): Partial<Host>[] {
  const pages = openPages()
  const place = page ? pages.indexOf(page) : pages.length - 1
  // All of them are below a page that has closed.
  return pages
    .slice(0, place < 0 ? undefined : place)
    .flatMap(({ offers }) => (offers ? [offers as Partial<Host>] : []))
}

type Tell<Host> = <Answer>(run: (below: Partial<Host>) => Answer) => Promise<Answer | undefined>

/**
 * For a page that keeps the one below it in step: `tellEditor((editor) => editor.selectTopic?.(topics))`. A reload sets up
 * only the page in front, so this sets up the other one too.
 */
export function usePageBelow<Host extends object>(): Tell<Host> {
  const page = usePage()
  onReady(() => setUpBelow(page))
  return async (run) => {
    await setUpBelow(page)
    const below = pagesBelow<Host>(page).at(-1)
    return below && run(below)
  }
}

/** For a page that is opened for a choice: `handBack((below) => below.siteSelect?.(site))` gives it, and goes back. */
export function useHandBack<Host extends object>(): (give: (below: Partial<Host>) => unknown) => Promise<void> {
  const page = usePage()
  const tell = usePageBelow<Host>()
  return async (give) => {
    await tell((below) => void give(below))
    await closePage(page)
  }
}

/** Timers that end with the component that started them. */
export function useTimers() {
  const running = new Set<ReturnType<typeof setTimeout>>()
  let ended = false
  onScopeDispose(() => {
    ended = true
    running.forEach(clearTimeout)
  })
  return {
    /** Goes on after `ms`, and never when the component is gone by then. */
    pause: (ms: number) =>
      new Promise<void>((resolve) => {
        if (ended) return
        const timer = setTimeout(() => {
          running.delete(timer)
          resolve()
        }, ms)
        running.add(timer)
      }),
    /** Goes on in the next frame, before that is drawn. */
    nextFrame: () => new Promise<void>((resolve) => requestAnimationFrame(() => ended || resolve())),
    /** Runs every `ms` until the answer is called. */
    every: (ms: number, run: () => void) => {
      const timer = setInterval(run, ms)
      running.add(timer)
      return () => {
        clearInterval(timer)
        running.delete(timer)
      }
    },
  }
}

/** Scrolls to a height in pixels, or until the element stands at the page's top. */
export async function scrollPageTo(page: Page, target: number | Element, smooth = false): Promise<void> {
  await nextTick()
  const { scroller } = page
  if (!scroller) return
  const top =
    typeof target === 'number'
      ? target
      : target.getBoundingClientRect().top - scroller.getBoundingClientRect().top + scroller.scrollTop
  scroller.scrollTo({ top, behavior: smooth ? 'smooth' : 'instant' })
}

/** Until what has changed so far is on the screen, which it is when the next frame begins. */
export const drawn = () =>
  new Promise<void>((resolve) => requestAnimationFrame(() => requestAnimationFrame(() => resolve())))
